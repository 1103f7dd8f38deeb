import { dailyRecord, record } from "#server/feature";

/** The quality that a player is offered for his next cart. */
export const offer = record("escortOffer", () => ({ quality: 1 }));
/** Journeys that he has begun today, and robberies that he has won. */
export const done = dailyRecord("escorts", () => ({ escorts: 0, robberies: 0 }));
