/*
 * Runs the crystal's screens against a server in memory, so that each tap travels as a request and
 * comes back as state. Before each test the heroes are replaced by six strong ones and one weak
 * one, whom the tests seat, take out and compare on both sides. The spies on messages and
 * questions keep what the player was told or asked, and pass() lets the time go by that answers
 * and countdowns need.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { type Hero, WealthType } from "#server/feature";
import { powerOf } from "#server/features/heroes/strength";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { ask, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { CardTool } from "../card/cardBase/CardTool";
import "../card/cardBase/CardBagManager";
import "../card/format/CardFormatManager";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import "../palace/CardPalaceManager";
import { ItemTips } from "../tips/ItemTips";
import { LCAddCardPanel } from "./LCAddCardPanel";
import { LCCardAddedTip } from "./LCCardAddedTip";
import { LCRemoveCardPanel } from "./LCRemoveCardPanel";
import { LCSlotAddPanel } from "./LCSlotAddPanel";
import { LCSlotCDPanel } from "./LCSlotCDPanel";
import { LCStuffMakePanel } from "./LCStuffMakePanel";
import { LCStuffPanel } from "./LCStuffPanel";
import "./LCBuffManager";
import "./LevCrystalManager";

/**
 * Pills are made of experience and pay for the bonus; stones open slots and end a slot's rest.
 */
const [pill, stone] = [702006, 702121];

startScreens();
// With every function open, no test depends on how far the player has come.
standIn({ funcopenManager: { sysAvailable: () => true, panelCanOpen: () => true } });
const server = joinWorld(role, ...heroFeatures, ...companionFeatures);
/**
 * Both spies let the real call through, so the boxes really open and their results can be tapped.
 */
const message = vi.spyOn(SendMsgTools, "message");
const question = vi.spyOn(MessageBox, "showMsg");
const crystal = SysRef.levCrystalManager;

let small: Hero;

beforeEach(() => {
  message.mockClear();
  server.change(({ heroes, wallet }) => {
    heroes.remove(heroes.all);
    wallet.set(WealthType.LEVEL, 60);
    // The six carriers get levels 101 to 106. The crystal takes the lowest of them, hence the 101
    // that the tests expect.
    for (let index = 1; index <= 6; index++) heroes.add(index * 10_000 + 310, { lev: 100 + index, insqua: 5 });
    small = heroes.add(10406, { lev: 20, insqua: 1 });
  });
});

/**
 * Read anew at each call, because every test gets a new hero with an id of his own.
 */
const id = () => small.cardonlyid;
/**
 * The type is the caller's word; nothing checks that the cell has such a part.
 */
const partOf = <Part extends Container>(cell: Container, name: string): Part =>
  partsOf<Record<string, Part>>(cell)[name];
/** Both sides reckon his strength. */
const powers = () => [CardTool.getCard(id())!.Cp, powerOf(server.player, server.player.heroes.find(id())!)];

/** Opens the crystal where heroes sit, whichever page was looked at last. */
function openSlots() {
  // The screen keeps its tab from one test to the next, so the page with the slots is chosen each
  // time.
  const ui = open(crystal);
  ui.tabLevCrystalSys.selectedIndex = 0;
  pass(100);
  return ui;
}

test("a hero gets the crystal's level, and his own back", () => {
  const { listSlot, labLev } = openSlots();
  expect(labLev.text).toBe("101");
  const before = powers()[0];
  tap(listSlot.cells[0]);
  const choice = screenOf(LCAddCardPanel.getMe());
  tap(choice.btnConfirm);
  expect(message.mock.lastCall?.[0]).toBe("请先选中需要添加的英雄");
  // those who carry the crystal aren't offered
  expect(choice.listCard.array).toHaveLength(1);
  tap(choice.listCard.cells[0]);
  tap(choice.btnConfirm);
  const notice = screenOf(LCCardAddedTip.getMe());
  expect([notice.labOrigLev.text, notice.labCurLev.text]).toEqual(["20", "101"]);
  LCCardAddedTip.getMe().closeMe();
  pass(500);
  // The client's own sum must equal the server's, or the player would see a strength that isn't
  // real.
  const [own, told] = powers();
  expect([CardTool.getCard(id())!.Level, own]).toEqual([101, told]);
  expect(own).toBeGreaterThan(2 * before);
  expect(CardTool.getCard(id())!.disOper()).toBe(5);

  tap(listSlot.cells[0]);
  const removal = screenOf(LCRemoveCardPanel.getMe());
  expect([removal.labCurLev.text, removal.labOrigLev.text]).toEqual(["Lv.101", "Lv.20"]);
  tap(removal.btnConfirm);
  pass(500);
  expect([CardTool.getCard(id())!.Level, powers()[0]]).toEqual([20, before]);
  // The slot rests for a day after he has left. Only hours and minutes are compared, so the
  // seconds don't matter.
  const rest = partOf<typeof labLev>(listSlot.cells[0], "labCD");
  expect([rest.visible, rest.text.slice(0, 5)]).toEqual([true, "24:00"]);

  // The same cell now leads to a third dialog: it is open and empty, but its rest isn't over.
  tap(listSlot.cells[0]);
  const waking = screenOf(LCSlotCDPanel.getMe());
  server.give(`${stone}_5`);
  tap(waking.btnItemRefresh);
  pass(500);
  // Waking the slot took all five stones.
  expect([rest.visible, server.player.bag.count(stone)]).toEqual([false, 0]);
});

