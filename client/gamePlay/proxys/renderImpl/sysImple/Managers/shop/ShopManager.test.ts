/*
 * Plays the shops through their screens against a joined server: the tests tap cells and buttons,
 * let time pass, and compare wallet, bag, labels and messages. Some requests are sent with `ask`,
 * past the screens, to show that the server itself refuses what the dialogs would not send. Chance
 * is set to a fixed value where goods are drawn, and `isLate` holds answers back where the order
 * of events matters.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { pbMallBuyItemRet as Mall } from "#messages/codes";
import { WealthType } from "#server/feature";
import { mall } from "#server/features/mall";
import { randomShops } from "#server/features/randomShops";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { ask, day, know, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { GetWayTip } from "../tips/GetWayTip";
import { GoodTips } from "./GoodTips";
import { RandShopTip } from "./randShop/RandShopTip";
import "./ShopManager";
import type { shop2UI } from "#ui/shop2UI";
import type { shop4UI } from "#ui/shop4UI";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ShopType } from "./ShopType";

/** Goods for ingots: twice a day, without a limit, and for VIPs. */
const [ORDER, TICKET, FOR_VIPS] = [1, 12, 14];
/** Goods for level 40, and for what he hasn't got. */
const [LATER, FOR_POINTS, FOR_ITEMS] = [10, 101, 251];
/**
 * What sells this item takes another item as its price, not a currency.
 */
const HERO_ITEM = 708_206;
const TICKET_ITEM = 702_001;

startScreens();
standIn({ cardFormatManager: { getCardsOfType: () => [] } });
know(GoodTips, RandShopTip, GetWayTip);
const server = joinWorld(role, mall, randomShops);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");

const { player } = server;
/**
 * Sets the amount, it does not add to it: `earn(WealthType.YB, 0)` empties the purse.
 */
const earn = (type: number, amount: number) => server.change(({ wallet }) => wallet.set(type, amount));
const shop = () => screenOf(SysRef.shopManager);
const turnTo = (type: number) => {
  shop().tabShop.selectedIndex = type;
  pass(500);
};
interface Parts {
  name: Label;
  limit: Label;
  nil: Container;
  htmlVIP: Container;
}
/**
 * Joins each cell with its named parts, so that a test can tap `cell` and read the labels from one
 * object.
 */
const cells = (list: List) => list.cells.map(cell => ({ cell, ...partsOf<Parts>(cell) }));
/**
 * Gives the first cell of that name. A name that isn't listed yields undefined in spite of the
 * assertion, and the test then fails where it reads a part.
 */
const goods = (name: string, list = shop().listItem) => cells(list).find(cell => cell.name.text === name)!;
const names = (list = shop().listItem) => cells(list).map(({ name }) => name.text);
const popup = () => ManagerBase.getOpenedUI("shop4") as shop4UI;

// Ingots and level start from known amounts, which the sums in the tests rely on. Clearing the spy
// keeps a message of an earlier test from satisfying `toHaveBeenLastCalledWith`.
beforeEach(() => {
  earn(WealthType.YB, 1000);
  earn(WealthType.LEVEL, 30);
  message.mockClear();
});

test("goods are bought until they are sold out, and are there again on the next day", () => {
  open(SysRef.shopManager);
  turnTo(0);
  tap(goods("高级招募令").cell);
  const dialog = screenOf(GoodTips.getMe());
  expect([dialog.labNum.text, dialog.labLimit.text]).toEqual(["1", "还可购买2次"]);
  tap(dialog.btnMax);
  // The limit of 2 with none bought allows 2 at most, so 200 in all means 100 each, and 1000
  // ingots shrink to 800.
  expect(dialog.labTotal.text).toBe("200");
  tap(dialog.btnBuy);
  ItemGetPanel.getMe().closeMe();
  expect([player.wallet.get(WealthType.YB), player.bag.count(702_020), shop().labNum.text]).toEqual([800, 2, "800"]);
  const sold = goods("高级招募令");
  expect([sold.limit.text, sold.nil.visible]).toEqual(["2/2", true]);
  tap(sold.cell);
  expect(message).toHaveBeenLastCalledWith("购买次数已满");
  // Nothing is bought or reset here, the new day alone brings the count from 2/2 back to 0/2.
  pass(day);
  expect(goods("高级招募令").limit.text).toBe("0/2");
});

