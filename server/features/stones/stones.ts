import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { stoneAttributes } from "#client/gamePlay/rules/stones";
import { pbTakeoffAmuletRet, pbWearAmuletRet } from "#messages/codes";
import { feature, type Hero, type Player, record, refuseBy, WealthType } from "#server/feature";
import {
  asAttributes,
  asSkills,
  findKind,
  levelsOf,
  rollAttributes,
  rollRefinement,
  rollSkills,
  type Stone,
  stateOf,
} from "./stoneBook";

/** The type of stones in the item table: whoever gets such an item gets the stone. */
const STONE = 20;
const bagSize = 200;
/** The type of stones' places in the table of places. */
const stonePlaces = 1;

/** The bag, and how many re-rolls of each tier count toward a great one. */
export const kept = record("stones", () => ({ bag: [] as Stone[], rolls: {} as Record<number, number> }));

// ---- the bag

export const freeCells = (player: Player): number => bagSize - kept.of(player).bag.length;

const tellChange = (player: Player, changed: readonly Stone[], isadd: boolean): void =>
  player.send("3.73", { changed: [...changed], isadd });

/** A new stone with what chance gives it. */
export function makeStone(player: Player, baseid: number, skills?: readonly Pair[]): Stone {
  const { world } = player;
  const kind = findKind(world, baseid);
  if (!kind) throw new Error(`no divine stone ${baseid}`);
  const attrs = asAttributes(rollAttributes(kind));
  const attrsPlus = asAttributes(rollRefinement(kind));
  const first = { attrs, skills: asSkills(skills ?? rollSkills(world, kind)), attrsPlus };
  return { onlyid: world.newId(), baseid, pos: 0, exp: 0, lev: 0, dattrs: [first] };
}

/** Puts stones into the bag. Nothing is lost when it is full: whoever wants to refuse asks `freeCells` before. */
export function addStones(player: Player, stones: readonly Stone[]): void {
  if (!stones.length) return;
  kept.of(player).bag.push(...stones);
  tellChange(player, stones, true);
}

/** Takes stones out of the bag. */
export function removeStones(player: Player, stones: readonly Stone[]): void {
  const own = kept.of(player);
  own.bag = own.bag.filter(stone => !stones.includes(stone));
  tellChange(player, stones, false);
}

export const findInBag = (player: Player, id: number): Stone | undefined =>
  kept.of(player).bag.find(({ onlyid }) => onlyid === id);

/** Stones that an ordinary bag still holds from before they had one of their own. */
function bringHome(player: Player): void {
  const rows = player.world.tables.get("mydb_item_base_tbl_utf8");
  const old = player.bag.all.filter(({ dwBaseID }) => rows.find(dwBaseID)?.number("类型") === STONE);
  for (const item of old) {
    player.gain([{ type: item.dwBaseID, value: item.dwCount }]);
    player.bag.remove(item);
  }
}

// ---- heroes

export const wornBy = ({ amulets = [] }: Hero): readonly Stone[] => amulets as Stone[];

/** A stone wherever it is, with the hero who wears it. */
export function findStone(player: Player, id: number): { stone: Stone; hero?: Hero } | undefined {
  const inBag = findInBag(player, id);
  if (inBag) return { stone: inBag };
  for (const hero of player.heroes.all) {
    const stone = wornBy(hero).find(({ onlyid }) => onlyid === id);
    if (stone) return { stone, hero };
  }
}

/** Why a hero can't wear a stone in a place: nothing when it is open to him. */
function obstacleAt(player: Player, hero: Hero, place: number): "level" | "star" | "place" | undefined {
  const row = player.world.tables.get("mydb_opengrids_tbl").rows.filter(one => one.number("类型") === stonePlaces)[
    place
  ];
  if (!row) return "place";
  if (place === 0) return hero.lev < row.number("需要等级") ? "level" : undefined;
  return player.heroes.formOf(hero).star < row.number("需要星级") ? "star" : undefined;
}

/** Puts stones of a hero back into the bag; his record isn't told yet. */
function takeBack(player: Player, hero: Hero, stones: readonly Stone[]): void {
  if (!stones.length) return;
  hero.amulets = wornBy(hero).filter(stone => !stones.includes(stone));
  addStones(
    player,
    stones.map(stone => ({ ...stone, pos: 0 })),
  );
}

