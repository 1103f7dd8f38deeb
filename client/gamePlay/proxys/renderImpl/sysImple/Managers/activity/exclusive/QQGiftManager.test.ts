/*
 * Buys packs on a joined test server and checks what the opened screen lists: which packs, in what
 * order, and whether they are sold out. Time is moved on between the checks, so one run covers the
 * limit, the next day and a day far ahead.
 */
import { expect, test } from "vitest";
import { channelGifts } from "#server/features/channelGifts";
import { mail } from "#server/features/mail";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, standIn, startScreens, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ChannelPack } from "./box/QQGiftBox";
import "./QQGiftManager";

const first = 1612201;

startScreens();
standIn({ actEntranceManager: { setBtnState() {} } });
const server = joinWorld(role, mail, channelGifts);
tell("baseLoadingOk");
const packs = () =>
  (open(SysRef.qqGiftManager).listTask.array as ChannelPack[]).map(({ tpl, hasGet }) => [tpl.index, hasGet]);

test("each day has its packs, which can be bought so often", () => {
  expect(packs()).toEqual([1, 2, 3].map(pack => [pack, false]));
  // Three purchases reach this pack's limit, so it moves behind packs 2 and 3, and a fourth
  // purchase throws.
  for (let time = 0; time < 3; time++) server.buy(first);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  expect(packs()).toEqual([
    [2, false],
    [3, false],
    [1, true],
  ]);
  expect(() => server.buy(first)).toThrow();
  // that of another day
  expect(() => server.buy(first + 3)).toThrow();
  pass(day);
  expect(packs()[0]).toEqual([4, false]);
  // Three more packs a day would have led to 94 by now (1 + 3 * 31), so 19 shows that the numbers
  // don't grow without end.
  pass(30 * day);
  expect(packs()[0]).toEqual([19, false]);
});
