import type { Pair } from "#client/game/resource/format/lists";
import { ItemCus } from "#client/gamePlay/proxys/logicImpl/itemNotice/ItemCus";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type WornPiece, wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import { EquipType } from "../../item/EquipType";
import type { ItemInfo } from "../../item/ItemInfo";
import type { DisplayRecord } from "../cardBase/HeroRecord";
import { wornPiece } from "./wornPiece";

/** Records that have been read: the combat powers of whole line-ups ask for them again and again. */
const known = new WeakMap<object, ItemInfo>();

/** A piece of a hero whom somebody shows, as the server or a kit for hire tells it. */
export function readPiece(record: object): ItemInfo {
  let piece = known.get(record);
  if (!piece) {
    piece = "dwBaseId" in record ? (record as ItemInfo) : new ItemCus().customizeBody(record as netData.stItem);
    known.set(record, QueryTools.readItemTemplate(piece));
  }
  return piece;
}

/** What an artifact has at its level. */
function artifactAttributes({ dwBaseId, gemstoneID, param1 = 0 }: ItemInfo): readonly Pair[] {
  const rows = QueryTools.getTplList("mydb_xianqiqianghua_tbl");
  return rows?.find(({ id, lev }) => id === dwBaseId && lev === (gemstoneID || param1))?.attr ?? [];
}

function shownPiece(piece: ItemInfo, camp: number): WornPiece {
  // nobody knows here what time it is for him
  const worn = { ...wornPiece(piece, camp), expired: false };
  return piece.equipInfo?.index === EquipType.FAIRY ? { ...worn, attributes: artifactAttributes(piece) } : worn;
}

/** What the equipment of a hero gives to him whom somebody shows. */
export function shownAttributes({ cardid = 0, equips = [] }: DisplayRecord): Pair[] {
  if (!equips.length) return [];
  const camp = QueryTools.findTpl(cardid, "mydb_cardobj_tbl")?.camp ?? -1;
  const pieces = equips.map(record => shownPiece(readPiece(record), camp));
  return wornAttributes(pieces, QueryTools.getTplList("mydb_item_equiptz_tbl") ?? []);
}
