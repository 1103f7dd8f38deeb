/*
 * Runs the client's logic bundle against a real local server and compares the player's data on
 * both sides. enter connects and sends the login message, hear passes the server's messages to the
 * leader until an awaited one has come, and readData and readServer bring both sides into the same
 * shape. The connection, the leader and the server are shared by the whole run, so the later steps
 * of the test build on what the earlier ones left behind.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { WebSocket } from "ws";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { inMs } from "#client/game/resource/format/times";
import { LogicProxy } from "#client/gamePlay/proxys/logicImpl/LogicProxy";
import { MapProxy } from "#client/gamePlay/proxys/mapImpl/MapProxy";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { create } from "#engine/create";
import { type Items, type Player, WealthType } from "#server/feature";
import { type LocalWorld, startWorld } from "#server/start";
import { TestClient } from "#server/testClient";
import { startConnection } from "#test/kit/connection";
import { giveGameTables } from "#test/kit/tables";
import { LoginInfo } from "../login/business/LoginInfo";
import { ACGMap } from "../map/ACGMap";
import { RpcEncoderFac } from "../netconnection/business/RpcEncoderFac";
import { DAY_CHANGED } from "../netconnection/notice/milestones";
import { LogicLeader } from "./LogicLeader";

const { net, take } = startConnection([
  ...["2.47", "2.15", "2.12", "2.13", "2.3", "2.10", "2.2", "3.14", "3.3", "3.1", "3.2", "2.27"],
]);
/**
 * Records the commands that the logic sends to the screens.
 */
const screens = vi.fn();
let server: LocalWorld;
let browser: TestClient;
let leader: LogicLeader;

beforeAll(async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  vi.spyOn(SendMsgTools, "messageWealth").mockReturnValue();
  // Port 0 lets the system pick a free one, so the port is later read from the server's address.
  // The new directory gives each run an empty world.
  server = await startWorld({ port: 0, data: join(mkdtempSync(join(tmpdir(), "state-")), "world.db") });
  browser = new TestClient(server.address);
  // Gives the client a real socket, as it has to reach the server over the network.
  globalThis.WebSocket = WebSocket as unknown as typeof globalThis.WebSocket;
  giveGameTables();
  registerClass("gamePlay.proxys.mapImpl.MapProxy", MapProxy);
  registerClass("gamePlay.proxys.logicImpl.LogicProxy", LogicProxy);
  ACGRender.net = net;
  // Stands in for whichever leader the logic asks the context for; only the commands to the
  // screens are kept.
  const other = { logicCommandHandler: screens, handleLogicCommand: () => {} };
  vi.spyOn(net.context, "getLeaderByTotem").mockReturnValue(other as never);
  leader = create(LogicLeader, net.context);
  for (const bundle of [create(ACGMap, net.context), leader]) bundle.execute(new TotemNotice("gamePlayLoaded"));
  RpcEncoderFac.getIns()!.registerEncoder("1.4", "netData.stUserReLoginGameSvr");
});
afterAll(async () => {
  net.close();
  await server.stop();
});

/** Hands the server's messages to the logic bundle until this one has come. */
async function hear(last: string): Promise<void> {
  // Messages held back until the client is ready come only after 2.47 has been executed, so each
  // batch must be handled before the next is taken. The batch that holds the awaited message is
  // still handled to its end.
  for (let heard: string[] = []; !heard.includes(last); ) {
    const notices = await vi.waitUntil(() => {
      const come = take();
      // An empty array counts as true, so without the check of its length the waiting would end at
      // once.
      return come.length > 0 && come;
    }, 10_000);
    for (const notice of notices) leader.execute(notice);
    heard = notices.map(notice => notice.getName());
  }
}

/** Takes the player into the game, as the login does; his last message tells his settings. */
async function enter(pass: netData.Request<"1.4">): Promise<Player> {
  Object.assign(LoginInfo, { loginOnlyID: pass.dwUserOnlyId, loginRole: pass.szPlayerName });
  net.tryConnect({ ip: "127.0.0.1", port: Number(new URL(server.address).port), btNeedPreLogin: false });
  net.checkSendSes2Srv("1.4", pass);
  // The leader has no handler for 2.27 and ignores it; here it only marks the end of the login.
  await hear("2.27");
  return (await server.game).world.player(pass.dwUserOnlyId!)!;
}

