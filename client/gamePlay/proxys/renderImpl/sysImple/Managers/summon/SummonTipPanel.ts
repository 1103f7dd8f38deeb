/*
 * Asks whether to spend ingots on advanced draws and sends the request if the player agrees.
 * showPanel stores the offer before opening, because afterOpen writes the question from it and
 * mouse_click later builds the request from the same object.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zhaohuantishiUI } from "#ui/zhaohuantishiUI";
import { ManagerBase } from "../ManagerBase";
import { SummonCmd } from "./SummonCmd";

/** So many draws for ingots. */
export interface OfferedDraws {
  type: number;
  price: number;
  cnt: number;
  itemid?: number;
}

/** Offers draws of the advanced pool for ingots. */
export class SummonTipPanel extends ManagerBase<zhaohuantishiUI> {
  protected override readonly keepsOthers = true;

  private _offer!: OfferedDraws;

  static readonly getMe = single(() => create(SummonTipPanel, zhaohuantishiUI));

  showPanel(offer: OfferedDraws): void {
    this._offer = offer;
    this.openMe();
  }

  override afterOpen(): void {
    const { price, cnt } = this._offer;
    const item = QueryTools.findTpl(QueryTools.getConstant(constants.DRAW_ITEM), "mydb_item_base_tbl_utf8")?.name ?? "";
    const number = (value: number): string => RTTool.cStr(value, "#a57610", 26);
    // The amount grows with the draws: if DRAW_ITEM_COUNT were 3, ten draws would name 30 items.
    const bought = number(QueryTools.getConstant(constants.DRAW_ITEM_COUNT) * cnt);
    this._ui.labPrice.html = `是否花费${number(price)}元宝兑换${bought}${item}，同时附赠${number(cnt)}次高级招募`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    // Presses elsewhere leave the panel open; both buttons close it, but only btnSure sends.
    if (target !== btnSure && target !== btnCancel) return;
    this.closeMe();
    const { type, cnt, itemid = 0 } = this._offer;
    // counttype is 1 for exactly ten draws and 0 for any other count. Without an itemid,
    // herocardid is sent as 0.
    const draw = { choukatype: type, counttype: Number(cnt === 10), herocardid: itemid };
    if (target === btnSure) this.sendRpcNotice(SummonCmd.REQ_SUM, draw);
  }
}
