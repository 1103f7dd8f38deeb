import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { page } from "#engine/host/page";

/** Copies texts for the player: his id, the number of the customer service. */
export class ClipBoard {
  private static _me?: ClipBoard;
  private _text = "";

  static getMe(): ClipBoard {
    ClipBoard._me ??= new ClipBoard();
    return ClipBoard._me;
  }

  /** What was copied last. */
  get Text(): string {
    return this._text;
  }

  /** Puts a text on the system's clipboard and tells the player whether that worked. */
  async copy(text: string): Promise<void> {
    this._text = text;
    const copied = await page.copy(text);
    SendMsgTools.message(copied ? "已复制" : "浏览器无法适配，复制失败");
  }
}
