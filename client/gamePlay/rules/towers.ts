import { inSeconds, onDayOf } from "#client/game/resource/format/times";

/** Whether a faction's tower is open: its row names two days of the week, 0 for Sunday. `time` is in seconds. */
export const isTowerOpen = (days: string, time: number): boolean =>
  days
    .split("_")
    .map(Number)
    .includes(new Date(time * 1000).getDay());

/** Seconds until the next Monday begins. */
export function untilMonday(time: number): number {
  const days = (8 - new Date(time * 1000).getDay()) % 7 || 7;
  return onDayOf(time, days * inSeconds.day) - time;
}
