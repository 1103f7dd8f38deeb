/*
 * Lets the player choose spare pieces and shows what they give back before they are melted. The
 * choice is a list of ids in _selected; the cells read it through isSelected and change it through
 * addSelect and delSelect, each of which redraws the count and the list. Pressing btnSure gathers
 * the returns and hands them to ResolvePrePanel, whose callback sends the request.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { addUp } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { shenzhuang5UI } from "#ui/shenzhuang5UI";
import { BagCmd } from "../../bags/BagCmd";
import { ResolvePrePanel } from "../../graph/tip/ResolvePrePanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { spareDivine } from "../piece";

const most = 15;
/** The constant whose text stands over what comes back. */
const TEXT = 621;
/** From this quality on a piece is never chosen by itself. */
const PRECIOUS = 3;
/** Returns below this number are currencies. */
const FIRST_ITEM = 100;

const rankOf = ({ baseInfo, equipInfo }: Item): readonly number[] => [
  baseInfo.quality,
  equipInfo?.star ?? 0,
  equipInfo?.cp ?? 0,
];

function byRank(a: Item, b: Item): number {
  const [left, right] = [rankOf(a), rankOf(b)];
  // The first difference decides: [2, 1, 500] against [2, 2, 300] differ in the star, which gives
  // -1, so the first piece comes earlier although its power is higher.
  const place = left.findIndex((value, index) => value !== right[index]);
  return place < 0 ? 0 : left[place] - right[place];
}

/** Pieces of the bag are melted, up to fifteen at once. */
export class SZMeltTips extends TipsBase<shenzhuang5UI, { onlyId: number }> {
  private _selected: number[] = [];

  static readonly getMe = single(() => create(SZMeltTips, shenzhuang5UI));

  /**
   * Chosen before super.open, so that whatever it draws already counts this piece.
   */
  override open(info: { onlyId: number }): void {
    this._selected = [info.onlyId];
    super.open(info);
  }

  override afterOpen(): void {
    super.afterOpen();
    const { listGrah } = this._ui;
    // The list is sorted by rank, so the place of the piece that opened the tip has to be searched
    // for.
    listGrah.scrollTo(this.pieces.findIndex(({ i64Id }) => i64Id === this._info.onlyId));
  }

  override afterClose(): void {
    this._selected = [];
  }

  private get pieces(): readonly Item[] {
    return this._ui.listGrah.array as Item[];
  }

  /**
   * The lowest rank comes first, and autoSelect relies on this order.
   */
  override renderInfo(): void {
    this._ui.listGrah.array = spareDivine().sort(byRank);
    this.showCount();
  }

  private showCount(): void {
    this._ui.labCnt.text = `${this._selected.length}/${most}`;
  }

  // ---- the choice

  isSelected(id: number): boolean {
    return this._selected.includes(id);
  }

  /**
   * Refreshes even when nothing was added, so that the pressed check box falls back to the true
   * state.
   */
  addSelect(id: number): void {
    if (this._selected.length >= most) SendMsgTools.message(`最多放入${most}个`);
    else if (!this.isSelected(id)) this._selected.push(id);
    this.selectionChanged();
  }

  delSelect(id: number): void {
    this._selected = this._selected.filter(other => other !== id);
    this.selectionChanged();
  }

  private selectionChanged(): void {
    this.showCount();
    this._ui.listGrah.refresh();
  }

  private autoSelect(): void {
    // The filter keeps the order of the list, so the lowest pieces go first. With 12 chosen at
    // most 3 are added, with 15 none.
    const plain = this.pieces.filter(({ baseInfo, i64Id }) => baseInfo.quality < PRECIOUS && !this.isSelected(i64Id));
    this._selected.push(...plain.slice(0, most - this._selected.length).map(({ i64Id }) => i64Id));
    this.selectionChanged();
  }

  // ---- melting

  override mouse_click({ target }: ClickEvent): void {
    const { btnAuto, btnSure } = this._ui;
    if (target === btnAuto) this.autoSelect();
    else if (target === btnSure) this.reqSolve();
  }

  private reqSolve(): void {
    // Goes through the list and not through _selected, so an id without a piece in the list is
    // left out.
    const chosen = this.pieces.filter(({ i64Id }) => this.isSelected(i64Id));
    if (!chosen.length) return SendMsgTools.message("未选择材料");
    // Items and currencies share one list here; the type tells them apart below, where one under
    // 100 is turned into its currency's item.
    const returns = addUp(chosen.flatMap(({ szTpl }) => (szTpl ? [...szTpl.meltItem, ...szTpl.meltCoin] : [])));
    ResolvePrePanel.getMe().open({
      select: chosen.map(({ i64Id }) => i64Id),
      items: returns.map(({ type, value: dwCount }) =>
        QueryTools.readItemTemplate<ItemInfo>({
          dwBaseId: type < FIRST_ITEM ? CoinType.getCoinItem(type) : type,
          dwCount,
        }),
      ),
      desc: StrTools.formatHTML(QueryTools.findTpl(TEXT, "mydb_quanju_tbl")?.desc ?? ""),
      // Nothing is sent until the panel calls this with the ids to melt.
      fun: item64id => {
        this.sendRpcNotice(BagCmd.REQ_MELT, { item64id });
        this.closeMe();
      },
    });
  }
}
