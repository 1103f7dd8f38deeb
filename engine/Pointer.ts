import { ClickEvent } from "./ClickEvent";
import { type Container, inside, type Point } from "./Container";
import type { Rect } from "./Painter";
import { type Stage, stage } from "./Stage";
import { timer, wallClock } from "./Timer";

const doubleClickTime = 300;
/** So long a thing lies under a finger before the player has seen it. */
const reactionTime = 400;
/** A finger that taps more quickly still means the button that was there first. */
const burstPause = 250;
/** So long after its tap a place is watched: what comes later finds a finger that means it. */
const watchTime = 2000;
/** A finger that stays longer on the screen rests there. */
export const longestTap = 300;
/** So far a finger rolls that taps, in pixels of the page. One that goes further drags. */
export const roll = 10;
/** Nobody waits longer for what a tap has asked for. */
const patience = 10_000;
/** So far apart two quick taps with one finger may lie. */
const sameSpot = 40;
/** And so far on a large control. */
const stray = 100;

/** Something that a tap has asked for. */
interface Wait {
  readonly since: number;
  /** What is awaited will lie over everything. */
  readonly covers: boolean;
}

/** What a finger would press. */
interface Aim {
  readonly target?: Container;
  /** What stands on a button. With another text it does something else, but its numbers may count what it does. */
  readonly text?: string;
  readonly skin?: string;
  /** Whether the control is on or off, as it shows that: pressed again, it turns back. */
  readonly selected?: boolean;
  readonly gray?: boolean;
  /** The things that the control stands for, such as the row of a list, by the boxes in which it lies. */
  readonly meanings: readonly unknown[];
}

const areSame = (some: readonly unknown[], others: readonly unknown[]): boolean =>
  some.length === others.length && some.every((one, index) => one === others[index]);

/** What a control asks for, however often its screen opens: its name, its own thing, the rows, and what the screens show. */
function wishOf(control?: Container): readonly unknown[] {
  const wish: unknown[] = [control?.name, control?.meaning];
  for (let node = control; node; node = node.parent) wish.push(node.subjectOf(control!));
  return wish;
}

const isSame = (one: Aim, other: Aim): boolean =>
  one.target === other.target &&
  one.text === other.text &&
  one.selected === other.selected &&
  one.gray === other.gray &&
  areSame(one.meanings, other.meanings);

function aimAt(stage: Stage, { x, y }: Point): Aim {
  const target = stage.hitTest(x, y);
  if (!target) return { meanings: [] };
  const meanings: unknown[] = [];
  for (let node: Container | undefined = target; node; node = node.parent) meanings.push(node.meaningOf(target));
  const text = "label" in target ? String(target.label).replace(/\d+/g, "") : undefined;
  const { skin, selected } = target as { skin?: string; selected?: boolean };
  return { target, text, skin, selected, gray: target.gray, meanings };
}

/** A finger's tap. It isn't over before all is there that it has asked for. */
export class Tap {
  private readonly _waits = new Set<Wait>();
  /** What the tap was meant for, and what lies there now. */
  readonly meant: Aim;
  private _aim: Aim;
  private readonly _wish: readonly unknown[];
  /** Where the control lay. */
  private readonly _place: Rect;
  /** When something else came under the finger. What was there all along has no such time. */
  private _changed?: number;
  /** When the player was last told what has come of it. */
  private _answered?: number;
  /** When the finger last came down there in vain. */
  private _again = Number.NEGATIVE_INFINITY;
  /** The player has scrolled or dragged something since. The control may stand for another row now. */
  private _isLeft = false;
  /** The player has pressed something else since, such as the way to the next hero, for whom the control now stands. */
  isPast = false;
  /** This tap says yes to a question; the one that has brought the question waits with it. */
  asker?: Tap;

  constructor(
    private readonly _stage: Stage,
    readonly target: Container,
    readonly x: number,
    readonly y: number,
    readonly time: number,
  ) {
    this.meant = this._aim = aimAt(_stage, this);
    this._wish = wishOf(this.meant.target);
    const { x: left, y: top } = target.localToGlobal({ x: 0, y: 0 });
    const end = target.localToGlobal({ x: target.width, y: target.height });
    this._place = { x: left, y: top, width: end.x - left, height: end.y - top };
  }

  /** Makes it wait for something; the answer ends that. */
  wait(covers: boolean): () => void {
    const one = { since: wallClock(), covers };
    this._waits.add(one);
    const end = this.asker?.wait(false);
    return () => {
      this._waits.delete(one);
      end?.();
    };
  }

  get waits(): boolean {
    return [...this._waits].some(({ since }) => wallClock() - since < patience);
  }

  /** Whether everything on the screen will soon be covered by what it waits for. */
  get covers(): boolean {
    return [...this._waits].some(({ since, covers }) => covers && wallClock() - since < watchTime);
  }

