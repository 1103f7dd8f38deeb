/*
 * Plays the rebates through from purchase to payout, with the real manager against a test server.
 * One case runs for each platform that the manager's `show` accepts. The steps build on one
 * another: the purchase fills both tabs, the claim settles one rebate of the whole sum, and the
 * end of the day sends the mail.
 */
import { expect, test, vi } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { PlatForm } from "#client/game/acg/login/business/PlatForm";
import type { Button } from "#engine/controls/Button";
import { WealthType } from "#server/feature";
import { recharge } from "#server/features/recharge";
import { role } from "#server/features/role";
import { rebate } from "#server/features/welfare/rebate";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { partsOf } from "../Others/ListCell";
import type { Rebate } from "./RebateCell";
import "./RebateManager";

startScreens();
const setBtnState = vi.fn();
standIn({ actEntranceManager: { setBtnState, hideByCmder() {} } });
const server = joinWorld(role, recharge, rebate);
tell("baseLoadingOk");

test.each([
  { channel: Global.CVER_QMJ_HC, platform: "NONE" },
  { channel: PlatForm.QMJ_OPPO, platform: PlatForm.QMJ_OPPO },
])("on $channel a day pays by mail what it has reached, and the whole sum once by a tap", ({ channel, platform }) => {
  // Server and client each learn the platform in their own way, so both sides have to be set to
  // the same case before anything is bought.
  Object.assign(server.world, { channel });
  vi.spyOn(Global, "CVER", "get").mockReturnValue(channel);
  vi.spyOn(PlatForm, "curPF", "get").mockReturnValue(platform);
  expect(SysRef.rebate.show).toBe(true);
  server.buy(4);
  const { listRwd, tabType, labDay } = open(SysRef.rebate);
  const rebates = () => listRwd.array as Rebate[];
  // One purchase of 128 yuan reaches two of the daily rebates at once.
  expect([labDay.text, rebates().filter(({ canget }) => canget).length]).toEqual(["128元", 2]);
  tap(tabType.items[1]);
  const before = server.player.wallet.get(WealthType.YB);
  const { btnGet } = partsOf<{ btnGet: Button }>(listRwd.cells[0]);
  tap(btnGet, btnGet);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  // Claimed rebates are sorted to the end, so the one just claimed has moved from the first cell
  // to the last entry.
  expect([server.player.wallet.get(WealthType.YB), rebates().at(-1)!.isClaimed]).toEqual([before + 100, true]);

  pass(day);
  expect(SysRef.rebate.isOpen).toBe(false);
  // The rest of the mailbox has to be empty: both daily rebates are paid, yet they come in a
  // single letter.
  const [letter, ...others] = mailbox.of(server.player).letters;
  expect([letter.things, others]).toEqual([
    [
      { type: 701_002, value: 130 },
      { type: 701_001, value: 50_000 },
      { type: 702_020, value: 2 },
    ],
    [],
  ]);
});
