/*
 * Tests the whole local world from outside, over HTTP and web sockets, as a browser would use it.
 * Before each test a world starts on a free port with a file of its own, and TestClient plays the
 * page: it registers or logs in, opens lines and waits for messages by id. Afterwards whatever
 * world the variable holds is stopped, so a test that stops it has to put a running one in its
 * place. A world started again may have another port, so the client's address has to follow it.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, readFileSync, writeFileSync } from "node:fs";
import { get } from "node:http";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { json } from "node:stream/consumers";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { makeFrame } from "#client/game/acg/netconnection/wire/frames";
import { makePayload } from "#client/game/acg/netconnection/wire/payloads";
import { startActivity } from "./features/activities/activities";
import { type LocalWorld, startWorld } from "./start";
import { TestClient, TestLine } from "./testClient";
import { payOrder, placeOrder } from "./world/orders";

let data: string;
let world: LocalWorld;
let client: TestClient;

beforeEach(async () => {
  // Refused connections and unanswered ids are warned about, and many tests cause them on purpose.
  vi.spyOn(console, "warn").mockReturnValue();
  // A new folder for each test, so that no account or role carries over to the next.
  data = join(mkdtempSync(join(tmpdir(), "world-")), "world.db");
  world = await startWorld({ port: 0, data });
  client = new TestClient(world.address);
});
afterEach(() => world.stop());

/** What a client sends when it has loaded everything. */
const ready = makeFrame(makePayload("2.5", new Uint8Array(0)));

/**
 * Registers without naming anybody. A fresh TestClient becomes a new guest, while one that has
 * registered before gets the same guest again.
 */
const guest = async (browser = client) => (await browser.post("register")).userInfo;
/** Codes stand in fields without a sign. */
const signed = (code: number) => code | 0;

it("takes a guest from the first page to the game, and back to it after a reload and after a restart", async () => {
  const user = await guest();
  const line = await client.play(user, "晨星");
  const { feature } = await line.next("2.15");
  expect(feature).toMatchObject({ btCretType: 1, isPlayer: true, level: 1, sex: 1 });
  expect((await line.next("2.13")).svropendate).toBeGreaterThan(0);
  expect(await line.next("2.12")).toMatchObject({ onlyid: feature!.dwOnlyID, dwLevel: 1, zoneid: 1 });
  await line.next("2.3");
  await line.next("2.10");
  expect(await line.next("3.14")).toMatchObject({ btBagType: 1, btBagCount: 200 });
  expect(await line.next("3.14")).toMatchObject({ btBagType: 2, btBagCount: 50 });
  // The order counts here: each call takes the next "3.3", so the positions have to come as 3, 2
  // and 99.
  for (const btPosition of [3, 2, 99]) expect(await line.next("3.3")).toMatchObject({ btPosition });
  await line.ask("2.27", { dwUserConfig: 16, headId: 71 }, "2.27");

  const reloaded = await client.post("login", { openid: user.openid });
  // No name this time: the role exists already and is chosen from the list.
  const again = await client.play(reloaded.userInfo);
  expect(await again.next("2.27")).toMatchObject({ dwUserConfig: 16, headId: 71 });

  await world.stop();
  // 1001 is the code for a server that is stopping, which tells this end from a refusal or a
  // broken line.
  expect(await again.ended).toBe(1001);
  world = await startWorld({ port: 0, data });
  client.address = world.address;
  // a page that was open all the time comes back with the ticket that it has
  const restarted = await client.play(reloaded.userInfo);
  expect((await restarted.next("2.15")).feature!.dwOnlyID).toBe(feature!.dwOnlyID);
  expect(await restarted.next("2.27")).toMatchObject({ dwUserConfig: 16, headId: 71 });
});

