import { seconds } from "#server/feature";
import { offerCommand } from "../developers";
import type { Timetable } from "./timetable";

offerCommand(17, "赛事", "让赛事进入下一阶段");

/** Offers developers to go on to the next phase of a contest, or to the beginning of its next season. */
export const offerNextPhase = (index: number, name: string, clock: Timetable): void =>
  offerCommand(index, name, "时间前进到下一阶段", ({ world }) => {
    const end = clock.now(world)?.to ?? clock.nextStart(world);
    world.letPass((end - seconds()) * 1000);
  });
