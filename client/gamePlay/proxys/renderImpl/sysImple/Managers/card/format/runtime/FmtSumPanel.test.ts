/*
 * Opens the real panel with a line-up and reads from its visible cells which camps are active, how
 * many show and how many attributes are summed.
 */
import { expect, test } from "vitest";
import { screenOf, startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../CardFormatManager";
import { CardCamp } from "../../type/CardCamp";
import type { CampFmtCell } from "./CampFmtCell";
import { FmtSumPanel } from "./FmtSumPanel";

const { ALL, FIRE, WATER, WIND, RAIDEN, MOON, SUN, CHAOS } = CardCamp;

startScreens();
// The panel reads its bonuses when getMe first creates it, so the tables must be there before the
// first sumOf.
giveGameTables();

/** The camps whose bonuses a line-up has, the texts of what they bring, and all camps that show. */
function sumOf(camps: readonly number[], hasChaos = false) {
  FmtSumPanel.getMe().showSum(
    camps.map((camp, pos) => ({ pos, camp })),
    hasChaos,
  );
  const { boxCamps, boxSum } = screenOf(FmtSumPanel.getMe());
  const cells = (boxCamps.children as CampFmtCell[]).filter(({ visible }) => visible).map(cell => cell.dataSource!);
  const active = cells.filter(({ actived }) => actived);
  // The panel keeps surplus attribute cells and hides them, so only visible ones count: after a
  // sum of 4, a sum of 2 leaves two hidden.
  const sum = boxSum.children.filter(({ visible }) => visible).length;
  FmtSumPanel.getMe().closeMe();
  return { active: active.map(({ camp }) => camp), shown: cells.length, sum };
}

test("a line-up has the bonus of all camps, or that of each camp with enough heroes", () => {
  expect(sumOf([])).toEqual({ active: [], shown: 7, sum: 0 });
  expect(sumOf([WATER, FIRE, WIND, RAIDEN, SUN, MOON])).toEqual({ active: [ALL], shown: 7, sum: 4 });
  expect(sumOf([WATER, WATER, WATER, FIRE, FIRE, FIRE])).toEqual({ active: [FIRE, WATER], shown: 7, sum: 2 });
  // The flag alone brings the chaos row, as the eighth cell; it has no attributes and adds nothing
  // to the sum.
  expect(sumOf([MOON, MOON, MOON], true)).toEqual({ active: [MOON, CHAOS], shown: 8, sum: 1 });
});
