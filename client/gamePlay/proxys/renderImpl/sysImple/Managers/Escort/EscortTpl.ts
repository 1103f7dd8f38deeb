import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Carts of a quality. */
export class EscortTpl extends rowsOf({
  quality: int("任务品质"),
  taskItem: text("任务奖励"),
  /** What a robbery takes from a cart. */
  lootItem: text("掠夺奖励"),
  picRes: text("任务图标"),
  /** How long a journey takes, in seconds. */
  taskTime: int("任务时间"),
}) {}

/** What holds for all carts for a while. */
export class EscortBuffTpl extends rowsOf({
  id: int("buffid"),
  buffRes: text("buff图标"),
  buffName: text("buff名称"),
  statusId: int("特殊效果"),
  statusIndex: int("效果参数"),
  dureTime: int("持续时长"),
  beginTime: text("固定时间开启"),
  buffDesc: text("buff描述"),
}) {}

export type EscortRow = RowOf<EscortTpl>;
export type EscortBuffRow = RowOf<EscortBuffTpl>;
