import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import type { Card } from "../cardBase/Card";

/** What a place for a divine stone waits for; nothing once it is open. The first takes a level, the second a star. */
export function findStoneObstacle(position: number, level: number, star: number): string | undefined {
  const row = placesOf(placeTypes.stone)[position];
  if (position) return star < row.star ? `${row.star}星开启` : undefined;
  return level < row.lev ? `${row.lev}级开启` : undefined;
}

const qualityOf = ({ baseid }: netData.pbAmulet): number =>
  QueryTools.findTpl(baseid, "mydb_fuwenshuxing_tbl")?.quality ?? 0;

/** Whether the bag has a stone for a place of a hero that is empty or holds a lesser one. */
export function checkTipRunePos(hero: Card, position: number): boolean {
  const [best] = SysRef.runeManager?.runeBag ?? [];
  if (!best || findStoneObstacle(position, hero.Level, hero.Star)) return false;
  const worn = hero.rune.find(({ pos }) => pos === position);
  return !worn || qualityOf(worn) < best.tpl.quality;
}

/** The same for any of his places. */
export const checkTipsRune = (hero: Card): boolean => [0, 1].some(position => checkTipRunePos(hero, position));
