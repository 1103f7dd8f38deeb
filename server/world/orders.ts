import { seconds } from "./clock";
import type { Player } from "./Player";
import type { Row } from "./tables";
import type { World } from "./World";

/** What a feature does that sells something for money. */
export interface Seller {
  /** Gives a player what he has paid for: a row of the recharge table, and what the page said besides, such as his choice. */
  paid(player: Player, goods: Row, extra: string): void;
}

interface Order {
  role: number;
  goods: number;
  extra: string;
}

const findGoods = ({ tables }: World, id: number): Row | undefined => tables.get("mydb_recharge_tbl").find(id);

/** Keeps what a player wants to buy for money, until it is paid. Gives the order's number; nothing for unknown goods. */
export function placeOrder(player: Player, goods: number, extra = ""): number | undefined {
  if (!findGoods(player.world, goods)) return undefined;
  const { lastInsertRowid } = player.world.database
    .prepare("INSERT INTO orders (role, goods, extra, placed) VALUES (?, ?, ?, ?)")
    .run(player.id, goods, extra, seconds());
  return Number(lastInsertRowid);
}

/**
 * An order has been paid: the player gets what he bought, also when he is away. False for one that doesn't exist or was paid
 * before. When a feature fails, the order stays open.
 */
export function payOrder(world: World, id: number): boolean {
  return world.change(() => {
    const order = world.database
      .prepare<[number, number], Order>("UPDATE orders SET paid = ? WHERE id = ? AND paid IS NULL RETURNING *")
      .get(seconds(), id);
    if (!order) return false;
    const goods = findGoods(world, order.goods);
    if (!goods) throw new Error(`order ${id} is for goods that are not sold any more`);
    const player = world.player(order.role)!;
    for (const feature of world.features) feature.paid?.(player, goods, order.extra);
    return true;
  });
}