test("limits begin anew for a price", () => {
  open(SysRef.shopManager);
  turnTo(0);
  const asked = vi.spyOn(MessageBox, "showMsg");
  // there is nothing to pay for yet
  const before = player.wallet.get(WealthType.YB);
  tap(shop().btnReset);
  expect(message).toHaveBeenLastCalledWith("还没有用过限购数量，无需重置");
  // Sent without the screen, which would have stopped at its message. The server must not charge
  // for a reset either when nothing was bought.
  ask("4.17", { shoptype: 0 });
  pass(100);
  expect([asked.mock.calls.length, player.wallet.get(WealthType.YB)]).toEqual([0, before]);
  ask("4.19", { dwGoodsID: ORDER, nCount: 2 });
  pass(100);
  ItemGetPanel.getMe().closeMe();
  tap(shop().btnReset);
  // The two phrases are coloured separately, so the pattern lets anything stand between them.
  expect(asked.mock.lastCall![0]).toMatch(/80元宝.*重置珍宝阁商城限购数量/);
  tap((ManagerBase.getOpenedUI("tongyongquerenkuang1") as tongyongquerenkuang1UI).btnConfirm);
  // Of 1000 ingots 200 went for the two orders and 80 for the reset, which leaves 720.
  expect([player.wallet.get(WealthType.YB), goods("高级招募令").limit.text]).toEqual([720, "0/2"]);
});

test("the server refuses what the shops don't offer", () => {
  // A second player buys here, with a wallet, a bag and limits apart from those of `player`.
  const neighbour = server.join("晚霞");
  const code = (dwGoodsID: number, nCount = 1) => {
    // Drops what was heard before, so that the notice found below belongs to this request.
    neighbour.hear();
    neighbour.ask("4.19", { dwGoodsID, nCount });
    const result = neighbour.hear().find(([id]) => id === "2.6")?.[1] as netData.stNoticeCode;
    return [result.maincmd, result.subcmd, result.code];
  };
  const { wallet, bag } = neighbour.player;
  server.world.change(() => {
    wallet.set(WealthType.YB, 5000);
    wallet.set(WealthType.LEVEL, 30);
  });
  // Level 30 is too low for LATER, and the wallet gets neither the points nor the items that two
  // others cost. Only the last line is a purchase that succeeds, and it has no limit to run into.
  const refusals: [goods: number, count: number, code: number][] = [
    [987, 1, Mall.EC_NOITEM],
    [ORDER, -1, Mall.EC_SINGLENUM],
    [ORDER, 0, Mall.EC_SINGLENUM],
    [ORDER, 3, Mall.EC_SINGLENUM],
    [LATER, 1, Mall.EC_FUNC],
    [FOR_VIPS, 1, Mall.EC_NOVIP],
    [FOR_POINTS, 1, Mall.EC_NORES],
    [FOR_ITEMS, 1, Mall.EC_ITEM],
    [TICKET, 99, Mall.EC_SUCC],
  ];
  // The id stands on both sides so that a failure shows which goods it was. 4 and 18 are the two
  // halves of `ShopCmd.RET_BUY_ITEM`.
  for (const [id, count, expected] of refusals) expect([id, ...code(id, count)]).toEqual([id, 4, 18, expected]);
  // Only the 99 tickets at 20 each were paid, 1980 of 5000, so the refusals before them cost
  // nothing.
  expect([wallet.get(WealthType.YB), bag.count(TICKET_ITEM)]).toEqual([5000 - 99 * 20, 99]);
  // The order of the two calls matters: the first uses up the limit of 2, and the second is one
  // too many.
  expect([code(ORDER, 2), code(ORDER)].map(([, , result]) => result)).toEqual([Mall.EC_SUCC, Mall.EC_MAXLIMIT]);
  // One ingot less than a ticket costs.
  server.world.change(() => wallet.set(WealthType.YB, 19));
  expect(code(TICKET)[2]).toBe(Mall.EC_NOYB);
});

