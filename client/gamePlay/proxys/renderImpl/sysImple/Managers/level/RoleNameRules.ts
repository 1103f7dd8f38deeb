import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import { pointer } from "#engine/Pointer";
import type { TextInput } from "#engine/text/TextInput";

const MOST_BYTES = 30;
/** The longest name that fits where names are shown. */
const WIDEST = "一二三四五";
/** What a text is, for the platform's check. */
const ROLE_NAME = 2;

/** What a role may be called, for an input in which a player types a name. */
export class RoleNameRules {
  private readonly _maxTxtWidth: number;

  constructor(private readonly _input: TextInput) {
    _input.text = WIDEST;
    this._maxTxtWidth = _input.textWidth;
    _input.text = "";
    _input.restrict = "A-Za-z0-9一-龥";
  }

  get isTooLong(): boolean {
    const { text, textWidth } = this._input;
    return new TextEncoder().encode(text).length > MOST_BYTES || textWidth > this._maxTxtWidth;
  }

  /** Hands on a name that fits and offends nobody; of any other one the player is told. */
  check(accept: (name: string) => void): void {
    if (this.isTooLong) return SendMsgTools.message("角色名过长");
    const name = this._input.text;
    const decide = (blocked: boolean): void => {
      if (blocked) SendMsgTools.message("名称中含有敏感词");
      else accept(name);
    };
    PfApi.getMe().checkContentSensitive(name, pointer.later(decide), ROLE_NAME);
  }
}
