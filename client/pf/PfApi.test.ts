/*
 * Checks the base adapter without a host SDK: which class the launch settings lead to, what the
 * launch query leaves in LoginInfo, how an invitation link is read, and how orders and money
 * labels behave. The tests go through start, which stubs the global gameArgs, drops the adapter
 * made before and lets initPfInfo make a new one. LoginInfo, PlatForm and Global are static and
 * keep their values from one start to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { Label } from "#engine/text/Label";
import { PfApi } from "./PfApi";

class PfApiWX extends PfApi {
  override wxApp = true;
  /**
   * The field is set while the adapter is constructed, so it shows what LoginInfo held at that
   * moment. The test sees "8" from "?gameid=8" because initPfInfo parses the query before it calls
   * getMe.
   */
  readonly appID = LoginInfo.appID;
}
class PfApiTelmaro extends PfApi {}
registerClass("pf.PfApi", PfApi);
registerClass("pf.PfApiWX", PfApiWX);
registerClass("gamePlay.proxys.telmaro.PfApiTelmaro", PfApiTelmaro);

/**
 * "no order" is not JSON, so an order request ends in the format alert unless a test queues
 * another reply.
 */
const asked = vi.fn(async (_url: string, _init?: RequestInit) => new Response("no order"));

function start(args: Record<string, string>): PfApi {
  vi.stubGlobal("gameArgs", { cp_pfAPIHost: "http://pf", ...args });
  // getMe makes an adapter only while _ins is empty; without this the first one would be handed
  // out again whatever the settings.
  Reflect.set(PfApi, "_ins", undefined);
  PfApi.initPfInfo();
  return PfApi.getMe();
}

beforeEach(() => {
  Logger.getMe().level = "OFF";
  vi.stubGlobal("fetch", asked);
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  asked.mockClear();
});

test("the build decides on the adapter, then the channel; the launch query is read before it is made", () => {
  // A known pf goes before cver: TELMARO with QMJ_WX gives PfApiWX, with "?" PfApiTelmaro.
  // "constructor" must not be mistaken for an entry just because plain objects inherit that name.
  const cases: [Record<string, string>, unknown][] = [
    [{ cver: "TELMARO", pf: "QMJ_WX" }, PfApiWX],
    [{ cver: "TELMARO", pf: "?" }, PfApiTelmaro],
    [{ cver: "WECHAT" }, PfApiWX],
    [{ cver: "GOOGLE" }, PfApi],
    [{ cver: "constructor" }, PfApi],
  ];
  for (const [args, Adapter] of cases) expect(start({ pf: "NONE", ...args }).constructor).toBe(Adapter);
  expect(start({ cver: "WECHAT", pf: "NONE", urlVal: "?gameid=8" })).toMatchObject({ appID: "8" });
  expect(LoginInfo.isHttps).toBe(true);
});

test("the launch query fills the login state", () => {
  Object.assign(device, { iOS: true });
  start({ cver: "GOOGLE", uidWithOS: "true", urlVal: "?username=abc&test=1&focus=true&giftID=&cm=3?agent=late" });
  const { qidWithOS, test, followed, giftID, verify, appID, sub_channel, mpf, isHttps, platform } = LoginInfo;
  expect([qidWithOS, test, followed, giftID, verify]).toEqual(["2_abc", true, false, 0, 3]);
  // what stands behind a second "?" is not the query's
  expect([appID, sub_channel, mpf, isHttps, platform]).toEqual(["0", "0", 2, false, "empty"]);
  Object.assign(device, { iOS: false });

  const fatal = vi.spyOn(Logger.prototype, "fatal");
  vi.spyOn(page, "secure", "get").mockReturnValue(true);
  // Without iOS mpf is 0, and qid is still "abc" from the start before, since the empty query
  // names no user.
  start({ cver: "GOOGLE", urlVal: "" });
  expect([LoginInfo.mpf, LoginInfo.qid, LoginInfo.isHttps, fatal.mock.calls.length]).toEqual([0, "abc", true, 1]);
});

test("the link of a friend says who invited the player, and whether he is new", () => {
  start({ cver: "GOOGLE" }).initSdkNLogin("http://game/?query=masterId%3A77_newPlayer%3A1", () => {});
  expect([PfApi._masterId, LoginInfo.newPlayer]).toEqual([77, true]);
  PfApi.parseInfo("http://game/");
  expect([PfApi._masterId, LoginInfo.newPlayer]).toEqual([0, false]);
});

test("an order that can't be read is told, and what the host's money is worth shows on its labels", async () => {
  const alert = vi.spyOn(page, "alert").mockReturnValue();
  const platform = start({ cver: "A&B" });
  platform.checkRecharge({ id: 6 }, "extra");
  await vi.waitFor(() => expect(alert).toHaveBeenCalledWith("充值请求返回格式错误"));
  const [url, init] = asked.mock.calls[0];
  expect(url).toBe("http://pf/rechargeapi/is_rechargeA%26B.php");
  expect(JSON.parse(String(init?.body))).toMatchObject({ goodsid: 6, exts: "extra", zoneid: 0 });
  // This is valid JSON but no record, so it must end in the same alert as unreadable text.
  asked.mockResolvedValueOnce(new Response("null"));
  platform.checkRecharge({ id: 6 });
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(2));

  asked.mockRejectedValueOnce(new Error("offline"));
  platform.checkRecharge({ id: 6 });
  await vi.waitFor(() => expect(alert).toHaveBeenLastCalledWith("充值请求失败"));

  const label = new Label();
  platform.bindPFMoney2Lab(label);
  expect([label.text, ...[9999, 10_000, 12_345].map(amount => platform.getPfMoneyStr(amount))]).toEqual([
    ...["0", "9999", "1万", "1.23万"],
  ]);
  // Global.CVER outlives the test, so "A&B" is taken out again.
  Global.CVER = Global.CVER_INTERNAL;
});
