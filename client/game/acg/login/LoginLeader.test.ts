/*
 * Walks one login leader from the platform's login to the game server and checks what it sends,
 * shows and survives on the way. A fake socket, canned list replies and spies for panel, boxes and
 * reload stand in for the world around it, and the clock moves only when a test moves it. Notices
 * wait in the framework's queue until `settle` hands them to the leader, so a test can also let
 * several pile up first. `road` holds the steps of a normal login in order; `walkTo` runs them up
 * to the one where a test begins its own trouble.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PfApi } from "#client/pf/PfApi";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { create } from "#engine/create";
import { keepScenes } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import { frameOf, readSchemas, startConnection, TestSocket } from "#test/kit/connection";
import { ACGRender } from "../render/ACGRender";
import { LoginInfo } from "./business/LoginInfo";
import { makePlatToken } from "./business/PlatToken";
import { LoginLeader } from "./LoginLeader";

const schemas = readSchemas();
/**
 * Besides the server's messages these are notices that the leader sends itself, such as `loginOK`
 * and `changeState`; being listed here is what lets a test see them in the result of `settle`.
 */
const heard = [
  ...["1.2", "1.3", "1.8", "1.10", "1.13", "1.7", "1.5", "1.15", "2.12"],
  ...["logicShowOffLine", "loginOK", "changeState"],
];
const { net, take } = startConnection(heard);

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/** The boxes that the player has seen: text, and what its button does. */
const boxes: { text: string; confirm?: () => void }[] = [];
const panel = { openMe: vi.fn(), closeMe: vi.fn() };
registerClass(
  `${screens}.messageBox.MessageBox`,
  class {
    /**
     * Keeps only the first two arguments. A refused role name is shown with null for the second,
     * so its button does nothing here, while the boxes that end the login have a `confirm` that
     * reloads.
     */
    static showMsg = (text: string, confirm?: () => void) => boxes.push({ text, confirm });
  },
);
registerClass(
  `${screens}.level.CreateRolePanel`,
  class {
    static getMe = () => panel;
  },
);
keepScenes({ tongyongquerenkuang1: { type: "Scene" } });
ACGRender.proxy = {} as never;

/**
 * The two ports differ so that a socket's address tells which server was called: 81 is the login
 * server, 82 the game server.
 */
const server = { id: "3", name: "", mpf: "1", state: 1, server: "host", loginPort: "81", gamePort2: "82", pf: "s" };
/** What the platform answers, by the type of list; a number is a failure. */
let lists: Record<string, object | number>;
let leader: LoginLeader;
const reload = vi.spyOn(PfApi.getMe(), "reloadGame").mockImplementation(() => {});

beforeEach(() => {
  vi.stubGlobal("alert", () => {});
  // `ignFrozen` is what makes the request for a role carry `ignoreforzen: true`.
  vi.stubGlobal("gameArgs", { cp_pfAPIHost: "http://pf", ignFrozen: "1" });
  // With this property the leader opens the naming panel at once, where it would else start the
  // guide or the opening story.
  net.framework.setProperty("system.skipIS", "true");
  vi.stubGlobal("fetch", async (url: string) => {
    // A type without an entry gets an empty object and status 200.
    const reply = lists[new URL(url).searchParams.get("type") ?? ""] ?? {};
    return new Response(JSON.stringify(reply), { status: typeof reply === "number" ? reply : 200 });
  });
  // The empty recent list makes the account a new player's, so the leader asks for the recommended
  // list and enters its one server without a choice.
  lists = { current: { data: [], pagenum: "10", total: "0" }, rec: { data: [server], pagenum: 10, total: 1 } };
  boxes.length = 0;
  timer.update(clock);
  vi.clearAllMocks();
  // The steps wait until a socket is there; one left from the test before would end that wait too
  // early.
  TestSocket.last = undefined as never;
  LoginInfo.qid = "one";
  const isFirst = !leader;
  // The clock runs on from test to test, so a timer of the leader before would still come due and
  // put its box among those of this test.
  timer.clearAll(leader);
  leader = create(LoginLeader, net.context);
  // the messages are those of all
  if (isFirst) leader.initializeLeader();
});

/** Hands the notices over, one by one, until none is left; gives the names of those for others. */
function settle(): string[] {
  // One notice at a time, because handling one may queue others or change the connection, and
  // those behind it must meet the new state.
  const names: string[] = [];
  const { totemManager } = net.framework;
  for (let notices = take(1); notices.length || totemManager.queueLen; notices = take(1))
    for (const notice of notices) {
      names.push(notice.getName());
      leader.execute(notice);
    }
  return names;
}

