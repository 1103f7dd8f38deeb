import { ScaleButton } from "#client/customUI/ScaleButton";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Drawing } from "#engine/Drawing";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { SpeakBubble } from "../combat/SpeakBubble";
import type { GuideRow } from "./GuideTpl";
import { LittleFairy } from "./LittleFairy";
import { isWithinReach } from "./targets";

const NOTHING = "0";
/** The picture of the gap has it too. */
const DARK = { color: "#18171b", alpha: 0.7 };
/** The way out of a forced step; below the control where it would lie over that. */
const SKIP = { width: 124, height: 60, top: 164, right: 22 };
/** Of the screen's edge, for the bubble. */
const MARGIN = 10;
const TAIL = 26;
/** So often it looks whether the control can still be pressed. */
const LOOK = 100;
/** The second of two quick taps comes sooner. */
const PAUSE = 400;

/**
 * Leads the eye to a control: in a forced step all around it is dark and can't be pressed, and a bubble may tell what it is
 * about. It follows where the control goes, and is out while a window lies over it.
 */
export class Spotlight extends Container {
  private readonly _plates = Array.from({ length: 4 }, makePlate);
  private readonly _gap = new Image();
  /** Takes clicks after a forced step: whoever taps twice must not press what has just come, or what the first tap opened. */
  private readonly _shield = new Container();
  private readonly _btnSkip = create(ScaleButton, getFullResUrl("uiACBase", "sbtn_tiaoguo.png"));
  private _target?: Container;
  private _bubble?: SpeakBubble;

  static readonly getMe = single(() => create(Spotlight));

  setUp(): void {
    const { _gap: gap, _btnSkip: skip } = this;
    gap.skin = getFullResUrl("uiACBase", "img_zhezhao.png");
    gap.sizeGrid = "24,24,24,24";
    gap.mouseEnabled = false;
    skip.stateNum = 1;
    skip.anchorX = skip.anchorY = 0.5;
    Object.assign(skip, SKIP);
    skip.on("click", this, () => SysRef.guideManager.terminateCurGuide());
    for (const plate of this._plates) plate.on("click", this, this.pointAgain);
    this._shield.takesMouse = true;
  }

  aim(target: Container, row: GuideRow): void {
    this.leave();
    this._target = target;
    ACGRender.myTips.addChild(this);
    if (row.forceGuide) this.darken(row.showSkipT);
    if (row.bbWords !== NOTHING) this.say(row.bbWords);
    timer.frameLoop(1, this, this.follow);
    timer.loop(LOOK, this, this.makeWay);
    this.follow();
  }

  /** A window that comes over the control belongs to the player, until he has closed it. */
  private makeWay(): void {
    this.visible = !this._target?.onStage || isWithinReach(this._target);
  }

  /** Takes all of it off the screen. */
  leave(): void {
    this._target = undefined;
    this.visible = true;
    timer.clearAll(this);
    this._bubble?.terminate();
    this._bubble = undefined;
    if (this._gap.parent) this.rest();
    for (const piece of [...this._plates, this._gap, this._btnSkip]) piece.removeSelf();
  }

  private rest(): void {
    this.addChild(this._shield.size(this.width, this.height));
    timer.once(PAUSE, this._shield, this._shield.removeSelf);
  }

  private say(words: string): void {
    this._bubble = SpeakBubble.getBubble();
    this._bubble.autoClose = false;
    this._bubble.showBubble(words, this, 0, 0);
  }

  private darken(skipTime: number): void {
    const { _btnSkip: skip } = this;
    this.addChildren(...this._plates, this._gap, skip);
    skip.visible = false;
    if (skipTime) timer.once(skipTime, this, this.offerSkip);
  }

  private offerSkip(): void {
    this._btnSkip.visible = true;
  }

  private follow(): void {
    const { _target: target, _plates: plates, _gap: gap, _bubble: bubble } = this;
    if (!target?.onStage) return;
    const { width, height } = ACGRender.myTips;
    this.size(width, height);
    const start = this.fromOther(target, { x: 0, y: topOf(target) });
    const end = this.fromOther(target, { x: target.width, y: target.height });
    const [left, top, right, bottom] = [start.x, start.y, end.x, end.y].map(Math.round);
    if (bubble) bubble.pos(Math.min((left + right) / 2, width - bubble.width + TAIL - MARGIN), top);
    if (!gap.parent) return;
    const bands = [
      [0, 0, width, top],
      [0, bottom, width, height - bottom],
      [0, top, left, bottom - top],
      [right, top, width - right, bottom - top],
    ];
    for (const [index, [x, y, across, down]] of bands.entries())
      plates[index].pos(x, y).scale(Math.max(0, across), Math.max(0, down));
    gap.pos(left, top).size(right - left, bottom - top);
    const isFree = right < width - SKIP.right - SKIP.width || bottom < SKIP.top || top > SKIP.top + SKIP.height;
    this._btnSkip.top = isFree ? SKIP.top : bottom + MARGIN;
  }

  private pointAgain(): void {
    if (this._target) LittleFairy.getMe().tipGuideTarget(this, this._target);
  }
}

/** A building's name stands over its roof, and is lit with it. */
const topOf = (target: Container): number => Math.min(0, target.getChildByName("content")?.y ?? 0);

/** A pixel of darkness that takes clicks; it is stretched to where it is needed. */
function makePlate(): Drawing {
  const plate = new Drawing();
  plate.size(1, 1);
  plate.draw([{ kind: "rect", x: 0, y: 0, width: 1, height: 1, ...DARK }]);
  plate.takesMouse = true;
  return plate;
}
