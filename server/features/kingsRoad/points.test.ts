/*
 * Checks the rules of points without a world, by feeding strings of wins and losses through
 * afterMatch and comparing the final standing.
 */
import { expect, test } from "vitest";
import type { Row } from "#server/feature";
import { afterMatch, type Standing, startAt } from "./points";

/** Three tiers of 100 points, in which two of three wins lead on. */
const tiers = [1, 2, 3].map(tier => {
  // The tiers begin at 0, 100 and 200 points, and each is full 100 later.
  const cells: Record<string, number> = { 需要积分: 100 * tier, 段位积分: 100, 缓冲积分: 45 };
  return { number: (heading: string) => cells[heading], text: () => "2_3" };
}) as unknown as Row[];

/** What becomes of a standing after matches such as "+-+". */
const play = (standing: Partial<Standing>, matches: string) => {
  let own: Standing = { tier: 1, points: 0, buffer: 45, fights: 0, wins: 0, ...standing };
  for (const match of matches) own = afterMatch(tiers, own, match === "+");
  return own;
};

// In the first case four wins fill the tier, and the fifth already counts for the series. In the
// last, 290 goes to 315, 340 and 325, as no tier follows to cap it.
test.each([
  ["wins fill a tier and don't lead beyond it", {}, "+++++", { tier: 1, points: 100, fights: 1, wins: 1 }],
  ["two of three lead into the next one", { points: 100 }, "+-+", { ...startAt(tiers, 2), points: 125 }],
  ["a lost series ends at once and takes a fifth", { points: 100 }, "--", { tier: 1, points: 80, fights: 0, wins: 0 }],
  ["points are lost first", { tier: 2, points: 110 }, "-", { tier: 2, points: 100, buffer: 45 }],
  ["then the buffer", { tier: 2, points: 100 }, "---", { tier: 2, points: 100, buffer: 0 }],
  ["then the tier", { tier: 2, points: 100, buffer: 0 }, "-", { tier: 1, points: 80, buffer: 45 }],
  ["nobody falls below the first one", { buffer: 0 }, "--", { tier: 1, points: 0 }],
  ["behind the last tier points go on", { tier: 3, points: 290 }, "++-", { tier: 3, points: 325, fights: 0 }],
])("%s", (_, before, matches, after) => expect(play(before, matches)).toMatchObject(after));
