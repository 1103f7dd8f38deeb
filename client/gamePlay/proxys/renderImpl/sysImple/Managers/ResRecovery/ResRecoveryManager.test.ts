/*
 * Plays the recovery screen against a joined test server, from a missed day to the rewards in the
 * purse. The setup below runs once, so both tests share one server and its clock, and the steps
 * inside the first test build on each other: what is taken back on the free tab is also gone on
 * the paid one. The second test joins a player of its own and reads the message sent to him
 * instead of the screen.
 */
import { expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { WealthType } from "#server/feature";
import { adventure } from "#server/features/adventure/adventure";
import { progress } from "#server/features/adventure/progress";
import { dailyInstances } from "#server/features/dailyInstances";
import { role } from "#server/features/role";
import { climbTo, tower } from "#server/features/tower";
import { recovery } from "#server/features/welfare/recovery";
import { SysRef } from "#sys/SysRef";
import { day, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "../combat/CombatInfoManager";
import "../dailyIns/DailyInsManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import "../practice/PracticeTowerManager";
import "../training/TrainingManager";
import "./ResRecoveryManager";

/** A level at which the tower is open, and divination isn't. */
const LEVEL = 20;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, adventure, dailyInstances, tower, recovery);
tell("baseLoadingOk");
server.change(player => {
  player.wallet.set(WealthType.LEVEL, LEVEL);
  progress.of(player).stage = 24;
  climbTo(player, 3, 5);
});

const list = () => screenOf(SysRef.resRecovery).listItem;
/**
 * The titles are compared as plain text, so the colour and size tags are stripped from the html.
 */
const texts = () => list().cells.map(cell => Reflect.get(cell.getChildByName("name")!, "html").replace(/<[^>]+>/g, ""));
const button = (place: number) => list().cells[place].getChildByName("btnGet") as Container & { label: string };
/**
 * Gold comes first and ingots second; the expectations below rely on this order.
 */
const purse = (): number[] => [WealthType.GOLD, WealthType.YB].map(type => server.player.wallet.get(type));
/**
 * Taking something back opens the panel of received items, which is closed again so that the next
 * press starts from the bare screen.
 */
function press(place: number): void {
  tap(button(place));
  pass(500);
  ItemGetPanel.getMe().closeMe();
  pass(500);
}

test("what was left unplayed yesterday comes back, half of it for nothing and all for ingots", () => {
  open(SysRef.resRecovery);
  expect(texts()).toEqual([]);
  pass(2 * day);
  open(SysRef.resRecovery);
  expect(texts()).toEqual([expect.stringMatching(/快速作战.*找回1次/), expect.stringMatching(/试炼之塔.*找回3次/)]);
  const [gold] = purse();
  press(0);
  // half of two hours of the hunt
  expect(purse()[0]).toBe(gold + 20_000);
  // what is used up goes to the end
  expect([texts()[0], button(1).label]).toEqual([expect.stringMatching(/试炼之塔/), "已找回"]);

  // One time costs 10 ingots, so 19 pay for one time but not for two.
  server.change(player => player.wallet.set(WealthType.YB, 19));
  tap(screenOf(SysRef.resRecovery).tabRecoveryType.items[1]);
  const [before] = purse();
  // The tower is in the first row here too, since the hunt was used up on the free tab.
  press(0);
  expect(purse()).toEqual([before + 1450, 9]);
  // Two times are left, but 9 ingots are too few, so neither gold nor ingots change.
  press(0);
  expect(purse()).toEqual([before + 1450, 9]);
});

test("whoever stays away for days has missed one whole day", () => {
  const { player } = server.join("晚霞");
  server.world.change(() => player.wallet.set(WealthType.LEVEL, LEVEL));
  server.world.leave(player);
  pass(3 * day);
  const back = server.join("晚霞").hear();
  const [, { infos }] = back.find(([id]) => id === "2.124") as [string, netData.pbSyncZiyuanzhaohuiData];
  // Type 9 is the fast hunt. Its total is 1 after three days away, so missed days don't add up.
  expect(infos.map(({ nType, nTotal }) => [nType, nTotal])).toEqual([[9, 1]]);
});
