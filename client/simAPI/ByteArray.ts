import { Bytes } from "./Bytes";

const encoder = new TextEncoder();

/** The shape of a record: its class and the names of its fields. */
interface Traits {
  className: string;
  fields: string[];
  /** More fields follow, each after its name. */
  dynamic: boolean;
}

/** What was read or written before in one buffer; a repeated text or record is a number that points here. */
class References {
  readonly strings: string[] = [];
  readonly objects: object[] = [];
  readonly traits: Traits[] = [];
  readonly writtenStrings = new Map<string, number>();
  readonly writtenObjects = new Map<object, number>();
}

/** The byte buffer of the program; besides plain bytes it carries whole values in AMF 3, the Action Message Format. */
export class ByteArray extends Bytes {
  static readonly BIG_ENDIAN = "bigEndian";
  static readonly LITTLE_ENDIAN = "littleEndian";

  // markers of the value types
  static readonly UNDEFINED_TYPE = 0;
  static readonly NULL_TYPE = 1;
  static readonly FALSE_TYPE = 2;
  static readonly TRUE_TYPE = 3;
  static readonly INTEGER_TYPE = 4;
  static readonly DOUBLE_TYPE = 5;
  static readonly STRING_TYPE = 6;
  static readonly XML_TYPE = 7;
  static readonly DATE_TYPE = 8;
  static readonly ARRAY_TYPE = 9;
  static readonly OBJECT_TYPE = 10;
  static readonly AVMPLUSXML_TYPE = 11;
  static readonly BYTEARRAY_TYPE = 12;

  static readonly EMPTY_STRING = "";
  static readonly UINT29_MASK = 0x1fffffff;
  static readonly INT28_MAX_VALUE = 0x0fffffff;
  static readonly INT28_MIN_VALUE = -0x10000000;

  /** Classes of the records that carry a class name. */
  static readonly classDic = new Map<string, new () => object>();

  private _known?: References;

  /** Writes one value that stands alone: a text, number, boolean, list, buffer or a record of them. */
  writeObject(value: unknown): void {
    this._known = undefined;
    this.writeObject2(value);
  }

  /** Reads one value that stands alone. */
  readObject(): unknown {
    this._known = undefined;
    return this.readObject2();
  }

  /** Writes a value that may point to those written before it. */
  writeObject2(value: unknown): void {
    if (value === undefined || value === null) this.writeByte(ByteArray.NULL_TYPE);
    else if (typeof value === "boolean") this.writeByte(value ? ByteArray.TRUE_TYPE : ByteArray.FALSE_TYPE);
    else if (typeof value === "number") this.writeNumber(value);
    else if (typeof value === "object") this.writeRecord(value);
    else {
      this.writeByte(ByteArray.STRING_TYPE);
      this.writeString(String(value));
    }
  }

  /** Reads a value that may point to those read before it. */
  readObject2(): unknown {
    const marker = this.readUnsignedByte();
    switch (marker) {
      case ByteArray.UNDEFINED_TYPE:
        return undefined;
      case ByteArray.NULL_TYPE:
        return null;
      case ByteArray.FALSE_TYPE:
        return false;
      case ByteArray.TRUE_TYPE:
        return true;
      case ByteArray.INTEGER_TYPE:
        // the highest of 29 bits is the sign
        return (this.readUInt29() << 3) >> 3;
      case ByteArray.DOUBLE_TYPE:
        return this.readDouble();
      case ByteArray.STRING_TYPE:
        return this.readString();
      case ByteArray.ARRAY_TYPE:
        return this.readReferred(length => this.readList(length));
      case ByteArray.OBJECT_TYPE:
        return this.readReferred(header => this.readRecord(header));
      case ByteArray.BYTEARRAY_TYPE:
        return this.readReferred(length => this.readBuffer(length));
      default:
        throw new Error(`a value of type ${marker} cannot be read`);
    }
  }

  private get _references(): References {
    return (this._known ??= new References());
  }

  getStrRef(index: number): string {
    return earlier(this._references.strings, index);
  }

  getObjRef(index: number): object {
    return earlier(this._references.objects, index);
  }

  getTraitReference(index: number): Traits {
    return earlier(this._references.traits, index);
  }

  private writeNumber(value: number): void {
    if (Number.isInteger(value) && value >= ByteArray.INT28_MIN_VALUE && value <= ByteArray.INT28_MAX_VALUE) {
      this.writeByte(ByteArray.INTEGER_TYPE);
      this.writeUInt29(value & ByteArray.UINT29_MASK);
    } else {
      this.writeByte(ByteArray.DOUBLE_TYPE);
      this.writeDouble(value);
    }
  }

  private writeString(text: string): void {
    const written = this._references.writtenStrings;
    if (this.writeReference(written.get(text))) return;
    // the empty text is never pointed to
    if (text !== ByteArray.EMPTY_STRING) written.set(text, written.size);
    const bytes = encoder.encode(text);
    this.writeInline(bytes.length);
    this.writeArrayBuffer(bytes);
  }

