import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { MessageType } from "../wire/Schemas";
import type { CustomizerClass } from "./ICmdCustomizer";

/**
 * Knows which message belongs to each command id: the one that its schema names, or one that was registered with a class
 * that gives it another shape. Types are looked up at each use, since they are loaded later.
 */
export abstract class CmdCodecFac {
  private _cmdPath = new Map<string, string>();
  private _cmdCustomizer = new Map<string, CustomizerClass>();

  constructor(private readonly _known: Readonly<Record<string, string>>) {}

  protected register(id: string, path: string, Customizer?: CustomizerClass): void {
    if (this._cmdPath.has(id)) throw new Error(`通信包注册冲突，包头：${id} 包路径：${path}`);
    this._cmdPath.set(id, path);
    if (Customizer) this._cmdCustomizer.set(id, Customizer);
  }

  /** The message's full name, such as "netData.stItem"; "nullCmd" where the command carries nothing. */
  findPath(id: string): string | undefined {
    const path = this._cmdPath.get(id);
    if (path) return path;
    const name = this._known[id];
    if (name === undefined) Logger.getMe().error(`cmd is not registered, cmd:${id}`);
    return name === "" ? "nullCmd" : name && `netData.${name}`;
  }

  protected findType(id: string, path: string): MessageType | undefined {
    const type = ResourceStored.pbRoot?.find(path);
    if (!type) Logger.getMe().error(`cmd def is not found, cmd:${id} cmdPath:${path}`);
    return type;
  }

  protected customize(id: string, body: object | undefined): object | undefined {
    const Customizer = this._cmdCustomizer.get(id);
    return Customizer ? new Customizer().customizeBody(body) : body;
  }
}
