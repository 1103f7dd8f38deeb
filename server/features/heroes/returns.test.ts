/*
 * Builds one well-equipped hero on a test server and gives him up or sets him back in five ways.
 * Before each request the client's own rules work out, from the client's own card, the list that
 * the screen would show; the request is then sent and the real change in the player's belongings
 * must equal that list. Gains and losses that the rule leaves out, such as prices and worn gear,
 * are added by hand. The expected list has to be made before the request, because the request
 * changes or removes the card.
 */
import { beforeEach, expect, test } from "vitest";
import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import * as rules from "#client/gamePlay/rules/heroReturns";
import { rollBack, sacrifice } from "#client/gamePlay/rules/heroTables";
import { type Hero, HeroBook, WealthType } from "#server/feature";
import "#sys/Managers/card/cardBase/CardBagManager";
import { CardTool } from "#sys/Managers/card/cardBase/CardTool";
import { investmentOf, itemsOf } from "#sys/Managers/card/cardBase/investments";
import "#sys/Managers/card/format/CardFormatManager";
import { changesOf, inOrder } from "#test/kit/belongings";
import { heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { ask, standIn, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";

// What a player gets is compared with what his screens promise him: the lists that the client makes of its own data.

const [sword, armour, heroItem] = [710001, 710002, 708103];

startScreens();
const server = joinWorld(...heroFeatures);
const { player, world } = server;
raiseCrystal(player);
const book = HeroBook.of(world.tables);

const slotOf = (item: number): number => world.tables.get("mydb_item_equip_tbl").find(item)!.number("装备部位");
// the client has no manager of its own for what heroes wear in this test
standIn({
  cardEquipManager: {
    // The slot is not stored with the worn thing but looked up in the item table. A free slot
    // gives undefined.
    getEquip(heroId: number, slot: number) {
      const item = player.heroes.find(heroId)?.worn?.find(({ dwBaseID }) => slotOf(dwBaseID) === slot);
      return item && { dwBaseId: item.dwBaseID };
    },
  },
});

let id: number;
/**
 * Looked up anew at each call, since `beforeEach` replaces the hero and with him the id.
 */
const hero = (): Hero => player.heroes.find(id)!;
const investment = () => investmentOf(CardTool.getCard(id)!);
/**
 * Telling the hero after the change brings the client's card up to date too; otherwise
 * `investment` would still count the old form.
 */
const become = (more: Partial<Hero>) => server.change(({ heroes }) => heroes.tell(Object.assign(hero(), more)));

/** The hero has levels and ranks, wears something, has learned a skill and done three of his star tasks. */
beforeEach(() => {
  server.change(({ heroes, wallet, bag }) => {
    heroes.remove(heroes.all);
    // The loop runs over a copy, so that removing things can't disturb it.
    for (const item of [...bag.all]) bag.remove(item);
    wallet.set(WealthType.LEVEL, 60);
    wallet.set(WealthType.GOLD, 10_000_000);
    wallet.set(WealthType.YB, 1000);
    id = heroes.add(10310, { lev: 205, insqua: 6 }).cardonlyid;
  });
  server.give(`702111_30|702112_30|702105_50|${sword}_1|${armour}_1|706161_2|${heroItem}_1`);
  for (const { i64ItemID } of player.bag.all.filter(({ dwBaseID }) => dwBaseID === sword || dwBaseID === armour))
    ask("3.6", { i64WearId: i64ItemID, cardonlyid: id });
  ask("3.97", { cardonlyid: id, pos: 0, skillid: 109101 });
  ask("3.99", { cardonlyid: id, pos: 0 });
  // The hero who comes with `heroItem` is expected to have the next id after this one; the first
  // task uses him up.
  ask("3.55", { taskID: 1031001, onlyID: id, Parm1OnlyId: [id + 1] });
  ask("3.55", { taskID: 1031002, onlyID: id, Parm2Item: [706161, 706161] });
  // Ten of 702111 and ten of 702112, in turns, out of the thirty of each that were given.
  ask("3.55", { taskID: 1031004, onlyID: id, Parm3Item: Array.from({ length: 20 }, (_, i) => 702111 + (i % 2)) });
  // Each done task is a bit: tasks 1, 2 and 4 set the bits 0, 1 and 3, which makes 0b1011. If any
  // request above were refused, the tests would compare too little, so the result is checked here.
  expect(hero()).toMatchObject({ task: 0b1011, worn: [{}, {}], juexue: [{ lev: 2 }] });
  expect(player.heroes.all).toHaveLength(1);
});

/** What a request changes in everything that the player has. */
const changes = (request: () => void): Pair[] => changesOf(player, request);

const one = (type: number): Pair => ({ type, value: 1 });
const loss = (type: number, value = 1): Pair => ({ type, value: -value });
const firstLevel = book.level(book.constant(constants.KEPT_LEVEL));

test("a hero who pays for another gives back everything", () => {
  // In these tests the last digits of the template are the star, so this is the eight-star form.
  // Without task bits, no star tasks count for the returns.
  become({ cardid: 10308, task: 0 });
  const shown = rules.returnsOfUsedUp(investment(), itemsOf);
  // This rule lists the gear as well, so the comparison below doesn't add it. The check also makes
  // sure that the list isn't trivially short.
  expect(shown.map(({ type }) => type)).toEqual(expect.arrayContaining([sword, armour, 701001, 701013, 702101]));
  server.change(({ heroes }) => void heroes.add(10312));
  const other = player.heroes.all.at(-1)!.cardonlyid;
  const pay = () => ask("3.55", { taskID: 1031202, onlyID: other, Parm2OnlyId: [id] });
  expect(changes(pay)).toEqual(inOrder([...shown, loss(heroItem)]));
});

test("a sacrificed hero leaves what his star is worth, and what he wore", () => {
  become({ cardid: 10309 });
  // Row 9 belongs to the nine stars of template 10309.
  const row = world.tables.get("mydb_yingxiongxianji_tbl").find(9)!.as(sacrifice);
  const shown = rules.returnsOfSacrifice([{ hero: investment(), row }], firstLevel, itemsOf);
  const give = () => ask("3.79", { cardonlyid: [id] });
  // The rule for sacrifices leaves out what he wore, hence the sword and armour beside it.
  // `heroItem` is lost wherever the hero leaves, and is missing where he stays.
  expect(changes(give)).toEqual(inOrder([...shown, one(sword), one(armour), loss(heroItem)]));
  expect(CardTool.getCard(id)?.disposed).toBe(true);
});

test("a hero is split into fragments", () => {
  become({ cardid: 10305, task: 0 });
  const shown = rules.returnsOfResolve(investment(), player.heroes.formOf(hero()).resolveItem, itemsOf);
  const split = () => ask("3.187", { cardonlyid: id });
  expect(changes(split)).toEqual(inOrder([...shown, one(sword), one(armour), loss(heroItem)]));
  expect(shown[0]).toEqual({ type: 709103, value: 40 });
});

test("rebirth sets a hero back to the first level, three times a day", () => {
  const shown = rules.returnsOfRebirth(investment(), [], itemsOf);
  const rise = () => ask("3.129", { cardonlyid: id });
  // The 50 are the price, which is due because level 205 is not below the level where rebirth
  // begins to cost. No gear is added: he keeps wearing it.
  expect(changes(rise)).toEqual(inOrder([...shown, loss(701002, 50)]));
  expect(hero()).toMatchObject({ cardid: 10310, lev: 1, insqua: 0, task: 0b1011, worn: [{}, {}] });
  // The request above was the first of the day. The second and third go through and the fourth is
  // refused, so the level set last stays at 2.
  for (let i = 0; i < 3; i++) {
    become({ lev: 2 });
    rise();
  }
  expect(hero().lev).toBe(2);
});

test("a hero who is turned back to five stars gives back what led him further", () => {
  server.give("702104_9");
  const row = world.tables.get("mydb_yingxionghuitui_tbl").find(10)!.as(rollBack);
  // Stands in for the family that the server finds by the hero's sign: star 5 gives 10305.
  const family = { camp: 0, formOf: (star: number) => 10300 + star };
  const shown = rules.returnsOfRollBack(investment(), family, row, firstLevel, itemsOf);
  const turnBack = () => ask("3.130", { cardonlyid: id });
  expect(changes(turnBack)).toEqual(inOrder([...shown, loss(702104, row.needItem[0].value)]));
  expect(hero()).toMatchObject({ cardid: 10305, lev: 1, task: 0 });
  expect([hero().worn, hero().juexue, hero().seals]).toEqual([undefined, undefined, undefined]);
  // One of the six is the hero himself, turned back from 10310; the other five are copies that
  // came back.
  expect(player.heroes.all.map(({ cardid }) => cardid)).toEqual(Array(6).fill(10305));
});
