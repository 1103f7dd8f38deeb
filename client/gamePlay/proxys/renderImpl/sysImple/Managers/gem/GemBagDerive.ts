/*
 * Lists the gems that fit a piece of equipment and sends the request to put one in or take one
 * out. showMe has to set the piece before the window opens, because afterOpen builds the box on
 * top and the list from it. Presses in the rows and on the box both end in `choose`, which sends
 * one request and closes the window.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { baoshigenghuanUI } from "#ui/baoshigenghuanUI";
import { found } from "../found";
import { ManagerBase } from "../ManagerBase";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import { GemCmd } from "./GemCmd";
import { byLevel, findGem, type Gear, type Gem, gemItem, idOfGear } from "./gem";

/** Where the list stands, below the gem that is there or in its place. */
const below = { y: 279, height: 473 };
/**
 * Both layouts end at the same lower edge: 116 + 636 and 279 + 473 are 752.
 */
const alone = { y: 116, height: 636 };

/** Chooses the gem for a piece of equipment. */
export class GemBagDerive extends ManagerBase<baoshigenghuanUI> {
  protected override readonly keepsOthers = true;

  private _gear!: Gear;

  static readonly getMe = single(() => create(GemBagDerive, baoshigenghuanUI));

  showMe(gear: Gear): void {
    this._gear = gear;
    this.openMe();
  }

  override initPanel(): void {
    const { listBag, imgTipDown } = this._ui;
    UITools.bindListScrollTip(listBag, imgTipDown);
    listBag.renderHandler = cell => this.renderRow(cell);
  }

  /** The box on top holds the gem of the very piece that this was opened for. */
  override afterOpen(): void {
    const { boxEquip, listBag } = this._ui;
    // A piece without a gem gives 0; if no gem is found for the id, the box hides and the list
    // takes its place.
    const { gemstoneID = 0, equipInfo } = this._gear;
    const worn = findGem(gemstoneID);
    boxEquip.visible = worn !== undefined;
    if (worn) boxEquip.dataSource = { tpl: worn, data: gemItem(worn), isGem: true, inlay: true };
    Object.assign(listBag, worn ? below : alone);
    const isLike = ({ tpl }: Gem): boolean => tpl.id === gemstoneID;
    // Only gems for this piece's position stay. The rows are copies, so marking `inlay` leaves the
    // bag's own objects alone.
    listBag.array = SysRef.gemManager
      .getGemBag()
      .filter(({ tpl }) => tpl.pos === equipInfo?.index)
      .map(gem => ({ ...gem, inlay: isLike(gem) }))
      .sort((a, b) => Number(b.inlay) - Number(a.inlay) || byLevel(b, a));
  }

  private renderRow(cell: Container): void {
    const { btnOper } = partsOf<{ btnOper: Container }>(cell);
    const gem = (cell as Container & { dataSource?: Gem }).dataSource;
    // Rows are rendered again for other gems. The former listener has to go first, or one press
    // would also choose the earlier gem.
    if (gem) btnOper.off("click", this).on("click", this, () => this.choose(gem));
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnOper } = partsOf<{ btnOper: Container }>(this._ui.boxEquip);
    if (target === btnOper) this.choose();
  }

  /** Puts a gem into the piece, or takes out the one that is there. */
  private choose(gem?: Gem): void {
    // Without a hero panel, or with a negative currID, the hero is 0.
    const target = {
      itemOnlyId: idOfGear(this._gear),
      cardonlyid: Math.max(0, found("CardPanel")?.getMe().currID ?? 0),
    };
    if (gem && !gem.inlay) this.sendRpcNotice(GemCmd.REQ_INLAY, { stoneId: gem.tpl.id, ...target });
    else this.sendRpcNotice(GemCmd.REQ_OUTLAY, target);
    this.closeMe();
    found("EquipTip")?.getMe().closeMe();
  }
}
