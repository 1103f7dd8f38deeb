import { FIRST_REALM } from "#client/gamePlay/rules/heroGrowth";

/** From this level on one great star stands for all, with a number on it. */
const GREAT_STAR = 10;

/** From this level on a badge takes the place of the stars. */
export { FIRST_REALM };

/** That badge. */
export const getRealmRes = (star: number): string => `img_feisheng${star - FIRST_REALM + 1}.png`;

/** The picture of each star of a hero or an item, in the base atlas. */
export function getStarRes(star: number): string {
  if (star <= 5) return "img_star.png";
  if (star < GREAT_STAR) return "img_star1.png";
  return star <= 20 ? "img_star2.png" : "";
}

/** How many stars are drawn. */
export function getStarNum(star: number): number {
  if (star >= GREAT_STAR) return 1;
  return star > 5 ? star - 5 : Math.max(0, star);
}

/** The number on the great star. */
export function getDescNum(star: number): string {
  return star < GREAT_STAR ? "" : String(star - GREAT_STAR);
}
