/*
 * Drives the logic bundle from the socket inwards: a message is encoded, received by a test socket
 * and handed as notices to one leader. The tests then look at the player's data, at what the
 * screens and the avatar were told, and at what was sent. Connection and leader are made once and
 * the data outlives a test, so a test can start from what an earlier one left; the recorded calls
 * are cleared before each. Table lookups are mocked, so that a row follows from its id.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { LogicLeader } from "#client/game/acg/logic/LogicLeader";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { PfApi } from "#client/pf/PfApi";
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { frameOf, startConnection, TestSocket } from "#test/kit/connection";
import { Data } from "./Data";
import { LogicProxy } from "./LogicProxy";
import { QueryTools } from "./QueryTools";

const calls = vi.fn();
/**
 * Kept apart from the calls to the screens, so that the last test can compare the avatar's
 * commands with their exact order.
 */
const avatar = vi.fn();
let context: BundleContext;
let leader: LogicLeader;
let take: () => TotemNotice[];

/** The server sends a message, and the logic bundle hears of it. */
function bring(id: string, path: string, body: netData.Body<object>): void {
  // Nothing is awaited: the notices are taken and executed at once, so a test may look at the data
  // as soon as this function returns.
  TestSocket.last.bring(frameOf(ResourceStored.pbRoot as never, id, `netData.${path}`, body));
  for (const notice of take()) leader.execute(notice);
}

/**
 * The id 77 equals the login's id set in the preparation below, which makes this creature the
 * player's own. Fields in `more` are spread last and so replace the defaults.
 */
const bringFeature = (dwTmpId: number, more = {}) =>
  bring("2.15", "stCretChangeFeature", {
    dwTmpId,
    feature: {
      btCretType: 1,
      dwOnlyID: 77,
      level: 30,
      VIPLevel: 2,
      job: 1,
      nowhp: 50,
      maxhp: 90,
      resfeature: [5],
      ...more,
    },
  });

/**
 * The arguments are the item's own id, the id of its table row, its count, and the value whose
 * change the screens hear of as "updateMark".
 */
const item = (i64ItemID: number, dwBaseID: number, dwCount: number, nparm = 0) => ({
  i64ItemID,
  dwBaseID,
  dwCount,
  nparm,
});
const bringBag = (btPosition: number, ...items: object[]) => bring("3.3", "stCretItems", { btPosition, items });
/**
 * The bodies of the calls with this name, oldest first, since the test began or `calls` was last
 * cleared.
 */
const callsOf = (name: string) => calls.mock.calls.filter(call => call[0] === name).map(call => call[1]);

beforeAll(() => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  const connection = startConnection(["2.15", "2.10", "2.12", "2.2", "2.3", "2.13", "3.3", "3.14", "3.1", "3.2"]);
  take = connection.take;
  context = connection.net.context;
  connection.net.tryConnect({ ip: "127.0.0.1", port: 1, btNeedPreLogin: false });
  TestSocket.last.open();
  // One object answers for every leader asked for, so `readyModule` finds the four it needs. It
  // must be in place before the leader starts, or the set-up throws.
  vi.spyOn(connection.net.context, "getLeaderByTotem").mockReturnValue({
    logicCommandHandler: calls,
    handleLogicCommand: avatar,
  } as never);
  Object.assign(LoginInfo, { loginOnlyID: 77, loginRole: "s1.厨神" });
  vi.spyOn(PfApi.getMe(), "sendRoleInfo");
  registerClass("gamePlay.proxys.logicImpl.LogicProxy", LogicProxy);
  leader = create(LogicLeader, connection.net.context);
  leader.execute(new TotemNotice("gamePlayLoaded"));
});

beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations, so the leaders mocked once above go
  // on answering.
  vi.clearAllMocks();
  vi.spyOn(SendMsgTools, "message").mockReturnValue();
  vi.spyOn(SendMsgTools, "messageWealth").mockReturnValue();
  // Id 404 has no row and id 99 asks for level 60. Type 4 and an expiry time of 0 get an item past
  // the equipment and expiry checks of `useItem`.
  vi.spyOn(QueryTools, "getTpl").mockImplementation((id: number, table: string) => {
    if (id === 404) return undefined;
    return { id, level: id, type: 4, reqLev: id === 99 ? 60 : 1, expireTime: 0, lvlUpExp: id * 10, table } as never;
  });
  // Levels from 40 on have no row, which the test of value changes uses to go past the end of the
  // table.
  vi.spyOn(QueryTools, "findTpl").mockImplementation((id: number) =>
    id < 40 ? ({ lvlUpExp: id * 10 } as never) : undefined,
  );
});

