import type { WebSocket } from "ws";
import { makeFrame } from "#client/game/acg/netconnection/wire/frames";
import { readUInt } from "#client/game/acg/netconnection/wire/numbers";
import {
  heartbeat,
  isHeartbeat,
  makePayload,
  mostWaiting,
  readPayload,
} from "#client/game/acg/netconnection/wire/payloads";
import type { Answer, AnswerId, Messages } from "./messages";
import { takeTurns } from "./turns";

/** Why the server ends a connection; the client's close event carries the code. */
const ending = { stopping: 1001, broken: 1002, text: 1003, refused: 1008, failed: 1011 } as const;

const headerLength = 6;
/** Longer requests end their connection. Those of the client are far shorter, and each entry of a list takes time. */
const mostBytes = 8 * 1024;
/** Whoever goes on asking and has left more unread is cut off: his answers would fill the memory of all. */
const mostUnread = 4 * 1024 * 1024;
/** How long something may wait that needn't be heard at once, in milliseconds. */
const patience = 2000;

/** The payloads of a message from a client, which holds whole frames and compresses nothing. */
export function readFrames(message: Uint8Array): Uint8Array[] {
  const payloads: Uint8Array[] = [];
  for (let at = 0; at < message.length; ) {
    const end = at + headerLength + readUInt(message, at);
    const next = end + (-end & 7);
    if (next > message.length) throw new RangeError("a frame is cut off");
    if (message[at + 5] !== 0) throw new RangeError("a frame is compressed");
    payloads.push(message.subarray(at + headerLength, end));
    at = next;
  }
  return payloads;
}

/** One client's connection. What belongs to a command is read and written by its schema. */
export class Connection {
  /** Takes the requests in turn; whoever serves this connection sets it. */
  onRequest: (id: string, request: object) => void = () => {};
  onEnd = (): void => {};

  private _frames: Uint8Array[] = [];
  private _isLeaving = false;
  private _patience?: NodeJS.Timeout;
  private _requests: [id: string, request: object][] = [];
  private _heard = true;

  constructor(
    private readonly _socket: WebSocket,
    private readonly _messages: Messages,
  ) {
    _socket.on("message", (data, isBinary) => {
      if (isBinary) this.receive(data as Buffer);
      else this.end("text", "a message in text");
    });
    _socket.on("close", () => {
      this._requests = [];
      this.onEnd();
    });
    // a broken connection closes by itself
    _socket.on("error", error => console.warn(`connection: ${error.message}`));
  }

  send<Id extends AnswerId>(id: Id, body: Answer<Id>): void {
    this.write(this.pack(id, body));
  }

  /** The frame of an answer. */
  pack(id: string, body: object): Uint8Array {
    return makeFrame(makePayload(id, this._messages.answers.write(id, body)));
  }

  /**
   * Frames leave in the order in which they were written, and those that are written together as one message. One that may
   * wait takes the next with it, or leaves with that.
   */
  write(frame: Uint8Array, mayWait = false): void {
    this._frames.push(frame);
    if (mayWait) this._patience ??= setTimeout(() => this.flush(), patience);
    else this.flushSoon();
  }

  /** Ends the connection, after what was written before. */
  end(why: keyof typeof ending, reason = ""): void {
    if (reason) console.warn(`connection ended: ${reason}`);
    this.flush();
    this._requests = [];
    this.onRequest = () => {};
    this._socket.close(ending[why], reason);
  }

  /** Asks whether the client is still there, and gives up when it has said nothing since the last time. */
  beat(): void {
    if (!this._heard) this._socket.terminate();
    this._heard = false;
    this.write(makeFrame(heartbeat));
  }

  private flushSoon(): void {
    if (!this._isLeaving) queueMicrotask(() => this.flush());
    this._isLeaving = true;
  }

  private flush(): void {
    clearTimeout(this._patience);
    this._patience = undefined;
    this._isLeaving = false;
    if (!this._frames.length) return;
    this._socket.send(Buffer.concat(this._frames));
    this._frames = [];
    if (this._socket.bufferedAmount > mostUnread) this._socket.terminate();
  }

  private receive(message: Uint8Array): void {
    this._heard = true;
    let requests: [string, object][];
    try {
      const payloads = readFrames(message);
      if (payloads.length > mostWaiting) throw new RangeError(`${payloads.length} requests at once`);
      requests = payloads.flatMap(payload => (isHeartbeat(payload) ? [] : [this.read(payload)]));
    } catch (error) {
      return this.end("broken", (error as Error).message);
    }
    if (!requests.length) return;
    const isWaiting = this._requests.length > 0;
    this._requests.push(...requests);
    if (isWaiting) return;
    takeTurns(() => this.serve());
    // the rest first: what comes meanwhile waits on the line
    if (this._requests.length) this._socket.pause();
  }

  /** Serves the next request; says whether there are more. */
  private serve(): boolean {
    const next = this._requests.shift();
    try {
      if (next) this.onRequest(...next);
    } catch (error) {
      // whatever happens here must not end the world for the others
      console.error(error);
      this.end("failed", "server error");
    }
    // whoever has asked hears at once also what others may wait for
    if (this._frames.length) this.flushSoon();
    if (this._requests.length) return true;
    this._socket.resume();
    return false;
  }

  private read(payload: Uint8Array): [string, object] {
    if (payload.length > mostBytes) throw new RangeError(`a request of ${payload.length} bytes`);
    const { id, message } = readPayload(payload);
    return [id, this._messages.requests.read(id, message)];
  }
}
