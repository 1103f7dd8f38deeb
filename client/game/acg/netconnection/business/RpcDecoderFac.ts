import { answers } from "#messages/commands";
import { CmdCodecFac } from "./CmdCodecFac";
import type { CustomizerClass } from "./ICmdCustomizer";

const nothing = new Uint8Array(0);

/** Reads the messages that the client receives. */
export class RpcDecoderFac extends CmdCodecFac {
  private static _ins: RpcDecoderFac | null = null;

  /** The last command that could be read. */
  private _lastCmd = "";

  static getIns(): RpcDecoderFac | null {
    return this._ins;
  }

  constructor() {
    super(answers);
    if (RpcDecoderFac._ins) throw new Error("RpcDecoderFac is a singleton");
    RpcDecoderFac._ins = this;
  }

  /** For messages that get another shape before they are delivered. Each id is registered once. */
  registerDecoder(id: string, path: string, Customizer?: CustomizerClass): void {
    this.register(id, path, Customizer);
  }

  /** The message as its listeners get it, or null when the id has none. Throws when the bytes are not that message. */
  getDecodeData(id: string, bytes: Uint8Array = nothing): object | null {
    const path = this.findPath(id);
    const type = path && path !== "nullCmd" && this.findType(id, path);
    if (!type) return null;
    let message: object;
    try {
      message = type.decode(bytes);
    } catch (cause) {
      throw new Error(`解析出坑，上一个包:${this._lastCmd} 当前包：${id}`, { cause });
    }
    this._lastCmd = id;
    return this.customize(id, message) ?? null;
  }
}
