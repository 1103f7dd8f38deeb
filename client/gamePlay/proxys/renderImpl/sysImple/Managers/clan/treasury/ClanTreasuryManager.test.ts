/*
 * Plays the treasury through its real screens against a test server, with a second member who
 * speaks to that server by bare messages. The tests cover putting in and taking out, the offered
 * list following the bag, the refusals, and fragments with expiry and the log. They share one
 * server and one spy on messages, and each founds its own guild first. Time moves only through
 * pass, so waiting periods and expiry are stepped over by hand.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { type Items, WealthType } from "#server/feature";
import { fragments } from "#server/features/bag";
import { currencies } from "#server/features/currencies";
import { Guild } from "#server/features/guild/Guild";
import { enrich, guildTreasury } from "#server/features/guild/treasury";
import { SysRef } from "#sys/SysRef";
import { foundGuild, guildFeatures, joinGuild } from "#test/kit/guild";
import { ask, day, know, open, pass, screenOf, startScreens, tap } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import "../../bags/BagManager";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { partsOf } from "../../Others/ListCell";
import "../ClanManager";
import "./ClanTreasuryGiveManager";
import "./ClanTreasuryLogManager";
import "./ClanTreasuryManager";
import { ClanTreasuryTip } from "./ClanTreasuryTip";
import type { TreasuryEntry } from "./treasury";

startScreens();
const server = joinWorld(...guildFeatures, currencies, guildTreasury);
/**
 * Refusals and successes reach the player as messages, so the spy is how the tests read them.
 */
const message = vi.spyOn(SendMsgTools, "message");
know(ClanTreasuryTip);

const [call, fragment, book] = [702_020, 709_101, 703_013];
const week = 7 * day;
const treasury = () => screenOf(SysRef.clanTreasury);
const tip = () => screenOf(ClanTreasuryTip.getMe());
const merit = (): number => world.data.wealth.getNumByType(WealthType.CLAN_GONGXUN);

/** Two members who have been there for long enough. */
function settle(): Neighbour {
  // The week has to pass after both have joined, since a member of less than 7 days is refused
  // when he puts something in.
  foundGuild(server);
  const other = joinGuild(server, "晚霞");
  pass(week);
  other.hear();
  return other;
}

/** The place of a thing in the list of the open tab. */
const placeOf = (id: number): number =>
  (treasury().listGoods.array as readonly TreasuryEntry[]).findIndex(({ dwBaseId }) => dwBaseId === id);
const stockOf = (id: number): number | undefined => SysRef.clanTreasury.getTreasuryItem(id)?.num;

/** Puts the first thing of a tab in, so many units of it. */
function putIn(tab: number, units = 1): void {
  // This button of the treasury opens the window of things to give, so the treasury must be open
  // already.
  tap(treasury().btnCancel);
  const { tabBagType, listGoods } = screenOf(SysRef.clanTreasuryGive);
  tabBagType.selectedIndex = tab;
  tap(partsOf<{ ctn: Container }>(listGoods.cells[0]).ctn);
  // The tip starts at one unit, so the loop begins at 1 and taps once less than the units wanted.
  for (let unit = 1; unit < units; unit++) tap(tip().btnAdd);
  tap(tip().btnDone);
}

test("one member puts things in and earns merit, another takes them out with his", () => {
  const other = settle();
  server.change(({ bag }) => bag.add(call, 3));
  open(SysRef.clanTreasury);
  // The treasury may already hold some of these, so later numbers are counted from here.
  const before = stockOf(call) ?? 0;
  putIn(0, 2);
  // Two units bring 30 merit each, which makes 60, and one of the three things stays in the bag.
  expect([stockOf(call), merit(), world.data.bag.getItemCountByBaseId(call)]).toEqual([before + 2, 60, 1]);
  expect(treasury().labTreasuryGive.text).toBe("放入次数：4/5");
  // he earns less than they cost
  server.world.change(() => other.player.wallet.set(WealthType.CLAN_GONGXUN, 45 * (before + 2)));
  other.ask("6.126", { itemid: call, itemnum: before + 1 });
  expect(other.hear().find(([id]) => id === "6.126")?.[1]).toMatchObject({ errcode: 0, iteminfo: { itemnum: 1 } });
  // Gives the news of the other's request time to reach the player's client.
  pass(100);
  // the player sees it at once, and takes the last one
  expect(stockOf(call)).toBe(1);
  tap(partsOf<{ btnBuy: Container }>(treasury().listGoods.cells[placeOf(call)]).btnBuy);
  // With a stock of 1 and 60 merit at 45 a unit, just one can be taken, so the slider has nothing
  // to choose.
  expect([tip().labNumKey.text, tip().sliderVal.disabled]).toEqual(["45", true]);
  tap(tip().btnDone);
  ItemGetPanel.getMe().closeMe();
  // 60 less 45 leaves 15 merit, the bag goes from 1 to 2, and the emptied entry is gone from the
  // map, hence undefined rather than 0.
  expect([merit(), world.data.bag.getItemCountByBaseId(call), stockOf(call)]).toEqual([15, 2, undefined]);
  // The stock is used up, so the same request that worked before now gets an error code.
  other.ask("6.126", { itemid: call, itemnum: 1 });
  expect(other.hear().find(([id]) => id === "6.126")?.[1]).toMatchObject({ errcode: 7 });
});

