/*
 * Plays the flip-card shop through its real screen, joined to the server features that lay and
 * sell the cards. Both tests start the activity and fix the chance, so that the cards are known
 * beforehand. Taps go through the screen's own rules, while ask sends a command straight to the
 * server and so reaches refusals that the buttons would prevent.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { flipShop } from "#server/features/activities/flipCards";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { SysRef } from "#sys/SysRef";
import { ask, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import type { CardSlot } from "./FanPaiCell";
import "./FanPaiShop";

const EVENT = 9031;
const RECRUIT = 702020;
const TOKEN = 702024;
const HOUR = 3_600_000;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, mail, activities, flipShop);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
/**
 * The first pause lets the panel of gains open, the second lets it close before the next tap.
 */
const takeGains = () => {
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
};
const shop = () => open(SysRef.fanpaiShop);
const cards = () => (shop().listGoods.array as CardSlot[]).map(({ card }) => card?.tpl.id);
const buyButton = (place: number) =>
  partsOf<{ btnBuy: Button }>(shop().listGoods.cells[place].getChildByName("imgFront")!).btnBuy;

test("cards are turned, bought once for ingots, and give way to others for a chance or an item", () => {
  startActivity(server.world, EVENT);
  // the first cards of the table
  setChance(() => 0);
  const { btnRefresh } = shop();
  pass(500);
  expect([btnRefresh.label, cards()]).toEqual(["一键翻牌", Array(6).fill(undefined)]);
  tap(btnRefresh);
  // Long enough for the last card, which starts after 500 milliseconds, and for the shop's pause
  // of 1000 between two taps.
  pass(1500);
  expect([btnRefresh.label, cards()]).toEqual(["刷新(1/3)", [1, 2, 3, 4, 5, 6]]);

  tap(buyButton(0));
  expect(message).toHaveBeenLastCalledWith("元宝不足");
  server.change(player => player.wallet.set(WealthType.YB, 700));
  tap(buyButton(0));
  takeGains();
  // The first card costs 70 of the 700 ingots.
  expect([server.player.bag.count(RECRUIT), server.player.wallet.get(WealthType.YB), buyButton(0).disabled]).toEqual([
    1,
    630,
    true,
  ]);
  // The button is disabled by now, so the command is sent past it to see the server refuse.
  ask("28.60", { indexVal: 1 });
  expect(message).toHaveBeenLastCalledWith("已经购买过了");
  ask("28.60", { indexVal: 19 });
  expect(message).toHaveBeenLastCalledWith("这张牌已不在这里");

  // A chance close to 1 picks from the far end of the table.
  setChance(() => 0.999);
  tap(btnRefresh);
  pass(1500);
  // dear things lie there now
  expect([btnRefresh.label, cards()[0]]).toEqual(["刷新(0/3)", 19]);
  expect(() => server.buy(903104)).not.toThrow();
  takeGains();
  // One payment marks the card as bought and lifts the chances from 0 to 3.
  expect([buyButton(0).disabled, btnRefresh.label]).toEqual([true, "刷新(3/3)"]);
});

test("chances come back with the time; without one an item will do", () => {
  startActivity(server.world, EVENT);
  setChance(() => 0);
  const { btnRefresh, boxChanceT } = shop();
  const lay = () => {
    ask("28.59");
    pass(1500);
  };
  // The first call turns the cards and leaves one chance, the second spends it, and the third is
  // refused.
  lay();
  lay();
  lay();
  expect([message.mock.lastCall, btnRefresh.label, boxChanceT.visible]).toEqual([
    ["刷新次数与翻牌令不足"],
    "刷新(0/3)",
    true,
  ]);
  server.change(player => player.bag.add(TOKEN, 1));
  lay();
  expect(server.player.bag.count(TOKEN)).toBe(0);
  pass(5 * HOUR);
  lay();
  expect([btnRefresh.label, cards().length]).toEqual(["刷新(0/3)", 6]);
});
