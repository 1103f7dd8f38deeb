import { unzlibSync } from "fflate";
import { GBK } from "./GBK";

const nothing = new Uint8Array(0);
const noNumbers = new DataView(nothing.buffer);
const encoder = new TextEncoder();
const decoder = new TextDecoder("utf-8", { ignoreBOM: true });
/** Every number of more than one byte stands in this order; the connection uses the opposite one. */
const LITTLE = true;
/** A zlib stream never grows by more than this when it is inflated. */
const MOST_INFLATION = 1032;

/** A growing run of bytes with a cursor at which numbers and texts are read and written. */
export class Bytes {
  /** The place of the next read or write; it may lie beyond the end. */
  position = 0;

  private _length = 0;
  /** The content and, behind it, room to grow. */
  private _data: Uint8Array<ArrayBuffer> = nothing;
  private _numbers = noNumbers;
  private _content: Uint8Array<ArrayBuffer> = nothing;

  /** Takes over a loaded block as it is, without copying. */
  constructor(block?: ArrayBuffer | Uint8Array) {
    if (!block) return;
    this.use(block instanceof Uint8Array ? (block as Uint8Array<ArrayBuffer>) : new Uint8Array(block));
    this._length = this._data.length;
  }

  get length(): number {
    return this._length;
  }
  /** Cuts the content or appends zeros. */
  set length(value: number) {
    if (value > this._length) this.ensureWrite(value);
    else this._length = value;
  }

  get bytesAvailable(): number {
    return this._length - this.position;
  }

  /** The content itself, not a copy. It is outdated once the content has grown. */
  get _byteView_(): Uint8Array<ArrayBuffer> {
    if (this._content.length !== this._length || this._content.buffer !== this._data.buffer) {
      this._content = this._data.subarray(0, this._length);
    }
    return this._content;
  }

  clear(): void {
    this._length = 0;
    this.position = 0;
  }

  /** Appends zeros until the content has this length. */
  ensureWrite(length: number): void {
    if (length <= this._length) return;
    this.reserve(length);
    this._data.fill(0, this._length, length);
    this._length = length;
  }

  byteAt(index: number): number {
    if (index < 0 || index >= this._length) throw new RangeError(`no byte ${index} in ${this._length}`);
    return this._data[index];
  }

  setByteAt(index: number, value: number): void {
    this.ensureWrite(index + 1);
    this._data[index] = value;
  }

  readByte(): number {
    return this._numbers.getInt8(this.take(1));
  }

  readUnsignedByte(): number {
    return this._data[this.take(1)];
  }

  readBoolean(): boolean {
    return this._data[this.take(1)] !== 0;
  }

  readShort(): number {
    return this._numbers.getInt16(this.take(2), LITTLE);
  }

  readUnsignedShort(): number {
    return this._numbers.getUint16(this.take(2), LITTLE);
  }

  readInt(): number {
    return this._numbers.getInt32(this.take(4), LITTLE);
  }

  readUnsignedInt(): number {
    return this._numbers.getUint32(this.take(4), LITTLE);
  }

  readDouble(): number {
    return this._numbers.getFloat64(this.take(8), LITTLE);
  }

  /** A short text: its length in 16 bits, then its UTF-8. */
  readUTF(): string {
    return this.readUTFBytes(this.readUnsignedShort());
  }

  /** What is no UTF-8 reads as replacement characters. */
  readUTFBytes(count: number): string {
    const start = this.take(count);
    return decodeUTF8(this._data, start, start + count);
  }

  /** A text in a field of so many bytes; it ends with the field or at a zero byte. */
  readMultiByte(count: number, _charset: "gbk"): string {
    const start = this.take(count);
    return GBK.decode(this._data.subarray(start, start + count));
  }

  /** Copies bytes into another buffer; a count of 0 means all that are left. */
  readBytes(destination: Bytes, offset = 0, count = 0): void {
    const size = count || Math.max(this.bytesAvailable, 0);
    const start = this.take(size);
    destination.ensureWrite(offset + size);
    destination._data.set(this._data.subarray(start, start + size), offset);
  }

  writeByte(value: number): void {
    const start = this.make(1);
    this._data[start] = value;
  }

  writeBoolean(value: boolean): void {
    this.writeByte(value ? 1 : 0);
  }

  writeShort(value: number): void {
    const start = this.make(2);
    this._numbers.setInt16(start, value, LITTLE);
  }

