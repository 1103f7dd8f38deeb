import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { strongestSkills, sumAttributes } from "#client/gamePlay/rules/combatPower";
import {
  baseAttributes,
  type GrowthConstants,
  type HeroGrade,
  readGrowthConstants,
  type TaskAttributes,
  taskAttributes,
} from "#client/gamePlay/rules/heroAttributes";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../../attr/AttrType";
import type { Card } from "./Card";
import type { DisplayRecord, HeroRecord } from "./HeroRecord";
import { doneTasks } from "./starTasks";

type Attrs = readonly Pair[];

/** What a feature adds to heroes: to one of the player's, to one who is shown, or to all of a job. */
type GiveById = (heroId: number) => Attrs;
type GiveByRecord = (hero: DisplayRecord) => Attrs;
type GiveByJob = (job: number) => Attrs;
/** The skills that a feature gives to a hero and that add combat power of their own. */
type GiveSkills = (hero: HeroRecord | DisplayRecord) => readonly { dwBaseId: number; dwLevel: number }[];

const attrFuncID: GiveById[] = [];
const attrFunc: GiveByRecord[] = [];
const jobFunc: GiveByJob[] = [];
const cpFunc: GiveSkills[] = [];

// ---- for the features: each joins once, when its manager is made, and answers for every hero

export function bindBounsAttrByID(give: GiveById, owner?: object): void {
  attrFuncID.push(give.bind(owner));
}

export function bindBounsAttr(give: GiveByRecord): void {
  if (!attrFunc.includes(give)) attrFunc.push(give);
}

export function bindAttrByJob(give: GiveByJob, owner?: object): void {
  jobFunc.push(give.bind(owner));
}

export function bindBonusCP(give: GiveSkills, owner?: object): void {
  cpFunc.push(give.bind(owner));
}

// ---- what they add

export const getBounsAttrByID = (heroId: number): Pair[] => sumAttributes(...attrFuncID.map(give => give(heroId)));
export const getBounsAttr = (hero: DisplayRecord): Pair[] => sumAttributes(...attrFunc.map(give => give(hero)));
export const getAttrByJob = (job: number): Pair[] => sumAttributes(...jobFunc.map(give => give(job)));

/** The combat power of skills that features give. */
export function getBonusCP(hero: HeroRecord | DisplayRecord): number {
  const skills = cpFunc.flatMap(give => give(hero)).map(({ dwBaseId: id, dwLevel: level }) => ({ id, level }));
  const bonusOf = (id: number, level: number) => QueryTools.findTpl(id, "mydb_skillinfo_tbl")?.[level]?.bonusCP ?? 0;
  return strongestSkills(skills).reduce((total, { id, level }) => total + bonusOf(id, level), 0);
}

/** What many heroes have has changed: lists ask for their powers anew. */
export function forgetPowers(isMeant: (hero: Card) => boolean = () => true): void {
  for (const card of SysRef.cardBagManager?.Cards ?? []) if (isMeant(card)) card.forgetPower();
}

// ---- heroes

let constants: GrowthConstants | undefined;
const noTasks: TaskAttributes = { factors: [], fixed: [] };

/** What the finished star tasks of a template add. */
export const taskAttrs = (template: number, bits: number): TaskAttributes =>
  bits ? taskAttributes(doneTasks(template, bits)) : noTasks;

/**
 * What a hero has by himself at a level and rank. The star tasks are those of an owned hero, or those that the bits name
 * for the template.
 */
export function getBaseAttr(grade: HeroGrade, row: HeroRow, heroId = 0, task = 0): Pair[] {
  constants ??= readGrowthConstants(id => QueryTools.findTpl(id, "mydb_quanju_tbl")?.value ?? 0);
  const owned = heroId ? SysRef.cardBagManager?.CardDic.get(heroId) : undefined;
  const tasks = owned ? taskAttrs(owned.CardID, owned.Task) : taskAttrs(row.id, heroId ? 0 : task);
  return baseAttributes(grade, row, QueryTools.findTpl(row.sign, "mydb_cardgrowattr_tbl"), tasks, constants);
}

/** Everything that a hero of the player's has. */
export function getInsAttrByID(heroId: number): Pair[] {
  const hero = SysRef.cardBagManager?.CardDic.get(heroId);
  if (!hero?.Tpl) return [];
  const grade = { lev: hero.Level, insqua: hero.Insqua };
  return sumAttributes(
    getBaseAttr(grade, hero.Tpl, heroId),
    ...attrFuncID.map(give => give(heroId)),
    ...jobFunc.map(give => give(hero.job)),
  );
}

/** Everything that a hero has whom somebody shows. */
export function getInsAttr(hero: DisplayRecord = {}): Pair[] {
  const { cardid = 0, cardlev: lev = 0, cardqualev: insqua = 0, startask = 0 } = hero;
  return sumAttributes(readOwnAttrs(cardid, { lev, insqua }, startask), ...attrFunc.map(give => give(hero)));
}

/** A monster has what its row says. */
function readOwnAttrs(template: number, grade: HeroGrade, task: number): Attrs {
  if (CretType.isMonster(template)) return AttrType.splitAsPair(QueryTools.getTpl(template, "mydb_monster_tbl")?.attrs);
  const row = template ? QueryTools.getTpl(template, "mydb_cardobj_tbl") : undefined;
  return row ? getBaseAttr(grade, row, 0, task) : [];
}
