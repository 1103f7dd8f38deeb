/*
 * Plays the rose event from end to end: client screens are tapped while server features answer
 * them in the same process. The helpers at the top bring in other players, start the event and
 * read what somebody was sent. Time moves on by pass, so a test has to let some pass between a tap
 * and the check of its result. The tests cover the level limit, giving, answering a gift,
 * refusals, gifts that gather while a player is away, and the course of a season.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { pbSendFlowerRet as codes } from "#messages/codes";
import { WealthType } from "#server/feature";
import { activities } from "#server/features/activities/activities";
import { common } from "#server/features/common";
import { strangersOf } from "#server/features/contests/strangers";
import { developers } from "#server/features/developers";
import { role } from "#server/features/role";
import { roses, startRoses } from "#server/features/roses/roses";
import { befriend } from "#server/features/social/acquaintance";
import { friends } from "#server/features/social/friends";
import { rankings } from "#server/features/social/rankings";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { SysRef } from "#sys/SysRef";
import {
  answer,
  ask,
  day,
  know,
  open,
  pass,
  screenOf,
  standIn,
  startScreens,
  tap,
  tapAtOnce,
  tell,
} from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { openNews } from "../../../Others/atHome";
import { GameAction } from "../../../Others/GameAction";
import { partsOf } from "../../../Others/ListCell";
import { RDBinder } from "../../../Others/RDBinder";
import { RDType } from "../../../Others/RDType";
import type { TabEntry } from "../../listTabs";
import "../FestActManager";
import { RoseBackTip } from "./RoseBackTip";
import { RosePalPanel } from "./RosePalPanel";
import { RoseRwdPanel } from "./RoseRwdPanel";
import { RoseUsePanel } from "./RoseUsePanel";
import "./RoseAct";

const ROSE = 702015;
/**
 * Running this action opens RoseUsePanel, as the tests show by reading that panel right after it.
 */
const SEND = 116;
const minute = 60_000;

startScreens();
know(RosePalPanel, RoseUsePanel);
const server = joinWorld(role, activities, common, developers, friends, rankings, roses);
tell("baseLoadingOk");
/**
 * One spy serves the whole run, so the tests look at the last call and not at the number of calls.
 */
const message = vi.spyOn(SendMsgTools, "message");
const { festActManager: fair, roseAct } = SysRef;
// Level 60 is the lowest that may take part. Tests that lower it and go on giving have to raise it
// again.
server.change(player => player.wallet.set(WealthType.LEVEL, 60));

const count = (): number => server.player.bag.count(ROSE);
/**
 * A list can hold more cells than it has data, so only the cells that stand for an entry are read.
 */
const rows = <Parts extends object>({ cells, array }: { cells: readonly Container[]; array: readonly unknown[] }) =>
  cells.slice(0, array.length).map(cell => partsOf<Parts>(cell));

/** Somebody else who can get roses. */
function meet(name: string, level = 60): Neighbour {
  const other = server.join(name);
  server.world.change(() => other.player.wallet.set(WealthType.LEVEL, level));
  other.hear();
  return other;
}

/** Starts the event and opens its page. */
function begin() {
  // The pauses let the client hear of the event before the hub is opened, and the hub build its
  // tabs before they are read. The check also makes sure that roses are the hub's only tab.
  startRoses(server.world);
  pass(100);
  open(fair);
  pass(500);
  expect((fair.ActList!.array as TabEntry[]).map(({ tpl }) => tpl.btnRes)).toEqual(["tab_meigui.png"]);
  return screenOf(roseAct);
}

/** What another player has heard of roses that he got. */
const gifts = (other: Neighbour) =>
  other
    .hear()
    .filter(([id]) => id === "16.72")
    .map(([, body]) => body as netData.pb520GotMeili);

test("whoever is too young to give roses sees nothing of them until he has grown up", () => {
  const setLevel = (level: number): void => server.change(player => player.wallet.set(WealthType.LEVEL, level));
  // 59 is one below the limit. The event already runs on the server, but the client learns of no
  // season until the level reaches 60.
  setLevel(59);
  startRoses(server.world);
  pass(100);
  expect([fair.actIsOpen, roseAct.version]).toEqual([false, 0]);
  setLevel(60);
  pass(100);
  expect([fair.actIsOpen, roseAct.version > 0]).toEqual([true, true]);
});

