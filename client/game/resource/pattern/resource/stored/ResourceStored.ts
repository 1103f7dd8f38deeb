import type { MessageTypes } from "#client/game/acg/netconnection/wire/Schemas";
import type { ByteArray } from "#client/simAPI/ByteArray";

/** What the loading sequence leaves for others to use. */
export class ResourceStored {
  /** The types of all messages. */
  static pbRoot?: MessageTypes;
  /** In upper case. */
  static bannedWords: string[] = [];
  /** The table pack, until it is taken apart. */
  static rawTplData?: ArrayBuffer;
  /** Map configurations by map resource id. */
  static readonly mapCfg = new Map<string, ByteArray>();
}
