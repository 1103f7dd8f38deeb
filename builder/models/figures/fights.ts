/*
 * Builds the fighting motions of the four styles and tells when their blow falls. Poses are merged
 * by object spread, where a later joint replaces an earlier one whole, and handed to blow, leap or
 * conjure, which set them on a timeline. The acts are gathered in one table per style, and the
 * spells are added to each at the end. strikeTime reads the moment back from the start of a cut,
 * rise or jab light, so moving such a light also moves the blow.
 */
import { type Act, type Light, type Pose, reach } from "./poses";
import type { Style } from "./weapons";

/** Weight on the back foot, to gather strength. */
const gather: Pose = {
  root: [0, -6],
  hip: [0, -2, 3],
  leg: [-6],
  farLeg: [-12],
  farFoot: [10],
  head: [5],
  backArm: [-30],
  backHand: [-24],
};
/** A step into the blow. */
const lunge: Pose = {
  root: [0, 16],
  hip: [0, 4, 5],
  leg: [28, 0, -3],
  foot: [10],
  farLeg: [-34, 0, -3],
  farFoot: [30],
  head: [-8],
  backArm: [50],
};
/**
 * Steps count downwards, so -76 lifts the root. The shadow hangs on ground, a bone apart from
 * root, and stays on the floor.
 */
const air: Pose = { root: [0, 8, -76], leg: [30], foot: [50], farLeg: [-20], farFoot: [60] };

/** Gathers, strikes and goes back; the blow falls a little after the middle. */
function blow(duration: number, before: Pose, after: Pose, light: Light): Act {
  // Shares become whole milliseconds. With a duration of 800, the gathering pose is reached at 272
  // and held until 352, the blow is reached at 440 and held until 576, and the light starts at
  // 416.
  const at = (share: number): number => Math.round(duration * share);
  return {
    duration,
    poses: [
      [0, {}],
      [at(0.34), before],
      [at(0.44), before],
      [at(0.55), after],
      [at(0.72), after],
      [duration, {}],
    ],
    moods: [
      [at(0.4), "shout"],
      [at(0.78), "calm"],
    ],
    lights: { [light]: [at(0.52), at(0.52) + 220] },
  };
}

/** Leaps and comes down with the blow. */
function leap(before: Pose, after: Pose, light: Light): Act {
  // The order of the spreads matters: poses made from gather or lunge bring their own root and
  // hip. The height of -80 at 620 and the depth of the hip on landing therefore stand last, or
  // they would be overwritten.
  return {
    duration: 1200,
    poses: [
      [0, {}],
      [180, { ...gather, hip: [0, 0, 10] }],
      [460, { ...air, ...before }],
      [620, { ...air, ...before, root: [0, 14, -80] }],
      [720, { ...lunge, ...after, hip: [0, 4, 12] }],
      [940, { ...lunge, ...after, hip: [0, 4, 9] }],
      [1200, {}],
    ],
    moods: [
      [380, "shout"],
      [1000, "calm"],
    ],
    lights: { glow: [260, 640], [light]: [700, 960], circle: [730, 1130] },
  };
}

/** Calls up a power: the weapon goes up and shines over a circle of signs, then it is set free. */
function conjure(duration: number, before: Pose, after: Pose): Act {
  // No cut, rise or jab is lit here, so strikeTime falls back to 0.68 of the duration, the same
  // share at which the second pose is reached: 612 for a duration of 900. Change both together.
  const at = (share: number): number => Math.round(duration * share);
  return {
    duration,
    poses: [
      [0, {}],
      [at(0.3), before],
      [at(0.42), { ...before, hip: [0, 0, -3] }],
      [at(0.56), before],
      [at(0.68), after],
      [at(0.82), after],
      [duration, {}],
    ],
    moods: [
      [at(0.2), "shut"],
      [at(0.58), "shout"],
      [at(0.88), "calm"],
    ],
    lights: { glow: [at(0.24), at(0.72)], circle: [at(0.2), at(0.9)] },
  };
}

/**
 * As turns from the rest this gives arm -118 + 44 = -74, hand -150 + 118 + 44 = 12 and weapon 4 +
 * 150 - 112 = 42.
 */
const raised = reach(-118, -150, 4);
const tall: Pose = { body: [-4], head: [-8], backArm: [60], backHand: [30], ...raised };

/** The same for all weapons. */
const spells = {
  cast1: conjure(900, tall, { ...lunge, body: [8], ...reach(-88, -90, 62) }),
  cast2: conjure(
    1000,
    { ...gather, body: [-10], ...reach(-60, -130, -30) },
    { ...lunge, body: [12], ...reach(-96, -96, 84) },
  ),
  cast3: conjure(
    1000,
    { ...tall, hip: [0, 0, -4] },
    { hip: [0, 0, 9], body: [14], head: [-8], leg: [16, 0, -4], farLeg: [-16, 0, -4], ...reach(-50, -60, 168) },
  ),
  cast4: conjure(
    1100,
    { ...tall, ...reach(-126, -140, -10) },
    { ...tall, body: [-8], hip: [0, 0, -6], ...reach(-120, -130, 20) },
  ),
};

