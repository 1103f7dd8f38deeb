import { ByteArray } from "#client/simAPI/ByteArray";

/** 64-bit values as texts that can be compared and used as keys: each byte in decimal behind an underscore. */
export class Int64Util {
  static getInt64Key(buffer: ByteArray): string {
    return Array.from(buffer._byteView_, byte => `_${byte}`).join("");
  }

  static getInt64Byte(key: string): ByteArray {
    const [, ...bytes] = key.split("_");
    const buffer = new ByteArray();
    for (const byte of bytes) buffer.writeByte(Number.parseInt(byte, 10));
    return buffer;
  }
}
