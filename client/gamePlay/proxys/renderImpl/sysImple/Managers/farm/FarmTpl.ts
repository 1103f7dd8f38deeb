import { column, int, ints, pairs, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A picture whose ending the table leaves out. */
export const picture = (heading: string) => column(heading, cell => `${cell}.png`);

/** A grade of land. */
export class FarmTpl extends rowsOf({
  index: int("土地编号"),
  name: text("土地名称"),
  icon: picture("土地资源图片"),
  /** What the next grade costs. */
  cost: pairs("升级消耗"),
  /** The seeds that are offered there. */
  type: ints("显示种植类型", "|"),
  /** In percent. */
  rate: int("收益显示"),
  /** For so many milliseconds nothing can be sown after a harvest. */
  cd: column("显示cd", cell => Number.parseInt(cell, 10) * 1000),
}) {}
