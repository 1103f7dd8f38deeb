import { Logger } from "#client/vudra/tools/log/Logger";
import type { MessageType, MessageTypes } from "../wire/Schemas";

/** Message types by package and name. */
export type PrebuiltRoot = Partial<Record<string, Partial<Record<string, MessageType>>>>;

/** The message types of hosts that forbid making code from schemas, and bring it as a package instead. */
export class PrebuiltSchemas implements MessageTypes {
  constructor(private readonly _root: PrebuiltRoot) {}

  find(path: string): MessageType | undefined {
    const [space, name] = path.split(".");
    const types = this._root[space];
    if (!types) Logger.getMe().debug(`通信包命名空间不存在:${path}`);
    return types?.[name];
  }
}
