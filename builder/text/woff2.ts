import { brotliCompressSync, brotliDecompressSync, constants } from "node:zlib";

/** Tables whose names a font file writes as a number: their place in this list. */
const knownTags = [
  ...["cmap", "head", "hhea", "hmtx", "maxp", "name", "OS/2", "post", "cvt ", "fpgm", "glyf", "loca", "prep", "CFF "],
  ...["VORG", "EBDT", "EBLC", "gasp", "hdmx", "kern", "LTSH", "PCLT", "VDMX", "vhea", "vmtx", "BASE", "GDEF", "GPOS"],
  ...["GSUB", "EBSC", "JSTF", "MATH", "CBDT", "CBLC", "COLR", "CPAL", "SVG ", "sbix", "acnt", "avar", "bdat", "bloc"],
  ...["bsln", "cvar", "fdsc", "feat", "fmtx", "fvar", "gvar", "hsty", "just", "lcar", "mort", "morx", "opbd", "prop"],
  ...["trak", "Zapf", "Silf", "Glat", "Gloc", "Feat", "Sill"],
];
const ownTag = 63;
const headerSize = 48;
const signature = 0x774f4632;
/** These two stand in a form of their own unless the file says otherwise. */
const isPacked = (tag: string): boolean => tag === "glyf" || tag === "loca";

/** Reads one after the other, and gives what was read since the last cut. */
class Reader {
  private _at = 0;
  private _start = 0;

  constructor(private readonly _data: Buffer) {}

  take(size: number): Buffer {
    return this._data.subarray(this._at, (this._at += size));
  }

  /** A number below 65,536 that is mostly small. */
  small(): number {
    const first = this.take(1)[0];
    if (first === 253) return this.take(2).readUInt16BE();
    if (first === 254) return this.take(1)[0] + 506;
    return first === 255 ? this.take(1)[0] + 253 : first;
  }

  /** A number in as many bytes of seven bits as it needs. */
  large(): number {
    let value = 0;
    for (;;) {
      const byte = this.take(1)[0];
      value = value * 128 + (byte & 127);
      if (byte < 128) return value;
    }
  }

  cut(): Buffer {
    const part = this._data.subarray(this._start, this._at);
    this._start = this._at;
    return part;
  }
}

function writeLarge(value: number): number[] {
  const bytes = [value & 127];
  for (let rest = value >>> 7; rest; rest >>>= 7) bytes.unshift((rest & 127) | 128);
  return bytes;
}

const numbers = (size: 2 | 4, ...values: number[]): Buffer => {
  const data = Buffer.alloc(size * values.length);
  for (const [i, value] of values.entries()) data.writeUIntBE(value, i * size, size);
  return data;
};

/** The tables of a WOFF2 file. */
export function readTables(file: Buffer): Map<string, Buffer> {
  if (file.readUInt32BE() !== signature) throw new Error("this is no WOFF2 file");
  const directory = new Reader(file.subarray(headerSize));
  const sizes = Array.from({ length: file.readUInt16BE(12) }, (): [string, number] => {
    const [flags] = directory.take(1);
    const tag = (flags & 63) === ownTag ? directory.take(4).toString("latin1") : knownTags[flags & 63];
    if (flags >> 6) throw new Error(`the font's table ${tag} stands in an unusual form`);
    const size = directory.large();
    return [tag, isPacked(tag) ? directory.large() : size];
  });
  const content = new Reader(brotliDecompressSync(file.subarray(headerSize + directory.cut().length)));
  return new Map(sizes.map(([tag, size]) => [tag, content.take(size)]));
}

/** @param unpacked the sizes of the two packed tables without their packing */
export function writeTables(tables: ReadonlyMap<string, Buffer>, unpacked: Record<string, number>): Buffer {
  let total = 12;
  const directory = [...tables].flatMap(([tag, { length }]) => {
    const size = unpacked[tag] ?? length;
    total += 16 + ((size + 3) & ~3);
    const known = knownTags.indexOf(tag);
    const name = known < 0 ? [ownTag, ...Buffer.from(tag)] : [known];
    return [...name, ...writeLarge(size), ...(isPacked(tag) ? writeLarge(length) : [])];
  });
  const content = brotliCompressSync(Buffer.concat([...tables.values()]), {
    params: { [constants.BROTLI_PARAM_MODE]: constants.BROTLI_MODE_FONT, [constants.BROTLI_PARAM_QUALITY]: 10 },
  });
  const length = (headerSize + directory.length + content.length + 3) & ~3;
  const file = Buffer.alloc(length);
  numbers(4, signature, 0x10000, length).copy(file);
  numbers(2, tables.size, 0).copy(file, 12);
  numbers(4, total, content.length, 0x10000).copy(file, 16);
  Buffer.from(directory).copy(file, headerSize);
  content.copy(file, headerSize + directory.length);
  return file;
}

/** A glyph as its parts in each of the streams in which a WOFF2 file keeps all glyphs. */
interface Glyph {
  parts: Buffer[];
  /** Whether its box is written, and not to be found from its points. */
  hasBox: boolean;
  /** Where the composite part names other glyphs. */
  names: number[];
}

/** The streams by their order in the file. */
const [CONTOURS, POINTS, FLAGS, OUTLINES, COMPOSITES, BOXES, INSTRUCTIONS] = [0, 1, 2, 3, 4, 5, 6];
const streamCount = 7;
const glyfHeader = 8 + 4 * streamCount;

/** The bytes of a point's place, which follow from its flag. */
const pointSize = (flag: number): number => [84, 120, 124, 128].findIndex(end => (flag & 127) < end) + 1;

