import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Container, type Point } from "#engine/Container";
import { create } from "#engine/create";
import { ease } from "#engine/ease";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { single } from "#sys/Managers/Others/single";
import { BeautySpeakPanel } from "./BeautySpeakPanel";

const FLIGHT = 500;
const TAP = 500;
/** How much larger the hand is while it is raised. */
const RAISED = 1.1;
/** So far the raised hand reaches to the right and down from where it points. */
const REACH = 150;
const FROM_RIGHT = -45;
const FROM_BELOW = 45;
const RING = { from: 0.3, to: 1.25, growing: 300, fading: 200 };

function isSeen(control: Container): boolean {
  for (let node: Container | undefined = control; node; node = node.parent) if (!node.visible) return false;
  return control.onStage;
}

/** A hand that flies to a control and taps on it, again and again; it follows where the control goes. */
export class LittleFairy extends Container {
  private readonly _hand = new Image();
  private readonly _ring = new Image();
  private _target?: Container;
  private _offset: Point = { x: 0, y: 0 };
  private _resting = false;

  static readonly getMe = single(() => create(LittleFairy));

  setUp(): void {
    this._hand.skin = getFullResUrl("uiACBase", "img_finger.png");
    this._ring.skin = getFullResUrl("uiACBase", "img_guangquan.png");
    this._ring.anchorX = this._ring.anchorY = 0.5;
    this.mouseEnabled = false;
    this.addChildren(this._ring, this._hand);
  }

  /** Nobody has found what it should point at for a long time. */
  get resting(): boolean {
    return this._resting;
  }

  takeRest(): void {
    this._resting = true;
  }

  /** @param root gets the hand */
  hilightTarget(root: Container, target: Container, offX = 0, offY = 0): void {
    if (!target.onStage) return;
    if (this.onStage) root.adopt(this);
    else {
      const { x, y } = root.globalToLocal({ x: stage.width / 2, y: stage.height / 2 });
      root.addChild(this.pos(x, y));
    }
    this._target = target;
    this._offset = { x: offX, y: offY };
    this.stopMoving();
    this.visible = true;
    this.rotation = this.turn;
    this._ring.alpha = 0;
    this._hand.scale(RAISED).pos(this.raisedBy.x, this.raisedBy.y);
    Tween.to<Container>(this, this.aim, FLIGHT, { ease: ease.circOut, owner: this, done: this.arrive });
  }

  /** The point at which the fairy shows, for its parent. */
  private get aim(): Point {
    const { _target: target, _offset: offset } = this;
    if (!target?.onStage || !this.parent) return { x: this.x, y: this.y };
    const { x, y } = this.parent.fromOther(target, { x: target.width / 2, y: target.height / 2 });
    return { x: x + offset.x, y: y + offset.y };
  }

  /** The hand comes from below and from the right, unless it would leave the screen there. */
  private get turn(): number {
    const { x, y } = this.parent!.localToGlobal(this.aim);
    const isLow = y + REACH > stage.height;
    if (isLow === x + REACH > stage.width) return 0;
    return isLow ? FROM_RIGHT : FROM_BELOW;
  }

  private get raisedBy(): Point {
    const { width, height } = this._hand;
    return { x: (width * RAISED) / 2, y: (height * RAISED) / 2 };
  }

  private arrive(): void {
    timer.frameLoop(1, this, this.follow);
    this.press();
  }

  private follow(): void {
    const { x, y } = this.aim;
    this.pos(x, y);
    // when that has gone, or is hidden while a battle loads, it would point at something else
    this.visible = this._target !== undefined && isSeen(this._target);
  }

  private press(): void {
    const down = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
    Tween.to<Container>(this._hand, down, TAP, { owner: this, done: this.release });
  }

  private release(): void {
    const { _ring: ring } = this;
    ring.scale(RING.from).alpha = 1;
    Tween.to<Container>(ring, { scaleX: RING.to, scaleY: RING.to }, RING.growing, { ease: ease.circInOut });
    Tween.to<Container>(ring, { alpha: 0 }, RING.fading, { delay: RING.growing, replace: false });
    const up = { ...this.raisedBy, scaleX: RAISED, scaleY: RAISED };
    Tween.to<Container>(this._hand, up, TAP, { owner: this, done: this.press });
  }

  private stopMoving(): void {
    timer.clear(this, this.follow);
    for (const part of [this, this._hand, this._ring]) Tween.clearAll(part);
  }

  stopHilightTarget(): void {
    this._target = undefined;
    this.stopMoving();
    this.removeSelf();
  }

  hide(): void {
    this.stopHilightTarget();
  }

  /** Flies to the middle of a control once more. */
  tipGuideTarget(root: Container, target: Container): void {
    this.hilightTarget(root, target);
  }

  /** @param aim how far from the control's middle it points */
  fly2NSpeak(root: Container & { rootBox?: Container }, target: Container, aim: Point = { x: 0, y: 0 }): void {
    this._resting = false;
    this.hilightTarget(root.rootBox ?? root, target, aim.x, aim.y);
  }

  /** Lets the assistant say something. */
  fly2CenterNSpeak(words: string): void {
    this._resting = false;
    BeautySpeakPanel.getMe().speak(words);
  }

  /** The fairy is seen only while it points, and says nothing itself. */
  show(): void {}
  speak(): void {}
  stopSpeak(): void {}
}
