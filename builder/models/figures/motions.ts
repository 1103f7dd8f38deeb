/*
 * Describes the motions that do not depend on a weapon, as poses at points in time. A joint that a
 * pose leaves out counts as 0, so it returns to its rest instead of keeping its last turn. Looping
 * acts end in the pose they began with, or they would jump at the seam. Whatever poses cannot
 * express, such as scaling or a full turn, goes into more, which planOf lays over the keys made
 * from the poses.
 */
import { type Act, type Pose, reach } from "./poses";

const rest: Pose = {};

/**
 * The eyes are shut from 1250 to 1370, a blink of 120 milliseconds in each round.
 */
const idle: Act = {
  duration: 1800,
  loop: true,
  poses: [
    [0, rest],
    [450, { body: [0.6, 0, -0.8], head: [-0.8, 0, -0.6], arm: [1.5], backArm: [-1.5] }],
    [900, { body: [1, 0, -2], head: [1, 0, -1], arm: [4], hand: [-3], backArm: [-4], backHand: [-3] }],
    [1350, { body: [0.4, 0, -1.1], head: [0.6, 0, -0.4], arm: [2.5], hand: [-2], backArm: [-2] }],
    [1800, rest],
  ],
  moods: [
    [1250, "shut"],
    [1370, "calm"],
  ],
};

/** Knees bent, weapon forward. */
const ready: Pose = {
  hip: [0, 0, 3],
  body: [7],
  head: [-5],
  arm: [-12],
  hand: [10],
  backArm: [22],
  backHand: [-30],
  leg: [14, -3],
  foot: [8],
  farLeg: [-16, 3],
  farFoot: [14],
};
const readier: Pose = { ...ready, hip: [0, 0, 4.5], body: [9], arm: [-9], backArm: [18] };

/**
 * Starts and ends in ready, not at rest, so the weapon stays forward from one round to the next.
 */
const hold: Act = {
  duration: 1000,
  loop: true,
  poses: [
    [0, ready],
    [500, readier],
    [1000, ready],
  ],
};

/** Walking and running differ in how far the legs reach. */
function stride(duration: number, far: number, lean: number, bounce: number): Act {
  // A positive turn swings a hanging limb back. With side 1 the near leg is behind and the far leg
  // in front, and each arm swings against the leg of its own side. The hip is a little lower here
  // than at rest.
  const step = (side: 1 | -1): Pose => ({
    hip: [0, 0, bounce * 0.4],
    body: [lean, 2],
    head: [-lean * 0.6],
    leg: [side * far],
    foot: [side > 0 ? far * 0.9 : -4],
    farLeg: [-side * far],
    farFoot: [side > 0 ? 0 : far * 0.9],
    arm: [side * far * 0.35],
    backArm: [-side * far * 0.9],
    backHand: [-20],
  });
  // The legs pass each other: with side 1 the near leg comes forward with its knee bent, while the
  // far one stands almost straight at 4. The hip is at its highest, and the arms, left out, go
  // through their rest.
  const pass = (side: 1 | -1): Pose => ({
    hip: [0, 0, -bounce],
    body: [lean, 2],
    head: [-lean * 0.6],
    leg: [side > 0 ? -far * 0.5 : 4],
    foot: [side > 0 ? far * 1.4 : 0],
    farLeg: [side > 0 ? 4 : -far * 0.5],
    farFoot: [side > 0 ? 0 : far * 1.4],
    backHand: [-20],
  });
  // Five poses fill four equal gaps, since the first comes again at the end. A duration of 560
  // puts them at 0, 140, 280, 420 and 560.
  const order = [step(1), pass(1), step(-1), pass(-1), step(1)];
  return { duration, loop: true, poses: order.map((pose, index) => [(duration / 4) * index, pose]) };
}

/**
 * Here the thighs swing 22 degrees each way, and the hip moves between 0.8 below its rest and 2
 * above it.
 */
export const walk = stride(900, 22, 3, 2);

const knocked: Pose = {
  root: [0, -10],
  hip: [0, -2, 2],
  body: [-17],
  head: [-12],
  arm: [-34],
  hand: [26],
  backArm: [36],
  backHand: [-34],
  leg: [-14],
  farLeg: [-26],
  farFoot: [20],
};

/**
 * The blow throws the figure back within 90 milliseconds, and the remaining 310 bring it upright
 * again.
 */
const beaten: Act = {
  duration: 400,
  poses: [
    [0, rest],
    [90, knocked],
    [
      200,
      { root: [0, -9], hip: [0, 0, 2], body: [-10], head: [-6], arm: [-18], backArm: [22], leg: [-8], farLeg: [-14] },
    ],
    [400, rest],
  ],
  moods: [
    [30, "hurt"],
    [330, "calm"],
  ],
};

/**
 * The root turns at the feet, so the body falls backwards. The 56 forward brings it back towards
 * its place, and the -22 keeps it from sinking into the ground.
 */
const lying: Pose = {
  ground: [0, -8],
  root: [-84, 56, -22],
  body: [4],
  head: [8],
  arm: [-30],
  hand: [20],
  weapon: [50],
  backArm: [60],
  backHand: [20],
  leg: [-14],
  foot: [8],
  farLeg: [-30],
  farFoot: [30],
};

