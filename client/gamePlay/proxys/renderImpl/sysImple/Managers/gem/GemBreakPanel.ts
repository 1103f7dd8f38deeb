/*
 * Raises a gem to its next level for coins and two other gems. showPanel keeps the gem, and what
 * is shown is derived from its table row. A press on a material place opens GemBagPanel; the ticks
 * made there are kept here in `_chosen`, and when that list closes, takeMaterials turns them into
 * the two places. reqBreak sends what lies in the places, so a tick counts only after the list has
 * closed.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { baoshitupoUI } from "#ui/baoshitupoUI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { GemBagPanel } from "./GemBagPanel";
import { GemCmd } from "./GemCmd";
import { aloneItem, findGem, type Gem, type GemRow, gemItem, idOfGear, pieceOf, rowOf, sortGems } from "./gem";

/** So many gems are used up. */
const NEEDED = 2;

/** A gem breaks through to its next level, with two others. */
export class GemBreakPanel extends ManagerBase<baoshitupoUI> {
  protected override readonly keepsOthers = true;

  private _info!: Gem | ItemInfo;
  /** What lies in the two places. */
  private _materials: (Gem | undefined)[] = [];
  /** What is ticked in the list, by its place there. */
  private readonly _chosen = new Set<number>();
  private _canPay = false;

  static readonly getMe = single(() => create(GemBreakPanel, baoshitupoUI, "baoshitupo", "", false));

  showPanel(gem: Gem | ItemInfo): void {
    this._info = gem;
    this.openMe();
  }

  private get gem(): GemRow {
    // The panel must be opened only for something that has a gem row; afterOpen likewise relies on
    // upId leading to a gem.
    return rowOf(this._info)!;
  }

  override initPanel(): void {
    const { imgItem0, imgItem1, imgItem2, imgItemAfter, btnIntro } = this._ui;
    for (const place of [imgItem1, imgItem2]) place.on("click", this, this.chooseMaterials);
    imgItem0.on("click", this, () => showTip(this._info));
    // The next level is looked up at the press, so this one listener serves whatever gem the panel
    // is opened for later.
    imgItemAfter.on("click", this, () => showTip(gemItem(findGem(this.gem.upId)!)));
    btnIntro.visible = false;
  }

  override afterOpen(): void {
    const { imgItem0, imgItemAfter, imgCost } = this._ui;
    const { upId, upSrcCost } = this.gem;
    UITools.showItem(imgItemAfter, gemItem(findGem(upId)!)).canOperate = false;
    UITools.showItem(imgItem0, aloneItem(this._info)).canOperate = false;
    imgCost.skin = CoinType.getCoinIcon(upSrcCost[0] ?? 0);
    this.recount();
    this.showMaterials();
  }

  protected override recount(): void {
    const { labCost } = this._ui;
    // The cost is a pair of coin and price. An empty one gives price 0, which can be paid.
    const [coin = 0, price = 0] = this.gem.upSrcCost;
    const owned = CoinType.getCoinNum(coin);
    this._canPay = owned >= price;
    labCost.text = `${StrTools.getCurrencyStr(owned)}/${StrTools.getCurrencyStr(price)}`;
    labCost.color = this._canPay ? "#493333" : "#bc3131";
  }

  override afterClose(): void {
    const { imgItem0, imgItem1, imgItem2, imgItemAfter } = this._ui;
    for (const place of [imgItem0, imgItem1, imgItem2, imgItemAfter]) UITools.removeIcon(place)?.destroy();
    // Places and ticks are emptied together; otherwise the next gem would start with materials
    // chosen for this one.
    this._materials = [];
    this._chosen.clear();
  }

  // ---- the materials

  isInUpArr({ index = 0 }: Gem): boolean {
    // Ticks go by the place in the list, so two gems of the same kind are told apart.
    return this._chosen.has(index);
  }

  setInUpArr({ index = 0 }: Gem): void {
    // `delete` tells whether the tick was there: if so it is gone now, if not it is added. The
    // limit isn't checked here, but by the caller.
    if (!this._chosen.delete(index)) this._chosen.add(index);
  }

  get isEnough(): boolean {
    return this._chosen.size >= NEEDED;
  }

  private chooseMaterials(): void {
    const { id, upItemCost } = this.gem;
    const fits = sortGems(SysRef.gemManager.getGemBag(false), false, false).filter(({ tpl }) =>
      upItemCost.includes(String(tpl.id)),
    );
    // a gem of the bag is one of them itself
    const own = pieceOf(this._info) ? undefined : fits.find(({ tpl }) => tpl.id === id);
    // `own` is left out as one object, not as a kind: of three equal gems in the bag, two remain
    // to choose from. For a gem in equipment it is undefined and the whole list stays.
    GemBagPanel.getMe().showMe(
      fits.filter(gem => gem !== own),
      chosen => this.takeMaterials(chosen),
    );
  }

  /** Each gem stays where it lies, as long as it is chosen; two new choices stand in the order of the list. */
  private takeMaterials(chosen: readonly Gem[]): void {
    // Filled places are counted, as the array can have a gap: `[undefined, B]` is two long but
    // holds one gem.
    const wasFull = this._materials.filter(Boolean).length === NEEDED;
    if (wasFull && chosen.length === NEEDED) this._materials = [...chosen];
    else {
      // With A and B in place and only B chosen, this gives `[undefined, B]`. If C is then chosen
      // too, `added` is `[C]`, and C fills the gap: `[C, B]`.
      const kept = this._materials.map(gem => chosen.find(({ index }) => index === gem?.index));
      const added = chosen.filter(gem => !kept.includes(gem));
      this._materials = [kept[0] ?? added.shift(), kept[1] ?? added.shift()];
    }
    this.showMaterials();
  }

  private showMaterials(): void {
    const { imgItem1, imgItem2 } = this._ui;
    for (const [index, place] of [imgItem1, imgItem2].entries()) {
      const gem = this._materials[index];
      if (gem) UITools.showItem(place, { ...gem.data, dwCount: 1 }).canOperate = false;
      else UITools.removeIcon(place)?.destroy();
    }
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    if (target === (this._ui.btnBreak as Container)) this.reqBreak();
  }

  private reqBreak(): void {
    const [first, second] = this._materials;
    if (!first || !second) return SendMsgTools.message("需消耗两个材料宝石");
    if (!this._canPay) return SendMsgTools.message("资源不足");
    // The ids are those of the kind, so two equal gems send the same number twice.
    const materials = { parm1: first.tpl.id, parm2: second.tpl.id };
    this.sendRpcNotice(GemCmd.REQ_BREAK, { stoneId: this.gem.id, ...materials, ...holderOf(this._info) });
    this.closeMe();
  }
}

/**
 * Defined after the class, which works because it is first called at a press, when the module has
 * long been loaded.
 */
const showTip = (gem: Gem | ItemInfo): void => found("GemTips")?.getMe().open(gem, undefined, false, false, true);

/** The equipment that holds a gem and the hero in view who wears it; 0 for a gem of the bag. */
export function holderOf(gem: Gem | ItemInfo): { itemOnlyId: number; cardonlyId: number } {
  const piece = pieceOf(gem);
  const panel = found("CardPanel")?.getMe();
  // The hero counts only while his panel is open: a gem in a piece with currID 7 in view sends 7,
  // with the panel closed 0.
  return { itemOnlyId: piece ? idOfGear(piece) : 0, cardonlyId: piece && panel?.isOpen ? panel.currID : 0 };
}
