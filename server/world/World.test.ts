import { mkdtempSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { deflateSync } from "node:zlib";
import { beforeEach, expect, it, vi } from "vitest";
import { writePack } from "#client/game/resource/format/pack";
import { dailyRecord, feature, ok, type Player, record, refuse, refuseBy, WealthType } from "#server/feature";
import { openDatabase } from "../database";
import { bag, fragments } from "../features/bag";
import type { Connection } from "../socket/Connection";
import { Failure, GameServer } from "../socket/GameServer";
import { Features } from "./features";
import { Tables } from "./tables";
import { World } from "./World";

const GOLD = 701001;
const EXP = 701003;
const HERB = 5001;
const SWORD = 5002;
const FRAGMENT = 5003;

/**
 * Herbs stack to 10 and swords not at all, which the counts below rely on. Level 3 needs a row
 * although it asks for nothing: `expAt` gives 0 for a level without a successor, so without that
 * row level 2 would be the last.
 */
const pack = writePack([
  {
    name: "mydb_item_base_tbl_utf8",
    headings: ["物品编号", "类型", "最大叠加数量"],
    records: [
      [`${HERB}`, "2", "10"],
      [`${SWORD}`, "1", "1"],
      [`${FRAGMENT}`, "19", "999"],
    ],
  },
  {
    name: "mydb_ziyuanmeiju_tbl",
    headings: ["ID", "对应物品", "VCT"],
    records: [
      ["1", `${GOLD}`, `${WealthType.GOLD}`],
      ["3", `${EXP}`, `${WealthType.CUR_EXP}`],
    ],
  },
  {
    name: "mydb_exp_tbl",
    headings: ["索引", "升级所需经验"],
    records: [
      ["1", "100"],
      ["2", "200"],
      ["3", "0"],
    ],
  },
]);
const tables = join(mkdtempSync(join(tmpdir(), "tables-")), "templates");
writeFileSync(tables, deflateSync(pack._byteView_));

/**
 * Counts calls of the shop and of the broken feature, to show whether a change that ended badly
 * was undone.
 */
const visits = record("visits", () => ({ count: 0 }));
const tries = dailyRecord("tries", () => ({ used: 0 }));

/** Sells swords, and has a request for every way in which one can end. */
const shop = feature({
  "3.105"(player, { itemOnlyIds }) {
    // Counted before anything can be refused, so a count that stays 0 proves the rollback.
    visits.of(player).count++;
    // An unknown id refuses the request after earlier items are already gone, which leaves a
    // half-done change to undo.
    for (const id of itemOnlyIds) player.bag.remove(player.bag.find(id) ?? refuse(1));
    player.wallet.add(WealthType.GOLD, 50 * itemOnlyIds.length);
    return ok;
  },
  "3.8"(player, { items }) {
    for (const { i64id, itemnum } of items) {
      // This refusal answers with a body of the request's own message, where `refuse` leads to the
      // generic "2.6".
      const item = player.bag.find(i64id) ?? refuseBy("3.8", { thecode: 4 });
      // The count goes on unchecked here; `remove` throws on a negative one before anything moves.
      player.bag.move(item, itemnum, player.warehouse);
    }
    player.send("3.8", { items });
  },
});

let world: World;
let player: Player;
let sent: [string, object][];
let connection: Connection;

beforeEach(() => {
  world = new World(openDatabase(":memory:"), new Tables(tables), new Features([bag, shop]));
  sent = [];
  // `pack` keeps id and body as a plain pair, so tests compare messages before any encoding.
  connection = {
    pack: (id: string, body: object) => [id, body],
    write: (frame: unknown) => sent.push(frame as [string, object]),
    send: () => {},
  } as Partial<Record<keyof Connection, unknown>> as Connection;
  new GameServer(world).enter(world.createRole("g1", "s1.晨星", 1)!, connection);
  [player] = world.online;
});

/** Sends a request and gives what comes back. */
function ask<Id extends string>(id: Id, request: netData.Request<Id>): [string, object][] {
  // Empties the array in place and hands out that same array, so a result has to be compared
  // before the next `ask`.
  sent.length = 0;
  connection.onRequest(id, request);
  return sent;
}

/**
 * Gives no reason to `gain`, so things without room would go by mail instead of being refused.
 */
const give = (type: number, value: number) => world.change(() => player.gain([{ type, value }]));

it("stacks items, and takes them from the smallest stacks", () => {
  give(HERB, 25);
  expect(player.bag.all.map(item => item.dwCount)).toEqual([10, 10, 5]);
  // The stack of 5 is filled up first, and the 2 left over start a new one.
  give(HERB, 7);
  expect(player.bag.all.map(item => item.dwCount)).toEqual([10, 10, 10, 2]);
  // The stack of 2 goes entirely, then 3 come from the first of the full ones, as the sort keeps
  // equal stacks in order.
  world.change(() => player.pay([{ type: HERB, value: 5 }], 1));
  expect(player.bag.all.map(item => item.dwCount)).toEqual([7, 10, 10]);
  expect(sent.slice(-2)).toEqual([
    ["3.1", { btPosition: 3, i64Id: 4 }],
    ["3.2", { btPosition: 3, item: expect.objectContaining({ dwBaseID: HERB, dwCount: 7 }) }],
  ]);
  const free = player.bag.cells - 3;
  expect(player.bag.fits([{ type: SWORD, value: free }])).toBe(true);
  expect(player.bag.fits([{ type: SWORD, value: free + 1 }])).toBe(false);
  // The stack of 7 still holds 3, and each free cell holds 10. With 197 free cells that makes
  // 1973.
  const herbs = 10 * free + 3;
  expect(player.bag.fits([{ type: HERB, value: herbs }])).toBe(true);
  expect(player.bag.fits([{ type: HERB, value: herbs + 1 }])).toBe(false);
  // Either half would fit alone. Only because `fits` adds up pairs of one type first does it see
  // one herb too many.
  expect(player.bag.fits(Array(2).fill({ type: HERB, value: (herbs + 1) / 2 }))).toBe(false);
});

it("has room for currencies, fragments and what a stack still holds when the bag is overfull", () => {
  world.change(() => {
    // `add` doesn't look at the number of cells, so this leaves the bag overfull.
    player.bag.add(SWORD, player.bag.cells + 20);
    player.bag.add(HERB, 9);
  });
  // No new cell is needed: the stack of 9 takes the herb, and the others go elsewhere. `fits` must
  // accept a need of 0 by itself, since the free cells are below 0 here.
  world.change(() =>
    player.gain(
      [GOLD, FRAGMENT, HERB].map(type => ({ type, value: 1 })),
      1,
    ),
  );
  expect([player.bag.count(HERB), player.bag.fits([{ type: HERB, value: 1 }])]).toEqual([10, false]);
});

it("shows together what a player has got, a currency as the item that stands for it", () => {
  // Type 1 is a row of the currency table and turns into `GOLD`, so 5 and 3 are shown as one entry
  // of 8.
  world.change(() => player.show([{ type: 1, value: 5 }, { type: HERB, value: 2 }, { type: GOLD, value: 3 }])); // biome-ignore format: one show
  const infos = [
    { itemid: GOLD, itemcount: 8 },
    { itemid: HERB, itemcount: 2 },
  ];
  expect(sent.at(-1)).toEqual(["28.43", { infos }]);
});

it("tells of small rewards in passing, and currencies tell of themselves", () => {
  const things = [GOLD, HERB].map(type => ({ type, value: 2 }));
  world.change(() => player.rewardInPassing(things));
  const infos = [{ itemid: HERB, itemcount: 2 }];
  expect(sent.filter(([id]) => id === "28.43").at(-1)).toEqual(["28.43", { infos, inPassing: true }]);
});

it("puts currencies into the wallet, experience into levels and fragments aside", () => {
  const gold = player.wallet.get(WealthType.GOLD);
  give(GOLD, 30);
  // Compares everything sent since the set-up, so entering must not send anything by itself.
  expect(sent).toEqual([["2.2", { type: WealthType.GOLD, changed: 30, finalValue: gold + 30 }]]);
  // Level 1 uses up 100 and level 2 uses 200; the last 50 stay, as level 3 asks for nothing more.
  give(EXP, 350);
  expect([player.level, player.wallet.get(WealthType.CUR_EXP)]).toEqual([3, 50]);
  give(FRAGMENT, 3);
  expect(fragments.of(player)).toEqual({ [FRAGMENT]: 3 });
  expect(player.bag.all).toEqual([]);
});

it("keeps a request whole: a refusal leaves nothing behind, not even a message", () => {
  give(SWORD, 2);
  const [{ i64ItemID: first }, { i64ItemID: second }] = player.bag.all;
  const gold = player.wallet.get(WealthType.GOLD);
  // The first sword was already removed when 99 was refused, yet its "3.1" must not go out.
  expect(ask("3.105", { itemOnlyIds: [first, 99] })).toEqual([["2.6", { maincmd: 3, subcmd: 105, code: 1 }]]);
  expect([player.bag.all.length, player.wallet.get(WealthType.GOLD), visits.of(player).count]).toEqual([2, gold, 0]);
  expect(ask("3.105", { itemOnlyIds: [first, second] }).map(([id]) => id)).toEqual(["3.1", "3.1", "2.2", "2.6"]);
  expect([player.bag.all.length, player.wallet.get(WealthType.GOLD), visits.of(player).count]).toEqual([
    0,
    gold + 100,
    1,
  ]);
});

it("names the features that answer the same", () => {
  const other = feature({ "3.8": () => ok, "3.9": () => ok });
  // Features passed as a list are named by the requests they answer, those passed as an object by
  // their keys.
  expect(() => new Features([bag, shop, other])).toThrow('"3.8": the one with 3.105, 3.8 and the one with 3.8, 3.9');
  expect(() => new Features({ "shop.ts: shop": shop, "vault.ts: vault": other })).toThrow(
    '"3.8": shop.ts: shop and vault.ts: vault',
  );
});

it("tells who comes in what all features know, also when one of them fails", () => {
  vi.spyOn(console, "error").mockReturnValue();
  const greeter = (words: string) => feature({ enter: player => player.send("26.5", { szBuf: words }) });
  const broken = feature({
    enter(player) {
      visits.of(player).count++;
      throw new Error("no words");
    },
  });
  const features = new Features([greeter("one"), broken, greeter("two")]);
  world = new World(openDatabase(":memory:"), new Tables(tables), features);
  new GameServer(world).enter(world.createRole("g1", "s1.晨星", 1)!, connection);
  // The middle "2.6" stands for the broken feature; the one after it still greets.
  expect(ask("2.5", {}).map(([id, body]) => [id, (body as { szBuf?: string }).szBuf])).toEqual([
    ["26.5", "one"],
    ["2.6", undefined],
    ["26.5", "two"],
  ]);
  // What the broken feature wrote before it threw is undone, without harm to the others.
  expect(visits.of(world.online[0]).count).toBe(0);
});

it("moves items with what is special about them, and never a count below zero", () => {
  vi.spyOn(console, "error").mockReturnValue();
  world.change(() => player.bag.add(SWORD, 1, { gemstoneID: 7 }));
  give(HERB, 4);
  const [sword, herbs] = player.bag.all.map(item => item.i64ItemID);
  expect(ask("3.8", { items: [{ i64id: 99, itemnum: 1 }] })).toEqual([["3.8", { thecode: 4 }]]);
  // An error that is no refusal comes back as a generic result with `SERVER_ERROR`.
  expect(ask("3.8", { items: [{ i64id: herbs, itemnum: -4 }] })).toEqual([
    ["2.6", { maincmd: 3, subcmd: 8, code: Failure.SERVER_ERROR }],
  ]);
  // The traits travel with the sword because `move` hands them to `add`; herbs are plain and go as
  // a mere count.
  ask("3.8", { items: [{ i64id: sword, itemnum: 1 }, { i64id: herbs, itemnum: 1 }] }); // biome-ignore format: one request
  expect(player.warehouse.all).toMatchObject([{ gemstoneID: 7 }, { dwBaseID: HERB, dwCount: 1 }]);
  expect(player.bag.count(HERB)).toBe(3);
});

it("spends plain things only, and never the one that grows", () => {
  world.change(() => {
    for (const item of [...player.bag.all]) player.bag.remove(item);
    player.bag.add(SWORD, 1, { gemstoneID: 7 });
    player.bag.add(SWORD, 2);
  });
  const [worked, growing, spare] = player.bag.all;
  const take = (count: number) => world.change(() => player.bag.take(SWORD, count, growing));
  // Runs from left to right: without `growing` one plain sword is left, so taking 2 fails and
  // takes nothing, and taking 1 then succeeds.
  expect([player.bag.spare(SWORD), take(2), take(1)]).toEqual([2, false, true]);
  expect(player.bag.all).toEqual([worked, growing]);
  expect(player.bag.all).not.toContain(spare);
  // Two swords are in the bag, but the one with a gemstone doesn't count towards a price.
  expect(player.has([{ type: SWORD, value: 2 }])).toBe(false);
});

it("reaches players who are away, and starts daily records anew", () => {
  // Only `Date` is faked, one minute before midnight, so real timers go on working.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2030, 0, 1, 23, 59) });
  const { id } = world.createRole("g2", "s1.远行", 0)!;
  // This role never entered, so he has no connection. Each change looks him up again by id.
  world.change(() => world.player(id)!.wallet.add(WealthType.YB, 5));
  world.change(() => tries.of(world.player(id)!).used++);
  const look = () =>
    world.change(() => [world.player(id)!.wallet.get(WealthType.YB), tries.of(world.player(id)!).used]);
  expect(look()).toEqual([5, 1]);
  vi.setSystemTime(new Date(2030, 0, 2));
  // Past midnight the daily record is back at its start, while the wallet keeps its 5.
  expect(look()).toEqual([5, 0]);
  vi.useRealTimers();
});

it("refuses to change somebody through what was kept of him while he is away", () => {
  const { id } = world.createRole("g3", "s1.故人", 0)!;
  // Carries the player object out of the change that found him, which is what the next use must
  // refuse.
  const kept = world.change(() => world.player(id)!);
  world.change(() => world.player(id)!.wallet.add(WealthType.YB, 5));
  expect(() => world.change(() => kept.wallet.add(WealthType.YB, 1))).toThrow("find him anew");
  // Still 5: the refused change added nothing.
  expect(world.change(() => world.player(id)!.wallet.get(WealthType.YB))).toBe(5);
});
