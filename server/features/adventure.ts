import { pbAdventureOptRet, pbQueryAdventureOpt } from "#messages/codes";
import { battleKind } from "#server/battle/battles";
import { feature, type Player, RankKind, type Row, rank, record, refuseBy, seconds } from "#server/feature";
import { showExperience } from "./experience";
import { sideOf } from "./heroes/sides";

declare global {
  interface Deeds {
    /** The boss of a stage was beaten for the first time. */
    stageCleared: { stage: number };
  }
}

const { AOT_ELITEFIGHT } = pbQueryAdventureOpt;
const { EC_PASSED, EC_TIME, EC_LEVEL, EC_ETC, EC_FORMATION } = pbAdventureOptRet;

const kept = record("adventure", () => ({
  /** Where the player hunts, and whose boss is next. */
  stage: 1,
  cleared: 0,
  /** When the hunt's rewards began to gather. */
  since: seconds(),
  /** From when on the next boss can be challenged. */
  bossFrom: 0,
}));

const rowOf = ({ world }: Player, stage: number): Row | undefined =>
  world.tables.get("mydb_maoxianfuben_tbl").find(stage);

/** The battle for a stage. It opens the next one; the last stage stays where the player is. */
const boss = battleKind<{ stage: number }>({
  type: 1,
  settle(player, { win, data: { stage } }) {
    const progress = kept.of(player);
    if (!win || progress.cleared >= stage) return;
    const next = rowOf(player, stage + 1);
    progress.cleared = stage;
    if (next) {
      progress.stage = stage + 1;
      progress.bossFrom = seconds() + next.number("开启挑战所需时间");
    }
    player.did("stageCleared", 1, { stage });
    rank(player, RankKind.STAGE, stage);
    tellProgress(player);
    const prize = player.world.tables.get("mydb_eleprize_tbl").find(rowOf(player, stage)!.number("通关奖励索引"));
    const things = prize?.pairs("通关奖励") ?? [];
    return { things, expdetail: showExperience(player, things) };
  },
});

/** The stages of the adventure, one after the other. */
export const adventure = feature({
  enter: tellProgress,
  "7.14"(player, { opttype }) {
    const operate = operations[opttype] ?? refuse(opttype, EC_ETC);
    operate(player);
  },
});

/** What players do about stages, by the kind of the request. */
const operations: { readonly [opttype: number]: (player: Player) => void } = {
  [AOT_ELITEFIGHT]: challenge,
};

const refuse = (opttype: number, thecode: number): never => refuseBy("7.15", { thecode, opttype });

function challenge(player: Player): void {
  const { stage, cleared, bossFrom } = kept.of(player);
  const row = rowOf(player, stage)!;
  const left = sideOf(player);
  if (cleared >= stage) refuse(AOT_ELITEFIGHT, EC_PASSED);
  if (player.level < row.number("开启挑战所需等级")) refuse(AOT_ELITEFIGHT, EC_LEVEL);
  if (bossFrom > seconds()) refuse(AOT_ELITEFIGHT, EC_TIME);
  if (!left.units.length) refuse(AOT_ELITEFIGHT, EC_FORMATION);
  boss.start(player, { insid: row.number("副本编号"), left, data: { stage } });
}

function tellProgress(player: Player): void {
  const { stage, cleared, since, bossFrom } = kept.of(player);
  player.send("7.16", { curroundindex: stage, finishedroundindex: cleared, starttick: since, elitetick: bossFrom });
}
