import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The stages of the faction towers. What belongs to a whole tower stands in its first row. */
export class RaceTowerTpl extends rowsOf({
  index: int("主键"),
  race: int("种族"),
  round: int("轮数"),
  order: int("序号"),
  insid: int("关卡id"),
  bossSign: text("BOSS标识"),
  bossSkill: text("BOSS技能"),
  rwd: text("通关奖励"),
  wipeRwd: text("扫荡奖励"),
  score: int("积分"),
  recCp: int("推荐战力"),
  reqCamp: int("阵营要求"),
}) {}

export type RaceStage = RowOf<RaceTowerTpl>;

declare global {
  interface TplRows {
    mydb_zhongzuta_tbl: RaceStage;
  }
}
