import { requests } from "#messages/commands";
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
    super(requests);
    if (RpcEncoderFac._ins) throw new Error("RpcEncoderFac is a singleton");
    RpcEncoderFac._ins = this;
  }

  /** For messages that get another shape before they are sent. Each id is registered once; "nullCmd" stands for no message. */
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
