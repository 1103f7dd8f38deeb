import { ByteArray } from "#client/simAPI/ByteArray";
import { readUInt, writeUInt } from "./numbers";

// A frame on the connection: length of the payload in 4 bytes, the highest first; a byte that nobody uses; a byte that is
// not 0 when the payload is compressed; then, of a compressed payload, its true length in 4 bytes; the payload; zeros up
// to a multiple of 8 bytes. The client compresses nothing.
const headerLength = 6;

const padding = (length: number): number => -length & 7;

/** The frame of a payload; for a compressed one with its length before compression. */
export function makeFrame(payload: Uint8Array, contentLength?: number): Uint8Array {
  const start = contentLength === undefined ? headerLength : headerLength + 4;
  const end = start + payload.length;
  const frame = new Uint8Array(end + padding(end));
  writeUInt(payload.length, frame, 0);
  if (contentLength !== undefined) {
    frame[5] = 1;
    writeUInt(contentLength, frame, headerLength);
  }
  frame.set(payload, start);
  return frame;
}

/** Where a frame's parts lie. */
interface Frame {
  /** The payload's length before compression. */
  contentLength?: number;
  start: number;
  end: number;
  /** The start of the next frame. */
  next: number;
}

/** The frame that begins here; nothing when its end is missing. */
function findFrame(bytes: Uint8Array, at: number): Frame | undefined {
  if (at + headerLength > bytes.length) return undefined;
  const compressed = bytes[at + 5] !== 0;
  const start = at + headerLength + (compressed ? 4 : 0);
  const end = start + readUInt(bytes, at);
  const next = end + ((at - end) & 7);
  if (next > bytes.length) return undefined;
  return { contentLength: compressed ? readUInt(bytes, at + headerLength) : undefined, start, end, next };
}

/** Whether a message holds nothing but whole frames, as nearly all do. */
function isWhole(message: Uint8Array): boolean {
  let at = 0;
  for (let frame = findFrame(message, at); frame && frame.end > frame.start; frame = findFrame(message, at)) {
    at = frame.next;
  }
  return at === message.length;
}

function inflate(packed: Uint8Array, contentLength: number): Uint8Array {
  const content = new ByteArray(packed);
  content.uncompress(contentLength);
  if (content.length !== contentLength) throw new Error("cmd package contente uncompress error!");
  return content._byteView_;
}

/** Cuts what comes over the connection into payloads. */
export class FrameReader {
  /** The start of a frame whose end has not come yet. */
  private _rest?: Uint8Array;

  /** `take` gets each payload in turn, a window on the message; `report` what was wrong with a frame that is left out. */
  constructor(
    private readonly _take: (payload: Uint8Array) => void,
    private readonly _report: (problem: string) => void,
  ) {}

  /** Forgets a frame that has only begun. */
  reset(): void {
    this._rest = undefined;
  }

  read(message: Uint8Array): void {
    const bytes = this.continued(message);
    let at = 0;
    for (let frame = findFrame(bytes, at); frame; frame = findFrame(bytes, at)) {
      at = frame.next;
      const payload = this.unpack(bytes.subarray(frame.start, frame.end), frame.contentLength);
      if (payload) this._take(payload);
    }
    this._rest = at < bytes.length ? bytes.slice(at) : undefined;
  }

  /** The message behind the start of a frame that came before it. */
  private continued(message: Uint8Array): Uint8Array {
    const rest = this._rest;
    if (!rest) return message;
    if (isWhole(message)) {
      // a damaged length would else swallow everything that follows
      this._report(`the end of a frame never came, ${rest.length} bytes dropped`);
      return message;
    }
    const bytes = new Uint8Array(rest.length + message.length);
    bytes.set(rest);
    bytes.set(message, rest.length);
    return bytes;
  }

  private unpack(payload: Uint8Array, contentLength?: number): Uint8Array | undefined {
    if (contentLength === undefined) return payload;
    try {
      return inflate(payload, contentLength);
    } catch (error) {
      this._report((error as Error).message);
      return undefined;
    }
  }
}
