/*
 * Drives the socket class against a real server on the local machine. Each test writes the
 * socket's events into one shared list, which is emptied before every test, and compares the list
 * with the expected order. The server echoes what it gets, and the tests wait for events before
 * they go on.
 */
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { WebSocket as NodeSocket, WebSocketServer } from "ws";
import { BinarySocket } from "./BinarySocket";

let server: WebSocketServer;
let url = "";
let heard: string[] = [];

/** A socket whose events are written down. */
function listen(): BinarySocket {
  const socket = new BinarySocket();
  socket.on("open", null, () => heard.push("open"));
  socket.on("message", null, (bytes: Uint8Array) => heard.push(`message ${[...bytes]}`));
  socket.on("close", null, ({ code }: CloseEvent) => heard.push(`close ${code}`));
  socket.on("error", null, () => heard.push("error"));
  return socket;
}
/**
 * Must be called before the event can fire, since one that has already passed is not seen and the
 * test would hang.
 */
const next = (socket: BinarySocket, event: string) => new Promise<void>(resolve => socket.once(event, null, resolve));

beforeAll(async () => {
  // The class looks up the global `WebSocket` at the time it connects, so replacing it here is
  // early enough.
  globalThis.WebSocket = NodeSocket as unknown as typeof WebSocket;
  // Port 0 lets the system choose a free one, which is why the address is read only after the
  // server listens.
  server = new WebSocketServer({ port: 0, host: "127.0.0.1" });
  await once(server, "listening");
  url = `ws://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // echoes bytes; a first byte of 0 ends the connection
  server.on("connection", client => {
    client.on("message", (data: Buffer) => (data[0] ? client.send(data) : client.close(4001)));
  });
});
afterAll(() => server.close());
beforeEach(() => {
  heard = [];
});

it("carries bytes both ways and tells how the connection ended", async () => {
  const socket = listen();
  socket.connect(url);
  expect(socket.connected).toBe(false);
  await next(socket, "open");
  socket.send(Uint8Array.of(1, 2, 255));
  await next(socket, "message");
  socket.send(Uint8Array.of(0));
  await next(socket, "close");
  expect(heard).toEqual(["open", "message 1,2,255", "close 4001"]);
  expect(socket.connected).toBe(false);
});

it("says nothing of a connection that it has left", async () => {
  const socket = listen();
  socket.connect(url);
  // The second call closes the first connection while it is still being made. Its late events no
  // longer belong to the current socket, so "open" is heard once.
  socket.connect(url);
  await next(socket, "open");
  socket.close();
  // Gives a late close event time to arrive, so that its absence from the list means something.
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(heard).toEqual(["open"]);
});

it("goes over to a connection that was prepared, unless it is another one, has ended or is too old", async () => {
  const socket = listen();
  const connections: unknown[] = [];
  const count = (client: NodeSocket): void => {
    connections.push(client);
    // a server may speak before anybody listens
    if (connections.length === 1) client.send(Uint8Array.of(5));
  };
  server.on("connection", count);
  socket.prepare(url);
  await expect.poll(() => connections.length).toBe(1);
  // The server's 5 must arrive before `connect`, so that it is stored and then replayed after
  // "open".
  await new Promise(resolve => setTimeout(resolve, 50));
  socket.connect(url);
  await next(socket, "open");
  socket.send(Uint8Array.of(7));
  await next(socket, "message");
  expect([heard, connections.length]).toEqual([["open", "message 5", "message 7"], 1]);

  // Prepared for another address, this one is closed by `connect`, which opens a second connection
  // to the server.
  socket.prepare("ws://127.0.0.1:1");
  socket.connect(url);
  await next(socket, "open");
  expect(connections).toHaveLength(2);

  // The clock is faked before `prepare`, because the timer that gives the connection up is set
  // there. The third connection is dropped after 20 seconds, so `connect` has to make a fourth.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  socket.prepare(url);
  await once(server, "connection");
  vi.advanceTimersByTime(20_000);
  vi.useRealTimers();
  socket.connect(url);
  await next(socket, "open");
  expect(connections).toHaveLength(4);
  server.off("connection", count);
});

it("reports an address that nobody can connect to", async () => {
  const socket = listen();
  socket.connect("ws://no such host");
  // The constructor throws on this address, so "error" is told before `connect` returns. A refused
  // port is only found out later and brings both "error" and "close".
  expect(heard).toEqual(["error"]);
  socket.connect("ws://127.0.0.1:1");
  await next(socket, "close");
  expect(heard).toEqual(["error", "error", "close 1006"]);
});
