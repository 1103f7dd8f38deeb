/*
 * Shows one item and leads on to the synthesis, to melting or to where the item comes from.
 * openTips passes the item to the inherited open, renderInfo picks the buttons that suit it, and
 * mouse_click hands the same record to the next window.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { daojutips11UI } from "#ui/daojutips11UI";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { single } from "../Others/single";
import { GetWayTip } from "../tips/GetWayTip";
import { TipsBase } from "../tips/TipsBase";
import { CardSoulResolveTip } from "./CardSoulResolveTip";

/** How wide the buttons' box is. */
const widths = { one: 186, two: 396 };

/** The tip of what treasures are made of. */
export class CardSoulTip extends TipsBase<daojutips11UI, KnownItem> {
  static readonly getIns = single(() => create(CardSoulTip, daojutips11UI));

  openTips(item: ItemInfo, attachObj?: Container, canOper = false): void {
    this.open(item as KnownItem, attachObj, canOper);
  }

  override renderInfo(): void {
    const { boxItem, labType, btnGetWay, boxUse, boxUse1, btnComb } = this._ui;
    const { baseInfo, i64Id } = this._info;
    boxItem.dataSource = this._info;
    boxItem.mouseEnabled = true;
    labType.text = baseInfo.typeName;
    btnGetWay.visible = ItemTool.getAccessList(this._info).length > 0;
    // Needs an id of its own and the caller's leave, which openTips withholds by default.
    boxUse.visible = Boolean(i64Id) && this._canOper;
    btnComb.visible = Boolean(baseInfo.isCompOrig);
    // Reads the visibility set one line above, so this order has to stay.
    boxUse1.width = btnComb.visible ? widths.two : widths.one;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnComb, btnResolve, btnGetWay } = this._ui;
    // Returns before closeMe, so this tip stays open, unlike after the other two buttons.
    if (target === btnGetWay) return GetWayTip.getMe().open(this._info);
    if (target === btnComb) SysRef.jewCombMan.openMe();
    else if (target === btnResolve) CardSoulResolveTip.getMe().open(this._info);
    else return;
    this.closeMe();
  }
}
