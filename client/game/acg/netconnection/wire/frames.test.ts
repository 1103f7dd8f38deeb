/*
 * Checks how payloads are framed and how a reader cuts messages back into payloads, whether frames
 * come together, split or damaged. `readAll` gives each test a new reader, so no unfinished frame
 * passes from one test to the next, and collects payloads and reported problems side by side.
 */
import { zlibSync } from "fflate";
import { expect, it } from "vitest";
import { FrameReader, makeFrame } from "./frames";

const bytes = (...values: number[]): Uint8Array => Uint8Array.from(values);
const join = (...parts: Uint8Array[]): Uint8Array => Uint8Array.from(parts.flatMap(part => [...part]));

/** What a reader makes of messages: payloads as they come, and what it reports. */
function readAll(...messages: Uint8Array[]) {
  const payloads: Uint8Array[] = [];
  const problems: string[] = [];
  // The reader hands out windows on its message, so each payload is copied before it is kept.
  const reader = new FrameReader(
    payload => payloads.push(payload.slice()),
    problem => problems.push(problem),
  );
  for (const message of messages) reader.read(message);
  return { payloads, problems };
}

it("frames a payload behind its length and fills up to a multiple of 8 bytes", () => {
  expect(makeFrame(bytes(255, 254))).toEqual(bytes(0, 0, 0, 2, 0, 0, 255, 254));
  expect([0, 2, 8, 12].map(length => makeFrame(new Uint8Array(length)).length)).toEqual([8, 8, 16, 24]);
  // A compressed frame has 10 bytes before its payload: 10 + 6 fills 16 exactly, 10 + 7 goes up to
  // 24.
  expect([6, 7].map(length => makeFrame(new Uint8Array(length), 99).length)).toEqual([16, 24]);
});

it("reads several frames of one message, packed and plain", () => {
  const text = new TextEncoder().encode("the same text, the same text, the same text");
  const packed = makeFrame(zlibSync(text), text.length);
  const { payloads, problems } = readAll(join(makeFrame(bytes(1, 2, 3)), packed, makeFrame(bytes(4))));
  expect(payloads).toEqual([bytes(1, 2, 3), text, bytes(4)]);
  expect(problems).toEqual([]);
});

it("keeps the start of a frame for the next message", () => {
  const stream = join(makeFrame(bytes(1, 2, 3)), makeFrame(new Uint8Array(30).fill(7)), makeFrame(bytes(4, 5)));
  // A cut at 9 leaves seven zeros at the head of the second message. They look like an empty
  // frame, which must not count as a whole one, or the kept start would be dropped.
  for (let cut = 1; cut < stream.length; cut++) {
    const { payloads, problems } = readAll(stream.slice(0, cut), stream.slice(cut));
    expect(payloads.map(payload => payload.length)).toEqual([3, 30, 2]);
    expect(problems).toEqual([]);
  }
});

it("leaves out a packed frame that is damaged, and goes on behind it", () => {
  const text = new Uint8Array(1000).fill(65);
  const damaged = makeFrame(zlibSync(text), text.length);
  damaged[14] ^= 255;
  const next = makeFrame(bytes(9));
  const tooLong = makeFrame(zlibSync(text), 10);
  const tooShort = makeFrame(zlibSync(text), 2000);
  // The outer length is right in all three, so the reader still knows where the next frame begins.
  for (const frame of [damaged, tooLong, tooShort]) {
    const { payloads, problems } = readAll(join(frame, next));
    expect(payloads).toEqual([bytes(9)]);
    expect(problems).toHaveLength(1);
  }
  expect(readAll(tooLong).problems).toEqual(["cmd package contente uncompress error!"]);
});

it("finds back to the frames after a damaged length", () => {
  const damaged = makeFrame(bytes(1, 2, 3));
  // The length becomes 0x01000003, far more than will come, so the reader keeps these 16 bytes
  // until the next message proves to be whole frames.
  damaged[0] = 1;
  const { payloads, problems } = readAll(damaged, makeFrame(bytes(4)), makeFrame(bytes(5)));
  expect(payloads).toEqual([bytes(4), bytes(5)]);
  expect(problems).toHaveLength(1);
});
