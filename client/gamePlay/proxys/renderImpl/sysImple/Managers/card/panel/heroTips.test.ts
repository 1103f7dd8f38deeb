/*
 * Checks when a hero's tip comes and goes, in a world that the test kit sets up. Before each test
 * a hero is enlisted and put into the line-up; the tests then change items, line-up or crystal and
 * ask again.
 */
import { beforeEach, expect, test } from "vitest";
import { heroFeatures } from "#test/kit/heroes";
import { answer, standIn, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import "../cardBase/CardBagManager";
import { CardTool } from "../cardBase/CardTool";
import "../format/CardFormatManager";
import { checkAllImgTip, checkHeroTip } from "./heroTips";

const cook = 10305;
const [ferryman, archer] = [20305, 20405];
const gold = 701001;
const [rankPill, sand] = [702101, 702102];

startScreens();
const server = joinWorld(...heroFeatures);

/** The one hero of the line-up, whom levels cost nothing of what the player has. */
let hero = 0;

/**
 * The id is set inside the callback, so `change` has to run it before returning.
 */
function enlist(template: number, more = {}): number {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template, more).cardonlyid;
  });
  return id;
}
const tip = (): boolean => checkHeroTip(CardTool.getCard(hero));
const lineUp = (...ids: number[]) => answer("7.1", { teams: [{ infos: ids.map(cardonlyid => ({ cardonlyid })) }] });

beforeEach(() => {
  hero = enlist(cook, { lev: 40, insqua: 1 });
  lineUp(hero);
});

test("a hero of the main line-up shows that his next rank can be paid", () => {
  expect(tip()).toBe(false);
  server.give(`${gold}_10000|${rankPill}_15`);
  // With page 2 showing, the first page's questions are asked, and the rank is among them; with
  // page 1 showing, the second page's find nothing.
  expect([tip(), checkAllImgTip(CardTool.getCard(hero)!, 2), checkAllImgTip(CardTool.getCard(hero)!, 1)]).toEqual([
    true,
    true,
    false,
  ]);
  // A hero in the crystal isn't asked about levels, ranks or stars.
  standIn({ levCrystalManager: { crystalLev: 0, isAdded: () => true } });
  expect(tip()).toBe(false);
  // Takes the crystal away again, so that the empty line-up alone accounts for the next false.
  standIn({ levCrystalManager: undefined });
  lineUp();
  expect([tip(), CardTool.getTip(hero)]).toEqual([false, false]);
});

test("a star-up takes free heroes and all materials", () => {
  hero = enlist(ferryman, { lev: 40, insqua: 6 });
  lineUp(hero);
  const copy = enlist(ferryman);
  enlist(archer);
  server.give(`${sand}_19`);
  expect(tip()).toBe(false);
  server.give(`${sand}_1`);
  expect(tip()).toBe(true);
  // The copy that paid for the star is now in the line-up and no longer free.
  lineUp(hero, copy);
  expect(tip()).toBe(false);
});
