import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yingxiongbeibaoUI } from "#ui/yingxiongbeibaoUI";
import { found } from "../found";
import { hearing, ManagerBase } from "../ManagerBase";
import type { Card } from "./cardBase/Card";
import { CardCmd } from "./cmd/CardCmd";
import { type CostSlot, heroesFor } from "./costs/candidates";
import { OfferList } from "./costs/OfferList";
import { NAMED, OPEN, SelectionStore } from "./costs/SelectionStore";
import type { ChosenUnit, IStarUp } from "./IStarUp";

const NOTE = "注：回退时100%返还消耗的英雄";

/**
 * The picker in which players choose the heroes and items that pay for a growth step. It keeps what is chosen for all costs
 * of a screen, its owner, until that begins anew, and tells it of every change.
 */
export class CardStarBag extends ManagerBase<yingxiongbeibaoUI> {
  protected override readonly keepsOthers = true;

  private readonly _chosen = new SelectionStore();
  /** What the player chooses from now, and for whom. */
  private _list!: OfferList;
  private _owner?: IStarUp;
  private _desc = "";

  static readonly getMe = single(() => create(CardStarBag, yingxiongbeibaoUI));

  protected override readonly hears = hearing({
    [CardCmd.CARD_REFRESH]: () => this.redraw(),
    [CardCmd.BAG_REFRESH]: () => this.redraw(),
    [CardCmd.FORMAT_REFRESH]: () => this.redraw(),
  });

  private redraw(): void {
    if (this.isOpen) this._ui.listCard.refresh();
  }

  // ---- for owners

  /**
   * Opens for the player to choose; or, with `open` off, takes heroes who are free.
   * @param index the cost's place among those of the owner
   * @param id the template of the heroes that it takes; 0 when any of a camp and star will do
   * @param exclude the hero who grows
   * @param isTask it is a cost of a star task, whose panel hears of the choice in place of an owner
   * @param owner the hero's screen when there is none
   */
  showMe(
    index: number,
    id: number,
    exclude: number,
    count = 0,
    camp = 0,
    star = 0,
    open = false,
    isTask = false,
    owner?: IStarUp,
    desc = "",
  ): void {
    const slot = { index, id, exclude, count, camp, star };
    if (open) this.offer(slot, listener(isTask, owner), desc);
    else this.fill(slot, listener(isTask, owner));
  }

  /** Opens for a cost that any of these items can pay. */
  showItems(
    index: number,
    exclude: number,
    items: readonly number[],
    isTask: boolean,
    count: number,
    owner?: IStarUp,
  ): void {
    this.offer({ index, id: 0, exclude, count, camp: 0, star: 0, items }, listener(isTask, owner));
  }

  /** Forgets all that is chosen: owners call it whenever they show other costs. */
  initData(): void {
    this._chosen.clear();
  }

  /** How many are chosen for a cost. */
  getCount(index: number): number {
    return this._chosen.countOf(index);
  }

  /** Whether a hero isn't chosen for another cost; `isCard` for one that names its heroes. */
  exitOthers(index: number, isCard: boolean, heroId: number): boolean {
    return !this._chosen.isElsewhere(isCard ? NAMED : OPEN, index, heroId);
  }

  // ---- choosing

  private fill(slot: CostSlot, owner?: IStarUp): void {
    const { camp, star, count } = slot;
    const free = this.leftFor(slot).filter(hero => !hero.disOper());
    const units = free.slice(0, count).map(({ OnlyID }) => ({ OnlyID, camp, star }));
    this.choose(slot, units, owner);
  }

  private offer(slot: CostSlot, owner?: IStarUp, desc = ""): void {
    const kind = slot.id ? NAMED : OPEN;
    const isChosen = (key: number) => this._chosen.has(kind, slot.index, key);
    this._list = new OfferList(slot, this.leftFor(slot), isChosen, () => this.showChoice());
    this._owner = owner;
    this._desc = desc;
    this.openMe();
  }

  private leftFor(slot: CostSlot): Card[] {
    return heroesFor(slot).filter(({ OnlyID }) => this.exitOthers(slot.index, slot.id !== 0, OnlyID));
  }

  private choose(slot: CostSlot, units: readonly ChosenUnit[], owner?: IStarUp): void {
    const isNew = this._chosen.choose(slot.id ? NAMED : OPEN, slot.index, units);
    if (isNew) owner?.refreshCardData(this._chosen.counts, this._chosen.selection);
  }

  // ---- the screen

  override initPanel(): void {
    const { listCard, imgArrow, listXiyin, imgArrow2 } = this._ui;
    UITools.bindListScrollTip(listCard, imgArrow);
    UITools.bindListScrollTip(listXiyin, imgArrow2);
  }

  override afterOpen(): void {
    const { listCard, listXiyin, imgTitle, imgTitle2, labDesc } = this._ui;
    const { offers, slot } = this._list;
    const ofItems = slot.items !== undefined;
    listXiyin.visible = imgTitle2.visible = ofItems;
    listCard.visible = imgTitle.visible = !ofItems;
    listXiyin.array = ofItems ? offers : [];
    listCard.array = ofItems ? [] : offers;
    labDesc.text = this._desc || NOTE;
    this.showChoice();
  }

  private showChoice(): void {
    const { listCard, listXiyin, labCnt } = this._ui;
    const { count, slot } = this._list;
    for (const list of [listCard, listXiyin]) list.refresh();
    labCnt.text = `${count}/${slot.count}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnAuto) this._list.autoSelect();
    if (target === this._ui.btnSure) this.confirm();
  }

  /** Only this counts: a click beside the picker leaves everything as it was. */
  private confirm(): void {
    const { _list: list, _owner: owner } = this;
    this.closeMe();
    this.choose(list.slot, list.chosen, owner);
  }
}

const listener = (isTask: boolean, owner?: IStarUp): IStarUp | undefined =>
  isTask ? found("StarTaskPanel")?.getMe() : (owner ?? found("CardPanel")?.getMe());
