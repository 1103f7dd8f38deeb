/*
 * Types codes into the gift-code page and checks what the player is told, with the server's own
 * role and gift-code features answering. Each code goes through redeem, which taps the button,
 * lets time pass for the answer and gives back the last message. Nothing arrives until pass moves
 * the time on, so a check placed before it would see the old state.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { giftCodes } from "#server/features/activities/giftCodes";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, standIn, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import "./ActivationCodeManager";

const REFINED = 702006;
const hour = 3_600_000;

startScreens();
const buttons = vi.fn();
standIn({ actEntranceManager: { setBtnState: buttons, hideByCmder() {} } });
joinWorld(role, giftCodes);
const message = vi.spyOn(SendMsgTools, "message");

const page = () => screenOf(SysRef.activationCodeManager);
/** Types a code, and gives what the player is told. */
function redeem(code: string): string | undefined {
  const { txtInput, btnGetRwd } = page();
  // Without this, a try that brings no message would give back that of the try before.
  message.mockClear();
  txtInput.text = code;
  tap(btnGetRwd);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  return message.mock.lastCall?.[0];
}

test("a code brings its gift once", () => {
  tell(SERVER_READY);
  expect(buttons).toHaveBeenCalledWith(1, true, SysRef.activationCodeManager);
  SysRef.welfareManager.openTag("code");
  expect(redeem("JH2026")).toBe("兑换成功");
  expect(world.data.bag.getItemCountByBaseId(REFINED)).toBe(5);
  message.mockClear();
  const { txtInput, btnGetRwd } = page();
  txtInput.text = "JIANGHU666";
  // Two taps with no time between them must bring one gift and one message.
  tap(btnGetRwd, btnGetRwd);
  expect(message.mock.calls).toEqual([["兑换成功"]]);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
  expect([redeem("JH2026"), redeem("CHUNJIE27")]).toEqual(["该激活码已被使用", "该激活码已过期"]);
  SysRef.welfareManager.closeMe();
  SysRef.welfareManager.openTag("code");
  expect(page().txtInput.text).toBe("");
});

test("what can be no code is not sent; blanks count", () => {
  SysRef.welfareManager.openTag("code");
  page();
  takeRequests();
  // Lengths 0, 5 and 11 lie just outside the accepted 6 to 10.
  expect(["", "12345", "12345678901"].map(redeem)).toEqual(["请输入激活码", "无效激活码", "无效激活码"]);
  expect(takeRequests()).toEqual([]);
  // The blank is not trimmed: " JH20" has 5 characters and stops at the client, " JH202" has 6 and
  // is refused by the server.
  expect([redeem(" JH20"), redeem(" JH202")]).toEqual(["无效激活码", "激活码不存在"]);
});

test("nobody finds a code by guessing", () => {
  SysRef.welfareManager.openTag("code");
  redeem("JH2026");
  // The guesses run from 100001 to 100010, long enough to reach the server, which then refuses
  // even a known code until an hour has passed.
  for (let guess = 1; guess <= 10; guess++) expect(redeem(`${100_000 + guess}`)).toBe("激活码不存在");
  expect(redeem("JH2026")).toBe("暂时无法兑换，请稍后再试");
  pass(hour);
  expect(redeem("JH2026")).toBe("该激活码已被使用");
});
