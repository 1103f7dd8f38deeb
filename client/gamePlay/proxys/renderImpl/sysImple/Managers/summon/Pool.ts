import { world } from "#client/game/acg/logic/world";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import { CoinType } from "../shop/CoinType";

/** What a batch holds at most. */
export const BATCH = 100;

/** What is shown of a price: a currency or an item, how much of it the player has, and how much it takes. */
export interface ShownPrice {
  id: number;
  have: number;
  need: number;
}

/** A pool of heroes: what its draws cost, and what the player has drawn there. */
export class Pool {
  readonly item?: Pair;
  readonly coin?: Pair;

  constructor(
    readonly row: RowIn<"mydb_lotterycontrol_tbl">,
    readonly record: netData.pbChouKaDataSingle,
  ) {
    [this.item] = readPairs(row.itemCost);
    [this.coin] = readPairs(row.srcCost);
  }

  /** How many of its items the player has. */
  get held(): number {
    return this.item ? world.data.bag.getItemCountByBaseId(this.item.type) : 0;
  }
  get money(): number {
    return this.coin ? CoinType.getCoinNum(this.coin.type) : 0;
  }

  /** What so many draws take of its currency. */
  priceOf(count: number): number {
    const { item, coin } = this;
    if (!coin) return 0;
    return item && count > 1 ? (QueryTools.getConstant(constants.TEN_DRAWS_PRICE) / 10) * count : coin.value * count;
  }

  hasItems(count: number): boolean {
    return this.item !== undefined && this.held >= this.item.value * count;
  }
  hasMoney(count: number): boolean {
    return this.coin !== undefined && this.money >= this.priceOf(count);
  }

  /** Its items are shown while they suffice, or while nothing else would do. */
  shownPrice(count: number): ShownPrice {
    const { item, coin, held, money } = this;
    if (item && (!coin || this.hasItems(count))) return { id: item.type, have: held, need: item.value * count };
    return { id: coin!.type, have: money, need: this.priceOf(count) };
  }

  /** What each of many draws takes of its currency. */
  get priceInBatch(): number {
    return this.priceOf(BATCH) / BATCH;
  }

  /**
   * What a batch would take: all items, else as many ingots as there are, as far as there is room for heroes.
   *
   * @param held leaves out items that other draws are taking
   */
  batchPrice(room: number, held = this.held): ShownPrice {
    const { item, coin, money } = this;
    if (held) return { id: item!.type, have: held, need: Math.min(BATCH, held, room) };
    const one = this.priceInBatch;
    const need = Math.min(Math.floor(money / one), BATCH, room) * one;
    return { id: coin!.type, have: money, need: need || one };
  }

  /** Whether its own free draw is there. It comes back by itself, while those of other pools still take their time. */
  get isFree(): boolean {
    const { freetimesused, nextresettime } = this.record;
    return !freetimesused || (nextresettime > 0 && nextresettime <= world.data.srvSysSec);
  }
}
