import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { by, type Rank } from "../../bags/itemOrders";
import type { Card } from "../cardBase/Card";
import type { ChosenUnit } from "../IStarUp";
import { type CostSlot, type ItemUnit, unitsFor } from "./candidates";

/** A hero or a unit of an item that the player can choose for a cost. */
export interface Offer {
  hero?: Card;
  item?: ItemUnit;
  /** As the player sees it; it counts when he confirms. */
  selected: boolean;
  list: OfferList;
}

// what a hero may be asked for, as `disOper` numbers it
const CHOOSE = 7;
const GIVE_BACK = 8;

/** Heroes who can be used up first, then weaker ones of the same family. */
const heroRank: Rank<Card> = card => [card.disOper() ? 1 : 0, card.Camp, card.Sign, card.Level];

/** What the picker shows for one cost, and what the player has turned on and off there. */
export class OfferList {
  readonly offers: readonly Offer[];

  /** @param _changed called after each change */
  constructor(
    readonly slot: CostSlot,
    heroes: readonly Card[],
    isChosen: (key: number) => boolean,
    private readonly _changed: () => void,
  ) {
    const items = unitsFor(slot).map(item => ({ item, selected: isChosen(item.starid), list: this }));
    const sorted = [...heroes].sort(by(heroRank));
    this.offers = [...items, ...sorted.map(hero => ({ hero, selected: isChosen(hero.OnlyID), list: this }))];
  }

  get count(): number {
    return this.offers.filter(({ selected }) => selected).length;
  }

  get chosen(): ChosenUnit[] {
    const { camp, star } = this.slot;
    const chosen = this.offers.filter(({ selected }) => selected);
    return chosen.map(({ hero, item }) => ({
      camp,
      star,
      ...(hero ? { OnlyID: hero.OnlyID } : { starid: item!.starid }),
    }));
  }

  /**
   * The player taps an offer. A hero who is busy stays as he is, but the player may clear the way; nobody leaves a line-up
   * for a choice that is full.
   */
  tap(offer: Offer): void {
    if (!offer.selected && this.count >= this.slot.count) return SendMsgTools.message("已达最大数量");
    const toggle = () => this.toggle(offer);
    if (!offer.hero?.disOper(true, offer.selected ? GIVE_BACK : CHOOSE, toggle)) toggle();
  }

  private toggle(offer: Offer): void {
    offer.selected = !offer.selected;
    this._changed();
  }

  /** Fills up with the first offers that nothing keeps back, and with the simplest seals. */
  autoSelect(): void {
    const free = this.offers.filter(({ hero, selected }) => !selected && !hero?.disOper());
    if (this.slot.items) free.reverse();
    for (const offer of free.slice(0, Math.max(0, this.slot.count - this.count))) offer.selected = true;
    this._changed();
  }
}
