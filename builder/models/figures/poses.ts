import type { MotionPlan, Moves } from "../Rig";

/** Turn in degrees, and steps forward and down: what a joint does beside its rest. */
type Joint = readonly [turn: number, x?: number, y?: number];

export type JointName =
  | "ground"
  | "root"
  | "tumble"
  | "hip"
  | "body"
  | "head"
  | "arm"
  | "hand"
  | "weapon"
  | "backArm"
  | "backHand"
  | "leg"
  | "foot"
  | "farLeg"
  | "farFoot";

/** Joints that are not named rest. */
export type Pose = Partial<Record<JointName, Joint>>;

export const moods = ["calm", "shout", "shut", "hurt"] as const;
export type Mood = (typeof moods)[number];

/** Lights that only flash up: the traces of blades, a weapon's glow, a circle on the ground. */
export const lights = ["cut", "rise", "jab", "glow", "circle"] as const;
export type Light = (typeof lights)[number];

/** A motion as a row of poses, and what goes with them. */
export interface Act {
  duration: number;
  loop?: boolean;
  poses: readonly (readonly [time: number, pose: Pose])[];
  /** From when on which face is shown; calm without one. */
  moods?: readonly (readonly [time: number, mood: Mood])[];
  lights?: Partial<Record<Light, readonly [from: number, to: number]>>;
  more?: Moves;
}

/** How the weapon's arm hangs and its weapon stands at rest. */
export const armRest = { arm: -44, hand: -44, weapon: 112 } as const;

/**
 * Where the weapon's arm reaches, whatever the rest: both halves of the arm count from hanging down (-90 is forward, -180
 * up), the blade from upright (90 is forward).
 */
export const reach = (upper: number, fore: number, blade: number): Pose => ({
  arm: [upper - armRest.arm],
  hand: [fore - upper - armRest.hand],
  weapon: [blade - fore - armRest.weapon],
});

/** Hair, cloak, hem and tail, with the joints that they lag behind, and how much. */
const trailing = {
  mane: ["head", "body", 0.3],
  cape: ["body", "hip", 0.7],
  hem: ["hip", "body", 0.22],
  tail: ["hip", "body", 0.9],
} as const;

const restAfter = 90;

function addTrailing(moves: Moves, { poses, loop, duration }: Act): void {
  for (const [name, [first, second, share]] of Object.entries(trailing)) {
    const leanAt = (index: number): number => {
      const [turn, x = 0] = poses[index][1][first] ?? [0];
      const [moreTurn, moreX = 0] = poses[index][1][second] ?? [0];
      return turn + moreTurn + (x + moreX) * 1.4;
    };
    const keys: number[] = [0, 0];
    for (let index = 1; index < poses.length; index++) {
      const time = poses[index][0];
      const pull = (leanAt(index - 1) - leanAt(index)) * share;
      if (time < duration) keys.push(time, pull);
      const calmed = Math.min(time + restAfter, (poses[index + 1]?.[0] ?? duration) - 20);
      if (calmed > time) keys.push(calmed, pull * 0.35);
    }
    keys.push(duration, loop ? keys[1] : 0);
    if (keys.some((value, index) => index % 2 && Math.abs(value) > 0.3)) moves[name] = { rotation: keys };
  }
}

/** Each face is there wholly or not at all. */
function showMoods(moves: Moves, { moods: shown, duration }: Act): void {
  if (!shown) return;
  const turns = [[0, "calm"] as const, ...shown];
  for (const mood of moods) {
    const keys: number[] = [];
    for (const [index, [time, name]] of turns.entries()) {
      const value = Number(name === mood);
      if (index && value !== keys.at(-1)) keys.push(time - 1, keys.at(-1)!);
      if (!index || value !== keys.at(-1)) keys.push(time, value);
    }
    if (keys.length > 2) moves[mood] = { alpha: [...keys, duration, keys.at(-1)!] };
  }
}

function flashLights(moves: Moves, { lights: lit = {} }: Act): void {
  for (const [light, [from, to]] of Object.entries(lit)) {
    const size = [from, 0.7, to, 1.12];
    moves[light] = { alpha: [from - 30, 0, from, 1, (from + to) / 2, 0.85, to, 0], scaleX: size, scaleY: size };
  }
}

const values = ["rotation", "x", "y"] as const;

/** Turns poses into what each bone does. */
export function planOf(act: Act): MotionPlan {
  const moves: Moves = {};
  const names = new Set(act.poses.flatMap(([, pose]) => Object.keys(pose) as JointName[]));
  for (const name of names)
    values.forEach((value, index) => {
      const keys = act.poses.flatMap(([time, pose]) => [time, pose[name]?.[index] ?? 0]);
      if (keys.some((number, at) => at % 2 && number)) (moves[name] ??= {})[value] = keys;
    });
  addTrailing(moves, act);
  showMoods(moves, act);
  flashLights(moves, act);
  for (const [name, more] of Object.entries(act.more ?? {})) moves[name] = { ...moves[name], ...more };
  return { duration: act.duration, loop: act.loop, moves };
}