  writeInt(value: number): void {
    const start = this.make(4);
    this._numbers.setInt32(start, value, LITTLE);
  }

  writeUnsignedInt(value: number): void {
    const start = this.make(4);
    this._numbers.setUint32(start, value, LITTLE);
  }

  writeDouble(value: number): void {
    const start = this.make(8);
    this._numbers.setFloat64(start, value, LITTLE);
  }

  /** The counterpart of `readUTF`. */
  writeUTF(text: string): void {
    const bytes = encoder.encode(text);
    if (bytes.length > 0xffff) throw new RangeError(`a short text of ${bytes.length} bytes`);
    this.writeShort(bytes.length);
    this.writeArrayBuffer(bytes);
  }

  /** The text alone, without a length or an end. */
  writeUTFBytes(text: string): void {
    this.writeArrayBuffer(encoder.encode(text));
  }

  writeMultiByte(text: string, _charset: "gbk"): void {
    this.writeArrayBuffer(GBK.encode(text));
  }

  /** Appends bytes of another buffer; a count of 0 means all from `offset` on. */
  writeBytes(source: Bytes, offset = 0, count = 0): void {
    const end = count ? offset + count : Math.max(source._length, offset);
    if (end > source._length) throw new RangeError(`${end} bytes wanted of ${source._length}`);
    this.writeArrayBuffer(source._byteView_.subarray(offset, end));
  }

  writeArrayBuffer(block: ArrayBuffer | Uint8Array): void {
    const bytes = block instanceof Uint8Array ? block : new Uint8Array(block);
    const start = this.make(bytes.length);
    this._data.set(bytes, start);
  }

  /**
   * Inflates the content, a whole zlib stream, in place. With `atMost`, inflating stops one byte beyond it:
   * a caller who knows the length compares it afterwards, and no stream can fill the memory.
   */
  uncompress(atMost = Number.POSITIVE_INFINITY): void {
    const packed = this._byteView_;
    const room = Math.min(atMost, packed.length * MOST_INFLATION) + 1;
    const inflated = unzlibSync(packed, atMost < Number.POSITIVE_INFINITY ? { out: new Uint8Array(room) } : undefined);
    if (inflated.length <= atMost && adler32(inflated) !== checksum(packed)) throw new Error("damaged zlib data");
    this.use(inflated);
    this._length = inflated.length;
    this.position = 0;
  }

  /** Moves the cursor over bytes to read and gives their start. */
  private take(count: number): number {
    const start = this.position;
    if (start + count > this._length) throw new RangeError(`${count} bytes wanted, ${this._length - start} left`);
    this.position = start + count;
    return start;
  }

  /** Moves the cursor over bytes to write, which exist from then on, and gives their start. */
  private make(count: number): number {
    const start = this.position;
    const end = start + count;
    if (start > this._length) this.ensureWrite(start);
    if (end > this._length) {
      this.reserve(end);
      this._length = end;
    }
    this.position = end;
    return start;
  }

  private reserve(length: number): void {
    if (length <= this._data.length) return;
    const larger = new Uint8Array(Math.max(length, this._data.length * 2, 32));
    larger.set(this._byteView_);
    this.use(larger);
  }

  private use(data: Uint8Array<ArrayBuffer>): void {
    this._data = data;
    // the view of the old data would keep it in memory
    this._content = nothing;
    this._numbers = new DataView(data.buffer, data.byteOffset, data.byteLength);
  }
}

/** Most texts are short numbers and ids, which need no decoder. */
function decodeUTF8(data: Uint8Array, start: number, end: number): string {
  let text = "";
  for (let i = start; i < end; i++) {
    if (data[i] > 127 || end - start > 32) return decoder.decode(data.subarray(start, end));
    text += String.fromCharCode(data[i]);
  }
  return text;
}

/** The checksum at the end of a zlib stream. */
function checksum(packed: Uint8Array): number {
  const end = packed.length;
  return ((packed[end - 4] << 24) | (packed[end - 3] << 16) | (packed[end - 2] << 8) | packed[end - 1]) >>> 0;
}

function adler32(data: Uint8Array): number {
  let low = 1;
  let high = 0;
  for (let i = 0; i < data.length; ) {
    // so many bytes can be added up before the sums outgrow 32 bits
    const end = Math.min(i + 3800, data.length);
    for (; i < end; i++) high += low += data[i];
    low %= 65521;
    high %= 65521;
  }
  return ((high << 16) | low) >>> 0;
}
