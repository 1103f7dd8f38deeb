/*
 * Checks how EconomySrv starts purchases, with the host's `checkRecharge` replaced by a spy so
 * that no order leaves the test. Time is a faked `Date` that moves when `wait` is called. The time
 * of the last tap is static in EconomySrv and outlives a test, so the tests share one clock that
 * `beforeEach` moves on.
 */
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { EconomySrv } from "./EconomySrv";

startScreens();
const buy = vi.spyOn(PfApi.prototype, "checkRecharge").mockReturnValue();
let recharge = "true";
// The getter reads `recharge` at each call, so a test can flip the switch halfway.
ACGRender.myContext = { getProperty: (key: string) => (key === "system.recharge" ? recharge : undefined) } as never;
giveTables(table("mydb_recharge_tbl", "编号|id 名称 需要金额|needMoney 获得元宝", "6 6元 6 60"));

let now = Date.now();
const wait = (ms: number) => vi.setSystemTime((now += ms));
vi.useFakeTimers({ toFake: ["Date"] });
afterAll(() => void vi.useRealTimers());

beforeEach(() => {
  // Ten seconds are more than the pause, so the last tap of one test can't block the first of the
  // next.
  wait(10_000);
  buy.mockClear();
  recharge = "true";
});

test("a second tap within one and a half seconds buys nothing", () => {
  expect(EconomySrv.rechargeGoods(6)).toBe(true);
  wait(1500);
  // The limit itself still counts as a second tap: 1500 <= 1500. The refused tap doesn't restart
  // the pause, so one millisecond more is enough.
  expect(EconomySrv.rechargeGoods(6)).toBe(false);
  wait(1);
  expect(EconomySrv.rechargeGoods(6)).toBe(true);
  // the device's clock is set right
  wait(-3_600_000);
  // The time passed is now -3600000, and a negative span is let through.
  expect(EconomySrv.rechargeGoods(6)).toBe(true);
  expect(buy).toHaveBeenCalledTimes(3);
  expect(buy).toHaveBeenCalledWith(expect.objectContaining({ id: 6, yb: 60 }), "");
});

test("nothing is sold while the page has it switched off, and the tap counts all the same", () => {
  recharge = "false";
  expect(EconomySrv.rechargeGoods(6)).toBe(false);
  recharge = "true";
  wait(1000);
  expect(EconomySrv.rechargeGoods(6)).toBe(false);
  wait(1000);
  // 2000 ms after the counted tap the pause is over; this refusal comes from the table, which has
  // no row 7.
  expect(EconomySrv.rechargeGoods(7)).toBe(false);
  expect(buy).not.toHaveBeenCalled();
});

test("the older order service reads a form", () => {
  const alert = vi.spyOn(page, "alert").mockReturnValue();
  const send = vi.spyOn(SimAPI, "sendURLRequest").mockResolvedValue();
  const done = vi.fn();
  EconomySrv.recharge({ id: 6 }, "a&b=1", done);
  // The skipped third argument is the reply type; the last two taken are the callbacks for success
  // and failure.
  const [url, body, , complete, failed] = send.mock.lastCall!;
  expect([url, new URLSearchParams(String(body)).get("exts"), complete]).toEqual([
    ...["/qzoneapi/is_rechargeINTERNAL.php", "a&b=1", done],
  ]);
  failed?.("offline");
  expect(alert).toHaveBeenCalledWith("充值请求失败");
  for (const mock of [alert, send]) mock.mockRestore();
});

test("a product has an id for each system", () => {
  const ids = () => ["a|b|c", "a", ""].map(text => EconomySrv.getItemID(text));
  expect(ids()).toEqual(["b", "", ""]);
  Object.assign(device, { iOS: true });
  expect(ids()).toEqual(["a", "a", ""]);
  Object.assign(device, { iOS: false });
});