/**
 * Goes straight to the leader, past the queue; only what follows from it is queued and settled.
 */
const tell = (name: string, body?: unknown): string[] => {
  leader.execute(new TotemNotice(name, body));
  return settle();
};

function bring(id: string, path: string, body: object = {}): string[] {
  TestSocket.last.bring(frameOf(schemas, id, `netData.${path}`, body));
  return settle();
}

/** The last request that went out, with its id. */
function lastRequest(): [string, object] {
  // Bytes 8 and 9 hold the two halves of the id, so 1 and 14 give "1.14". The body's length stands
  // at 10 as four bytes, high byte first, and the body begins at 14.
  const frame = TestSocket.last.sent.at(-1)!;
  const id = `${frame[8]}.${frame[9]}`;
  // Only these requests can be decoded; a test that looks at another one needs its path here.
  const paths: Record<string, string> = {
    "1.14": "stPhoneLogin",
    "1.9": "stCreatePlayerCmd",
    "1.6": "stUserSelPlayer",
    "1.4": "stUserReLoginGameSvr",
  };
  const length = new DataView(frame.buffer, frame.byteOffset).getUint32(10);
  return [id, schemas.find(`netData.${paths[id]}`)!.decode(frame.subarray(14, 14 + length))];
}

/**
 * Never set back, since timers are measured against it.
 */
let clock = 1;
function wait(ms: number): void {
  timer.update((clock += ms));
  settle();
}

const player = (szName: string, dwUserOnlyId: number, oldzoneid: number) => ({ szName, dwUserOnlyId, oldzoneid });
/**
 * The two `tokencheck` values differ on purpose: the pass for the game server must carry the outer
 * one, 7.
 */
const token = { tokencheck: 7, logintoken: { createtime: 1, updatetime: 2, tokencheck: 3, ip: 4 } };

/** The road in its steps; each begins where the one before has ended. */
const road = {
  "the login server is called": async () => {
    tell("preLoadingOK");
    tell("gameReady");
    tell("RestLogin", makePlatToken("proof"));
    // `settle` returns an array, which is always truthy, so it is called here just to keep the
    // queue moving. The wait ends with a socket or, when a list of servers fails, with a box.
    await vi.waitUntil(() => settle() && (TestSocket.last || boxes.length));
  },
  "it has answered the greeting": () => {
    TestSocket.last.open();
    bring("1.2", "stUserRetPreLogin");
  },
  "the account is let in": () =>
    bring("1.3", "stUserLoginRet", { loginsvr_id_type: 5, players: [player("old", 1, 2)] }),
  "the role is to be named": () => bring("1.8", "stUserUpdateToken", token),
  "the role is chosen": () => {
    leader.createAvatar({ roleName: "晨星", sex: 0 });
    bring("1.10", "stCreatePlayerCmdRet", { szPlayerName: "s1.晨星", dwOnlyId: 9 });
    // The leader takes the last role of zone 3, which is the second of these: "a" comes earlier,
    // and "b" is of zone 2.
    bring("1.13", "stUpdateUserList", { players: [player("a", 8, 3), player("s1.晨星", 9, 3), player("b", 7, 2)] });
  },
  "the game server is called": () =>
    bring("1.7", "stUserSelPlayerRet", { szName: "s1.晨星", dwUserOnlyId: 9, gamesvr_id_type: 6 }),
  "the game server has the pass": () => {
    // The pass was handed over before this socket was open; it goes out now, with no greeting to
    // wait for.
    TestSocket.last.open();
    settle();
  },
};
type Step = keyof typeof road;

async function walkTo(last: Step): Promise<void> {
  for (const [step, walk] of Object.entries(road)) {
    await walk();
    if (step === last) return;
  }
}

/** From the login server's greeting to the player's role. */
function comeIn(): void {
  // Needs a new socket in `TestSocket.last` that hasn't been opened yet.
  road["it has answered the greeting"]();
  road["the account is let in"]();
  road["the role is to be named"]();
}

/** The player has logged in long before the game itself is there. */
async function waitForGame(): Promise<void> {
  // `gameReady` is left out, so the token's arrival parks the next step and stops the patience
  // timer. That is why the minute at the end brings no box.
  tell("preLoadingOK");
  tell("RestLogin", makePlatToken("proof"));
  await vi.waitUntil(() => settle() && TestSocket.last);
  comeIn();
  wait(60_000);
}

