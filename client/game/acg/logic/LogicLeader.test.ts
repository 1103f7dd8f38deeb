/*
 * Checks the logic leader against a connection whose socket the test plays itself, and its
 * statistics against a replaced fetch. The proxies are made once, before the tests, by sending
 * gamePlayLoaded to the map leader and then to the logic leader. In the connection test, take
 * hands over the notices that have come since it was last called.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { LogicProxy } from "#client/gamePlay/proxys/logicImpl/LogicProxy";
import { MapProxy } from "#client/gamePlay/proxys/mapImpl/MapProxy";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { frameOf, startConnection, TestSocket } from "#test/kit/connection";
import { LoginInfo } from "../login/business/LoginInfo";
import { ACGMap } from "../map/ACGMap";
import { LogicLeader } from "./LogicLeader";

const { net, take } = startConnection(["2.47", "2.2"]);
const leader = create(LogicLeader, net.context);
const ask = vi.fn(async (_url: string) => new Response());

registerClass("gamePlay.proxys.mapImpl.MapProxy", MapProxy);
create(ACGMap, net.context).execute(new TotemNotice("gamePlayLoaded"));
net.context.getLeaderByTotem = () => ({}) as never;
// The leader looks the class up by this name when gamePlayLoaded comes, so it must be registered
// before that notice.
registerClass("gamePlay.proxys.logicImpl.LogicProxy", LogicProxy);
leader.execute(new TotemNotice("gamePlayLoaded"));

beforeEach(() => {
  // mockClear returns the mock itself, so this line both forgets the earlier calls and installs
  // it.
  vi.stubGlobal("fetch", ask.mockClear());
  vi.stubGlobal("gameArgs", { dataHost: "http://data", sendPointPath: "/point.php" });
});
afterEach(() => {
  vi.unstubAllGlobals();
  LoginInfo.srvCfg = undefined;
});

test("the server's messages wait until the client has said that it is ready", () => {
  ACGRender.net = net;
  net.tryConnect({ ip: "127.0.0.1", port: 1, btNeedPreLogin: false });
  TestSocket.last.open();

  const frame = (id: string, path: string) => frameOf(ResourceStored.pbRoot as never, id, `netData.${path}`);
  // The second round shows that the holding back begins anew with each 2.47, not just with the
  // first.
  for (let login = 0; login < 2; login++) {
    TestSocket.last.sent = [];
    TestSocket.last.bring(frame("2.47", "stServerWaittingClient"), frame("2.2", "stCretValueChange"));
    // Both messages arrive together, yet only 2.47 may come out: 2.2 stays behind until the leader
    // has answered.
    const [ready, ...early] = take();
    expect([ready.getName(), early]).toEqual(["2.47", []]);
    leader.execute(ready);
    expect([...TestSocket.last.sent[0].subarray(6, 14)]).toEqual([254, 0, 2, 5, 0, 0, 0, 0]);
    expect(take().map(notice => notice.getName())).toEqual(["2.2"]);
  }
});

test("an event is told with what is known by then, and every value is safe in the address", () => {
  // Put into the address as it is, this inviter would add a second event parameter with the value
  // 9. Encoded, it stays one value, and the list of names below shows event only once.
  Object.assign(LoginInfo, { qid: "2_abc", inviter: "a&event=9", srvCfg: { id: 12 } });
  leader.execute(new TotemNotice("throwStatistics", { event: 20, level: -3, param1: "中" }));
  const url = new URL(ask.mock.calls[0][0]);
  expect(url.origin + url.pathname).toBe("http://data/point.php");
  expect([...url.searchParams.keys()].join()).toBe(
    "pf,sid,qid,event,lv,inviter,fps,os,browser,clientVer,seeintro,param1",
  );
  expect(Object.fromEntries(url.searchParams)).toMatchObject({
    sid: "12",
    qid: "2_abc",
    event: "20",
    lv: "-3",
    inviter: "a&event=9",
    fps: "60",
    param1: "中",
  });
  // Without a chosen server the number falls back to 0.
  LoginInfo.srvCfg = undefined;
  leader.execute(new TotemNotice("throwStatistics", { event: 2 }));
  expect(new URL(ask.mock.calls[1][0]).searchParams.get("sid")).toBe("0");
});

test("without an address for them, events are only logged", () => {
  const debug = vi.spyOn(Logger.prototype, "debug");
  vi.stubGlobal("gameArgs", {});
  // The leader logs the notice first and the event afterwards, so the event's line is the last one
  // even though nothing is sent.
  leader.execute(new TotemNotice("throwStatistics", { event: 2 }));
  expect(ask).not.toHaveBeenCalled();
  expect(debug).toHaveBeenLastCalledWith("[发送事件]：2");
});
