import { type Row, record, seconds, type World } from "#server/feature";
import type { Guild } from "../guild/Guild";

/** What a member has done to a boss. */
export interface Wound {
  role: number;
  /** By all his attempts, and by the best of them. */
  damage: number;
  best: number;
  last: number;
  /** His was the last blow. */
  killed?: boolean;
}

/** The bosses of a guild, who come one after the other: which one can be fought, and how it stands with all so far. */
const kept = record("guildBoss", () => ({
  chapter: 1,
  /** What was done to each, by its chapter. */
  wounds: {} as Record<number, Wound[]>,
}));

export const rowsOf = ({ tables }: World): readonly Row[] => tables.get("mydb_guildboss_tbl").rows;

export const rowAt = (guild: Guild, chapter: number): Row => rowsOf(guild.world)[chapter - 1];

export const chapterOf = (guild: Guild): number => kept.of(guild).chapter;

/** Who has wounded a boss, the most damage first. */
export const woundsOf = (guild: Guild, chapter = chapterOf(guild)): Wound[] =>
  (kept.of(guild).wounds[chapter] ?? []).toSorted((one, other) => other.damage - one.damage || one.last - other.last);

/** What is left of its life. */
export function lifeOf(guild: Guild, chapter = chapterOf(guild)): number {
  const lost = woundsOf(guild, chapter).reduce((sum, { damage }) => sum + damage, 0);
  return rowAt(guild, chapter).number("boss最大生命值") - lost;
}

export const bestOf = (guild: Guild, role: number): number =>
  woundsOf(guild).find(wound => wound.role === role)?.best ?? 0;

/** Takes so much of the present boss's life, if it still has that; true when it dies of it. */
export function wound(guild: Guild, role: number, damage: number): boolean {
  const own = kept.of(guild);
  const left = lifeOf(guild);
  // a boss who heals may end the fight with more than he had
  const done = Math.min(Math.max(damage, 0), left);
  const all = (own.wounds[own.chapter] ??= []);
  let entry = all.find(one => one.role === role);
  if (!entry) all.push((entry = { role, damage: 0, best: 0, last: 0 }));
  Object.assign(entry, { damage: entry.damage + done, best: Math.max(entry.best, done), last: seconds() });
  if (done < left) return false;
  entry.killed = true;
  return true;
}

/** The next boss comes; behind the last one there is none. */
export function goOn(guild: Guild): void {
  const own = kept.of(guild);
  if (own.chapter < rowsOf(guild.world).length) own.chapter++;
}
