import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { LearnedSkill } from "#client/gamePlay/rules/heroTables";

const levels = (): readonly LearnedSkill[] => QueryTools.getTplList("mydb_juexue_tbl") ?? [];

/** A level of a skill that heroes learn; nothing beyond the highest. */
export const findSkillLevel = (skill: number, level: number): LearnedSkill | undefined =>
  levels().find(({ id, lev }) => id === skill && lev === level);

export const beginnings = (): LearnedSkill[] => levels().filter(({ lev }) => lev === 1);

/** The skills that there are, each as it begins. */
export function allSkills(): LearnedSkill[] {
  const first = new Map<number, LearnedSkill>();
  for (const row of levels()) if (!first.has(row.id)) first.set(row.id, row);
  return [...first.values()].sort((a, b) => a.id - b.id);
}

/** What the player sees of a level: its name, its picture and what it does. */
export const skillShown = ({ id, lev }: LearnedSkill): SkillRow | undefined =>
  QueryTools.getLevelTpl(id, lev, "mydb_skillinfo_tbl");

/** Whether the player has the items that a level takes. */
export const canPay = ({ itemCost }: LearnedSkill): boolean =>
  itemCost.every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value);

/** The items that a skill costs, for a list of cost cells. */
export const costsOf = ({ itemCost }: LearnedSkill) =>
  itemCost.map(({ type: dwBaseId, value: count }) => ({ dwBaseId, count }));
