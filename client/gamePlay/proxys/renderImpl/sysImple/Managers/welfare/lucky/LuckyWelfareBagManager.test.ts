/*
 * Plays the lucky bags against a server in the same process: opening floor by floor, taking a
 * prize, the mail at the end, lost or early messages, the shared rewards and the time label. The
 * tests share one player and one clock, so cards and days carry over from one to the next. Some
 * tests let the real server answer, while others hold back what the client sends and feed in the
 * answers by hand to get an exact order of messages.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { emDezhouRet } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities, endActivity, startActivity } from "#server/features/activities/activities";
import { packs } from "#server/features/activities/packs";
import { luckyBags } from "#server/features/luckyBags";
import { role } from "#server/features/role";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import { answer, day, open, pass, screenOf, standIn, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { fudai3UI } from "#ui/fudai3UI";
import type { RewardLine } from "../../activity/GoalCell";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ManagerBase } from "../../ManagerBase";
import { partsOf } from "../../Others/ListCell";
import { LuckyWelfareBagLog } from "./LuckyWelfareBagLog";
import "./LuckyWelfareBagManager";
import { LuckyWelfareBagRwdPanel } from "./LuckyWelfareBagRwdPanel";

const CARD = 702_041;
const PACK = 1_700_101;

startScreens();
standIn({ actEntranceManager: { setBtnState() {}, hideByCmder() {} } });
const server = joinWorld(role, activities, packs, luckyBags);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
// Started before every test, because one of them ends 17001 and lets two days pass. Clearing the
// spy keeps the messages of earlier tests out of the expectations.
beforeEach(() => {
  for (const id of [17001, 17094, 17098]) startActivity(server.world, id);
  pass(500);
  message.mockClear();
});

const hub = () => screenOf(SysRef.luckyWelfareBagManager);
interface FloorParts {
  listGoods: List;
  btnGetPrize: Button;
}
/**
 * Floors and places count from 1 as the player sees them, while cells count from 0.
 */
const floor = (number: number) => partsOf<FloorParts>(hub().listItems.getCell(number - 1)!);
const bag = (number: number, place: number) =>
  partsOf<{ imgBack: Container }>(floor(number).listGoods.getCell(place - 1)!).imgBack;
const cards = () => server.player.bag.count(CARD);

test("a bag on each floor, and the prize of one of them", () => {
  // Fixes the draw, so that the prizes below can be named exactly.
  setChance(() => 0);
  server.give(`${CARD}_4`);
  open(SysRef.luckyWelfareBagManager);
  // Nothing is opened yet: floor 1 has no prize to take and its bags are bright, while those of
  // floor 2 are grey.
  expect([floor(1).btnGetPrize.disabled, bag(1, 1).gray, bag(2, 1).gray]).toEqual([true, false, true]);
  // With no floor opened floor 1 is next, so floor 3 brings the message instead of a request.
  tap(bag(3, 1));
  expect(message).toHaveBeenLastCalledWith("请先打开上一个福袋");
  // the second finger finds the next floor's bag under it when the first one is open
  const [first, other] = [bag(1, 2), bag(1, 4)];
  tap(first, other);
  tapAtOnce(other);
  pass(2000);
  // Three taps have cost one of the four cards. The chosen bag no longer shows its closed side,
  // and the other one is grey because floor 1 isn't next any more.
  expect([cards(), floor(1).btnGetPrize.disabled, bag(1, 2).visible, bag(1, 4).gray]).toEqual([3, false, false, true]);
  tap(bag(2, 1));
  pass(2000);
  expect(server.player.wallet.get(WealthType.WELFARE)).toBe(30);
  tap(bag(3, 1));
  pass(2000);
  // the next one costs more than he has
  tap(bag(4, 1));
  pass(2000);
  // Floors 2 and 3 have used up the remaining three cards, so the tap on floor 4 opened nothing
  // and there is no prize to take there.
  expect([cards(), floor(4).btnGetPrize.disabled]).toEqual([0, true]);
  hub().listItems.scrollTo(0);

  const gold = server.player.wallet.get(WealthType.GOLD);
  tap(floor(2).btnGetPrize);
  tap(screenOf(LuckyWelfareBagRwdPanel.getMe()).btnSure);
  ItemGetPanel.getMe().closeMe();
  expect(server.player.wallet.get(WealthType.GOLD)).toBe(gold + 40_000);
  // Taking the prize of floor 2 ends the whole climb. Floor 1 is closed again too, and its own
  // prize is gone.
  expect([floor(1).btnGetPrize.disabled, bag(1, 2).visible]).toEqual([true, true]);
  tap(hub().btnLookLog);
  expect(screenOf(LuckyWelfareBagLog.getMe()).listSelfLog.array).toMatchObject([{ name: "金币*40000" }]);
});