test("other features lead to the goods that bring an item, and go on when it is bought", () => {
  const bought = vi.fn();
  // Found by the item they bring, not by the id of the goods. The callback has to run once, after
  // the purchase.
  GoodTips.getMe().openByID(TICKET_ITEM, bought, true);
  tap(screenOf(GoodTips.getMe()).btnBuy);
  expect([bought.mock.calls.length, player.bag.count(TICKET_ITEM)]).toEqual([1, 1]);
  earn(WealthType.YB, 0);
  GoodTips.getMe().openByID(TICKET_ITEM);
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  // what costs an item names that one
  GoodTips.getMe().openByID(HERO_ITEM);
  expect(message).toHaveBeenLastCalledWith("祈愿灯不足");
  GoodTips.getMe().openByID(1);
  expect(message).toHaveBeenLastCalledWith("找不到商品消息");
});

test("pages open as windows of their own, and what can't be paid tells where there is more", () => {
  // The shop has no page 99, which gives the same message as a shop that is closed.
  SysRef.shopManager.openByType(ShopType.POINT, 99);
  expect(message).toHaveBeenLastCalledWith("该商店未开启");
  SysRef.shopManager.openByType(ShopType.POINT, 1);
  pass(500);
  expect([popup().labTitle.text, names(popup().listItem)]).toEqual(["远征商店", expect.arrayContaining(["还魂草"])]);
  // Keeps the tip from really opening, as only the item it is asked for matters here.
  const ways = vi.spyOn(GetWayTip.getMe(), "openID").mockReturnValue();
  tap(goods("还魂草", popup().listItem).cell);
  expect(ways).toHaveBeenLastCalledWith(701_008);
  // Just enough for the purchase below: it leaves 0 points and brings two of the item.
  earn(WealthType.HERO_EXPD_POINT, 60);
  tap(goods("还魂草", popup().listItem).cell);
  tap(screenOf(GoodTips.getMe()).btnBuy);
  expect([player.bag.count(702_003), popup().labNum.text]).toEqual([2, "0"]);
});

test("VIPs have goods of their own", () => {
  open(SysRef.shopManager);
  turnTo(0);
  shop().listItem.scrollTo(14);
  pass(100);
  const [vips] = cells(shop().listItem).filter(({ htmlVIP }) => htmlVIP.visible);
  tap(vips.cell);
  expect(message).toHaveBeenLastCalledWith("需达到VIP2及以上才能购买");
  expect(player.vipLevel).toBe(0);
});

