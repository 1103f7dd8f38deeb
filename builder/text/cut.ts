/*
 * Cuts a WOFF2 font down to the glyphs that a set of characters needs. The font's tables are
 * unpacked, each character's glyph is looked up in `cmap`, the glyphs that composite ones are
 * built from are added, and all that are kept get new numbers from 0 up. `cmap`, `glyf` and `hmtx`
 * are written by this one numbering, and the counts in `hhea` and `maxp` must match it. Characters
 * that the font lacks are left out without an error.
 */
import { partsOf, readGlyphs, readTables, renameParts, unpackedSize, writeGlyphs, writeTables } from "./woff2";

/** Tables that a font needs to show a text; the rest arranges lines from top to bottom, or is for editors. */
const needed = ["OS/2", "cmap", "gasp", "glyf", "loca", "head", "hhea", "hmtx", "maxp", "name", "post", "prep"];

/** The characters of a font's main table, with the numbers of their glyphs. */
function readCharacters(table: Buffer): Map<number, number> {
  const count = table.readUInt16BE(2);
  const starts = Array.from({ length: count }, (_, i) => table.readUInt32BE(8 + 8 * i));
  const start = starts.find(at => table.readUInt16BE(at) === 4);
  if (start === undefined) throw new Error("the font doesn't list its characters in segments");
  const size = table.readUInt16BE(start + 6);
  const found = new Map<number, number>();
  // Four arrays of `size` bytes stand one after the other, with two spare bytes behind the first,
  // so one position reaches all four values of a segment.
  for (let at = start + 14; at < start + 14 + size; at += 2) {
    const [last, first, shift, offset] = [0, size + 2, 2 * size + 2, 3 * size + 2].map(to =>
      table.readUInt16BE(at + to),
    );
    for (let code = first; code <= last && code < 0xffff; code++) {
      // An offset counts from its own place in the table. Without one the code itself is shifted,
      // modulo 65,536: code 65 with a shift of 65,500 gives glyph 29.
      const listed = offset ? table.readUInt16BE(at + 3 * size + 2 + offset + 2 * (code - first)) : code;
      if (listed) found.set(code, (listed + shift) & 0xffff);
    }
  }
  return found;
}

/**
 * Each character becomes a group of its own, so two characters take 28 + 24 bytes. Groups must
 * ascend by code, which the sorting in `cutFont` ensures.
 */
function writeCharacters(characters: readonly [code: number, glyph: number][]): Buffer {
  const header = Buffer.alloc(28);
  // one list, for the whole of Unicode
  header.writeUInt16BE(1, 2);
  header.writeUInt16BE(3, 4);
  header.writeUInt16BE(10, 6);
  header.writeUInt32BE(12, 8);
  header.writeUInt16BE(12, 12);
  header.writeUInt32BE(16 + 12 * characters.length, 16);
  header.writeUInt32BE(characters.length, 24);
  const groups = characters.map(([code, glyph]) => {
    const group = Buffer.alloc(12);
    for (const [i, value] of [code, code, glyph].entries()) group.writeUInt32BE(value, 4 * i);
    return group;
  });
  return Buffer.concat([header, ...groups]);
}

/** The same WOFF2 font with only these characters. */
export function cutFont(file: Buffer, characters: Iterable<string>): Buffer {
  const tables = readTables(file);
  const table = (tag: string): Buffer => tables.get(tag) ?? Buffer.alloc(0);
  const glyphs = readGlyphs(table("glyf"));
  const known = readCharacters(table("cmap"));
  const wanted = [...new Set(characters)]
    .map(character => character.codePointAt(0)!)
    .filter(code => known.has(code))
    .sort((a, b) => a - b);

  // the first glyph stands for all characters that are missing; the list grows by the parts of composite glyphs
  const kept = new Set([0, ...wanted.map(code => known.get(code)!)]);
  // A set's loop also visits what is added during it, so parts of parts are found too.
  for (const id of kept) for (const part of partsOf(glyphs[id])) kept.add(part);
  const ids = new Map([...kept].map((id, place) => [id, place]));
  const rename = (id: number): number => ids.get(id)!;

  const [head, hhea, hmtx, maxp, post] = ["head", "hhea", "hmtx", "maxp", "post"].map(tag => Buffer.from(table(tag)));
  // Glyphs from this number on share the last width and list only their left margin. With 3
  // widths, glyph 5 has its width at byte 8 and its margin at 16.
  const widths = hhea.readUInt16BE(34);
  const spaces = [...kept].map(id => {
    const width = hmtx.subarray(4 * Math.min(id, widths - 1)).subarray(0, 2);
    const left = id < widths ? 4 * id + 2 : 4 * widths + 2 * (id - widths);
    return Buffer.concat([width, hmtx.subarray(left, left + 2)]);
  });
  hhea.writeUInt16BE(kept.size, 34);
  maxp.writeUInt16BE(kept.size, 4);
  // without the names of its glyphs
  post.writeUInt32BE(0x30000);

  const chosen = Array.from(kept, id => renameParts(glyphs[id], rename));
  const cut = new Map<string, Buffer>([
    ["cmap", writeCharacters(wanted.map(code => [code, rename(known.get(code)!)]))],
    [
      "glyf",
      writeGlyphs(
        table("glyf"),
        Array.from(kept, id => renameParts(glyphs[id], rename)),
      ),
    ],
    ["hhea", hhea],
    ["hmtx", Buffer.concat(spaces)],
    ["maxp", maxp],
    ["post", post.subarray(0, 32)],
  ]);
  // The order of `needed` counts: `loca` has to follow `glyf` directly.
  const result = new Map(needed.filter(tag => tables.has(tag)).map(tag => [tag, cut.get(tag) ?? table(tag)]));
  return writeTables(result, {
    glyf: chosen.reduce((sum, glyph) => sum + unpackedSize(glyph), 0),
    loca: (kept.size + 1) * (head.readInt16BE(50) ? 4 : 2),
  });
}