it("loses nothing that it has answered when it is killed", async () => {
  // The world of this process has to let go of the file before another process opens it.
  await world.stop();
  // A process of its own, because a kill would otherwise end the tests too.
  const server = spawn(process.execPath, ["--import", "tsx", join(import.meta.dirname, "main.ts")], {
    env: { ...process.env, PORT: "0", DATA: data },
  });
  // The first output is the line "Play at ..." of main.ts; with port 0 it is the only place that
  // tells the address.
  const [greeting] = await once(server.stdout, "data");
  client.address = String(greeting).match(/http\S+/)![0];
  const user = await guest();
  const line = await client.play(user, "晨星");
  await line.next("2.27"); // what the game begins with, not yet the answer
  await line.ask("2.27", { dwUserConfig: 16, headId: 71 }, "2.27");
  // SIGKILL can't be handled, so world.stop() never runs there. What the next world finds must
  // have been saved by the time the answer came.
  server.kill("SIGKILL");
  await once(server, "exit");

  world = await startWorld({ port: 0, data });
  client.address = world.address;
  expect(await (await client.play(user)).next("2.27")).toMatchObject({ dwUserConfig: 16, headId: 71 });
});

it("refuses a damaged file, before anybody plays on in it", async () => {
  await world.stop();
  const bytes = readFileSync(data);
  // Overwrites the second half of the file with ones and leaves its beginning as it was, so the
  // damage doesn't show at the very start.
  writeFileSync(data, bytes.fill(1, bytes.length / 2));
  await expect(startWorld({ port: 0, data })).rejects.toThrow(`${data} is damaged`);
  // The file can't be opened any more, but afterEach needs a world to stop, so this one lives in
  // memory.
  world = await startWorld({ port: 0, data: ":memory:" });
});

it("lets a guest become an account, which a second browser takes over", async () => {
  const { openid } = await guest();
  // A password of five characters is refused and leaves the guest unbound, so the same openid can
  // be bound right after.
  expect(await client.post("bind", { openid, account: "wanderer", pwd: "short" })).toMatchObject({ errCode: 1 });
  const bound = await client.post("bind", { openid, account: "wanderer", pwd: "sunrise88" });
  expect(bound.userInfo).toMatchObject({ openid, account: "wanderer", guest: "false" });
  const first = await client.play(bound.userInfo);
  const { dwTmpId } = await first.next("2.15");

  const other = new TestClient(world.address);
  const { userInfo } = await other.post("login", { account: "wanderer", pwd: "sunrise88" });
  const second = await other.play(userInfo);
  // The first browser is told with "1.16" before its line ends; the order comes from sendAway,
  // which sends and then closes.
  await first.next("1.16");
  await first.ended;
  // The second browser takes over the same player, so the id within the game stays what it was.
  expect((await second.next("2.15")).dwTmpId).toBe(dwTmpId);
  // neither the guest's old secret nor the ticket of the browser that was sent away opens the account
  expect(await client.post("login", { openid })).toMatchObject({ errCode: 1 });
  expect(signed((await client.login(bound.userInfo)).answer.nErrorCode)).toBe(-26);
  const taken = await guest(other);
  expect(await other.post("bind", { openid: taken.openid, account: "wanderer", pwd: "sunrise88" })).toMatchObject({
    errMsg: "该账号已被注册",
  });
});

it("keeps a guest whom the browser proves, whatever the page has forgotten", async () => {
  const user = await guest();
  await client.play(user, "晨星");
  // The page names no openid here; what the browser has kept from the first visit is enough to
  // find the guest.
  expect((await guest()).openid).toBe(user.openid);

  // another world, to which the browser brings the same cookies
  const away = await startWorld({ port: 0, data: ":memory:" });
  const home = client.address;
  client.address = away.address;
  expect((await guest()).openid).not.toBe(user.openid);
  client.address = home;
  await away.stop();
  // The visit to the other world must not have replaced what the browser holds for this one.
  expect((await guest()).openid).toBe(user.openid);

  // Another site, a page without an origin of its own, and the same host on another port: each
  // differs from the world's own origin and gets 403.
  for (const origin of ["https://elsewhere", "null", "http://127.0.0.1:1"])
    expect((await client.fetch("dqlAPI/tapPay/register.php", {}, origin)).status).toBe(403);
  const again = await client.post("login", { openid: user.openid });
  expect((await (await client.play(again.userInfo)).next("2.15")).feature).toMatchObject({ isPlayer: true });
});

it("takes an order only from the page of the account that is in the game", async () => {
  const order = async (browser: TestClient, accountid: string, goodsid = 1) => {
    const response = await browser.fetch("rechargeapi/is_rechargeTELMARO.php", { accountid, goodsid, exts: "" });
    return response.ok ? await response.json() : response.status;
  };
  const user = await guest();
  // The account exists, but has not entered the game yet.
  expect(await order(client, user.openid)).toBe(403);
  await client.play(user, "晨星");
  const stranger = new TestClient(world.address);
  await stranger.play(await guest(stranger), "远行");
  expect(await order(stranger, user.openid)).toBe(403);
  expect(await order(client, user.openid, 8888)).toBe(403);
  // The first order gets the number 1, so the refused ones before it have used up none.
  expect(await order(client, user.openid)).toEqual({ id: 1 });
});

