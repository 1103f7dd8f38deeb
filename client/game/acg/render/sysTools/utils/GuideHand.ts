/*
 * Plays a tapping finger in rounds: the hand jumps back to its start, glides to the box's origin
 * while it fades in, taps with an effect and vanishes. The rounds repeat until `dispose` ends the
 * timers and the glide.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Box } from "#engine/controls/Box";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { Image } from "../comp/Image";
import { ResGetTools } from "./ResGetTools";

/**
 * Longer than a round, 500 ms of gliding and 100 ms until the hand hides, so each ends before
 * `point` resets it.
 */
const PERIOD = 700;
const TAP_EFFECT = "40000";

/** A finger that comes and taps, again and again, on what the player is to press. */
export class GuideHand extends Box {
  private readonly _hand = new Image();

  constructor() {
    super();
    this.mouseEnabled = false;
    this._hand.skin = getFullResUrl("uiACBase", "finger.png");
    this._hand.anchorY = 0.5;
    this._hand.alpha = 0;
    this.addChild(this._hand);
    timer.loop(PERIOD, this, this.point);
  }

  private point(): void {
    const hand = this._hand;
    hand.pos(214, -123);
    hand.alpha = 0;
    Tween.to(hand, { x: 0, y: 0, alpha: 1 }, 500, { owner: this, done: this.tap });
  }

  private tap(): void {
    ResGetTools.playEffect(this, TAP_EFFECT, "start", false, 0, false);
    timer.once(100, this, this.hide);
  }

  private hide(): void {
    this._hand.alpha = 0;
  }

  dispose(): void {
    timer.clearAll(this);
    Tween.clearAll(this._hand);
  }
}