test("a friend gets roses, and both rise in the rankings", () => {
  const other = meet("晚霞");
  server.world.change(() => befriend(server.player, other.player));
  server.give(`${ROSE}_10`);
  const ui = begin();
  expect([RDBinder.tipType(RDType.FEST), ui.labTickAct.text, ui.myClanRank.text, ui.labMyVal.text]).toEqual([
    true,
    "11天11小时",
    "未上榜",
    "0",
  ]);

  GameAction.doAction(SEND);
  pass(500);
  const panel = screenOf(RoseUsePanel.getMe());
  // Without an ID the panel only complains and stays open, so the same panel is used for the rest
  // of the test.
  tap(panel.btnDone);
  expect(message).toHaveBeenLastCalledWith("请输入玩家ID");
  for (let more = 0; more < 3; more++) tap(panel.btnAdd);
  // The amount starts at 1, so three taps make 4 of the 10 roses in the bag.
  expect([panel.labNum.text, panel.labNumKey.text]).toEqual(["赠送数量：10/4", "10"]);
  tap(panel.btn);
  pass(500);
  const pals = screenOf(RosePalPanel.getMe());
  expect(pals.labNum.text).toBe("好友数：1/50");
  tap(rows<{ btnAdd: Container }>(pals.listFriend)[0].btnAdd);
  pass(500);
  // Choosing a friend fills in the ID and closes the list, while the panel below stays open.
  expect([panel.inputWords.text, RosePalPanel.getMe().isOpen]).toEqual([String(other.player.id), false]);
  tap(panel.btnDone);
  pass(500);
  // 10 roses less the 4 given leave 6.
  expect([count(), RoseUsePanel.getMe().isOpen, message.mock.lastCall]).toEqual([6, false, ["赠送成功"]]);
  expect(gifts(other)).toMatchObject([{ whosend: server.player.id, sender: "s1.晨星", num: 4 }]);

  // The page wasn't reopened: the answer to the gift made it ask for both rankings again.
  const [first] = rows<{ name: Label; val: Label }>(ui.listRank);
  expect([first.name.text, first.val.text, ui.labRank2.text, ui.lanMyval2.text]).toEqual(["s1.晚霞", "4", "1", "4"]);
  ui.tabType.selectedIndex = 1;
  tap(ui.btnRwd);
  pass(500);
  const prizes = screenOf(RoseRwdPanel.getMe());
  // The prize window opens on the tab chosen on the page. The giver has a place there and sees his
  // own prizes; among those who got roses he has none, so that list is hidden.
  expect([prizes.tabType.selectedIndex, prizes.listMyItem.visible, prizes.listRank.array.length]).toEqual([1, true, 6]);
  prizes.tabType.selectedIndex = 0;
  expect([prizes.labRank.text, prizes.listMyItem.visible]).toEqual(["未上榜", false]);
});

test("on a slow line as many are given as were there when the player pressed", () => {
  const other = meet("晚霞");
  begin();
  server.give(`${ROSE}_10`);
  GameAction.doAction(SEND);
  pass(500);
  const { btnDone, btnAdd } = screenOf(RoseUsePanel.getMe());
  RoseUsePanel.getMe().setFriend(other.player.id);
  // Answers are held up from here on, so the tap on btnAdd falls between pressing btnDone and the
  // end of the giving. The amount of 1 must have been fixed by then.
  server.isLate = true;
  tap(btnDone);
  tapAtOnce(btnAdd);
  server.isLate = false;
  pass(500);
  expect(gifts(other)).toMatchObject([{ num: 1 }]);
});

test("whoever gets roses is told at home, and sends some back", () => {
  // Stands in for the home screen, where news of gifts is offered; openNews then opens the tip.
  standIn({ actEntranceManager: { isOpen: true }, funEntranceManager: { offerNews: openNews } });
  const other = meet("晚霞");
  startRoses(server.world);
  server.world.change(() => other.player.bag.add(ROSE, 9));
  // what comes one by one is told at once
  for (const num of [1, 3, 5]) other.ask("16.67", { targetonlyid: server.player.id, num });
  pass(5000);
  const tip = screenOf(RoseBackTip.getMe());
  // Three gifts of 1, 3 and 5 come as one window with their sum, 9. The tags are stripped so that
  // only the text is compared.
  expect(tip.htmlDesc.html.replace(/<[^>]+>/g, "")).toContain("s1.晚霞送给你9朵玫瑰");
  tap(tip.btnDone);
  // With no roses in the bag the tip stays open, so the same button works once there are 2.
  expect([message.mock.lastCall, RoseBackTip.getMe().isOpen]).toEqual([["没有可赠送道具，无法回赠"], true]);
  server.give(`${ROSE}_2`);
  tap(tip.btnDone);
  pass(500);
  const panel = screenOf(RoseUsePanel.getMe());
  expect([panel.inputWords.text, RoseBackTip.getMe().isOpen]).toEqual([String(other.player.id), false]);
  tap(panel.btnDone);
  pass(500);
  // One of the 2 roses went back, in a single message.
  expect([count(), gifts(other).length]).toEqual([1, 1]);
  // the next time nobody is named
  GameAction.doAction(SEND);
  pass(500);
  expect(panel.inputWords.text).toBe("");
});

