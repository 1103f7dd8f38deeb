/*
 * Plays the hub of passes and its purchase window against a simulated server: points are given
 * there, buttons are tapped here, and then labels, dots, the wallet and the bag are compared. Real
 * orders and questions are replaced by spies where a test needs an answer at once. The set of open
 * functions is shared by the tests, so their order matters.
 */
import { expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { WealthType } from "#server/feature";
import { mail } from "#server/features/mail";
import { allPasses } from "#server/features/passes";
import { role } from "#server/features/role";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { EconomySrv } from "../Server/EconomySrv";
import { Pass } from "./Pass";
import type { RewardBox } from "./RewardBox";
import { RewardBuy } from "./RewardBuy";
import "./RewardManager";

/** What opens the paid track of the daily pass, and the item that stands for its points. */
const DAILY_PASS = 15_001;
const POINTS = 701_019;
const TOKEN = 702_020;

startScreens();
/**
 * A function added by one test stays open for those after it, until the last test clears the set.
 */
const openFunctions = new Set<number>();
standIn({
  actEntranceManager: { setBtnState() {}, hideByCmder() {} },
  funcopenManager: { sysAvailable: (id: number) => openFunctions.has(id) },
});
const server = joinWorld(role, mail, allPasses);
tell("baseLoadingOk");
// Dots are lit from PASS_LEVEL on, so the player needs a level before any of them can be expected.
server.change(player => player.wallet.set(WealthType.LEVEL, 10));

const ui = () => screenOf(SysRef.rewardManager);
/** The buttons of the rows in sight, from the first of them. */
const button = (row: number) => {
  // Drawing the hub leaves the list at the pass's firstRow, so it is taken back to its start
  // before a row is picked by number.
  ui().listTask.scrollTo(0);
  pass(100);
  return (ui().listTask.getCell(row) as RewardBox).getChildByName("btnGet") as ScaleButton;
};
/** The window with what he has got. */
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
const labels = () => [0, 1, 2].map(row => button(row).label);
const tokens = () => server.player.bag.count(TOKEN);
const ingots = () => server.player.wallet.get(WealthType.YB);

test("points reach rows; their free rewards are claimed at once, and once", () => {
  expect(RDBinder.tipType(RDType.REWARD)).toBe(false);
  // 250 points reach rows 0 and 1 but not row 2, which is why the third label differs below.
  server.give(`${POINTS}_250`);
  expect([RDBinder.tipType(RDType.REWARD), RDBinder.tipType(RDType.REWARD_TAB1)]).toEqual([true, true]);
  open(SysRef.rewardManager);
  expect(labels()).toEqual(["一键领取", "一键领取", "领取"]);
  // Both arguments are looked up before the first tap, so the same row is tapped twice. One claim
  // covers both reached rows: their labels change together.
  tap(button(0), button(0));
  expect([ingots(), labels()]).toEqual([40, ["继续领取", "继续领取", "领取"]]);
  // The labels go on offering the paid track, but nothing free is left, so the dot is out.
  expect(RDBinder.tipType(RDType.REWARD)).toBe(false);
});

test("the paid track is sold in a window of its own, opens what was reached already, and is sold once", () => {
  server.give(`${POINTS}_250`);
  // Keeps the order from going out. The purchase itself is made with server.buy further down.
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  open(SysRef.rewardManager);
  tap(button(0));
  closeGains();
  // The first tap claimed the free rewards; with those gone, the same button leads to the purchase
  // window.
  tap(button(0));
  tap(screenOf(RewardBuy.getMe()).btnBuy);
  expect(order).toHaveBeenCalledWith(DAILY_PASS);
  pass(500);
  server.buy(DAILY_PASS);
  closeGains();
  expect([ui().btnAct.label, labels(), tokens()]).toEqual(["已购买", ["一键领取", "一键领取", "领取"], 3]);
  // The bag goes from 3 tokens to 5: this one tap claims the paid rewards of both reached rows.
  tap(button(0));
  expect([tokens(), labels()]).toEqual([5, ["已领取", "已领取", "领取"]]);
  expect(() => server.buy(DAILY_PASS)).toThrow();
});

test("points are sold in the last three days; what was reached and not claimed comes by mail", () => {
  server.give(`${POINTS}_250`);
  server.buy(DAILY_PASS);
  closeGains();
  open(SysRef.rewardManager);
  tap(button(0));
  // Day 26 is too early for the sale, day 27 is within it, and after 26 + 1 + 3 = 30 days the next
  // stage has begun.
  pass(26 * day);
  // A change of day closes the hub, so it is opened again after each jump of days.
  open(SysRef.rewardManager);
  expect(ui().btnBuy.visible).toBe(false);
  pass(day);
  server.change(player => player.wallet.set(WealthType.YB, 150));
  open(SysRef.rewardManager);
  // Answers yes at once by calling the callback, so the tap below buys without a window.
  const ask = vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);
  tap(ui().btnBuy);
  // The question is put together from coloured pieces, whose tags are cut out before comparing.
  expect(ask.mock.calls[0][0].replace(/<.*?>/g, "")).toBe("是否花费100元宝购买100日常积分");
  // 150 - 100 leaves 50 ingots, and 250 + 100 makes 350 points.
  expect([ingots(), server.player.wallet.get(WealthType.DAILY_SCORE)]).toEqual([50, 350]);
  // 50 ingots are less than the price of 100, so buyPoints stops before it asks.
  tap(ui().btnBuy);
  expect(ingots()).toBe(50);
  pass(3 * day);
  const [letter] = mailbox.of(server.player).letters;
  expect(letter.things).toContainEqual({ type: TOKEN, value: 1 });
  open(SysRef.rewardManager);
  expect([ui().labScore.text, ui().labLev.text, labels()[0]]).toEqual(["0", "2级", "领取"]);
  expect(ui().btnAct.disabled).toBe(false);
});

