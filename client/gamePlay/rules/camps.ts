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

/** Whether a hero's camp and star are what a cost asks for: a camp, a group or any camp, and a star or -1 for any. */
export function fits(camp: number, wantedCamp: number, star: number, wantedStar = -1): boolean {
  if (wantedStar !== -1 && star !== wantedStar) return false;
  if (wantedCamp === camps.ALL) return true;
  return campGroups[wantedCamp]?.includes(camp) ?? (camp === wantedCamp && camp >= 0 && camp < camps.NUM);
}
