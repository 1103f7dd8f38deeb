/*
 * Plays the dice board from the player's side, with the client's managers talking to a server
 * within the test. Taps and `pass` move things on, and the checks look at the screen, at `board`
 * and at the player's bag on the server. Chance is fixed before the throws, so each lands on a
 * known cell. Server and hub are shared by the tests; `beforeEach` sets up the player and starts
 * the activity again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { AdventureEvents } from "#client/gamePlay/rules/diceBoard";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { pbFAOperateRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { diceBoard } from "#server/features/activities/diceBoard/diceBoard";
import { battles } from "#server/features/battles";
import { lineUpsOf } from "#server/features/heroes/formations";
import { merchantsShops } from "#server/features/merchants";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { heroFeatures } from "#test/kit/heroes";
import { pass, screenOf, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi9UI } from "#ui/huodongzi9UI";
import "../../card/cardBase/CardBagManager";
import "../../card/format/CardFormatManager";
import "../../combat/CombatInfoManager";
import { ChlgRwdPanel } from "../../combat/result/ChlgRwdPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import "../../mythShop/MythShopManager";
import "../ActivityManager";
import "../fest/FestActManager";
import "./AdventureAfterFightManager";
import { AdventureChallengeManager } from "./AdventureChallengeManager";
import "./AdventureField";
import { AdventureRedPackManager } from "./AdventureRedPackManager";
import { AdventureRoundReward } from "./AdventureRoundReward";
import { AdventureShop } from "./AdventureShop";
import { AdventureTreasureBoxManager } from "./AdventureTreasureBoxManager";
import { board } from "./board";

const BOARD = 253;
/**
 * Item id of a die, as the bag counts it.
 */
const DICE = 400_072;

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, activities, merchantsShops, diceBoard);
startAvatars();
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const { festActManager: hub } = SysRef;

// Gives the player level, currency and four heroes, who take the positions 0 to 3 of the first
// line-up, as the fight on the board needs one. The function returned at the end runs after each
// test and takes the fixed chance away again.
beforeEach(() => {
  server.change(player => {
    player.wallet.set(WealthType.LEVEL, 30);
    player.wallet.set(WealthType.YB, 1000);
    const heroes = [10305, 20405, 30505, 40605].map(id => player.heroes.add(id, { lev: 200, insqua: 2 }));
    lineUpsOf(player)[0].heroes = heroes.map(({ cardonlyid }, pos) => ({ id: cardonlyid, pos }));
  });
  // the first cells of each kind have their events
  setChance(() => 0);
  startActivity(server.world, BOARD);
  pass(100);
  return () => setChance();
});

function page(): huodongzi9UI {
  hub.openByType(11, 65);
  pass(1500);
  // The hub adds the page of the open tab to `boxContent`, so the last child is the board.
  return hub.UI!.boxContent.children.at(-1) as huodongzi9UI;
}
/** So long an effect is waited for that can't be had here. */
const EFFECT = 4100;
/** Throws the die, and lets the figure walk to the end. */
function roll(ui: huodongzi9UI, points: number) {
  // Aims at the middle of the sixth that belongs to the points: 2 gives 1.5 / 6 = 0.25, between
  // 1/6 and 2/6.
  setChance(() => (points - 0.5) / 6);
  tap(ui.btnRoll);
  // First the wait for the effect, then 520 for each cell walked: two points take 4100 + 1040.
  pass(EFFECT + points * 520);
}
/**
 * Leaves time for the window with the received things to appear, closes it, and waits again, so
 * that it isn't in the way of the next step.
 */
const rest = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
const dice = () => server.player.bag.count(DICE);

// The throws lead to cell 1 with a box, 2 with a fight, 3 with a packet and 4 with a shop, then to
// 6, where a die lies, and from there to 8.
test("the figure walks over the board, and each cell has its event", async () => {
  const ui = page();
  expect([ui.btnRoll.label, ui.imgRedFree.visible, ui.roundNumber.text]).toEqual(["免费投掷", true, "0"]);
  // nobody throws again before it has arrived
  tapAtOnce(ui.btnRoll);
  expect([ui.btnRoll.disabled, ui.btnTenRoll.disabled]).toEqual([true, true]);
  pass(EFFECT);
  // another activity begins
  startActivity(server.world, 2070);
  // Just one step, since chance 0 throws a 1.
  pass(520);
  expect([board.place, board.rolls, ui.btnRoll.disabled]).toEqual([1, 1, false]);

  const box = AdventureTreasureBoxManager.getMe();
  tap(screenOf(box).btnOpen);
  // whoever leaves before it is open has its things at once
  box.closeMe();
  rest();
  // The box counts as dealt with, and its things are in the bag, although the window was closed
  // early.
  expect([board.here!.bprocess, server.player.bag.count(703012)]).toEqual([true, 2]);

  roll(ui, 1);
  expect(board.here!.eventtype).toBe(AdventureEvents.FIGHT);
  // The challenge opens the line-up screen, and saving there starts the fight. After the result is
  // closed, the hub must be open again with the cell dealt with.
  tap(screenOf(AdventureChallengeManager.getMe()).btnChallenge);
  pass(500);
  tap(screenOf(SysRef.cardFormatManager).btnSave);
  await play(1000);
  SysRef.adventureField.checkFinishChlg();
  await play(600);
  tap(screenOf(ChlgRwdPanel.getMe()).btnDone);
  pass(1500);
  expect([hub.isOpen, board.here!.bprocess]).toEqual([true, true]);

  roll(ui, 1);
  const packet = AdventureRedPackManager.getMe();
  tap(screenOf(packet).rootBox);
  pass(EFFECT);
  rest();
  expect([board.here!.bprocess, packet.isOpen]).toEqual([true, false]);

  // the free rolls are used up
  tap(ui.btnRoll);
  // The three throws so far were free. The label now names a throw that costs a die, and without
  // one a message appears instead.
  expect([ui.btnRoll.label, message.mock.lastCall]).toEqual(["投掷1次", ["没有骰子"]]);
  server.give(`${DICE}_2`);
  roll(ui, 1);
  const shop = screenOf(AdventureShop.getMe());
  const button = (index: number) => partsOf<{ btnBuy: ScaleButton }>(shop.listGoods.cells[index]).btnBuy;
  tap(button(0));
  rest();
  // Two dice were given, one was thrown and the purchase brought two, which makes 3. Buying alone
  // doesn't settle the cell.
  expect([dice(), button(0).disabled, board.here!.bprocess]).toEqual([3, true, false]);
  tap(shop.btnOper);
  pass(500);

  // a die on the way throws by itself
  roll(ui, 2);
  pass(EFFECT + 1040);
  // From 4 the throw of 2 reaches 6, and the die there throws another 2, as chance is unchanged.
  // Only the first throw costs a die, so 2 of 3 remain.
  expect([board.place, dice(), ui.btnRoll.disabled]).toEqual([8, 2, false]);
});

