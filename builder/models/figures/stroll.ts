import type { Look } from "../../art/heroes/Look";
import { Rig } from "../Rig";
import { hangPieces, setBones } from "./figure";
import { walk } from "./motions";
import { type Act, type Pose, planOf } from "./poses";

/** Steps are slow enough for half the usual frames. */
const rate = 15;
/** How far one turn of both legs carries. */
const reach = 62;
const pause = 1900;
const turn = 70;

/** Somebody of the town who walks up and down, and rests at both ends; `turns` of the legs lie between these. */
export function makeStroller(look: Look, turns: number): Rig {
  const rig = new Rig(rate);
  setBones(rig);
  hangPieces(rig, look, true);
  rig.motion("texiao", planOf(stroll(Math.max(1, Math.round(turns)))));
  return rig;
}

function stroll(turns: number): Act {
  const way = turns * walk.duration;
  const back = way + pause;
  const duration = back * 2;
  const half = (turns * reach) / 2;
  const steps = (start: number): (readonly [number, Pose])[] => [
    ...Array.from({ length: turns }, (_, at) =>
      walk.poses.slice(0, -1).map(([time, pose]) => [start + at * walk.duration + time, pose] as const),
    ).flat(),
    [start + way, {}],
    [start + way + pause / 2, { body: [1, 0, -2], head: [3], arm: [4], backArm: [-4] }],
  ];
  const places = [0, -half, way / 2, 0, way, half, back, half, back + way / 2, 0, back + way, -half, duration, -half];
  const sides = [0, 1, back - turn, 1, back, -1, duration - turn, -1, duration, 1];
  return {
    duration,
    loop: true,
    poses: [...steps(0), ...steps(back), [duration, {}]],
    moods: [
      [way + 700, "shut"],
      [way + 830, "calm"],
      [back + way + 500, "shut"],
      [back + way + 630, "calm"],
    ],
    more: { ground: { x: places }, root: { x: places, scaleX: sides } },
  };
}