  /** Whether the player can't have seen at that time what lies there now, or goes on tapping without a look. */
  isNews(now = wallClock()): boolean {
    const isHasty = now - this._again < burstPause;
    if (this._changed === undefined)
      return this._answered !== undefined && (now - this._answered < reactionTime || isHasty);
    const { target, text, skin } = this._aim;
    // whoever hammers on a button that leads to another of its kind, such as 跳过, wants that one too
    const isNext = target !== this.meant.target && text === this.meant.text && skin === this.meant.skin;
    const isButton = text !== undefined || target?.needsLook;
    return now - this._changed < reactionTime || (isButton === true && !isNext && isHasty);
  }

  /** Whether a finger may still go on tapping there without a look. */
  get matters(): boolean {
    return this.waits || this.isNews() || wallClock() - this.time < watchTime;
  }

  /** Whether a finger there goes on with this tap: it meets the spot, the control, or what has come in the control's place. */
  isMeant(aim: Aim, point: Point): boolean {
    if (this._isLeft) return aim.target === this.target && this.asksAgain(aim);
    if (this.isPast && aim.target === this.target) return aim.meanings[0] === this.meant.meanings[0];
    if (aim.target === this.target || isNear(this, point, sameSpot)) return true;
    const isThere = isNear(this, point, stray) && inside(this._place, point.x, point.y);
    return isThere && !this.target.contains(aim.target);
  }

  /**
   * Whether a finger there has to wait with this tap. Once the player has pressed something else, such as a tab, only what
   * would ask for the same again has to.
   */
  holds(aim: Aim): boolean {
    return this.waits && (!this.isPast || this.asksAgain(aim));
  }

  /** Whether it asks for the same, be it with another list's cell or in a screen that has opened anew. */
  private asksAgain({ target }: Aim): boolean {
    return areSame(wishOf(target), this._wish);
  }

  /** The player has looked at what lies there now: only the very same thing isn't asked for again. */
  leave(): void {
    this._isLeft = true;
    this._changed = undefined;
  }

  /** The tap's wish was done or refused. Whoever goes on tapping without a look doesn't ask for it once more. */
  answer(): void {
    if (!this.target.goesInSteps) this._answered = wallClock();
  }

  /** The finger has come down there again, and pressed nothing. */
  repeat(time: number): void {
    this._again = time;
  }

  look(): void {
    if (this._isLeft) return;
    const aim = aimAt(this._stage, this);
    // what only rested or was covered for a while is known to the player
    if (isSame(aim, this.meant)) this._changed = undefined;
    else if (!isSame(aim, this._aim)) this._changed = wallClock();
    this._aim = aim;
  }
}

/** Turns what finger or mouse do on the page into events of containers. */
export class Pointer {
  /** The container that was pressed and not yet let go. */
  pressed?: Container;
  /** The container under the pointer. */
  over?: Container;
  /** For how many milliseconds the finger pressed that was lifted last, however late a busy page hears of it. */
  heldFor = 0;
  /** The tap whose click is being told; what is done now is done because of it. */
  tapped?: Tap;
  private _cancelled = false;
  /** When the finger came down, and where. */
  private _since = 0;
  private _from: Point = { x: 0, y: 0 };
  private _lastClick?: Tap;
  /** The taps whose places are still watched. */
  private _taps: Tap[] = [];

  constructor(private readonly _stage: Stage) {}

  /** @param time when the finger did that: a busy page hears of it later */
  down(x: number, y: number, time = wallClock()): void {
    const target = this.moveTo(x, y);
    this.pressed = target;
    this._since = time;
    this._from = { x, y };
    this._cancelled = false;
    this.send("mousedown", target);
  }

  move(x: number, y: number): void {
    this.send("mousemove", this.moveTo(x, y));
  }

  /** @param time as with `down` */
  up(x: number, y: number, time = wallClock()): void {
    const target = this.moveTo(x, y);
    const { x: fromX, y: fromY } = this._from;
    // a finger that rolls off a control still means it
    const rolls = !this._cancelled && isNear(this._from, { x, y }, roll / this._stage.pageScale);
    const meant = rolls ? (this._stage.hitTest(fromX, fromY) ?? this._stage) : target;
    this.heldFor = time - this._since;
    const clicked = !this._cancelled && this.pressed === meant;
    this.pressed = undefined;
    this.send("mouseup", target);
    if (!clicked || meant.destroyed) return;
    if (rolls) Object.assign(this._stage, { mouseX: fromX, mouseY: fromY });
    this.click(meant, time);
  }

  /**
   * Another finger has tapped. It counts when the first one is up, as with two quick thumbs, or only rests on the screen;
   * else a hand has touched it while a finger taps or drags.
   */
  tapBeside(x: number, y: number, time = wallClock()): void {
    if (this.pressed && (this._cancelled || time - this._since < longestTap)) return;
    const { mouseX, mouseY } = this._stage;
    Object.assign(this._stage, { mouseX: x, mouseY: y });
    this.heldFor = 0;
    this.click(this._stage.hitTest(x, y) ?? this._stage, time);
    Object.assign(this._stage, { mouseX, mouseY });
  }

