/*
 * Tests the line-up screen of the gem dungeon and the conditions of its stages. The first two
 * tests share one joined world, where a change to the player on the server reaches the client's
 * screens. The table at the end calls isMet with plain heroes and needs neither screen nor server.
 */
import { expect, test } from "vitest";
import { isMet } from "#client/gamePlay/rules/gemDungeon";
import { create } from "#engine/create";
import { ADVENTURE, membersOf, tellLineUps } from "#server/features/heroes/formations";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { GemFormat } from "./GemFormat";

/**
 * con1Parm also stands as a digit in showCon1; the screen needs this to colour the number by
 * itself.
 */
const stage = { showCon1: "至少上阵1个水系英雄", con1: 0, con1Parm: 1, con1Type: 2 };

startScreens();
standIn({ gemInsManager: { data: { tpl: stage } } });
const server = joinWorld(...heroFeatures);

test("the stage's condition turns green when a hero fulfils it, and red again without him", () => {
  server.change(player => player.heroes.add(20305));
  GemFormat.getMe().openID(0);
  pass(600);
  const { htmlDesc, listCard, boxGem } = screenOf(GemFormat.getMe());
  // Finds the colour of the piece whose whole text is 1.
  const color = () => /color:(#\w+);[^>]*>1</.exec(htmlDesc.html)?.[1];
  expect([boxGem.visible, color()]).toEqual([true, "#fa5050"]);
  tap(listCard.cells[0]);
  expect(color()).toBe("#15d334");
  tap(listCard.cells[0]);
  expect(color()).toBe("#fa5050");
});

test("a screen that is made late knows the line-up that was told before", () => {
  let ids: number[] = [];
  server.change(player => {
    setLineUp(player, ADVENTURE, [20305, 10305], {});
    tellLineUps(player);
    ids = membersOf(player, ADVENTURE).map(({ hero }) => hero.cardonlyid);
  });
  // Made only after the line-ups were told, so it can't have heard them itself.
  const late = create(GemFormat);
  expect(ids.map(id => late.getFmtsByID(id))).toEqual([[ADVENTURE], [ADVENTURE]]);
});

/**
 * The defaults let each row name only what its condition looks at.
 */
const hero = (camp: number, job = 0, star = 5, level = 100) => ({ camp, job, star, level });
// For example, kind 0 with count 2 is met by two heroes of camp 1 among three, while two heroes of
// job 3 break a count of 1 under judge 1.
test.each([
  ["two water heroes", { kind: 0, count: 2, judge: 0 }, [hero(1), hero(1), hero(0)], true],
  ["fire is the other way round", { kind: 1, count: 1, judge: 0 }, [hero(1), hero(0)], true],
  ["none of the sun", { kind: 5, count: 0, judge: 0 }, [hero(4)], true],
  ["at most one priest", { kind: 9, count: 1, judge: 1 }, [hero(1, 3), hero(2, 3)], false],
  ["two great ones", { kind: 13, count: 2, judge: 2, least: 6 }, [hero(1, 0, 6), hero(1, 0, 5)], false],
  ["nobody too weak", { kind: 14, count: 9, judge: 9, least: 100 }, [hero(1), hero(1, 0, 5, 99)], false],
  ["an unknown judge", { kind: 0, count: 0, judge: 3 }, [], false],
])("%s", (_name, condition, heroes, met) => {
  expect(isMet(condition, heroes)).toBe(met);
});