test("what he could put in follows his bag while he looks at it", () => {
  settle();
  const { listGoods } = open(SysRef.clanTreasuryGive);
  const isOffered = (): boolean =>
    (listGoods.array as readonly TreasuryEntry[]).some(({ dwBaseId }) => dwBaseId === call);
  const change = (action: (bag: Items) => void): boolean => {
    server.change(({ bag }) => action(bag));
    pass(100);
    return isOffered();
  };
  // The elements are evaluated from left to right, so this order is the story itself: nothing in
  // the bag, one added, one taken away again.
  expect([isOffered(), change(bag => bag.add(call, 1)), change(bag => bag.take(call, 1))]).toEqual([
    false,
    true,
    false,
  ]);
});

test("what can't be moved is refused, and nothing changes", () => {
  foundGuild(server);
  server.change(({ bag, wallet }) => {
    bag.add(book, 30);
    bag.add(702_002, 1);
    wallet.set(WealthType.CLAN_GONGXUN, 1000);
  });
  // Sends a bare request past the checks of the screens, and gives the last message shown, so that
  // the server's own refusals are tested.
  const told = (id: "6.125" | "6.126", itemid: number, itemnum: number) => {
    ask(id, { itemid, itemnum });
    return message.mock.lastCall?.[0];
  };
  expect(told("6.125", book, 1)).toBe("加入家族未满7天");
  // From here on the length of membership no longer stands in the way, and the other reasons for
  // refusal can show.
  pass(week);
  // The player owns 30, so 11 is refused for its size and not for want of books.
  expect(told("6.125", book, 11)).toBe("放入数量有误");
  expect(told("6.125", book, 0)).toBe("放入数量有误");
  expect(told("6.125", 702_002, 1)).toBe("该物品无法放入宝库");
  expect(told("6.125", call, 1)).toBe("物品数量不足");
  expect(told("6.126", 702_002, 1)).toBe("宝库中没有这件物品");
  // Five puts use up the day's allowance, so the sixth fails; the refusals before them did not
  // count.
  for (let time = 0; time < 5; time++) expect(told("6.125", book, 1)).toBe("放入成功");
  expect(told("6.125", book, 1)).toBe("今日放入次数已用完");
  // 30 less the five that went in: no refused request took anything.
  expect(world.data.bag.getItemCountByBaseId(book)).toBe(25);
});

test("fragments lie apart, by tens; things go after a week, and the log tells of all", () => {
  settle();
  server.change(player => {
    fragments.of(player)[fragment] = 25;
    // The fragments were written straight into the server's data, so the client has to be told of
    // them by a message.
    player.send("3.42", { pieceid: fragment, finalcount: 25 });
  });
  open(SysRef.clanTreasury);
  putIn(2, 2);
  // Two units of ten leave 5 of the 25; the remainder is too small for another unit.
  expect([stockOf(fragment), SysRef.bagManager.getFragNum(fragment)]).toEqual([20, 5]);
  const { tabBagType, listGoods, labCount, listRec, labRecord } = treasury();
  tabBagType.selectedIndex = 2;
  // The label counts kinds, not pieces: 20 fragments of one kind take up one place of 50.
  expect([listGoods.array!.length, labCount.text]).toEqual([1, "1/50"]);
  server.change(player => enrich(Guild.of(player)!, [{ type: call, value: 3 }]));
  // The lines carry colour markup, which is stripped to compare the bare words.
  const lines = () => (listRec.array as { desc: string }[]).map(({ desc }) => desc.replace(/<[^>]*>/g, ""));
  // The screen shows no more than four lines, however long the log is.
  expect(lines()).toHaveLength(4);
  expect(lines().some(line => line.endsWith(" 家族联赛战利品获得高级招募令*3"))).toBe(true);
  expect(lines().some(line => line.includes("s1.晨星放入"))).toBe(true);
  // The next record must fall on another date, so that the log window makes a second box.
  pass(day);
  server.change(player => enrich(Guild.of(player)!, [{ type: call, value: 1 }]));
  tap(labRecord);
  const { vBox, panelLogs } = screenOf(SysRef.clanTreasuryLog);
  expect([vBox.children.length, panelLogs.height >= 223]).toEqual([2, true]);
  SysRef.clanTreasuryLog.closeMe();
  pass(week);
  // By now the fragments have outlived their time, and opening the treasury lists none.
  open(SysRef.clanTreasury).tabBagType.selectedIndex = 2;
  expect(listGoods.array).toEqual([]);
});
