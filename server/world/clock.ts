/** The server's time in seconds since 1970, as most messages carry it. */
export const seconds = (): number => Math.floor(Date.now() / 1000);

/** The number of the server's calendar day; it changes at midnight. */
export const today = (): number => dayOf(seconds());

export const dayOf = (time: number): number =>
  Math.floor((time - new Date(time * 1000).getTimezoneOffset() * 60) / 86400);
