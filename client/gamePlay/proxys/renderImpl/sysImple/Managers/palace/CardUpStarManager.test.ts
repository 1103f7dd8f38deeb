/*
 * Plays the star-up of the shrine against a test world: which recipes count as ready, what the
 * picker puts into a request, and what becomes of the heroes. The tests share one server and one
 * page, and each brings its own heroes through enlist. Recipes are found by the template of the
 * hero who rises, not by the one whom they make. Before each test the page is closed and the
 * recorded requests are emptied, so that a test sees only its own.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { List } from "#engine/controls/List";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardStarBag } from "../card/CardStarBag";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { UpStarSucPanel } from "../card/UpStarSucPanel";
import "./CardPalaceManager";
import "./CardUpStarManager";
import type { RecipeHero } from "./recipes";

/**
 * All four have five stars, and adding to a template adds stars: cook + 3 is 10308, the same hero
 * with eight.
 */
const [cook, swordsman, archer, sage] = [10305, 10405, 20405, 20605];
const sand = 702102;

startScreens();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);

/** Gives the player these heroes and no others; gives their ids. */
function enlist(...templates: number[]): number[] {
  let ids: number[] = [];
  server.change(({ heroes }) => {
    heroes.remove(heroes.all);
    ids = templates.map(template => heroes.add(template).cardonlyid);
  });
  return ids;
}

/** Opens the recipe for a hero, and gives the screen. */
function openRecipe(rising: number) {
  const ui = open(SysRef.cardupstarMan);
  const heroes = ui.listCard.array as RecipeHero[];
  // The row's id is the hero who rises, so 10305 finds the recipe that makes 10306. Setting the
  // index chooses the recipe, just as a press would.
  ui.listCard.selectedIndex = heroes.findIndex(({ recipe }) => recipe.row.id === rising);
  pass(16);
  return ui;
}

/** How much of a recipe the player has, as its cell tells. */
function progressOf(rising: number): string {
  const { listCard } = openRecipe(rising);
  // The cell has to be in view before getCell is asked for it.
  listCard.scrollTo(listCard.selectedIndex);
  return Reflect.get(listCard.getCell(listCard.selectedIndex)!.getChildByName("num")!, "text");
}

/** Chooses in the picker for a cost whatever there is, or gives the first hero back. */
function choose(list: List, cost: number, giveBack = false): void {
  tap(list.cells[cost]);
  const { btnAuto, btnSure, listCard } = screenOf(CardStarBag.getMe());
  // The first cell holds a hero who is already chosen, so pressing it takes him back.
  tap(giveBack ? listCard.cells[0] : btnAuto);
  tap(btnSure);
  pass(500);
}

beforeEach(() => {
  SysRef.cardupstarMan.closeMe();
  takeRequests();
});

test("the way to the shrine shows that a hero can rise until the player has been there", () => {
  const { cardupstarMan: shrine } = SysRef;
  // checkTip is silent as soon as there is a page, so the page is taken away for a while and put
  // back before the shrine opens.
  const page: unknown = Reflect.get(shrine, "_page");
  // he hasn't been there yet
  Reflect.set(shrine, "_page", undefined);
  enlist(cook);
  expect(shrine.checkTip()).toBe(false);
  // The recipe takes the hero, a copy and any fire hero with five stars. Three cooks cover it, one
  // for each, while a single one covers only the first.
  enlist(cook, cook, cook);
  expect(shrine.checkTip()).toBe(true);
  Reflect.set(shrine, "_page", page);
  open(shrine);
  // The heroes would still do; it is the page made by opening that silences the tip.
  expect(shrine.checkTip()).toBe(false);
});

