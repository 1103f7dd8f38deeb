/*
 * Describes one table's rows: numbers become integers, while lists such as skills and attributes
 * stay unsplit text that the reader of a row has to take apart.
 */
import { int, type RowOf, rowsOf, shortName, text } from "./columns";

/** Monsters of the battles. */
export class MonsterTpl extends rowsOf({
  id: int("怪物ID"),
  name: shortName("怪物名称"),
  icon: text("怪物头像"),
  sceneModel: text("战斗模型"),
  uiModel: text("展示模型"),
  sound: text("语音资源"),
  pos: text("定位"),
  level: int("等级"),
  quality: int("头像品质"),
  portBorder: int("头像框id"),
  camp: int("阵营"),
  job: int("职业"),
  skills: text("怪物技能"),
  attrs: text("怪物属性"),
  rune: text("展示符文"),
  equip: text("展示装备"),
  cp: int("展示战力"),
  star: int("星级"),
  showSkills: text("展示技能"),
  showHurtDmg: text("统计所受伤害"),
  canBeatDown: int("是否可以被击倒"),
  superSkill: text("展示绝学"),
  fate: text("展示运势"),
  skillPort: text("技能底图资源"),
  riseBuff: int("BUFID"),
}) {}

declare global {
  interface TplRows {
    /**
     * This line affects types only; the conversion itself starts with registerTpl in TplParser.
     */
    mydb_monster_tbl: RowOf<MonsterTpl>;
  }
}
