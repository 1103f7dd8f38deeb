/*
 * Runs a Connection against a fake socket, without network or server. The fake records what each
 * send carried and emits messages as a browser's would arrive, so the tests can check grouping,
 * order and turns. Each test gets a fresh socket, but the queue in turns.ts is shared by the whole
 * process, so a test has to leave it empty for the next.
 */
import { EventEmitter } from "node:events";
import { join } from "node:path";
import { beforeEach, expect, it, vi } from "vitest";
import type { WebSocket } from "ws";
import { makeFrame } from "#client/game/acg/netconnection/wire/frames";
import { makePayload, readPayload } from "#client/game/acg/netconnection/wire/payloads";
import { root } from "../settings";
import { Connection, readFrames } from "./Connection";
import { Messages } from "./messages";

const messages = new Messages(join(root, "build/res/protobuf"));
const nothing = new Uint8Array(0);

/** The browser's end of a connection. */
class Socket extends EventEmitter {
  /** The ids of what has come, one list for each message. */
  readonly heard: string[][] = [];
  readonly pause = vi.fn();
  readonly resume = vi.fn();
  readonly close = vi.fn();
  readonly terminate = vi.fn();
  /** What has been sent and not been read. */
  bufferedAmount = 0;

  /**
   * Built after the emitter itself, since the constructor of Connection registers its listeners on
   * this object right away.
   */
  readonly connection = new Connection(this as unknown as WebSocket, messages);

  /**
   * One send adds one list, so the outer array shows what left together and the inner one in which
   * order.
   */
  send(data: Buffer): void {
    this.heard.push(readFrames(data).map(payload => readPayload(payload).id));
  }

  /**
   * Puts all ids into one message. Emitting is synchronous, so with no one else waiting the first
   * requests are served before this returns.
   */
  ask(...ids: string[]): void {
    this.emit("message", Buffer.concat(ids.map(id => makeFrame(makePayload(id, nothing)))), true);
  }
}

let socket: Socket;
beforeEach(() => {
  socket = new Socket();
});

const frame = (id: string) => makeFrame(makePayload(id, nothing));
/** Keeps the whole process busy. */
function work(milliseconds: number): void {
  for (const end = performance.now() + milliseconds; performance.now() < end; );
}

it("lets what may wait go with the next that may not, in the order in which it was written", async () => {
  const { connection, heard } = socket;
  connection.write(frame("2.9"), true);
  // The flush is a microtask queued by the write, so it has run by the time this await goes on.
  await Promise.resolve();
  expect(heard).toEqual([]);
  connection.write(frame("2.2"));
  connection.write(frame("2.28"), true);
  connection.write(frame("2.6"));
  await Promise.resolve();
  expect(heard).toEqual([["2.9", "2.2", "2.28", "2.6"]]);

  connection.write(frame("2.9"), true);
  connection.write(frame("2.28"), true);
  // Nothing urgent follows here, so only the timer of 2000 ms sends these two; the limit has to be
  // longer than that.
  await vi.waitFor(() => expect(heard).toHaveLength(2), 3000);
  expect(heard[1]).toEqual(["2.9", "2.28"]);
  // whoever asks hears at once what others may wait for
  connection.onRequest = () => connection.write(frame("2.9"), true);
  socket.ask("2.5");
  await Promise.resolve();
  expect(heard[2]).toEqual(["2.9"]);
});

it("serves others while somebody's long list waits, and each in his order", async () => {
  const served: string[] = [];
  const other = new Socket();
  socket.connection.onRequest = id => {
    work(5);
    served.push(id);
  };
  other.connection.onRequest = id => served.push(`other ${id}`);
  const list = Array.from({ length: 40 }, (_, place) => `9.${place}`);
  socket.ask(...list);
  // A turn ends once 20 ms are over, so at 5 ms each about four of the 40 are served before ask
  // returns.
  expect(served.length).toBeLessThan(list.length / 2);
  expect(socket.pause).toHaveBeenCalled();
  other.ask("9.1", "9.2");
  await vi.waitFor(() => expect(served).toHaveLength(list.length + 2), 5000);
  expect(served.filter(id => !id.startsWith("other"))).toEqual(list);
  expect(served.indexOf("other 9.2")).toBeLessThan(list.length / 2);
  expect(socket.resume).toHaveBeenCalled();
});

it("forgets what somebody has asked who goes before his turn", async () => {
  const served: string[] = [];
  socket.connection.onRequest = id => {
    work(30);
    served.push(id);
  };
  socket.connection.onEnd = () => served.push("end");
  socket.ask("9.1", "9.2", "9.3");
  socket.emit("close");
  // One request of 30 ms uses up a turn, so the next waits for setImmediate. Two rounds give
  // anything wrongly kept the time to show up.
  await new Promise(resolve => setImmediate(() => setImmediate(resolve)));
  expect(served).toEqual(["9.1", "end"]);
});

it("cuts off somebody who asks without reading the answers", async () => {
  socket.connection.onRequest = () => socket.connection.write(frame("2.9"));
  // The limit is 4 * 1024 * 1024 = 4194304 bytes, which lies between the two amounts.
  for (const [unread, times] of [
    [1_000_000, 0],
    [5_000_000, 1],
  ]) {
    socket.bufferedAmount = unread;
    socket.ask("9.1");
    await Promise.resolve();
    expect(socket.terminate).toHaveBeenCalledTimes(times);
  }
});
