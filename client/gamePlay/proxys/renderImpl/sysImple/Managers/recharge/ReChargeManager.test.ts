/*
 * Checks the ingot shop against a test server: ordering and paying as separate steps, the bonus of
 * first purchases and its return during an event, the order of the messages after a payment, and
 * the VIP display up to the last level. What the player sees is read from the open screen, what he
 * owns from the server's wallet and bag, so both sides have to agree.
 */
import { expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { PfApi } from "#client/pf/PfApi";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { developers } from "#server/features/developers";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { vip } from "#server/features/vip";
import { placeOrder } from "#server/world/orders";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../vip/VipManager";
import { ReChargeData } from "./ReChargeData";
import "./ReChargeManager";

/** The first purchases of all tiers bring their bonus once more. */
const RESET = 2048;
/** Commands of developers: the VIP level, and to pay the last order. */
const [VIP_LEVEL, PAY_LAST] = [122, 141];

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, recharge, vip, developers);
tell("baseLoadingOk");
ACGRender.myContext = { getProperty: () => "true" } as never;
/**
 * The platform's payment is replaced by a bare order on the server. Nothing is paid until
 * PAY_LAST, which lets the test look at the state in between.
 */
const order = vi.spyOn(PfApi.getMe(), "checkRecharge").mockImplementation(({ id }) => {
  server.world.change(() => placeOrder(server.player, id));
});

const shop = () => screenOf(SysRef.rechargeManager);
/**
 * Tells for each tier, in list order, whether the bonus is still promised. The cells are read anew
 * at each call, since a payment redraws the list.
 */
const tags = () => shop().listItem.cells.map(cell => cell.getChildByName("tip")!.visible);
const ingots = () => server.player.wallet.get(WealthType.YB);
const command = (nIndex: number, szinput = "") => ask("9.9", { nIndex, szinput });

test("a tap on a price only orders; the payment brings ingots, VIP levels and the end of the bonus", () => {
  const { labVal, labVIP } = open(SysRef.rechargeManager);
  tap(shop().listItem.cells[1], shop().listItem.cells[2]);
  expect(order.mock.calls.map(([{ id }]) => id)).toEqual([2]);
  // An order alone changes nothing: no ingots, no VIP progress, and the second tier still promises
  // its bonus.
  expect([ingots(), labVal.text, tags()[1]]).toEqual([0, "0 / 60", true]);
  command(PAY_LAST);
  // The tier gives 300 ingots and 300 more as its first purchase. The wallet gets 600, but the
  // bonus doesn't count as recharged, so both sums say 300.
  expect([ingots(), ReChargeData.Total, ReChargeData.Today]).toEqual([600, 300, 300]);
  expect(tags()).toEqual([true, false, true, true, true, true]);
  expect([labVIP.text, labVal.text]).toEqual(["2", "300 / 1000"]);
  // some servers tell it last
  tell("2.14", { logs: 0b110 });
  // The log 0b110 sets bits 1 and 2, the first two tiers. The manager puts the redraw off with
  // callLater, so time has to pass before the tags show it.
  pass(20);
  expect(tags()).toEqual([false, false, true, true, true, true]);
  // nothing waits to be paid any more
  command(PAY_LAST);
  expect(ingots()).toBe(600);
  pass(day);
  // The new day closes the shop and clears the sum of today, while the total stays.
  expect([SysRef.rechargeFrame.isOpen, ReChargeData.Total, ReChargeData.Today]).toEqual([false, 300, 0]);
});

test("packs of the restricted edition bring what is in them, as often as they are paid", () => {
  const scrolls = () => server.player.bag.count(702_020);
  server.buy(15_021);
  server.buy(15_021);
  // Each pack brings two scrolls and 60 ingots. The second payment gives as much as the first, and
  // here wallet and total agree because no bonus is added.
  expect([scrolls(), ingots(), ReChargeData.Total]).toEqual([4, 120, 120]);
});

test("the shop hears of a payment last, when all else is told", () => {
  const neighbour = server.join("晚霞");
  neighbour.hear();
  server.buy(1, neighbour.player);
  const ids = neighbour.hear().map(([id]) => id);
  // Only the end of the list is compared, so other messages may come before these five, but none
  // after them.
  expect(ids.slice(-5)).toEqual(["2.14", "9.10", "3.14", "3.14", "2.22"]);
});

test("an event brings the bonus of first purchases once more, while it runs", () => {
  server.buy(2);
  server.buy(1);
  const before = ingots();
  server.buy(1);
  // The first tier was bought just before, so this time it brings its plain 60 ingots.
  expect(ingots()).toBe(before + 60);
  pass(day);
  startActivity(server.world, RESET);
  pass(100);
  open(SysRef.rechargeManager);
  expect(tags()).toEqual([true, true, true, true, true, true]);
  server.buy(1);
  // The bonus is back during the event: 60 from the purchase above, then 60 and 60 more, which
  // makes 180.
  expect([ingots(), tags()[0]]).toEqual([before + 180, false]);
  pass(3 * day);
  open(SysRef.rechargeManager);
  // After the event the old purchases count again. The second tier loses its tag although it
  // wasn't bought while the event ran.
  expect(tags()).toEqual([false, false, true, true, true, true]);
});

test("above the tenth level VIPs are SVIPs, and the last one has reached all", () => {
  const { labVIP, labVal, htmlDesc, progVal } = open(SysRef.rechargeManager);
  command(VIP_LEVEL, "10");
  expect([labVIP.text, htmlDesc.html]).toEqual(["10", expect.stringMatching(/40000.*SVIP1</)]);
  command(VIP_LEVEL, "15");
  // Level 15 is shown as 5, since SVIP levels start again after ten. No level follows it, so the
  // bar is full and the line about the next level is empty.
  expect([labVIP.text, labVal.text, progVal.value, htmlDesc.html]).toEqual(["5", "800000(已升至最高级)", 1, ""]);
});