test("a new player gets to the recommended server, names his role and enters the game", async () => {
  await walkTo("it has answered the greeting");
  expect(TestSocket.last.url).toBe("ws://host:81");
  expect([LoginInfo.srvName, LoginInfo.newPlayer]).toEqual(["安卓3服", true]);
  expect(lastRequest()).toMatchObject(["1.14", { szAccount: "one", checkParam: "proof", zoneidphp: 3 }]);

  road["the account is let in"]();
  expect(road["the role is to be named"]()).toEqual(["1.8", "changeState"]);
  expect(panel.openMe).toHaveBeenCalledOnce();
  leader.createAvatar({ roleName: "晨星", sex: 0 });
  settle();
  expect(lastRequest()).toMatchObject(["1.9", { name: "晨星", sex: 0, oldzoneid: 3 }]);

  // A refused name leaves the panel open for another try, and the box's button must not restart
  // the game.
  bring("1.10", "stCreatePlayerCmdRet", { errorcode: 241 });
  expect([boxes, panel.closeMe.mock.calls.length]).toMatchObject([[{ text: "角色名重复" }], 0]);
  boxes[0].confirm?.();
  expect(reload).not.toHaveBeenCalled();

  road["the role is chosen"]();
  expect(panel.closeMe).toHaveBeenCalledOnce();
  expect(lastRequest()).toMatchObject(["1.6", { szName: "s1.晨星", onlyId: 9, ignoreforzen: true }]);

  road["the game server is called"]();
  road["the game server has the pass"]();
  expect(TestSocket.last.url).toBe("ws://host:82");
  // The pass is gathered on the way: 5 came with the login, 7 with the token, 6 and the role's id
  // with the chosen role.
  const pass = { loginsvr_id_type: 5, gamesvr_id_type: 6, tokencheck: 7, szAccount: "one", dwUserOnlyId: 9 };
  expect(lastRequest()).toMatchObject(["1.4", { ...pass, szPlayerName: "s1.晨星", token: { createtime: 1, ip: 4 } }]);
  expect([LoginInfo.loginRole, LoginInfo.loginOnlyID]).toEqual(["s1.晨星", 9]);
});

/**
 * Left out of the next table because a line that breaks during the naming is restored quietly.
 */
const naming: Step = "the role is to be named";

test.each((Object.keys(road) as Step[]).filter(step => step !== naming))(
  "a connection that ends when %s is told, once",
  async step => {
    await walkTo(step);
    // An error and a close both report the same loss. The first one told clears the need for a
    // connection, so the second stays silent.
    TestSocket.last.onerror?.();
    TestSocket.last.end(1006);
    settle();
    expect(boxes.map(({ text }) => text)).toEqual(["已与服务器断开连接，将重新进入游戏"]);
    boxes[0].confirm?.();
    expect(reload).toHaveBeenCalledOnce();
  },
);

test("the story goes on when the line breaks, and the name goes out as soon as it is back", async () => {
  await walkTo(naming);
  const cut = (): void => {
    TestSocket.last.end(1006);
    settle();
  };
  cut();
  // Without a line the name is only kept, and the patience for an answer begins.
  leader.createAvatar({ roleName: "晨星", sex: 0 });
  wait(2000);
  cut();
  wait(2000);
  comeIn();
  expect(lastRequest()).toMatchObject(["1.9", { name: "晨星" }]);
  // now the line takes the answer with it
  cut();
  wait(2000);
  road["it has answered the greeting"]();
  // The role exists though its answer was lost. The list now has one of zone 3, so the leader
  // selects it and doesn't send the name again; the panel closes only then, after the token.
  bring("1.3", "stUserLoginRet", { players: [player("s1.晨星", 9, 3)] });
  expect(panel.closeMe).not.toHaveBeenCalled();
  bring("1.8", "stUserUpdateToken", token);
  expect(lastRequest()).toMatchObject(["1.6", { szName: "s1.晨星" }]);
  expect([panel.openMe.mock.calls.length, panel.closeMe.mock.calls.length, boxes]).toEqual([1, 1, []]);
});

