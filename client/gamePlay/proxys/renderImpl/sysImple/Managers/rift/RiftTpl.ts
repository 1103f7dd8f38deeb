import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A way that leads out of a hub. */
export class RiftTpl extends rowsOf({
  id: int("索引"),
  listRank: int("面板排序"),
  /** The function that opens it; its red dot is a thousand times that. */
  funID: int("功能id"),
  funName: text("功能名称"),
  rwdList: text("奖励展示"),
  bgRes: text("底图"),
  /** "0" for none. */
  desc: text("文字描述"),
  /** The action that leads there. */
  chosenAct: int("选中行为"),
  /** 1 for a cell of its own; two rows of another type share one. */
  type: int("类型"),
  /** 1 on the left side of such a cell. */
  res: int("左右"),
}) {}

export type RiftRow = RowOf<RiftTpl>;
