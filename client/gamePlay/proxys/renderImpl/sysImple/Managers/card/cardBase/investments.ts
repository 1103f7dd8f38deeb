import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Investment, ItemsOf, Return } from "#client/gamePlay/rules/heroReturns";
import { SysRef } from "#sys/SysRef";
import type { ItemInfo } from "../../item/ItemInfo";
import { CoinType } from "../../shop/CoinType";
import { findSkillLevel } from "../skills/learnedSkills";
import type { Card } from "./Card";
import { findStarCard } from "./starCards";
import { doneTasks } from "./starTasks";

/** The card of a hero's family: that of its first template which has one. 0 for none. */
export function findHeroItem(template: number): number {
  const family = QueryTools.getTpl(template, "mydb_cardobj_tbl")?.sign;
  return QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign, actID }) => sign === family && actID)?.actID ?? 0;
}

/** Which items stand for other things, as the tables say. */
export const itemsOf: ItemsOf = {
  coin: CoinType.getCoinItem,
  hero: findHeroItem,
  starCard: (camp, star) => findStarCard(camp, star)?.id,
};

const one = (type: number): Pair => ({ type, value: 1 });

/** A fate's item, which may have a number of its own. */
const fateItem = (fate: number): number =>
  QueryTools.getTplList("mydb_item_base_tbl_utf8")?.find(({ fateID }) => fateID === fate)?.id ?? fate;

const toReturn = ({ dwBaseId, mark }: ItemInfo): Return => ({ ...one(dwBaseId), mark });

function wornBy(heroId: number, slots: readonly number[]): Return[] {
  const pieces = slots.map(slot => SysRef.cardEquipManager?.getEquip(heroId, slot));
  return pieces.filter(piece => piece !== undefined).map(toReturn);
}

/** All that the player has put into a hero, for the rules that tell what comes back. */
export function investmentOf(hero: Card): Investment {
  const { OnlyID, Level, Insqua } = hero;
  const elixir = SysRef.pelletManager?.itemID;
  return {
    level: QueryTools.findTpl(Level, "mydb_yingxiongshengji_tbl"),
    rank: Insqua ? QueryTools.findTpl(Insqua, "mydb_yingxiongjinjie_tbl") : undefined,
    tasks: doneTasks(hero.CardID, hero.Task),
    seals: hero.backItems.map(({ itemid: type, itemcount: value }) => ({ type, value })),
    skills: hero.tskill.map(({ skillid, lev }) => findSkillLevel(skillid, lev)).filter(row => row !== undefined),
    elixirs: elixir ? hero.Pellet.map(({ itemcount }) => ({ type: elixir, value: itemcount })) : [],
    gear: wornBy(OnlyID, [0, 1, 2, 3]),
    treasure: wornBy(OnlyID, [4]),
    divineGear: wornBy(OnlyID, [6, 7, 8, 9]),
    fates: hero.Fates.map(({ baseId }) => one(fateItem(baseId))),
    runes: hero.rune.map(({ baseid }) => one(baseid)),
    curios: (SysRef.chipManager?.getItemByCard(OnlyID) ?? []).map(({ dwBaseId }) => one(dwBaseId)),
  };
}
