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

/** Why the server ends a connection; the client's close event carries the code. */
export const ending = { stopping: 1001, broken: 1002, text: 1003, refused: 1008, failed: 1011 } as const;

const headerLength = 6;
/** Longer requests end their connection. Those of the client are far shorter, and each entry of a list takes time. */
const mostBytes = 8 * 1024;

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
  private _heard = true;

  constructor(
    private readonly _socket: WebSocket,
    private readonly _messages: Messages,
  ) {
    _socket.on("message", (data, isBinary) => {
      if (isBinary) this.receive(data as Buffer);
      else this.end("text", "a message in text");
    });
    _socket.on("close", () => this.onEnd());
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

  /** Frames that are written together leave as one message. */
  write(frame: Uint8Array): void {
    if (this._frames.push(frame) === 1) queueMicrotask(() => this.flush());
  }

  /** Ends the connection, after what was written before. */
  end(why: keyof typeof ending, reason = ""): void {
    if (reason) console.warn(`connection ended: ${reason}`);
    this.flush();
    this.onRequest = () => {};
    this._socket.close(ending[why], reason);
  }

  /** Asks whether the client is still there, and gives up when it has said nothing since the last time. */
  beat(): void {
    if (!this._heard) this._socket.terminate();
    this._heard = false;
    this.write(makeFrame(heartbeat));
  }

  private flush(): void {
    if (!this._frames.length) return;
    this._socket.send(Buffer.concat(this._frames));
    this._frames = [];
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
    try {
      for (const [id, request] of requests) this.onRequest(id, request);
    } catch (error) {
      // whatever happens here must not end the world for the others
      console.error(error);
      this.end("failed", "server error");
    }
  }

  private read(payload: Uint8Array): [string, object] {
    if (payload.length > mostBytes) throw new RangeError(`a request of ${payload.length} bytes`);
    const { id, message } = readPayload(payload);
    return [id, this._messages.requests.read(id, message)];
  }
}
