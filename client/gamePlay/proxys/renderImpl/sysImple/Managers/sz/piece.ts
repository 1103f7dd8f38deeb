import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { LevelRowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { type DivineLevel, isDivineSlot, readSkillCode, type WornDivine } from "#client/gamePlay/rules/divineGear";
import { SysRef } from "#sys/SysRef";
import { piecesInBag } from "../card/equip/pieces";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemType } from "../item/ItemType";
import { CoinType } from "../shop/CoinType";

/** A piece of divine gear as screens know it: worn, in the bag, or only shown. */
export type DivineItem = ItemInfo & Partial<Pick<Item, "swlev" | "swskillinfo" | "szSkill2" | "swrefinepreview">>;

/** A skill of a piece with its row. */
export interface DivineSkill {
  dwBaseId: number;
  dwLevel: number;
  baseInfo?: LevelRowIn<"mydb_skillinfo_tbl">;
}

/** Reads a skill's code; nothing for 0 and for skills that there aren't. */
export function skillOf(code = 0): Required<DivineSkill> | undefined {
  const { id, level } = readSkillCode(code);
  const baseInfo = QueryTools.findTpl(id, "mydb_skillinfo_tbl")?.[level];
  return baseInfo && { dwBaseId: id, dwLevel: level, baseInfo };
}

export const levelRow = (id: number, level: number): DivineLevel | undefined =>
  QueryTools.findTpl(id, "mydb_superweaponqianghua_tbl")?.[level];

/** The name with the highest level that it has had. */
export const nameOf = ({ baseInfo, swhislev }: DivineItem): string =>
  `${baseInfo?.name}${swhislev ? `+${swhislev}` : ""}`;

/** A piece as the rules see it on a hero. */
export const wornDivine = ({ szTpl, swskillinfo, swhislev = 0 }: DivineItem): WornDivine => ({
  attributes: szTpl?.attr ?? [],
  bonus: skillOf(swskillinfo)?.baseInfo.bonusCP ?? 0,
  level: swhislev,
});

/** A piece of the player, on a hero or in the bag. */
export const findOwn = (id: number): Item | undefined =>
  SysRef.cardEquipManager.getEquip2(id) ?? world.data.bag.items.get(id);

/** All pieces that lie in the bag. */
export const spareDivine = (): Item[] =>
  (world.data.bag.getItemsByType(ItemType.EQUIP) ?? []).filter(({ equipInfo }) => isDivineSlot(equipInfo?.index ?? -1));

/** Whether the bag has a stronger piece for a slot. */
export const hasStronger = (slot: number, cp: number): boolean =>
  piecesInBag(slot).some(({ equipInfo }) => (equipInfo?.cp ?? 0) > cp);

/** Whether the next level can be tried now. */
export function canIntensify({ dwBaseId, swlev = 0, szTpl }: DivineItem): boolean {
  if (!szTpl?.costItem.length || !levelRow(dwBaseId, swlev + 1)) return false;
  return (
    szTpl.costItem.every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value) &&
    szTpl.costCoin.every(({ type, value }) => CoinType.getCoinNum(type) >= value)
  );
}
