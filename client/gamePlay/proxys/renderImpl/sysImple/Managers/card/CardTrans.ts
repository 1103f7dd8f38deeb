/*
 * Runs the swap of one hero into another, from choosing to the server's answer. The source comes
 * from the list or from `CardTranBag`, the target from `CardTranBag`, and the heroes to give from
 * `CardStarBag`, which reports through `refreshCardData`. `reqTran` checks these, has
 * `CardTranReturn` ask the player, and sends the request; `showResult` clears the choices and
 * shows the new hero. Source, target and given heroes depend on each other in that order, so a
 * change of an earlier one drops the later ones.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { pbQueryHeroZhiHuanRet } from "#messages/codes";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { jicheng1UI } from "#ui/jicheng1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { tellShortage } from "../tips/tellShortage";
import { CardStarBag } from "./CardStarBag";
import { CardTranBag } from "./CardTranBag";
import { CardTranRetPanel } from "./CardTranRetPanel";
import { CardTranReturn } from "./CardTranReturn";
import type { Card } from "./cardBase/Card";
import { findForm } from "./cardBase/families";
import { CardCmd } from "./cmd/CardCmd";
import { readCosts } from "./costs/readCosts";
import { CardFormatCmd } from "./format/CardFormatCmd";
import type { IStarUp, Selection, SlotCounts } from "./IStarUp";
import { SwapSide } from "./swap/SwapSide";
import { copiesFor, findSwap, findTargets, ofTab, sortForSwap, swapItem } from "./swap/swaps";
import { CardTranTpl } from "./tpl/CardTranTpl";

const TAB = 4;
const RULES = 1164;
const MATERIAL_NOTE = "注：继承后100%返还原英雄的本体卡";
/** Results that free a hero: he has left the crystal, or a line-up, or the one whom he served. */
const CRYSTAL_OPERATION = "3.121";
/**
 * The code that counts as success for this operation, where leaving the line-ups reports 0.
 */
const LEFT_CRYSTAL = 18;
const RET_LEAVE_MASTER = "2.92";

/** The swap: a hero becomes another one of the same star and level, for copies of that one. */
export class CardTrans extends ManagerBase<jicheng1UI> implements IStarUp {
  protected override readonly rules = RULES;
  static readonly REQ_TRAN = "2.127";
  static readonly RET_TRAN = "2.128";
  /**
   * Set through `tranCard`, and the target through `tarCard`, so that the screen is redrawn with
   * them.
   */
  private _source?: Card;
  private _target?: Card;
  /** Whom the server was asked for: the hero who becomes him may be gone before it answers. */
  private _wanted?: Card;
  /**
   * Made in `initPanel`; the setters of both heroes draw on these, so they need a panel that is
   * set up.
   */
  private _sides!: { readonly source: SwapSide; readonly target: SwapSide };
  /** The heroes of the chosen camp who can be swapped. */
  private _heroes: readonly Card[] = [];
  /** The heroes who are given for the target. */
  private _materials: readonly number[] = [];

  static readonly getMe = single(() => create(CardTrans, jicheng1UI));

  protected override readonly hears = hearing({
    [CardTrans.RET_TRAN]: answer => this.showResult(answer),
    [RET_LEAVE_MASTER]: () => this.refreshBag(),
    [CardCmd.CARD_REFRESH]: () => this.refreshBag(),
    [CardCmd.BAG_REFRESH]: () => this.refreshBag(),
  });

