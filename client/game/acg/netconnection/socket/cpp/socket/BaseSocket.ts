import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { Logger } from "#client/vudra/tools/log/Logger";
import { EventDispatcher } from "#engine/EventDispatcher";
import { BinarySocket } from "#engine/net/BinarySocket";
import { SocketEvent } from "../../../events/SocketEvent";
import { mostWaiting } from "../../../wire/payloads";

/** A connection to one server at a time. What is sent while there is none waits for the next. */
export abstract class BaseSocket extends EventDispatcher {
  /** Payloads that wait for a connection, the oldest first. */
  private _buffers: Uint8Array[] = [];
  protected readonly _socket = new BinarySocket();

  constructor(
    public host: string,
    public port = 0,
  ) {
    super();
    this._socket.on("open", this, this.opened);
    this._socket.on("message", this, this.resolveSocketData);
    this._socket.on("close", this, this.closed);
    this._socket.on("error", this, this.failed);
  }

  /** Reads what has come. */
  protected abstract resolveSocketData(message: Uint8Array): void;

  /** Puts a payload behind those that go out with the next message. */
  protected abstract addPayload(payload: Uint8Array): void;

  /** Sends what was added as one message. */
  abstract send(): void;

  get connected(): boolean {
    return this._socket.connected;
  }

  connect(): void {
    if (this.connected) return;
    const url = urlOf(this.host, this.port);
    Logger.getMe().info(LoginInfo.isHttps ? `连接url ${url}` : `连接ip ${this.host}:${this.port}`);
    this._socket.connect(url);
  }

  /** Begins a connection to the server that comes next, while the present one is still needed. */
  prepare(host: string, port: number): void {
    this._socket.prepare(urlOf(host, port));
  }

  /** Ends the connection, of which nothing more is heard. */
  close(): void {
    this._socket.close();
  }

  /** Ends the connection and forgets what waits; host and port stay. */
  reset(): void {
    this.close();
    this._buffers = [];
  }

  /** With `sendNow` false the payload goes out with the next one. */
  writeInSocket(payload: Uint8Array | undefined, sendNow = true): void {
    if (!payload) return;
    if (this.connected) {
      this.addPayload(payload);
      if (sendNow) this.send();
    } else if (this._buffers.length < mostWaiting) this._buffers.push(payload);
  }

  /** What has waited goes out as one message, before anybody hears of the connection. */
  private opened(): void {
    const waiting = this._buffers;
    this._buffers = [];
    for (const payload of waiting) this.addPayload(payload);
    if (waiting.length) this.send();
    this.event(SocketEvent.SOCKET_CONNECT);
  }

  private closed(event: CloseEvent): void {
    this.event(SocketEvent.SOCKET_CLOSE, event);
  }

  private failed(): void {
    this.event(SocketEvent.SOCKET_IO_ERROR);
  }
}

const urlOf = (host: string, port: number): string => `${LoginInfo.isHttps ? "wss" : "ws"}://${host}:${port}`;