  /** The finger left the screen in a way that is no click. */
  cancel(): void {
    this.cancelClick();
    if (this.pressed) this.send("mouseup", this._stage);
    this.pressed = undefined;
  }

  wheel(x: number, y: number, delta: number): void {
    this.leaveTaps();
    this.send("mousewheel", this.moveTo(x, y), delta);
  }

  /** Called by a drag that has begun: letting go is no click any more, and the pressed container is told "mouseout". */
  cancelClick(): void {
    if (this._cancelled || !this.pressed) return;
    this._cancelled = true;
    this._lastClick = undefined;
    this.leaveTaps();
    this.send("mouseout", this.pressed);
  }

  /** Presses and lets go in one place. */
  tap(x: number, y: number): void {
    this.down(x, y);
    this.up(x, y);
  }

  /**
   * What a tap causes later: when a text has been checked, a request answered, a screen loaded. Until then the tap isn't
   * over, and the finger presses nothing else there; with `covers`, for what lies over everything, nothing anywhere.
   */
  later<Args extends unknown[]>(action: (...args: Args) => void, covers = false): (...args: Args) => void {
    const { tapped } = this;
    const end = tapped?.wait(covers);
    return (...args) => {
      try {
        this.because(tapped, () => action(...args));
      } finally {
        end?.();
      }
    };
  }

  /**
   * What is done when the player agrees to a question that this tap has brought. Until the answer is there, the button
   * that has asked rests too: it would ask again with a price that the first purchase is raising.
   */
  agreed<Args extends unknown[]>(action: (...args: Args) => void): (...args: Args) => void {
    const asker = this.tapped;
    return (...args) => {
      if (asker && this.tapped && asker !== this.tapped) {
        this.tapped.asker = asker;
        if (!this._taps.includes(asker)) this._taps.push(asker);
      }
      action(...args);
    };
  }

  /** Does something because of a tap. */
  because(tap: Tap | undefined, action: () => void): void {
    const before = this.tapped;
    this.tapped = tap;
    try {
      action();
    } finally {
      this.tapped = before;
    }
  }

  /** Whether a tap there counts: what an earlier one has asked for is there, and the player has seen what lies there now. */
  takes(x: number, y: number): boolean {
    return !this.findGuards(x, y).length;
  }

  /** Whether something is still to come that a tap has asked for. */
  get waits(): boolean {
    return this._taps.some(({ waits }) => waits);
  }

  /** Whether a finger is on the screen, or was a moment ago. */
  get isBusy(): boolean {
    this.watch();
    return this.pressed !== undefined || this._taps.length > 0;
  }

  private leaveTaps(): void {
    this._taps = this._taps.filter(({ waits }) => waits);
    for (const tap of this._taps) tap.leave();
  }

  private findGuards(x: number, y: number, time?: number): Tap[] {
    this.watch();
    const aim = aimAt(this._stage, { x, y });
    return this._taps.filter(tap => tap.covers || (tap.isMeant(aim, { x, y }) && (tap.holds(aim) || tap.isNews(time))));
  }

  private click(target: Container, time: number): void {
    const { mouseX: x, mouseY: y } = this._stage;
    const guards = this.findGuards(x, y, time);
    for (const guard of guards) guard.repeat(time);
    if (guards.length) return;
    const [last, tap] = [this._lastClick, new Tap(this._stage, target, x, y, time)];
    const isSecond = last?.target === target && tap.time - last.time < doubleClickTime && isNear(last, tap, sameSpot);
    this._lastClick = isSecond ? undefined : tap;
    const others = this._taps.filter(other => other.waits || !other.isMeant(tap.meant, tap));
    for (const other of others) other.isPast = true;
    this._taps = [...others, tap];
    this.because(tap, () => this.send("click", target));
    if (isSecond) this.send("doubleclick", target);
    tap.look();
    timer.frameLoop(1, this, this.watch);
  }

  /** Looks what has come under the finger since its last taps. */
  private watch(): void {
    this._taps = this._taps.filter(({ matters }) => matters);
    for (const tap of this._taps) tap.look();
    if (!this._taps.length) timer.clear(this, this.watch);
  }

  /** Finds what lies under the pointer and tells who was entered and left. */
  private moveTo(x: number, y: number): Container {
    this._stage.mouseX = x;
    this._stage.mouseY = y;
    const target = this._stage.hitTest(x, y) ?? this._stage;
    if (target !== this.over) {
      const left = this.over;
      this.over = target;
      if (left && !left.destroyed) this.send("mouseout", left);
      this.send("mouseover", target);
    }
    return target;
  }

  private send(type: string, target: Container, delta = 0): void {
    target.event(type, new ClickEvent(type, target, this._stage.mouseX, this._stage.mouseY, delta));
  }
}

const isNear = (first: Point, second: Point, distance: number): boolean =>
  Math.hypot(second.x - first.x, second.y - first.y) < distance;

export const pointer = new Pointer(stage);
