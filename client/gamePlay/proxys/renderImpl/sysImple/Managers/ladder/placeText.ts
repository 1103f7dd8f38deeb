/** A place of the ladder, which messages count from 0; who has none is below that. */
export const placeText = (rank: number, none = "暂未上榜"): string => (rank < 0 ? none : String(rank + 1));