test.each(["last", "first"])("the hero who stands first rises, and the others pay for it; results come %s", place => {
  // The result may arrive before or after the change of the heroes, and the page must end up the
  // same either way.
  server.resultsFirst = place === "first";
  const [raised, ...others] = enlist(cook, cook, swordsman, archer);
  server.give(`${sand}_20`);
  const { listCardStar, btnDone, listCard } = openRecipe(cook);
  // Only the third cost needs the picker, since the hero and his copy are named by the recipe and
  // already chosen.
  choose(listCardStar, 2);
  tap(btnDone);
  expect(takeRequests()).toEqual([
    ["3.56", { HeroOnlyId: raised, Parm1OnlyId: [others[0]], Parm2OnlyId: [others[1]], Parm2Item: [] }],
  ]);
  // Of four heroes two are left: the raised one keeps his id with a new template, and the archer
  // is not of the fire camp, so he wasn't taken.
  expect(server.player.heroes.all).toMatchObject([{ cardonlyid: raised, cardid: cook + 1 }, { cardid: archer }]);
  pass(500);
  expect(UpStarSucPanel.getMe().isOpen).toBe(true);
  UpStarSucPanel.getMe().closeMe();
  // the list follows, and nobody is left for the same recipe
  expect((listCard.selectedItem as RecipeHero).CardID).toBe(cook + 1);
  expect(listCardStar.array).toMatchObject([{ curCount: 0 }, { curCount: 0 }, { curCount: 0 }]);
});

test("nobody rises in the place of a hero whom the player has taken back", () => {
  const [only] = enlist(cook);
  const { listCardStar, btnDone } = openRecipe(cook);
  // The only cook is taken back as the one who rises and then chosen as the copy, so the first
  // place stays empty.
  choose(listCardStar, 0, true);
  choose(listCardStar, 1);
  const message = vi.spyOn(SendMsgTools, "message");
  tap(btnDone);
  expect(message).toHaveBeenLastCalledWith("升星条件不足");
  // The request goes out all the same with 0 for the missing hero, and the refusal is the
  // server's.
  expect(takeRequests()).toEqual([["3.56", { HeroOnlyId: 0, Parm1OnlyId: [only], Parm2OnlyId: [], Parm2Item: [] }]]);
  expect(server.player.heroes.all).toMatchObject([{ cardonlyid: only, cardid: cook }]);
});

// it takes 焦大釜 with eight stars, a copy, a fire hero with six, and three with five of any camp
test.each([
  [
    "heroes of other stars don't count where any camp will do",
    [cook + 3, swordsman + 1, archer, archer, archer],
    "5/6",
  ],
  ["the copy can't pay a second time", [cook + 3, cook, swordsman + 1, archer, archer], "5/6"],
  ["all are there", [cook + 3, cook, swordsman + 1, archer, sage, sage], "6/6"],
  ["nobody is there", [cook + 1], "1/6"],
])("a recipe tells how much of it the player has: %s", (_, templates, text) => {
  enlist(...templates);
  // In the second case four heroes and costs of 1, 1, 1 and 3 meet like this: the five-star cook
  // and two archers make three for any camp, but the cook already pays as the copy, so 3 - 1 = 2
  // count and the sum is 1 + 1 + 1 + 2 = 5.
  expect(progressOf(cook + 3)).toBe(text);
  const { tabBelong } = screenOf(SysRef.cardupstarMan);
  // fire has the third tab
  expect(tabBelong.items[2].getChildByName("tip")!.visible).toBe(text === "6/6");
});

test("heroes in a line-up pay only where any of their camp will do", () => {
  // The order matters, as the line-up takes heroes from the front: first the swordsman, who serves
  // as any fire hero, then a cook, whom the recipe names.
  const heroes = enlist(swordsman, cook, cook);
  const textWith = (count: number) => {
    const cardids = heroes.slice(0, count).map((cardonlyid, postype) => ({ cardonlyid, postype }));
    ask("7.2", { ftype: 0, cardids, selectedbeautys: [0, 0, 0] });
    return progressOf(cook);
  };
  // With the swordsman in the line-up nothing is lost. With a cook there as well, only one cook is
  // free for the two named places, so the copy is missing and 2 of 3 are covered.
  expect([0, 1, 2].map(textWith)).toEqual(["3/3", "3/3", "2/3"]);
});
