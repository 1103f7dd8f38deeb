import { type Container, inside, type Point } from "./Container";
import type { Rect } from "./Painter";
import type { Stage } from "./Stage";
import { wallClock } from "./Timer";

/** So long a thing lies under a finger before the player has seen it. */
const reactionTime = 400;
/** A finger that taps more quickly still means the button that was there first. */
const burstPause = 250;
/** So long after its tap a place is watched: what comes later finds a finger that means it. */
const watchTime = 2000;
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

/** What the player sees of a control. */
interface Sight {
  readonly control: Container;
  /** Buttons of one kind look alike. Their numbers don't matter: these may count what the button does. */
  readonly look?: string;
  /** By these he knows it again. When one changes, it is something else to press. */
  readonly marks: readonly unknown[];
}

function see(control: Container): Sight {
  const { label, skin, selected } = control as { label?: string; skin?: string; selected?: boolean };
  const text = label?.replace(/\d+/g, "");
  const look = control.needsLook ? `${skin} ${text}` : undefined;
  const meanings = around(control).map(box => box.meaningOf(control));
  return { control, look, marks: [control, text, selected, control.gray, ...meanings] };
}

/** A control and the boxes in which it lies. */
const around = (control?: Container): Container[] => (control ? [control, ...around(control.parent)] : []);

const areSame = (some: readonly unknown[], others: readonly unknown[]): boolean =>
  some.length === others.length && some.every((one, index) => one === others[index]);

export const isNear = (first: Point, second: Point, distance = sameSpot): boolean =>
  Math.hypot(second.x - first.x, second.y - first.y) < distance;

/**
 * A finger's tap. An impatient finger taps several times and wants one thing. So a tap holds back the next one that repeats
 * it: one that meets its control, its spot, or what has come in the control's place. It does so until all is there that it
 * has asked for, and the player has had time to see what lies there now.
 *
 * Once he has pressed something else or scrolled, only what would ask for the same again waits for the answer.
 */
export class Tap {
  private readonly _waits = new Set<Wait>();
  /** What the finger met, and what lies there now. */
  private readonly _met: Sight;
  private _now: Sight;
  /** What the control stood for, and what the rows and screens around it were about. */
  private readonly _meaning: unknown;
  private readonly _subjects: readonly unknown[];
  /** Where the control lay. */
  private readonly _place: Rect;
  /** When something else came under the finger. What was there all along has no such time. */
  private _changed?: number;
  /** When the player was last told what has come of it. */
  private _answered?: number;
  /** When it was last repeated in vain. */
  private _repeated = Number.NEGATIVE_INFINITY;
  /** The player has pressed something else since. */
  pressedSince = false;
  /** He has scrolled or dragged something since: other things lie there, and he has seen them. */
  private _scrolledSince = false;
  /** This tap says yes to a question; the one that has brought the question waits with it. */
  asker?: Tap;

  constructor(
    private readonly _stage: Stage,
    readonly x: number,
    readonly y: number,
    readonly time = wallClock(),
    readonly target = _stage.hitTest(x, y),
  ) {
    this._met = this._now = see(target);
    this._meaning = target.meaning;
    this._subjects = around(target).map(box => box.subjectOf(target));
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
  private get covers(): boolean {
    return [...this._waits].some(({ since, covers }) => covers && wallClock() - since < watchTime);
  }

  /** The tap's wish was done or refused. Whoever goes on tapping without a look doesn't ask for it once more. */
  answer(): void {
    if (!this.target.goesInSteps) this._answered = wallClock();
  }

  /** Whether the next tap has to wait for this one. */
  holdsBack(next: Tap): boolean {
    if (this.covers) return true;
    if (!this.isRepeatedBy(next)) return false;
    return this.isNews(next.time) || (this.waits && (!this.pressedSince || this.asksLike(next)));
  }

  /** Whether the next tap meets the control, the spot, or what has come in the control's place. */
  isRepeatedBy(next: Tap): boolean {
    if (next.target === this.target) {
      if (this._scrolledSince) return this.asksLike(next);
      // the player himself may have led the control to another thing, such as the next hero
      return !this.pressedSince || next._meaning === this._meaning;
    }
    if (this._scrolledSince) return false;
    const isInPlace = isNear(this, next, stray) && inside(this._place, next.x, next.y);
    return isNear(this, next) || (isInPlace && !this.target.contains(next.target));
  }

  /** Whether both ask for the same, be it with another list's cell or in a screen that has opened anew. */
  private asksLike({ target, _meaning, _subjects }: Tap): boolean {
    return target.name === this.target.name && _meaning === this._meaning && areSame(_subjects, this._subjects);
  }

  /** Whether the player can't have seen at that time what lies there now, or goes on tapping without a look. */
  private isNews(time = wallClock()): boolean {
    const told = this._changed ?? this._answered;
    if (told === undefined) return false;
    if (time - told < reactionTime) return true;
    return time - this._repeated < burstPause && !this.leadsOn;
  }

  /** Whether a hammering finger also wants what has come there: no button, or another of its kind, such as 跳过. */
  private get leadsOn(): boolean {
    const { control, look } = this._now;
    const isNext = control !== this.target && look === this._met.look;
    return this._changed !== undefined && (isNext || look === undefined);
  }

  /** A finger has repeated it, and pressed nothing. */
  repeat(time: number): void {
    this._repeated = time;
  }

  scroll(): void {
    this._scrolledSince = true;
    this._changed = undefined;
  }

  /** Looks what lies under the finger now. */
  look(): void {
    if (this._scrolledSince) return;
    const now = see(this._stage.hitTest(this.x, this.y));
    // what only rested or was covered for a while is known to the player
    if (areSame(now.marks, this._met.marks)) this._changed = undefined;
    else if (!areSame(now.marks, this._now.marks)) this._changed = wallClock();
    this._now = now;
  }

  /** Whether no finger goes on with it any more. */
  get isOver(): boolean {
    return !this.waits && !this.isNews() && wallClock() - this.time >= watchTime;
  }
}
