/*
 * Describes the equipment table by tying each field to a column title and to the way its text is
 * read. One column may feed several fields: 属性 is kept as text and also read as amounts and as
 * pairs, so a change to its format touches all three. `reqClass` has no column and is always 0,
 * and `bigIcon` gets `.png` added to its value.
 */
import { always, amounts, column, int, ints, pairs, type RowOf, rowsOf, text, texts } from "./columns";

/** What an item has as equipment, beside its item row. */
export class EquipTpl extends rowsOf({
  id: int("物品编号"),
  attrs: text("属性"),
  attrDic: amounts("属性"),
  attrArr: pairs("属性"),
  desc: text("装备下方显示文字"),
  name: text("名称"),
  typeName: text("部位名称"),
  index: int("装备部位"),
  type: int("装备类型"),
  reqClass: always(0),
  insurePrice: int("投保价格"),
  freePrice: int("解绑价格"),
  deadDrop: int("死亡是否掉落"),
  model: int("场景外观"),
  bonusCP: int("额外战力"),
  affixID: int("附加属性"),
  grantSkill: int("挂接技能"),
  grantSkillLev: int("挂接技能等级"),
  grade: int("阶数"),
  star: int("星级"),
  maxRefLev: int("强化等级上限"),
  reqParagLev: int("转生需求"),
  isLegend: int("是否为远古装备"),
  canMelt: int("是否可熔炼"),
  wingGrade: int("光翼阶数"),
  warBeamGrade: int("战阵阶数"),
  talentID: int("归属天赋"),
  talisGrade: int("护符等阶"),
  diabloEquip: int("是否破坏神装"),
  talentStar: ints("天赋残页星级", "|"),
  suitID: int("套装ID"),
  relationID: int("羁绊类型"),
  maxIntensLev: int("装备强化等级上限"),
  inlayGem: int("是否可镶嵌宝石"),
  bigIcon: column("神器大图", picture => `${picture}.png`),
  com: texts("装备合成", "_"),
  awakeEquip: int("觉醒生成装备"),
  awakeCostI: text("觉醒消耗道具"),
  awakeCostR: text("觉醒消耗资源"),
  markCost: text("装备铭刻"),
  markRedo: text("铭刻重铸"),
  markAttr: text("印记属性"),
  markOppo: text("合成生成印记概率"),
  cp: int("评分"),
}) {}

declare global {
  interface TplRows {
    /**
     * Merges with the same interface in the other templates, so that the table's name leads to
     * this row type.
     */
    mydb_item_equip_tbl: RowOf<EquipTpl>;
  }
}
