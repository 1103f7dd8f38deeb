import type { Pair } from "#client/game/resource/format/lists";
import { activityLevel } from "#client/gamePlay/rules/guildTables";
import { type Player, type Row, record, weeklyRecord } from "#server/feature";
import { type Guild, memberOf } from "./Guild";

/** How active a member is. His level stays with him in another guild, and while he has none it is of no use. */
export const kept = record("guildActivity", () => ({
  level: 0,
  /** Towards the next level. */
  experience: 0,
  /** The levels whose rewards he has taken. */
  claimed: [] as number[],
}));

/** What all members of a guild have done this week. */
const ofWeek = weeklyRecord("activityOfWeek", () => ({ sum: 0 }));

export const rowOfLevel = ({ world }: Player, level: number): Row | undefined =>
  world.tables.get("mydb_guildhuoyue_tbl").find(level);

export const activityOf = (player: Player): number => kept.seenOf(player).level;

export const activityOfWeek = (guild: Guild): number => ofWeek.of(guild).sum;

/** Adds to the activity of a member and of his guild. */
export function raiseActivity(player: Player, guild: Guild, points: number): void {
  ofWeek.of(guild).sum += points;
  const own = kept.of(player);
  const before = own.level;
  own.experience += points;
  for (;;) {
    const cost = rowOfLevel(player, own.level + 1)?.as(activityLevel).cost;
    if (cost === undefined || own.experience < cost) break;
    own.experience -= cost;
    own.level++;
  }
  if (own.level > before) player.heroes.changeAll();
}

/** What his activity gives to each of his heroes. */
export function attributesOfActivity(player: Player): readonly Pair[] {
  const row = rowOfLevel(player, activityOf(player));
  return row && memberOf(player) ? row.as(activityLevel).attrs : [];
}
