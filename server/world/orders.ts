import type { Pair } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { seconds } from "./clock";
import { deliver } from "./letters";
import type { Player } from "./Player";
import type { Row } from "./tables";
import type { World } from "./World";

declare global {
  interface Deeds {
    /** Money was paid; it counts ten for a yuan. */
    recharge: object;
  }
}

/** How much a yuan counts. */
export const YUAN = 10;

/** The item that stands for ingots. */
export const INGOT = 701_002;

/** What a player gets for money. */
interface Deal {
  /** Whether the player can buy the goods now; otherwise no order is taken. */
  isOpen: boolean;
  /** Gives it. What was paid is his in any case, also when the deal is over meanwhile. */
  give(): void;
}

/**
 * A feature's deal for a row of the recharge table; nothing when it doesn't sell that. The choice is what the page said
 * besides.
 */
export type Shop = (player: Player, goods: Row, choice: string) => Deal | undefined;

/** The heading of a column, or whatever else a row says to a buyer. */
type Cell<Value> = string | ((buyer: Player, row: Row, choice: string) => Value);

/** Rows of a table that are sold for money. */
export interface Shelf {
  table: string;
  /** With which row of the recharge table each is bought. */
  goods: Cell<number | undefined>;
  /** What the buyer gets. */
  things: Cell<readonly Pair[]>;
  name: Cell<string>;
  /** Whether the player can buy a row now: the day, his level, how often he has. Without it he always can. */
  isOpen?(buyer: Player, row: Row, choice: string): boolean;
  /** Whether a row would bring the player nothing: he has it already, or it is over. What he pays for it then comes back in ingots. */
  isSpare?(buyer: Player, row: Row): boolean;
  /** The player has got a row: counts that and tells him. */
  sold?(buyer: Player, row: Row, choice: string): void;
  /** The player has got ingots in a row's place: tells him why. */
  spared?(buyer: Player, row: Row): void;
}

/**
 * Sells things for money. They come by mail when the bag is full:
 *
 * ```ts
 * feature({
 *   shop: sells({
 *     table: "mydb_meirijingxuan_tbl",
 *     goods: "充值档位",
 *     things: "礼包奖励",
 *     name: "礼包名称",
 *     isOpen: (player, row) => timesOf(player, row) < row.number("限购次数"),
 *     sold: count,
 *   }),
 * });
 * ```
 */
export function sells(...shelves: readonly Shelf[]): Shop {
  return (buyer, goods, choice) => {
    const id = goods.number("编号|id");
    for (const shelf of shelves) {
      const read = <Value>(cell: Cell<Value>, row: Row, take: (heading: string) => Value): Value =>
        typeof cell === "string" ? take(cell) : cell(buyer, row, choice);
      const { rows } = buyer.world.tables.get(shelf.table);
      const row = rows.find(row => read(shelf.goods, row, heading => row.number(heading)) === id);
      if (!row) continue;
      return {
        isOpen: !shelf.isSpare?.(buyer, row) && (shelf.isOpen?.(buyer, row, choice) ?? true),
        give() {
          const title = read(shelf.name, row, heading => row.text(heading));
          const isSpare = shelf.isSpare?.(buyer, row);
          const things = isSpare
            ? [{ type: INGOT, value: goods.number("需要金额|needMoney") * YUAN }]
            : read(shelf.things, row, heading => row.pairs(heading));
          deliver(buyer, { title, text: "背包已满，你购买的礼包通过邮件送达。", things, isPaid: true });
          if (isSpare) shelf.spared?.(buyer, row);
          else shelf.sold?.(buyer, row, choice);
        },
      };
    }
    return undefined;
  };
}

/** Choices are a few numbers. */
const LONGEST_CHOICE = 50;
/** So many different things a player can order in a day without paying for them. */
const MOST_UNPAID = 100;
/** An order waits so long for its payment, also when the page for it was left open. */
const PATIENCE = 30 * inSeconds.day;

interface Order {
  role: number;
  goods: number;
  extra: string;
}

/** The goods with their deal; each belongs to one feature. */
function findDeal(player: Player, id: number, choice: string): (Deal & { goods: Row }) | undefined {
  const goods = player.world.tables.get("mydb_recharge_tbl").find(id);
  if (!goods) return undefined;
  for (const { shop } of player.world.features) {
    const deal = shop?.(player, goods, choice);
    if (deal) return { ...deal, goods };
  }
  return undefined;
}

/**
 * Keeps what a player wants to buy for money, until it is paid. Gives the order's number, that of an open one when he wants
 * the same again; nothing for what he can't buy now.
 */
export function placeOrder(player: Player, goods: number, choice = ""): number | undefined {
  if (choice.length > LONGEST_CHOICE || !findDeal(player, goods, choice)?.isOpen) return undefined;
  const { database } = player.world;
  const open = database
    .prepare<[number, number, number, string], number>(
      "UPDATE orders SET placed = ? WHERE role = ? AND goods = ? AND extra = ? AND paid IS NULL RETURNING id",
    )
    .pluck()
    .get(seconds(), player.id, goods, choice);
  if (open !== undefined) return open;
  database
    .prepare("DELETE FROM orders WHERE role = ? AND paid IS NULL AND placed < ?")
    .run(player.id, seconds() - PATIENCE);
  const unpaid = database
    .prepare<[number, number], number>("SELECT count(*) FROM orders WHERE role = ? AND paid IS NULL AND placed > ?")
    .pluck()
    .get(player.id, seconds() - inSeconds.day)!;
  if (unpaid >= MOST_UNPAID) return undefined;
  const { lastInsertRowid } = database
    .prepare("INSERT INTO orders (role, goods, extra, placed) VALUES (?, ?, ?, ?)")
    .run(player.id, goods, choice, seconds());
  return Number(lastInsertRowid);
}

/** The order that he placed last, of those that wait to be paid. */
export const lastOrderOf = ({ world, id }: Player): number | undefined =>
  world.database
    .prepare<[number], number>("SELECT id FROM orders WHERE role = ? AND paid IS NULL ORDER BY placed DESC, id DESC")
    .pluck()
    .get(id);

/**
 * An order has been paid: the player gets what he bought, also when he is away. False for one that doesn't exist or was paid
 * before. It stays open when a feature fails, and when none sells these goods any more.
 */
export function payOrder(world: World, id: number): boolean {
  return world.change(() => {
    const order = world.database.prepare<[number], Order>("SELECT * FROM orders WHERE id = ? AND paid IS NULL").get(id);
    if (!order) return false;
    const player = world.player(order.role)!;
    const deal = findDeal(player, order.goods, order.extra);
    if (!deal) {
      console.error(`order ${id} was paid, but nobody sells ${order.goods}; it stays open`);
      return false;
    }
    world.database.prepare("UPDATE orders SET paid = ? WHERE id = ?").run(seconds(), id);
    deal.give();
    player.did("recharge", deal.goods.number("需要金额|needMoney") * YUAN);
    return true;
  });
}