it("tells how many numbers somebody has in the evening's lottery only to his own page", async () => {
  const ask = async (browser: TestClient, guid: number) =>
    (await (await browser.fetch("getInfo/AllKoiFishLayerRet.php", { guid })).json())[0].val;
  const line = await client.play(await guest(), "晨星");
  const { dwTmpId } = await line.next("2.15");
  const { world: game } = await world.game;
  const [lottery, pack] = [237, 23701];
  startActivity(game, lottery);
  // The order is placed inside change and paid afterwards. online[0] is the right player only
  // because the stranger joins later.
  payOrder(game, game.change(() => placeOrder(game.online[0], pack))!);
  const stranger = new TestClient(world.address);
  await stranger.play(await guest(stranger), "远行");
  // The same question about the same player gets 0 for the stranger's page and 1 for his own.
  expect([await ask(stranger, dwTmpId!), await ask(client, dwTmpId!)]).toEqual([0, 1]);
});

it("hears what a role says of heroes only from the page that plays it", async () => {
  const ask = async (browser: TestClient, guid: number, cmd = "get_comment") => {
    const response = await browser.fetch("comments", { cmd, body: { guid, heroid: 203, page: 1 } });
    return response.ok ? await response.json() : response.status;
  };
  const line = await client.play(await guest(), "晨星");
  const { dwTmpId } = await line.next("2.15");
  const stranger = new TestClient(world.address);
  await stranger.play(await guest(stranger), "远行");
  // Three refusals: a role that another page plays, a guid that isn't this page's, and a command
  // named like something every object inherits, which a careless lookup would find.
  expect([await ask(stranger, dwTmpId!), await ask(client, 99), await ask(client, dwTmpId!, "toString")]).toEqual([
    403, 403, 403,
  ]);
  expect(await ask(client, dwTmpId!)).toEqual({
    cmd: "cm_operTip",
    body: { cmd: "get_comment", errCode: 0, errMsg: [], errHeroMsg: [{ sumlike: 0, hislike: 0 }] },
  });
});

it("outlives a browser that leaves while the world is being opened", async () => {
  await world.stop();
  world = await startWorld({ port: 0, data });
  const { port } = new URL(world.address);
  // A plain socket with a handshake written by hand, because a web socket client would close in
  // good order. The world has just given its address and nobody has awaited world.game, so the
  // request can fall into the opening.
  const socket = connect(Number(port), "127.0.0.1");
  socket.write(
    "GET / HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: MDEyMzQ1Njc4OWFiY2RlZg==\r\n\r\n",
  );
  // Long enough for the handshake to arrive, short enough to leave before much else has happened.
  await new Promise(resolve => setTimeout(resolve, 5));
  // Sends a reset instead of an orderly end, which the server sees as an error on the socket.
  socket.resetAndDestroy();
  client.address = world.address;
  await (await client.play(await guest())).next("2.15");
});

it("tells the state of the game once a connection", async () => {
  const line = await client.play(await guest());
  await line.next("2.15");
  // A hundred requests in one message are still accepted; the table further down shows that 101
  // end the connection.
  line.sendRaw(Buffer.concat(Array(100).fill(ready)));
  // Requests of one line are served in order, so this answer comes after anything the hundred
  // could have caused.
  await line.ask("2.27", { headId: 71 }, "2.27");
  expect(line.heard.filter(({ id }) => id === "2.15")).toEqual([]);
});