test("whoever takes no prize before the end gets that of his highest bag by mail", () => {
  setChance(() => 0);
  server.give(`${CARD}_4`);
  open(SysRef.luckyWelfareBagManager);
  for (const number of [1, 2]) {
    tap(bag(number, 1));
    pass(2000);
  }
  endActivity(server.world, 17001);
  pass(2 * day);
  const things = [{ type: 701_001, value: 40_000 }];
  // Two floors were opened, but the mail holds a single prize.
  expect(mailbox.of(server.player).letters).toMatchObject([{ title: "福袋奖励", things }]);
});

test("a tap that was lost with the connection doesn't keep him from the next one", () => {
  server.give(`${CARD}_1`);
  open(SysRef.luckyWelfareBagManager);
  const before = cards();
  // Swallows just one send, so the tap is lost on its way and the next one gets through again.
  vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockImplementationOnce(() => {});
  tap(bag(1, 2));
  expect(cards()).toBe(before);
  // Without this message between the two taps, the client would still be waiting for the answer to
  // the first.
  answer("2.47", {});
  tap(bag(1, 3));
  expect(cards()).toBe(before - 1);
});

test("the next floor can be opened as soon as the server has told of the last one", () => {
  open(SysRef.luckyWelfareBagManager);
  // Nothing reaches the server in this test. The spy records the requests, and the answers are
  // written out below.
  const send = vi.spyOn(ACGRender.net!, "checkSendSes2Srv").mockImplementation(() => {});
  const item = { itemid: 701_001, itemcount: 1 };
  // Without any datas no floor is opened, so the test begins at floor 1 whatever the tests before
  // it have left.
  answer("28.61", {});
  tap(bag(1, 2));
  // the result may come first
  answer("2.6", { maincmd: 28, subcmd: 63, code: emDezhouRet.EC_OPENED });
  // The result has come but not yet the data, so floor 1 still looks like the next one. This tap
  // must send nothing.
  tap(bag(1, 3));
  answer("28.61", { datas: [{ nIndex: 2, item }] });
  pass(2000);
  tap(bag(2, 1));
  // Two requests and no third: place 2 on floor 1 and place 1 on floor 2. The tap on place 3 is
  // missing, as it should be.
  expect(send.mock.calls.filter(([id]) => id === "28.62").map(([, body]) => body)).toEqual([{ nPos: 2 }, { nPos: 1 }]);
  // The connection is shared by the tests, and the later ones need real sending again.
  send.mockRestore();
});

test("what all have gathered brings rewards, some of them for who has paid", () => {
  pass(day);
  open(SysRef.luckyWelfareBagManager);
  tap(hub().btnSvrPoint);
  pass(1000);
  const { lisgRwd } = ManagerBase.getOpenedUI("fudai3") as fudai3UI;
  const states = () => (lisgRwd.array as RewardLine[]).map(({ canGet }) => canGet);
  // Before the purchase, a single one of the shared rewards can be claimed.
  expect(states().filter(Boolean)).toHaveLength(1);
  server.buy(PACK);
  expect(cards()).toBe(8);
});

test("the shared rewards call when the list of activities says so", () => {
  open(SysRef.luckyWelfareBagManager);
  const calls = [1, 0].map(hasdot => {
    // The dot is switched for 17098 alone and stays 0 for the other two, so the change of the
    // picture can come from nowhere else.
    const infos = [17001, 17094, 17098].map(subid => ({ subid, isopen: 1, hasdot: subid === 17098 ? hasdot : 0 }));
    tell("28.20", { mainid: 17, infos });
    return hub().imgTip.visible;
  });
  expect(calls).toEqual([true, false]);
});

test("its time is that of the activity, whatever the server says of the whole family", () => {
  // This message names the family without giving any times, and the label must still show days and
  // hours.
  answer("28.4", { infos: [{ mainid: 17 }] });
  open(SysRef.luckyWelfareBagManager);
  expect(hub().labTime.text).toMatch(/^\d天\d+小时$/);
});
