/*
 * Pins down how the byte buffer behaves: number formats and cursor moves, zlib inflation, AMF 3
 * values and GBK text. Many tests write into a fresh ByteArray, set position back to 0 and read
 * again; others compare the raw bytes of _byteView_, which ends with the content. Since reads and
 * writes share one cursor, forgetting the reset would read from the end.
 */
import { zlibSync } from "fflate";
import { describe, expect, it } from "vitest";
import { ByteArray } from "./ByteArray";
import { GBK } from "./GBK";

function bytesOf(write: (buffer: ByteArray) => void): number[] {
  const buffer = new ByteArray();
  write(buffer);
  return [...buffer._byteView_];
}

describe("bytes and numbers", () => {
  it("reads back what was written, in little-endian order", () => {
    const buffer = new ByteArray();
    // Only the low byte is kept: 300 - 256 = 44. The 255 written next reads back as -1, since
    // readByte is signed.
    buffer.writeByte(300);
    buffer.writeByte(255);
    buffer.writeBoolean(true);
    buffer.writeShort(-2);
    buffer.writeInt(-3);
    buffer.writeUnsignedInt(4e9);
    buffer.writeDouble(0.1);
    buffer.writeUTF("金币");
    expect([...buffer._byteView_.subarray(0, 9)]).toEqual([44, 255, 1, 254, 255, 253, 255, 255, 255]);
    // The values before the text take 1 + 1 + 1 + 2 + 4 + 4 + 8 = 21, its length 2 and its two
    // characters three bytes each.
    expect(buffer.length).toBe(29);
    buffer.position = 0;
    expect([buffer.readByte(), buffer.readByte(), buffer.readBoolean()]).toEqual([44, -1, true]);
    expect([buffer.readShort(), buffer.readInt(), buffer.readUnsignedInt()]).toEqual([-2, -3, 4e9]);
    expect([buffer.readDouble(), buffer.readUTF(), buffer.bytesAvailable]).toEqual([0.1, "金币", 0]);
  });

  it("fills gaps with zeros, also where something stood before", () => {
    const buffer = new ByteArray(new Uint8Array([1, 2, 3, 4, 5, 6, 7, 8]));
    // Shortening may leave old bytes in memory behind the end, so the gap at 2 and 3 has to come
    // out as zeros, not as the former 3 and 4.
    buffer.length = 2;
    buffer.position = 4;
    buffer.writeByte(9);
    expect([...buffer._byteView_]).toEqual([1, 2, 0, 0, 9]);
    buffer.length = 7;
    buffer.setByteAt(8, 5);
    expect([...buffer._byteView_]).toEqual([1, 2, 0, 0, 9, 0, 0, 0, 5]);
    expect(buffer.position).toBe(5);
  });

  it("never reads beyond its content, though there is room behind it", () => {
    const buffer = new ByteArray();
    buffer.writeShort(7);
    buffer.position = 1;
    // One byte is left, too little for any of these; a failed read must also leave the cursor
    // where it stood.
    for (const read of ["readShort", "readInt", "readDouble", "readUTF"] as const) {
      expect(() => buffer[read]()).toThrow(RangeError);
      expect(buffer.position).toBe(1);
    }
    expect(() => buffer.readUTFBytes(2)).toThrow(RangeError);
    expect(() => buffer.byteAt(2)).toThrow(RangeError);
    expect(() => new ByteArray().writeBytes(buffer, 1, 2)).toThrow(RangeError);
  });

  it("copies between buffers without moving the other's cursor", () => {
    const source = new ByteArray(new Uint8Array([1, 2, 3, 4]));
    const target = new ByteArray();
    source.position = 1;
    source.readBytes(target, 2);
    expect([...target._byteView_]).toEqual([0, 0, 2, 3, 4]);
    expect([source.bytesAvailable, target.position]).toEqual([0, 0]);
    // The cursor of target still stands at 0, so the last byte of source and then its first two
    // overwrite 0, 0, 2, while the 3, 4 behind them stay.
    target.writeBytes(source, 3);
    target.writeBytes(source, 0, 2);
    expect([...target._byteView_]).toEqual([4, 1, 2, 3, 4]);
    // onto itself, growing meanwhile
    target.position = 5;
    target.writeBytes(target);
    expect([...target._byteView_]).toEqual([4, 1, 2, 3, 4, 4, 1, 2, 3, 4]);
  });

  it("decodes long, short and broken UTF-8", () => {
    for (const text of ["", "12", "ab金c", "\ufeffx", "x".repeat(100), "龙".repeat(70000)]) {
      const buffer = new ByteArray();
      buffer.writeUTFBytes(text);
      buffer.position = 0;
      expect(buffer.readUTFBytes(buffer.length)).toBe(text);
    }
    // 0xe9 opens a sequence of three bytes, but 66 does not continue it: one replacement character
    // appears and the B survives.
    expect(new ByteArray(new Uint8Array([65, 0xe9, 66])).readUTFBytes(3)).toBe("A\ufffdB");
    // 30000 characters of three bytes are 90000, more than the 65535 that a length of two bytes
    // can hold.
    expect(() => new ByteArray().writeUTF("龙".repeat(30000))).toThrow(RangeError);
  });
});

