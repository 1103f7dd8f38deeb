import { readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { page } from "#engine/host/page";
import { SysRef } from "#sys/SysRef";
import { readPiece } from "../../card/equip/shownEquipment";
import { EquipType } from "../../item/EquipType";
import type { ItemInfo } from "../../item/ItemInfo";
import { recordOf, type ShownCard, showcase } from "./ShownCard";

/** Something that a shown hero wears, with his template, by which tips tell what it does for him. */
export interface ShownPiece extends ItemInfo {
  cardid: number;
  /** 0: nobody can do anything with it here. */
  i64ItemID: number;
}

/** What a hero wears by its slots: 0 to 9 for equipment, 66 and 67 for divine stones. */
export type Gear = ReadonlyMap<number, ShownPiece>;

export function readGear(hero: ShownCard): Gear {
  const gear = new Map<number, ShownPiece>();
  const cardid = hero.tpl!.id;
  const put = (slot: number, item: ItemInfo): void => {
    if (gear.has(slot)) return page.alert(`部位重复啦!id->${item.dwBaseId} ${hero.onlyId || cardid}`);
    gear.set(slot, { ...item, cardid, i64Id: 0, i64ItemID: 0, param1: item.param1 || item.gemstoneID });
  };
  for (const piece of readPieces(hero)) put(piece.equipInfo!.index, piece);
  for (const { pos, ...stone } of readStones(hero)) put(EquipType.RUNE + pos, stone);
  return gear;
}

function readPieces(hero: ShownCard): ItemInfo[] {
  const records = recordOf(hero)?.equips;
  if (records) return records.map(readPiece);
  const ids = readInts(showcase(hero, "equip"), "|").filter(Boolean);
  return ids.map(dwBaseId => QueryTools.readItemTemplate({ dwBaseId }));
}

/** Divine stones, which only their feature can read. */
function readStones(hero: ShownCard): (ItemInfo & { pos: number })[] {
  const worn = recordOf(hero)?.amulets;
  const shown = () => readPairs(showcase(hero, "rune")).map(({ type: baseid, value: pos }) => ({ baseid, pos }));
  const stones = (worn ?? shown()).filter(({ baseid }) => baseid).map(stone => ({ ...stone, dwBaseId: stone.baseid }));
  if (!SysRef.runeManager || !stones.length) return [];
  SysRef.runeManager.refreshRune(undefined, stones, true);
  return stones;
}
