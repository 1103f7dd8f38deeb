/*
 * Describes the table of role levels, each field tied to a column title and a way of reading it.
 * Case matters in the names: `AC` is 防御, while `ac` is 命中.
 */
import { int, type RowOf, real, rowsOf, text, texts } from "./columns";

/** What each role level gives and needs. */
export class ExpTpl extends rowsOf({
  index: int("索引"),
  level: int("等级"),
  funs: texts("功能预告", "|"),
  lvlUpExp: real("升级所需经验"),
  regHP: int("每5秒回复生命"),
  DC: int("攻击"),
  AC: int("防御"),
  maxHP: int("基础生命值"),
  rwdFatigue: int("升级赠送体力"),
  maxFatigue: int("体力恢复上限"),
  ac: int("命中"),
  ev: int("闪避"),
  attackSpeed: int("攻击速度"),
  moveSpeed: int("移动速度"),
  crit: int("暴击"),
  expFlyMin: int("经验飘字下限值"),
  guideID: int("触发引导id"),
  limitDayWS: int("武魂熔炼上限"),
  dragonSoul: int("龙魂值"),
  dailyTaskExp: int("日常任务"),
  pointExp: int("泡点经验"),
  limitDaySoul: int("兑换修为"),
  singleExp: int("经验副本单个怪物增加经验"),
  actorIDs: text("挂机副本镜像"),
  upLevRwd: text("升级奖励"),
}) {}

/**
 * Exists for the type checker only and adds this table to the shared list.
 */
declare global {
  interface TplRows {
    mydb_exp_tbl: RowOf<ExpTpl>;
  }
}
