/*
 * Plays the limited rollback of a hero from end to end, with the real page and windows against a
 * server that runs in the test. Each test enlists a hero, gives hourglasses where they are needed,
 * opens the page through limitManager, picks the hero in CardRecoveryBag and confirms in
 * CardRecoveryConfirm. Server, message spy and clock are shared by the helpers, so pass has to run
 * after a step before its results can be read.
 */
import { expect, test, vi } from "vitest";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type Hero, WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { startAvatars } from "#test/kit/battle";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { CardRecoveryBag } from "../../palace/CardRecoveryBag";
import { CardRecoveryConfirm } from "../../palace/CardRecoveryConfirm";
import "../../palace/CardPalaceManager";
import "../../palace/CardRecoveryManager";
import "./LimitLoopCardRecovery";

const HOURGLASS = 702104;

startScreens();
startAvatars();
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, ...heroFeatures, activities, packs);
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 60));
tell(BASE_LOADED);
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Reduces item cells to type and amount, so that they can be compared with what changes in the
 * player's belongings. An item without a count becomes value 0.
 */
const things = (items: readonly unknown[]) =>
  (items as ItemInfo[]).map(({ dwBaseId: type, dwCount: value = 0 }) => ({ type, value }));

/**
 * The id leaves the callback through the outer variable, so this relies on change running its
 * callback before it returns; otherwise the id would still be 0.
 */
function enlist(template: number, more: Partial<Hero>): number {
  let id = 0;
  server.change(({ heroes }) => {
    id = heroes.add(template, more).cardonlyid;
  });
  return id;
}

/** The event begins, and its page opens. */
function openPage(): void {
  startActivity(server.world, 2029);
  SysRef.limitManager.openByType(2, 29);
  pass(1000);
}

/** Chooses the first hero who can be turned back, and gives the page. */
function choose() {
  // The page must be open already. The returned screen is the page itself, not the chooser, which
  // has done its part once the sure button is pressed.
  const ui = screenOf(SysRef.limitCardRecoveryManager);
  tap(ui.imgOpenCard);
  const chooser = screenOf(CardRecoveryBag.instance);
  tap(chooser.listCard.cells[0], chooser.btnSure);
  pass(500);
  return ui;
}

test("the player gets what the page has promised, and the hero keeps more than in the shrine", () => {
  const id = enlist(10310, { lev: 250, insqua: 7, task: 0b0001, juexue: [{ pos: 0, skillid: 109101, lev: 2 }] });
  // This request leaves the hero at 10310, so whatever changes later comes from the page alone.
  ask("3.130", { cardonlyid: id, rollbacktype: 1 });
  expect(server.player.heroes.find(id)).toMatchObject({ cardid: 10310 });

  openPage();
  let ui = screenOf(SysRef.limitCardRecoveryManager);
  // With nobody chosen the list holds the activity's own five items, and the counter shows the
  // bare stock without a price.
  expect([ui.imgOpenCard.visible, ui.listItems.array.length, ui.labCnt.text]).toEqual([true, 5, "0"]);
  tap(ui.btnRecovery);
  expect(message).toHaveBeenLastCalledWith("未选择英雄");

  ui = choose();
  // The price appears only with a hero: none of the three hourglasses is there yet, hence 0/3, and
  // the next press is turned down.
  expect([ui.labCurrLvl.text, ui.labRecLvl.text, ui.labCnt.text]).toEqual(["250级", "240级", "0/3"]);
  tap(ui.btnRecovery);
  expect(message).toHaveBeenLastCalledWith("回退道具数量不足");

  server.give(`${HOURGLASS}_4`);
  pass(100);
  // Naming the same hero again rebuilds the list and the cost while he stays chosen.
  SysRef.limitCardRecoveryManager.refreshShowRecoveryCard(10310, SysRef.cardBagManager.CardDic.get(id));
  tap(ui.btnRecovery);
  const question = screenOf(CardRecoveryConfirm.instance);
  // The first entry of the list is left out of the comparison with the belongings; the others are
  // what the page promises to give back.
  const [, ...returns] = things(ui.listItems.array);
  const turnBack = () => tap(question.btnSell);
  // Entries with value 0 change nothing in the bag, so they are filtered out. Of the four
  // hourglasses exactly three are taken.
  expect(changesOf(server.player, turnBack)).toEqual(
    inOrder([...returns.filter(({ value }) => value), { type: HOURGLASS, value: -3 }]),
  );
  expect(server.player.heroes.find(id)).toMatchObject({ cardid: 10305, lev: 240, insqua: 5, task: 0 });
  pass(4000);
  ItemGetPanel.getMe().closeMe();
  expect(ui.imgOpenCard.visible).toBe(true);
});

test.each(["last", "first"])("whoever cancels too late sees the hero turned back; results come %s", place => {
  // The server can send its results before or after its other answers; the page has to end up the
  // same both ways.
  server.resultsFirst = place === "first";
  enlist(10310, { lev: 250 });
  server.give(`${HOURGLASS}_6`);
  openPage();
  const ui = choose();
  tap(ui.btnRecovery);
  const question = screenOf(CardRecoveryConfirm.instance);
  // Both buttons are pressed with no time between them, so the request is already on its way when
  // the cancel comes.
  tap(question.btnSell, question.btnCancel);
  pass(4000);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  // Six hourglasses less the price of three leave 3. The counter has no slash because the page is
  // back to showing nobody.
  expect([message.mock.lastCall, ui.imgOpenCard.visible, ui.labCnt.text]).toEqual([["回退成功"], true, "3"]);
});

test("no question stays behind when the page closes at midnight", () => {
  enlist(10310, { lev: 250 });
  server.give(`${HOURGLASS}_3`);
  openPage();
  const ui = choose();
  tap(ui.btnRecovery);
  screenOf(CardRecoveryConfirm.instance);
  // Half a day is enough to carry the clock past the end of the page's day while the question is
  // still open.
  pass(day / 2);
  expect([SysRef.limitManager.isOpen, CardRecoveryConfirm.instance.isOpen]).toEqual([false, false]);
  SysRef.limitManager.openByType(2, 29);
  pass(1000);
  // The same closing is checked for the chooser, which is the other window that can lie over the
  // page.
  tap(ui.imgOpenCard);
  screenOf(CardRecoveryBag.instance);
  pass(day);
  expect([SysRef.limitManager.isOpen, CardRecoveryBag.instance.isOpen]).toEqual([false, false]);
});
