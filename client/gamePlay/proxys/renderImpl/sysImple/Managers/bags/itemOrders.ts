import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { EquipType } from "../item/EquipType";
import { ItemType } from "../item/ItemType";

/** Where something stands: the first number that differs decides, and the smaller one comes first. */
export type Rank<T> = (thing: T) => readonly number[];

/** Makes a comparison for `sort` of a rank. */
export const by =
  <T>(rank: Rank<T>) =>
  (a: T, b: T): number => {
    const [first, second] = [rank(a), rank(b)];
    const place = first.findIndex((value, index) => value !== second[index]);
    return place < 0 ? 0 : first[place] - second[place];
  };

/** Items as the table orders them, the better ones first. */
export const propRank: Rank<Item> = ({ baseInfo, dwBaseId }) => [baseInfo.order, -baseInfo.quality, -dwBaseId];

/** Treasures come first; of the rest, what the player has put something into, and what is worth more. */
export const equipRank: Rank<Item> = ({ baseInfo, equipInfo, dwBaseId, param1, gemTpl, mark }) => {
  if (baseInfo.subType === ItemType.SUB_JEWEL) return [0, -param1, dwBaseId];
  const { type, grade, index } = equipInfo!;
  const last = index === EquipType.FAIRY ? [-baseInfo.quality, -param1, -dwBaseId] : [dwBaseId];
  return [1, gemTpl ? 0 : 1, mark >= 0 ? 0 : 1, -type, -grade, index, ...last];
};
