/*
 * Runs the web adapter against a faked host and compares what it leaves in LoginInfo and UILayer,
 * and which calls it makes. Answers are laid into a shared table by operation or path, and
 * takeCalls hands over the calls recorded so far. Posts need settle before their effects can be
 * checked, and leaveHost ends each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { answers, leaveHost, settle, startHost, takeCalls } from "#test/kit/hosts";
import { PfApiWeb } from "./PfApiWeb";

afterEach(leaveHost);

test("the SDK's word on the player's age and build is kept", async () => {
  const adapter = startHost(PfApiWeb);
  const user = { openid: "o1", sign: "s1", channelid: 9, ts: 5, seperationVersion: "2_1" };
  // Without isanti the result is 0 even for an adult; with it, is_adult gives 3, a known age alone
  // 2, and neither 1.
  const cases: [facts: object, verify: number][] = [
    [{ isanti: false, is_adult: true }, 0],
    [{ isanti: true, is_adult: true, age: 30 }, 3],
    [{ isanti: true, age: 12 }, 2],
    [{ isanti: true }, 1],
  ];
  for (const [facts, verify] of cases) {
    answers["login"] = { status: 200, data: { ...user, ...facts } };
    adapter.initSdkNLogin("", () => {});
    expect([LoginInfo.verify, LoginInfo.userData?.ver]).toEqual([verify, "2_1"]);
  }
  await settle();
});

test("a notch is left free where the build looks after it", () => {
  // The 7 is a mark that must survive when no setting asks for the notch. Otherwise the
  // constructor writes 44 on the tall screen and 0 on the one 1334 high.
  const settings: [settings: object, screen: number, top: number][] = [
    [{}, 2436, 7],
    [{ dealSA: "1" }, 2436, 44],
    [{ safeAreaApp: "11" }, 2436, 44],
    [{ dealSA: "1" }, 1334, 0],
  ];
  for (const [given, height, top] of settings) {
    vi.stubGlobal("screen", { width: 1125, height, availHeight: height });
    // Must come before startHost, since the adapter's constructor is what overwrites it.
    UILayer.safeAreaTop = 7;
    startHost(PfApiWeb, given);
    expect(UILayer.safeAreaTop).toBe(top);
  }
});

test("accounts are changed by the SDK, which also hears what the platform has signed", async () => {
  const adapter = startHost(PfApiWeb, { showFollow: "1" });
  expect([adapter.showSwitchAccount, adapter.canFollow]).toEqual([true, true]);
  takeCalls();
  adapter.sdkLogOut();
  adapter.sdkSwitchAccount();
  answers["/verification/is_check_INTERNAL.php"] = '{"signed":1}';
  adapter.sendLevelChange();
  await settle();
  // This isn't JSON, so readRecord gives undefined and save is left out: the second service call
  // has nothing after it.
  answers["/verification/is_check_INTERNAL.php"] = "<html>";
  adapter.sendLevelChange();
  await settle();
  const calls = takeCalls().map(([operation, body]) => (operation === "save" ? body : operation));
  const service = "/verification/is_check_INTERNAL.php";
  expect(calls).toEqual(["logout", "switchAccount", service, { signed: 1 }, service]);
});

test("a video is reported before and after, and pays whatever the SDK answers", async () => {
  // Parted at the commas, position 2 gives "u2".
  const adapter = startHost(PfApiWeb, { adUnits: "u0,,u2" });
  const rewarded = vi.fn();
  takeCalls();
  answers["showRewardedVideo"] = { status: 500 };
  adapter.showAd(2, "每日任务双倍", rewarded);
  await settle();
  expect(rewarded).toHaveBeenCalledWith({ status: 500 });
  const [before, video, after] = takeCalls();
  expect(video).toEqual(["showRewardedVideo", { UnID: "501", AdposID: "u2" }]);
  expect([before, after]).toMatchObject([
    [expect.any(String), { event: 0 }],
    [expect.any(String), { event: 1, ret: 0 }],
  ]);
});
