/*
 * Follows the online rewards from the server's clock to the header of the adventure and the window
 * of rewards. The first reward is due after one minute and the second after five, and the expected
 * texts are reckoned from that. Time moves only through pass, so each wait also runs the
 * countdowns and the server. The tests cover claiming, unlocking without word from the server, and
 * the count across absence and midnight.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { online } from "#server/features/online";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { ask, day, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/adventure/HuntHeadManager";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { OnlineReward, OnlineRwdBox } from "./OnlineRwdBox";
import "./OnlineManager";

const SECOND = 1000;
const MINUTE = 60 * SECOND;

startScreens();
const server = joinWorld(role, online);
const { onlineManager: rewards, huntHeadManager } = SysRef;
const header = open(huntHeadManager);

/**
 * What the header shows: whether it has the box at all, its time or call to claim, and the red
 * dot.
 */
const told = () => [header.boxOnline.visible, header.labState.text, header.imgTipRwd.visible];
const claimed = () => (screenOf(rewards).listRwd.array as OnlineReward[]).map(reward => reward.claimed);

/** Presses the item of a reward impatiently, and closes what shows the things that it has brought. */
function claim(index: number): void {
  const icon = (screenOf(rewards).listRwd.cells[index] as OnlineRwdBox).getChildByName("imgIcon")!;
  // Tapped twice on purpose: the first test expects a single answer from the server all the same.
  tap(icon, icon);
  pass(SECOND);
  ItemGetPanel.getMe().closeMe();
  pass(SECOND);
}

test("a reward unlocks at its second, is claimed once, and the next one follows", () => {
  expect(told()).toEqual([true, "00:01:00", false]);
  pass(MINUTE);
  expect(told()).toEqual([true, "领取奖励", true]);
  const ui = open(rewards);
  // Five minutes less the one that has passed leave 4:00, or some seconds less if opening the
  // window took time.
  expect(ui.labTime.text).toMatch(/^00:0(4:00|3:5\d)$/);
  const gold = world.data.wealth.gold;
  const results = vi.spyOn(SendMsgTools, "msgByOper");
  claim(0);
  // One answer only, and its code 0 means success.
  expect(results.mock.calls).toEqual([["28.45", 0]]);
  expect([world.data.wealth.gold - gold, claimed().slice(0, 2)]).toEqual([10_000, [true, false]]);
  expect(told()).toEqual([true, expect.stringMatching(/^00:03:\d\d$/), false]);
  // neither twice nor too early, whatever a client asks
  for (const prizeindex of [1, 2, 99]) ask("28.45", { prizeindex });
  // Number 1 has been claimed, 2 isn't due yet and 99 doesn't exist: none of them may bring gold.
  expect([world.data.wealth.gold - gold, claimed()[1]]).toEqual([10_000, false]);
});

test("a reward unlocks before the player's eyes, also when the server says nothing then", () => {
  const { listRwd } = open(rewards);
  const unlocked = () => (listRwd.array as OnlineReward[]).filter(reward => reward.unlocked).length;
  // From here on the client hears nothing in time, so the unlocking has to come from its own
  // countdown.
  server.isLate = true;
  pass(MINUTE);
  expect(unlocked()).toBe(1);
  rewards.closeMe();
  // No window is open while the second reward falls due; the next opening has to work it out from
  // the time.
  pass(5 * MINUTE);
  open(rewards);
  expect(unlocked()).toBe(2);
});

test("time away doesn't count, and all begins anew on the next day", () => {
  const friend = server.join("晚霞");
  // The body of the latest online message that the friend has heard.
  const timeOf = () => friend.hear().findLast(([id]) => id === "28.44")?.[1];
  expect(timeOf()).toMatchObject({ onlinesec: 0 });
  pass(MINUTE);
  expect(timeOf()).toMatchObject({ onlinesec: 60 });
  server.world.leave(friend.player);
  pass(10 * MINUTE);
  const back = server.join("晚霞");
  // Ten minutes away add nothing to the 60 seconds from before.
  expect(back.hear().findLast(([id]) => id === "28.44")?.[1]).toMatchObject({ onlinesec: 60 });

  // Two hours are enough for every reward to unlock, so that all can be claimed and both the
  // header's box and the window's time go away.
  pass(2 * 60 * MINUTE);
  open(rewards);
  for (let index = 0; index < claimed().length; index++) claim(index);
  expect([claimed().every(Boolean), header.boxOnline.visible, screenOf(rewards).labTime.visible]).toEqual([
    true,
    false,
    false,
  ]);
  // Half a day leads past the change of day: the first reward is open to be earned again and the
  // header shows its box.
  pass(day / 2);
  expect([claimed()[0], header.boxOnline.visible]).toEqual([false, true]);
});
