import type { Pair } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import {
  actsIn,
  type FateLevel,
  fateAttributes,
  fitsCell,
  lastFateLevel,
  levelWith,
} from "#client/gamePlay/rules/fates";
import { functions } from "#client/gamePlay/rules/functions";
import { emFateRet } from "#messages/codes";
import { answeredAs, feature, type Hero, type Player, record, refuse } from "#server/feature";
import { offerCommand, readNumber } from "../developers";
import { isOpen } from "../functions";
import { levelsOf, rowOf } from "./fateBook";

const { EC_NONE, EC_FUNC, EC_ID, EC_NULL, EC_FULL, EC_PACKAGEFULL, EC_SELF } = emFateRet;
const { EC_NOCARD, EC_CANT, EC_NOSLEV, EC_NOTYPEFATE } = emFateRet;

/** The type of fates in the item table: whoever gets such an item gets the fate. */
const FATE = 24;
/** The types of fate cells in the table of cells: those from the start, and those that come with the ascension. */
const cellTypes = [0, 4];

export type Fate = netData.stItemForFate;

const kept = record("fates", () => ({ bag: [] as Fate[] }));

// ---- the bag

export const fateBag = (player: Player): readonly Fate[] => kept.of(player).bag;

export const freeCells = (player: Player): number =>
  player.world.tables.constant(constants.FATE_BAG) - fateBag(player).length;

/** The whole bag; what heroes wear isn't in it. */
export const tellBag = (player: Player): void => player.send("3.68", { infos: [...fateBag(player)] });

/** A new fate comes into the bag. Nothing is lost when it is full: whoever wants to refuse asks `freeCells` before. */
export function addFate(player: Player, baseId: number, level = 1, expVal = 0): Fate {
  const fate = { baseId, level, expVal, onlyId: player.world.newId(), cellIndex: 0 };
  kept.of(player).bag.push(fate);
  player.atEnd(tellBag);
  return fate;
}

/** Takes fates out of the bag. */
export function removeFates(player: Player, fates: readonly Fate[]): void {
  const own = kept.of(player);
  own.bag = own.bag.filter(fate => !fates.includes(fate));
  player.atEnd(tellBag);
}

const findInBag = (player: Player, id: number): Fate | undefined => fateBag(player).find(({ onlyId }) => onlyId === id);

// ---- heroes

const wornBy = ({ fates = [] }: Hero): Fate[] => fates as Fate[];

/** The stars that open a cell; nothing for one that doesn't exist. */
function starOfCell({ world }: Player, cell: number): number | undefined {
  const cells = world.tables.get("mydb_opengrids_tbl").rows.filter(row => cellTypes.includes(row.number("类型")));
  return cells.find(row => row.number("格子索引") === cell)?.number("需要星级");
}

const isCellOpen = (player: Player, hero: Hero, cell: number): boolean =>
  player.heroes.formOf(hero).star >= (starOfCell(player, cell) ?? Number.POSITIVE_INFINITY);

/** The fates that act on their hero. */
const actingOn = (player: Player, hero: Hero): FateLevel[] =>
  wornBy(hero)
    .filter(fate => actsIn(fate.cellIndex, rowOf(player.world, fate)))
    .map(fate => rowOf(player.world, fate));

/** Puts fates of a hero back into the bag; his record isn't told yet. */
function takeBack(player: Player, hero: Hero, fates: readonly Fate[]): void {
  if (!fates.length) return;
  hero.fates = wornBy(hero).filter(fate => !fates.includes(fate));
  kept.of(player).bag.push(...fates.map(fate => ({ ...fate, cellIndex: 0 })));
  player.atEnd(tellBag);
}

offerCommand(125, "运势等级", "输入目标等级，背包中的运势都会升到该级", (player, input) => {
  const wanted = readNumber(input, 1, lastFateLevel);
  for (const fate of fateBag(player)) {
    const row = levelsOf(player.world, fate.baseId)[wanted];
    // experience comes in tens, thresholds end in five
    if (row) Object.assign(fate, { level: wanted, expVal: row.upExp && row.upExp + 5 });
  }
  tellBag(player);
});

