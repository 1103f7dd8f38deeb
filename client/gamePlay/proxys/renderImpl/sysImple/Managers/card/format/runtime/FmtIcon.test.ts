/*
 * Checks which camp a lone chaos hero takes beside various line-ups, and which gem then lights up.
 */
import { expect, test } from "vitest";
import { Picture } from "#engine/Picture";
import { CardCamp } from "../../type/CardCamp";
import { FmtIcon } from "./FmtIcon";

const [FIRE, WATER, WIND, THUNDER, MOON, SUN] = [0, 1, 2, 3, 4, 5];
const CHAOS = CardCamp.specialCamp[0];

test("a chaos hero counts as the camp that suits the line-up", () => {
  const icon = new FmtIcon();
  for (let place = 0; place < 6; place++) icon.addChild(new Picture()).name = `img${place}`;
  const joins = (...camps: number[]) => {
    icon.loadFmt([...camps, CHAOS].map((camp, pos) => ({ pos, camp })));
    // loadFmt puts chaos heroes behind the plain ones, so the last entry is the chaos hero's.
    return icon.onCamps.at(-1)?.camp;
  };
  expect(joins(FIRE, WATER, WIND, THUNDER, SUN), "the missing one").toBe(MOON);
  expect(joins(WATER, WATER, WATER, FIRE, FIRE), "the largest").toBe(WATER);
  expect(joins(FIRE, FIRE, MOON, MOON), "the first of two").toBe(MOON);
  expect(joins(WATER, WIND, THUNDER), "the first of the last two").toBe(WIND);
  expect(joins(), "nobody else is there").toBe(MOON);
  // The last line-up has only the chaos hero, at position 0, whose gem is img1; the gems of
  // earlier line-ups are hidden again.
  expect(icon.children.map(child => child.visible)).toEqual([false, true, false, false, false, false]);
});
