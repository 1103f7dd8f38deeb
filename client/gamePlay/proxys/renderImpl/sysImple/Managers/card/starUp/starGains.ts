import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { AttrType } from "../../attr/AttrType";

/** The highest level that a star opens by itself, 0 when it opens none. */
export function levelsOfStar(star: number): number {
  const levels = QueryTools.getTplList("mydb_yingxiongshengji_tbl") ?? [];
  return levels.findLast(row => row.star === star)?.id ?? 0;
}

/** A skill that is stronger in a hero's next form. */
export interface RaisedSkill {
  id: number;
  from: number;
  to: number;
}

/** Both lists say "skill_level_...|...". */
export function findRaisedSkills(before: string, after: string): RaisedSkill[] {
  const levels = new Map(readPairs(before).map(({ type, value }) => [type, value]));
  const both = readPairs(after).map(({ type: id, value: to }) => ({ id, from: levels.get(id) ?? to, to }));
  return both.filter(({ from, to }) => from < to);
}

/** The attributes that grow faster in a hero's next form: their names, and by how many percent. */
export function findGrowth(before: HeroForm, after: HeroForm): { name: string; percent: number }[] {
  const factors = new Map(before.starFactors.map(({ type, value }) => [type, value]));
  return after.starFactors.flatMap(({ type, value }) => {
    const growth = value / (factors.get(type) ?? value) - 1;
    return growth > 0
      ? { name: AttrType.toName(type, false), percent: Math.round(Number(growth.toFixed(3)) * 100) }
      : [];
  });
}