it("refuses who is not who he says, and goes on", async () => {
  const user = await guest();
  const stranger = await guest(new TestClient(world.address));
  expect(signed((await client.login({ ...stranger, ticket: user.ticket })).answer.nErrorCode)).toBe(-26);
  expect(await client.post("login", { openid: stranger.openid })).toMatchObject({ errCode: 1 });

  // Goes as far as the choice of a role and stops with the pass in hand, without entering the
  // game.
  const pass = await client.choose(user);
  // Opens a new line for each try and sends nothing but the pass, so the answer depends on that
  // alone.
  const enter = async (request: netData.Request<"1.4">) =>
    (await (await TestLine.open(world.address)).ask("1.4", request, "1.5")).nErrorCode;
  expect(await enter(pass)).toBe(0);
  // The same pass a second time: it has been used up by the entry before.
  expect(await enter(pass)).toBe(-26);
  // A fresh pass, but with the account of somebody else written on it.
  expect(await enter({ ...(await client.choose(user)), szAccount: stranger.openid })).toBe(-26);

  const wrongCode = await TestLine.open(world.address);
  wrongCode.send("1.1", { dwCheckCode: 1 });
  expect(await wrongCode.ended).toBe(1008);
  const early = await TestLine.open(world.address);
  // A request that the game would answer, but on a line that hasn't logged in.
  early.send("2.27", {});
  expect(await early.ended).toBe(1008);
  await client.play(user);
});

it("rests an account after five wrong passwords", async () => {
  const { openid } = await guest();
  await client.post("bind", { openid, account: "wanderer", pwd: "sunrise88" });
  // All six go out together, so the count has to hold for guesses that overlap. The right password
  // is the last and meets the pause all the same.
  const guesses = await Promise.all(
    ["a", "b", "c", "d", "e", "sunrise88"].map(pwd => client.post("login", { account: "wanderer", pwd })),
  );
  // Sorted, because requests sent at once needn't be counted in the order of the list.
  expect(guesses.map(({ errMsg }) => errMsg).sort()).toEqual([
    ...Array(5).fill("账号或密码错误"),
    "错误次数太多，请10分钟后再试",
  ]);
});

// The code tells who ended the line: 1002 comes from Connection, which can't read or won't take
// the message, while 1009 is the web socket's own code for a message that is too big. In the
// second row the length field is all ones, far beyond the eight bytes sent.
it.each([
  ["a cut frame", makeFrame(makePayload("1.1", new Uint8Array(40))).subarray(0, 32), 1002],
  ["a frame that announces more than there is", Uint8Array.of(255, 255, 255, 255, 0, 0, 1, 2), 1002],
  ["a message that is none", makeFrame(makePayload("1.1", Uint8Array.of(15, 200))), 1002],
  ["more requests at once than a client does", Buffer.concat(Array(101).fill(ready)), 1002],
  ["a request longer than any of a client", makeFrame(makePayload("2.5", new Uint8Array(10_000))), 1002],
  ["a message of 10 MB", new Uint8Array(10 * 1024 * 1024), 1009],
])("ends a connection that sends %s, and only that one", async (_what, bytes, code) => {
  const playing = await client.play(await guest());
  const line = await TestLine.open(world.address);
  line.sendRaw(bytes);
  expect(await line.ended).toBe(code);
  // Another player's line still gets its answer, so the world has survived the message.
  await playing.ask("2.27", {}, "2.27");
});

// Eleven characters are too long and give 240, a space or no name at all gives 242, and a name
// that is already in use gives 241.
it.each([
  ["一二三四五六七八九十一", 240],
  ["晨 星", 242],
  ["", 242],
  ["晨星", 241],
])("answers the role name '%s' with %i", async (name, errorcode) => {
  // Takes the name first, which the last row needs. The asking guest has only logged in, since an
  // account with a role would get 245 for a valid name.
  await client.play(await guest(), "晨星");
  const { line } = await client.login(await guest(new TestClient(world.address)));
  expect((await line.ask("1.9", { name }, "1.10")).errorcode).toBe(errorcode);
});

it("gives up connections that have fallen silent", async () => {
  await world.stop();
  // Has to come before the world starts, so that its heartbeat runs on the false clock. Only
  // intervals are replaced; the network and other timers go on in real time.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  world = await startWorld({ port: 0, data });
  client.address = world.address;
  const silent = await client.play(await guest());
  silent.alive = false;
  const awake = await client.play(await guest(new TestClient(world.address)));
  // the first heartbeat comes at once: from then on a client knows when the line falls silent
  expect([silent.beats, awake.beats]).toEqual([1, 1]);
  // Two beats are needed. At the first the silent line still counts as heard because of its login;
  // at the second it has said nothing since and is cut off. The awake one asks something after
  // each beat and stays.
  for (let beats = 0; beats < 2; beats++) {
    vi.advanceTimersByTime(20_000);
    await awake.next("2.48");
    await awake.ask("2.27", {}, "2.27");
  }
  // 1006 stands for a line that broke without a closing message, which is what terminate leaves
  // behind.
  expect(await silent.ended).toBe(1006);
  vi.useRealTimers();
});

