import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Area, CurioKind, CurioLevel } from "#client/gamePlay/rules/curios";
import type { ItemInfo } from "../../item/ItemInfo";
import type { KnownItem } from "../../item/ItemTool";
import { ItemType } from "../../item/ItemType";

/** A curio with its rows. One that is only shown, such as a reward, has no numbers of its own. */
export interface ShownChip extends KnownItem {
  chipTpl: CurioKind;
  chipTpl2: CurioLevel;
  /** All that its hero carries, where he is another player's. */
  extra?: readonly ItemInfo[];
}

/** One of the player's. */
export interface Chip extends ShownChip {
  chipInfo: netData.pbCollectionItem;
}

/** Adds the rows to a curio; nothing when the tables don't know it. */
export function readChip<Given extends ItemInfo>(item: Given): (Given & ShownChip) | undefined {
  if (!QueryTools.findTpl(item.dwBaseId, "mydb_item_base_tbl_utf8")) return undefined;
  const chip = QueryTools.readItemTemplate(item);
  const isWhole = chip.baseInfo.type === ItemType.CHIP && chip.chipTpl && chip.chipTpl2;
  return isWhole ? (chip as Given & ShownChip) : undefined;
}

export const isOnGrid = ({ chipInfo: { cardonlyid, posx, posy } }: Chip): boolean =>
  cardonlyid > 0 && posx >= 0 && posy >= 0;
export const isInCabinet = ({ chipInfo: { cardonlyid, posx, posy } }: Chip): boolean =>
  cardonlyid > 0 && posx >= 0 && posy === -1;

export const areaOf = ({ chipInfo: { posx: x, posy: y }, chipTpl: { row: width, col: height } }: Chip): Area => ({
  ...{ x, y },
  ...{ width, height },
});

/** Compares by several numbers, one after the other. */
export const by =
  <Thing>(...keys: ((thing: Thing) => number)[]) =>
  (a: Thing, b: Thing): number => {
    for (const key of keys) if (key(a) !== key(b)) return key(a) - key(b);
    return 0;
  };
