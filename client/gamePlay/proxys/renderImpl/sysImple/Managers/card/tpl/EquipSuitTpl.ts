import { int, pairs, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A stage of a suit of equipment: what a hero gains who wears so many of its pieces. */
export class EquipSuitTpl extends rowsOf({
  id: int("索引ID"),
  suitID: int("套装ID"),
  name: text("套装名称"),
  desc: text("套装描述"),
  suitLev: int("套装等级"),
  /** The pieces that it takes. */
  process: int("套装收集进度"),
  equipLev: int("装备等级"),
  attrs: pairs("套装属性"),
}) {}
