import type { Pair } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { type TreasureLevel, treasureKinds } from "#client/gamePlay/rules/treasures";
import type { ItemInfo } from "../../item/ItemInfo";
import { FunID } from "../../Others/FunID";
import type { Card } from "../cardBase/Card";
import { piecesInBag } from "./pieces";

/** The slot in which a hero wears a treasure. */
export const TREASURE = 4;

export const treasureRow = ({ dwBaseId }: ItemInfo) => QueryTools.findTpl(dwBaseId, "mydb_yibao_tbl_utf8");

const kindOf = (piece: ItemInfo): number => treasureRow(piece)?.type ?? 0;

/** The star of a hero and the level of the world that treasures take. */
export const treasureGate = () => ({
  star: QueryTools.getConstant(constants.TREASURE_STAR),
  worldLev: QueryTools.findTpl(FunID.JEWEL, "mydb_FunctionOpen_tbl")?.worldLev ?? 0,
});

/** The row of a level; nothing for the beginning, and above the last one. */
export const levelRow = ({ dwBaseId }: ItemInfo, level = 0): TreasureLevel | undefined =>
  QueryTools.findTpl(dwBaseId, "mydb_yibaoqianghua_tbl_utf8")?.[level];

/** What the level of a treasure adds. */
export const levelAttrs = (treasure: ItemInfo): readonly Pair[] => levelRow(treasure, treasure.param1)?.attrs ?? [];

export function isForeign(piece: ItemInfo, camp: number): boolean {
  const row = treasureRow(piece);
  return row?.type === treasureKinds.camp && row.camp !== camp;
}

/** The treasures of the bag in the order in which a hero of a camp would choose them. */
export function rankedTreasures(camp?: number): Item[] {
  const isOwn = (piece: ItemInfo): number => Number(treasureRow(piece)?.camp === camp);
  return piecesInBag(TREASURE).sort(
    (a, b) =>
      kindOf(b) - kindOf(a) ||
      (kindOf(a) === treasureKinds.camp ? isOwn(b) - isOwn(a) : 0) ||
      (b.param1 ?? 0) - (a.param1 ?? 0),
  );
}

/** A treasure of the bag that is of a better kind than what a hero wears. Those made for others are none for him. */
export function findBetterTreasure({ Star, Camp, Sign }: Card, worn?: ItemInfo): Item | undefined {
  if (Star < treasureGate().star) return undefined;
  const best = rankedTreasures().find(piece => {
    const row = treasureRow(piece);
    return row?.type === treasureKinds.hero ? row.card === Sign : !isForeign(piece, Camp);
  });
  return best && (!worn || kindOf(best) > kindOf(worn)) ? best : undefined;
}
