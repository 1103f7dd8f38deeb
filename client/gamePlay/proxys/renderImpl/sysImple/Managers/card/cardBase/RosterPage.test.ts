/*
 * Plays through the roster page against a simulated server: taps change the page, server changes
 * and answers reach it once time is passed, and the tests then read back the list, the count label
 * or the question asked. The tests cover the camp tabs, paging from an opened hero, and buying
 * room. Four heroes are set up first, and expected orders and counts build on them.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { answer, know, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../combat/CombatChlgManager";
import { MessageBox } from "../../messageBox/MessageBox";
import { CardPanel } from "../CardPanel";
import "../format/CardFormatManager";
import type { Card } from "./Card";
import "./CardBagManager";

const ingot = 701002;
const [fire, water, sun] = [10305, 20305, 60305];

startScreens();
know(CardPanel);
const server = joinWorld(...heroFeatures);
standIn({ funcopenManager: { sysAvailable: () => false } });

server.change(({ heroes }) => {
  for (const template of [fire, water, sun]) heroes.add(template);
  // Level 20 puts this one ahead of the three others, so his place in the lists shows that order
  // doesn't follow the adding.
  heroes.add(fire + 1, { lev: 20 });
});

const shown = (ui: { listItems: { array: readonly unknown[] } }): number[] =>
  (ui.listItems.array as Card[]).map(({ CardID }) => CardID);

test("the roster lists the heroes of a camp, and follows them", () => {
  const ui = open(SysRef.cardBagManager);
  expect([SysRef.cardFrame.isOpen, shown(ui), ui.labGrid.text]).toEqual([
    true,
    [fire + 1, sun, water, fire],
    `4/${world.data.BagSize}`,
  ]);
  tap(ui.tabBelong.items[2]);
  expect(shown(ui)).toEqual([fire + 1, fire]);
  tap(ui.tabBelong.items[7]);
  expect(shown(ui)).toEqual([]);
  tap(ui.tabBelong.items[5]);
  server.change(({ heroes }) => heroes.add(sun));
  pass(100);
  // Two heroes of one template stay separate entries.
  expect(shown(ui)).toEqual([sun, sun]);
  // the next opening begins with all
  SysRef.cardBagManager.closeMe();
  // Five are the four from the start and the second sun; a camp tab that stayed chosen would give
  // two.
  expect([SysRef.cardFrame.isOpen, shown(open(SysRef.cardBagManager)).length]).toEqual([false, 5]);
});

test("a press on a hero opens him, with the others to page through", () => {
  const ui = open(SysRef.cardBagManager);
  tap(ui.listItems.cells[1]);
  // Reads the panel's card afresh at each call, so the second check sees the links as they are
  // after the answer.
  const neighbours = (): unknown[] => {
    const { card } = CardPanel.getMe();
    return [card?.CardID, card?.Prev?.CardID, card?.Next?.CardID];
  };
  expect(neighbours()).toEqual([sun, fire + 1, water]);
  // the server may tell all heroes anew while he is there
  answer("3.45", {
    cards: server.player.heroes.all.map(({ cardid, lev, cardonlyid }) => ({ cardid, lev, cardonlyid })),
  });
  pass(100);
  // The ids are unchanged, so the roster keeps its card objects and the open hero keeps his
  // neighbours.
  expect(neighbours()).toEqual([sun, fire + 1, water]);
});

test("more heroes have room for ingots", () => {
  server.give(`${ingot}_1000`);
  const size = world.data.BagSize;
  const { btnAddGrid, labGrid } = open(SysRef.cardBagManager);
  // Agrees at once to the first question, without a box.
  vi.spyOn(MessageBox, "showMsg").mockImplementationOnce((_text, confirm) => confirm?.(true) as never);
  tap(btnAddGrid);
  pass(100);
  expect(world.data.BagSize).toBeGreaterThan(size);
  expect(labGrid.text).toBe(`4/${world.data.BagSize}`);
});

test("on a slow line nobody agrees to a price that the first purchase has raised", () => {
  server.give(`${ingot}_1000`);
  const { btnAddGrid } = open(SysRef.cardBagManager);
  const asked = vi.spyOn(MessageBox, "showMsg");
  const question = () => (asked.mock.lastCall![0] as string).replace(/<[^>]*>/g, "");
  tap(btnAddGrid);
  pass(3000);
  server.isLate = true;
  tap(screenOf(asked.mock.results.at(-1)!.value as MessageBox).btnConfirm);
  pass(1500);
  tapAtOnce(btnAddGrid);
  // The reply is still held back, so the second tap must ask nothing: one call, still at 20.
  expect([asked.mock.calls.length, question()]).toEqual([1, "是否花费20元宝扩充5个英雄位置数量上限"]);
  server.isLate = false;
  pass(1000);
  tap(btnAddGrid);
  // With the reply in, the purchase count has moved on and the next price, 40, is asked.
  expect([asked.mock.calls.length, question()]).toEqual([2, "是否花费40元宝扩充5个英雄位置数量上限"]);
});