describe("uncompress", () => {
  const text = new TextEncoder().encode("abc".repeat(5000));

  it.each([0, 9] as const)("inflates the whole content wherever the cursor stands, packed at level %i", level => {
    const buffer = new ByteArray(zlibSync(text, { level }));
    buffer.position = 9;
    buffer.uncompress();
    expect([buffer.length, buffer.position, buffer.readUTFBytes(6)]).toEqual([15000, 0, "abcabc"]);
    buffer.position = buffer.length;
    buffer.writeByte(1);
    expect(buffer.length).toBe(15001);
  });

  it("refuses what is damaged, cut or no zlib stream, and keeps it", () => {
    const packed = zlibSync(text);
    const wrongSum = packed.slice();
    wrongSum[wrongSum.length - 1] ^= 1;
    // In order: empty, cut early, without its last byte, without the two header bytes, and with a
    // checksum that does not match.
    const cases = [new Uint8Array(0), packed.subarray(0, 6), packed.subarray(0, -1), packed.subarray(2), wrongSum];
    for (const bytes of cases) {
      const buffer = new ByteArray(bytes);
      expect(() => buffer.uncompress()).toThrow();
      expect(buffer.length).toBe(bytes.length);
    }
  });

  it("inflates little more than was announced", () => {
    // Output stops one byte past the announced size, so 100 gives 101. 14999 therefore still
    // yields all 15000, and a huge announcement adds nothing.
    for (const [announced, length] of [
      [100, 101],
      [14999, 15000],
      [15000, 15000],
      [4294967295, 15000],
    ]) {
      const buffer = new ByteArray(zlibSync(text));
      buffer.uncompress(announced);
      expect(buffer.length).toBe(length);
    }
  });
});

describe("AMF 3", () => {
  const copy = (value: unknown): unknown => {
    const buffer = new ByteArray();
    buffer.writeObject(value);
    buffer.position = 0;
    const read = buffer.readObject();
    expect(buffer.bytesAvailable).toBe(0);
    return read;
  };

  it("writes the published bytes", () => {
    expect(bytesOf(buffer => buffer.writeObject2(7))).toEqual([4, 7]);
    expect(bytesOf(buffer => buffer.writeObject2(-1))).toEqual([4, 255, 255, 255, 255]);
    expect(bytesOf(buffer => buffer.writeObject2(0x4000))).toEqual([4, 0x81, 0x80, 0]);
    expect(bytesOf(buffer => buffer.writeObject2(1.5)).length).toBe(9);
    expect(bytesOf(buffer => buffer.writeObject2("ab"))).toEqual([6, 5, 97, 98]);
    // 5 is length 2 with the low bit set, and 1 is the empty name that ends the named part. The
    // second "a" is just a pointer to text 0.
    expect(bytesOf(buffer => buffer.writeObject2(["a", "a"]))).toEqual([9, 5, 1, 6, 3, 97, 6, 0]);
    expect(bytesOf(buffer => buffer.writeObject2({ a: true }))).toEqual([10, 11, 1, 3, 97, 3, 1]);
  });

  it("gives an equal, independent copy", () => {
    // These stand around the limits of the packed form: one byte up to 127, two up to 0x3fff,
    // three up to 0x1fffff, then four. Outside -0x10000000 to 0xfffffff a double is written
    // instead.
    const numbers = [0, 127, 128, 0x3fff, 0x1fffff, 0x200000, 0xfffffff, 0x10000000, -0x10000000, -0x10000001];
    const value = { 1: { 2: 3, 4: 5e9 }, numbers, tiny: 1e-7, none: null, text: ["", "龙", "龙"], no: false };
    const made = copy(value) as typeof value;
    expect(made).toEqual(value);
    made[1][2] = 9;
    expect(value[1][2]).toBe(3);
  });

  it("keeps records that are shared or contain themselves", () => {
    const inner = { id: 1 };
    const value: Record<string, unknown> = { first: inner, second: inner };
    // A record must be numbered before its fields are written, or this loop would never end.
    value.self = value;
    const made = copy(value) as typeof value;
    expect(made.first).toBe(made.second);
    expect(made.self).toBe(made);
  });

  it("carries buffers and refuses pointers to nothing", () => {
    const inner = new ByteArray(new Uint8Array([1, 2]));
    const [first, empty] = copy([inner, new ByteArray()]) as ByteArray[];
    expect([[...first._byteView_], empty.length]).toEqual([[1, 2], 0]);
    // The 4 has a clear low bit, so it points to object 4 >> 1 = 2, and none was read before.
    expect(() => new ByteArray(new Uint8Array([10, 4])).readObject()).toThrow(RangeError);
    expect(() => new ByteArray(new Uint8Array([99])).readObject()).toThrow();
  });
});

describe("GBK text", () => {
  it("keeps a text in a fixed field", () => {
    const buffer = new ByteArray();
    buffer.writeMultiByte("a龙€😀", "gbk");
    // The emoji has no GBK code and becomes 63, a question mark; the euro sign takes the single
    // byte 0x80.
    expect([...buffer._byteView_]).toEqual([97, 0xc1, 0xfa, 0x80, 63]);
    buffer.length = 16;
    buffer.position = 0;
    // The text ends at the first zero, yet the cursor passes the whole field.
    expect(buffer.readMultiByte(16, "gbk")).toBe("a龙€?");
    expect(buffer.position).toBe(16);
  });

  it("knows codes and characters", () => {
    expect([0, 127, 8364, 128].map(code => GBK.isAscii(code))).toEqual([true, true, true, false]);
    expect([GBK.getChar(65), GBK.getCode("啊x"), GBK.getChar(0xb0a1)]).toEqual(["A", 0xb0a1, "啊"]);
    expect([GBK.getCode("\u0e01"), GBK.getCode(""), GBK.getChar(0xff00)]).toEqual([undefined, undefined, undefined]);
  });
});
