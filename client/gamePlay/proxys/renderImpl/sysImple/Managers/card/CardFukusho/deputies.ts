import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import {
  commonStar,
  type Deputy,
  deputyAttributes,
  deputyPowerRows,
  deputyStarRow,
} from "#client/gamePlay/rules/companions";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import type { DisplayRecord } from "../cardBase/HeroRecord";

/** Whom a place takes: anybody of a camp, or one family. */
export const wanted = { CAMP: 1, FAMILY: 2 } as const;

export const wishOf = ({ Sign }: Card, place: number): Pair | undefined =>
  QueryTools.findTpl(Sign, "mydb_cardgrowattr_tbl")?.fujiang[place];

/** What a deputy gives to heroes of a family, by his stars and by his combat power. */
export function gainsOf(family: number, star: number, deputy: Deputy) {
  const row = QueryTools.findTpl(deputyStarRow(family, star), "mydb_fujiangxingji_tbl");
  const brackets = deputyPowerRows(family).flatMap(id => QueryTools.findTpl(id, "mydb_fujiangzhanli_tbl") ?? []);
  return deputyAttributes(deputy, row, brackets);
}

/** What a hero has by all his deputies. */
export function attributesOf({ Sign, sisCards }: Card): Pair[] {
  const gains = sisCards.flatMap(({ itemid, itemcount: place }) => {
    const deputy = CardTool.getCard(itemid);
    if (!deputy) return [];
    const { byStar, byPower } = gainsOf(Sign, deputy.Star, { power: deputy.Cp, place });
    return [byStar, byPower];
  });
  return sumAttributes(...gains);
}

/** The same of a hero whom somebody shows. */
export function shownAttributes({ cardid = 0, siscards = [] }: DisplayRecord): Pair[] {
  const family = siscards.length ? QueryTools.findTpl(cardid, "mydb_cardobj_tbl")?.sign : undefined;
  if (family === undefined) return [];
  const gains = siscards.flatMap(({ starlev, fightscore: power, gridindex: place }) => {
    const { byStar, byPower } = gainsOf(family, starlev, { power, place });
    return [byStar, byPower];
  });
  return sumAttributes(...gains);
}

/** The player's heroes whom a place takes, as far as their stars are between the common ones and those of the owner. */
export function candidates(owner: Card, wish: Pair | undefined): Card[] {
  const heroes =
    wish?.type === wanted.FAMILY
      ? CardTool.getCardsBySign(wish.value)
      : wish?.type === wanted.CAMP
        ? CardTool.getCardsByCamp2(wish.value)
        : [];
  return heroes.filter(({ Star }) => Star > commonStar && Star < owner.Star);
}
