/*
 * Plays the seven days through the real window against a test server, moving the clock on by whole
 * days. Covered are a full round and the start of the next, late answers, the order of two notices
 * about a new day, and the refusals for gifts and packs. The manager is shared, and the player's
 * level is set before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { WealthType } from "#server/feature";
import { quotaShop } from "#server/features/quotaShop";
import { role } from "#server/features/role";
import { sevenDays } from "#server/features/sevenDays";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { EconomySrv } from "../Server/EconomySrv";
import "./AddLoginManager";

/** The packs of the first days and of the last one. */
const [FIRST, SECOND, SEVENTH] = [16_101, 16_102, 16_107];

startScreens();
const setLoginIcon = vi.fn();
// The home screen is replaced by stubs, and setLoginIcon is a spy that shows which day the
// entrance was given.
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {}, setLoginIcon } });
const server = joinWorld(role, quotaShop, sevenDays);
tell("baseLoadingOk");
const { player } = server;
const screen = () => screenOf(SysRef.addLoginManager);
const gift = () => [screen().lablday.text, screen().btnGet.label, screen().btnGet.disabled];
/**
 * Takes the gift and closes the window of prizes, leaving time for the answer and for the closing.
 */
const claim = () => {
  tap(screen().btnGet);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(1000);
};

// Level 12 is enough for both gifts and packs in these tests.
beforeEach(() => server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 12)));

test("each day brings a gift, and after the seventh others begin on the next day", () => {
  for (let number = 1; number <= 7; number++) {
    open(SysRef.addLoginManager);
    expect(gift()).toEqual([`第${number}天`, "领取", false]);
    expect(setLoginIcon).toHaveBeenLastCalledWith(expect.objectContaining({ day: number, round: 0 }));
    claim();
    // With today's gift taken, the window moves on to tomorrow's, whose button stays disabled.
    if (number < 7) expect(gift()).toEqual([`第${number + 1}天`, "领取", true]);
    else {
      // No day is left to move on to, so the last one stays in view as taken.
      expect(gift()).toEqual(["第7天", "已领取", true]);
      // its packs are sold until midnight
      screen().tabAddLogin.selectedIndex = 1;
      tap(screen().box6);
      expect(gift()).toEqual(["第7天", "68元", false]);
      server.buy(SEVENTH);
      ItemGetPanel.getMe().closeMe();
      screen().tabAddLogin.selectedIndex = 0;
    }
    pass(day);
  }
  expect(player.bag.count(702_020)).toBeGreaterThan(10);
  // The second pack was never bought, yet it can't be had on the first day of the new round.
  expect(() => server.buy(SECOND)).toThrow();
  expect(setLoginIcon).toHaveBeenLastCalledWith(expect.objectContaining({ day: 1, round: 1 }));
  expect(gift()).toEqual(["第1天", "领取", false]);
});

test("on a slow line he claims two days one after the other, and stays with the day that he looks at", () => {
  // Three days later four gifts are open at once, and the window starts with the first.
  pass(3 * day);
  const { box1, box3, btnGet } = open(SysRef.addLoginManager);
  server.isLate = true;
  tapAtOnce(btnGet);
  pass(1000);
  // The player turns to day 2 while the claim for day 1 may still be on its way.
  tapAtOnce(box1);
  pass(500);
  tapAtOnce(btnGet);
  pass(300);
  // He looks at day 4 before the second answer; that answer must not move him away.
  tapAtOnce(box3);
  server.isLate = false;
  pass(1000);
  ItemGetPanel.getMe().closeMe();
  expect(gift()).toEqual(["第4天", "领取", false]);
  // Both claims must have counted for their own days, although another day was in view.
  for (const box of [screen().box0, box1]) {
    tap(box);
    expect(gift()[1]).toBe("已领取");
  }
});

test("a new day counts once, whether its state or its announcement comes first", () => {
  const told = (days: number) =>
    tell(UINotice.MASTER_BASE_ATTRI_CHANGE, { logindays: days, sevenpresentround: 0 }, true);
  const announce = () => tell("28.29");
  told(1);
  // From day 1: the state says 2 and its announcement adds nothing; an announcement makes 3 and
  // the state agrees; an announcement alone makes 4; the state says 5 and the last announcement
  // adds nothing.
  for (const steps of [[() => told(2), announce], [announce, () => told(3)], [announce], [() => told(5), announce]])
    for (const step of steps) step();
  expect(setLoginIcon).toHaveBeenLastCalledWith(expect.objectContaining({ day: 5 }));
});

test("a gift is had once, and none before its day", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  open(SysRef.addLoginManager);
  claim();
  // Sends the claim past the button, which would be disabled, to see the server's own refusal.
  const claimAgain = (nrechargeid: number) => {
    ask("13.37", { nrechargeid });
    pass(100);
    return message.mock.lastCall![0];
  };
  // In turn: a gift already taken, one whose day hasn't come, and an id that no gift has.
  expect([FIRST, SECOND, 7].map(claimAgain)).toEqual(["已经领取过了", "该礼包现在不能领取", "该礼包不存在"]);
});

test("a day's pack is sold from that day on, once", () => {
  // The payment is replaced, so a tap only places the order; server.buy below then delivers the
  // pack.
  const order = vi.spyOn(EconomySrv, "rechargeGoods").mockReturnValue(true);
  open(SysRef.addLoginManager).tabAddLogin.selectedIndex = 1;
  expect(gift()).toEqual(["第1天", "6元", false]);
  tap(screen().btnGet);
  expect(order).toHaveBeenCalledWith(FIRST);
  server.buy(FIRST);
  ItemGetPanel.getMe().closeMe();
  tap(screen().box0);
  expect(gift()).toEqual(["第1天", "已购买", true]);
  // The first pack is sold once, and the second waits for its day.
  expect(() => server.buy(FIRST)).toThrow();
  expect(() => server.buy(SECOND)).toThrow();
});