test("whoever fights can sit there as well", () => {
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: id(), postype: 0 }] });
  tap(openSlots().listSlot.cells[0]);
  const [cell] = screenOf(LCAddCardPanel.getMe()).listCard.cells;
  expect([CardTool.getCard(id())!.disOper(), cell.gray]).toEqual([1, false]);
});

test("slots are opened one by one", () => {
  const { listSlot, btnAddSlot, labSlotNum } = openSlots();
  // Cell 4 is slot 5. Two slots are open, so only slot 3 could be next.
  tap(listSlot.cells[4]);
  expect(message.mock.lastCall?.[0]).toBe("需先解锁上一个槽位");
  tap(btnAddSlot);
  const prices = screenOf(LCSlotAddPanel.getMe());
  // With two open slots the third costs 11 stones or 250 of the currency.
  expect([prices.labItemNum.text, prices.labResNum.text]).toEqual(["11", "250"]);
  tap(prices.btnByItem);
  pass(500);
  expect([message.mock.lastCall?.[0], labSlotNum.text]).toEqual(["共鸣晶石不足", "2/20"]);
  server.give(`${stone}_11`);
  // The mark stands on slot 3 alone, and only with enough stones for it.
  expect(partOf(listSlot.cells[2], "imgTipUnlock").visible).toBe(true);
  // it tells where to get more
  ItemTips.getIns().closeMe();
  // The cell of the next slot leads to the same dialog as the button.
  tap(listSlot.cells[2]);
  tap(screenOf(LCSlotAddPanel.getMe()).btnByItem);
  pass(500);
  expect(labSlotNum.text).toBe("3/20");
});

test("on a slow line nobody is asked for the next slot with the price of the one before", () => {
  const { btnAddSlot, labSlotNum, listSlot } = openSlots();
  server.give(`${stone}_60`);
  tap(btnAddSlot);
  const prices = screenOf(LCSlotAddPanel.getMe());
  pass(500);
  // From here the answer is held back, so the client still believes that two slots are open.
  server.isLate = true;
  tap(prices.btnByItem);
  pass(1500);
  // Both ways to the dialog are tried, since either could offer the old price again.
  for (const entrance of [btnAddSlot, listSlot.cells[2]]) {
    tapAtOnce(entrance);
    expect(LCSlotAddPanel.getMe().isOpen).toBe(false);
  }
  server.isLate = false;
  pass(1000);
  tap(btnAddSlot);
  // The purchase took 11 of 60 stones, which leaves 49. Only now does the dialog open, with 13 as
  // the price of the fourth slot.
  expect([labSlotNum.text, prices.labItemNum.text, server.player.bag.count(stone)]).toEqual(["3/20", "13", 49]);
});

test("its bonus strengthens all heroes alike for both sides", () => {
  const ui = open(crystal);
  tap(ui.btnBuff);
  expect([ui.boxBufflev.visible, ui.btnStuff.visible]).toEqual([true, true]);
  // Amounts are written as item_count and joined by a bar.
  server.give(`${pill}_8|701001_20000`);
  const [before] = powers();
  tap(ui.btnUpgradeBuff);
  pass(100);
  // He sits in no slot here, so what he gains comes from the bonus alone.
  const [own, told] = powers();
  expect([ui.labBuffLev.text, own]).toEqual(["1", told]);
  expect(own).toBeGreaterThan(before);
});

test("experience that nobody needs becomes pills", () => {
  // A pill takes 1000, so 5500 is enough for five and leaves 500.
  server.change(({ wallet }) => wallet.set(WealthType.HERO_EXP, 5500));
  tap(open(crystal).btnStuff);
  const ui = screenOf(LCStuffPanel.getMe());
  tap(ui.btnGetStuff);
  expect(message.mock.lastCall?.[0]).toBe("当前没有炼制的丹药");
  tap(ui.btnMake);
  const dialog = screenOf(LCStuffMakePanel.getMe());
  expect(dialog.labMaxNum.text).toMatch(/^提炼数量：5\//);
  // A sixth pill would take 6000 of 5500: the cost turns red and nothing is made.
  tap(dialog.btnAdd, dialog.btnMake);
  expect([dialog.labCostExp.color, message.mock.lastCall?.[0]]).toEqual(["#fa5050", "炼制所需经验不足"]);
  tap(dialog.btnReduce);
  tap(dialog.btnMake);
  // In these 1300 seconds two of the five pills get ready; the other three still hold 3000
  // experience.
  pass(1_300_000);
  expect([ui.labRestExp.text, ui.btnGet.visible]).toEqual(["3000", true]);
  // whoever takes them now gets the rest of his experience back
  tap(ui.btnGet);
  const [box] = question.mock.results.slice(-1);
  pass(4000);
  tap(screenOf(box.value as MessageBox).btnConfirm);
  pass(500);
  // The 500 that were left and the 3000 of the three unmade pills make 3500.
  expect([server.player.bag.count(pill), server.player.wallet.get(WealthType.HERO_EXP)]).toEqual([2, 3500]);
  expect([ui.btnMake.visible, ui.labRestT.text]).toEqual([true, "00:00:00"]);
});
