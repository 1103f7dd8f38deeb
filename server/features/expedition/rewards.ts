import type { Pair } from "#client/game/resource/format/lists";
import { stageKinds } from "#client/gamePlay/rules/expedition";
import type { Player } from "#server/feature";
import { runsEvent } from "../activities/loops";
import { kindAt, levelOf, type Run, rowOf } from "./run";

/** What a stage of the next level brings; more while the event for expeditions runs. */
export function rewardAt(player: Player, run: Run, index: number): Pair[] {
  const level = levelOf(run) + 1;
  const kind = kindAt(run, level, index) === stageKinds.MOB ? "普通奖励" : "精英奖励";
  return rowOf(player, run, level)!.pairs(runsEvent(player, "expedition") ? `循环活动${kind}` : kind);
}
