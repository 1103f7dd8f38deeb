/*
 * Equips and improves the team beyond plain gear, in separate habits that each run only when
 * isFirstNow lets them. They share the slot numbers and the helpers that find worn items by slot
 * and fill empty slots from the bag. Their loops mostly repeat one request until it is refused, so
 * the answer to a request, not a count of materials made here, decides when to stop.
 */
import { camps } from "#client/gamePlay/rules/camps";
import { grid, hasRoom, masksOf } from "#client/gamePlay/rules/curios";
import { merged } from "#client/gamePlay/rules/gems";
import { placesOnPage } from "#client/gamePlay/rules/inscriptions";
import {
  eOptType,
  pbQuerySuperWeapon,
  pbSaintMonsterOpt,
  pbXQQuery,
  stAwakenEquipRegenCampmark,
} from "#messages/codes";
import type { Hero, Item } from "#server/feature";
import { areaOf, carriedBy, curiosOf } from "#server/features/curios/curioBag";
import { findGem, gemIn } from "#server/features/gems/gemBook";
import { gemsOf } from "#server/features/gems/gems";
import { inscriptionBag } from "#server/features/inscriptions/inscriptions";
import type { Gamer } from "../Gamer";

/** What heroes wear besides their gear: a treasure, a fairy artifact, and four pieces of divine gear. */
const slots = { gear: [0, 1, 2, 3], treasure: [4], artifact: [5], divine: [6, 7, 8, 9] } as const;
/** From this level on a piece of divine gear fails too often. */
const riskyLevel = 8;

/**
 * An item without a row in the equipment table gets -1, which matches none of the slots, so other
 * things in the bag are never put on.
 */
const slotOf = ({ world }: Gamer, { dwBaseID }: Item): number =>
  world.tables.get("mydb_item_equip_tbl").find(dwBaseID)?.number("装备部位") ?? -1;

const wornIn = (me: Gamer, hero: Hero, places: readonly number[]): Item[] =>
  hero.worn?.filter(item => places.includes(slotOf(me, item))) ?? [];

/** What lies in the bag goes to whoever has nothing in its slot. */
function fill(me: Gamer, hero: Hero, places: readonly number[]): void {
  // Only empty slots are filled; a worn item stays even if the bag holds a better one. The bag is
  // searched again for each place, so what an earlier hero took is no longer offered.
  for (const place of places) {
    const item = wornIn(me, hero, [place]).length
      ? undefined
      : me.player.bag.all.find(one => slotOf(me, one) === place);
    if (item) me.ask("3.6", { i64WearId: item.i64ItemID, cardonlyid: hero.cardonlyid }, 4);
  }
}

/** Great pieces awaken, and are marked. */
export function awakening(me: Gamer): void {
  if (!me.isFirstNow("awakening")) return;
  for (const hero of me.team)
    for (const { i64ItemID } of wornIn(me, hero, slots.gear)) {
      while (me.ask("3.152", { srcitemonlyid: i64ItemID }, 4));
      const opType = stAwakenEquipRegenCampmark.EP_NEW;
      me.ask("3.160", { itemOnlyId: i64ItemID, cardOnlyId: hero.cardonlyid, opType }, 4);
    }
}

/** Three gems of a kind become a better one, and the best go into the gear. */
export function gems(me: Gamer): void {
  if (!me.isFirstNow("gems")) return;
  const { player, world } = me;
  // Each request uses up a full set, and a rest smaller than that stays. If merged is 3, a count
  // of 7 gives two requests, at 7 and at 4, and leaves 1.
  for (const { type: stoneId, value } of gemsOf(player))
    for (let left = value; left >= merged; left -= merged)
      me.ask("3.131", { stoneId, parm1: stoneId, parm2: stoneId }, 2);
  for (const hero of me.team)
    for (const item of wornIn(me, hero, slots.gear)) {
      // The gems are read again here, after the merging, so that new ones can be set at once and
      // spent ones are not offered.
      const fitting = gemsOf(player).flatMap(({ type }) => findGem(world, type) ?? []);
      const [best] = fitting
        .filter(({ pos }) => pos === slotOf(me, item))
        .sort((one, other) => other.score - one.score);
      // Only a strictly higher score is worth a request; an empty piece counts as 0. Equal gems
      // are thus not swapped back and forth.
      if (best && best.score > (gemIn(world, item)?.score ?? 0))
        me.ask("3.95", { stoneId: best.id, itemOnlyId: item.i64ItemID }, 3);
    }
}

