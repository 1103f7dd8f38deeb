/*
 * Lists the star rewards of the gem dungeon, worked out from its progress each time the panel
 * opens. Every row carries its own press, which closes the panel and then either claims the reward
 * or sets the dungeon's chapter to 0.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guanfuxuanshang1UI } from "#ui/guanfuxuanshang1UI";
import { ManagerBase } from "../ManagerBase";
import { claimState } from "../Others/showClaim";
import { single } from "../Others/single";
import { GemInfoType } from "./GemInfoType";
import { starRows } from "./GemProgress";
import type { GemReward } from "./GemRwdRow";

/** What all stars together bring, once each. */
export class StarRwdPanel extends ManagerBase<guanfuxuanshang1UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(StarRwdPanel, guanfuxuanshang1UI));

  override afterOpen(): void {
    const { gemInsManager: dungeon } = SysRef;
    const { curStarCnt: stars, starLog } = dungeon.progress;
    const rewards = starRows().map(({ index, stageRwd: things }): GemReward => {
      // With 12 stars and 10 in the log, the row for 10 is reached and taken, the one for 12 only
      // reached, and the one for 15 neither.
      const state = claimState(stars >= index, starLog.includes(index));
      const press = (): void => {
        this.closeMe();
        if (state === "ready") dungeon.claim(GemInfoType.REQ_STARRWD, index);
        else dungeon.chapter = 0;
      };
      return { title: `达成${index}个星级条件 `, things, state, press, progress: [stars, index] };
    });
    const isClaimed = ({ state }: GemReward): number => Number(state === "claimed");
    // Claimed rows go last. The sort is stable, so both groups keep the order of starRows.
    this._ui.listRwd.array = rewards.sort((one, other) => isClaimed(one) - isClaimed(other));
  }
}