test("a server that doesn't come back is told to whoever waits for his name", async () => {
  await walkTo(naming);
  TestSocket.last.end(1006);
  settle();
  // Ten rounds make 20 seconds, more than the patience of 15, yet no box comes while no name has
  // been given.
  for (let attempt = 0; attempt < 10; attempt++) {
    wait(2000);
    TestSocket.last.end(1006);
    settle();
  }
  expect(boxes).toEqual([]);
  leader.createAvatar({ roleName: "晨星", sex: 0 });
  // Reconnecting doesn't renew the patience that began with the name, so it runs out in the eighth
  // round, at 16 seconds.
  for (let attempt = 0; attempt < 8; attempt++) {
    wait(2000);
    TestSocket.last.end(1006);
    settle();
  }
  expect(boxes.map(({ text }) => text)).toEqual(["服务器没有响应，请检查网络后重试"]);
});

test("whoever taps on waits for the same answer", async () => {
  await walkTo("the login server is called");
  const first = TestSocket.last;
  // The taps take 12 seconds and the wait below 4 more. If a tap renewed the patience of 15
  // seconds, no box would have come by then.
  for (let tap = 0; tap < 20; tap++) {
    leader.handleLoginClick(LoginInfo.srvCfg!);
    wait(600);
  }
  expect([TestSocket.last, boxes]).toEqual([first, []]);
  wait(4000);
  expect(boxes.map(({ text }) => text)).toEqual(["服务器没有响应，请检查网络后重试"]);
});

test("another server is called at once, whatever the connection before still brings", async () => {
  await walkTo("the login server is called");
  // The leader compares servers by identity, so a copy with the same values counts as another
  // server.
  const tapAnother = (): void => leader.handleLoginClick({ ...LoginInfo.srvCfg! });
  const first = TestSocket.last;
  first.open();
  // Not settled yet: this greeting is still in the queue when the other server is tapped.
  first.bring(frameOf(schemas, "1.2", "netData.stUserRetPreLogin"));
  tapAnother();
  first.end(1000);
  settle();
  const second = TestSocket.last;
  expect(second).not.toBe(first);
  second.open();
  settle();
  // One frame goes out on opening. A second would be the login request, sent in answer to the old
  // connection's greeting.
  expect(second.sent).toHaveLength(1);

  bring("1.2", "stUserRetPreLogin");
  tapAnother();
  TestSocket.last.open();
  settle();
  expect([TestSocket.last.sent.length, boxes]).toEqual([1, []]);
  bring("1.2", "stUserRetPreLogin");
  expect(lastRequest()[0]).toBe("1.14");
});

test("the login server may hang up once the role is chosen", async () => {
  await walkTo("the role is chosen");
  const login = TestSocket.last;
  login.bring(frameOf(schemas, "1.7", "netData.stUserSelPlayerRet", { szName: "a", dwUserOnlyId: 9 }));
  // Answer and hang-up are queued together; handling the answer leaves this connection, so its end
  // is no longer heard.
  login.end(1000);
  settle();
  expect([boxes, TestSocket.last.url]).toEqual([[], "ws://host:82"]);
});

test.each([
  "the login server is called",
  "it has answered the greeting",
  "the account is let in",
  "the role is chosen",
  "the game server has the pass",
] as const)("when nothing more comes after %s, the player can try again", async step => {
  await walkTo(step);
  // The patience is 15 seconds from the last step: 14 pass in silence, 16 don't.
  wait(14_000);
  expect(boxes).toEqual([]);
  wait(2000);
  expect(boxes.map(({ text }) => text)).toEqual(["服务器没有响应，请检查网络后重试"]);
  boxes[0].confirm?.();
  expect(reload).toHaveBeenCalledOnce();
});

test.each([
  ["it has answered the greeting", "1.3", "stUserLoginRet", { nErrorCode: -26 >>> 0 }, "登录验证错误"],
  ["the role is chosen", "1.7", "stUserSelPlayerRet", { nErrorCode: -99 }, "未知错误"],
  ["the game server has the pass", "1.5", "stUserReLoginRet", { nErrorCode: -55 }, "服务器维护中"],
  ["it has answered the greeting", "1.15", "stBlockingPlayer", { blocktype: 1 }, "永久冻结"],
] as const)("when %s, a refusal by %s is told, and nothing more", async (step, id, path, body, text) => {
  await walkTo(step);
  bring(id, path, body);
  // The hang-up after a refusal must not add a second box.
  TestSocket.last.end(1000);
  settle();
  expect(boxes).toHaveLength(1);
  expect(boxes[0].text).toContain(text);
  boxes[0].confirm?.();
  expect(reload).toHaveBeenCalledOnce();
});

