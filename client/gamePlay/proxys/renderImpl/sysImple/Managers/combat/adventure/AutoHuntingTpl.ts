import {
  int,
  ints,
  optionalInt,
  type RowOf,
  rowsOf,
  text,
} from "#client/game/resource/pattern/resource/templates/columns";

/** The stages of the adventure, one after the other. */
export class AutoHuntingTpl extends rowsOf({
  id: int("序号"),
  /** Its battle, which has its monsters too. */
  insID: int("副本编号"),
  insName: text("副本名称"),
  chapterID: int("所属章节"),
  chapterName: text("章节名称"),
  dmgSec: ints("伤害区间", "_"),
  /** Whom the hunt meets there. */
  monIDs: ints("怪物随机id", "|"),
  /** What the hunt brings each time it is reckoned up. */
  expEff: int("挂机经验结算"),
  goldEff: int("挂机金币结算"),
  cardExpEff: int("挂机英雄经验结算"),
  energyEff: int("挂机精力结算"),
  prestEff: int("挂机阅历结算"),
  bossChlgT: int("开启挑战所需时间"),
  bossChlgLev: int("开启挑战所需等级"),
  bossRwdID: int("通关奖励索引"),
  huntRwdID: int("挂机奖励索引"),
  /** The things that fall there, in `mydb_eleprize_tbl`. */
  prevPrize: int("奖励预览索引"),
  mapRes: int("地图资源"),
  /** The boss isn't challenged before the line-up was looked at. */
  format: int("是否需要备战"),
  finishGuideID: int("完成触发引导组"),
  /** The victory closes by itself. */
  jump: int("是否自动关闭"),
  /** With this combat power the boss is mostly beaten. */
  power: optionalInt("推荐战力"),
}) {}

export type StageRow = RowOf<AutoHuntingTpl>;

declare global {
  interface TplRows {
    mydb_maoxianfuben_tbl: StageRow;
  }
}
