/*
 * Dresses a hero in equipment, fates, stones and curios, sends him through the requests that
 * consume or change him, and compares the ids of what he wore with what lies in the bags
 * afterwards. The first test covers the ways in which everything must come back, the second a swap
 * in which the new hero keeps it on, and the third refusals for lack of room. Each test gets a
 * fresh player from beforeEach, and the helpers read that shared player variable.
 */
import { beforeEach, expect, test } from "vitest";
import { pbHeroResolve, pbRebornHero, pbSacrificeHero } from "#messages/codes";
import { type Hero, type Player, WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import { heroTrade } from "#server/features/activities/exchanges/heroTrade";
import { yinYang } from "#server/features/activities/exchanges/yinYang";
import { conversion } from "#server/features/altar/conversion";
import { addCurios, type Curio, curiosOf } from "#server/features/curios/curioBag";
import { curios } from "#server/features/curios/curios";
import { addFate, type Fate, fateBag, fates, removeFates } from "#server/features/fates/fates";
import type { Stone } from "#server/features/stones/stoneBook";
import { makeStone, kept as stoneBag, stones } from "#server/features/stones/stones";
import { mailbox } from "#server/world/letters";
import { heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { artifacts } from "./artifacts";

// However a hero goes or becomes another one, what he wears is there afterwards, and nothing of it twice.

/** Any two fates, a divine stone, and curios that lie on a grid and in a cabinet. */
const [fateKinds, stoneKind, curioKind, redCurio] = [[600014, 600104], 800005, 733114, 733411];

startScreens();
const server = joinWorld(
  ...[...heroFeatures, artifacts, fates, stones, curios],
  ...[conversion, activities, heroTrade, yinYang],
);
const { world } = server;
/**
 * One piece of equipment for each slot from 0 to 9, the first that the table has. The ten items
 * expected below come from here, and inBags knows equipment by this list.
 */
const pieces = Array.from({ length: 10 }, (_, slot) =>
  world.tables
    .get("mydb_item_equip_tbl")
    .rows.find(row => row.number("装备部位") === slot)!
    .number("物品编号"),
);

let neighbour: Neighbour;
let player: Player;
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  raiseCrystal(player);
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 100);
    player.wallet.set(WealthType.GOLD, 10_000_000);
    player.wallet.set(WealthType.YB, 10_000);
    for (const item of [702018, 702104, 207014, 701015]) player.bag.add(item, 500);
  });
});

const enlist = (template: number, more?: Partial<Hero>): Hero => world.change(() => player.heroes.add(template, more));

/** A hero who wears something in every place that there is. */
function dress(template: number): Hero {
  const hero = enlist(template, { lev: 240, mingwen: 1 });
  world.change(() => {
    // Each piece goes through the bag to become a real item with an id of its own. It is then
    // taken out and put on as a copy, with its count set to 1 again, so that it doesn't exist in
    // both places.
    const worn = pieces.map(piece => {
      player.bag.add(piece, 1, { endtime: 0 });
      const item = player.bag.all.at(-1)!;
      player.bag.remove(item);
      return { ...item, dwCount: 1 };
    });
    const fates = fateKinds.map((kind, cellIndex) => ({ ...addFate(player, kind), cellIndex }));
    // The fates were put on as copies, so the originals have to leave the bag; otherwise they
    // would count as returned before anything has happened.
    removeFates(player, [...fateBag(player)]);
    const amulets = [0, 1].map(pos => ({ ...makeStone(player, stoneKind), pos }));
    Object.assign(hero, { worn, fates, amulets });
    // Curios stay in one list whether they are worn or not; what ties them to a hero is his
    // cardonlyid. That is why wornBy and inBags both read curiosOf and differ only in that field.
    const [carried, stored] = [curioKind, redCurio].flatMap(kind => addCurios(player, kind));
    Object.assign(carried, { cardonlyid: hero.cardonlyid, posx: 0, posy: 0 });
    Object.assign(stored, { cardonlyid: hero.cardonlyid, posx: 0, posy: -1 });
  });
  return hero;
}

interface Things {
  items: number[];
  fates: number[];
  stones: number[];
  curios: number[];
}

/**
 * Things may come back in another order, so both sides are sorted before they are compared. The
 * comparison is numeric because the default one goes by text and would put 10 before 9.
 */
const inOrder = (things: Things): Things => ({
  items: things.items.toSorted((a, b) => a - b),
  fates: things.fates.toSorted((a, b) => a - b),
  stones: things.stones.toSorted((a, b) => a - b),
  curios: things.curios.toSorted((a, b) => a - b),
});

/** The ids of what a hero wears. */
const wornBy = ({ cardonlyid, worn = [], fates = [], amulets = [] }: Hero): Things =>
  inOrder({
    items: worn.map(({ i64ItemID }) => i64ItemID),
    fates: (fates as Fate[]).map(({ onlyId }) => onlyId),
    stones: (amulets as Stone[]).map(({ onlyid }) => onlyid),
    curios: curiosOf(player).flatMap((curio: Curio) => (curio.cardonlyid === cardonlyid ? curio.onlyid : [])),
  });

/** The ids of what lies in the bags and could be worn. */
const inBags = (): Things =>
  inOrder({
    items: player.bag.all.flatMap(({ i64ItemID, dwBaseID }) => (pieces.includes(dwBaseID) ? i64ItemID : [])),
    fates: fateBag(player).map(({ onlyId }) => onlyId),
    stones: stoneBag.of(player).bag.map(({ onlyid }) => onlyid),
    curios: curiosOf(player).flatMap(({ cardonlyid, onlyid }) => (cardonlyid ? [] : onlyid)),
  });

