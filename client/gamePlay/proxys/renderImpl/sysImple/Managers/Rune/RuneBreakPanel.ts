/*
 * Shows a stone, the two that its breakthrough uses up, the price and the result, and sends the
 * request. A press on either material place opens RuneBagDerive with the fitting stones; its ticks
 * are kept here by id, and only a confirmed choice moves into the two places. The request takes
 * its materials from the places, not from the ticks. Closing clears both, so the next stone starts
 * with nothing chosen.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { baoshitupoUI } from "#ui/baoshitupoUI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { RuneBagDerive } from "./RuneBagDerive";
import { RuneBreakTip } from "./RuneBreakTip";
import { RuneCmd } from "./RuneCmd";
import { itemOf, type Stone, type StoneItem } from "./stone";

const HELP = 1073;
/** So many stones of the same kind are used up. */
const NEEDED = 2;

/** A divine stone breaks through into a greater kind, with two more of its own. */
export class RuneBreakPanel extends ManagerBase<baoshitupoUI> {
  protected override readonly rules = HELP;
  protected override readonly keepsOthers = true;

  /**
   * Set by showPanel before the panel opens; everything below reads it.
   */
  private _info!: StoneItem;
  /** What lies in the two places. */
  private _breakObj: (Stone | undefined)[] = [];
  /** What is ticked in the picker, by its own id. */
  private readonly _selectGems = new Set<number>();
  /**
   * Worked out by recount together with the shown price, and read when the button is pressed.
   */
  private _canPay = false;

  static readonly getMe = single(() => create(RuneBreakPanel, baoshitupoUI, "baoshitupo", "", false));

  showPanel(stone: ItemInfo): void {
    this._info = itemOf(stone);
    this.openMe();
  }

  override initPanel(): void {
    const { imgItem0, imgItem1, imgItem2, imgItemAfter } = this._ui;
    const { labPanelTitle, labTip, labEx, labEx1, labMain, btnIntro } = this._ui;
    // Both places open the same picker, which chooses for the two at once.
    for (const place of [imgItem1, imgItem2]) place.on("click", this, this.addMat);
    imgItem0.on("click", this, () => found("RuneTips")?.getMe().open(this._info, undefined, false));
    imgItemAfter.on("click", this, () => RuneBreakTip.getIns().open(this._info, undefined, false));
    labPanelTitle.text = "神石突破";
    labTip.text = "注：神石突破会保留属性类别和技能";
    labEx.text = labEx1.text = "副神石";
    labMain.text = "主神石";
    btnIntro.visible = true;
  }

  override afterOpen(): void {
    const { imgItem0, imgItemAfter } = this._ui;
    // The stone's row must name an existing kind as its result; there is no fallback for a missing
    // one.
    const result = QueryTools.getTpl(this._info.tpl.breakId, "mydb_fuwenshuxing_tbl")!;
    UITools.showItem(imgItemAfter, { dwBaseId: result.dwBaseId, dwCount: 1 }).canOperate = false;
    UITools.showItem(imgItem0, { ...this._info, dwCount: 1 }).canOperate = false;
    this.recount();
    this.refreshGem();
  }

  protected override recount(): void {
    const { imgCost, labCost } = this._ui;
    // The cost is a pair of currency and amount. Owning exactly the amount is enough.
    const [coin, price] = this._info.tpl.upSrcCost;
    const owned = CoinType.getCoinNum(coin);
    this._canPay = owned >= price;
    imgCost.skin = CoinType.getCoinIcon(coin);
    labCost.text = `${StrTools.getCurrencyStr(owned)}/${StrTools.getCurrencyStr(price)}`;
    labCost.color = this._canPay ? "#493333" : "#bc3131";
  }

  override afterClose(): void {
    const { imgItem0, imgItem1, imgItem2, imgItemAfter } = this._ui;
    // The icons were added to the places while the panel was open, so they are taken out and
    // destroyed here, not left for the next stone.
    for (const place of [imgItem0, imgItem1, imgItem2, imgItemAfter]) UITools.removeIcon(place)?.destroy();
    this._breakObj = [];
    this._selectGems.clear();
  }

  // ---- the picker

  isInUpArr({ onlyid }: Stone): boolean {
    return this._selectGems.has(onlyid);
  }

  setInUpArr(stone: Stone): void {
    // A toggle: delete returns true if the id was there, and then it stays out; otherwise it is
    // added.
    if (!this._selectGems.delete(stone.onlyid)) this._selectGems.add(stone.onlyid);
  }

  /** Enough are ticked. */
  get isEnough(): boolean {
    // The picker asks this before it adds a stone, which keeps the number from passing two.
    return this._selectGems.size === NEEDED;
  }

  private addMat(): void {
    const { onlyid, tpl } = this._info;
    // The stone that breaks through can't be its own material, and the materials must be of
    // exactly its kind.
    const fits = SysRef.runeManager.runeBag.filter(stone => stone.onlyid !== onlyid && stone.tpl.id === tpl.id);
    RuneBagDerive.getMe().showMe(fits, chosen => this.refreshMat(chosen));
  }

  /** Each stone stays where it lies, as long as it is chosen. */
  private refreshMat(chosen: readonly Stone[]): void {
    // An empty place has no id, so it never counts as chosen.
    const isChosen = (stone?: Stone) => chosen.some(({ onlyid }) => onlyid === stone?.onlyid);
    const kept = this._breakObj.map(stone => (isChosen(stone) ? stone : undefined));
    const added = chosen.filter(({ onlyid }) => !kept.some(stone => stone?.onlyid === onlyid));
    // With A and B lying there and A and C chosen, A is kept and C takes the second place. If only
    // B stays chosen, it remains second and the first place is empty.
    this._breakObj = [kept[0] ?? added.shift(), kept[1] ?? added.shift()];
    // two that are there stand in the order of the list
    if (this._breakObj.every(Boolean) && !kept[0]) this._breakObj = [...chosen];
    this.refreshGem();
  }

  private refreshGem(): void {
    const { imgItem1, imgItem2 } = this._ui;
    // Both places are redrawn each time, so one whose stone was dropped loses its icon.
    for (const [index, place] of [imgItem1, imgItem2].entries()) {
      const stone = this._breakObj[index];
      if (stone) UITools.showItem(place, { ...stone.data, dwCount: 1 }).canOperate = false;
      else UITools.removeIcon(place)?.destroy();
    }
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnBreak) this.checkBreak();
  }

  private checkBreak(): void {
    // Empty places fall out here, so the length is the number of stones really lying there.
    const used = this._breakObj.flatMap(stone => stone?.onlyid ?? []);
    if (used.length < NEEDED) return SendMsgTools.message("需消耗两个材料神石");
    if (!this._canPay) return SendMsgTools.message("资源不足");
    // Without a card panel, or with its id at -1, the request carries 0 as the hero.
    const cardonlyid = Math.max(0, found("CardPanel")?.getMe().currID ?? 0);
    this.sendRpcNotice(RuneCmd.REQ_BREAK, { cardonlyid, amuletonlyid: this._info.onlyid, resAmuletonlyid: used });
    // Closing comes last because it empties the places; the ids were already copied for the
    // request.
    this.closeMe();
  }
}
