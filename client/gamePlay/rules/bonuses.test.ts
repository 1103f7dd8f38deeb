/*
 * Runs the camp bonus and worn piece rules on small tables built in the tests. Line-ups pass
 * through campsInLineUp, which gives chaos heroes a camp, before activeBonuses picks; worn pieces
 * are summed together with the suit stages.
 */
import { expect, test } from "vitest";
import { activeBonuses, campsInLineUp } from "./campBonuses";
import { camps } from "./camps";
import { type WornPiece, wornAttributes } from "./wornAttributes";

const { ALL, FIRE, WATER, WIND, RAIDEN, MOON, SUN, CHAOS } = camps;

test("a line-up has the bonus of six camps, or for each camp that for the most heroes", () => {
  // The index is both id and part of the threshold: fire needs 3 or 4 heroes, water 5.
  const bonuses = [ALL, FIRE, FIRE, WATER].map((camp, id) => ({ id, camp, reqNum: camp === ALL ? 6 : 2 + id }));
  const active = (...heroes: number[]) => activeBonuses(bonuses, campsInLineUp(heroes)).map(({ id }) => id);
  expect(active(FIRE, FIRE, WATER)).toEqual([]);
  expect(active(FIRE, FIRE, FIRE, WATER)).toEqual([1]);
  // chaos heroes join the largest camp, or fill the one that is missing
  expect(active(FIRE, FIRE, FIRE, WATER, CHAOS)).toEqual([2]);
  expect(active(FIRE, WATER, WIND, RAIDEN, SUN, CHAOS)).toEqual([0]);
  // Fire and water tie at one hero each, and water stands earlier in tiedFirst.
  expect(campsInLineUp([FIRE, WATER, CHAOS])).toEqual([FIRE, WATER, WATER]);
  expect(campsInLineUp([CHAOS, CHAOS])).toEqual([MOON, MOON]);
});

test("worn pieces give what they have, with gems, marks and every reached stage of a suit", () => {
  // Position gives the type, so pairs(0, 5) puts 5 on attribute 2.
  const pairs = (...values: number[]) => values.map((value, index) => ({ type: index + 1, value }));
  const piece: WornPiece = { attributes: pairs(100), expired: false, suit: 7 };
  const stages = [
    { suitID: 7, process: 2, attrs: pairs(0, 5) },
    { suitID: 7, process: 3, attrs: pairs(0, 50) },
  ];
  const worn = (...pieces: WornPiece[]) => wornAttributes(pieces, stages).map(({ value }) => value);
  expect(worn(piece)).toEqual([100]);
  expect(worn(piece, piece)).toEqual([200, 5]);
  // Three pieces reach both stages, which add up: 5 + 50.
  expect(worn(piece, piece, { ...piece, gem: pairs(8) })).toEqual([308, 55]);
  // a mark outlives its piece, and a treasure of another camp gives half
  expect(worn(piece, { ...piece, expired: true, mark: pairs(3) })).toEqual([103]);
  // Only the piece and its level are halved, (100 + 21) / 2; the gem counts whole.
  expect(worn({ ...piece, suit: 0, level: pairs(21), gem: pairs(1), foreign: true })).toEqual([1 + 60.5]);
});
