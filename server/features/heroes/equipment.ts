import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { type WornPiece, wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import { feature, type Hero, HeroBook, type Item, type Player, type Row, refuseBy, seconds } from "#server/feature";
import { isOpen } from "../functions";
import { gemAttributes } from "../gems/gemBook";
import { treasureShare } from "../treasures/treasureBook";

/** Slots 0 to 3 hold gear, 4 a treasure, 5 a fairy artifact; the last four divine gear. */
const TREASURE = 4;
export const ARTIFACT = 5;
const LAST = 9;
/** A piece's parameter is the camp of its mark and this. */
const MARK_BASE = 100;

/** The codes of all three answers, whose texts stand in the table of results. */
const Wearing = { SUCCESS: 0, NO_ITEM: 1, NO_HERO: 2, WRONG_SLOT: 3, TOO_WEAK: 4 } as const;
const TakingOff = { SUCCESS: 0, BAG_FULL: 1, NO_HERO: 2, NOT_WORN: 3 } as const;
const WearingAll = { SUCCESS: 0, NO_HERO: 1, NO_ITEM: 2, NOTHING_BETTER: 3 } as const;

/** Heroes wear what the bag holds. */
export const equipment = feature({
  // the client reckons with it as soon as it knows the heroes
  order: 4,
  enter: player => tellWorn(player),
  heroes: {
    attributes: (player, hero) => (hero.worn ? wornAttributes(piecesOf(player, hero), suitsOf(player)) : []),
    investment(player, { worn = [] }, { gear, treasure, divineGear }) {
      for (const item of worn) {
        const entry = { type: item.dwBaseID, value: 1, mark: markOf(item) };
        const slot = slotOf(player, item);
        if (slot === TREASURE) treasure.push(entry);
        else if (slot! > ARTIFACT) divineGear.push({ type: item.dwBaseID, value: 1 });
        else if (slot !== ARTIFACT) gear.push(entry);
      }
    },
    shows: (_player, { worn }) => ({ equips: worn }),
    undress(player, hero) {
      if (!hero.worn) return;
      for (const item of hero.worn) player.bag.put(item);
      hero.worn = undefined;
      player.atEnd(tellWorn);
    },
  },

  "3.6"(player, { i64WearId, cardonlyid }) {
    const refuse = (nErrorCode: number) => refuseBy("3.19", { nErrorCode, i64WearId, roleIndex: cardonlyid });
    const item = player.bag.find(i64WearId) ?? refuse(Wearing.NO_ITEM);
    const hero = player.heroes.find(cardonlyid) ?? refuse(Wearing.NO_HERO);
    const btPos = slotOf(player, item) ?? refuse(Wearing.WRONG_SLOT);
    if (!canWear(player, hero, btPos)) refuse(Wearing.TOO_WEAK);
    // the client takes the item out of the bag by itself
    const before = wear(player, hero, item, false);
    tellItems(player);
    const answer = { i64WearId, btPos, i64TakeOffId: before?.i64ItemID, roleIndex: cardonlyid };
    player.send("3.19", { nErrorCode: Wearing.SUCCESS, ...answer });
  },

  "3.7"(player, { itemid, cardonlyid }) {
    const refuse = (thecode: number) => refuseBy("3.16", { thecode, itemid, cardonlyid });
    const hero = player.heroes.find(cardonlyid) ?? refuse(TakingOff.NO_HERO);
    const item = hero.worn?.find(({ i64ItemID }) => i64ItemID === itemid) ?? refuse(TakingOff.NOT_WORN);
    if (!player.bag.fits([{ type: item.dwBaseID, value: 1 }])) refuse(TakingOff.BAG_FULL);
    hero.worn = hero.worn!.filter(other => other !== item);
    player.heroes.change(hero);
    player.bag.put(item);
    player.send("3.16", { thecode: TakingOff.SUCCESS, itemid, cardonlyid });
  },

  "3.17"(player, { i64EquipId, cardonlyid }) {
    const refuse = (nErrorCode: number) => refuseBy("3.18", { nErrorCode });
    const hero = player.heroes.find(cardonlyid) ?? refuse(WearingAll.NO_HERO);
    // one piece for each slot at most
    if (!i64EquipId.length || i64EquipId.length > TREASURE + 1) refuse(WearingAll.NOTHING_BETTER);
    for (const id of i64EquipId) {
      const item = player.bag.find(id) ?? refuse(WearingAll.NO_ITEM);
      const slot = slotOf(player, item);
      if (slot === undefined || !canWear(player, hero, slot)) refuse(WearingAll.NO_ITEM);
      wear(player, hero, item, true);
    }
    tellWorn(player, hero);
    player.send("3.18", { nErrorCode: WearingAll.SUCCESS });
  },
});

// ---- what is worn

const rowOf = (player: Player, { dwBaseID }: Item): Row | undefined =>
  player.world.tables.get("mydb_item_equip_tbl").find(dwBaseID);

/** Where an item is worn; nothing for one that can't be. */
export function slotOf(player: Player, item: Item): number | undefined {
  const slot = rowOf(player, item)?.number("装备部位");
  return slot !== undefined && slot <= LAST ? slot : undefined;
}

/** Gear fits every hero; a treasure and an artifact take great ones. */
export function canWear(player: Player, hero: Hero, slot: number): boolean {
  if (slot === ARTIFACT) return canWearArtifact(player, hero);
  if (slot > ARTIFACT) return isOpen(player, functions.SZ);
  if (slot !== TREASURE) return true;
  const { canEquipJewel, star } = player.heroes.formOf(hero);
  return canEquipJewel !== 0 && star >= HeroBook.of(player.world.tables).constant(constants.TREASURE_STAR);
}

function canWearArtifact(player: Player, hero: Hero): boolean {
  const { tables } = player.world;
  const hasStars = player.heroes.formOf(hero).star >= tables.constant(constants.ARTIFACT_STAR);
  return hasStars && hero.lev >= tables.constant(constants.ARTIFACT_LEVEL) && isOpen(player, functions.FAIRY);
}

/** Puts an item on a hero; what he wore in its place goes into the bag, and is given back. */
function wear(player: Player, hero: Hero, item: Item, tell: boolean): Item | undefined {
  const slot = slotOf(player, item);
  const { worn = [] } = hero;
  const before = worn.find(other => slotOf(player, other) === slot);
  hero.worn = [...worn.filter(other => other !== before), { ...item }];
  player.bag.remove(item, item.dwCount, tell);
  if (before) player.bag.put(before);
  player.heroes.change(hero);
  return before;
}

// ---- what it gives

/** The camp that a piece is marked with; nothing without a mark. */
const markOf = ({ nparm = 0 }: Item): number | undefined => (nparm >= MARK_BASE ? nparm - MARK_BASE : undefined);

function piecesOf(player: Player, hero: Hero): WornPiece[] {
  const { camp } = player.heroes.formOf(hero);
  // what an artifact gives follows from its level
  const pieces = (hero.worn ?? []).filter(item => slotOf(player, item) !== ARTIFACT);
  return pieces.map(item => {
    const row = rowOf(player, item)!;
    return {
      attributes: row.pairs("属性"),
      expired: Boolean(item.endtime) && item.endtime! <= seconds(),
      suit: row.number("套装ID"),
      gem: gemAttributes(player.world, item),
      ...treasureShare(player.world, item, camp),
      mark: markOf(item) === camp ? row.pairs("印记属性") : undefined,
    };
  });
}

const suitsOf = ({ world }: Player) => HeroBook.of(world.tables).suits;

// ---- telling the client

/** The records of all worn items. */
const tellItems = (player: Player): void =>
  player.send("3.25", { cardequips: player.heroes.all.flatMap(({ worn = [] }) => worn) });

/** The same, and who wears them: one hero, or all. */
export function tellWorn(player: Player, only?: Hero): void {
  tellItems(player);
  const wearers = only ? [only] : player.heroes.all.filter(({ worn }) => worn);
  const theitems = wearers.map(({ cardonlyid, worn = [] }) => ({
    cardonlyid,
    itemonlyids: worn.map(({ i64ItemID }) => i64ItemID),
  }));
  player.send("3.24", { cardonlyid: only?.cardonlyid ?? 0, theitems });
}
