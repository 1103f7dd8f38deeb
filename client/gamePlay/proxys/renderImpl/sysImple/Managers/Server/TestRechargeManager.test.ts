/*
 * Drives the real panel for test money, from opening through taps to closing, while
 * `SimAPI.sendURLRequest` is replaced by a fake that answers from `replies`. The panel is a single
 * object and its time of the last confirmation is static, so both outlive a test. `beforeEach`
 * therefore restores the replies and the role's level and moves the server's clock on.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { screenOf, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { TestRechargeManager } from "./TestRechargeManager";

startScreens();
giveGameTables();
const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
let now = 1_900_000_000;
const panel = TestRechargeManager.getMe();
const goods = { id: 6, name: "6元", needMoney: 6, yb: 60 } as TplRows["mydb_recharge_tbl"];

/** What the test services answer, by the end of their path. */
const replies: { [service: string]: unknown } = {};
const send = vi.spyOn(SimAPI, "sendURLRequest").mockImplementation(async (url, _data, _type, done, failed) => {
  // The last part of the address picks the answer; a service without an entry fails like a missing
  // page. Callbacks run before the call returns, so the tests needn't wait.
  const reply = replies[url.split("/").at(-1)!];
  if (reply) done?.(reply as never);
  else failed?.("404");
});
const asked = () => send.mock.calls.map(([url, body]) => [url, JSON.parse(String(body))]);

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal("gameArgs", { testRechargeHost: "http://test" });
  Object.assign(replies, {
    "getBalance.php": { cmd: 1, balance: 994 },
    "PayCallback.php": { cmd: 0, body: "余额不足" },
  });
  world.data.mainRole.sv("level", 1);
  // Counted in seconds: 100 more put the last confirmation of the test before well outside the
  // pause.
  world.data.srvSysSec = now += 100;
});

const open = () => {
  panel.recharge(goods, "501|1|");
  return screenOf(panel);
};

test("the player sees what he buys and what he has, and hears what the service says", () => {
  const { labGoodsName, labRMB, labRestRMB, labDesc, btnConfirm } = open();
  expect([labGoodsName.text, labRMB.text, labRestRMB.text]).toEqual(["6元", "6元", "994元"]);
  expect(labDesc.height).toBe(labDesc.textHeight + 4);
  expect(labDesc.y + labDesc.height).toBeLessThan(btnConfirm.localToGlobal({ x: 0, y: 0 }).y);
  tap(btnConfirm);
  expect([panel.isOpen, message.mock.calls]).toEqual([false, [["余额不足"]]]);
  expect(asked()).toEqual([
    ["http://test/dqlAPI/tapPay/getBalance.php", expect.objectContaining({ cver: "INTERNAL" })],
    ["http://test/dqlAPI/tapPay/PayCallback.php", expect.objectContaining({ goodsid: 6, exts: "501|1|" })],
  ]);
});

test("who confirms again at once pays once", () => {
  tap(open().btnConfirm);
  // The server's clock hasn't moved since the tap, so 0 seconds have passed and no second order
  // goes out.
  panel.checkRecharge();
  expect(asked().filter(([url]) => url.includes("PayCallback"))).toHaveLength(1);
});

test("what goes wrong is told", () => {
  replies["getBalance.php"] = { cmd: 0 };
  const { btnConfirm, btnCancel } = open();
  // Below the needed level 1, so confirming gives a message and leaves the panel open.
  world.data.mainRole.sv("level", 0);
  tap(btnConfirm);
  expect(panel.isOpen).toBe(true);
  tap(btnCancel);
  expect(panel.isOpen).toBe(false);
  world.data.mainRole.sv("level", 1);
  // The refused confirmation was noted as well; without this step the next one would fall into its
  // pause.
  world.data.srvSysSec = now += 100;
  // With no entries left, both services now fail.
  for (const service of Object.keys(replies)) delete replies[service];
  tap(open().btnConfirm);
  const noBalance = "获取测试金余额失败";
  expect(message.mock.calls.flat()).toEqual([noBalance, "1级后才能使用", noBalance, "充值请求失败"]);
});
