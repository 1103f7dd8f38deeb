/*
 * Asks the player to confirm the use of one protection item and sends the request for it. The
 * texts that depend on the tables are set once in initPanel, while the count of held items is
 * written on opening and whenever recount runs. A confirming click counts the bag again before it
 * asks the domain manager, so it doesn't rely on the number that is displayed.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { tishi5UI } from "#ui/tishi5UI";
import { QualityType } from "../item/QualityType";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { DomainOperType } from "./DomainOperType";

const PLAIN = "#87655e";

/** "4小时", "1小时30分" or "30分". */
function tellLength(seconds: number): string {
  const hours = seconds < inSeconds.hour ? "" : formatDuration(seconds, "[hour]小时");
  const minutes = Math.floor((seconds % inSeconds.hour) / inSeconds.minute);
  // Seconds beyond full minutes are dropped. 5400 gives both parts, 14400 has no minutes left and
  // gives the hours alone, and 30 gives "0分" because without hours the minutes are always told.
  return minutes || !hours ? `${hours}${minutes}分` : hours;
}

/** Asks whether to use an item that protects the player's cells. */
export class AvoidPanel extends ManagerBase<tishi5UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(AvoidPanel, tishi5UI, "tishi5", "", false));

  private get item(): number {
    return QueryTools.getConstant(constants.PROTECTION_ITEM);
  }
  private get held(): number {
    return world.data.bag.getItemCountByBaseId(this.item);
  }

  override initPanel(): void {
    const { htmlDesc, htmlDesc1, imgItem, labTips } = this._ui;
    // The item must have a row in the table; without one this throws and the panel can't be set
    // up.
    const { name, quality } = QueryTools.findTpl(this.item, "mydb_item_base_tbl_utf8")!;
    Object.assign(htmlDesc, { fontSize: 28, leading: 10 });
    htmlDesc.html = [
      RTTool.cStr("你即将使用", PLAIN),
      RTTool.cStr(`[${name}] *1`, QualityType.getColor(quality)),
      RTTool.cStr("获得", PLAIN),
      RTTool.cStr(tellLength(QueryTools.getConstant(constants.PROTECTION)), "#3b9063"),
      RTTool.cStr("的保护效果,保护状态中掠夺他人,将强制结束保护状态", PLAIN),
    ].join("");
    htmlDesc1.html = "";
    imgItem.resID = CoinType.getItemIcon(this.item);
    labTips.visible = false;
  }

  override afterOpen(): void {
    this.recount();
  }

  protected override recount(): void {
    const { held } = this;
    // With none held the number turns red; the "/1" keeps the plain colour.
    this._ui.labItem.html = RTTool.cStr(held, held ? PLAIN : "#bc3131", 24) + RTTool.cStr("/1", PLAIN, 24);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancel, btnConfirm } = this._ui;
    // Returning here keeps the panel open and sends nothing. Otherwise confirming asks first and
    // then closes, cancelling only closes, and a click elsewhere does neither.
    if (target === btnConfirm && !this.held) return SendMsgTools.message("道具不足");
    if (target === btnConfirm) SysRef.domainManager.ask(DomainOperType.REQ_ADD);
    if (target === btnConfirm || target === btnCancel) this.closeMe();
  }
}
