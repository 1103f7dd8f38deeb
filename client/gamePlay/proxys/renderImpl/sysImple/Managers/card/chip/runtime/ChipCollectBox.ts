/*
 * Shows one place of a cabinet as locked or open, empty or filled, and turns a press into either a
 * request to the server or a look at the curio in it. Rendering resets the place and hides its
 * button; showBtn then offers it with the curios to be put there, so it has to be called after the
 * cell was rendered.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { CurioSlot } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../../../attr/AttrType";
import { found } from "../../../found";
import { ListCell } from "../../../Others/ListCell";
import { CardPanel } from "../../CardPanel";
import { ChipCmd } from "../ChipCmd";
import type { Stored } from "../cabinet";
import type { Chip } from "../chip";

interface Parts {
  lock: Container;
  icon: EditorImg;
  /** What opens the place. */
  desc: HtmlText;
  attr: Label;
  /** Puts what the player has chosen here. */
  btn: Container;
}

const [ACTIVE, INACTIVE] = ["#ffd16d", "#a1a1a1"];

/** A place of a hero's cabinet, and what it gives him while something stands there. */
export class ChipCollectBox extends ListCell<{ tpl: CurioSlot; data?: Chip }, Parts> {
  /**
   * What showBtn last offered. Rendering leaves it alone, but hides the button through which it
   * would be sent.
   */
  private _storeinfos: readonly Stored[] = [];

  protected override prepare(): void {
    this.on("click", this, this.pressed);
  }

  protected override render({ tpl, data }: { tpl: CurioSlot; data?: Chip }): void {
    const { lock, icon, desc, attr, btn } = this.parts;
    const isOpen = SysRef.chipManager.checkLock(tpl);
    lock.visible = desc.visible = !isOpen;
    desc.html = isOpen ? "" : StrTools.formatHTML(tpl.desc, "#e5d9c9", 18);
    icon.visible = data !== undefined;
    icon.resID = data && `${data.baseInfo.icon}.png`;
    icon.gray = !isOpen;
    // The gains are listed even while the place is locked or empty; the colour tells whether they
    // count, since ACTIVE needs both an open place and a curio in it.
    attr.text = tpl.gains
      .map(({ type, value }) => `${AttrType.toName(type, false)}:${AttrType.toStr(type, value)}`)
      .join("\n");
    attr.color = isOpen && data ? ACTIVE : INACTIVE;
    btn.visible = false;
  }

  /** Offers this place for a curio. */
  showBtn(storeinfos: readonly Stored[]): void {
    this._storeinfos = storeinfos;
    this.parts.btn.visible = true;
  }

  /**
   * The button is tested first, so a press on it never opens the tip as well. The hero's id is
   * read at the press, not when the button was shown, and the list is copied because the field is
   * readonly.
   */
  private pressed({ target }: ClickEvent): void {
    const { btn } = this.parts;
    const { data } = this.dataSource ?? {};
    if (btn.contains(target)) {
      const body = { cardonlyid: CardPanel.getMe().currID, storeinfos: [...this._storeinfos] };
      SysRef.sendRpcNotice(ChipCmd.REQ_COLLECT, body);
    } else if (data) found("ChipTips")?.getMe().open(data);
  }
}