test("laps are rewarded, each once, and ten rolls take what lies on the way", () => {
  server.give(`${DICE}_20`);
  const ui = page();
  // Each throw is a 6.
  setChance(() => 5.5 / 6);
  tap(ui.btnTenRoll);
  pass(EFFECT / 2);
  // the dice still roll
  expect(ItemGetPanel.getMe().isOpen).toBe(false);
  pass(EFFECT / 2);
  expect(ItemGetPanel.getMe().isOpen).toBe(true);
  rest();
  // ten times six cells, and more where a die lay
  expect([board.laps, ui.roundNumber.text, dice() >= 10, ui.imgRed.visible]).toEqual([3, "3", true, true]);
  tap(ui.roundReward);
  pass(500);
  const { listRounds } = screenOf(AdventureRoundReward.getMe());
  const row = (index: number) =>
    partsOf<{ btnGet: ScaleButton; imgRed: Container; progress: { text: string } }>(listRounds.cells[index]);
  // With three laps done the first reward can be claimed, while the fourth needs five and stays
  // disabled.
  expect([row(0).btnGet.label, row(3).progress.text, row(3).btnGet.disabled]).toEqual(["领取", "3/5", true]);
  tap(row(0).btnGet);
  rest();
  expect([row(0).btnGet.label, row(0).btnGet.disabled, message.mock.lastCall]).toEqual(["已领取", true, ["领取成功"]]);

  // Sends a request as a newcomer and returns the error code of the answer. The first `hear`
  // discards what arrived on joining, so that only the answer is read. Each call joins a visitor
  // of its own, so no result depends on the one before.
  const refused = (opttype: number, param1: number) => {
    const visitor = server.join("晚霞");
    server.world.change(() => visitor.player.wallet.set(WealthType.LEVEL, 30));
    visitor.hear();
    visitor.ask("28.84", { opttype, param1 });
    return visitor
      .hear()
      .flatMap(([id, body]) => (id === "28.85" ? [(body as netData.pbFAOperateRet).errcode] : []))[0];
  };
  expect([refused(2, 1), refused(2, 4), refused(1, 0), refused(3, 0), refused(9, 0)]).toEqual([
    codes.EC_NOROUND,
    codes.EC_NOPRIZE,
    codes.EC_NOEVENT,
    codes.EC_NODICE,
    codes.EC_ETC,
  ]);
});

test("who looks at another tab while the die is asked for can't throw it twice", () => {
  // Taken before the spy replaces `ask`; otherwise the mock would call itself.
  const ask = server.ask.bind(server);
  // a slow line
  const slow = vi.spyOn(server, "ask").mockImplementation((id, bytes) => {
    // Only the board's requests are held up, by one second; all others pass at once.
    if (id === "28.84") timer.once(1000, {}, () => ask(id, bytes));
    else ask(id, bytes);
  });
  const requests = () => slow.mock.calls.filter(([id]) => id === "28.84").length;
  const ui = page();
  // Closes and reopens the tab in the middle of a throw. The reopened page must still know that a
  // throw is under way and keep the button disabled.
  const lookAway = () => {
    // `Reflect.get` reads the field past TypeScript's access check.
    const tab = Reflect.get(hub, "_man") as ManagerBase;
    tab.closeMe();
    tab.openMe();
    pass(300);
    expect([tab.isOpen, ui.btnRoll.disabled]).toEqual([true, true]);
  };
  // a die lies six cells on
  setChance(() => 5.5 / 6);
  tapAtOnce(ui.btnRoll);
  lookAway();
  pass(1000);
  // The answer has arrived by now, but the figure is still on its way.
  expect(ui.btnRoll.disabled).toBe(true);
  setChance(() => 0);
  // The second request comes without a tap, from the die on cell 6. Chance 0 makes it a 1.
  while (requests() < 2) pass(100);
  lookAway();
  pass(1000 + EFFECT + 520);
  // No more than the two requests were sent, and 6 + 1 gives cell 7.
  expect([requests(), board.place, ui.btnRoll.disabled]).toEqual([2, 7, false]);
  slow.mockRestore();
});
