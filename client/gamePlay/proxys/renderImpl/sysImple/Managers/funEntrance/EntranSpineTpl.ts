import { column, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

const FULL_SIZE = 10_000;

/** What lives in the town of the home screen: which skeleton effect plays on which control. */
export class EntranSpineTpl extends rowsOf({
  id: int("序号"),
  fun: text("名称"),
  name: text("控件名称"),
  /** The effect and, after "_", its motion. */
  eff: text("特效编号"),
  effID: int("特效编号"),
  effMotion: column("特效编号", cell => cell.split("_")[1] ?? "texiao"),
  /** In ten-thousandths. */
  scale: column("大小缩放", cell => Number.parseInt(cell, 10) || FULL_SIZE),
}) {}
