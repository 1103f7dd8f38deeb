/*
 * Plays the merchant's shop through its real screens against a server in the same process: single
 * purchases, free and paid refreshes, and buying all for gold. Before each test the chance is
 * fixed, the wallet filled and new goods are drawn, so exact sums can be expected. The tests share
 * one server and one manager, so what a player chose in one can still hold in the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { merchantsShops } from "#server/features/merchants";
import { mysteryShop } from "#server/features/mysteryShop";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { ask, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { MythGoodsFilter } from "./MythGoodsFilter";
import "./MythShopManager";

const hour = 3_600_000;

startScreens();
// Two paid refreshes a day, which is where the "2/2" below comes from.
standIn({ othersManager: { getVIPTimeByType: () => 2 } });
const server = joinWorld(role, merchantsShops, mysteryShop);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
const { player } = server;

const shop = () => screenOf(SysRef.mythShopManager);
const cell = (index: number) => partsOf<{ btnBuy: Container; imgSold: Container }>(shop().listGoods.getCell(index)!);
const gold = () => player.wallet.get(WealthType.GOLD);

beforeEach(() => {
  // Fixed before 4.40 draws the goods, because the first test relies on the exact item and price
  // in the first cell.
  setChance(() => 0);
  server.change(({ wallet }) => {
    wallet.set(WealthType.LEVEL, 30);
    wallet.set(WealthType.GOLD, 1_000_000);
    wallet.set(WealthType.YB, 120);
  });
  ask("4.40");
  open(SysRef.mythShopManager);
  pass(2000);
  // Forgets what was said while the shop was prepared, so that a test sees only its own messages.
  message.mockClear();
});

test("each of the goods can be bought once", () => {
  tap(cell(0).btnBuy);
  tap((ManagerBase.getOpenedUI("tongyongquerenkuang1") as tongyongquerenkuang1UI).btnConfirm);
  pass(500);
  // The first goods cost 1,000,000 - 982,000 = 18,000 gold and bring 20 pieces.
  expect([gold(), player.bag.count(702_101), cell(0).imgSold.visible]).toEqual([982_000, 20, true]);
  ItemGetPanel.getMe().closeMe();
  tap(cell(0).btnBuy);
  expect(message).toHaveBeenLastCalledWith("已售罄");
});

test("refreshes come back with time, and more are for ingots", () => {
  const words = () => [shop().btnRefresh.visible, shop().btnRefresh.label, shop().labPayChance.text];
  expect(words()).toEqual([true, "刷新(2/3)", "2/2"]);
  // Another chance than the 0 of the preparation, so that the refreshes bring other goods and the
  // id noted next is no longer on offer.
  setChance(() => 0.99);
  const [first] = SysRef.mythShopManager.getFilteredGoods(0).ids;
  tap(shop().btnRefresh);
  pass(1000);
  tap(shop().btnRefresh);
  pass(1000);
  // what he saw before can't be had any more
  ask("4.39", { nType: 2, i64Id: first });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("该商品已下架");
  expect(shop().btnRefresh.visible).toBe(false);
  // Three tries with two paid refreshes left: each of the first two costs 50, so 120 ingots become
  // 20, and the third is refused for want of chances.
  for (let time = 0; time < 3; time++) {
    tap(shop().btnRefreshByYB);
    pass(1000);
  }
  expect([player.wallet.get(WealthType.YB), words()]).toEqual([20, [false, "刷新(0/3)", "0/2"]]);
  expect(message).toHaveBeenLastCalledWith("刷新次数不足");
  // Two hours bring back one free refresh, but no paid one.
  pass(2 * hour);
  expect(words()).toEqual([true, "刷新(1/3)", "0/2"]);
});

test("nobody buys other goods than those whose price he reads", () => {
  // The answer to the refresh is held back, so the filter opens with the old goods and their
  // price. The new goods arrive before the confirmation, which still names the old ids, and so no
  // gold may be spent.
  server.isLate = true;
  setChance(() => 0.5);
  tap(shop().btnRefresh);
  // a test before this one may have asked for no more questions
  const { btnConfirm } = open(MythGoodsFilter.getMe());
  const before = gold();
  server.isLate = false;
  pass(1000);
  tap(btnConfirm);
  pass(1000);
  expect(gold()).toBe(before);
});

test("what costs gold can be bought all at once, but for what the filter leaves out", () => {
  const filter = () => screenOf(MythGoodsFilter.getMe());
  tap(shop().btnBuyAll);
  const all = filter().labItem.html;
  tap(filter().cEquip);
  // Bit 1 is the second kind, the one that cEquip stands for.
  const some = SysRef.mythShopManager.getFilteredGoods(0b10).cost;
  expect(filter().labItem.html).not.toBe(all);
  tap(filter().btnCancel);
  pass(500);
  // Cancelling costs nothing, yet the changed filter has been kept.
  expect([gold(), SysRef.mythShopManager.buyFilter]).toEqual([1_000_000, 0b10]);
  tap(shop().btnBuyAll);
  tap(filter().cNoTip);
  tap(filter().btnConfirm);
  pass(500);
  expect(gold()).toBe(1_000_000 - some);
  ItemGetPanel.getMe().closeMe();
  // After cNoTip this tap buys without opening the filter. All that passes it was sold just
  // before, so only the message is left.
  tap(shop().btnBuyAll);
  expect(message).toHaveBeenCalledWith("没有可以用金币购买的商品");
});
