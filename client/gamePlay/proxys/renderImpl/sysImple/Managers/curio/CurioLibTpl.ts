import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** The curios of the catalogue. */
export class CurioLibTpl extends rowsOf({
  index: int("索引"),
  type: int("占用格子类型"),
  id: int("道具id"),
}) {}