/** What the client has of the player. */
function readData() {
  const { wealth, bag, vault, crets } = LogicProxy.data;
  const stacks = (items: typeof bag.items) =>
    [...items.values()].map(item => [item.i64Id, item.dwBaseId, item.dwCount]);
  return {
    wallet: [wealth.gold, wealth.yb, wealth.level],
    bag: stacks(bag.items),
    warehouse: stacks(vault.items),
    cells: [bag.usedGrid, bag.leftGrid, vault.usedGrid],
    creatures: [...crets.keys()],
  };
}

/** The same as the server has it. */
function readServer({ id, wallet, bag, warehouse }: Player): ReturnType<typeof readData> {
  // The server spells the fields of an item differently from the client, so both sides are reduced
  // to plain lists of id, base number and count. The order of the stacks is compared as well.
  const stacks = (items: Items) => items.all.map(item => [item.i64ItemID, item.dwBaseID, item.dwCount]);
  return {
    wallet: [WealthType.GOLD, WealthType.YB, WealthType.LEVEL].map(type => wallet.get(type)),
    bag: stacks(bag),
    warehouse: stacks(warehouse),
    cells: [bag.all.length, bag.cells - bag.all.length, warehouse.all.length],
    creatures: [id],
  };
}

test("the player's data is what the server has: after the login, after a change, and after a new connection", async () => {
  const { userInfo } = await browser.post("register");
  const player = await enter(await browser.choose(userInfo, "晨星"));
  expect(readData()).toEqual(readServer(player));
  const { data } = LogicProxy;
  expect([data.mainRole.name, data.OnlyId, data.openSrvDay]).toEqual(["s1.晨星", player.id, 1]);
  // a busy machine is some seconds behind
  expect(Math.abs(data.srvSysSec - Date.now() / 1000)).toBeLessThan(20);

  const { world } = player;
  const things = world.tables.get("mydb_item_base_tbl_utf8").rows.filter(row => row.number("类型") === 2);
  // Takes two kinds of item that the bag doesn't hold yet, so that adding them makes new stacks
  // instead of enlarging old ones.
  const [first, second] = things.map(row => row.number("物品编号")).filter(id => !player.bag.count(id));
  screens.mockClear();
  world.change(() => {
    player.wallet.spend(WealthType.GOLD, 400);
    player.bag.add(first, 3);
    player.bag.add(second, 2);
    player.bag.move(player.bag.all[0], 1, player.warehouse);
    // Takes away both pieces added above, so the stack vanishes and the client has to hear of a
    // deletion, the 3.1 awaited below.
    player.bag.take(second, 2);
  });
  await hear("3.1");
  expect(readData()).toEqual(readServer(player));
  const told = screens.mock.calls.map(([name]) => name);
  expect(told).toEqual(expect.arrayContaining(["updateBagWealth", "propsAddBack", "propsDeleteBack"]));

  const ingots = data.wealth.yb;
  net.close();
  // The changes below must happen while the player is away; otherwise he could hear of them over
  // the old line.
  await vi.waitFor(() => expect(world.online).toEqual([]));
  world.change(() => {
    const away = world.player(player.id)!;
    // Of the three pieces added before, one goes while nobody listens, so the client's old data is
    // wrong until the new login replaces it.
    away.bag.take(first, 1);
    away.bag.add(second, 1);
    away.wallet.add(WealthType.YB, 7);
  });
  // The calls were last cleared before the first change, so this counts every day change told
  // since then.
  const toldOfDay = (): number => screens.mock.calls.filter(([name]) => name === DAY_CHANGED).length;
  expect(toldOfDay()).toBe(0);
  world.change(() => world.letPass(inMs.day));
  // The day passes and the world ticks before the player comes back, so the midnight falls into
  // the time without a connection.
  world.tick();
  const back = await browser.post("login", { openid: userInfo.openid });
  const again = await enter(await browser.choose(back.userInfo));
  expect(readData()).toEqual(readServer(again));
  // Adding the 7 to the old amount, instead of only comparing with the server, shows that the
  // change made while away has arrived.
  expect(data.wealth.yb).toBe(ingots + 7);
  // of a midnight without a line the screens hear afterwards, once
  expect(toldOfDay()).toBe(1);
});