it("lets only him wait who guesses passwords, also behind a web server", async () => {
  const guess = async (addresses: string) => {
    const response = await fetch(`${world.address}dqlAPI/tapPay/login.php`, {
      method: "POST",
      headers: { "X-Forwarded-For": addresses },
      body: JSON.stringify({ account: "wanderer", pwd: "guess" }),
    });
    return ((await response.json()) as { errMsg: string }).errMsg;
  };
  // the web server adds the last address, the others are what the browser claims
  for (let tries = 0; tries < 5; tries++) await guess(`10.0.0.${tries}, 10.0.1.1`);
  expect([await guess("10.0.1.1"), await guess("10.0.1.1, 10.0.1.2")]).toEqual([
    "错误次数太多，请10分钟后再试",
    "账号或密码错误",
  ]);
});

it("lists the server where the account plays, or else recommends it", async () => {
  const user = await guest();
  const list = async (type: string, headers = {}) => {
    const query = `account=${user.openid}&mpf=0&type=${type}&cver=TELMARO`;
    const [answer] = await once(get(`${world.address}serverlist.php?${query}`, { headers }), "response");
    return ((await json(answer)) as { data: object[] }).data;
  };
  const port = Number(new URL(world.address).port);
  // Without a role the account plays nowhere yet, so the server appears only among the recommended
  // ones.
  expect(await list("current")).toEqual([]);
  expect(await list("rec")).toMatchObject([{ id: 1, server: "127.0.0.1", loginPort: port, gamePort2: port }]);
  // a web server before it has a port of its own, which no address names
  const outside = { Host: "game.example", Referer: "https://game.example/" };
  // Neither header names a port, so the 443 follows from the https of the page.
  expect(await list("rec", outside)).toMatchObject([{ server: "game.example", loginPort: 443 }]);
  await client.play(user);
  expect(await list("current")).toHaveLength(1);
  expect(await list("test")).toEqual([]);
});

it("serves the page and its resources, draws missing pictures, and gives away nothing else", async () => {
  const get = (path: string, headers = {}) => fetch(world.address + path, { headers });
  const schema = await get("protobuf/baseStructs.proto");
  expect(await schema.text()).toContain("message stItem");
  // The browser sends back the tag it was given; an unchanged file is then answered with 304 and
  // not sent again.
  const again = await get("protobuf/baseStructs.proto", { "If-None-Match": schema.headers.get("ETag") });
  expect(again.status).toBe(304);
  // Bytes 1 to 3 of every PNG file spell its name, so this shows that a picture was drawn,
  // whatever is on it.
  expect(
    Buffer.from(await (await get("icon/nobody-drew-this.png")).arrayBuffer())
      .subarray(1, 4)
      .toString(),
  ).toBe("PNG");
  // Encoded slashes that lead out of the folder, a file that doesn't exist, a zero byte, and a
  // name of 257 characters, longer than many file systems take. Each has to end as an ordinary 404
  // and not as an error of the server.
  for (const path of ["..%2f..%2fpackage.json", "nothing.json", "%00", `avatar/a.${"b".repeat(255)}`])
    expect((await get(path)).status).toBe(404);
});

it("lets everyone in under any name only when that is switched on", async () => {
  await world.stop();
  world = await startWorld({ port: 0, data, internal: true });
  client.address = world.address;
  // This account was never registered and has no ticket, which an ordinary world would refuse.
  await (await client.play({ openid: "robot1", account: "", guest: "false", ticket: "" }, "机器人")).next("2.15");
  const order = { accountid: "robot1", goodsid: 1, exts: "" };
  expect((await client.fetch("rechargeapi/is_rechargeTELMARO.php", order)).status).toBe(200);
});

it("says so when no feature answers", async () => {
  const line = await client.play(await guest());
  // The generic result "2.6" carries the id of the request in two parts, 6 and 55, with the code
  // for an unknown one.
  expect(await line.ask("6.55", {}, "2.6")).toMatchObject({ maincmd: 6, subcmd: 55, code: 404 });
});
