/** A picture in a compressed form, which the graphics card reads as it is. */
export class CompressedPicture {
  constructor(
    /** By its name in WebGPU, such as "astc-6x6-unorm". */
    readonly format: string,
    readonly width: number,
    readonly height: number,
    readonly data: Uint8Array,
  ) {}
}

const identifier = [0xab, 0x4b, 0x54, 0x58, 0x20, 0x31, 0x31, 0xbb, 0x0d, 0x0a, 0x1a, 0x0a];
const LITTLE_ENDIAN = 0x04030201;
const HEADER = 64;

/** The blocks of the ASTC forms, in the order of their numbers in OpenGL. */
const astcBlocks = "4x4 5x4 5x5 6x5 6x6 8x5 8x6 8x8 10x5 10x6 10x8 10x10 12x10 12x12".split(" ");
const formats = new Map([
  ...astcBlocks.map((block, index) => [0x93b0 + index, `astc-${block}-unorm`] as const),
  // the older ETC1 is a part of ETC2
  [0x8d64, "etc2-rgb8unorm"],
  [0x9274, "etc2-rgb8unorm"],
  [0x9278, "etc2-rgba8unorm"],
]);

/** Reads a KTX file: its largest picture. */
export function readKtx(file: ArrayBuffer): CompressedPicture {
  const view = new DataView(file);
  if (identifier.some((byte, index) => view.getUint8(index) !== byte)) throw new Error("this is no KTX file");
  const littleEndian = view.getUint32(12, true) === LITTLE_ENDIAN;
  const read = (at: number): number => view.getUint32(at, littleEndian);
  const format = formats.get(read(28));
  if (!format) throw new Error(`a KTX file of the form ${read(28)} can't be shown`);
  const start = HEADER + read(60);
  return new CompressedPicture(format, read(36), read(40), new Uint8Array(file, start + 4, read(start)));
}
