import type { ByteArray } from "#client/simAPI/ByteArray";

const WORD = 2 ** 32;

/** Numbers as the connection carries them, with the highest byte first; a byte buffer alone writes the lowest first. */
export class SocketUtil {
  static writeInt(value: number, buffer: ByteArray): void {
    buffer.writeInt(turn(value));
  }

  static writeUInt(value: number, buffer: ByteArray): void {
    buffer.writeInt(turn(value));
  }

  static readInt(buffer: ByteArray): number {
    return turn(buffer.readInt());
  }

  static readUInt(buffer: ByteArray): number {
    return turn(buffer.readInt()) >>> 0;
  }

  static writeShort(value: number, buffer: ByteArray): void {
    buffer.writeShort(turn(value) >> 16);
  }

  static readShort(buffer: ByteArray): number {
    return turn(buffer.readShort()) >> 16;
  }

  /** Exact up to 53 bits, as numbers are. */
  static writeInt64(value: number, buffer: ByteArray): void {
    this.writeInt(Math.floor(value / WORD), buffer);
    this.writeUInt(value, buffer);
  }

  static readInt64(buffer: ByteArray): number {
    return this.readInt(buffer) * WORD + this.readUInt(buffer);
  }
}

/** The four bytes of a number in the opposite order. */
function turn(value: number): number {
  return (value << 24) | ((value & 0xff00) << 8) | ((value >> 8) & 0xff00) | (value >>> 24);
}
