import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The monsters of each battle. */
export class InsMonTpl extends rowsOf({
  id: int("副本id"),
  monInfo: text("刷怪"),
  zhenfatype: int("阵法类型"),
  zhenfalev: int("阵法等级"),
}) {}
