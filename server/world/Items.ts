import { addUp, type Pair } from "#client/game/resource/format/lists";
import { isSpare } from "#client/gamePlay/rules/spareItems";
import type { Player } from "./Player";
import { record } from "./records";
import { checkAmount } from "./Wallet";

/** One stack of items, or one thing with traits of its own such as a gem or an expiry time. */
export interface Item extends netData.Body<netData.stItem> {
  i64ItemID: number;
  dwBaseID: number;
  dwCount: number;
}

/** What tells an item from others of its kind. */
export type Traits = Omit<netData.Body<netData.stItem>, "i64ItemID" | "dwBaseID" | "dwCount" | "btLocation">;

/** Where items can be: the number by which messages call a place, and how many cells it has at first. */
const places = {
  warehouse: { position: 2, cells: 50 },
  bag: { position: 3, cells: 200 },
  treasures: { position: 99, cells: 1000 },
} as const;

/** Only items without traits of their own share a stack. */
const isPlain = (item: Item): boolean => Object.keys(item).length === 3;

const lastId = record("items", () => ({ lastId: 0 }));

/** The items that a player has in one place. The client learns every change at once. */
export class Items {
  readonly position: number;
  private readonly _kept;

  constructor(
    private readonly _player: Player,
    place: keyof typeof places,
  ) {
    const { position, cells } = places[place];
    this.position = position;
    this._kept = record(place, () => ({ cells, items: [] as Item[] }));
  }

  get all(): readonly Item[] {
    return this.kept.items;
  }

  /** How many cells are open. */
  get cells(): number {
    return this.kept.cells;
  }

  /** Opens so many more cells. */
  widen(count: number): void {
    this.kept.cells += count;
  }

  find(id: number): Item | undefined {
    return this.all.find(item => item.i64ItemID === id);
  }

  count(baseId: number): number {
    return this.of(baseId).reduce((sum, item) => sum + item.dwCount, 0);
  }

  /** How many items of a kind can be spent: those that somebody has worked on stay, and so does `except`, a thing that grows. */
  spare(baseId: number, except?: Item): number {
    return this.spareOf(baseId, except).reduce((sum, item) => sum + item.dwCount, 0);
  }

  /** Whether all of these find room, in stacks that are there and in free cells. Currencies and the like need none. */
  fits(things: readonly Pair[]): boolean {
    const { world } = this._player;
    let needed = 0;
    for (const { type, value } of addUp(things)) {
      if (world.wealthOf(type) || world.keeperOf(type)) continue;
      const most = this.stackSize(type);
      const open = this.of(type)
        .filter(isPlain)
        .reduce((sum, item) => sum + most - item.dwCount, 0);
      needed += Math.ceil(Math.max(value - open, 0) / most);
    }
    return needed === 0 || needed <= this.cells - this.all.length;
  }

  /**
   * Adds items, onto stacks that are there first. Nothing is lost when the place is full: whoever wants to refuse then
   * asks `fits` before.
   */
  add(baseId: number, count: number, traits?: Traits): void {
    checkAmount(count);
    const most = this.stackSize(baseId);
    let left = count;
    for (const item of traits ? [] : this.of(baseId).filter(isPlain)) {
      const more = Math.min(left, most - item.dwCount);
      if (more <= 0) continue;
      item.dwCount += more;
      left -= more;
      this.tell(item);
    }
    for (; left > 0; left -= most) {
      const ids = lastId.of(this._player.world);
      const own = traits ?? this._player.world.features.traitsOf(this._player, baseId);
      const item = { ...own, i64ItemID: ++ids.lastId, dwBaseID: baseId, dwCount: Math.min(left, most) };
      this.kept.items.push(item);
      this.tell(item);
    }
  }

  /** Takes in a thing that was elsewhere, such as on a hero, as it is. */
  put(item: Item): void {
    this.kept.items.push(item);
    this.tell(item);
  }

  /** Spends so many of a kind, from the smallest stacks first, or nothing at all when too few can be spent. */
  take(baseId: number, count: number, except?: Item): boolean {
    checkAmount(count);
    if (this.spare(baseId, except) < count) return false;
    let left = count;
    for (const item of this.spareOf(baseId, except).sort((a, b) => a.dwCount - b.dwCount)) {
      if (!left) break;
      const taken = Math.min(left, item.dwCount);
      this.remove(item, taken);
      left -= taken;
    }
    if (count) this._player.did("spent", count, { thing: baseId });
    return true;
  }

  /** Takes some or all of one stack. `tell` is false where the client removes the item by itself. */
  remove(item: Item, count = item.dwCount, tell = true): void {
    checkAmount(count);
    if (count > item.dwCount) throw new RangeError(`${count} of ${item.dwCount} items`);
    item.dwCount -= count;
    if (item.dwCount) return this.tell(item);
    this.kept.items = this.kept.items.filter(other => other !== item);
    if (tell) this._player.send("3.1", { btPosition: this.position, i64Id: item.i64ItemID });
  }

  /** Moves some of a stack to another place. */
  move(item: Item, count: number, to: Items): void {
    const { i64ItemID, dwBaseID, dwCount, ...traits } = item;
    this.remove(item, count);
    to.add(dwBaseID, count, isPlain(item) ? undefined : traits);
  }

  /** Shows the client an item whose traits have changed. */
  tell(item: Item): void {
    this._player.send("3.2", { btPosition: this.position, item: this.shown(item) });
  }

  /** An item as messages carry it. */
  shown(item: Item): netData.Body<netData.stItem> {
    return { ...item, btLocation: this.position };
  }

  private get kept() {
    return this._kept.of(this._player);
  }

  private of(baseId: number): Item[] {
    return this.all.filter(item => item.dwBaseID === baseId);
  }

  private spareOf(baseId: number, except?: Item): Item[] {
    return this.of(baseId).filter(item => item !== except && isSpare(item));
  }

  private stackSize(baseId: number): number {
    const row = this._player.world.tables.get("mydb_item_base_tbl_utf8").find(baseId);
    if (!row) throw new Error(`no item ${baseId}`);
    return Math.max(row.number("最大叠加数量"), 1);
  }
}
