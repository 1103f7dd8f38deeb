/*
 * Drives the connection leader against a TestSocket, which plays the server, and checks both
 * directions: the frames that go out and the notices made from frames that come in. The leader,
 * its encoders and decoders and the log spy are shared by the tests, so the ids are registered
 * once up here. Notices pile up until take fetches them, which is why tests call it just to drop
 * what opening a line has caused.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { Logger } from "#client/vudra/tools/log/Logger";
import { timer } from "#engine/Timer";
import { frameOf, readSchemas, startConnection, TestSocket } from "#test/kit/connection";
import { RpcDecoderFac } from "./business/RpcDecoderFac";
import { RpcEncoderFac } from "./business/RpcEncoderFac";
import { makeFrame } from "./wire/frames";

const schemas = readSchemas();
const { net, take } = startConnection(
  "2.2 2.3 2.5 2.6 2.47 2.48 3.82 99.1 logicSocketConnected logicShowOffLine throwStatistics".split(" "),
);
const encoders = RpcEncoderFac.getIns()!;
const decoders = RpcDecoderFac.getIns()!;

class PreLogin {
  customizeBody() {
    return { dwCheckCode: 7, fclientver: 7 };
  }
}
/**
 * Replaces the decoded body: maincmd 3 and subcmd 26 reach the listeners as szCmdID "3.26".
 */
class Results {
  customizeBody({ maincmd, subcmd }: netData.stNoticeCode) {
    return { szCmdID: `${maincmd}.${subcmd}` };
  }
}
encoders.registerEncoder("1.1", "netData.stUserPreLogin", PreLogin);
encoders.registerEncoder("1.4", "netData.stUserReLoginGameSvr");
encoders.registerEncoder("2.5", "nullCmd");
// The x belongs to the registered name only; the bytes sent are 3 and 26.
encoders.registerEncoder("3.26x", "netData.stBatchUseItem");
// This path has no definition, which shows when a 9.9 is sent and not here.
encoders.registerEncoder("9.9", "netData.stNowhere");
decoders.registerDecoder("2.2", "netData.stCretValueChange");
decoders.registerDecoder("2.3", "netData.stVipLevelYB");
decoders.registerDecoder("2.6", "netData.stNoticeCode", Results);
decoders.registerDecoder("2.47", "netData.stServerWaittingClient");
decoders.registerDecoder("3.82", "netData.emRecastingOrUseRet");

const logged = vi.fn();

/** Opens a connection and gives its far end. */
function connect(btNeedPreLogin = false): TestSocket {
  // Requests made between this call and open() wait. Tests that need such requests do not use this
  // helper.
  net.tryConnect({ ip: "game", port: 81, btNeedPreLogin });
  TestSocket.last.open();
  return TestSocket.last;
}

/** Main and sub id of every payload that was sent, in order; frames of one message together. */
function sentIds({ sent }: TestSocket): string[][] {
  return sent.map(message => {
    const ids: string[] = [];
    for (let at = 0; at < message.length; ) {
      // Counts from the start of the buffer, so a message must begin at byte 0 of its own.
      const length = new DataView(message.buffer, at).getUint32(0);
      ids.push(`${message[at + 8]}.${message[at + 9]}`);
      // The length counts from the sixth byte of a frame, and frames are filled up to a multiple
      // of eight. With length 13 at 0, the end is 19 and the next frame starts at 24.
      at = Math.ceil((at + 6 + length) / 8) * 8;
    }
    return ids;
  });
}

const vipLevel = (dwVipLevel: number) => frameOf(schemas, "2.3", "netData.stVipLevelYB", { dwVipLevel });
const names = () => take().map(notice => notice.getName());

beforeEach(() => {
  take();
  vi.spyOn(Logger.getMe(), "error").mockImplementation(logged);
  logged.mockClear();
});

it("sends a request in a frame and brings answers as notices", () => {
  const server = connect();
  net.checkSendSes2Srv("3.26x", { nItemID: 300, nItemNum: 2 });
  expect(server.url).toBe("ws://game:81");
  expect([...server.sent[0]]).toEqual([0, 0, 0, 13, 0, 0, 254, 0, 3, 26, 0, 0, 0, 5, 8, 172, 2, 16, 2, 0, 0, 0, 0, 0]);

  take();
  const result = { maincmd: 3, subcmd: 26 };
  // 99.1 has no decoder. It still becomes a notice, with null as its body, and is logged.
  server.bring(vipLevel(9), frameOf(schemas, "2.6", "netData.stNoticeCode", result), frameOf(schemas, "99.1"));
  expect(take().map(notice => [notice.getName(), notice.getBody(), notice.getType()])).toEqual([
    ["2.3", { dwVipLevel: 9 }, "NetConnectLeader"],
    ["2.6", { szCmdID: "3.26" }, "NetConnectLeader"],
    ["99.1", null, "NetConnectLeader"],
  ]);
  expect(logged).toHaveBeenCalledWith("cmd is not registered, cmd:99.1");
});