test("a login fills the player's data, and a new connection leaves nothing doubled or stale", () => {
  // the page was loaded anew
  Reflect.set(LogicLeader, "_logicProxy", new LogicProxy(leader, context));
  // The constructor makes no data, `setUp` does; as that isn't called here, fresh data is put in
  // place by hand.
  world.data = new Data();
  const { data } = LogicProxy;
  // Two logins of the same player, whose temporary id changes from 8 to 9 as it does on a new
  // connection.
  for (const tmpId of [8, 9]) {
    bringFeature(tmpId);
    bring("2.12", "stCretCharBase", {
      dwLevel: 30,
      dwGold: 500,
      dwSvrTime: 1_700_086_401,
      onlyid: 77,
      finalherobagsize: 80,
    });
    bring("2.13", "stServerBaseInfo", { svropendate: 1_700_000_000, platid: 3 });
    // The second list has item 9 in place of item 8, so item 8 would stay behind if the bag were
    // added to and not refilled.
    bringBag(3, item(1, 50, 4), item(tmpId, 50, 2));
    bringBag(2, item(3, 60, 1));
    bring("3.14", "stCretPackCellCountS", { btBagType: 1, btBagCount: 100, maxcount: 300, buyCount: 20 });
  }
  expect([data.wealth.gold, data.wealth.level, data.mainRole.level, data.BagSize, data.PfID]).toEqual([
    500, 30, 30, 80, 3,
  ]);
  // The server's time is 86,401 seconds after its opening, one second into day 2.
  expect([data.openSrvDay, data.vipTpl?.level, data.mainRole.name, data.classes.get(1)]).toEqual([
    2,
    2,
    "s1.厨神",
    data.mainRole,
  ]);
  // The creature with the old temporary id 8 must be gone, or the player would stand on the map
  // twice.
  expect([...data.crets.keys()]).toEqual([9]);
  expect([...data.bag.items.keys()]).toEqual(["1", "9"]);
  // Items 1 and 9 share row 50: 4 + 2 = 6 pieces in 2 cells, which leaves 98 of the 100 open ones.
  expect([data.bag.getItemCountByBaseId(50), data.bag.usedGrid, data.bag.leftGrid, data.vault.usedGrid]).toEqual([
    6, 2, 98, 1,
  ]);
  // Both logins bring VIP level 2, but the second is no change and tells nobody again.
  expect([callsOf("vipLevChange").length, PfApi.getMe().sendRoleInfo]).toEqual([
    1,
    expect.toSatisfy(f => f.mock.calls.length === 1),
  ]);
});

/** A new connection to a server that has opened so many seconds before. */
function enter(svropendate: number, age: number): void {
  // The opening comes first, so that the time which follows is measured against the right one.
  bring("2.13", "stServerBaseInfo", { svropendate });
  bring("2.12", "stCretCharBase", { dwSvrTime: svropendate + age });
}

test("a new connection tells of the server's midnight that has passed without one, whatever the hour is here", () => {
  const opening = 1_700_000_000;
  enter(opening, 86_390);
  // Drops whatever the first connection told, as it may differ in day from the data of the test
  // before.
  calls.mockClear();
  // The first 24 hours end at 86,400 seconds, between the first and second of these connections.
  // The third is in day 2 already and must add nothing.
  for (const age of [86_395, 86_410, 86_415]) enter(opening, age);
  expect(callsOf(DAY_CHANGED)).toHaveLength(1);
});

test("a day that has begun for the server has begun here too, and a new connection doesn't tell of it again", () => {
  const opening = new Date(2030, 4, 15, 22).getTime() / 1000;
  // The server opened at 22:00 by the local clock, so 7198 seconds later it is 23:59:58, two
  // seconds before midnight.
  enter(opening, 7198);
  calls.mockClear();
  leader.execute(new TotemNotice(DAY_CHANGED, {}));
  // No two seconds have passed in the test: the notice itself has to bring the server's clock over
  // midnight to the 16th.
  expect(new Date(1000 * LogicProxy.data.srvSysSec).getDate()).toBe(16);
  // 7260 seconds is 00:01 on the 16th, a day that has been told of already.
  enter(opening, 7260);
  expect(callsOf(DAY_CHANGED)).toEqual([]);
});

test("single items come, change and go", () => {
  const { bag } = LogicProxy.data;
  const update = (btPosition: number, changed: object) =>
    bring("3.2", "stCretUpdateItem", { btPosition, item: changed });
  bringBag(3, item(1, 50, 4, 101));
  // Count 0 takes an item out when the bag has it already; item 2 is unknown, so it is put in.
  update(3, item(2, 50, 0));
  expect(bag.usedGrid, "a new item may come without a count").toBe(2);
  // The new item replaces the old object and doesn't alter it, so the notice can still show the
  // old count 4 beside the new 7.
  update(3, item(1, 50, 7, 102));
  expect(callsOf("propsAddBack").at(-1)).toMatchObject({ item: { dwCount: 7 }, oldItem: { dwCount: 4 } });
  expect([callsOf("updateMark"), bag.getItemCountByBaseId(50)]).toEqual([[{ onlyid: 1 }], 7]);
  // Now the item is known, so count 0 removes it; the screens hear "propsAddBack" for this update
  // too, the third.
  update(3, item(1, 50, 0));
  expect([bag.items.has(1), callsOf("propsAddBack").length]).toEqual([false, 3]);

  bring("3.1", "stCretDeleteItem", { btPosition: 3, i64Id: 2 });
  // The second time nothing is found: the screens are told all the same, with -1 for the row and
  // no item.
  bring("3.1", "stCretDeleteItem", { btPosition: 3, i64Id: 2 });
  expect(callsOf("propsDeleteBack")).toMatchObject([
    { dwBaseId: 50, item: { i64Id: 2 } },
    { dwBaseId: -1, item: undefined },
  ]);
  expect(bag.usedGrid).toBe(0);
});

