import type { Pair } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { answeredAs, feature, ok, type Player, record, refuse, seconds } from "#server/feature";
import { isOpen } from "../functions";
import { tellWorn } from "../heroes/equipment";
import { findPiece, type Piece } from "../heroes/pieces";
import { findGem, gemIn, socketOf } from "./gemBook";

/** The type of gems in the item table: whoever gets such an item gets a gem. */
const GEM = 23;

/** Why something isn't done; the texts stand in the table of results. */
export const Refusal = {
  NO_GEM: 1,
  NO_PIECE: 2,
  NO_SOCKET: 3,
  WRONG_PIECE: 4,
  EMPTY: 5,
  CANNOT_GROW: 6,
  WRONG_MATERIAL: 7,
  TOO_POOR: 8,
  BAG_FULL: 9,
  CLOSED: 10,
  WRONG_CHOICE: 11,
} as const;

/** How many gems of each kind lie in the bag. */
const kept = record("gems", () => ({ bag: {} as Record<number, number> }));

// ---- the bag

export const gemsOf = (player: Player): Pair[] =>
  Object.entries(kept.of(player).bag).map(([type, value]) => ({ type: Number(type), value }));

const tellBag = (player: Player): void =>
  player.send("3.90", { infos: gemsOf(player).map(({ type: itemid, value: itemcount }) => ({ itemid, itemcount })) });

export function addGem(player: Player, gem: number, count = 1): void {
  const { bag } = kept.of(player);
  bag[gem] = (bag[gem] ?? 0) + count;
  // the result comes first: the client shows its effect on what the new bag empties
  player.atEnd(tellBag);
}

/** Takes gems out of the bag, or refuses when one of them isn't there. */
export function takeGems(player: Player, gems: readonly Pair[]): void {
  const { bag } = kept.of(player);
  for (const { type, value } of gems) {
    const left = (bag[type] ?? 0) - value;
    if (left < 0) refuse(Refusal.NO_GEM);
    if (left) bag[type] = left;
    else delete bag[type];
  }
  player.atEnd(tellBag);
}

export const single = (gem: number): Pair => ({ type: gem, value: 1 });

/** Gems that lie where other things do, from before they had a bag of their own. */
function bringHome(player: Player): void {
  for (const place of [player.bag, player.warehouse])
    for (const item of place.all.filter(({ dwBaseID }) => findGem(player.world, dwBaseID))) {
      addGem(player, item.dwBaseID, item.dwCount);
      place.remove(item);
    }
}

// ---- equipment

/** Puts another gem into a piece, or none. */
export function setGem(player: Player, { item, hero }: Piece, gem?: number): void {
  if (gem) item.gemstoneID = gem;
  else delete item.gemstoneID;
  if (!hero) return player.bag.tell(item);
  player.heroes.change(hero);
  player.atEnd(tellWorn);
}

export function checkOpen(player: Player): void {
  if (!isOpen(player, functions.GEM)) refuse(Refusal.CLOSED);
}

/**
 * The piece for a gem that a hero is to have. On a slow line another hero may have got it: then the gem goes back into the
 * one that he has kept.
 */
function findPlace(player: Player, id: number, heroId: number): Piece {
  const piece = findPiece(player, id) ?? refuse(Refusal.NO_PIECE);
  if (!heroId || !piece.hero || piece.hero.cardonlyid === heroId) return piece;
  const slot = socketOf(player.world, piece.item);
  const hero = player.heroes.find(heroId);
  const item = hero?.worn?.find(own => !own.gemstoneID && socketOf(player.world, own) === slot);
  return item ? { item, hero } : refuse(Refusal.NO_PIECE);
}

/** Gems lie in a bag of their own, and in the equipment of heroes. */
export const gems = feature({
  enter(player) {
    bringHome(player);
    tellBag(player);
  },
  keeps: { [GEM]: { add: addGem } },
  heroes: {
    // the equipment counts their attributes
    inBattle({ world }, { worn = [] }) {
      const valid = worn.filter(({ endtime }) => !endtime || endtime > seconds());
      const skills = valid.flatMap(item => gemIn(world, item)?.skill ?? []);
      return { skills: skills.map(({ type: id, value: level }) => ({ id, level })) };
    },
  },

  "3.95": answeredAs("3.89", (player, { stoneId, itemOnlyId, cardonlyid }) => {
    checkOpen(player);
    const gem = findGem(player.world, stoneId) ?? refuse(Refusal.NO_GEM);
    const piece = findPlace(player, itemOnlyId, cardonlyid);
    const slot = socketOf(player.world, piece.item) ?? refuse(Refusal.NO_SOCKET);
    if (gem.pos !== slot) refuse(Refusal.WRONG_PIECE);
    takeGems(player, [single(stoneId)]);
    if (piece.item.gemstoneID) addGem(player, piece.item.gemstoneID);
    setGem(player, piece, stoneId);
    return ok;
  }),

  "3.96": answeredAs("3.89", (player, { itemOnlyId }) => {
    const piece = findPiece(player, itemOnlyId) ?? refuse(Refusal.NO_PIECE);
    const gem = gemIn(player.world, piece.item) ?? refuse(Refusal.EMPTY);
    addGem(player, gem.id);
    setGem(player, piece);
    return ok;
  }),
});
