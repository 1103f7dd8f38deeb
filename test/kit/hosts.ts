import { vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { ReChargeData } from "#sys/Managers/recharge/ReChargeData";

type Call = [operation: string, ...args: unknown[]];

const calls: Call[] = [];
/** Whom the host tells what, by the operation that asked for it. */
const listeners = new Map<string, (event?: unknown) => void>();

/**
 * What the host and the platform answer, by operation or by the end of a service's path. SDKs else answer with status 200,
 * hosts with success, and services with "1". `null` means that it fails, `undefined` that the host doesn't know it.
 */
export const answers: { [operation: string]: unknown } = {};

const answerOf = (operation: string, otherwise: unknown): unknown =>
  Object.hasOwn(answers, operation) ? answers[operation] : otherwise;

/** Writes a call down as it was, without its callbacks. */
const note = (operation: string, ...args: unknown[]): void => {
  const plain = args.filter(arg => typeof arg !== "function" && arg !== undefined);
  calls.push([operation, ...plain.map(arg => JSON.parse(JSON.stringify(arg)))]);
};

/** What the game has asked for since the last look: operations and what came with them. */
export const takeCalls = (): Call[] => calls.splice(0);

/** Lets the host tell something: `happen("onShow", { scene: 1023 })`. */
export const happen = (event: string, body?: unknown): void => listeners.get(event)?.(body);

/** Requests take a moment. */
export const settle = (): Promise<void> => new Promise(resolve => setTimeout(resolve, 5));

/** An object that takes every call. */
const fake = (call: (operation: string, ...args: unknown[]) => unknown): object => {
  const knows = (operation: string): boolean => answerOf(operation, null) !== undefined;
  const get = (_: object, operation: string) =>
    knows(operation) ? (...args: unknown[]) => call(operation, ...args) : undefined;
  return new Proxy({}, { get });
};

const sdk = fake((operation, ...args) => {
  note(operation, ...args);
  const hear = args.at(-1);
  const asked = operation === "isSupport" ? String(args[0]) : operation;
  if (typeof hear === "function") hear(answerOf(asked, { status: 200 }) ?? { status: 500 });
});

const host: object = fake((operation, request) => {
  if (typeof request === "function") return void listeners.set(operation, request as () => void);
  // what it says of itself is no news
  if (!operation.startsWith("get")) note(operation, request);
  const answer = answerOf(operation, host);
  const { success, fail } = (request ?? {}) as { success?(answer: unknown): void; fail?(): void };
  if (answer === null) fail?.();
  else success?.(answer);
  // videos answer later
  if (operation === "show" || operation === "load") return answer ? Promise.resolve() : Promise.reject(new Error());
  return answer;
});

/** A class of the SDK that makes the same object each time. */
function QmjQGSDK(game: object): object {
  note("QmjQGSDK", game);
  return sdk;
}

const bridge = {
  call: note,
  callWithBack(answer: (reply: string) => void, message: string, argument?: string) {
    note(message, argument);
    const reply = answerOf(message, "");
    if (reply !== null) answer(String(reply));
  },
};

const appShell = {
  createClass(name: string) {
    note("createClass", name);
    return bridge;
  },
};

/** A service of the platform. */
async function request(url: string, { body }: RequestInit = {}) {
  const path = url.replace(/^http:\/\/\w+/, "");
  note(path, body ? JSON.parse(String(body)) : undefined);
  const reply = answerOf(path, "1");
  if (reply === null) throw new Error("offline");
  return { ok: true, text: async () => reply, json: async () => reply };
}

const { alert, reload, copy } = page;

class MessageBox {
  static showMsg(text: string, confirm: () => void): void {
    listeners.set("confirm", confirm);
    note("box", text);
  }
}
ReChargeData.Data = { nMoney: 600, nDayMoney: 0 };
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
registerClass(`${screens}.messageBox.MessageBox`, MessageBox);
registerClass(`${screens}.recharge.ReChargeData`, ReChargeData);

/** Starts an adapter within a host that writes everything down. The player has a role of level 30. */
export function startHost<Adapter extends PfApi>(
  Adapter: new () => Adapter,
  settings: object = {},
  system: "android" | "iOS" = "android",
): Adapter {
  Logger.getMe().level = "OFF";
  Object.assign(device, { android: system === "android", iOS: system === "iOS", mobile: true });
  Object.assign(page, { alert: (text: string) => note("alert", text), reload: () => note("reload"), copy });
  for (const key of Object.keys(answers)) delete answers[key];
  listeners.clear();
  Object.assign(answers, {
    hasShortcutInstalled: 0,
    getLaunchOptionsSync: { scene: 1001, query: { masterId: "77" } },
    getSystemInfoSync: { safeArea: { top: 40 }, statusBarHeight: 30, AppPlatform: "qq" },
    login: { status: 200, data: { openid: "o1", sign: "s1", channelid: 9, ts: 5, age: 12, isanti: true } },
  });
  const sdks = { wx: host, qq: host, qg: host, qmjWXSDK: sdk, qmjQQSDK: sdk, qmjWebSDK: sdk, QmjQGSDK };
  const gameArgs = { cp_pfAPIHost: "http://pf", dataHost: "http://data", ...settings };
  for (const [name, value] of Object.entries({ ...sdks, appShell, gameArgs, fetch: request }))
    vi.stubGlobal(name, value);
  vi.spyOn(SendMsgTools, "message").mockImplementation(text => note("message", text));
  vi.spyOn(MyLogicData, "getCP").mockReturnValue(8000);
  world.data = { mainRole: { level: 30, feature: { btVipLev: 2 } } } as typeof world.data;
  Object.assign(LoginInfo, { appID: "11", qid: "q1", mpf: system === "iOS" ? 2 : 1, userData: undefined });
  Object.assign(LoginInfo, { loginOnlyID: 501, loginRole: "慕容雪", loginRoleCT: 1700, srvName: "晨星", _sid: 3 });
  const adapter = new Adapter();
  Reflect.set(PfApi, "_ins", adapter);
  return adapter;
}

/** Gives the page its own ways back, and forgets what was asked for. */
export function leaveHost(): void {
  calls.length = 0;
  Object.assign(page, { alert, reload, copy });
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
}