test("an item that the tables lack keeps none of the others from the bag", () => {
  const error = vi.spyOn(Logger.prototype, "error").mockImplementation(() => {});
  // Row 404 makes reading the item throw; `readItem` logs that and returns undefined, and the list
  // goes on without it.
  bringBag(3, item(1, 50, 4), item(2, 404, 1), item(3, 60, 1));
  expect([...LogicProxy.data.bag.items.keys()]).toEqual(["1", "3"]);
  expect(callsOf("propsInitBack")[0].arItems).toHaveLength(2);
  expect(error).toHaveBeenCalledExactlyOnceWith("物品表中找不到id:404的物品。");
});

test("an item is used when the player may use it", () => {
  const send = vi.spyOn(SysRef, "sendRpcNotice").mockImplementation(() => {});
  bringFeature(9);
  bring("2.12", "stCretCharBase", { dwLevel: 30 });
  bringBag(3, item(1, 50, 4), item(2, 99, 1));
  // At level 30, item 1 is sent to the server, item 2 gets the message about level 60, and item 3,
  // which the bag doesn't have, is passed over silently.
  for (const i64Id of [1, 2, 3]) leader.handleUICommand("logicItemUseReq", { i64Id });
  expect(send).toHaveBeenCalledExactlyOnceWith("2.21", { i64id: 1, dwCretTmpId: 0 });
  expect(SendMsgTools.message).toHaveBeenCalledExactlyOnceWith("很抱歉，该物品需要人物达到60级后才可使用");
});

test("a value change reaches the wallet and then the screens", () => {
  const { data } = LogicProxy;
  bring("2.2", "stCretValueChange", { type: 5, changed: 10, finalValue: 40 });
  // The final value 40 is what counts, not the difference of 10.
  expect([data.wealth.yb, calls.mock.calls.map(([name]) => name)]).toEqual([40, ["updateBagWealth"]]);
  calls.mockClear();
  bring("2.2", "stCretValueChange", { type: 6, changed: 1, finalValue: 31 });
  // Level 31 has a row, so the experience needed is 31 * 10 = 310, and the role and the wealth
  // must agree on the level.
  expect([data.mainRole.level, data.wealth.level, data.wealth.maxExp]).toEqual([31, 31, 310]);
  const names = ["masterExpChange", "playerLevelChange", "updateBagWealth", "masterLevelChange"];
  expect(calls.mock.calls.map(([name]) => name)).toEqual(names);
  bring("2.2", "stCretValueChange", { type: 6, changed: 10, finalValue: 41 });
  // Level 41 has no row: the level still changes, and the 310 of the last known row stays.
  expect([data.wealth.maxExp, callsOf("playerLevelChange").at(-1)]).toEqual([310, { oldLv: 31, curLv: 41 }]);
  // The same VIP level twice is one change, so the screens are told once.
  for (let i = 0; i < 2; i++) bring("2.3", "stVipLevelYB", { dwVipLevel: 5 });
  expect([callsOf("vipLevChange"), data.mainRole.feature.btVipLev]).toEqual([[{ value: 5 }], 5]);
});

test("another look, guild or life is shown on the avatar", () => {
  bringFeature(9);
  // Leaves just the commands that the second message causes.
  avatar.mockClear();
  bringFeature(9, { resfeature: [6], ClanID: 4, szClanName: "食神会", nowhp: 20 });
  // The MP command comes although neither message carries MP, hence its zeros.
  expect(avatar.mock.calls).toEqual([
    ["avatarSetGuildInfo", { dwTmpId: 9, guildId: 4, guildName: "食神会" }],
    ["changeTypeMudule", { id: 9, type: 0, model: 6, job: 1 }],
    ["avatarCretHpChange", { dwTmpId: 9, dwCurHP: 20, dwMaxHP: 90 }],
    ["avatarCretMpChange", { dwTmpId: 9, dwCurMP: 0, dwMaxMP: 0 }],
  ]);
  // Id 1 isn't the login's 77, so this message alone puts nobody among the creatures.
  bringFeature(55, { dwOnlyID: 1 });
  expect(world.data.crets.has(55), "a stranger").toBe(false);
});