/**
 * Ends in lying and with the hurt face, with no way back to rest. At 650 the body bounces, from
 * -84 to -78 and 7 higher. The ground stretches to 1.6 between 400 and 560, which widens the
 * shadow under the stretched body; its pose is set to 0 at 400 so that it shifts only from then
 * on.
 */
const die: Act = {
  duration: 900,
  poses: [
    [0, rest],
    [140, { root: [0, -6], body: [-20], head: [-16], arm: [-50], backArm: [50], leg: [-6], farLeg: [-20] }],
    [400, { ...lying, ground: [0], root: [-48, 16, -34], body: [-8], head: [-10], arm: [-70], backArm: [80] }],
    [540, lying],
    [650, { ...lying, root: [-78, 56, -29], head: [2] }],
    [750, lying],
    [900, lying],
  ],
  moods: [[60, "hurt"]],
  more: { ground: { scaleX: [0, 1, 400, 1, 560, 1.6, 900, 1.6] } },
};

/** Scratches the head, then a little dance. */
const bored: Act = {
  duration: 2600,
  poses: [
    [0, rest],
    [300, { body: [-3], head: [-8], arm: [8], backArm: [96, -4, -6], backHand: [64] }],
    [480, { body: [-3, 0, -1], head: [-10], arm: [8], backArm: [102, -4, -6], backHand: [54] }],
    [660, { body: [-3], head: [-6], arm: [8], backArm: [96, -4, -6], backHand: [68] }],
    [840, { body: [-3, 0, -1], head: [-10], arm: [8], backArm: [102, -4, -6], backHand: [54] }],
    [1150, { head: [4] }],
    [1400, { hip: [0, 0, 4], body: [5, 0, 1], head: [5], arm: [14], backArm: [-20], leg: [8], farLeg: [-8] }],
    [
      1600,
      {
        hip: [0, 0, -14],
        body: [-5],
        head: [-8],
        ...reach(-118, -140, 10),
        backArm: [110],
        leg: [14],
        foot: [24],
        farLeg: [-10],
        farFoot: [30],
      },
    ],
    [1800, { hip: [0, 0, 4], body: [4], head: [6], ...reach(-110, -150, -8), backArm: [60], leg: [6], farLeg: [-6] }],
    [
      2000,
      {
        hip: [0, 0, -10],
        body: [-4],
        head: [-8],
        ...reach(-118, -140, 14),
        backArm: [110],
        leg: [12],
        foot: [20],
        farFoot: [20],
      },
    ],
    [2250, { ...reach(-110, -150, 0), backArm: [40] }],
    [2600, rest],
  ],
  moods: [
    [320, "shut"],
    [980, "calm"],
    [1460, "shout"],
    [2350, "calm"],
  ],
};

/**
 * Serves for both take-off and landing. The leg joints rise 6 while the hip sinks 10, which makes
 * up for part of the drop.
 */
const crouch: Pose = {
  hip: [0, 0, 10],
  body: [14],
  head: [-8],
  arm: [20],
  backArm: [34],
  leg: [28, 0, -6],
  foot: [-12],
  farLeg: [-30, 0, -6],
  farFoot: [34],
};

const jump: Act = {
  duration: 800,
  poses: [
    [0, rest],
    [150, crouch],
    [
      380,
      {
        root: [0, 0, -70],
        body: [-6],
        head: [4],
        arm: [-40],
        backArm: [60],
        leg: [20],
        foot: [40],
        farLeg: [-40],
        farFoot: [50],
      },
    ],
    [600, crouch],
    [800, rest],
  ],
};

const curled: Pose = {
  hip: [0, 0, 14],
  body: [34],
  head: [22],
  arm: [-10],
  backArm: [-40],
  backHand: [-40],
  leg: [-50],
  foot: [70],
  farLeg: [-70],
  farFoot: [80],
};

/**
 * The turn begins at 110, shortly before the body is fully curled, and ends at 530, when it has
 * begun to open. It stops at 360, which looks the same as 0, so nothing has to turn back.
 */
const roll: Act = {
  duration: 640,
  poses: [
    [0, rest],
    [140, curled],
    [500, curled],
    [640, rest],
  ],
  moods: [
    [60, "shut"],
    [560, "calm"],
  ],
  more: { tumble: { rotation: [0, 0, 110, 0, 530, 360, 640, 360] } },
};

const spread: Pose = { ...reach(-92, -92, 80), backArm: [66], backHand: [44] };
/**
 * A flat figure seems to turn when its width goes through 0 to the mirrored side. From 1 to -1 and
 * back is one turn, so these keys make two, of 280 milliseconds each.
 */
const spin: Act = {
  duration: 560,
  poses: [
    [0, rest],
    [120, spread],
    [440, spread],
    [560, rest],
  ],
  more: { root: { scaleX: [0, 1, 140, -1, 280, 1, 420, -1, 560, 1] } },
};

/** What all do alike. */
export const commonActs: Record<string, Act> = {
  idle,
  hold,
  walk,
  run: stride(560, 40, 12, 6),
  beaten,
  die,
  bored,
  tiaoyue: jump,
  fangun: roll,
  xuanzhuan: spin,
  texiao: idle,
};
