import { world } from "#client/game/acg/logic/world";
import { inSeconds } from "#client/game/resource/format/times";
import { startHours } from "#client/gamePlay/rules/escort";
import { countDown, stopCountDown } from "../Others/countDown";
import type { EscortBuffRow } from "./EscortTpl";

/** So long before they begin the player is told that they come. */
const AHEAD = 10 * inSeconds.minute;
const DAY_HOURS = 24;

const twoDigits = (hour: number): string => String(hour).padStart(2, "0");

/** "12:00 - 14:00" for each window of a row. */
export const tellWindows = ({ beginTime, dureTime }: EscortBuffRow): string[] =>
  beginTime.split("|").map(window => {
    const [hour, ...minutes] = window.split("_");
    const end = Number(hour) + dureTime / inSeconds.hour;
    const endHour = end > DAY_HOURS ? twoDigits(end - DAY_HOURS) : end;
    return `${hour}:${minutes.join("")} - ${endHour}:${minutes.join("")}`;
  });

/** Waits for the next hours in which carts bring twice as much. */
export class DoubleHours {
  /** At which hour the next ones begin. */
  timeType = 11;

  /** @param _announce told ten minutes before they begin, with their second */
  constructor(private readonly _announce: (start: number) => void) {}

  /** @param end of the present ones: the client's clock may be a moment behind their beginning */
  schedule({ beginTime, dureTime }: EscortBuffRow, end = 0): void {
    stopCountDown(this);
    const now = new Date(Math.max(world.data.srvSysSec, end - dureTime) * 1000);
    const hours = startHours(beginTime);
    const next = hours.find(hour => hour > now.getHours());
    this.timeType = next ?? hours[0];
    // after the last ones of a day come the first of the next
    const start = now.setHours(next ?? DAY_HOURS + hours[0], 0, 0, 0) / 1000;
    countDown(
      this,
      start - AHEAD,
      () => {},
      () => this._announce(start),
    );
  }
}
