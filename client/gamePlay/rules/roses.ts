// What client and server know of the event in which players give each other roses.
import { inSeconds } from "#client/game/resource/format/times";

/** Its kind among the events that several servers share. */
export const ROSE_EVENT = 1;

/** The constant that says which item a rose is. */
export const ROSE = 478;

/** From this level on players can give and get them. */
export const ROSE_LEVEL = 60;

/** The rankings of those who have given most, and of those who have got most. */
export const roseRankings = { given: 23, received: 24 };

const zone = 8 * inSeconds.hour;

/** A second that a table names as "2026-1-5-0-0-0": on the clocks of UTC+8, wherever players and servers are. */
export function readMoment(text: string): number {
  const [year, month, day, hour, minute, second] = text.split("-").map(Number);
  return Date.UTC(year, month - 1, day, hour, minute, second) / 1000 - zone;
}
