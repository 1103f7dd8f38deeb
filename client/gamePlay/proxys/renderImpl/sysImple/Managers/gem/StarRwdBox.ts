/*
 * Draws a chest for a number of stars and decides what a press on it does. A claimed chest only
 * says so, one that can be had sends the claim with its number of stars, and one out of reach
 * opens the list of all star rewards. Each render ends the former shaking before it may start
 * another, so the timer fits the reward now shown.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { claimState, showChest } from "../Others/showClaim";
import { GemInfoType } from "./GemInfoType";
import { StarRwdPanel } from "./StarRwdPanel";

/** A chest for so many stars. */
export interface StarReward {
  readonly cnt: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

const SHAKE = 2000;

/** A chest on the bar of stars. It can hardly wait to be opened. */
export class StarRwdBox extends ListCell<StarReward, { cnt: Label; rwd: Picture; tip: Container }> {
  protected override prepare(): void {
    // The reward is read at the press, because the handler is set once while the cell's data can
    // change. An empty cell does nothing.
    this.on("click", this, () => this.dataSource && this.press(this.dataSource));
  }

  protected override render({ canGet, hasGet }: StarReward): void {
    const { rwd, tip } = this.parts;
    showChest(rwd, tip, claimState(canGet, hasGet));
    // Without this a chest that was just claimed would go on shaking.
    timer.clear(this, this.shake);
    YYTween.stopShake(rwd);
    // The tip decides about the shaking, so it is read only after showChest has dealt with it.
    if (tip.visible) timer.loop(SHAKE, this, this.shake);
  }

  private shake(): void {
    // the next opening shows it anew
    if (!this.onStage) return timer.clear(this, this.shake);
    YYTween.shake(this.parts.rwd, 0, -10, SHAKE);
  }

  private press({ cnt, canGet, hasGet }: StarReward): void {
    if (hasGet) SendMsgTools.message("已领取");
    else if (canGet) SysRef.gemInsManager.claim(GemInfoType.REQ_STARRWD, cnt);
    else StarRwdPanel.getMe().openMe();
  }
}
