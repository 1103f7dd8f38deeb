/*
 * Plays the raffle through its screen against a joined test server: cards are laid out for
 * lanterns, turned over and taken. The helpers open the hub and read what the page shows, while
 * some tests speak to the server directly or answer in its place. The later tests expect 3 cards
 * for the 3 lanterns they add, so each needs the lanterns of the earlier ones to be gone.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { raffle } from "#server/features/activities/raffle";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, ask, day, pass, screenOf, startScreens, takeRequests, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { huodongzi16UI } from "#ui/huodongzi16UI";
import { ItemGetPanel } from "../../../item/ItemGetPanel";
import { ManagerBase } from "../../../ManagerBase";
import "../FestActBManager";
import { QixiLootGift } from "./QixiLootGift";
import type { QixiLootManBox } from "./QixiLootManBox";
import { QixiLootReward } from "./QixiLootReward";

const LANTERN = 702051;
const SCROLL = 702020;

startScreens();
const hub = SysRef.festBAct;
const server = joinWorld(role, activities, raffle);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
server.change(player => player.wallet.set(WealthType.LEVEL, 30));
startActivity(server.world, 45096);
const count = (id: number) => server.player.bag.count(id);

function enter(): huodongzi16UI {
  hub.openMe();
  // Each call moves the clock by a second, and `cards` and `words` call this twice. They are
  // therefore no use for looking at a turning midway.
  pass(1000);
  return ManagerBase.getOpenedUI("huodongzi16") as huodongzi16UI;
}
/**
 * Cells beyond the length of the array hold no card and are cut off.
 */
const cards = () => (enter().listItemCard.cells as QixiLootManBox[]).slice(0, enter().listItemCard.array.length);
const faces = () => cards().filter(({ dataSource }) => dataSource?.prize).length;
const words = () => [enter().btnSure.label, enter().btnSure.disabled];

test("lanterns become cards, which are turned over one by one and taken", () => {
  expect([cards().length, words()]).toEqual([0, ["开奖", true]]);
  server.change(player => player.bag.add(LANTERN, 12));
  hub.closeMe();
  // Twelve lanterns lay out no more than 8 cards.
  expect([cards().length, faces(), words()]).toEqual([8, 0, ["开奖", false]]);

  // With the chance fixed, each card yields one scroll, so the counts below are exact.
  setChance(() => 0);
  const { btnSure } = enter();
  tap(btnSure);
  pass(700);
  tapAtOnce(btnSure);
  // While the cards turn, another press is refused. The lanterns are paid already, 12 - 8 = 4, but
  // the scrolls are not in the bag yet.
  expect([message.mock.lastCall, count(LANTERN), count(SCROLL)]).toEqual([["正在抽奖，请稍后"], 4, 0]);
  pass(3000);
  expect([faces(), words()]).toEqual([8, ["领取", false]]);
  tap(btnSure);
  pass(500);
  ItemGetPanel.getMe().closeMe();
  // Taking brings the 8 scrolls, and the 4 lanterns left make the next cards.
  expect([count(SCROLL), cards().length, words()]).toEqual([8, 4, ["开奖", false]]);

  tap(enter().labReward);
  expect(screenOf(QixiLootReward.getMe()).listSelfLog.array).toHaveLength(8);
  QixiLootReward.getMe().closeMe();
  tap(enter().btnGift);
  expect(screenOf(QixiLootGift.getMe()).listCard.array).toHaveLength(1);
});

test("results say what waits, also when the pools are told later, or only some of them", () => {
  const result = { maincmd: 28, subcmd: 125 };
  server.change(player => player.bag.add(LANTERN, 3));
  const { btnSure, listItemCard } = enter();
  // Keeps two requests from the server, so that the test can give the answers itself and choose
  // their order.
  vi.spyOn(server, "ask").mockReturnValueOnce().mockReturnValueOnce();
  tap(btnSure);
  answer("2.6", { ...result, items: [{ itemid: SCROLL, itemcount: 1 }] });
  pass(1000);
  answer("28.126", { syncInfos: [{ qxzqtype: 3 }] });
  // The news of the pools must not wipe out the card that waits to be taken.
  expect([listItemCard.array.length, btnSure.label]).toEqual([1, "领取"]);
  // Drops the requests recorded so far, so that only the taking is compared below.
  takeRequests();
  tap(btnSure);
  expect(takeRequests()).toEqual([["28.125", { opttype: 1, qxzqtype: 0 }]]);
  answer("2.6", { ...result, code: 6, parm1: 1 });
  // The server never saw the draw, so the 3 lanterns are still there to make cards.
  expect([listItemCard.array.length, btnSure.label]).toEqual([3, "开奖"]);
});

test("whoever leaves while cards are turned finds them open; what nobody takes comes by mail", () => {
  server.change(player => player.bag.add(LANTERN, 3));
  tap(enter().btnSure);
  // Short enough to leave midway: in the first test the cards still turn after 700.
  pass(300);
  hub.closeMe();
  expect([faces(), words()]).toEqual([3, ["领取", false]]);
  // Asks past the page, to see that the server itself refuses a draw while prizes wait.
  ask("28.125", { opttype: 0, qxzqtype: 0 });
  expect(message).toHaveBeenLastCalledWith("请先领取上次的奖励");
  pass(7 * day);
  expect(mailbox.of(server.player).letters.find(({ title }) => title === "放灯奖励")?.things).toHaveLength(3);
  ask("28.125", { opttype: 1, qxzqtype: 0 });
  expect(message).toHaveBeenLastCalledWith("活动未开启");
});

test("cards of a pool that the player has left meanwhile wait there", () => {
  server.change(player => player.bag.add(LANTERN, 3));
  const { btnSure, tabType, listItemCard } = enter();
  server.isLate = true;
  // Both presses come before the late answer, so the result arrives when the second pool is shown.
  tap(btnSure, tabType.items[1]);
  server.isLate = false;
  pass(100);
  expect([listItemCard.array.length, btnSure.label, btnSure.disabled]).toEqual([0, "开奖", true]);
  tap(tabType.items[0]);
  expect([listItemCard.array.length, btnSure.label, btnSure.disabled]).toEqual([3, "领取", false]);
});