test("passes of closed functions have no tabs, and nobody is led there", () => {
  const shown = () => ui().tabReward.items.flatMap(({ visible }, index) => (visible ? [index] : []));
  open(SysRef.rewardManager);
  expect(shown()).toEqual([0]);
  SysRef.rewardManager.closeMe();
  // Tab 3 is not offered while its function is closed, so the call returns without opening
  // anything.
  SysRef.rewardManager.openMeByIdx(3);
  expect(SysRef.rewardManager.isOpen).toBe(false);
  openFunctions.add(FunID.KINGS_ROAD);
  SysRef.rewardManager.openMeByIdx(3);
  expect([shown(), ui().tabReward.selectedIndex, ui().boxKingRew.visible]).toEqual([[0, 3], 3, true]);
  // The tab asked for above counted for one opening only.
  SysRef.rewardManager.openMe();
  expect(ui().tabReward.selectedIndex).toBe(0);
});

test("a row without a free reward offers the paid ones", () => {
  const rows = TplTable.getTbl("mydb_ZhanLing_tbl").getTplUnits({ type: 1, grade: 1 });
  const texts = rows.map(({ free }) => free);
  // Gives the rows three different ways of having no free reward, in turn.
  for (const [index, row] of rows.entries()) Object.assign(row, { free: ["0", "0_0", ""][index % 3] });
  server.give(`${POINTS}_250`);
  open(SysRef.rewardManager);
  expect(labels()).toEqual(["一键领取", "一键领取", "领取"]);
  expect(RDBinder.tipType(RDType.REWARD)).toBe(false);
  tap(button(0));
  expect(RewardBuy.getMe().isOpen).toBe(true);
  // The rows belong to the loaded table, so their texts are put back for whatever reads them next.
  for (const [index, row] of rows.entries()) Object.assign(row, { free: texts[index] });
});

test("a pass that the server hasn't told of shows no price of another one", () => {
  openFunctions.add(FunID.KINGS_ROAD);
  open(SysRef.rewardManager);
  // Replaced on the prototype, so every pass is without rows until mockRestore.
  const rows = vi.spyOn(Pass.prototype, "rows", "get").mockReturnValue([]);
  SysRef.rewardManager.openMeByIdx(3);
  expect(ui().btnAct.visible).toBe(false);
  rows.mockRestore();
  SysRef.rewardManager.openMe();
  expect(ui().btnAct.visible).toBe(true);
  openFunctions.clear();
});