  override initManager(): void {
    SysRef.cardPalaceMan.addPage(TAB, this);
    this.registerTplParser("mydb_zhihuan_tbl", CardTranTpl);
    // The bag is redrawn only if the operation ends with the given code; other codes change
    // nothing here.
    const refreshAt = (command: string, success: number) =>
      SendMsgTools.addOperMsgHandler(command, (_id, code) => code === success && this.refreshBag());
    refreshAt(CardFormatCmd.REQ_DEL_CARD_FROM_ALL_FMT, 0);
    refreshAt(CRYSTAL_OPERATION, LEFT_CRYSTAL);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.CARD_TRAN);
  }

  // ---- who becomes whom

  /** The hero who becomes another. */
  get tranCard(): Card | undefined {
    return this._source;
  }
  set tranCard(hero: Card | undefined) {
    this._source = hero;
    this.renderTranCard();
  }

  /** The hero after the swap; nobody owns that one. */
  get tarCard(): Card | undefined {
    return this._target;
  }
  set tarCard(hero: Card | undefined) {
    this._target = hero;
    this.renderTarCard();
  }

  /**
   * The row for the source's star, which holds the item cost; undefined while no source is chosen.
   */
  get tranTpl(): RowIn<"mydb_zhihuan_tbl"> | undefined {
    return this._source && findSwap(this._source.Star);
  }
  get needNum(): number {
    return this._source ? copiesFor(this._source) : 0;
  }

  /** Nobody is chosen to be given. */
  initData(): void {
    // The picker reports a choice only if its store calls it new, so its store and the list here
    // are emptied together. Otherwise choosing the same heroes again might not be told.
    CardStarBag.getMe().initData();
    this._materials = [];
    this.showMaterials();
  }

  /** Another hero is to become somebody else: whom, is open again. */
  changeSelect(hero?: Card): void {
    // Selecting in the list below leads back here through the select handler with the same hero;
    // this ends the circle.
    if (hero === this._source) return;
    this.initData();
    this.tarCard = undefined;
    this.tranCard = hero;
    // Comes after the source is set, so that the handler finds him already chosen. If he isn't
    // under the current tab the index is -1, which clears only the target and the given heroes,
    // and these are empty by now.
    this._ui.listBag.selectedIndex = hero ? this._heroes.indexOf(hero) : -1;
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    SysRef.cardPalaceMan.holdPage(ui);
    this._sides = {
      source: new SwapSide({
        ...{ box: ui.boxLeft, figure: ui.imgRing0, light: ui.boxEff1, name: ui.labName0 },
        ...{ level: ui.labLev0, sign: ui.imgType0, plate: ui.imgFlag0, stars: ui.listStar0 },
      }),
      target: new SwapSide({
        ...{ box: ui.boxTar, figure: ui.imgRing1, light: ui.boxEff2, name: ui.labName1 },
        ...{ level: ui.labLev1, sign: ui.imgType1, plate: ui.imgFlag1, stars: ui.listStar1 },
      }),
    };
    ui.tabBelong.selectHandler = index => {
      // `afterClose` sets -1, for which there is nothing to draw.
      if (index < 0) return;
      this.renderPanel();
      ui.listBag.scrollTo(0);
    };
    ui.listBag.selectHandler = index => this.bagSelect(this._heroes[index]);
  }

  override afterOpen(): void {
    // The setters are used instead of `changeSelect`, which would return at once without a source
    // and leave the empty state undrawn.
    this.tranCard = undefined;
    this.tarCard = undefined;
    // `afterClose` left the tab at -1, so this is a change, and its handler fills the list.
    this._ui.tabBelong.selectedIndex = 0;
  }

  override afterClose(): void {
    this._ui.tabBelong.selectedIndex = -1;
    this.changeSelect();
  }

  /** Heroes may have come or gone, or be free now who were busy. */
  refreshBag(): void {
    if (!this.isOpen) return;
    // Drawn later, when the panel may be closed already; `renderPanel` therefore checks that
    // again.
    timer.callLater(this, this.renderPanel);
    CardTranBag.getMe().refreshCard();
  }

  private renderPanel(): void {
    const { tabBelong, listBag } = this._ui;
    if (!this.isOpen) return;
    // A source who is gone takes target and given heroes with him. This can happen before the
    // server answers a swap, which is why `showResult` relies on `_wanted`.
    if (this._source?.disposed) this.changeSelect();
    const heroes = ofTab(SysRef.cardBagManager.Cards, tabBelong.selectedIndex);
    this._heroes = sortForSwap(heroes.filter(({ Star }) => findSwap(Star) !== undefined));
    listBag.array = this._heroes;
    // A source of another camp gives -1; the select handler then opens the target again but keeps
    // the source.
    listBag.selectedIndex = this._source ? this._heroes.indexOf(this._source) : -1;
    this.showMaterials();
  }

  /** A hero out of sight stays, but whom he becomes is open again. */
  private bagSelect(hero?: Card): void {
    if (!hero) {
      this.initData();
      this.tarCard = undefined;
    } else if (hero.disOper(true)) {
      // A busy hero isn't taken, so the mark goes back to the source, or to nobody.
      this._ui.listBag.selectedIndex = this._source ? this._heroes.indexOf(this._source) : -1;
    } else this.changeSelect(hero);
  }

  private renderTranCard(): void {
    const { imgOpenCard } = this._ui;
    this._sides.source.show(this._source);
    imgOpenCard.visible = !this._source;
    this.showHints();
  }

  private renderTarCard(): void {
    const { btnTrans, boxMat, boxCost } = this._ui;
    // Without a target there is nothing to pay for, so button and costs are hidden.
    for (const part of [btnTrans, boxMat, boxCost]) part.visible = this._target !== undefined;
    this._sides.target.show(this._target);
    this.showHints();
    this.showMaterials();
  }

  private showHints(): void {
    const { imgNil, labHint } = this._ui;
    // Without a source only `labHint` shows, with a source alone both do, and with a target
    // neither.
    imgNil.visible = this._source !== undefined && !this._target;
    labHint.visible = !this._target;
  }

  private showMaterials(): void {
    const { boxMat, boxCost } = this._ui;
    // What is given are copies of the target's form, not of the source's.
    const hero = this._target && findForm(this._target.Sign);
    // The boxes keep their old data, but `renderTarCard` hides them when there is no target.
    if (!hero) return;
    const { camp, star } = hero;
    const counts = { count: this.needNum, curCount: this._materials.length };
    boxMat.dataSource = { hero, camp, star, ...counts, index: 0, onlyid: 0, noClick: true };
    boxCost.dataSource = { itemID: swapItem(), cost: this.tranTpl?.item ?? 0 };
  }

  private get itemCount(): number {
    return world.data.bag.getItemCountByBaseId(swapItem());
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnBag, boxCard1, boxMat, btnTrans } = this._ui;
    if (target === btnBag) this.openSources();
    if (target === boxCard1) this.openCardBag();
    if (target === boxMat) this.openMat();
    if (target === btnTrans) this.reqTran();
  }

  private openSources(): void {
    // Takes heroes of all camps, whatever tab is chosen here; the bag has tabs of its own.
    const heroes = SysRef.cardBagManager.Cards.filter(({ Star }) => findSwap(Star) !== undefined);
    CardTranBag.getMe().showPanel(this, heroes, true);
  }

  private openCardBag(): void {
    if (this._source) CardTranBag.getMe().showPanel(this, findTargets(this._source));
  }

  private openMat(): void {
    const form = this._target && findForm(this._target.Sign);
    // One cost at place 0 that names its heroes, hence camp and star 0. Nobody is excluded, and
    // `this` is the owner to whom the picker reports.
    if (form) CardStarBag.getMe().showMe(0, form.id, 0, this.needNum, 0, 0, true, false, this, MATERIAL_NOTE);
  }

  /** The picker tells who is chosen to be given. */
  refreshCardData(_counts: SlotCounts, selection: Selection): void {
    this._materials = readCosts(selection).Parm1OnlyId;
    this.showMaterials();
  }

  // ---- the swap

  private reqTran(): void {
    // The heroes are checked before the items: with 0 of 6 copies the player hears of those, even
    // if tickets are missing too. Passing this also makes sure that there is a source for the
    // lines below.
    const refusal = this.findRefusal();
    if (refusal) return SendMsgTools.message(refusal);
    if (this.itemCount < (this.tranTpl?.item ?? 0)) return tellShortage("道具不足", { id: swapItem() });
    const { OnlyID: srconlyid, Sign } = this._source!;
    // Copied, so that the request holds the very heroes for whom the popup lists the returns, even
    // if the choice changes meanwhile.
    const itemcards = [...this._materials];
    // One copy of the source's own form comes back for each hero given: with `needNum` 6, the same
    // template six times.
    const cards = Array.from({ length: this.needNum }, () => findForm(Sign)!.id);
    CardTranReturn.getMe().showPanel(itemcards, cards, () => {
      // Kept before sending, since a redraw may clear `_target` when the source is disposed.
      this._wanted = this._target;
      this.sendRpcNotice(CardTrans.REQ_TRAN, { srconlyid, itemcards });
    });
  }

  private findRefusal(): string | undefined {
    if (!this._source || !this._target) return "未选择卡牌";
    return this._materials.length < this.needNum ? "卡牌不足" : undefined;
  }

  private showResult({ thecode }: netData.pbQueryHeroZhiHuanRet): void {
    SendMsgTools.msgByOper(CardTrans.RET_TRAN, thecode);
    const hero = this._wanted;
    // Any other code leaves the choices in place, so that the player can try again.
    if (thecode !== pbQueryHeroZhiHuanRet.EC_SUCC || !hero) return;
    // Clears the choices first; the new hero comes from `_wanted`, which this doesn't touch.
    this.changeSelect();
    CardTranRetPanel.getMe().showPanel(hero);
    this.refreshBag();
  }
}