test("what can't be given stays", () => {
  const [near, newcomer] = [meet("晚霞"), meet("新人", 59)];
  server.give(`${ROSE}_5`);
  // msgByOper is replaced so that answer codes land in this array. give takes the newest one out
  // again, and returns undefined if no answer came.
  const results: number[] = [];
  const told = vi.spyOn(SendMsgTools, "msgByOper").mockImplementation((_, code) => void results.push(code));
  const give = (targetonlyid: number, num = 1) => {
    ask("16.67", { targetonlyid, num });
    pass(100);
    return results.pop();
  };
  // The event doesn't run yet. After the next request it does, and the same player can be named
  // without this code.
  expect(give(near.player.id)).toBe(codes.EC_NOOA);
  ask("9.9", { nIndex: 156, szinput: "" });
  // The bag holds 5 roses: 6 are too many, and 0 or a negative amount is refused with the same
  // code. A player below level 60 is answered like an ID that doesn't exist.
  expect([
    give(server.player.id),
    give(newcomer.player.id),
    give(987_654),
    give(near.player.id, 6),
    give(near.player.id, 0),
    give(near.player.id, -3),
  ]).toEqual([
    codes.EC_NOSELF,
    codes.EC_NOTARGET,
    codes.EC_NOTARGET,
    codes.EC_NOITEM,
    codes.EC_NOITEM,
    codes.EC_NOITEM,
  ]);
  // The giver's own level counts too. None of the refusals has cost a rose or told the other
  // player anything.
  server.change(player => player.wallet.set(WealthType.LEVEL, 59));
  expect([give(near.player.id), count(), gifts(near)]).toEqual([codes.EC_LEVEL, 5, []]);
  told.mockRestore();

  GameAction.doAction(SEND);
  pass(500);
  const panel = screenOf(RoseUsePanel.getMe());
  panel.inputWords.text = String(newcomer.player.id);
  tap(panel.btnDone);
  pass(100);
  expect([message.mock.lastCall, RoseUsePanel.getMe().isOpen]).toEqual([["玩家ID错误或受赠玩家等级不足60级"], true]);
  // whoever closes the window before the answer gives nothing
  server.change(player => player.wallet.set(WealthType.LEVEL, 60));
  pass(1000);
  panel.inputWords.text = String(near.player.id);
  // Swallows the panel's question about the ID, so that its answer can be given by hand after the
  // window is closed.
  vi.spyOn(server, "ask").mockReturnValueOnce();
  tap(panel.btnDone);
  RoseUsePanel.getMe().closeMe();
  answer("16.70", { rargetonlyid: near.player.id, hasplayer: true });
  pass(500);
  expect(count()).toBe(5);
});

test("roles that nobody plays and players of other servers send some back, and who was away hears of all at once", () => {
  // A fixed chance makes the number of roses sent back the same in each run.
  setChance(() => 0.5);
  startRoses(server.world);
  const idle = server.world.createRole("", "s1.闲人", 1)!;
  const [stranger] = strangersOf(server.world);
  server.give(`${ROSE}_30`);
  for (const [targetonlyid, num] of [
    [idle.id, 9],
    [stranger.id, 11],
    [idle.id, 2],
  ])
    ask("16.67", { targetonlyid, num });
  pass(20 * minute);
  const ui = begin();
  // 9, 11 and 2 roses were given, so 8 of 30 are left. Nothing has come back so far.
  expect([ui.labMyVal.text, count()]).toEqual(["0", 8]);
  fair.closeMe();
  // Without a connection the player counts as away, and what is sent back gathers until
  // roses.enter is called for him.
  server.player.connection = undefined;
  pass(20 * minute);
  const told = vi.spyOn(server.player, "send");
  server.world.change(() => roses.enter(server.player));
  expect(told).toHaveBeenLastCalledWith(
    "16.72",
    expect.objectContaining({ num: 6, sender: expect.stringMatching(/等2人$/) }),
  );
  // Entering a second time sends nothing more: the gathered gifts were used up by the first
  // message.
  server.world.change(() => roses.enter(server.player));
  expect(told.mock.calls.filter(([id]) => id === "16.72")).toHaveLength(1);
});

test("a season comes by itself on servers that are old enough, and its end brings the prizes", () => {
  const letters = () => mailbox.of(server.player).letters.filter(({ title }) => title.includes("玫瑰"));
  pass(6 * day);
  expect(roseAct.version).toBe(0);
  // the hub asks for the event as soon as it hears which activities run
  const heard = server
    .join("晚霞")
    .hear()
    .map(([id]) => id);
  // indexOf finds the first arrival of each message, so this compares when they first came, not
  // how often.
  expect(heard.indexOf("28.91")).toBeLessThan(heard.indexOf("28.4"));
  // Day 33 in all. The season runs by then, still runs on day 39 and is over on day 40.
  pass(27 * day);
  expect(roseAct.version).toBeGreaterThan(0);
  const other = meet("晚霞");
  server.give(`${ROSE}_999`);
  ask("16.67", { targetonlyid: other.player.id, num: 999 });
  ask("16.1", { _type: 23 });
  pass(6 * day);
  expect([roseAct.version > 0, letters()]).toEqual([true, []]);
  pass(day);
  // The giver gets the letter of one ranking and the receiver that of the other. A day later no
  // second letter has come.
  expect([roseAct.version, letters().map(({ title }) => title)]).toEqual([0, ["玫瑰佳节·鲜花榜"]]);
  expect(mailbox.of(other.player).letters.map(({ title }) => title)).toEqual(["玫瑰佳节·魅力榜"]);
  pass(day);
  expect(letters()).toHaveLength(1);
});
