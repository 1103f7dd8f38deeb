/*
 * Runs orders from placing to payment against a small shop whose answers the tests steer through
 * two flags. An order is taken only while its deal is open, but a paid one is delivered
 * regardless, exactly once. The tables link a row of the recharge table to a shelf row by its
 * goods number, and the bag and mailbox show what arrived.
 */
import { expect, it, vi } from "vitest";
import { feature, payOrder, sells } from "#server/feature";
import { role } from "#server/features/role";
import { day, pass, startScreens } from "#test/kit/screens";
import { giveTables } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { mailbox } from "./letters";
import { placeOrder } from "./orders";

const [PACK, OLD_PACK, UNSOLD] = [7, 8, 9];
const SWORD = 710_001;

startScreens();
/**
 * Both flags are read when a deal is looked up or given, so a test can flip them between two
 * calls.
 */
let isOpen = true;
let isBroken = false;
const recharged = vi.fn();
const shop = sells({
  table: "mydb_packs",
  goods: "goods",
  // The choice multiplies the row's count: with count 2, choice "2" gives 4 swords, and an empty
  // choice counts as 1.
  things: (_, row, choice) => [{ type: SWORD, value: row.number("count") * Number(choice || 1) }],
  name: "name",
  isOpen: () => isOpen,
  sold() {
    if (isBroken) throw new Error("the shop is broken");
  },
});
const server = joinWorld(
  role,
  feature({ shop, hears: (_, { name, count }) => void (name === "recharge" && recharged(count)) }),
);
const { world } = server;
giveTables(
  {
    name: "mydb_recharge_tbl",
    headings: ["编号|id", "需要金额|needMoney"],
    records: [PACK, OLD_PACK, UNSOLD].map(id => [String(id), "6"]),
  },
  { name: "mydb_packs", headings: ["goods", "count", "name"], records: [[String(PACK), "2", "剑匣"]] },
);

const order = (goods: number, choice?: string) => world.change(() => placeOrder(server.player, goods, choice));
const swords = () => server.player.bag.count(SWORD);

it("takes orders only for what the player can buy now, and an open one only once", () => {
  // 9 has a recharge row but no shelf row, and 99 has neither.
  expect([order(UNSOLD), order(99)]).toEqual([undefined, undefined]);
  const first = order(PACK)!;
  expect([order(PACK), order(PACK, "2")]).toEqual([first, first + 1]);
  isOpen = false;
  expect(order(PACK)).toBeUndefined();
  // what was paid comes all the same, once
  expect([payOrder(world, first), payOrder(world, first), swords()]).toEqual([true, false, 2]);
  // 6 yuan count 60; the second payment found no unpaid order and so raised no deed.
  expect(recharged.mock.calls).toEqual([[60]]);
  isOpen = true;
  expect(order(PACK)).toBe(first + 2);
});

it("keeps each order that somebody may still pay, and takes no endless number of them", () => {
  expect(order(PACK, "1".repeat(1000))).toBeUndefined();
  const orders = Array.from({ length: 101 }, (_, index) => order(PACK, String(index + 1)));
  expect([orders.filter(Boolean).length, orders[100]]).toEqual([100, undefined]);
  expect(payOrder(world, orders[0]!)).toBe(true);
  // After two days the unpaid orders no longer count towards the daily hundred, yet they can still
  // be paid.
  pass(2 * day);
  expect(order(PACK, "101")).toBeDefined();
  expect(payOrder(world, orders[1]!)).toBe(true);
  pass(30 * day);
  // Old orders are deleted only when a new one is placed, so this call is what removes those of 32
  // days ago.
  order(PACK);
  expect(payOrder(world, orders[2]!)).toBe(false);
});

it("keeps a paid order open while nobody can give what it is for", () => {
  // Written straight into the table, since placeOrder refuses goods that no shop sells.
  const unsold = Number(
    world.database
      .prepare("INSERT INTO orders (role, goods, extra, placed) VALUES (?, ?, '', 0)")
      .run(server.player.id, UNSOLD).lastInsertRowid,
  );
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  expect([payOrder(world, unsold), error.mock.calls.length]).toEqual([false, 1]);
  giveTables({ name: "mydb_packs", headings: ["goods", "count", "name"], records: [[String(UNSOLD), "1", "剑匣"]] });
  isBroken = true;
  // The shop fails after the order was marked as paid. That the next payment succeeds shows that
  // the mark was undone with the change.
  expect(() => payOrder(world, unsold)).toThrow("broken");
  isBroken = false;
  const before = swords();
  expect([payOrder(world, unsold), swords() - before]).toEqual([true, 1]);
});

it("sends what finds no room by mail", () => {
  server.change(({ bag }) => bag.add(SWORD, bag.cells - bag.all.length));
  const before = swords();
  server.buy(PACK);
  expect(swords()).toBe(before);
  expect(mailbox.of(server.player).letters.at(-1)).toMatchObject({
    title: "剑匣",
    things: [{ type: SWORD, value: 2 }],
  });
});
