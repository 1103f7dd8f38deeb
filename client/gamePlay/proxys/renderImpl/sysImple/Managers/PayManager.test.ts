/*
 * Follows a purchase from `checkRecharge` through the payment screen to the order, which is
 * replaced by a spy so that nothing is sent. Importing the manager registers it under
 * `payManager`. The same screen then takes a second product and is closed.
 */
import { expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { PfApi } from "#client/pf/PfApi";
import { device } from "#engine/host/device";
import { SysRef } from "#sys/SysRef";
import { screenOf, startScreens, tap } from "#test/kit/screens";
import "./PayManager";

startScreens();
const order = vi.spyOn(PfApi.prototype, "rechargeReq").mockReturnValue();

test("where the build pays on the web, players on iOS choose how", () => {
  vi.stubGlobal("gameArgs", { dataHost: "http://data", iswebpay: "1" });
  Object.assign(device, { iOS: true });
  LoginInfo.imei = "device";
  const { payManager } = SysRef;
  const goods = { id: 6, name: "6元", yb: 60 };
  const dearer = { ...goods, yb: 300 };
  PfApi.getMe().checkRecharge(goods, "501|30|extra");
  const { yuanbao, mony, bntwx, btnzfb, colsebnt } = screenOf(payManager);
  expect([yuanbao.text, mony.text]).toEqual(["购买60元宝", "￥6元"]);
  tap(bntwx);
  tap(btnzfb);
  // The extra text is followed by the time in milliseconds, the device and the way to pay.
  expect(order.mock.calls).toEqual([
    [goods, expect.stringMatching(/^501\|30\|extra\|\d{13}\|device\|103$/), false],
    [goods, expect.stringMatching(/^501\|30\|extra\|\d{13}\|device\|105$/), false],
  ]);
  // another product on the same screen
  PfApi.getMe().checkRecharge(dearer);
  // The screen is still open, so `addData` itself has to redraw it.
  expect([yuanbao.text, payManager.isOpen]).toEqual(["购买300元宝", true]);
  tap(colsebnt);
  expect(payManager.isOpen).toBe(false);
  // Unstubbing the globals doesn't undo this assignment.
  Object.assign(device, { iOS: false });
  vi.unstubAllGlobals();
});
