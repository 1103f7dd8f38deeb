import { ByteArray } from "#client/simAPI/ByteArray";
import { GBK } from "#client/simAPI/GBK";
import { Framework } from "#client/vudra/framework/Framework";
import { SocketUtil } from "../socket/SocketUtil";
import { Int64Util } from "../util/Int64Util";
import { BytesType } from "./BytesType";

/** What a field holds, by its kind. */
interface FieldValues {
  [BytesType.BOOL]: boolean;
  [BytesType.BYTE]: number;
  [BytesType.UBYTE]: number;
  [BytesType.SHORT]: number;
  [BytesType.UINT]: number;
  [BytesType.INT]: number;
  [BytesType.INT64]: string;
  [BytesType.INT64_NUMBER]: number;
  [BytesType.CHAR]: string | undefined;
  [BytesType.BYTES]: ByteArray;
}

interface FieldCodec<T> {
  read(buffer: ByteArray, length: number): T;
  write(buffer: ByteArray, value: T, length: number): void;
}

const codecs: { [Kind in keyof FieldValues]: FieldCodec<FieldValues[Kind]> } = {
  [BytesType.BOOL]: {
    read: buffer => buffer.readBoolean(),
    write: (buffer, value) => buffer.writeBoolean(value),
  },
  [BytesType.BYTE]: {
    read: buffer => buffer.readByte(),
    write: (buffer, value) => buffer.writeByte(value),
  },
  [BytesType.UBYTE]: {
    read: buffer => buffer.readUnsignedByte(),
    write: (buffer, value) => buffer.writeByte(value),
  },
  [BytesType.SHORT]: {
    read: buffer => SocketUtil.readShort(buffer),
    write: (buffer, value) => SocketUtil.writeShort(value, buffer),
  },
  [BytesType.UINT]: {
    read: buffer => SocketUtil.readUInt(buffer),
    write: (buffer, value) => SocketUtil.writeUInt(value, buffer),
  },
  [BytesType.INT]: {
    read: buffer => SocketUtil.readInt(buffer),
    write: (buffer, value) => SocketUtil.writeInt(value, buffer),
  },
  [BytesType.INT64]: {
    read: (buffer, length) => Int64Util.getInt64Key(readBytes(buffer, length)),
    write: (buffer, value) => buffer.writeBytes(Int64Util.getInt64Byte(value)),
  },
  [BytesType.INT64_NUMBER]: {
    read: buffer => SocketUtil.readInt64(buffer),
    write: (buffer, value) => SocketUtil.writeInt64(value, buffer),
  },
  [BytesType.CHAR]: {
    read: (buffer, length) => buffer.readMultiByte(length, "gbk"),
    write: writeChar,
  },
  [BytesType.BYTES]: {
    read: readBytes,
    write: (buffer, value) => buffer.writeBytes(value),
  },
};

function readBytes(buffer: ByteArray, length: number): ByteArray {
  const bytes = new ByteArray();
  if (length > 0) buffer.readBytes(bytes, 0, length);
  return bytes;
}

/** Fills the field up with zeros; a text that is too long for it loses its last characters. */
function writeChar(buffer: ByteArray, text: string | undefined, length: number): void {
  let fitting = text ?? "";
  while (GBK.encode(fitting).length > length) fitting = fitting.slice(0, -1);
  const end = buffer.position + length;
  buffer.writeMultiByte(fitting, "gbk");
  while (buffer.position < end) buffer.writeByte(0);
}

/** Reads and writes the fields of fixed byte layouts, one at a time. The name of a field is for whoever reads the code. */
export class BytesUtil {
  /** Nothing when the buffer ends too early or the kind is unknown. */
  static read<Kind extends keyof FieldValues>(
    _name: string,
    buffer: ByteArray,
    kind: Kind,
    length: number,
  ): FieldValues[Kind] | undefined {
    try {
      return codecs[kind]?.read(buffer, length);
    } catch {
      const { isDebug, logger } = Framework.getInstance();
      if (isDebug) logger.fatal("wrong command length!!!!!!!!!!!!!!!!");
      return undefined;
    }
  }

  static write<Kind extends keyof FieldValues>(
    _name: string,
    buffer: ByteArray,
    kind: Kind,
    length: number,
    value: FieldValues[Kind],
  ): void {
    codecs[kind]?.write(buffer, value, length);
  }

  /** Reads a part of a layout that has a reader of its own. */
  static readVO<T>(_name: string, buffer: ByteArray, reader?: (buffer: ByteArray) => T): T | null {
    return reader ? reader(buffer) : null;
  }

  static writeVO<T>(_name: string, buffer: ByteArray, writer?: (value: T) => ByteArray, value?: T): void {
    if (writer && value) buffer.writeBytes(writer(value));
  }
}
