import { once } from "node:events";
import { join } from "node:path";
import WebSocket from "ws";
import { makeFrame } from "#client/game/acg/netconnection/wire/frames";
import { heartbeat, isHeartbeat, makePayload, readPayload } from "#client/game/acg/netconnection/wire/payloads";
import type { UserInfo } from "./accounts/Accounts";
import { defaults, root } from "./settings";
import { readFrames } from "./socket/Connection";
import { type AnswerId, Messages } from "./socket/messages";

const messages = new Messages(join(root, "build/res/protobuf"));
const patience = 10_000;

interface Arrival {
  id: string;
  body: object;
}

/** A client's connection, from the client's side. */
export class TestLine {
  /** Everything that has come and was not yet asked for. */
  readonly heard: Arrival[] = [];
  /** The code with which the connection ended. */
  readonly ended: Promise<number>;
  /** Whether the line tells the server that it is still there. */
  alive = true;
  /** How often the server has asked that. */
  beats = 0;
  private _wake = (): void => {};

  private constructor(private readonly _socket: WebSocket) {
    this.ended = once(_socket, "close").then(([code]) => code as number);
    _socket.on("message", data => {
      for (const payload of readFrames(data as Buffer)) {
        if (!isHeartbeat(payload)) {
          this.heard.push(this.read(payload));
          continue;
        }
        this.beats++;
        if (this.alive) this.sendRaw(makeFrame(heartbeat));
      }
      this._wake();
    });
  }

  static async open(address: string): Promise<TestLine> {
    const socket = new WebSocket(address.replace("http", "ws"));
    const line = new TestLine(socket);
    await once(socket, "open");
    return line;
  }

  send<Id extends string>(id: Id, body: netData.Request<Id>): void {
    this.sendRaw(makeFrame(makePayload(id, messages.requests.write(id, body))));
  }

  sendRaw(bytes: Uint8Array): void {
    this._socket.send(bytes);
  }

  /** The next message with this id; those that came before it are passed over. */
  async next<Id extends AnswerId>(id: Id): Promise<netData.Answers[Id]> {
    const end = Date.now() + patience;
    for (;;) {
      const place = this.heard.findIndex(arrival => arrival.id === id);
      if (place >= 0) return this.heard.splice(0, place + 1).at(-1)!.body as netData.Answers[Id];
      const left = end - Date.now();
      if (left <= 0) throw new Error(`"${id}" never came, but ${this.heard.map(arrival => arrival.id)}`);
      await new Promise<void>(resolve => {
        this._wake = resolve;
        setTimeout(resolve, left).unref();
      });
    }
  }

  async ask<Id extends string, Back extends AnswerId>(id: Id, body: netData.Request<Id>, answer: Back) {
    this.send(id, body);
    return this.next(answer);
  }

  close(): void {
    this._socket.close();
  }

  private read(payload: Uint8Array): Arrival {
    const { id, message } = readPayload(payload);
    return { id, body: messages.answers.read(id, message) };
  }
}

/** A browser with the game in it: it keeps its cookies and goes the client's way into the game. */
export class TestClient {
  /** Cookies and their paths; each path has its own of a name. */
  private readonly _cookies = new Map<string, { pair: string; path: string }>();

  constructor(public address: string) {}

  /** Posts to the account service. */
  async post(service: "register" | "login" | "bind", form: object = {}) {
    const response = await this.fetch(`dqlAPI/tapPay/${service}.php`, form);
    return (await response.json()) as { errCode: number; userInfo: UserInfo; errMsg?: string };
  }

  /** Posts to any service, as the page of this origin. */
  async fetch(path: string, form: object, origin = new URL(this.address).origin): Promise<Response> {
    const cookies = [...this._cookies.values()].filter(cookie => `/${path}`.startsWith(cookie.path));
    const response = await fetch(this.address + path, {
      method: "POST",
      headers: { Cookie: cookies.map(({ pair }) => pair).join("; "), Origin: origin },
      body: JSON.stringify(form),
    });
    for (const cookie of response.headers.getSetCookie()) {
      const [pair, ...rest] = cookie.split("; ");
      const path = rest.find(part => part.startsWith("Path="))!.slice("Path=".length);
      this._cookies.set(`${pair.split("=")[0]} ${path}`, { pair, path });
    }
    return response;
  }

  /** Logs in up to the list of roles. */
  async login({ openid, ticket }: UserInfo) {
    const line = await TestLine.open(this.address);
    await line.ask("1.1", { dwCheckCode: defaults.checkCode, fclientver: defaults.checkCode }, "1.2");
    const answer = await line.ask("1.14", { szAccount: openid, checkParam: ticket, zoneidphp: 1 }, "1.3");
    return { line, answer };
  }

  /** Goes as far as the request that opens the game, with a new role where there is none. */
  async choose(user: UserInfo, name = `旅人${user.openid.slice(-6)}`): Promise<netData.Request<"1.4">> {
    const { line, answer } = await this.login(user);
    const { tokencheck, logintoken } = await line.next("1.8");
    let [role] = answer.players;
    if (!role) [role] = (await line.ask("1.9", { name, sex: 1, oldzoneid: 1 }, "1.13")).players;
    const chosen = await line.ask("1.6", { szName: role.szName, onlyId: role.dwUserOnlyId }, "1.7");
    line.close();
    return {
      loginsvr_id_type: answer.loginsvr_id_type,
      tokencheck,
      token: logintoken!,
      szAccount: user.openid,
      gamesvr_id_type: chosen.gamesvr_id_type,
      szPlayerName: chosen.szName,
      dwUserOnlyId: chosen.dwUserOnlyId,
    };
  }

  /** Takes the whole way; the state of the game follows. */
  async play(user: UserInfo, name?: string): Promise<TestLine> {
    const pass = await this.choose(user, name);
    const line = await TestLine.open(this.address);
    await line.ask("1.4", pass, "2.47");
    line.send("2.5", {});
    return line;
  }
}