const { EC_SUCC, EC_NOAMULET, EC_NOCARD, EC_ERRPOS, EC_NOLEV, EC_NOSTAR } = pbWearAmuletRet;
const wearObstacles = { level: EC_NOLEV, star: EC_NOSTAR, place: EC_ERRPOS };

/** Heroes wear divine stones, which lie in a bag of their own. */
export const stones = feature({
  // heroes come after them: their power counts what they wear
  order: 5,
  enter(player) {
    bringHome(player);
    const { bag, rolls } = kept.of(player);
    player.send("3.33", {
      amulets: bag,
      amuletpoint: player.wallet.get(WealthType.RUNE_SCORE),
      refreshtimes: Object.entries(rolls).map(([itemid, itemcount]) => ({ itemid: Number(itemid), itemcount })),
    });
  },
  rooms: { stones: freeCells },
  keeps: {
    [STONE]: {
      add(player, item, count) {
        const kind = player.world.tables.get("mydb_item_base_tbl_utf8").find(item)?.number("符文id") ?? item;
        addStones(
          player,
          Array.from({ length: count }, () => makeStone(player, kind)),
        );
      },
      fits: (player, things) => things.reduce((sum, { value }) => sum + value, 0) <= freeCells(player),
    },
  },
  heroes: {
    attributes({ world }, hero) {
      const levels = levelsOf(world);
      return stoneAttributes(wornBy(hero).map(stateOf), level => levels[level - 1]);
    },
    skills: (_player, hero) =>
      wornBy(hero).flatMap(({ dattrs: [now] }) =>
        (now?.skills ?? []).map(({ itemid: id, itemcount: level }) => ({ id, level })),
      ),
    investment(_player, hero, { runes }) {
      runes.push(...wornBy(hero).map(({ baseid: type }) => ({ type, value: 1 })));
    },
    undress: (player, hero) => takeBack(player, hero, wornBy(hero)),
    weakened(player, hero) {
      const lost = wornBy(hero).filter(({ pos }) => obstacleAt(player, hero, pos));
      takeBack(player, hero, lost);
    },
  },

  "3.60"(player, { amuletonlyid, cardonlyid, pos }) {
    const refuse = (thecode: number) => refuseBy("3.61", { thecode, amuletonlyid });
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    const stone = findInBag(player, amuletonlyid) ?? refuse(EC_NOAMULET);
    if (findKind(player.world, stone.baseid)?.isExp) refuse(EC_NOAMULET);
    const obstacle = obstacleAt(player, hero, pos);
    if (obstacle) refuse(wearObstacles[obstacle]);
    const own = kept.of(player);
    own.bag = own.bag.filter(one => one !== stone);
    player.send("3.61", { thecode: EC_SUCC, amuletonlyid });
    takeBack(
      player,
      hero,
      wornBy(hero).filter(one => one.pos === pos),
    );
    hero.amulets = [...wornBy(hero), { ...stone, pos }];
    player.heroes.tell(hero);
  },

  "3.77"(player, { cardonlyid, amuletonlyid }) {
    const refuse = (thecode: number) => refuseBy("3.78", { thecode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(pbTakeoffAmuletRet.EC_NOCARD);
    const stone = wornBy(hero).find(({ onlyid }) => onlyid === amuletonlyid) ?? refuse(pbTakeoffAmuletRet.EC_NOAMULET);
    if (freeCells(player) < 1) refuse(pbTakeoffAmuletRet.EC_AMULETFULL);
    takeBack(player, hero, [stone]);
    player.send("3.78", { thecode: pbTakeoffAmuletRet.EC_SUCC });
    player.heroes.tell(hero);
  },
});

/** Shows a stone that has changed: who wears it is told anew. */
export function tellStone(player: Player, hero: Hero | undefined): void {
  if (hero) player.heroes.tell(hero);
}

/** The price in a cell such as "1_500", or as its two numbers; "0" costs nothing. */
export const priceIn = (cell: string | readonly number[]): Pair[] =>
  typeof cell === "string" ? readPairs(cell) : cell.length > 1 ? [{ type: cell[0], value: cell[1] }] : [];