test("a shop draws its goods anew when it is asked, or when its day is over", () => {
  // A fixed chance makes the draw repeatable, and the end of this test relies on getting the same
  // goods again.
  setChance(() => 0);
  // The new day makes the shop draw under the chance that was just set.
  pass(day);
  earn(WealthType.GOLD, 100_000);
  open(SysRef.shopManager);
  turnTo(ShopType.SKILL);
  const drawn = () => ManagerBase.getOpenedUI("shop2") as shop2UI;
  expect([shop().boxShop.visible, drawn().labReset.text]).toEqual([false, "免费重置(3/3)"]);
  const first = names(drawn().listItem);
  expect(new Set(first).size).toBe(6);
  tap(cells(drawn().listItem)[0].cell);
  const dialog = screenOf(RandShopTip.getMe());
  tap(dialog.btnMax);
  tap(dialog.btnBuy);
  // The 15 pieces cost 60,000 of the 100,000 gold, 4,000 each.
  expect([player.wallet.get(WealthType.GOLD), player.bag.count(702_105)]).toEqual([40_000, 15]);
  ItemGetPanel.getMe().closeMe();
  tap(cells(drawn().listItem)[0].cell);
  expect(message).toHaveBeenLastCalledWith("购买次数已满");

  // Another fixed chance, so that the refreshed goods differ from the first ones.
  setChance(() => 0.99);
  tap(drawn().btnReset);
  expect([drawn().labReset.text, drawn().labTimeFree.text]).toEqual(["免费重置(2/3)", "04:00:00"]);
  expect(names(drawn().listItem)).not.toEqual(first);
  // The dialog is passed by, so the server has to turn down the negative number.
  ask("2.52", { querytype: 1, shoptype: 1, itemindex: 0, buynum: -1 });
  pass(100);
  expect(message).toHaveBeenLastCalledWith("超过可购买数量");
  // goods beside such a shop are goods
  shop().listPoint.selectedIndex = 1;
  pass(100);
  expect([shop().boxShop.visible, names()]).toEqual([true, expect.arrayContaining(["松烟墨"])]);
  shop().listPoint.selectedIndex = 0;
  pass(100);
  tap(cells(drawn().listItem)[0].cell);
  expect(dialog.labNum.text).toBe("1");
  // Back to the first chance while the dialog is still open: the new day then draws the first
  // goods again.
  setChance(() => 0);
  pass(day);
  // what he was about to buy is gone
  expect(RandShopTip.getMe().isOpen).toBe(false);
  expect([names(drawn().listItem), drawn().labReset.text]).toEqual([first, "免费重置(3/3)"]);
});

test("while new goods are on their way nobody buys what lies in the place of the old ones", () => {
  setChance(() => 0);
  pass(day);
  earn(WealthType.GOLD, 100_000);
  open(SysRef.shopManager);
  turnTo(ShopType.SKILL);
  const { btnReset, listItem } = ManagerBase.getOpenedUI("shop2") as shop2UI;
  const first = names(listItem);
  setChance(() => 0.99);
  // From here on answers are held back, though the clock goes on: the old goods stay listed after
  // the refresh was asked for.
  server.isLate = true;
  tap(btnReset);
  pass(1000);
  expect(names(listItem)).toEqual(first);
  // A function, since `toThrow` has to make the call itself. It runs once before the window is
  // closed and once after it is opened again.
  const press = () => tapAtOnce(cells(listItem)[0].cell);
  expect(press).toThrow("can't be pressed");
  // Closing and opening must not forget that a refresh is still under way.
  SysRef.shopManager.closeMe();
  pass(1000);
  open(SysRef.shopManager);
  turnTo(ShopType.SKILL);
  pass(500);
  expect(press).toThrow("can't be pressed");
  server.isLate = false;
  pass(500);
  tap(cells(listItem)[0].cell);
  expect(RandShopTip.getMe().isOpen).toBe(true);
});

test("on a slow line nobody pays for a refresh that he takes for the last free one", () => {
  // Uses up two of the three free refreshes, so the window below shows 1/3.
  for (let refresh = 0; refresh < 2; refresh++) ask("2.52", { querytype: 0, shoptype: 1 });
  pass(500);
  SysRef.shopManager.openByType(ShopType.SKILL, 1);
  pass(500);
  const window = ManagerBase.getOpenedUI("shop5") as shop2UI;
  expect(window.labReset.text).toBe("免费重置(1/3)");
  server.isLate = true;
  tap(window.btnReset);
  tapAtOnce(window.getChildByName("btnClose")!);
  pass(300);
  // the same shop in the mall
  open(SysRef.shopManager);
  turnTo(ShopType.SKILL);
  const { btnReset, labReset } = ManagerBase.getOpenedUI("shop2") as shop2UI;
  // The last free refresh is already on its way from the other window. If this tap asked for
  // another, it would cost 30 ingots, but the purse still holds 1000 afterwards.
  tapAtOnce(btnReset);
  server.isLate = false;
  pass(500);
  expect([player.wallet.get(WealthType.YB), labReset.text]).toEqual([1000, "30重置"]);
  // Now the label names the price, so this tap is a paid one: 1000 - 30 = 970.
  tap(btnReset);
  expect(player.wallet.get(WealthType.YB)).toBe(970);
});
