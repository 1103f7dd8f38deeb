import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { daojutips12UI } from "#ui/daojutips12UI";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { TipsBase } from "./TipsBase";

const ROW_HEIGHT = 95;
/** Rows in sight; further ones are scrolled to. */
const MOST_ROWS = 4;
/** Below the list, to its arrow and to the panel's edge. */
const TO_ARROW = 20;
const TO_EDGE = 80;

/** Tells where an item comes from, and leads there: the game's answer whenever something is short. */
export class GetWayTip extends TipsBase<daojutips12UI> {
  static readonly getMe = single(() => create(GetWayTip, daojutips12UI));

  /** Shows a kind of item; with a message, that takes the tip's place when there is no way. */
  openID(itemId: number, message = ""): void {
    const item = QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: itemId });
    if (message && !ItemTool.getAccessList(item).length) SendMsgTools.message(message);
    else this.open(item);
  }

  /** Shows the ways in place of a tip. Some versions of the game don't say where things come from. */
  replace(tip: { closeMe(): void }, itemId: number): void {
    if (LoginInfo.varsiontype === "1") return;
    tip.closeMe();
    this.openID(itemId);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listGetWay, this._ui.imgArrow);
  }

  /** The panel must have its height before it appears. */
  override preOpen(): void {
    super.preOpen();
    this.renderInfo();
  }

  override renderInfo(): void {
    const { boxItem, labName, listGetWay, pDesc, htmlDesc } = this._ui;
    boxItem.dataSource = this._info;
    labName.color = "#493333";
    listGetWay.array = ItemTool.getAccessList(this._info);
    if (listGetWay.array.length) this.fitRows(Math.min(listGetWay.array.length, MOST_ROWS));
    htmlDesc.html = StrTools.formatHTML(this._info.baseInfo?.descLight ?? "");
    htmlDesc.height = htmlDesc.textHeight;
    pDesc.refresh();
    listGetWay.scrollBar.event("change");
  }

  private fitRows(rows: number): void {
    const { imgBg, boxGetWay, listGetWay, imgArrow } = this._ui;
    listGetWay.height = ROW_HEIGHT * rows + listGetWay.spaceY * (rows - 1);
    const bottom = listGetWay.y + listGetWay.height;
    imgArrow.y = bottom + TO_ARROW;
    imgBg.height = this._ui.height = boxGetWay.y + bottom + TO_EDGE;
  }
}