export function readGlyphs(table: Buffer): Glyph[] {
  let at = glyfHeader;
  const streams = Array.from({ length: streamCount }, (_, i) => {
    const size = table.readUInt32BE(8 + 4 * i);
    return new Reader(table.subarray(at, (at += size)));
  });
  const count = table.readUInt16BE(4);
  const boxed = streams[BOXES].take(boxBits(count));
  streams[BOXES].cut();
  return Array.from({ length: count }, (_, i) => {
    const hasBox = (boxed[i >> 3] & (128 >> (i & 7))) !== 0;
    if (hasBox) streams[BOXES].take(8);
    const names = passGlyph(streams);
    return { parts: streams.map(stream => stream.cut()), hasBox, names };
  });
}

const boxBits = (count: number): number => 4 * ((count + 31) >> 5);

/** Reads over the next glyph; gives the places where it names others. */
function passGlyph(streams: Reader[]): number[] {
  const contours = streams[CONTOURS].take(2).readInt16BE();
  const names: number[] = [];
  let hasInstructions = contours > 0;
  if (contours > 0) {
    let points = 0;
    for (let i = 0; i < contours; i++) points += streams[POINTS].small();
    for (const flag of streams[FLAGS].take(points)) streams[OUTLINES].take(pointSize(flag));
  }
  for (let at = 0, more = contours < 0; more; ) {
    const flags = streams[COMPOSITES].take(2).readUInt16BE();
    const scale = flags & 0x08 ? 2 : flags & 0x40 ? 4 : flags & 0x80 ? 8 : 0;
    const size = 2 + (flags & 0x01 ? 4 : 2) + scale;
    streams[COMPOSITES].take(size);
    names.push(at + 2);
    at += 2 + size;
    hasInstructions ||= (flags & 0x100) !== 0;
    more = (flags & 0x20) !== 0;
  }
  if (hasInstructions) streams[INSTRUCTIONS].take(streams[OUTLINES].small());
  return names;
}

/** A step along one axis, as it is written: not at all, in a byte with a sign of its own, or in two. */
const stepKind = (step: number): number => (step === 0 ? 0 : Math.abs(step) > 255 ? 3 : step > 0 ? 1 : 2);
const stepSizes = [0, 1, 1, 2];

/** The steps to a point along both axes, from its flag and the bytes of its place. */
function readPoint(flag: number, place: Buffer): [x: number, y: number] {
  const [a, b, c, d] = place;
  const x = flag & 1 ? 1 : -1;
  const y = flag & 2 ? 1 : -1;
  if (flag < 10) return [0, x * (((flag & 14) << 7) + a)];
  if (flag < 20) return [x * ((((flag - 10) & 14) << 7) + a), 0];
  if (flag < 84) return [x * (1 + ((flag - 20) & 48) + (a >> 4)), y * (1 + (((flag - 20) & 12) << 2) + (a & 15))];
  const rest = flag - 84;
  if (flag < 120) return [x * (1 + (Math.floor(rest / 12) << 8) + a), y * (1 + (((rest % 12) >> 2) << 8) + b)];
  if (flag < 124) return [x * ((a << 4) + (b >> 4)), y * (((b & 15) << 8) + c)];
  return [x * ((a << 8) + b), y * ((c << 8) + d)];
}

/** How many bytes a glyph takes once it is unpacked. */
export function unpackedSize({ parts }: Glyph): number {
  const contours = parts[CONTOURS].readInt16BE();
  if (!contours) return 0;
  const instructions = parts[INSTRUCTIONS].length;
  if (contours < 0) {
    const length = parts[OUTLINES].length ? 2 + instructions : 0;
    return (10 + parts[COMPOSITES].length + length + 3) & ~3;
  }
  let size = 10 + 2 * contours + 2 + instructions;
  const outlines = new Reader(parts[OUTLINES]);
  let before = -1;
  let repeats = 0;
  for (const flag of parts[FLAGS]) {
    const [x, y] = readPoint(flag & 127, outlines.take(pointSize(flag))).map(stepKind);
    size += stepSizes[x] + stepSizes[y];
    // points of one kind in a row share their flag, and a byte that counts them
    const kind = (flag & 128) | (x << 2) | y;
    if (kind === before && repeats < 255) {
      if (repeats++ === 0) size += 1;
    } else {
      size += 1;
      repeats = 0;
    }
    before = kind;
  }
  return (size + 3) & ~3;
}

/** @param table the one that the glyphs come from */
export function writeGlyphs(table: Buffer, glyphs: readonly Glyph[]): Buffer {
  const boxed = Buffer.alloc(boxBits(glyphs.length));
  for (const [i, { hasBox }] of glyphs.entries()) if (hasBox) boxed[i >> 3] |= 128 >> (i & 7);
  const streams = Array.from({ length: streamCount }, (_, stream) =>
    Buffer.concat([...(stream === BOXES ? [boxed] : []), ...glyphs.map(({ parts }) => parts[stream])]),
  );
  const header = Buffer.concat([
    table.subarray(0, 4),
    numbers(2, glyphs.length),
    table.subarray(6, 8),
    numbers(4, ...streams.map(({ length }) => length)),
  ]);
  return Buffer.concat([header, ...streams]);
}

/** The same composite glyph, naming others by their new numbers. */
export function renameParts(glyph: Glyph, rename: (id: number) => number): Glyph {
  if (!glyph.names.length) return glyph;
  const parts = [...glyph.parts];
  const composite = Buffer.from(parts[COMPOSITES]);
  for (const at of glyph.names) composite.writeUInt16BE(rename(composite.readUInt16BE(at)), at);
  parts[COMPOSITES] = composite;
  return { ...glyph, parts };
}

export const partsOf = ({ parts, names }: Glyph): number[] => names.map(at => parts[COMPOSITES].readUInt16BE(at));
