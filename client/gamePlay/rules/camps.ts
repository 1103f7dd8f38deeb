// The camps of heroes, and which heroes a cost accepts that asks for a camp and a star.

export const camps = {
  /** Any camp. */
  ALL: -1,
  FIRE: 0,
  WATER: 1,
  WIND: 2,
  RAIDEN: 3,
  MOON: 4,
  SUN: 5,
  CHAOS: 6,
  NUM: 7,
  CAMP_NUM: 7,
  // groups
  YINYANG: 7,
  NORMAL: 8,
  ALLCAMP: 9,
} as const;

/** The members of the groups. */
export const campGroups: { readonly [group: number]: readonly number[] } = {
  [camps.YINYANG]: [camps.SUN, camps.MOON],
  [camps.NORMAL]: [camps.WATER, camps.FIRE, camps.WIND, camps.RAIDEN],
};

/** So many heroes of a camp and star that a cost asks for. */
export interface CampCost {
  camp: number;
  star: number;
  count: number;
}

/** Reads "camp_star_count|...", the way in which costs ask for heroes of camps; "0" means none. */
export const readCampCosts = (text: string): CampCost[] =>
  text.split("|").flatMap(part => {
    const [camp, star, count] = part.split("_").map(Number);
    return count ? [{ camp, star, count }] : [];
  });

/** Whether a hero's camp and star are what a cost asks for: a camp, a group or any camp, and a star or -1 for any. */
export function fits(camp: number, wantedCamp: number, star: number, wantedStar = -1): boolean {
  if (wantedStar !== -1 && star !== wantedStar) return false;
  if (wantedCamp === camps.ALL) return true;
  return campGroups[wantedCamp]?.includes(camp) ?? (camp === wantedCamp && camp >= 0 && camp < camps.NUM);
}
