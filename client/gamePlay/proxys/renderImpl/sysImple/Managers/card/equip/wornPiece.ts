/*
 * Gathers from an item, its gem and its treasure rows what the rules of worn equipment need to
 * reckon its attributes.
 */
import { world } from "#client/game/acg/logic/world";
import { readPairs } from "#client/game/resource/format/lists";
import type { WornPiece } from "#client/gamePlay/rules/wornAttributes";
import type { ItemInfo } from "../../item/ItemInfo";
import { gemOf, hasMark } from "./pieces";
import { isForeign, levelAttrs } from "./treasures";

/** A piece as the rules of equipment see it on a hero of a camp. */
export function wornPiece(piece: ItemInfo, camp: number): WornPiece {
  const { endtime, equipInfo } = piece;
  const gem = gemOf(piece);
  // An end time of 0 or none means that the piece doesn't expire; one equal to the present server
  // second has already run out. The mark's attributes are given only when its camp is the hero's.
  return {
    attributes: equipInfo?.attrArr ?? [],
    expired: Boolean(endtime) && endtime! <= world.data.srvSysSec,
    suit: equipInfo?.suitID ?? 0,
    gem: gem && [...gem.attr, ...gem.specialAttr],
    level: levelAttrs(piece),
    foreign: isForeign(piece, camp),
    mark: hasMark(piece, camp) ? readPairs(equipInfo?.markAttr) : undefined,
  };
}
