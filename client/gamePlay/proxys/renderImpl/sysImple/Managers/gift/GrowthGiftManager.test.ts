/*
 * Plays the growth packs through the real screens against a joined server with the features they
 * need. The first test follows a pack from its opening over the free and the paid half of a step
 * to its end; the second follows the offers for a chosen hero from locking him to the purchase
 * limit. Cells are fetched anew through small helpers, because lists are redrawn and reordered in
 * between. Where a purchase must not happen, the server is asked directly too, so a disabled or
 * grey button isn't the only guard tested.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import { growthPacks } from "#server/features/growthPacks";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../card/cardBase/CardBagManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CusGrowSelector } from "./CusGrowSelector";
import "./GrowthGiftManager";

/** A hero of the packs, and what his first step and his first offer are bought with. */
const ARCHER = 204;
const [STEP, OFFER] = [1611105, 1611129];

/**
 * Records whether the entrance of the packs is shown or hidden.
 */
const setBtnState = vi.fn();
startScreens();
standIn({ actEntranceManager: { setBtnState, hideByCmder() {} } });
const server = joinWorld(role, mail, ...heroFeatures, growthPacks);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
// Answers each message box with yes at once, so no test has to press its button.
vi.spyOn(MessageBox, "showMsg").mockImplementation((_text, confirm) => confirm?.(true) as never);

const ui = () => open(SysRef.growthGiftManager);
const step = (index: number) => partsOf<{ btnFree: Button; btnCost: Button }>(ui().listItem.getCell(index)!);
/**
 * A hero's id is his family times 100 plus his star: 204 with star 5 is 20405.
 */
const grow = (star: number) =>
  server.change(player => {
    player.heroes.add(ARCHER * 100 + star);
    player.did("starUp", 1, { star });
  });
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};

test("a pack opens when its hero is near, and each star opens a step", () => {
  grow(5);
  expect(setBtnState).toHaveBeenLastCalledWith(10, true, expect.anything());
  // Star 5 brings the pack into view but doesn't reach its first step, so both halves are still
  // closed.
  expect([step(0).btnFree.disabled, step(0).btnCost.disabled]).toEqual([true, true]);
  expect(() => server.buy(STEP)).toThrow();
  grow(6);
  // With star 6 the free reward can be taken, and the red dot says so.
  expect([step(0).btnFree.disabled, RDBinder.tipType(RDType.GROWTH_GIFT)]).toEqual([false, true]);
  const dust = server.player.bag.count(702102);
  // The button is given twice, yet the dust may grow by 20 in all.
  tap(step(0).btnFree, step(0).btnFree);
  closeGains();
  expect([server.player.bag.count(702102), step(0).btnFree.label]).toEqual([dust + 20, "已领取"]);
  // The paid half is still unsold here, so an open purchase alone doesn't light the dot.
  expect(RDBinder.tipType(RDType.GROWTH_GIFT)).toBe(false);
  server.buy(STEP);
  closeGains();
  // what is done moves to the end
  expect([step(3).btnCost.label, step(0).btnCost.disabled]).toEqual(["已购买", true]);
  // Eight days are longer than the pack lasts, and both the manager and the entrance must notice
  // it.
  pass(8 * day);
  expect(SysRef.growthGiftManager.isOpen).toBe(false);
  expect(setBtnState).toHaveBeenLastCalledWith(10, false, expect.anything());
});

test("the offers for a hero are sold when he was chosen for good and has the star", () => {
  grow(5);
  ui();
  SysRef.growthGiftManager.closeMe();
  // they come every fourth week
  for (let days = 0; days < 28 && !SysRef.growthGiftManager.custom.isRunning; days++) pass(day);
  const { btnLockCus, imgSelectedHero, listCusGoods } = ui();
  const buy = () => partsOf<{ btnBuy: Button }>(listCusGoods.getCell(0)!).btnBuy;
  tap(btnLockCus);
  tap(buy());
  // Locking needs a selected hero and buying needs a locked one, so both taps bring only a
  // message.
  expect(message.mock.calls.slice(-2)).toEqual([["请先选中需要定制的英雄"], ["尚未锁定定制英雄"]]);
  tap(imgSelectedHero);
  const picker = screenOf(CusGrowSelector.getMe());
  expect(picker.listFmt.array).toHaveLength(6);
  // The second cell holds the archer, which the locked family confirms below.
  tap(picker.listFmt.getCell(1)!);
  tap(picker.btnConfirm);
  tap(btnLockCus);
  expect([SysRef.growthGiftManager.custom.lockedSign, btnLockCus.label]).toEqual([ARCHER, "已锁定"]);
  // The hero is locked now, so the message is about his star, which is still too low.
  tap(buy());
  expect(message).toHaveBeenLastCalledWith("英雄星级未达到要求");
  expect(() => server.buy(OFFER)).toThrow();
  grow(6);
  // The star alone frees the button; nothing has to be chosen again.
  expect(buy().gray).toBe(false);
  // The offer can be bought twice, and the third purchase must fail on the server.
  for (let times = 0; times < 2; times++) server.buy(OFFER);
  expect(() => server.buy(OFFER)).toThrow();
});
