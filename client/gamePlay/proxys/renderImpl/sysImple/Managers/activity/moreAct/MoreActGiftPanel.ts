/*
 * Shows the shop in which vouchers are exchanged for goods that draws have opened. Its opener
 * hands over the activity's details, the draws and the purchases, and passes a new set through
 * infoUpdate when they change. The number of vouchers isn't part of that set: it is read from the
 * bag at each showing, so it can be refreshed without rebuilding the list. The window closes
 * itself when the day changes.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { huodongzi111UI } from "#ui/huodongzi111UI";
import { hearing } from "../../ManagerBase";
import { countDown, fromNow } from "../../Others/countDown";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { timeLeft } from "../details";
import type { DrawGoodsEntry } from "./MoreActCell";

interface ShopInfo {
  /** The details of the activity. */
  readonly info: netData.stQueryDetailOAInfo_RET;
  /** The draws so far. */
  readonly time: number;
  /** How often each of the goods was bought. */
  readonly data: ReadonlyMap<number, number>;
}

const NUMBER = "#87655e";

/** The shop for those who draw heroes. */
export class MoreActGiftPanel extends TipsBase<huodongzi111UI, ShopInfo> {
  /**
   * The item id of the vouchers; initPanel sets it, and showVouchers counts the bag by it.
   */
  private _itemID = 0;

  static readonly getMe = single(() => create(MoreActGiftPanel, huodongzi111UI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  override initPanel(): void {
    this._itemID = QueryTools.getConstant(constants.EXCHANGE_TICKET);
    this._ui.boxCost.Icon.itemID = this._itemID;
    UITools.bindListScrollTip(this._ui.lisgRwd, this._ui.imgTipDown);
  }

  override renderInfo(): void {
    const { info, time: sTime, data } = this._info;
    const { lisgRwd, labTickAct } = this._ui;
    this.showVouchers();
    // Goods that were never bought have no entry in the map, so their time stays undefined and the
    // row counts it as 0. A missing table gives an empty list.
    lisgRwd.array = (QueryTools.getTplList("mydb_duoduoyishanshop_tbl") ?? []).map(
      (tpl): DrawGoodsEntry => ({ tpl, sTime, time: data.get(tpl.id) }),
    );
    countDown(labTickAct, fromNow(timeLeft(info)), left => {
      // The label's state is true down to exactly one hour left and false below that.
      labTickAct.state = left >= inSeconds.hour;
      labTickAct.text = formatDuration(left, "[hour]:[mm]:[ss]");
    });
  }

  /**
   * Refreshes the number of vouchers alone; the rows don't depend on it.
   */
  protected override recount(): void {
    this.showVouchers();
  }

  private showVouchers(): void {
    this._ui.htmlHave.html = RTTool.cStr(world.data.bag.getItemCountByBaseId(this._itemID), NUMBER);
  }

  /** The player has drawn or bought something while it is open. */
  infoUpdate(info: ShopInfo): void {
    // The new set has to be stored first, because renderInfo reads everything from _info.
    this._info = info;
    this.renderInfo();
  }
}
