import { ScaleButton } from "#client/customUI/ScaleButton";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Drawing } from "#engine/Drawing";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { SpeakBubble } from "../combat/SpeakBubble";
import type { GuideRow } from "./GuideTpl";
import { LittleFairy } from "./LittleFairy";

const NOTHING = "0";
/** The picture of the gap has it too. */
const DARK = { color: "#18171b", alpha: 0.7 };
/** Of the screen's edge, for the bubble. */
const MARGIN = 10;
const TAIL = 26;

/**
 * Leads the eye to a control: in a forced step all around it is dark and can't be pressed, and a bubble may tell what it is
 * about. It follows where the control goes.
 */
export class Spotlight {
  private static _me?: Spotlight;

  private readonly _plates = Array.from({ length: 4 }, makePlate);
  private readonly _gap = new Image();
  private readonly _btnSkip = create(ScaleButton, getFullResUrl("uiACBase", "sbtn_tiaoguo.png"));
  private _target?: Container;
  private _bubble?: SpeakBubble;

  static getMe(): Spotlight {
    Spotlight._me ??= create(Spotlight);
    return Spotlight._me;
  }

  setUp(): void {
    const { _gap: gap, _btnSkip: skip } = this;
    gap.skin = getFullResUrl("uiACBase", "img_zhezhao.png");
    gap.sizeGrid = "24,24,24,24";
    gap.mouseEnabled = false;
    skip.stateNum = 1;
    skip.anchorX = skip.anchorY = 0.5;
    Object.assign(skip, { width: 124, height: 60, top: 164, right: 22 });
    skip.on("click", this, () => SysRef.guideManager.terminateCurGuide());
    for (const plate of this._plates) plate.on("click", this, this.pointAgain);
  }

  aim(target: Container, row: GuideRow): void {
    this.leave();
    this._target = target;
    if (row.bbWords !== NOTHING) this.say(row.bbWords);
    if (row.forceGuide) this.darken(row.showSkipT);
    timer.frameLoop(1, this, this.follow);
    this.follow();
  }

  /** Takes all of it off the screen. */
  leave(): void {
    this._target = undefined;
    timer.clearAll(this);
    this._bubble?.terminate();
    this._bubble = undefined;
    for (const piece of [...this._plates, this._gap, this._btnSkip]) piece.removeSelf();
  }

  private say(words: string): void {
    this._bubble = SpeakBubble.getBubble();
    this._bubble.autoClose = false;
    this._bubble.showBubble(words, ACGRender.myTips, 0, 0);
  }

  private darken(skipTime: number): void {
    const { _btnSkip: skip } = this;
    ACGRender.myTips.addChildren(...this._plates, this._gap, skip);
    // what it says is to be read in the dark
    if (this._bubble) ACGRender.myTips.addChild(this._bubble);
    skip.visible = false;
    if (skipTime) timer.once(skipTime, this, this.offerSkip);
  }

  private offerSkip(): void {
    this._btnSkip.visible = true;
  }

  private follow(): void {
    const { _target: target, _plates: plates, _gap: gap, _bubble: bubble } = this;
    if (!target?.onStage) return;
    const layer = ACGRender.myTips;
    const start = layer.fromOther(target, { x: 0, y: 0 });
    const end = layer.fromOther(target, { x: target.width, y: target.height });
    const [left, top, right, bottom] = [start.x, start.y, end.x, end.y].map(Math.round);
    if (bubble) bubble.pos(Math.min((left + right) / 2, layer.width - bubble.width + TAIL - MARGIN), top);
    if (!gap.parent) return;
    const bands = [
      [0, 0, layer.width, top],
      [0, bottom, layer.width, layer.height - bottom],
      [0, top, left, bottom - top],
      [right, top, layer.width - right, bottom - top],
    ];
    for (const [index, [x, y, width, height]] of bands.entries())
      plates[index].pos(x, y).scale(Math.max(0, width), Math.max(0, height));
    gap.pos(left, top).size(right - left, bottom - top);
  }

  private pointAgain(): void {
    if (this._target) LittleFairy.getMe().tipGuideTarget(ACGRender.myTips, this._target);
  }
}

/** A pixel of darkness that takes clicks; it is stretched to where it is needed. */
function makePlate(): Drawing {
  const plate = new Drawing();
  plate.size(1, 1);
  plate.draw([{ kind: "rect", x: 0, y: 0, width: 1, height: 1, ...DARK }]);
  plate.takesMouse = true;
  return plate;
}
