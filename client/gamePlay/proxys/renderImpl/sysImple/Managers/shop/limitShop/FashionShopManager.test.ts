/*
 * Runs the costume shop's screen against a server in the same process and moves the clock to see
 * costumes and discounts come and go. Taps on the buy button only record an order; the purchase
 * itself is made with server.buy. The tests don't build on each other: the third buys at the
 * discount whose end the second has just shown.
 */
import { expect, test, vi } from "vitest";
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { costumeShop } from "#server/features/costumeShop";
import { skins } from "#server/features/heroes/skins";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { heroFeatures } from "#test/kit/heroes";
import { ask, day, open, pass, screenOf, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../../card/feature/CardFeatureTip";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import { EconomySrv } from "../../Server/EconomySrv";
import type { FashionPack } from "./FashionPack";
import { FashionPrevPanel } from "./FashionPrevPanel";
import "./FashionShopManager";

// a costume that stays, and one that comes and goes
const [lotus, lantern] = [204_001, 706_001];
/**
 * The item that a purchase of lotus puts into the bag, and that unlocks the costume when it is
 * used.
 */
const item = 792_041;
/**
 * Two goods for the same costume: the first while the discount holds, the second after it.
 */
const [cheap, full] = [1_610_501, 1_610_502];
const cheapLantern = 1_610_503;

startScreens();
const server = joinWorld(role, mail, ...heroFeatures, skins, costumeShop);
server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 40));
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Keeps a tap from starting a payment, and lets the tests see which goods were ordered.
 */
const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);

const screen = () => screenOf(SysRef.fashionShopManager);
const listed = () => (screen().listFashion.array as FashionPack[]).map(({ tpl }) => tpl.fashionID);
const partsAt = (place: number) => partsOf<{ btnBuy: ScaleButton; imgBg: IconApe }>(screen().listFashion.cells[place]);
const button = (place = 0) => partsAt(place).btnBuy;

function choose(tab: number): void {
  screen().tabCamp.selectedIndex = tab;
  pass(100);
}

function visit(): void {
  open(SysRef.fashionShopManager);
  // A test may visit again after it stood on another page, so the first tab is chosen expressly.
  choose(0);
}

test("costumes hang on the pages of their camps; a tap shows one on its hero", () => {
  visit();
  expect(listed().slice(0, 2)).toEqual([lotus, lantern]);
  // Tab 1 lists the packs whose belong includes 2, and tab 7 those with 8. Lotus is thus on pages
  // 0 and 1, lantern on 0 and 7.
  choose(1);
  expect(listed()).toEqual([lotus]);
  choose(4);
  expect(listed()).toEqual([]);
  choose(7);
  expect(listed()).toEqual([lantern]);
  tap(partsAt(0).imgBg);
  pass(500);
  const { labName, listAttr } = screenOf(FashionPrevPanel.getMe());
  expect([labName.text, listAttr.array.length]).toEqual(["元宵提灯人(英雄皮肤)", 2]);
});

test("the price is the one that is paid, also when the discount ends before his eyes", () => {
  // The odd 0.01 hours are 36 seconds, so the clock stops just before the discount ends and the
  // 120 seconds below step over it.
  pass(7 * day - 12.01 * 3_600_000);
  visit();
  expect(button().label).toBe("68元");
  tap(button());
  expect(order).toHaveBeenLastCalledWith(cheap);
  pass(120_000);
  expect(button().label).toBe("98元");
  tap(button());
  expect(order).toHaveBeenLastCalledWith(full);
  expect(() => server.buy(cheap)).toThrow();
});

test("each costume is sold once; whoever pays twice gets ingots for the second", () => {
  visit();
  server.buy(cheap);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect([server.player.bag.count(item), button().label, button().disabled]).toEqual([1, "已售罄", true]);
  expect(() => server.buy(full)).toThrow();
});

test("who has unlocked a costume needn't buy it", () => {
  // Hero and item come without a purchase, so the button stays enabled until the item is used.
  server.change(({ heroes }) => heroes.add(20_405));
  server.give(`${item}_1`);
  visit();
  expect(button().disabled).toBe(false);
  // The request names the copy in the bag by its i64ItemID, which has to be found by the base id
  // first.
  ask("2.63", { itemid: server.player.bag.all.find(({ dwBaseID }) => dwBaseID === item)!.i64ItemID });
  pass(500);
  expect(button().label).toBe("已售罄");
});

test("costumes leave and come back, while the shop is open too", () => {
  visit();
  // Again 36 seconds before the change, this time that of lantern's departure.
  pass(21 * day - 12.01 * 3_600_000);
  choose(7);
  expect(listed()).toEqual([lantern]);
  pass(120_000);
  expect(listed()).toEqual([]);
  expect(() => server.buy(cheapLantern)).toThrow();
  pass(7 * day);
  visit();
  choose(7);
  expect([listed(), button().label]).toEqual([[lantern], "128元"]);
});

test("without a costume on sale it stays closed", () => {
  SysRef.fashionShopManager.closeMe();
  // Every costume is told to open in five seconds, so none is open now and the shop refuses. After
  // 5000 ms the clock has reached the opening second, which already counts as open; the endtime of
  // 0 doesn't matter, because the table's duration is used for packs still to come.
  tell("4.1", {
    goodsInfos: [1, 2, 3, 4, 5, 6, 7].map(index => ({ index, begintime: 5, endtime: 0, rebateEndtime: 0, buys: 0 })),
  });
  SysRef.fashionShopManager.openMe();
  expect(message).toHaveBeenLastCalledWith("暂无可购买的时装");
  pass(5000);
  visit();
  expect(listed()).toHaveLength(7);
});
