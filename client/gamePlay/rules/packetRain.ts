import { inSeconds, onDayOf } from "#client/game/resource/format/times";

/** The rows of the global constants that say when packets rain, and how many a player can catch. */
export const rainConstants = { most: 641, morning: [642, 643], evening: [644, 645], length: 646 } as const;

/** The rain that falls now, or the next one. */
export interface Rain {
  readonly isFalling: boolean;
  /** 0 for that of the morning, 1 for that of the evening. */
  readonly index: 0 | 1;
  /** Seconds until it ends, or until it begins. */
  readonly left: number;
}

/** @param now a moment in seconds */
export function rainAt(now: number, constant: (id: number) => number): Rain {
  const time = Math.floor(now);
  const length = constant(rainConstants.length);
  const [morning, evening] = [rainConstants.morning, rainConstants.evening].map(
    ([hour, minute]) => constant(hour) * inSeconds.hour + constant(minute) * inSeconds.minute,
  );
  for (const [index, begin] of [morning, evening].entries() as Iterable<[0 | 1, number]>) {
    const start = onDayOf(time, begin);
    if (time < start) return { isFalling: false, index, left: start - time };
    if (time < start + length) return { isFalling: true, index, left: start + length - time };
  }
  return { isFalling: false, index: 0, left: onDayOf(time, inSeconds.day + morning) - time };
}

/** So long the player waits for the first packet, and then a packet falls each half of a second. */
export const rainPace = { wait: 3, packet: 0.5 } as const;

/** How many packets have begun to fall, so many seconds after the player began. */
export const packetsAfter = (time: number, length: number): number =>
  Math.floor(Math.min(time - rainPace.wait, length) / rainPace.packet) + 1;
