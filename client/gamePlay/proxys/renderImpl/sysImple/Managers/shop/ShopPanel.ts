/*
 * Lists the goods on the page for heroes, one camp at a time. The rows are read once when the
 * panel is set up, and each drawing filters them by the chosen tab and takes the bought counts
 * from the shop manager. That manager also calls `renderPanel` after purchases and resets.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { shop3UI } from "#ui/shop3UI";
import { CardCamp } from "../card/type/CardCamp";
import { ManagerBase } from "../ManagerBase";
import { HEROES } from "./catalogue";
import { priceOf } from "./goods";
import type { ShopRow } from "./ShopTpl";

/** Heroes and what belongs to them, by camps, for those who have made wishes. */
export class ShopPanel extends ManagerBase<shop3UI> {
  protected override readonly keepsOthers = true;

  private _rows: readonly ShopRow[] = [];

  constructor() {
    super(shop3UI);
  }

  override initPanel(): void {
    const { tabShop, listItem, imgArrow } = this._ui;
    this._rows = TplTable.getTbl("mydb_ShopMall_tbl").getTplUnits({ ptTab: HEROES });
    tabShop.selectHandler = () => {
      this.renderPanel();
      listItem.scrollTo(0);
    };
    UITools.bindListScrollTip(listItem, imgArrow);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  /** The goods of the chosen camp, the dearest first. */
  private get goods(): readonly ShopRow[] {
    const camp = CardCamp.campArr[this._ui.tabShop.selectedIndex];
    const rows = this._rows.filter(
      ({ dwBaseId }) => QueryTools.findTpl(dwBaseId, "mydb_item_base_tbl_utf8")?.cardCamp === camp,
    );
    const [first] = rows;
    // For a camp without goods this compares undefined with 0, which is false, and the empty list
    // is returned.
    const costsItems = first?.itemCost[0] > 0;
    // The first row decides for all whether to sort: amounts of 50, 80, 50 become 80, 50, 50, with
    // the lower id first among equals.
    return costsItems ? rows.toSorted((a, b) => priceOf(b).amount - priceOf(a).amount || a.id - b.id) : rows;
  }

  renderPanel(): void {
    // The shop manager calls this without knowing whether the panel is open.
    if (!this.isOpen) return;
    this._ui.listItem.array = SysRef.shopManager.list(this.goods);
    this.recount();
  }

  protected override recount(): void {
    const [first] = this.goods;
    if (first) priceOf(first).showPurse(this._ui.imgIcon, this._ui.labNum);
  }
}