it("answers both heartbeats", () => {
  const server = connect();
  take();
  // This heartbeat is a bare payload without ids. It goes back byte for byte and raises no notice,
  // while 2.48 is answered by 2.49 and is also passed on.
  server.bring(makeFrame(Uint8Array.of(255, 254)));
  expect(server.sent).toEqual([Uint8Array.of(0, 0, 0, 2, 0, 0, 255, 254)]);
  expect(take()).toEqual([]);
  server.bring(frameOf(schemas, "2.48"));
  expect(sentIds(server).at(-1)).toEqual(["2.49"]);
  expect(names()).toEqual(["2.48"]);
});

it("holds what follows the server's ready message until the client is ready", () => {
  const server = connect();
  take();
  server.bring(frameOf(schemas, "2.47"), vipLevel(1), frameOf(schemas, "2.48"));
  server.bring(vipLevel(2));
  // Only 2.47 itself comes through; the rest of its message and the whole next one are held.
  expect(names()).toEqual(["2.47"]);
  net.checkSendSes2Srv("2.5");
  // Sending 2.5 releases what was held, in the order of arrival.
  expect(take().map(notice => notice.getBody())).toEqual([{ dwVipLevel: 1 }, {}, { dwVipLevel: 2 }]);
  // The held 2.48 was delivered but not answered with a 2.49.
  expect(sentIds(server)).toEqual([["2.5"]]);
  server.bring(vipLevel(3));
  expect(names()).toEqual(["2.3"]);
});

it("goes on after a message that cannot be read", () => {
  const server = connect();
  server.bring(vipLevel(1));
  take();
  const damaged = vipLevel(1);
  // Spoils the body only. The length in front stays right, so the reader still finds the next
  // frame.
  damaged[15] = 200;
  server.bring(damaged, frameOf(schemas, "3.82"), vipLevel(2));
  expect(take().map(notice => notice.getBody())).toEqual([{ dwVipLevel: 2 }]);
  // Each entry names the packet before and the one that failed.
  expect(logged.mock.calls).toEqual([["解析出坑，上一个包:2.3 当前包：2.3"], ["解析出坑，上一个包:2.3 当前包：3.82"]]);
});

it("greets a login server first, then sends the game logins that waited", () => {
  net.tryConnect({ ip: "login", port: 80, btNeedPreLogin: true });
  net.checkSendSes2Srv("1.4", { szAccount: "one" });
  net.checkSendSes2Srv("1.4", { szAccount: "two" });
  TestSocket.last.open();
  // The greeting comes first although the logins were requested before the line was open, and each
  // goes as its own message.
  expect(sentIds(TestSocket.last)).toEqual([["1.1"], ["1.4"], ["1.4"]]);
  expect(names()).toEqual(["throwStatistics", "throwStatistics", "logicSocketConnected"]);
});

it("takes nothing of a lost connection into the next", () => {
  const lost = connect();
  lost.bring(frameOf(schemas, "2.47"), vipLevel(1));
  // 1006 is the WebSocket code for a line that broke without a closing handshake.
  lost.end(1006);
  expect(take().at(-1)).toMatchObject({ _name: "logicShowOffLine", _body: { code: 1006 } });
  net.checkSendSes2Srv("1.4", { szAccount: "old" });
  net.checkSendSes2Srv("3.26x", { nItemID: 1 });
  const server = connect(true);
  // Neither the login nor the item request made while there was no line is sent on the new one.
  expect(sentIds(server)).toEqual([["1.1"]]);
  take();
  server.bring(vipLevel(2));
  // The hold that 2.47 began ended with the old line, or this level would still be waiting.
  expect(take().map(notice => notice.getBody())).toEqual([{ dwVipLevel: 2 }]);
});

it("leaves a connection for another without a word", () => {
  const before = connect();
  take();
  connect();
  before.end(1000);
  expect(before.readyState).toBe(3);
  // The end of the replaced line raises no logicShowOffLine.
  expect(names()).toEqual(["logicSocketConnected"]);
});

