/*
 * Shows the goods of the small shop with their prices in its coin and the player's purchases so
 * far. The rows come from the table and the purchases from the sync message; render joins both by
 * the row's index. The answer to a purchase only reports its result, so the list changes when a
 * sync arrives.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { provideManager } from "#sys/SysRef";
import { duihuan2UI } from "#ui/duihuan2UI";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { Price } from "../../Price";
import { JingXuanShopCmd } from "./JingXuanShopCmd";
import { JingXuanShopTpl } from "./JingXuanShopTpl";
import type { SelectedGoods } from "./selectedGoods";

/** The small shop beside the daily selection, which takes the coins from its packs. */
export class JingXuanShopManager extends ManagerBase<duihuan2UI> {
  /**
   * Purchases by the index of the table's row.
   */
  private _times = new Map<number, number>();

  constructor() {
    super(duihuan2UI);
  }

  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [DAY_CHANGED]: () => this.closeMe(),
    [JingXuanShopCmd.RET_JINGXUANSHOP_BUY]: ({ errcode }) =>
      SendMsgTools.msgByOper(JingXuanShopCmd.RET_JINGXUANSHOP_BUY, errcode),
    [JingXuanShopCmd.MSG_JINGXUANSHOP_SYNC]: ({ infos }) => {
      // Each message replaces all counts, so goods that it leaves out count as not bought. Its
      // itemid is matched with the row's index, not with the row's itemId.
      this._times = new Map(infos.map(({ itemid, itemcount }) => [itemid, itemcount]));
      this.render();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_meirijingxuanshop_tbl", JingXuanShopTpl);
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  override afterOpen(): void {
    this.render();
  }

  private get coin(): number {
    return QueryTools.getConstant(constants.SELECTED_SHOP_COIN);
  }

  private render(): void {
    // A sync may arrive while the panel is closed; the counts are kept and afterOpen draws them.
    if (!this.isOpen) return;
    const rows = TplTable.getTbl("mydb_meirijingxuanshop_tbl").getTplUnits();
    // Sorts a copy, so the table's own order stays. Equal sort values fall back on the index: sort
    // 1 with index 7 stands before sort 2 with index 3.
    const goods = rows
      .toSorted((a, b) => a.sort - b.sort || a.index - b.index)
      .map(
        (row): SelectedGoods => ({
          dwBaseId: row.itemId,
          dwCount: row.itemNum,
          canOperate: true,
          row,
          price: new Price(row.rwd[1], 0, this.coin),
          gotted: this._times.get(row.index) ?? 0,
        }),
      );
    this._ui.listItem.array = goods;
    this.recount();
  }

  protected override recount(): void {
    // This price is made only so that its showPurse can fill in the coin's icon and number.
    new Price(1, 0, this.coin).showPurse(this._ui.imgIcon, this._ui.labNum);
  }
}

provideManager("jingxuanShop", JingXuanShopManager);