  private writeRecord(value: object): void {
    const written = this._references.writtenObjects;
    if (Array.isArray(value)) this.writeByte(ByteArray.ARRAY_TYPE);
    else this.writeByte(value instanceof Bytes ? ByteArray.BYTEARRAY_TYPE : ByteArray.OBJECT_TYPE);
    if (this.writeReference(written.get(value))) return;
    written.set(value, written.size);
    if (Array.isArray(value)) {
      this.writeInline(value.length);
      this.writeString(ByteArray.EMPTY_STRING);
      for (const item of value) this.writeObject2(item);
    } else if (value instanceof Bytes) {
      this.writeInline(value.length);
      this.writeBytes(value);
    } else {
      // traits without a class or fixed fields
      this.writeUInt29(0b1011);
      this.writeString(ByteArray.EMPTY_STRING);
      this.writeFields(value);
    }
  }

  private writeFields(record: object): void {
    for (const [name, value] of Object.entries(record)) {
      this.writeString(name);
      this.writeObject2(value);
    }
    this.writeString(ByteArray.EMPTY_STRING);
  }

  /** Points to something written before, if it was. */
  private writeReference(index: number | undefined): boolean {
    if (index === undefined) return false;
    this.writeUInt29(index << 1);
    return true;
  }

  /** The lowest bit tells a length from a pointer. */
  private writeInline(length: number): void {
    this.writeUInt29((length << 1) | 1);
  }

  private readString(): string {
    const header = this.readUInt29();
    if (!(header & 1)) return this.getStrRef(header >> 1);
    const text = this.readUTFBytes(header >> 1);
    if (text !== ByteArray.EMPTY_STRING) this._references.strings.push(text);
    return text;
  }

  /** Reads something that is either here, after its header, or a pointer to an earlier one. */
  private readReferred(readHere: (header: number) => object): object {
    const header = this.readUInt29();
    return header & 1 ? readHere(header >> 1) : this.getObjRef(header >> 1);
  }

  private readList(length: number): unknown[] {
    const list: unknown[] = [];
    this._references.objects.push(list);
    this.readFields(list);
    for (let i = 0; i < length; i++) list.push(this.readObject2());
    return list;
  }

  private readBuffer(length: number): ByteArray {
    const buffer = new ByteArray();
    this._references.objects.push(buffer);
    if (length > 0) this.readBytes(buffer, 0, length);
    return buffer;
  }

  private readRecord(header: number): object {
    const traits = header & 1 ? this.readTraits(header >> 1) : this.getTraitReference(header >> 1);
    const Class = ByteArray.classDic.get(traits.className) ?? Object;
    const record = new Class();
    this._references.objects.push(record);
    for (const name of traits.fields) setField(record, name, this.readObject2());
    if (traits.dynamic) this.readFields(record);
    return record;
  }

  private readTraits(header: number): Traits {
    if (header & 1) throw new Error("a record in a form of its own cannot be read");
    const traits: Traits = { className: this.readString(), fields: [], dynamic: (header & 2) !== 0 };
    for (let i = header >> 2; i > 0; i--) traits.fields.push(this.readString());
    this._references.traits.push(traits);
    return traits;
  }

  private readFields(record: object): void {
    for (let name = this.readString(); name !== ByteArray.EMPTY_STRING; name = this.readString()) {
      setField(record, name, this.readObject2());
    }
  }

  /** Seven bits a byte, the highest first, and all eight of a fourth byte. */
  private writeUInt29(value: number): void {
    if (value > ByteArray.UINT29_MASK) throw new RangeError(`${value} needs more than 29 bits`);
    if (value < 0x80) return this.writeByte(value);
    const wide = value >= 0x200000;
    if (wide) this.writeByte((value >> 22) | 0x80);
    if (value >= 0x4000) this.writeByte((value >> (wide ? 15 : 14)) | 0x80);
    this.writeByte((value >> (wide ? 8 : 7)) | 0x80);
    this.writeByte(wide ? value : value & 0x7f);
  }

  private readUInt29(): number {
    let value = 0;
    for (let i = 0; i < 3; i++) {
      const byte = this.readUnsignedByte();
      value = (value << 7) | (byte & 0x7f);
      if (byte < 0x80) return value;
    }
    return (value << 8) | this.readUnsignedByte();
  }
}

function earlier<T>(list: T[], index: number): T {
  if (index >= list.length) throw new RangeError(`nothing was read before as number ${index}`);
  return list[index];
}

/** Makes a field of the record's own, whatever its name. */
function setField(record: object, name: string, value: unknown): void {
  Object.defineProperty(record, name, { value, writable: true, enumerable: true, configurable: true });
}
