import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { boxtipsUI } from "#ui/boxtipsUI";
import type { KnownItem } from "../item/ItemTool";
import { TipsBase } from "./TipsBase";

const ENOUGH = "#87655e";
const SHORT = "#bc3131";

/** Makes another item of several of one kind: the player chooses how many. */
export class patchBoxTips extends TipsBase<boxtipsUI, KnownItem> {
  private static _me?: patchBoxTips;

  static getMe(): patchBoxTips {
    patchBoxTips._me ??= create(patchBoxTips, boxtipsUI, "boxtips", "", false);
    return patchBoxTips._me;
  }

  override getNoticeList(): string[] {
    return ["2.112"];
  }

  override exeNotice(notice: TotemNotice): void {
    const { thecode } = notice.getBody<netData.pbExchangeItemQueryRet>();
    SendMsgTools.msgByOper("2.112", thecode);
    if (thecode === 0) this.closeMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { sliderVal, icon1, icon2, labNumBox, btnRwd, labNum, labnums, labNumKey, labNumKeys } = this._ui;
    this._ui.labnumsStr.text = "兑换数量";
    this._ui.labStr.text = "拥有";
    for (const part of [icon1, icon2, labNumBox, btnRwd, labNum]) part.visible = false;
    for (const part of [labnums, labNumKeys]) part.visible = true;
    labNumKey.x = icon2.x;
    sliderVal.min = 1;
    sliderVal.changeHandler = () => this.showCount();
  }

  // ---- how many

  override renderInfo(): void {
    const { boxItem, btnDone, labPanelTitle, labNumKey, labNumKeys } = this._ui;
    const [target, need] = this._info.baseInfo.isDuihuan;
    const owned = world.data.bag.getItemCountByBaseId(this._info.dwBaseId);
    const item = QueryTools.readItemTemplate({ dwBaseId: target, dwCount: 1 });
    const affordable = Math.floor(owned / need);
    boxItem.dataSource = item;
    btnDone.label = "兑换";
    labPanelTitle.text = "提示";
    labNumKey.text = owned;
    labNumKeys.text = `/${need}`;
    labNumKeys.x = labNumKey.x + labNumKey.textWidth;
    // what doesn't stack is made one by one
    this.startCount(affordable > 0 && item.baseInfo.overlapCount <= 1 ? 1 : affordable);
  }

  private startCount(most: number): void {
    const { sliderVal, btnAdd, btnRec, labnums, labNumKey } = this._ui;
    sliderVal.max = Math.max(1, most);
    sliderVal.value = 1;
    for (const control of [sliderVal, btnAdd, btnRec]) control.disabled = most <= 1;
    for (const label of [labnums, labNumKey]) label.color = most ? ENOUGH : SHORT;
    this.showCount();
  }

  private showCount(): void {
    this._ui.labnums.text = this._ui.sliderVal.value;
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnRec, btnDone, btnClose, sliderVal } = this._ui;
    if (target === btnAdd) sliderVal.value += 1;
    if (target === btnRec) sliderVal.value -= 1;
    if (target === btnDone)
      this.sendRpcNotice("2.111", { srcitem: this._info.dwBaseId, exchangecount: sliderVal.value });
    if (target === btnDone || target === btnClose) this.closeMe();
  }
}
