/*
 * Takes a new role name from an input box and sends it to the server, showing either the free
 * label or the price of one card. Opening reads whether the role was renamed before, and the done
 * button passes the text through RoleNameRules, whose callback sends the request. The answer
 * doesn't come here: RoleInfoManager hears it, sets First, closes the panel on success and has the
 * price drawn again.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { gaimingUI } from "#ui/gaimingUI";
import { found } from "../found";
import { RoleNameRules } from "../level/RoleNameRules";
import { ManagerBase } from "../ManagerBase";
import { SetingCmd } from "./SetingCmd";

/** Gives the role another name: the first time for nothing, then for a card. */
export class RenamePanel extends ManagerBase<gaimingUI> {
  protected override readonly keepsOthers = true;

  private _first = false;
  private _cardId = 0;
  private _rules!: RoleNameRules;

  static readonly getMe = single(() => create(RenamePanel, gaimingUI));

  /** Whether the next name costs nothing. */
  set First(value: boolean) {
    // Nothing is redrawn here, so renderPanel has to follow for the change to be seen.
    this._first = value;
  }

  override initPanel(): void {
    const { inputName, boxCost1 } = this._ui;
    this._first = world.data.RenameTime <= 0;
    this._cardId = QueryTools.getConstant(constants.RENAME_CARD);
    this._rules = new RoleNameRules(inputName);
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
    // RoleInfoManager calls this after each rename answer, even when there is no screen to draw
    // on.
    if (!this._ui) return;
    const { labFirst, boxCost1 } = this._ui;
    labFirst.visible = this._first;
    boxCost1.visible = !this._first;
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
    // An empty name gets its own message and never reaches the rules.
    if (!this._ui.inputName.text) return SendMsgTools.message("改名失败,请输入您中意的名字");
    this._rules.check(newname => this.sendRpcNotice(SetingCmd.REQ_RENAME, { newname }));
  }
}
