/*
 * Checks how passes keep their state when messages tell of only some of them, and that hero passes
 * follow the server's calendar. Messages are answered straight to the managers, without a server
 * behind them, and the calendar tests set the opening time and the clock by hand.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { PassTaskType } from "#client/gamePlay/rules/passTasks";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, day, liveIn, pass, screenOf, standIn, startScreens, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import "../timeZL/TimeZLManager";
import "./CardRewardManager";

startScreens();
startPlayer();
giveGameTables();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
tell("baseLoadingOk");

/**
 * A pass whose paid track is open and of which no reward has been claimed.
 */
const bought = (type: number) => ({
  type,
  step: 1,
  npay: 1,
  nawardlog: 0,
  nawardfreelog: 0,
  nresettime: 0,
  lock: false,
});
const { timeZLManager, cardRewardManager } = SysRef;
const first = timeZLManager.pass;
const { second } = timeZLManager;

test("a message about one pass takes nothing from the others", () => {
  answer("13.39", { info: [bought(4), bought(7)] });
  // Leaves out type 4, and the next message names no pass at all. Both have to stay bought.
  answer("13.39", { info: [bought(7)] });
  answer("13.39", { info: [] });
  expect([first.isBought, second.pass.isBought, first.rows.length > 0]).toEqual([true, true, true]);
});

test("nor do messages about the tasks of one pass; the first step of a task counts", () => {
  const round = { type: PassTaskType.DAILY, round: 1, bitlog: 0, info: [] };
  // Each message fills the list of one pass and leaves the other's empty, which must not wipe its
  // round.
  answer("13.52", { info: [round], info2: [], info3: [], info4: [] });
  answer("13.52", { info: [], info2: [round], info3: [], info4: [] });
  const [duty] = timeZLManager.dutiesOf(PassTaskType.DAILY);
  // Both passes have a task with this trigger, so `fromtype` alone decides whose count goes up:
  // hence 1 and 0.
  answer("13.53", { trigger: duty.tpl.reqType, num: 1, type: PassTaskType.DAILY, fromtype: 10 });
  const counts = [timeZLManager, second].map(
    manager => manager.dutiesOf(PassTaskType.DAILY).find(({ tpl }) => tpl.reqType === duty.tpl.reqType)?.count,
  );
  expect(counts).toEqual([1, 0]);
});

test("a hero pass runs by the server's days alone", () => {
  world.data.srvSysSec = new Date().setHours(0, 0, 0, 0) / 1000;
  // The server opened today, so the pass is still a week away. No message is needed for it, since
  // a `HeroPass` starts with a state of its own.
  world.data.openSrvSec = world.data.srvSysSec;
  const open = () => {
    SysRef.rewardManager.closeMe();
    SysRef.rewardManager.openMeByIdx(2);
    pass(500);
    return cardRewardManager.isOpen;
  };
  expect(open()).toBe(false);
  pass(7 * day);
  expect([open(), screenOf(cardRewardManager).btnActive.label]).toEqual([true, "68元购买"]);
});

test("a hero pass ends at its midnight, also when summer time ends before", () => {
  liveIn("Europe/Berlin");
  world.data.openSrvSec = new Date(2030, 9, 20).getTime() / 1000;
  world.data.srvSysSec = new Date(2030, 9, 29).getTime() / 1000;
  // 21 days after 20 October. The clocks go back on 27 October, so adding 21 times 24 hours would
  // end at 23:00 on 9 November.
  expect(cardRewardManager.pass.end).toBe(new Date(2030, 10, 10).getTime() / 1000);
});