/** Heroes wear fates, which grow by devouring others. */
export const fates = feature({
  enter: tellBag,
  rooms: { fates: freeCells },
  keeps: {
    [FATE]: {
      add(player, fate, count) {
        for (let i = 0; i < count; i++) addFate(player, fate);
      },
      fits: (player, fates) => fates.reduce((sum, { value }) => sum + value, 0) <= freeCells(player),
    },
  },
  heroes: {
    attributes: (player, hero): Pair[] => fateAttributes(actingOn(player, hero)),
    investment(_player, hero, { fates }) {
      fates.push(...wornBy(hero).map(({ baseId: type }) => ({ type, value: 1 })));
    },
    undress: (player, hero) => takeBack(player, hero, wornBy(hero)),
    weakened(player, hero) {
      const lost = wornBy(hero).filter(({ cellIndex }) => !isCellOpen(player, hero, cellIndex));
      takeBack(player, hero, lost);
    },
  },

  "3.70": answeredAs("3.69", (player, { item64Id, pos, cardonlyid }) => {
    if (!isOpen(player, functions.FATE)) refuse(EC_FUNC);
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    const fate = findInBag(player, item64Id) ?? refuse(EC_ID);
    const row = rowOf(player.world, fate);
    if (starOfCell(player, pos) === undefined || !fitsCell(pos, row)) refuse(EC_CANT);
    if (!isCellOpen(player, hero, pos)) refuse(EC_NOSLEV);
    const others = wornBy(hero).filter(({ cellIndex }) => cellIndex !== pos);
    if (others.some(other => rowOf(player.world, other).type === row.type)) refuse(EC_NOTYPEFATE);
    takeBack(
      player,
      hero,
      wornBy(hero).filter(({ cellIndex }) => cellIndex === pos),
    );
    removeFates(player, [fate]);
    hero.fates = [...others, { ...fate, cellIndex: pos }];
    player.heroes.tell(hero);
    tellBag(player);
    return EC_NONE;
  }),

  "3.71": answeredAs("3.69", (player, { cardonlyid, fateonlyid }) => {
    const hero = player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD);
    const fate = wornBy(hero).find(({ onlyId }) => onlyId === fateonlyid) ?? refuse(EC_ID);
    if (freeCells(player) < 1) refuse(EC_PACKAGEFULL);
    takeBack(player, hero, [fate]);
    player.heroes.tell(hero);
    tellBag(player);
    return EC_NONE;
  }),

  "3.72": answeredAs("3.69", (player, { tItem64Id, fItem64Ids, cardonlyid }) => {
    const hero = cardonlyid > 0 ? (player.heroes.find(cardonlyid) ?? refuse(EC_NOCARD)) : undefined;
    const inReach = hero ? wornBy(hero) : fateBag(player);
    const fate = inReach.find(({ onlyId }) => onlyId === tItem64Id) ?? refuse(EC_ID);
    if (!fItem64Ids.length) refuse(EC_NULL);
    if (fItem64Ids.includes(tItem64Id)) refuse(EC_SELF);
    if (new Set(fItem64Ids).size < fItem64Ids.length) refuse(EC_ID);
    const levels = levelsOf(player.world, fate.baseId);
    if (!levels[fate.level + 1]) refuse(EC_FULL);
    const food = fItem64Ids.map(id => findInBag(player, id) ?? refuse(EC_ID));
    const devoured: Fate[] = [];
    for (const one of food) {
      // a grown fate leaves the rest
      if (!levels[fate.level + 1]) break;
      fate.expVal += rowOf(player.world, one).exp + one.expVal;
      fate.level = levelWith(levels, fate.level, fate.expVal);
      devoured.push(one);
    }
    removeFates(player, devoured);
    if (hero) player.heroes.tell(hero);
    tellBag(player);
    return EC_NONE;
  }),
});
