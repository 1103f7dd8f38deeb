/** What it costs to call heroes back from an order: a price, and more for each whole span that is left. */
export const priceOfReturn = (seconds: number, base: number, span: number, priceOfSpan: number): number =>
  base + Math.floor(seconds / span) * priceOfSpan;

/** The energy that an order takes while so many percent are saved. */
export const energyFor = (energy: number, saved: number): number => Math.round((energy * (100 - saved)) / 100);
