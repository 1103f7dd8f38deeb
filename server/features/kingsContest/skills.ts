import type { SkillLevel } from "#client/gamePlay/rules/combatPower";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { type ContestTier, gradesOf } from "#client/gamePlay/rules/kingsContest";
import type { Tables } from "#server/world/tables";

/** The quality of a skill of the divine stones; nothing for all others. */
export const qualityOf = (tables: Tables, skill: number): number | undefined =>
  tables
    .get("mydb_fuwenjineng_tbl")
    .rows.find(row => row.number("技能ID") === skill)
    ?.number("技能品质");

/** What a hero has in a slot when nobody chooses for him. */
export const recommended = ({ skill }: HeroForm, slot: number): number => Number(skill[slot]) || 0;

/** Whether a skill fits into a slot: stone skills up to its grade, and what is recommended there. */
const fits = (tables: Tables, form: HeroForm, slot: number, grade: number, skill: number): boolean =>
  skill === recommended(form, slot) || (qualityOf(tables, skill) ?? Number.POSITIVE_INFINITY) <= grade;

/** His skills from the first slot on, as far as they fit into those that his tier opens. */
export function fittingSkills(tables: Tables, form: HeroForm, tier: ContestTier, skills: readonly number[]): number[] {
  const grades = gradesOf(tier);
  const end = grades.findIndex(
    (grade, slot) => !grade || !(skills[slot] > 0 && fits(tables, form, slot, grade, skills[slot])),
  );
  return skills.slice(0, end < 0 ? grades.length : end);
}

/** Whether a hero has a skill in each slot that his tier opens. */
export const hasAllSkills = (tables: Tables, form: HeroForm, tier: ContestTier, skills: readonly number[]): boolean =>
  gradesOf(tier).every((grade, slot) => !grade || (skills[slot] > 0 && fits(tables, form, slot, grade, skills[slot])));

/** The skills that his tier lets him use, at the levels of their slots. */
export const activeSkills = (tier: ContestTier, skills: readonly number[]): SkillLevel[] =>
  gradesOf(tier).flatMap((level, slot) => (level && skills[slot] ? [{ id: skills[slot], level }] : []));