const nothing: Things = { items: [], fates: [], stones: [], curios: [] };

type Way = [name: string, template: number, go: (hero: Hero) => void];

const ask = <Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>) => neighbour.ask(id, body);

test.each<Way>([
  ["is sacrificed", 10309, ({ cardonlyid }) => ask("3.79", { cardonlyid: [cardonlyid] })],
  ["is split", 10305, ({ cardonlyid }) => ask("3.187", { cardonlyid })],
  ["is turned back", 10310, ({ cardonlyid }) => ask("3.130", { cardonlyid })],
  [
    "pays for another one's star",
    10308,
    ({ cardonlyid }) => {
      // Here the dressed hero is the price: he is handed over for a star task of another hero, who
      // is enlisted on the spot.
      const other = enlist(10312);
      ask("3.55", { taskID: 1031202, onlyID: other.cardonlyid, Parm2OnlyId: [cardonlyid] });
    },
  ],
  [
    "is converted",
    10305,
    ({ cardonlyid }) => {
      // The conversion takes two requests: the first names the hero, the second accepts the
      // outcome with issave.
      ask("3.102", { cardonlyid });
      ask("3.102", { issave: true });
    },
  ],
  [
    "goes for somebody else",
    10305,
    ({ cardonlyid }) => {
      // The activity is started before the request that belongs to it, and the hero to be had in
      // exchange is enlisted while the request is being put together.
      startActivity(world, 2095);
      ask("28.123", { cardonlyidone: cardonlyid, cardonlyidtwo: enlist(20305).cardonlyid, type: 1 });
    },
  ],
  [
    "turns with the sun and the moon",
    50305,
    ({ cardonlyid }) => {
      startActivity(world, 2062);
      ask("28.81", { cardonlyid });
      ask("28.81", { issave: true });
    },
  ],
])("what a hero wears comes back once when he %s", (_, template, go) => {
  const hero = dress(template);
  const before = wornBy(hero);
  // Makes sure that the hero really wears something of each sort. With nothing on him, the
  // comparisons below would hold without proving anything.
  expect([before.items, before.fates, before.stones, before.curios].map(({ length }) => length)).toEqual([10, 2, 2, 2]);
  neighbour.hear();
  go(hero);
  // Covers both outcomes: a hero who is gone gives undefined, and one who has changed gives
  // another cardid. The messages heard since the request are shown if it fails, as they hold the
  // refusal code.
  expect(player.heroes.find(hero.cardonlyid)?.cardid, JSON.stringify(neighbour.hear())).not.toBe(template);
  // Equal lists of ids show a lost piece as well as a doubled one, since a second copy would make
  // the list longer.
  expect(inBags()).toEqual(before);
  for (const other of player.heroes.all) expect(wornBy(other)).toEqual(nothing);
});

test("whoever comes in a hero's place wears what that one wore", () => {
  const hero = dress(10306);
  const before = wornBy(hero);
  const copies = [enlist(10405), enlist(10405)].map(({ cardonlyid }) => cardonlyid);
  ask("2.127", { srconlyid: hero.cardonlyid, itemcards: copies });
  expect(neighbour.hear().at(-1)).toEqual(["2.128", { thecode: 0 }]);
  // The replacement is found at the end of the hero list. He has the copies' family at the old
  // hero's star, 10406 for 10306, and the empty bags show that nothing was taken off on the way.
  const next = player.heroes.all.at(-1)!;
  expect([next.cardid, wornBy(next), inBags()]).toEqual([10406, before, nothing]);
});

test.each<[name: string, request: "3.79" | "3.187" | "3.129", code: number]>([
  ["a sacrifice", "3.79", pbSacrificeHero.EC_FULL],
  ["a split", "3.187", pbHeroResolve.EC_FULL],
  ["a rebirth", "3.129", pbRebornHero.EC_FULL],
])("%s is refused when its returns find no room, and nothing comes by mail", (_, request, code) => {
  const hero = enlist(10305, { lev: 61, insqua: 6, task: 0 });
  // Fills the free cells to the last: with 100 cells and 4 in use, 96 pieces are added. This
  // relies on each piece taking a cell of its own.
  world.change(() => player.bag.add(pieces[0], player.bag.cells - player.bag.all.length));
  neighbour.hear();
  // A sacrifice takes a list of heroes and the other two a single id, so the body depends on the
  // request, which the cast hides from the type check.
  const go = () => ask(request, { cardonlyid: request === "3.79" ? [hero.cardonlyid] : hero.cardonlyid } as never);
  go();
  // The refusal has to be the one message heard; any news of a changed hero or bag would break the
  // equality.
  expect(neighbour.hear()).toEqual([["2.6", expect.objectContaining({ code })]]);
  expect([player.heroes.find(hero.cardonlyid), mailbox.of(player).letters]).toMatchObject([{ lev: 61 }, []]);
  // With pieces taken out of the bag the same request is sent again, which shows that the lack of
  // room was what stopped it.
  world.change(() => player.bag.take(pieces[0], 20));
  go();
  expect([player.heroes.find(hero.cardonlyid)?.lev, mailbox.of(player).letters]).not.toEqual([61, []]);
});