it("takes a line for lost when the server's regular heartbeats stay out twice", () => {
  let now = performance.now();
  const clock = vi.spyOn(performance, "now").mockImplementation(() => now);
  const pass = (seconds: number): void => {
    // Goes second by second, because one big step counts as a sleeping page and not as silence.
    for (let i = 0; i < seconds; i++) timer.update((now += 1000));
  };
  const beat = makeFrame(Uint8Array.of(255, 254));
  const server = connect();
  for (let i = 0; i < 5; i++) {
    pass(20);
    server.bring(beat);
  }
  // the page was asleep, but not the line
  timer.update((now += 3_600_000));
  pass(10);
  server.bring(beat);
  pass(20);
  server.bring(beat);
  // Together with the two seconds below, this puts the limit between 59 and 61 seconds after the
  // last beat.
  pass(59);
  take();
  expect(net.connected).toBe(true);
  pass(2);
  expect([net.connected, names()]).toEqual([false, ["logicShowOffLine"]]);

  // the first one comes at once, and the next may never come
  connect().bring(beat);
  // A single beat is enough to start the watch, with the same limit.
  pass(59);
  expect(net.connected).toBe(true);
  pass(2);
  expect(net.connected).toBe(false);

  // some servers take their time
  const slow = connect();
  for (let i = 0; i < 3; i++) {
    slow.bring(beat);
    // 55 seconds between beats stay under the limit, and each beat starts the count again.
    pass(55);
  }
  expect(net.connected).toBe(true);

  // a server that has no heartbeats may be silent
  connect();
  // Without a first beat there is no watch, so even an hour of silence is allowed.
  pass(3600);
  expect(net.connected).toBe(true);
  clock.mockRestore();
});

it("sends what has waited as one message, a hundred requests at most", () => {
  net.tryConnect({ ip: "game", port: 81, btNeedPreLogin: false });
  for (let i = 0; i < 101; i++) net.checkSendSes2Srv("2.5");
  TestSocket.last.open();
  // All requests that waited share one message, and the 101st is not in it.
  expect(sentIds(TestSocket.last).map(ids => ids.length)).toEqual([100]);
});

it("refuses bodies and ids that don't fit", () => {
  const server = connect();
  const text = "cmd body verify failed, cmd:3.26x cmdPath:netData.stBatchUseItem msg:nItemNum: integer expected";
  // A body of the wrong type throws at the caller, whereas an unknown id or a missing definition
  // is only logged.
  expect(() => net.checkSendSes2Srv("3.26x", { nItemNum: "2" })).toThrow(text);
  net.checkSendSes2Srv("77.7", {});
  net.checkSendSes2Srv("9.9", {});
  expect(logged.mock.calls).toEqual([
    ["cmd is not registered, cmd:77.7"],
    ["cmd def is not found, cmd:9.9 cmdPath:netData.stNowhere"],
  ]);
  expect(server.sent).toEqual([]);
  // An id can be registered once; even the same path a second time throws.
  expect(() => encoders.registerEncoder("2.5", "nullCmd")).toThrow("通信包注册冲突，包头：2.5 包路径：nullCmd");
  expect(() => new RpcDecoderFac()).toThrow("RpcDecoderFac is a singleton");
});

it("survives 100,000 random and damaged frames", () => {
  let seed = 1;
  const random = (below: number): number => {
    // A fixed seed gives the same frames in every run. The product stays below 2^53, so the
    // arithmetic is exact.
    seed = (seed * 48_271) % 0x7fffffff;
    return seed % below;
  };
  const good = [vipLevel(5), frameOf(schemas, "2.2", "netData.stCretValueChange", { type: 1, finalValue: 9 })];
  const server = connect();
  for (let i = 0; i < 100_000; i++) {
    // Every fourth frame is pure noise of 0 to 39 bytes. The others are copies, since the damage
    // below is written in place and would spoil the good frames.
    const frame = i % 4 ? good[i % 2].slice() : Uint8Array.from({ length: random(40) }, () => random(256));
    // Makes one to three changes, because random(3) gives 0 to 2 and 0 still counts; an empty
    // frame is left alone.
    for (let changes = random(3); changes >= 0 && frame.length; changes--) frame[random(frame.length)] = random(256);
    server.onmessage!({ data: frame.buffer });
    if (i % 1000 === 0) {
      take();
      // A damaged frame may have read as 2.47 and begun a hold. This ends it, so the level below
      // arrives at once.
      net.checkSendSes2Srv("2.5");
      server.bring(vipLevel(i));
      expect(take().at(-1)?.getBody()).toEqual({ dwVipLevel: i });
    }
  }
});
