/** So many seconds of waiting are paid for at once. */
const paidSpan = 600;

/** What it takes to sow at once, where so many seconds are left to wait. */
export const priceOfWaiting = (seconds: number, priceOfSpan: number): number =>
  priceOfSpan * (Math.floor(seconds / paidSpan) + 1);

/** What each missing thing costs when a quality is raised, in ingots. */
export const PRICE_OF_MISSING = 10;
