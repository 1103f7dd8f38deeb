import { pbAdventureOptRet, pbQueryAdventureOpt } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { feature, type Player, RankKind, rank, refuseBy, seconds } from "#server/feature";
import { showExperience } from "../experience";
import { sideOf } from "../heroes/sides";
import { takeAdvertChest, takeChest, takeGift } from "./chests";
import { claimHunt, huntQuickly } from "./hunt";
import { BATTLE, progress, stageRow, tellProgress } from "./progress";

declare global {
  interface Deeds {
    /** The boss of a stage was beaten for the first time. */
    stageCleared: { stage: number };
  }
}

const { AOT_GETPRIZENOMAL, AOT_GETPRIZEQUICK, AOT_ELITEFIGHT, AOT_STEPPRIZE, AOT_NEWPLAYERPRIZE } = pbQueryAdventureOpt;
const { EC_PASSED, EC_TIME, EC_LEVEL, EC_ETC, EC_FIGHTERR, EC_FORMATION } = pbAdventureOptRet;

/** The battle for a stage. It opens the next one; the last stage stays where the player is. */
const boss = battleKind<{ stage: number }>({
  type: BATTLE,
  settle(player, { win, data: { stage } }) {
    const kept = progress.of(player);
    if (!win || kept.cleared >= stage) return;
    kept.cleared = stage;
    moveOn(player);
    player.did("stageCleared", 1, { stage });
    rank(player, RankKind.STAGE, stage);
    tellProgress(player);
    const prizes = player.world.tables.get("mydb_eleprize_tbl");
    const things = prizes.find(stageRow(player, stage)!.number("通关奖励索引"))?.pairs("通关奖励") ?? [];
    return { things, expdetail: showExperience(player, things) };
  },
});

/** Opens the next stage to a player who has beaten the boss of his. */
function moveOn(player: Player): void {
  const kept = progress.of(player);
  const next = stageRow(player, kept.stage + 1);
  if (kept.cleared < kept.stage || !next) return;
  kept.stage++;
  kept.bossFrom = seconds() + next.number("开启挑战所需时间");
}

/** The stages of the adventure, one after the other, the hunt on them, and the chests along the way. */
export const adventure = feature({
  enter(player) {
    // the last stage of yesterday may have got a chapter behind it
    moveOn(player);
    tellProgress(player);
  },
  midnight: tellProgress,
  "7.14"(player, request) {
    const { opttype } = request;
    const operate = operations[opttype] ?? refuse(opttype, EC_ETC);
    operate(player, request);
  },
  "2.120": (player, { index }) => takeAdvertChest(player, index),
});

/** What players do about stages, by the kind of the request. */
const operations: { readonly [opttype: number]: (player: Player, request: netData.pbQueryAdventureOpt) => void } = {
  [AOT_GETPRIZENOMAL]: (player, { useggtime }) => claimHunt(player, useggtime),
  [AOT_GETPRIZEQUICK]: huntQuickly,
  [AOT_ELITEFIGHT]: challenge,
  [AOT_STEPPRIZE]: (player, { param }) => takeChest(player, param),
  [AOT_NEWPLAYERPRIZE]: (player, { param }) => takeGift(player, param),
};

const refuse = (opttype: number, thecode: number): never => refuseBy("7.15", { thecode, opttype });

function challenge(player: Player): void {
  const { stage, cleared, bossFrom } = progress.of(player);
  const row = stageRow(player)!;
  const left = sideOf(player, BATTLE);
  if (cleared >= stage) refuse(AOT_ELITEFIGHT, EC_PASSED);
  if (player.level < row.number("开启挑战所需等级")) refuse(AOT_ELITEFIGHT, EC_LEVEL);
  if (bossFrom > seconds()) refuse(AOT_ELITEFIGHT, EC_TIME);
  if (!left.units.length) refuse(AOT_ELITEFIGHT, EC_FORMATION);
  if (waitingKinds(player).includes(BATTLE)) refuse(AOT_ELITEFIGHT, EC_FIGHTERR);
  boss.start(player, { insid: row.number("副本编号"), left, data: { stage } });
}
