/*
 * Builds the rig of a relic from three bones at one height, for rays, light and the thing itself,
 * and a mote that hangs on the thing. The relic's name decides theme and picture, with gold and an
 * orb where nothing matches. Every motion asked for becomes one of two plans: floating for the
 * quiet ones, a strike for all others.
 */
import { topicOf } from "../art/icons/topics";
import type { Being } from "./beings";
import { powerIn } from "./effects/catalogue";
import { glowPiece, motePiece, raysPiece, themes } from "./effects/themes";
import { thingPiece } from "./effects/things";
import { sized } from "./keys";
import { type MotionPlan, Rig } from "./Rig";

/**
 * Up is negative, so the bones are placed at minus this.
 */
const height = 90;

/** Floats before its owner. */
const float: MotionPlan = {
  duration: 2600,
  loop: true,
  moves: {
    thing: { y: [0, 0, 1300, -10, 2600, 0], rotation: [0, -3, 1300, 3, 2600, -3] },
    light: { alpha: [0, 0.6, 1300, 1, 2600, 0.6] },
  },
};

/** Rises, turns and lets go of its power. */
const strike: MotionPlan = {
  duration: 1000,
  moves: {
    thing: {
      y: [0, 0, 380, -46, 520, -46, 640, -20, 1000, 0],
      rotation: [0, 0, 520, 360, 1000, 360],
      ...sized([0, 1, 420, 1.25, 600, 1.4, 1000, 1]),
    },
    rays: { alpha: [0, 0, 380, 0, 560, 1, 1000, 0], rotation: [0, 0, 1000, 80], ...sized([380, 0.3, 700, 1.1]) },
    light: { alpha: [0, 0.6, 520, 1, 1000, 0.6] },
  },
};

/** A treasure that fights along: it can do what figures can, in its own way. */
export const relicMotion = (name: string): MotionPlan =>
  /^(idle|hold|walk|run|bored|texiao)$/.test(name) ? float : strike;

export function makeRelic({ name }: Being, motions: readonly string[]): Rig {
  const theme = themes[powerIn(name).theme ?? "gold"];
  const rig = new Rig();
  // Invisible from the start, because the floating plan has no keys for the rays; only a strike
  // shows them.
  rig.bone("rays", undefined, 0, -height, { alpha: 0 });
  rig.bone("light", undefined, 0, -height);
  rig.bone("thing", undefined, 0, -height);
  // As a child of the thing, the mote takes part in its rising and turning.
  rig.bone("mote", "thing", 46, -40);
  rig.hang("rays", raysPiece(theme, 190));
  rig.hang("light", glowPiece(theme, 110));
  rig.hang("thing", thingPiece(topicOf(name) ?? "orb", 130));
  rig.hang("mote", motePiece(theme));
  for (const motion of motions) rig.motion(motion, relicMotion(motion));
  return rig;
}
