import { CmdCodecFac } from "./CmdCodecFac";
import type { CustomizerClass } from "./ICmdCustomizer";

const nothing = new Uint8Array(0);

/** Writes the messages that the client sends. */
export class RpcEncoderFac extends CmdCodecFac {
  private static _ins: RpcEncoderFac | null = null;

  static getIns(): RpcEncoderFac | null {
    return this._ins;
  }

  constructor() {
    super();
    if (RpcEncoderFac._ins) throw new Error("RpcEncoderFac is a singleton");
    RpcEncoderFac._ins = this;
  }

  /** Each id is registered once; "nullCmd" in place of a message's name makes it a request without one. */
  registerEncoder(id: string, path: string, Customizer?: CustomizerClass): void {
    this.register(id, path, Customizer);
  }

  /** The message's bytes, or null when the id has no message. Throws when the body doesn't fit it. */
  getEncodeData(id: string, body?: object): Uint8Array | null {
    const path = this.findPath(id);
    if (!path) return null;
    if (path === "nullCmd") return nothing;
    const type = this.findType(id, path);
    if (!type) return null;
    const message = this.customize(id, body);
    if (!message) return nothing;
    const problem = type.verify(message);
    if (problem) throw new TypeError(`cmd body verify failed, cmd:${id} cmdPath:${path} msg:${problem}`);
    return type.encode(message).finish();
  }
}
