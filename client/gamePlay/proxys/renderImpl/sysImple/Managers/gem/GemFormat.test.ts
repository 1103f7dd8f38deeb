import { expect, test } from "vitest";
import { heroFeatures } from "#test/kit/heroes";
import { pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { GemFormat } from "./GemFormat";
import { isMet } from "./stageCondition";

const stage = { showCon1: "至少上阵1个水系英雄", con1: 0, con1Parm: 1, con1Type: 2 };

startScreens();
standIn({ gemInsManager: { data: stage, openMe: () => true } });
const server = joinWorld(...heroFeatures);

test("the stage's condition turns green when a hero fulfils it, and red again without him", () => {
  server.change(player => player.heroes.add(20305));
  GemFormat.getMe().openID(0);
  pass(600);
  const { htmlDesc, listCard, boxGem } = screenOf(GemFormat.getMe());
  const color = () => /color:(#\w+);[^>]*>1</.exec(htmlDesc.html)?.[1];
  expect([boxGem.visible, color()]).toEqual([true, "#fa5050"]);
  tap(listCard.cells[0]);
  expect(color()).toBe("#15d334");
  tap(listCard.cells[0]);
  expect(color()).toBe("#fa5050");
});

const hero = (Camp: number, job = 0, Star = 5, Level = 100) => ({ Camp, job, Star, Level });
test.each([
  ["two water heroes", { con1: 0, con1Parm: 2, con1Type: 0 }, [hero(1), hero(1), hero(0)], true],
  ["fire is the other way round", { con1: 1, con1Parm: 1, con1Type: 0 }, [hero(1), hero(0)], true],
  ["none of the sun", { con1: 5, con1Parm: 0, con1Type: 0 }, [hero(4)], true],
  ["at most one priest", { con1: 9, con1Parm: 1, con1Type: 1 }, [hero(1, 3), hero(2, 3)], false],
  ["two great ones", { con1: 13, con1Parm: 2, con1Type: 2, con1Least: 6 }, [hero(1, 0, 6), hero(1, 0, 5)], false],
  ["nobody too weak", { con1: 14, con1Parm: 9, con1Type: 9, con1Least: 100 }, [hero(1), hero(1, 0, 5, 99)], false],
  ["an unknown judge", { con1: 0, con1Parm: 0, con1Type: 3 }, [], false],
])("%s", (_name, condition, heroes, met) => {
  expect(isMet({ showCon1: "", ...condition }, heroes)).toBe(met);
});
