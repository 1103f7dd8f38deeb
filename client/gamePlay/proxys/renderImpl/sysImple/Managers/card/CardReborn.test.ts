/*
 * Plays the two questions that end a hero's present state, rebirth and splitting, through taps on
 * the screens. In both tests the list shown before the tap is kept and compared with the change in
 * the player's belongings after it, so preview and payment must agree. Server and card panel are
 * shared by the tests; openHero removes the earlier heroes, so that a test has a single hero to
 * look at.
 */
import { beforeEach, expect, test } from "vitest";
import type { List } from "#engine/controls/List";
import type { Hero } from "#server/feature";
import { SysRef } from "#sys/SysRef";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures } from "#test/kit/heroes";
import { day, know, pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatChlgManager";
import type { ItemInfo } from "../item/ItemInfo";
import { CardPanel } from "./CardPanel";
import "./CardReborn";
import { CardResolve } from "./CardResolve";
import { CardTool } from "./cardBase/CardTool";
import "./cardBase/CardBagManager";
import "./format/CardFormatManager";

startScreens();
know(CardPanel);
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(...heroFeatures);
const panel = CardPanel.getMe();

/** Opens the screen of a new hero; gives it and his own record. */
function openHero(template: number, more: Partial<Hero>) {
  let hero!: Hero;
  server.change(({ heroes }) => {
    heroes.remove(heroes.all);
    hero = heroes.add(template, more);
  });
  panel.openCard(CardTool.getCard(hero.cardonlyid));
  return { hero, ui: screenOf(panel) };
}

/**
 * Cuts the shown items down to kind and amount, the shape that changesOf gives; an item without a
 * count becomes 0.
 */
const things = ({ array }: List) =>
  (array as ItemInfo[]).map(({ dwBaseId: type, dwCount: value = 0 }) => ({ type, value }));

beforeEach(() => {
  // The panel is shared, so it is closed and given half a second before the next hero is opened.
  panel.closeMe();
  pass(500);
});

test("a hero begins anew three times a day, and gives back what the player was shown", () => {
  const { hero, ui } = openHero(10310, { lev: 205, insqua: 6 });
  server.give("701002_100");
  const openQuestion = () => {
    tap(ui.btnReborn);
    return screenOf(SysRef.cardReborn);
  };
  const { btnDone, listItems, labCost, htmlDesc } = openQuestion();
  // The first entry stands for the hero as a beginner. He is no gain, so he is kept out of the
  // returns that are compared with the belongings.
  const [himself, ...returns] = things(listItems);
  expect([himself, Number(labCost.text)]).toEqual([{ type: 708103, value: 1 }, 50]);
  const price = { type: 701002, value: -50 };
  expect(changesOf(server.player, () => tap(btnDone))).toEqual(inOrder([...returns, price]));
  expect(hero).toMatchObject({ cardid: 10310, lev: 1, insqua: 0 });
  pass(500);

  for (let time = 0; time < 2; time++) {
    // Rebirth has set him back to level 1, so he is raised to 20 again. That is still below the
    // level from which it costs anything, and the price stays 0.
    server.change(({ heroes }) => heroes.tell(Object.assign(hero, { lev: 20 })));
    openQuestion();
    expect(Number(labCost.text)).toBe(0);
    tap(btnDone);
    pass(500);
  }
  server.change(({ heroes }) => heroes.tell(Object.assign(hero, { lev: 20 })));
  openQuestion();
  // One paid and two free rebirths make three, so 3 - 3 leaves "0/3" and the button is disabled.
  expect([btnDone.disabled, htmlDesc.html]).toEqual([true, expect.stringContaining("0/3")]);
  SysRef.cardReborn.closeMe();
  // the next day
  pass(day);
  openQuestion();
  expect([btnDone.disabled, htmlDesc.html]).toEqual([false, expect.stringContaining("3/3")]);
  SysRef.cardReborn.closeMe();
});

test("a hero is split into fragments, and his screen goes with him", () => {
  const { ui } = openHero(10305, { lev: 60, insqua: 2 });
  tap(ui.btnResolve);
  const { btnDone, listItems } = screenOf(CardResolve.getInstance());
  const returns = things(listItems);
  // The list doesn't show the loss of the hero himself. He appears in the changes as one 708103
  // less, the kind that stood for the hero in the rebirth list.
  expect(changesOf(server.player, () => tap(btnDone))).toEqual(inOrder([...returns, { type: 708103, value: -1 }]));
  expect([panel.isOpen, server.player.heroes.all]).toEqual([false, []]);
  // who has grown by stars can't be split
  expect(openHero(10306, {}).ui.btnResolve.visible).toBe(false);
});
