import { readUInt, writeUInt } from "./numbers";

// A payload: 254, 0, main and sub id of the command, length of the message in 4 bytes, the message.
const headerLength = 8;

/** So many payloads wait for a connection, which then takes them as one message; the client never sends more at once. */
export const mostWaiting = 100;

/** The payload that asks whether the other side is still there; the answer is the same payload. */
export const heartbeat = Uint8Array.of(255, 254);

export const isHeartbeat = (payload: Uint8Array): boolean => payload[0] === 255 && payload[1] === 254;

/** Ids as texts such as "8.7", each made once. */
const ids = new Map<number, string>();

function idOf(main: number, sub: number): string {
  const key = (main << 8) | sub;
  let id = ids.get(key);
  if (!id) ids.set(key, (id = `${main}.${sub}`));
  return id;
}

/** The id under which the server knows a command: letters behind it, as in "3.26x", stay with the client. */
export const plainId = (id: string): string => id.replace(/x+$/, "");

/** The payload of a command. */
export function makePayload(id: string, message: Uint8Array): Uint8Array {
  const [main, sub] = id.split(".").map(part => Number.parseInt(part, 10));
  const payload = new Uint8Array(headerLength + message.length);
  payload.set([254, 0, main, sub]);
  writeUInt(message.length, payload, 4);
  payload.set(message, headerLength);
  return payload;
}

/** The command's id and its message, a window on the payload; an empty message is none. */
export function readPayload(payload: Uint8Array): { id: string; message?: Uint8Array } {
  if (payload.length < headerLength) throw new RangeError(`a payload of ${payload.length} bytes`);
  const length = readUInt(payload, 4) | 0;
  const end = headerLength + length;
  if (end > payload.length) throw new RangeError(`${length} bytes announced, ${payload.length - headerLength} there`);
  return { id: idOf(payload[2], payload[3]), message: length > 0 ? payload.subarray(headerLength, end) : undefined };
}
