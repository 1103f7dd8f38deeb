/** A place of the arena, from 1; who has none yet is below 0. */
export const placeText = (place: number): string => (place < 0 ? "暂无" : String(place));