test.each([
  [{ current: 500 }, "获取最近服务器列表出错"],
  [{ current: { data: "none" } }, "获取最近服务器列表出错"],
  [{ rec: 500 }, "获取推荐服务器列表出错"],
  [{ rec: { data: [] } }, "获取推荐服务器列表出错"],
])("without a list of servers (%j) the player is told", async (replies, text) => {
  // Replaces one list and keeps the other. An empty recent list only means a new player, but an
  // empty recommended one is a failure.
  Object.assign(lists, replies);
  await walkTo("the login server is called");
  expect(boxes.map(box => box.text)).toEqual([text]);
});

test("who is quicker than the loading waits for it, as long as it takes", async () => {
  await waitForGame();
  expect([panel.openMe.mock.calls, boxes]).toEqual([[], []]);
  tell("gameReady");
  expect(panel.openMe).toHaveBeenCalledOnce();
});

test("nobody is called before the messages can be read", async () => {
  tell("RestLogin", makePlatToken("proof"));
  // This `changeState` shows that the leader has reached the call and parked it until the messages
  // are loaded.
  await vi.waitUntil(() => settle().includes("changeState"));
  expect(TestSocket.last).toBeUndefined();
  tell("preLoadingOK");
  expect([TestSocket.last.url, boxes]).toEqual(["ws://host:81", []]);
});

test("a line that breaks meanwhile is no matter for him: the login server is called again", async () => {
  await waitForGame();
  const before = TestSocket.last;
  // The parked step is replaced by a new call to the login server, which is made only when the
  // game is ready.
  before.end(1006);
  settle();
  expect([TestSocket.last, boxes]).toEqual([before, []]);
  tell("gameReady");
  expect(TestSocket.last).not.toBe(before);
  comeIn();
  expect([panel.openMe.mock.calls.length, boxes]).toEqual([1, []]);
});

test("whoever isn't let in while he waits hears only that", async () => {
  await waitForGame();
  bring("1.15", "stBlockingPlayer", { blocktype: 1 });
  // The refusal has dropped the parked step, so nothing is left to go on with.
  tell("gameReady");
  expect([panel.openMe.mock.calls, boxes.length]).toEqual([[], 1]);
});

test("whoever has a role finds the way to the game server open", async () => {
  LoginInfo.newPlayer = false;
  tell("preLoadingOK");
  tell("gameReady");
  // The platform's login is skipped here, because its empty recent list would make the player a
  // new one again.
  Object.assign(leader, { _platToken: makePlatToken("proof") });
  leader.handleLoginClick({ ...server, id: 3 } as never);
  settle();
  const login = TestSocket.last;
  login.open();
  login.bring(frameOf(schemas, "1.2", "netData.stUserRetPreLogin"));
  settle();
  const game = TestSocket.last;
  expect([login.url, game.url]).toEqual(["ws://host:81", "ws://host:82"]);
  // Set without the open event, so the socket counts as open by the time the role's answer needs
  // it.
  game.readyState = TestSocket.OPEN;
  login.bring(frameOf(schemas, "1.7", "netData.stUserSelPlayerRet", { szName: "a", dwUserOnlyId: 9 }));
  settle();
  expect(TestSocket.last).toBe(game);
  expect(lastRequest()[0]).toBe("1.4");
});

test("after a lost connection the road is walked again, and the screens tell of further losses", async () => {
  await walkTo("the game server has the pass");
  expect(bring("1.5", "stUserReLoginRet")).toEqual(["1.5", "loginOK"]);
  TestSocket.last.end(1006);
  settle();
  tell("DC_Login");
  expect(TestSocket.last.url).toBe("ws://host:81");
  // Once the player has been in the game, a new connection's end isn't the leader's to tell.
  TestSocket.last.end(1006);
  settle();
  expect(boxes).toEqual([]);
});

test("the town is seen only with the player's data", async () => {
  await walkTo("the game server has the pass");
  bring("1.5", "stUserReLoginRet");
  const states = () =>
    take()
      .filter(notice => notice.getName() === "changeState")
      .map(notice => notice.getBody());
  expect(states()).toEqual([]);
  TestSocket.last.bring(frameOf(schemas, "2.12", "netData.stCretCharBase"));
  // Handed over by itself, since `settle` would also take the `changeState` that it causes out of
  // the queue before `states` could read it.
  leader.execute(take(1)[0]);
  expect(states()).toEqual(["normal"]);
});
