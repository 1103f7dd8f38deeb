/*
 * Builds small KTX files in memory and checks that the reader finds format, size and data in
 * either byte order, and refuses an unknown form or a wrong beginning.
 */
import { expect, test } from "vitest";
import { readKtx } from "./ktx";

const letters = [0xab, 0x4b, 0x54, 0x58, 0x20, 0x31, 0x31, 0xbb, 0x0d, 0x0a, 0x1a, 0x0a];

/** A file of one picture of 6 x 4, with a note before the data. */
function write(form: number, littleEndian = true): ArrayBuffer {
  const file = new Uint8Array(64 + 8 + 4 + 32);
  file.set(letters);
  const view = new DataView(file.buffer);
  const fields = [0x04030201, 0, 1, 0, form, 0x1908, 6, 4, 0, 0, 1, 1, 8];
  // The thirteenth field lands at byte 60 and holds the note's length, 8. The reader thus looks
  // for the data's length at 64 + 8 = 72 and the data at 76.
  for (const [index, value] of fields.entries()) view.setUint32(12 + 4 * index, value, littleEndian);
  view.setUint32(72, 32, littleEndian);
  file.fill(9, 76);
  return file.buffer;
}

test("a compressed picture is taken out of its file as it is", () => {
  for (const littleEndian of [true, false]) {
    // 0x93b4 is 4 past the first ASTC number, which picks the fifth block size, 6x6.
    const { format, width, height, data } = readKtx(write(0x93b4, littleEndian));
    expect([format, width, height]).toEqual(["astc-6x6-unorm", 6, 4]);
    expect(data).toEqual(new Uint8Array(32).fill(9));
  }
  expect(() => readKtx(write(1))).toThrow("can't be shown");
  expect(() => readKtx(new ArrayBuffer(80))).toThrow("no KTX file");
});
