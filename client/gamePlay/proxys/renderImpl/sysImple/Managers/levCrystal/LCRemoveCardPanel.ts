/*
 * Confirms that a hero leaves his slot, with his present state beside the one he returns to.
 * removeCard takes the slot and opens the panel; afterOpen fills both sides and tells how long the
 * slot will rest. Only the confirm button sends the request.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { formatDuration } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { yuanlishuijing1UI } from "#ui/yuanlishuijing1UI";
import { CardTool } from "../card/cardBase/CardTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { LevCrystalCmd } from "./LevCrystalCmd";
import type { CrystalSlot } from "./LevCrystalManager";

const SIZE = 28;

/** Asks whether a hero shall leave his slot of the crystal, and shows what he will be then. */
export class LCRemoveCardPanel extends ManagerBase<yuanlishuijing1UI> {
  static readonly getMe = single(() => create(LCRemoveCardPanel, yuanlishuijing1UI));

  protected override readonly keepsOthers = true;
  /**
   * Set by removeCard before opening. The slot must be occupied, since afterOpen relies on both
   * its card and its ins.
   */
  private _slot!: CrystalSlot;

  removeCard(slot: CrystalSlot): void {
    this._slot = slot;
    this.openMe();
  }

  override afterOpen(): void {
    const { boxCurCard, boxOrigCard, labCurLev, labOrigLev, labCDDesc } = this._ui;
    const { card, ins } = this._slot;
    boxCurCard.dataSource = card;
    labCurLev.text = `Lv.${card!.Level}`;
    // The right side is a card generated from the same CardID at nOldLev, the level kept in the
    // slot's record; the hero himself isn't changed for it.
    boxOrigCard.dataSource = CardTool.genCard(card!.CardID, ins!.nOldLev);
    labOrigLev.text = `Lv.${ins!.nOldLev}`;
    const rest = formatDuration(QueryTools.getConstant(constants.CRYSTAL_PAUSE), "[hourhour]:[mm]:[ss]");
    labCDDesc.html = RTTool.cStr(rest, "#3b9063", SIZE) + RTTool.cStr("后槽位可重新添加英雄", "#87655e", SIZE);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target === btnConfirm) this.sendRpcNotice(LevCrystalCmd.REQ_REMOVE_CARD, { cellIndex: this._slot.index });
    // Either button closes the panel, confirming after its request has gone out; clicks elsewhere
    // do nothing.
    if (target === btnConfirm || target === btnCancel) this.closeMe();
  }
}
