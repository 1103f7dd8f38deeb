/** How far the world's clock has been set forward, in milliseconds. */
let ahead = 0;

/** Sets the world's clock forward, to see what only time brings, and gives how far it is ahead. Time never goes back. */
export function setForward(milliseconds: number): number {
  ahead += Math.max(milliseconds, 0);
  return ahead;
}

/** The server's time in seconds since 1970, as most messages carry it. */
export const seconds = (): number => Math.floor((Date.now() + ahead) / 1000);

/** The number of the server's calendar day; it changes at midnight. */
export const today = (): number => dayOf(seconds());

/** The day on which this week began. The calendar's first day was a Thursday. */
export const monday = (): number => today() - ((today() + 3) % 7);

export const dayOf = (time: number): number =>
  Math.floor((time - new Date(time * 1000).getTimezoneOffset() * 60) / 86400);

/** The second at which a day begins, or at which the clock on the wall shows an hour of it: not all days have 24 hours. */
export function startOf(day: number, hour = 0, minute = 0): number {
  const date = new Date(day * 86_400_000);
  const time = 3600 * hour + 60 * minute;
  return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate(), 0, 0, time).getTime() / 1000;
}

/**
 * When a day began, for clients: they count days of 24 hours from then on, and have to come to the next midnight when it is
 * midnight here. Only just after the last one that could leave them in yesterday, when today has 25 hours.
 */
export function countedStartOf(day: number): number {
  const next = dayOf(seconds() + 23 * 3600);
  return startOf(next) - (next - day) * 86_400;
}