/** Curios find a place on somebody's grid, and gain levels. */
export function curios(me: Gamer): void {
  if (!me.isFirstNow("curios")) return;
  const { player, world } = me;
  // Fills in every field of the request with zero or an empty list, and lets the caller override
  // those that matter for the operation.
  const operate = (request: Partial<netData.Requests["3.179"]>): boolean =>
    me.ask(
      "3.179",
      { cardonlyid: 0, collectiononlyid: 0, param1: 0, posx: 0, posy: 0, resolveids: [], ...request } as never,
      3,
    );
  for (const hero of me.team)
    for (const curio of curiosOf(player).filter(({ cardonlyid }) => !cardonlyid)) {
      // The masks are built anew for each curio, because the one placed just before has taken
      // cells on this hero's grid.
      const masks = masksOf(carriedBy(player, hero).map(other => areaOf(world, other)));
      // Cells are numbered row by row, so the first fit is the topmost, then the one with the
      // lowest posx. With 5 columns, cell 7 would be posx 2, posy 1.
      const cells = Array.from({ length: grid.columns * grid.rows }, (_, cell) => ({
        posx: cell % grid.columns,
        posy: Math.floor(cell / grid.columns),
      }));
      const place = cells.find(cell => hasRoom(masks, areaOf(world, curio, cell)));
      const { EOT_WEAR: opttype } = eOptType;
      if (place) operate({ opttype, cardonlyid: hero.cardonlyid, collectiononlyid: curio.onlyid, ...place });
    }
  // A second reading of the curios includes those placed above. One whose cardonlyid is 0 lies on
  // nobody's grid and gains no levels.
  for (const { onlyid, cardonlyid } of curiosOf(player))
    while (cardonlyid && operate({ opttype: eOptType.EOT_UPLEVEL, collectiononlyid: onlyid }));
}

/** Treasures are made, worn and raised. */
export function treasures(me: Gamer): void {
  if (!me.isFirstNow("treasures")) return;
  for (const recipe of me.world.tables.get("mydb_hecheng_tbl").rows)
    if (recipe.number("面板类型") === 0) me.ask("3.34", { synthesiseid: recipe.number("索引"), syncount: 1 }, 6);
  for (const hero of me.team) {
    // Filling comes before the loop, so a treasure put on now is raised in the same run.
    fill(me, hero, slots.treasure);
    for (const { i64ItemID: itemonlyid, dwBaseID } of wornIn(me, hero, slots.treasure)) {
      // Copies are looked up at each attempt, since a successful raise may have used one up.
      const copies = (): number[] =>
        me.player.bag.all.filter(other => other.dwBaseID === dwBaseID).map(({ i64ItemID }) => i64ItemID);
      const raise = (count: number): boolean =>
        me.ask("3.106", { itemonlyid, cardonlyid: hero.cardonlyid, yibaoitems: copies().slice(0, count) }, 4);
      // First a raise without any copy is tried, and only when that is refused one with a single
      // copy. Both refused, or no copy left to satisfy the second, ends the loop.
      while (raise(0) || raise(1));
    }
  }
}

/** Fairy artifacts and divine gear are worn, and gain levels. */
export function greatGear(me: Gamer): void {
  if (!me.isFirstNow("greatGear")) return;
  for (const hero of me.team) {
    const { cardonlyid } = hero;
    fill(me, hero, [...slots.artifact, ...slots.divine]);
    for (const { i64ItemID: itemonlyid } of wornIn(me, hero, slots.artifact))
      while (me.ask("3.174", { querytype: pbXQQuery.QT_INTEN, cardonlyid, itemonlyid }, 3));
    const work = { optype: pbQuerySuperWeapon.OP_INTEN, costitemonlyids: [], intenusestone: false };
    // The level is read from the piece before each attempt, and a missing one counts as 0. A piece
    // at 7 is still tried, one at 8 is left as it is.
    for (const piece of wornIn(me, hero, slots.divine))
      while (
        (piece.swlev ?? 0) < riskyLevel &&
        me.ask("3.184", { ...work, itemonlyid: piece.i64ItemID, cardonlyid }, 3)
      );
  }
}

/** The first page is written full, and all wear it. */
export function inscriptions(me: Gamer): void {
  if (!me.isFirstNow("inscriptions")) return;
  const page = { pageVal: 1 };
  for (const { onlyId } of inscriptionBag(me.player)) {
    // a place that is taken gives its inscription back
    const isWritten = me.heard("3.169", "3.161").some(answer => JSON.stringify(answer).includes(String(onlyId)));
    // Places are tried in order until one accepts the inscription. One that is already written
    // skips the search but still gains levels below.
    for (let pos = 0; !isWritten && pos < placesOnPage; pos++) if (me.ask("3.163", { ...page, pos, onlyId }, 2)) break;
    while (me.ask("3.164", { onlyId }, 2));
  }
  // Comes last, so that the page is written before it is handed out; heroes who already have one
  // are passed over.
  for (const { cardonlyid: cardOnlyId, mingwen } of me.team) if (!mingwen) me.ask("3.166", { ...page, cardOnlyId }, 2);
}

/** The sacred beasts of all camps. */
export function beasts(me: Gamer): void {
  if (!me.isFirstNow("beasts")) return;
  const request = { opttype: pbSaintMonsterOpt.ET_WORSHIP, costcardonlyids: [], costcarditems: [], costitemid: 0 };
  for (let camptype = 0; camptype < camps.NUM; camptype++) while (me.ask("14.1", { ...request, camptype }, 1));
}
