import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { deflateSync } from "node:zlib";
import { expect, it } from "vitest";
import { writePack } from "#client/game/resource/format/pack";
import { feature, type Player, WealthType } from "#server/feature";
import { openDatabase } from "../database";
import { Features } from "./features";
import { payOrder, placeOrder, type Seller } from "./orders";
import { Tables } from "./tables";
import { World } from "./World";

const goods = { name: "mydb_recharge_tbl", headings: ["编号", "获得元宝"], records: [["7", "60"]] };
const tables = join(mkdtempSync(join(tmpdir(), "tables-")), "templates");
writeFileSync(tables, deflateSync(writePack([goods])._byteView_));

let isClosed = false;
const seller: Seller = {
  paid(player, goods, extra) {
    player.wallet.add(WealthType.YB, goods.number("获得元宝") * Number(extra));
    if (isClosed) throw new Error("the shop is closed");
  },
};

it("gives what was paid for once, whole, and also to a player who is away", () => {
  const world = new World(openDatabase(":memory:"), new Tables(tables), new Features([feature(seller)]));
  const { id } = world.createRole("g1", "s1.晨星", 1)!;
  const ask = <Value>(question: (player: Player) => Value): Value => world.change(() => question(world.player(id)!));
  const ingots = (): number => ask(player => player.wallet.get(WealthType.YB));

  expect(ask(player => placeOrder(player, 8))).toBeUndefined();
  const order = ask(player => placeOrder(player, 7, "2"))!;
  expect(ingots()).toBe(0);
  isClosed = true;
  expect(() => payOrder(world, order)).toThrow("closed");
  expect(ingots()).toBe(0);
  isClosed = false;
  expect([payOrder(world, order), ingots()]).toEqual([true, 120]);
  expect([payOrder(world, order), payOrder(world, 99), ingots()]).toEqual([false, false, 120]);
});
