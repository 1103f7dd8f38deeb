import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";

type Entry = RowIn<"mydb_HeroMap_tbl">;

/** All layers of a realm, as bits. */
const ALL_LAYERS = 0b11_1111_1111;

export const findEntry = (template: number): Entry | undefined => QueryTools.findTpl(template, "mydb_HeroMap_tbl");

/** The heroes of the library, of one camp or all. */
export const entriesOf = (camp?: number): Entry[] =>
  (QueryTools.getTplList("mydb_HeroMap_tbl") ?? []).filter(entry => camp === undefined || entry.camp === camp);

/** A hero as the library shows him: at a level and rank of its own, and where he ascends with his realm behind him. */
export function showHero({ id, lev, grade }: Entry, ascended = true): Card {
  const hero = CardTool.getNewCard(id);
  const task = ascended && SysRef.cardRiseMan?.checkTpl(id) ? ALL_LAYERS : 0;
  hero.Data = { cardid: id, cardlev: lev, insqua: grade, task };
  return hero;
}
