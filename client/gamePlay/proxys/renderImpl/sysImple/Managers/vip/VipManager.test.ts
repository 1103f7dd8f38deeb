/*
 * Follows VIP rewards and packs from the buttons to the bag and the wallet. The first test claims
 * what a level gives for nothing, the second buys packs on the VIP screen and then in the list of
 * VipGiftManager. Payments and changes of the wallet are made on the server, so the open screens
 * have to keep up by themselves.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { vip } from "#server/features/vip";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { CostMessageBox } from "../Others/CostMessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import "../recharge/ReChargeManager";
import "./VipManager";
import { VipNewGiftManager } from "./VipNewGiftManager";

/**
 * Items to count: the packs give the first, the reward of level 0 the second.
 */
const [TOKEN, TICKET] = [702_020, 702_001];

startScreens();
// Only these two methods are provided, and they do nothing.
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, recharge, vip);
tell("baseLoadingOk");
/** Before he has seen the screen. */
const isCalled = RDBinder.tipType(RDType.VIP);

const count = (item: number) => world.data.bag.getItemCountByBaseId(item);
/** The window with what he has got. */
const closeGains = () => {
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
const agree = () => tap(screenOf(CostMessageBox.getMe()).btnConfirm);
const partOf = (cell: Container, name: string) => cell.getChildByName(name)!;

test("each VIP level has a reward that is claimed once, also the one of those who don't pay", () => {
  expect([isCalled, RDBinder.tipType(RDType.VIP_PRI)]).toEqual([true, true]);
  tap(open(SysRef.vipManager).btnFuli);
  const { listRwds } = screenOf(VipNewGiftManager.getMe());
  // Reads the labels of the first two levels, 0 and 1, afresh at each call.
  const labels = () => listRwds.cells.slice(0, 2).map(cell => Reflect.get(partOf(cell, "btnGet"), "label"));
  expect(labels()).toEqual(["领取", "未达成"]);
  // The second tap checks that a claimed reward isn't given again: the count stays at 1.
  tap(partOf(listRwds.cells[0], "btnGet"), partOf(listRwds.cells[0], "btnGet"));
  expect([count(TICKET), labels()]).toEqual([1, ["已领取", "未达成"]]);
  expect(RDBinder.tipType(RDType.VIP_PRI)).toBe(false);
  const cells = world.data.bag.maxGrid;
  // Brings the player to VIP 1, which opens the second reward and adds 5 places to the bag.
  server.buy(1);
  expect([MyLogicData.VipLev, labels()]).toEqual([1, ["已领取", "领取"]]);
  expect(world.data.bag.maxGrid).toBe(cells + 5);
  // it stays so
  server.change(player => vip.enter(player));
  // Entering again must set the places from the level and not add another 5.
  expect(world.data.bag.maxGrid).toBe(cells + 5);
});

test("a level's pack costs ingots, once; too few of them or a low level buy nothing", () => {
  server.buy(1);
  const { btnBuy, listVip, imgSellOut, buyTip } = open(SysRef.vipManager);
  listVip.selectedIndex = 0;
  // One ingot short: the purchase further down takes 10000 - 9880 = 120.
  server.change(player => player.wallet.set(WealthType.YB, 119));
  expect([buyTip.visible, btnBuy.visible]).toEqual([false, true]);
  tap(btnBuy);
  expect(count(TOKEN)).toBe(0);
  server.change(player => player.wallet.set(WealthType.YB, 10_000));
  expect(buyTip.visible).toBe(true);
  // Two taps still buy nothing before the player agrees, and agreeing once buys one pack.
  tap(btnBuy, btnBuy);
  expect(count(TOKEN)).toBe(0);
  agree();
  expect([count(TOKEN), server.player.wallet.get(WealthType.YB), imgSellOut.visible]).toEqual([1, 9880, true]);

  closeGains();

  // bought packs go to the end, and those of far levels aren't listed
  const packs = open(SysRef.vipGiftManager).listRwds;
  const levels = () => (packs.array as { tpl: { vip: number } }[]).map(({ tpl }) => tpl.vip);
  // At VIP 1 the limit is the larger of 10 and 2, so levels up to 10 are listed. Level 0 stands
  // last because the purchase on the VIP screen counts here too.
  expect(levels()).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0]);
  // The second cell holds the pack for level 2, which VIP 1 can't buy.
  tap(partOf(packs.cells[1], "done"));
  expect(count(TOKEN)).toBe(1);
  tap(partOf(packs.cells[0], "done"));
  agree();
  // This pack gives two tokens, so 1 becomes 3. Both bought packs are now at the end, in the order
  // of their levels.
  expect([count(TOKEN), levels().slice(-2)]).toEqual([3, [0, 1]]);
});
