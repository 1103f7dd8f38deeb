/*
 * Runs the real FriendManager and its window against a server in the same process, and checks
 * three sides at once: what the player sees and is told, what the other players hear, and what the
 * server keeps. Neighbours act by sending raw requests with `ask` and read their messages with
 * `hear`, while `pass` moves the time on. Server, player, panel and message spy are shared by the
 * whole module, yet the expected counts start from an empty list of friends, so a test must not
 * build on what an earlier one left behind.
 */
import { expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { seconds, WealthType } from "#server/feature";
import { rename } from "#server/features/rename";
import { role } from "#server/features/role";
import { settings } from "#server/features/settings";
import { chat } from "#server/features/social/chat";
import { friends } from "#server/features/social/friends";
import { friendsOf } from "#server/features/social/friendships";
import { gifts } from "#server/features/social/gifts";
import { recommendations } from "#server/features/social/recommendations";
import { SysRef } from "#sys/SysRef";
import { answer, day, pass, screenOf, startScreens, takeRequests, tap, tapAtOnce, tell } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import "../funcOpen/FuncOpenManager";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { FriendAddPanel } from "./FriendAddPanel";
import { FriendEvent } from "./FriendEvent";
import "./FriendManager";
import { RelationCell } from "./RelationCell";
import { RelationType } from "./RelationType";

/**
 * Positions of the tabs, in the order of the manager's `_indexTypes`; `openByTab` takes these and
 * not a RelationType.
 */
const [FRIENDS, APPLICANTS, GIFTS, BLOCKED] = [0, 1, 2, 3];
/**
 * Values of `btType` in an add request. In a delete request the same numbers end a friendship,
 * unblock or reject, so ASK also stands for ending one.
 */
const [ASK, BLOCK, ACCEPT] = [0, 1, 2];
/**
 * In milliseconds, as `pass` takes them.
 */
const hour = 3_600_000;

startScreens();
const server = joinWorld(role, settings, rename, chat, friends, gifts, recommendations);
tell("baseLoadingOk");
const message = vi.spyOn(SendMsgTools, "message");
/**
 * Empties the record as it reads it, so each call gives only the messages since the last one. A
 * bare `told()` throws away what a test doesn't want to see.
 */
const told = (): string[] => message.mock.calls.splice(0).map(([text]) => text);
const me = server.player;
server.change(player => player.wallet.set(WealthType.LEVEL, 30));

/**
 * Never goes back to 0, so names differ across all tests of the module.
 */
let count = 0;
/** Somebody whom nobody knows yet. */
function meet(level = 20): Neighbour {
  const other = server.join(`路人${count++}`);
  server.change(() => other.player.wallet.set(WealthType.LEVEL, level));
  // Drops what was heard on joining, so that a test can compare the next `hear` as a whole.
  other.hear();
  return other;
}

function befriend(...others: Neighbour[]): void {
  for (const other of others) {
    // The other side asks by id, and the player then accepts by name.
    other.ask("10.3", { btType: ASK, dwOnlyId: me.id });
    SysRef.friendManager.addRelationReq(ACCEPT, other.player.role.name);
  }
  pass(100);
  told();
}

const panel = SysRef.friendManager;

/** Opens a list, and tells who stands there and with what words. */
function look(tab: number): string[] {
  panel.openByTab(tab);
  const { listFriends, listApp, listGifts, listBlocked } = screenOf(panel);
  const list = [listFriends, listApp, listGifts, listBlocked][tab];
  // Reads the drawn cells rather than the array, so the order and the words on the screen are
  // tested too. Not every cell has `labOffT`: a friend gives "name(在线)", a blocked player just the
  // name.
  return list.cells.map(cell => {
    const { labName, labOffT } = partsOf<{ labName: Label; labOffT?: Label }>(cell);
    return labName.text + (labOffT?.text ?? "");
  });
}
const press = (cell: Container | undefined, button: string): void => tap(Reflect.get(partsOf(cell!), button));

test("a request that is answered by a request is a friendship, which both have and either can end", () => {
  const other = meet();
  // Cuts the three characters of the server's prefix, such as "s1.", which cells and messages
  // leave out.
  const name = other.player.role.name.slice(3);
  panel.addRelationReq(ASK, other.player.role.name);
  pass(100);
  expect(told()).toEqual(["好友申请已发送"]);
  expect(other.hear()).toMatchObject([["10.8", { btType: 2, friendinfo: { szName: "s1.晨星", dwLevel: 30 } }]]);
  // No ACCEPT is sent here: a second ASK in the other direction is enough.
  other.ask("10.3", { btType: ASK, szName: me.role.name });
  pass(100);
  expect(told()).toEqual([`${name}与你成为了好友`]);
  expect(look(FRIENDS)).toEqual([`${name}(在线)`]);
  expect(friendsOf(other.player)).toEqual([me.id]);
  // A further request between friends is refused.
  other.ask("10.3", { btType: ASK, dwOnlyId: me.id });
  expect(other.hear().at(-1)).toMatchObject(["2.6", { code: 6 }]);

  const { btnDelFriend, listFriends } = screenOf(panel);
  tap(btnDelFriend);
  expect(btnDelFriend.label).toBe("取消删除");
  // The button above only switches the mode and its label; the request itself ends the friendship,
  // with ASK as its 0.
  panel.delRelationReq(ASK, other.player.role.name, other.player.id);
  pass(100);
  expect([listFriends.array, friendsOf(other.player), told()]).toEqual([[], [], [`${name}与你不再是好友`]]);
  // 10.9 takes the player off the other's list, and 10.27 brings the event that is told by name.
  expect(other.hear().map(([id]) => id)).toEqual(["10.9", "10.27"]);
});

test("friends hear who comes, goes, rises or has a new name", () => {
  const [near, far] = [meet(20), meet(90)];
  befriend(near, far);
  const names = [near, far].map(({ player }) => player.role.name.slice(3));
  // Among those who are there, the higher level comes first: 90 before 20.
  expect(look(FRIENDS)).toEqual([`${names[1]}(在线)`, `${names[0]}(在线)`]);
  server.world.leave(far.player);
  pass(5 * hour);
  // Being there counts for more than level, so 20 now stands before 90.
  expect(look(FRIENDS)).toEqual([`${names[0]}(在线)`, `${names[1]}(5小时前)`]);
  server.change(() => near.player.wallet.set(WealthType.LEVEL, 21));
  near.ask("2.55", { newname: "改名客" });
  pass(100);
  expect(look(FRIENDS)).toEqual(["改名客(在线)", `${names[1]}(5小时前)`]);
  expect(screenOf(panel).listFriends.array).toMatchObject([{ dwLevel: 21 }, { dwLevel: 90 }]);
  server.join(names[1]);
  pass(100);
  expect(look(FRIENDS)).toEqual([`${names[1]}(在线)`, "改名客(在线)"]);
  // some servers only say that he has gone
  answer("10.27", { onlineState: FriendEvent.OFFLINE, dwOnlyId: far.player.id });
  // He is found by his id alone, and keeps his level of 90. The missing name does no harm: `news`
  // has no text for OFFLINE, so the optional call doesn't even evaluate its argument.
  expect(screenOf(panel).listFriends.array).toMatchObject([{ btState: 1 }, { dwLevel: 90, btState: 0 }]);
});

// Each row falls into another unit: 3540 seconds are still minutes, 18000 are hours, and of 259205
// the last 5 are dropped.
test.each([
  [59 * 60, "59分钟前"],
  [5 * 3600, "5小时前"],
  [3 * 86_400 + 5, "3天前"],
])("who was there %i seconds ago was there %s", (ago, text) => {
  expect(RelationCell.getOffTStr(seconds() - ago)).toBe(text);
});

test("applicants are answered one by one, or all at once", () => {
  const others = [meet(), meet(), meet(), meet()];
  for (const other of others) other.ask("10.3", { btType: ASK, dwOnlyId: me.id });
  expect(look(APPLICANTS)).toHaveLength(4);
  const { listApp, btnAgree } = screenOf(panel);
  expect([RDBinder.tipType(RDType.FRIEND), RDBinder.getTypeDesc(RDType.FRIEND_APP)]).toEqual([true, "4"]);
  press(listApp.getCell(0), "btnReject");
  // The cell now shows the next applicant, and would ignore a press that follows too soon.
  pass(500);
  press(listApp.getCell(0), "btnAgree");
  expect([friendsOf(me).length, listApp.array.length]).toEqual([1, 2]);
  tap(btnAgree);
  // Of four applicants one was rejected and one accepted; the button takes the other two, which
  // makes three friends.
  expect([friendsOf(me).length, listApp.array, RDBinder.tipType(RDType.FRIEND)]).toEqual([3, [], false]);
});

test("friends send each other a gift a day, which waits until it is collected", () => {
  const [one, two] = [meet(), meet()];
  befriend(one, two);
  const before = me.wallet.get(WealthType.FRIEND_POINT);
  for (const friend of [one, two, one]) friend.ask("10.4", { sznames: [me.role.name] });
  // The second gift of the same day is refused, so only two are waiting.
  expect(one.hear().at(-1)).toMatchObject(["2.6", { code: 18 }]);
  expect(look(GIFTS)).toHaveLength(2);
  const { listGifts, btnGetAllGift, btnSendAllGift, labFriendPoint1 } = screenOf(panel);
  // he thanks for it at once
  press(listGifts.getCell(0), "btnGet");
  // `collectAndThank` sends its own gift before it collects, hence this order of messages.
  expect(told()).toEqual(["礼物已送出", "礼物已领取，友情点增加"]);
  // Two taps in one call count as one here: a single message follows.
  tap(btnGetAllGift, btnGetAllGift);
  // Two gifts, one from the cell and one from the button, bring 20 points.
  expect(labFriendPoint1.text).toBe(String(before + 20));
  expect(told()).toEqual(["礼物已领取，友情点增加"]);
  tap(btnGetAllGift);
  expect(told()).toEqual(["没有可以领取的礼物"]);
  look(FRIENDS);
  tap(btnSendAllGift);
  tap(btnSendAllGift);
  // The first tap reaches only the friend who wasn't thanked yet; the second finds no receivers.
  expect(told()).toEqual(["礼物已送出", "没有需要赠送礼物的好友"]);
  pass(day);
  tap(btnSendAllGift);
  expect(told()).toEqual(["礼物已送出"]);
});

test("gifts are collected before the server has told of any today, and go by their senders' names", () => {
  // Puts the manager back to the state before any 10.7, when `giftLog` is undefined.
  Reflect.set(Reflect.get(panel, "_relations"), "giftLog", undefined);
  look(GIFTS);
  answer("10.2", { btType: RelationType.GIFT, friendlist: [{ szName: "s1.远山" }, { szName: "s1.晚霞" }] });
  // Drops the requests that opening the list has sent, so that only 10.5 is compared below.
  takeRequests();
  const { btnGetAllGift, listGifts } = screenOf(panel);
  tap(btnGetAllGift);
  expect(takeRequests()).toEqual([["10.5", { sznames: ["s1.远山", "s1.晚霞"] }]]);
  answer("10.9", { btType: RelationType.GIFT, szName: "s1.远山" });
  expect(listGifts.array).toMatchObject([{ szName: "s1.晚霞" }]);
  // A count beyond the day's limit leaves nothing collectable, though a gift is still in the list.
  answer("10.7", { Recieve: 99 });
  told();
  tap(btnGetAllGift);
  expect(told()).toEqual(["当日领取礼物次数不足"]);
  // After this message the count starts anew, and the gift that stayed can be collected.
  tell("28.29");
  tap(btnGetAllGift);
  expect(takeRequests()).toEqual([["10.5", { sznames: ["s1.晚霞"] }]]);
});

test("only so many gifts are sent in a day", () => {
  const others = Array.from({ length: 22 }, () => meet());
  befriend(...others);
  pass(day);
  look(FRIENDS);
  const { btnSendAllGift } = screenOf(panel);
  tap(btnSendAllGift);
  tap(btnSendAllGift);
  // `sendAll` looks at the limit before the receivers, so this is told although two of the 22
  // friends got nothing.
  expect(told()).toEqual(["礼物已送出", "已达今日最大赠送次数"]);
  const gifts = others
    .flatMap(other => other.hear())
    .filter(([, body]) => Reflect.get(body, "btType") === RelationType.GIFT);
  expect(gifts).toHaveLength(20);
  // nothing is left to thank the last one with
  others[21].ask("10.4", { sznames: [me.role.name] });
  look(GIFTS);
  press(screenOf(panel).listGifts.getCell(0), "btnGet");
  // With no gift left to send, `canThank` is false and only the collection is told.
  expect(told()).toEqual(["礼物已领取，友情点增加"]);
});

test("a full list takes in nobody", () => {
  befriend(...Array.from({ length: 50 }, () => meet()));
  meet().ask("10.3", { btType: ASK, dwOnlyId: me.id });
  expect(look(APPLICANTS)).toHaveLength(1);
  const { btnAgree, btnRefuse, listApp } = screenOf(panel);
  press(listApp.getCell(0), "btnAgree");
  tap(btnAgree);
  // One refusal for each button; the applicant isn't lost by it and can still be refused below.
  expect([friendsOf(me).length, told()]).toEqual([50, Array(2).fill("你或对方的好友数量已达上限")]);
  tap(btnRefuse);
  expect(listApp.array).toEqual([]);
});

test("who is blocked is no friend, isn't heard, and doesn't learn it", () => {
  const other = meet();
  befriend(other);
  panel.addRelationReq(BLOCK, other.player.role.name, other.player.id);
  pass(100);
  const name = other.player.role.name.slice(3);
  // a server may also confirm it, as it does with other requests
  answer("2.6", { maincmd: 10, subcmd: 3 });
  // The confirmation adds no text: the last request had BLOCK as its `btType`, so the manager's
  // handler answers SILENT.
  expect([told(), look(BLOCKED), friendsOf(other.player)]).toEqual([[`你屏蔽了${name}`], [name], []]);
  other.ask("10.3", { btType: ASK, dwOnlyId: me.id });
  // He gets the code of a success, while the list of applicants stays empty.
  expect(other.hear().at(-1)).toMatchObject(["2.6", { code: 0 }]);
  expect(look(APPLICANTS)).toEqual([]);
  panel.addRelationReq(ASK, other.player.role.name);
  pass(100);
  expect(told()).toEqual(["对方在你的黑名单中，请先解除屏蔽"]);
  look(BLOCKED);
  press(screenOf(panel).listBlocked.getCell(0), "btnDel");
  expect([told(), screenOf(panel).listBlocked.array]).toEqual([[`你解除了对${name}的屏蔽`], []]);
});

test("whoever was asked can't accept when he is blocked by then", () => {
  const other = meet();
  const { id, role } = other.player;
  panel.addRelationReq(ASK, role.name, id);
  panel.addRelationReq(BLOCK, role.name, id);
  other.ask("10.3", { btType: ACCEPT, dwOnlyId: me.id });
  // Blocking has withdrawn the earlier request, so there is nothing to accept.
  expect(other.hear().at(-1)).toMatchObject(["2.6", { code: 10 }]);
  expect(friendsOf(me)).toEqual([]);
});

test("quick taps ask once, and don't reach whoever moves up", () => {
  const others = [meet(), meet(), meet()];
  for (const other of others) other.ask("10.3", { btType: ASK, dwOnlyId: me.id });
  look(APPLICANTS);
  const { listApp, btnAgree } = screenOf(panel);
  told();
  const { btnReject } = partsOf<{ btnReject: Container }>(listApp.getCell(0)!);
  tap(btnReject, btnReject);
  tapAtOnce(btnReject);
  // Three taps reject one of three applicants. The button belongs to a cell that is used again, so
  // without the pause the next taps would hit whoever moved up.
  expect([listApp.array.length, told()]).toEqual([2, []]);
  pass(500);
  tap(btnReject);
  expect(listApp.array).toHaveLength(1);
  tap(btnAgree, btnAgree);
  expect(friendsOf(me)).toHaveLength(1);
});

test("new friends are found by name, or among those whom the server recommends", () => {
  const [near, far] = [meet(31), meet(99)];
  // With `near` that makes nine players close to level 30, one more than are shown.
  for (let others = 0; others < 8; others++) meet(31);
  look(FRIENDS);
  const openSearch = () => {
    tap(screenOf(panel).btnAddFriend);
    return screenOf(FriendAddPanel.getMe());
  };
  const { btnAdd, inputName, listRecFriends, btnAddAllRec } = openSearch();
  const shown = listRecFriends.array.map(other => (other as netData.stRelationInfo).dwOnlyId);
  expect([shown.length, shown.includes(far.player.id), shown.includes(me.id)]).toEqual([8, false, false]);
  // The name is still empty, so this tap only brings the hint.
  tap(btnAdd);
  inputName.text = far.player.role.name.slice(3);
  tap(btnAdd);
  expect([told(), FriendAddPanel.getMe().isOpen]).toEqual([["请先输入玩家名字", "好友申请已发送"], false]);
  expect(far.hear()).toMatchObject([["10.8", { btType: 2 }]]);
  openSearch();
  tap(btnAddAllRec);
  expect(told()).toEqual(["好友申请已发送"]);
  openSearch();
  expect(btnAddAllRec.visible).toBe(false);
  // Drops the application, so that only the answer to 10.28 is left to compare.
  near.hear();
  near.ask("10.28");
  expect(near.hear()).toMatchObject([["10.29", { _infos: expect.any(Array) }]]);
});

test("roles that nobody plays accept at once, as people who are there, and give a gift back", () => {
  const { id } = server.world.createRole("", "s1.老掌柜", 1)!;
  pass(day);
  panel.addRelationReq(ASK, "s1.老掌柜");
  pass(100);
  expect([told(), friendsOf(me)]).toEqual([["老掌柜与你成为了好友"], [id]]);
  // Nobody has joined as this role, yet a day later it counts as seen within the last minute.
  expect(server.world.player(id)!.role.seen).toBeGreaterThan(seconds() - 60);
  look(FRIENDS);
  press(screenOf(panel).listFriends.getCell(0), "btnSendGift");
  expect(told()).toEqual(["礼物已送出"]);
  expect(look(GIFTS)).toHaveLength(1);
});
