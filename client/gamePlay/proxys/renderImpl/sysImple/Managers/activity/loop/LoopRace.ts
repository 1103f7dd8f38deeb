/*
 * Feeds `LoopTab` with the numbers of the arena event: the count follows the `RACE` entry of the
 * loop-event message, and as no `benefitRow` is given, `benefit` stays 0.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { MainIdType } from "../MainIdType";
import { NewSerType } from "../newSer/NewSerType";
import { LoopTab } from "./LoopTab";

/** Rewards for fights in the arena. */
export class LoopRace extends LoopTab {
  override get SUB_TYPE(): number {
    return NewSerType.LOOP_RACE;
  }

  protected override get event(): number {
    return MainIdType.RACE;
  }

  protected override get prizes() {
    return SysRef.loopRaceRank;
  }

  protected override get ranking() {
    return SysRef.loopRaceRankAwd;
  }
}

provideManager("loopRace", LoopRace);
