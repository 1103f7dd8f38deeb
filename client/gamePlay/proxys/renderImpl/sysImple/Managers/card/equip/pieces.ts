import { world } from "#client/game/acg/logic/world";
import { readPairs } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { underWay } from "#sys/requests";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../../attr/AttrType";
import type { ItemInfo } from "../../item/ItemInfo";
import { ItemType } from "../../item/ItemType";
import { CardCmd } from "../cmd/CardCmd";

/** Weapon, armour, boots and helmet; a treasure and a fairy artifact have the next slots. */
export const GEAR_SLOTS = [0, 1, 2, 3] as const;

const campOf = (template: number): number | undefined => QueryTools.findTpl(template, "mydb_cardobj_tbl")?.camp;

/** Whether a piece is marked with a camp; unmarked ones belong to none. */
export const hasMark = ({ mark = -1 }: ItemInfo, camp: number | undefined): boolean => mark >= 0 && mark === camp;

export const gemOf = ({ gemTpl, gemstoneID = 0 }: ItemInfo) =>
  gemTpl ?? QueryTools.findTpl(gemstoneID, "mydb_baoshishuxing_tbl");

/** How good a piece is, by which players and buttons compare. A mark counts for heroes of its camp. */
export function scoreOf(piece: ItemInfo, heroTemplate = 0): number {
  const { cp = 0, markAttr } = piece.equipInfo ?? {};
  const mark = hasMark(piece, campOf(heroTemplate)) ? AttrType.getCPByAttrs(readPairs(markAttr)) : 0;
  return cp + (gemOf(piece)?.score ?? 0) + mark;
}

/** The pieces for a slot that lie in the bag. */
export const piecesInBag = (slot: number): Item[] =>
  (world.data.bag.getItemsByType(ItemType.EQUIP) ?? []).filter(({ equipInfo }) => equipInfo?.index === slot);

/** The same, the best for a hero first; of equal ones those that are marked with his camp. */
export function rankedPieces(slot: number, heroTemplate = 0): Item[] {
  const camp = campOf(heroTemplate);
  const marked = (piece: Item): number => Number(hasMark(piece, camp));
  const scored = piecesInBag(slot).map(piece => ({ piece, score: scoreOf(piece, heroTemplate) }));
  return scored.sort((a, b) => b.score - a.score || marked(b.piece) - marked(a.piece)).map(({ piece }) => piece);
}

/** The best piece of the bag, when it is better than what is worn. What another hero is putting on is his. */
export function findBetter(slot: number, worn?: ItemInfo, heroTemplate = 0): Item | undefined {
  const taken = underWay(CardCmd.REQ_TAKE_ALL).flatMap(({ i64EquipId = [] }) => i64EquipId);
  const best = rankedPieces(slot, heroTemplate).find(({ i64Id }) => !taken.includes(i64Id));
  return best && scoreOf(best, heroTemplate) > (worn ? scoreOf(worn, heroTemplate) : 0) ? best : undefined;
}

/** Whether a worn piece can be awakened or marked now. */
export const canImprove = (worn?: ItemInfo): boolean =>
  worn?.equipInfo !== undefined &&
  (SysRef.equipAwakeMan?.checkTipEquip(worn.equipInfo) === true ||
    SysRef.equipMarkManager?.checkTipEquip(worn) === true);
