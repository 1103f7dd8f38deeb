/*
 * Writes single fields into a fresh buffer, compares the raw bytes and reads them back, which pins
 * down the byte order (highest first), the signs and the padding of the layouts.
 */
import { expect, it } from "vitest";
import { ByteArray } from "#client/simAPI/ByteArray";
import { Int64Util } from "../util/Int64Util";
import { BytesUtil } from "./BytesUtil";

it.each([
  ["bool", 1, true, [1]],
  ["byte", 1, -2, [254]],
  ["unsignedByte", 1, 254, [254]],
  ["short", 2, -2, [255, 254]],
  ["uint", 4, 4_000_000_000, [238, 107, 40, 0]],
  ["int", 4, 258, [0, 0, 1, 2]],
  ["int64_number", 8, -2, [255, 255, 255, 255, 255, 255, 255, 254]],
  ["int64_number", 8, 2 ** 40 + 1, [0, 0, 1, 0, 0, 0, 0, 1]],
  ["int64", 8, "_0_0_1_0_0_0_0_255", [0, 0, 1, 0, 0, 0, 0, 255]],
  ["char", 6, "剑客", [189, 163, 191, 205, 0, 0]],
] as const)("writes and reads %s in %i bytes", (kind, length, value, bytes) => {
  const buffer = new ByteArray();
  BytesUtil.write("", buffer, kind, length, value);
  expect([...buffer._byteView_]).toEqual(bytes);
  // Writing leaves the position at the end, so it must go back before the same bytes can be read.
  buffer.position = 0;
  expect(BytesUtil.read("", buffer, kind, length)).toBe(value);
  expect(buffer.position).toBe(length);
});

it("cuts a text between letters when its field is too narrow", () => {
  const buffer = new ByteArray();
  // Each letter takes two bytes, so three bytes hold the first letter and a zero; half a letter is
  // never written.
  BytesUtil.write("", buffer, "char", 3, "剑客");
  expect([...buffer._byteView_]).toEqual([189, 163, 0]);
});

it("reads nothing past the end", () => {
  // The empty buffer makes the read throw, and BytesUtil turns that into undefined.
  expect(BytesUtil.read("", new ByteArray(), "int", 4)).toBeUndefined();
});

it("turns eight bytes into a key and back", () => {
  const key = "_255_0_0_0_0_0_0_0";
  expect(Int64Util.getInt64Key(Int64Util.getInt64Byte(key))).toBe(key);
});
