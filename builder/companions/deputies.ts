import { commonStar, deputyPowerRows, deputyStarRow } from "#client/gamePlay/rules/companions";
import { type Family, isStrong } from "../heroes/families";
import type { Cells } from "../heroes/tableText";

/** The attack of a hero of so many stars, from the fifth on, with the level that goes with them. */
const attackOfStar = [900, 1260, 1900, 2790, 4580, 6500, 9070, 12_000, 14_950, 18_000, 21_500, 25_500];
/** A deputy gives this part of it by his stars. */
const share = 0.05;

/** By combat power: up to where a bracket reaches, and the attack that it gives. */
const brackets = [
  { upTo: 10_000, attack: 50 },
  { upTo: 30_000, attack: 130 },
  { upTo: 70_000, attack: 380 },
  // above the last bracket a deputy would give what the weakest does
  { upTo: 2_000_000_000, attack: 750 },
] as const;

const [life, attack, defence] = [1, 2, 3];

/** The first and the third deputy help to strike, the others to stand. */
function places(value: number): Cells {
  const [strike, stand] = [1.2, 0.8];
  const cell = (more: number): string =>
    [
      [attack, value * more],
      [defence, value * 0.5 * (2 - more)],
      [life, value * 12 * (2 - more)],
    ]
      .map(([type, amount]) => `${type}_${Math.round(amount)}`)
      .join("|");
  return { 副将1: cell(strike), 副将2: cell(stand), 副将3: cell(strike), 副将4: cell(stand) };
}

/** Heroes who end at five stars have no deputies. */
export const deputyStarRows = (family: Family): Cells[] =>
  isStrong(family)
    ? attackOfStar.map((value, index) => {
        const star = commonStar + 1 + index;
        return {
          索引: deputyStarRow(family.id, star),
          英雄标识: family.id,
          副将星级: star,
          ...places(value * share),
        };
      })
    : [];

/** `from` lists the brackets by where they begin, as screens show what somebody has passed. */
export const deputyBracketRows = (family: Family, from = false): Cells[] =>
  isStrong(family)
    ? deputyPowerRows(family.id).map((id, index) => ({
        索引: id,
        英雄标识: family.id,
        副将战力: from ? (brackets[index - 1]?.upTo ?? 0) : brackets[index].upTo,
        ...places(brackets[index].attack),
      }))
    : [];
