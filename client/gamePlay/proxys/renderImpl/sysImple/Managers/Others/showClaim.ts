import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Picture } from "#engine/Picture";

/** A reward that is still to be reached, that waits to be taken, or that the player has. */
export type ClaimState = "open" | "ready" | "claimed";

/** What the button says in place of the usual words. */
interface ClaimWords extends Partial<Record<ClaimState, string>> {
  /** For an open one, where the button leads nowhere: it can't be pressed then. */
  wait?: string;
}

/** The colour in the name of a base button, whatever its size. */
const colour = /\/sbtn_(red|blue|orange|green)(?=_small|\.)/;

export const claimState = (isReached: boolean, isClaimed: boolean): ClaimState =>
  isClaimed ? "claimed" : isReached ? "ready" : "open";

/**
 * Shows on a reward's button and red dot how it stands. The button claims the reward or, until it is reached, leads to where
 * that is done.
 *
 *     showClaim(btnGet, imgTip, claimState(canGet, hasGet));               // 前往, 领取, 已领取
 *     showClaim(btnGet, undefined, state, { wait: "未达成" });
 */
export function showClaim(
  button: Button,
  dot: Container | undefined,
  state: ClaimState,
  { open = "前往", ready = "领取", claimed = "已领取", wait }: ClaimWords = {},
): void {
  const leads = state === "open" && wait === undefined;
  button.label = { open: wait ?? open, ready, claimed }[state];
  button.skin = button.skin.replace(colour, leads ? "/sbtn_blue" : "/sbtn_red");
  button.disabled = state !== "ready" && !leads;
  if (dot) dot.visible = state === "ready";
}

/** Shows on a chest and its red dot how the reward in it stands. */
export function showChest(chest: Button | Picture, dot: Container, state: ClaimState): void {
  chest.skin = getFullResUrl("uiACBase", state === "claimed" ? "img_box1.png" : "img_box.png");
  dot.visible = state === "ready";
}
