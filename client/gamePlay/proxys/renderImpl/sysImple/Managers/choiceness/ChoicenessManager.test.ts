import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { dailySelection } from "#server/features/dailySelection";
import { role } from "#server/features/role";
import { selectedShop } from "#server/features/selectedShop";
import { SysRef } from "#sys/SysRef";
import { ask, day, know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import { EconomySrv } from "../Server/EconomySrv";
import "../shop/limitShop/JingXuanShop/JingXuanShopManager";
import { JingXuanShopTip } from "../shop/limitShop/JingXuanShop/JingXuanShopTip";
import "./ChoicenessManager";
import { DailyFreePanel } from "./DailyFreePanel";

/** The first pack of the first day, and all of that day. */
const [FIRST, ALL] = [16_200, 16_203];
const COIN = 206_088;

startScreens();
know(JingXuanShopTip);
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} }, quickHuntManager: { renderHuntInfo: vi.fn() } });
const server = joinWorld(role, dailySelection, selectedShop);
tell("baseLoadingOk");
const { player } = server;
const message = vi.spyOn(SendMsgTools, "message");
const screen = () => screenOf(SysRef.choiceNessManager);
const packs = () => screen().listItem.cells.map(cell => partsOf<{ btnCharge: Button; name: Label }>(cell));
const labels = () => packs().map(({ btnCharge }) => btnCharge.label);
const closeThings = () => {
  ItemGetPanel.getMe().closeMe();
  pass(1000);
};

beforeEach(() => message.mockClear());

test("each day has packs of its own, and all of them together", () => {
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  open(SysRef.choiceNessManager);
  expect(labels()).toEqual(["6元", "30元", "68元"]);
  tap(packs()[0].btnCharge);
  tap(screen().btn4);
  expect(order.mock.calls).toEqual([[FIRST], [ALL]]);
  server.buy(FIRST);
  closeThings();
  expect([labels()[0], screen().btn4.disabled, screen().labNum.text]).toEqual(["已购买", true, "6"]);
  for (const goods of [FIRST, ALL, 16_204]) expect(() => server.buy(goods)).toThrow();
  const before = packs().map(({ name }) => name.text);
  pass(day);
  expect(SysRef.choiceNessManager.isOpen).toBe(false);
  open(SysRef.choiceNessManager);
  expect(packs().map(({ name }) => name.text)).not.toEqual(before);
  server.buy(16_207);
  closeThings();
  expect(labels()).toEqual(["已购买", "已购买", "已购买"]);
});

test("VIPs claim a gift each day", () => {
  ask("13.34");
  expect(player.bag.count(702_001)).toBe(0);
  server.change(() => {
    player.vipLevel = 1;
    player.send("2.3", { dwVipLevel: 1 });
  });
  open(SysRef.choiceNessManager);
  tap(screen().btnDaily);
  const buttons = () =>
    screenOf(DailyFreePanel.getMe()).listVip.cells.map(cell => partsOf<{ btnGet: Button }>(cell).btnGet);
  expect(
    buttons()
      .slice(0, 3)
      .map(({ label, visible }) => visible && label),
  ).toEqual(["领取", "未达成", false]);
  tap(buttons()[0]);
  pass(500);
  closeThings();
  expect([player.bag.count(702_001), buttons()[0].label]).toEqual([1, "已领取"]);
  ask("13.34");
  pass(100);
  expect(message).toHaveBeenLastCalledWith("今日已领取");
});

test("the small shop takes the coins from the packs", () => {
  server.give(`${COIN}_25`);
  closeThings();
  const shop = open(SysRef.jingxuanShop);
  tap(shop.listItem.cells[0]);
  const dialog = screenOf(JingXuanShopTip.getMe());
  tap(dialog.btnMax);
  expect(dialog.labTotal.text).toBe("20");
  tap(dialog.btnBuy);
  pass(500);
  closeThings();
  expect([player.bag.count(COIN), player.bag.count(702_020), shop.labNum.text]).toEqual([5, 2, "5"]);
  // what he can't pay is shown in red
  tap(shop.listItem.cells[0]);
  expect([dialog.labTotal.text, dialog.labTotal.color]).toEqual(["10", "#bc3131"]);
  pass(500);
  tap(dialog.btnCancel);
  for (const [index, times, text] of [
    [1, -3, "兑换次数不足"],
    [1, 1, "精选银票不足"],
    [99, 1, "该商品不存在"],
  ] as const) {
    ask("28.144", { index, times });
    pass(100);
    expect(message).toHaveBeenLastCalledWith(text);
  }
});
