import { world } from "#client/game/acg/logic/world";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { gaimingUI } from "#ui/gaimingUI";
import { found } from "../found";
import { ItemCmd } from "../item/ItemCmd";
import { ManagerBase } from "../ManagerBase";
import { SetingCmd } from "./SetingCmd";

const MOST_BYTES = 30;
/** The longest name that fits where names are shown. */
const WIDEST = "一二三四五";
/** The row of the global constants that names the rename card. */
const CARD = 103;
/** What a text is, for the platform's check. */
const ROLE_NAME = 2;

/** Gives the role another name: the first time for nothing, then for a card. */
export class RenamePanel extends ManagerBase<gaimingUI> {
  private static _me?: RenamePanel;

  private _first = false;
  private _cardId = 0;
  private _maxTxtWidth = 0;

  static getMe(): RenamePanel {
    RenamePanel._me ??= create(RenamePanel, gaimingUI, "gaiming");
    return RenamePanel._me;
  }

  /** Whether the next name costs nothing. */
  set First(value: boolean) {
    this._first = value;
  }

  override getCallList(): string[] {
    return [ItemCmd.UPDATE_BAG_ITEM];
  }

  override exeNotice(): void {
    if (this._ui) this._ui.boxCost1.refreshCost();
  }

  override initPanel(): void {
    const { inputName, boxCost1 } = this._ui;
    UIStage.getInstance().setFree(this);
    this._first = world.data.RenameTime <= 0;
    this._cardId = Number(QueryTools.getTpl(CARD, "mydb_quanju_tbl")?.value);
    inputName.text = WIDEST;
    this._maxTxtWidth = inputName.textWidth;
    inputName.text = "";
    inputName.restrict = "a-zA-Z0-9一-龥";
    boxCost1.dataSource = { itemID: this._cardId, cost: 1 };
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  override afterClose(): void {
    this._ui.inputName.text = "";
  }

  /** Shows what the next name costs. */
  renderPanel(): void {
    if (!this._ui) return;
    const { labFirst, boxCost1 } = this._ui;
    labFirst.visible = this._first;
    boxCost1.visible = !this._first;
    boxCost1.refreshCost();
  }

  /** Leads to where the rename card is sold. */
  buyRenameTool(): void {
    found("GoodTips")?.getMe().openByID(this._cardId);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel } = this._ui;
    if (target === btnDone) this.confirm();
    if (target === btnCancel) this.closeMe();
  }

  private confirm(): void {
    const { text: newname, textWidth } = this._ui.inputName;
    if (!newname) return SendMsgTools.message("改名失败,请输入您中意的名字");
    const bytes = new TextEncoder().encode(newname).length;
    if (bytes > MOST_BYTES || textWidth > this._maxTxtWidth) return SendMsgTools.message("角色名过长");
    const decide = (blocked: boolean): void => {
      if (blocked) SendMsgTools.message("名称中含有敏感词");
      else this.sendRpcNotice(SetingCmd.REQ_RENAME, { newname });
    };
    PfApi.getMe().checkContentSensitive(newname, decide, ROLE_NAME);
  }
}
