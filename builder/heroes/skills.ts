import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { type Entry, readEntries } from "./Entry";
import { type Family, isStrong, sheets } from "./families";
import type { Status } from "./statuses";
import { type Change, percentages } from "./words";

/** Whom a skill reaches: how many, the area's type, who is picked first, and how texts call them. */
export interface Aim {
  count: number;
  area: number;
  pick: number;
  words: string;
  /** Of the caster's own side. */
  own?: boolean;
}

export const aims = {
  one: { count: 1, area: 0, pick: 0, words: "一名敌人" },
  weakest: { count: 1, area: 0, pick: 1, words: "生命最少的敌人" },
  strongest: { count: 1, area: 0, pick: 2, words: "攻击最高的敌人" },
  back: { count: 1, area: 0, pick: 3, words: "一名后排敌人" },
  random3: { count: 3, area: 0, pick: 4, words: "随机三名敌人" },
  row: { count: 2, area: 1, pick: 0, words: "前后相邻的两名敌人" },
  line: { count: 3, area: 2, pick: 0, words: "一整排敌人" },
  all: { count: 6, area: 4, pick: 0, words: "所有敌人" },
  friend: { count: 1, area: 0, pick: 1, words: "生命最少的队友", own: true },
  friends2: { count: 2, area: 0, pick: 1, words: "生命最少的两名队友", own: true },
  friends: { count: 6, area: 0, pick: 0, words: "全体队友", own: true },
  self: { count: 1, area: 0, pick: 5, words: "自己", own: true },
} satisfies Record<string, Aim>;

/** What a skill is among those of its hero. */
export const kinds = {
  basic: { place: 1, type: 0, name: "普通攻击", priority: 1, rank: 0, energy: 1500 },
  main: { place: 2, type: 1, name: "绝技", priority: 10, rank: 0, energy: 1000 },
  side: { place: 3, type: 2, name: "战技", priority: 5, rank: 1, energy: 1000 },
  passive: { place: 4, type: 3, name: "被动技能", priority: 0, rank: 2, energy: 0 },
  /** Of ascended heroes; it takes all the energy that the others have gathered, ten thousand in all. */
  realm: { place: 5, type: 4, name: "仙术", priority: 20, rank: 0, energy: 0 },
  /** Learned by any hero. */
  art: { place: 6, type: 5, name: "绝学", priority: 0, rank: 0, energy: 0 },
} as const;

export type SkillKind = keyof typeof kinds;

/** What lets a skill follow an action by itself. */
export const triggers = {
  attack: { code: 1, words: "每次攻击后" },
  struck: { code: 2, words: "受到攻击后" },
  critical: { code: 5, words: "打出暴击后" },
  kill: { code: 9, words: "击败敌人后" },
} as const;

/** A status that a skill puts on, and how likely it does, in percent. */
export interface Gift {
  status: Status;
  chance: number;
}

export interface Skill {
  id: number;
  name: string;
  kind: SkillKind;
  /** Rounds between two casts, and before the first. */
  wait: number;
  firstWait: number;
  /** Skills that only give attributes have none. */
  aim?: Aim;
  trigger?: (typeof triggers)[keyof typeof triggers];
  /** In percent of the caster's attack, for each target. */
  damage: number;
  heal: number;
  shield: number;
  /** In percent of the damage. */
  drain: number;
  /** Into how many blows the damage is cut. */
  blows: number;
  status?: Gift;
  /** The status that the caster gets. */
  own?: Gift;
  /** What whoever has the skill always has. */
  changes: Change[];
  /** Takes off what harms friends, or what helps foes. */
  purges?: boolean;
  /** What its icon shows; by chance without one. */
  icon?: string;
  note: string;
}

const skillId = (family: Pick<Family, "id">, kind: SkillKind): number => 100_000 + family.id * 10 + kinds[kind].place;

function readSkill(entry: Entry, statuses: Readonly<Record<string, Status>>): Skill {
  const kind = entry.text("kind") as SkillKind;
  entry.word("kind", kinds);
  const [wait = 0, firstWait = 0] = entry.text("wait").split("/").map(Number);
  const gift = (heading: string): Gift | undefined => {
    const [found] = entry.pairs(heading, statuses);
    return found && { status: found.meaning, chance: found.value };
  };
  return {
    id: skillId({ id: entry.number("hero") }, kind),
    name: entry.text("name"),
    kind,
    wait,
    firstWait,
    aim: entry.text("target") ? entry.word<Aim>("target", aims) : undefined,
    trigger: entry.text("when") ? entry.word("when", triggers) : undefined,
    damage: entry.number("damage"),
    heal: entry.number("heal"),
    shield: entry.number("shield"),
    drain: entry.number("drain"),
    blows: entry.number("blows") || 1,
    status: gift("status"),
    own: gift("self"),
    changes: entry.pairs("attributes", percentages),
    purges: entry.number("purge") > 0,
    icon: entry.icon,
    note: entry.text("note"),
  };
}

/** The skills by the number of their hero. */
export function readSkills(statuses: readonly Status[], errors: ContentError[]): ReadonlyMap<number, Skill[]> {
  const byName = Object.fromEntries(statuses.map(status => [status.name, status]));
  const skills = new Map<number, Skill[]>();
  for (const entry of readEntries(join(root, sheets, "skills.csv"), errors)) {
    const hero = entry.number("hero");
    skills.set(hero, [...(skills.get(hero) ?? []), readSkill(entry, byName)]);
  }
  return skills;
}

/** Which skill a star-up raises: three take turns, with those who end early two, and whoever begins with one star has one. */
const turns: Partial<Record<SkillKind, number>> = { main: 0, side: 1, passive: 2 };

/** How high a skill stands in a form. */
export function skillLevel(family: Pick<Family, "first" | "last">, star: number, kind: SkillKind): number {
  const raised = star - family.first;
  if (kind === "basic") return 1;
  if (isStrong(family)) return 1 + Math.trunc((raised + 2 - (turns[kind] ?? 0)) / 3);
  if (family.first === 1) return 1 + raised;
  return 1 + Math.trunc((raised + Number(kind === "main")) / 2);
}