const over: Pose = { ...gather, body: [-14], ...reach(-122, -160, -24) };
/**
 * Coming from over, the blade goes from -24 through upright to 128, a swing of 152 degrees.
 */
const down: Pose = { ...lunge, body: [17], ...reach(-58, -66, 128) };
const low: Pose = { ...gather, body: [-6], ...reach(-14, -4, 206) };
/**
 * Coming from low, the blade turns back from 206 to 36 and passes 90, which is forward, so this
 * stroke rises.
 */
const high: Pose = { ...lunge, body: [4], ...reach(-112, -122, 36) };
const drawn: Pose = { ...gather, body: [-10], ...reach(24, -96, 88) };
const stabbed: Pose = { ...lunge, root: [0, 24], body: [14], ...reach(-88, -90, 92) };

/**
 * The tables of all four styles share these keys. actNames is read from slash alone, so a new key
 * has to go into each table.
 */
const slash: Record<string, Act> = {
  attack: blow(800, over, down, "cut"),
  attack2: blow(800, low, high, "rise"),
  attack1_1: blow(440, over, down, "cut"),
  attack1_2: blow(440, low, high, "rise"),
  attack1_3: blow(600, drawn, stabbed, "jab"),
  hit: blow(500, drawn, stabbed, "jab"),
  skill: leap(over, down, "cut"),
};

const thrust: Record<string, Act> = {
  attack: blow(800, drawn, stabbed, "jab"),
  attack2: blow(800, over, down, "cut"),
  attack1_1: blow(440, drawn, stabbed, "jab"),
  attack1_2: blow(440, low, high, "rise"),
  attack1_3: blow(600, drawn, stabbed, "jab"),
  hit: blow(500, drawn, stabbed, "jab"),
  skill: leap(over, down, "cut"),
};

/**
 * The back arm is named after gather so that it replaces the -30 and -24 given there.
 */
const aimed: Pose = { ...gather, body: [-4], ...reach(-88, -90, 24), backArm: [-64, 6], backHand: [-26] };
const loosed: Pose = { ...gather, root: [0, -10], body: [-8], ...reach(-92, -92, 18), backArm: [-20], backHand: [-80] };
/**
 * The arm hangs on the body, so the lean adds to the reach: -16 and -104 make -120, thirty degrees
 * above level, against -92 for aimed.
 */
const aimedUp: Pose = { ...aimed, body: [-16], ...reach(-104, -106, 4) };
const loosedUp: Pose = { ...loosed, body: [-20], ...reach(-106, -106, 0) };

const shoot: Record<string, Act> = {
  attack: blow(800, aimed, loosed, "jab"),
  attack2: blow(800, aimedUp, loosedUp, "jab"),
  attack1_1: blow(440, aimed, loosed, "jab"),
  attack1_2: blow(440, aimed, loosed, "jab"),
  attack1_3: blow(600, aimedUp, loosedUp, "jab"),
  hit: blow(500, aimed, loosed, "jab"),
  skill: leap(aimed, { ...aimed, ...loosed }, "jab"),
};

const pushed: Pose = { ...lunge, root: [0, 8], body: [8], ...reach(-90, -92, 56) };
const waved: Pose = { ...lunge, root: [0, 6], body: [6], ...reach(-70, -80, 100) };

/**
 * In the skill, the lights written after the spread replace those of conjure as a whole, which is
 * why glow and circle are given again. The added jab sets the blow at 800, where the share alone
 * would give 816.
 */
const cast: Record<string, Act> = {
  attack: blow(800, { ...tall, ...gather, ...raised }, pushed, "jab"),
  attack2: blow(800, over, waved, "cut"),
  attack1_1: blow(440, over, waved, "cut"),
  attack1_2: blow(440, low, high, "rise"),
  attack1_3: blow(600, { ...tall, ...gather, ...raised }, pushed, "jab"),
  hit: blow(500, over, waved, "cut"),
  skill: {
    ...conjure(1200, { ...tall, root: [0, 0, -26] }, pushed),
    lights: { glow: [260, 900], circle: [200, 1120], jab: [800, 1060] },
  },
};

/** How each way of fighting looks. */
export const fightingActs: Record<Style, Record<string, Act>> = {
  slash: { ...slash, ...spells },
  thrust: { ...thrust, ...spells },
  shoot: { ...shoot, ...spells },
  cast: { ...cast, ...spells },
};

/** Where no trace of a weapon tells the moment of the blow, a power is set free after this share of the motion. */
const released = 0.68;

/** When the blow of a motion falls. */
export const strikeTime = ({ duration, lights = {} }: Act): number =>
  Math.round((lights.cut ?? lights.rise ?? lights.jab)?.[0] ?? duration * released);
