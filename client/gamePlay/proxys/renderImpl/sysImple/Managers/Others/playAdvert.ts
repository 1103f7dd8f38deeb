import { PfApi } from "#client/pf/PfApi";
import { timer } from "#engine/Timer";

/** A second tap within this time was meant for the first video. */
const DOUBLE_TAP = 500;

let started = Number.NEGATIVE_INFINITY;

/** Shows a video as `PfApi.showAd` does. Two quick taps start one, since a second might be watched for nothing. */
export function playAdvert(position: number, rewardName: string, rewarded: () => void): void {
  if (timer.now - started < DOUBLE_TAP) return;
  started = timer.now;
  PfApi.getMe().showAd(position, rewardName, rewarded);
}
