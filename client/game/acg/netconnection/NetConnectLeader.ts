import { CLIENT_READY, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { page } from "#engine/host/page";
import { HttpTestValue } from "../logic/statistics/HttpTestValue";
import { Pulse } from "./business/Pulse";
import { RpcDecoderFac } from "./business/RpcDecoderFac";
import { RpcEncoderFac } from "./business/RpcEncoderFac";
import { SocketEvent } from "./events/SocketEvent";
import { NCNotice } from "./notice/NCNotice";
import { BytesSocket } from "./socket/cpp/socket/BytesSocket";
import { heartbeat, isHeartbeat, makePayload, readPayload } from "./wire/payloads";

/** Where to connect to, and whether the server wants to be greeted with "1.1". */
export interface ConnectRequest {
  ip: string;
  port: number;
  btNeedPreLogin: boolean;
}

const PRE_LOGIN = "1.1";
const GAME_LOGIN = "1.4";
const PING = "2.48";
const PONG = "2.49";
const NUMBER_TEST = "16.36";

/** The road between the program and its servers: requests become payloads, and payloads become notices. */
export class NetConnectLeader extends Leader {
  needPreLogin = true;

  private _socket = new BytesSocket("");
  private _rpcToServerEncodeFac = new RpcEncoderFac();
  private _rpcToClientDecodeFac = new RpcDecoderFac();
  private _pulse = new Pulse(() => this.fallenSilent());

  /** A payload is being handled; others wait in the socket. */
  private _isReceiving = false;
  /** Set between the server's ready message and the client's answer: what comes then is kept here. */
  private _isHolding = false;
  private _held: { id: string; body: object | null }[] = [];
  /** Bodies of game logins that wait for a connection. */
  private _waitingLogins: (object | undefined)[] = [];
  /** Every command is logged and shown. */
  private _traces = false;

  override getLeaderNoticeList() {
    return [NCNotice.SEND_SESSION_TO_SERVER, NCNotice.CLICENT_TRY_CONNECT, NCNotice.PREPARE_CONNECTION];
  }

  override initializeLeader(): void {
    this._traces = this.framework.isDebug && this.framework.cmdDebug;
    this._rpcToClientDecodeFac.registerDecoder(NUMBER_TEST, "netData.testbigint");
    this.addEventListeners();
  }

  addEventListeners(): void {
    this._socket.on(SocketEvent.SOCKET_BYTES_UPDATE, this, this.receive);
    this._socket.on(SocketEvent.SOCKET_CONNECT, this, this.connectionOpened);
    this._socket.on(SocketEvent.SOCKET_CLOSE, this, this.connectionLost);
    this._socket.on(SocketEvent.SOCKET_IO_ERROR, this, this.connectionLost);
  }

  removeEventListeners(): void {
    this._socket.offAll(this);
    this.reset();
  }

  override execute(notice: TotemNotice): void {
    switch (notice.getName()) {
      case NCNotice.SEND_SESSION_TO_SERVER:
        return this.checkSendSes2Srv(notice.getType() ?? "", notice.getBody());
      case NCNotice.CLICENT_TRY_CONNECT:
        return this.tryConnect(notice.getBody());
      case NCNotice.PREPARE_CONNECTION: {
        const { ip, port } = notice.getBody<ConnectRequest>();
        return this._socket.prepare(ip, port);
      }
    }
  }

  // ---- the connection

  get connected(): boolean {
    return this._socket.connected;
  }

  /** Begins a new connection. What was meant for the one before doesn't go out on it, and what that one brought is gone. */
  tryConnect({ ip, port, btNeedPreLogin }: ConnectRequest): void {
    this.reset();
    this.framework.totemManager.dropNotices(NCNotice.KEY);
    this._waitingLogins = [];
    this._held = [];
    this._isHolding = false;
    this.needPreLogin = btNeedPreLogin;
    this._socket.host = ip;
    this._socket.port = port;
    this.tell(`tryConnectServer:${ip}:${port}:${btNeedPreLogin}`);
    this.connect();
  }

  connect(): void {
    this.close();
    this._socket.connect();
  }

  /** The connection's end is not reported. */
  close(): void {
    if (this.connected) this.reset();
  }

  private reset(): void {
    this._socket.reset();
    this._pulse.stop();
  }

  private connectionOpened(): void {
    if (this.needPreLogin) {
      this.sendToServer(undefined, PRE_LOGIN);
      this.send("throwStatistics", { event: HttpTestValue.EVENT_GATE_LOGGED });
      this.send("throwStatistics", { event: HttpTestValue.EVENT_REQ_LOGIN });
    }
    this.send("logicSocketConnected", undefined, NCNotice.KEY);
    const logins = this._waitingLogins;
    this._waitingLogins = [];
    for (const body of logins) this.sendToServer(body, GAME_LOGIN);
  }

  /** An error tells nothing more; the browser's close event often follows it. */
  private connectionLost(event?: CloseEvent): void {
    this._pulse.stop();
    this.send("logicShowOffLine", event, NCNotice.KEY);
  }

  /** The line is dead, though nobody has closed it. */
  private fallenSilent(): void {
    this.close();
    this.connectionLost();
  }

  // ---- to the server

  /** Sends a request; a game login waits until there is a connection. */
  checkSendSes2Srv(id: string, body?: object): void {
    if (id === GAME_LOGIN && !this.connected) this._waitingLogins.push(body);
    else this.sendToServer(body, id);
  }

  sendToServer(body: object | undefined, id: string): void {
    const message = this._rpcToServerEncodeFac.getEncodeData(id, body);
    if (message) {
      this.trace(`sendSessionToServer,sent:${id} sockConnected:${this.connected}`);
      this.writeInSocket(makePayload(id, message));
    }
    if (id === CLIENT_READY) this.releaseHeld();
  }

  writeInSocket(payload: Uint8Array, sendNow = true): void {
    this._socket.writeInSocket(payload, sendNow);
  }

  private releaseHeld(): void {
    const held = this._held;
    this._held = [];
    this._isHolding = false;
    for (const { id, body } of held) this.send(id, body, NCNotice.KEY);
  }

  // ---- from the server

  /** Handles what has come, one payload after the other. */
  private receive(): void {
    if (this._isReceiving) return;
    this._isReceiving = true;
    for (let payload = this._socket.getByte(); payload; payload = this._socket.getByte()) {
      try {
        this.handlePayload(payload);
      } catch (error) {
        // a message that can't be read must not stop those behind it
        this.logger.error((error as Error).message);
      }
    }
    this._isReceiving = false;
  }

  private handlePayload(payload: Uint8Array): void {
    this._pulse.hear();
    if (isHeartbeat(payload)) {
      this._pulse.beat();
      return this.writeInSocket(heartbeat);
    }
    const { id, message } = readPayload(payload);
    this.trace(`recieveCmd:${id}`);
    const body = this._rpcToClientDecodeFac.getDecodeData(id, message);
    this.trace(`parseCmd:${id}`);
    if (this._isHolding) this._held.push({ id, body });
    else this.deliver(id, body);
    if (id === SERVER_READY) this._isHolding = true;
  }

  private deliver(id: string, body: object | null): void {
    this.send(id, body, NCNotice.KEY);
    if (id === PING) this.sendToServer({}, PONG);
    if (id === NUMBER_TEST && body) page.alert(`test-- number:${(body as { data?: number }).data}`);
  }

  // ---- texts for developers

  private trace(text: string): void {
    if (!this._traces) return;
    this.logger.debug(text);
    this.tell(text);
  }

  /** Shows a text on the stage at once. */
  private tell(text: string): void {
    this.send("debugInfo", text, undefined, 0);
  }
}
