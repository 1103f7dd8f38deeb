import { type GuildTask, guildTask } from "#client/gamePlay/rules/guildTables";
import {
  bulletin,
  type Counts,
  countDeed,
  type Deed,
  dailyRecord,
  feature,
  happens,
  type Player,
  pick,
  refuse,
  type World,
} from "#server/feature";
import { activityOf, attributesOfActivity, kept, raiseActivity, rowOfLevel } from "./activity";
import { Guild } from "./Guild";
import { pastime } from "./living";
import "../goals";

/** Why a reward can't be claimed; the texts stand in the table of results. */
const Claim = { NOT_REACHED: 1, CLAIMED: 2, NO_GUILD: 3 } as const;

/** What a player has done today, by the types of the tasks. */
const today = dailyRecord("guildTasks", (): Counts => ({}));

const tasksOf = ({ tables }: World): readonly GuildTask[] => tables.get("mydb_guildtask_tbl").as(guildTask);

const news = bulletin("6.116", player => {
  const { level, experience, claimed } = kept.of(player);
  return {
    log: Object.entries(today.of(player)).map(([type, itemcount]) => ({ itemid: Number(type), itemcount })),
    val: { itemid: level, itemcount: experience },
    prize: claimed.reduce((bits, level) => bits + 2 ** level, 0),
  };
});

/** A player has done some of a task. What goes beyond its count brings nothing. */
function advance(player: Player, guild: Guild, { type, num, rwd }: GuildTask, more: number): void {
  const counts = today.of(player);
  const before = counts[type] ?? 0;
  const count = Math.min(num, before + more);
  if (count === before) return;
  counts[type] = count;
  raiseActivity(player, guild, (count - before) * rwd);
  player.atEnd(news.tellNews);
}

function countFor(player: Player, deed: Deed): void {
  const tasks = tasksOf(player.world);
  const counts: Counts = {};
  countDeed(() => counts, tasks, deed);
  const done = tasks.filter(({ id }) => counts[id]);
  const guild = done.length ? Guild.of(player) : undefined;
  if (guild) for (const task of done) advance(player, guild, task, counts[task.id]);
}

/** Roles that nobody plays do only some of what counts: of the rest, one thing now and then is taken as done. */
pastime((member, guild) => {
  if (happens(0.5)) advance(member, guild, pick(tasksOf(member.world)), 1);
});

/** What members do every day makes them, and their guild, more active. */
export const guildTasks = feature({
  order: 5,
  enter: news.tell,
  midnight: news.tell,
  hears(player, deed) {
    if (deed.name !== "guildJoined") return countFor(player, deed);
    news.tell(player);
    // for this day he has come into the game before
    countFor(player, { name: "dayPlayed", count: 1 });
  },
  shows: player => ({ simpleinfo: { guildtaskLev: activityOf(player) } }),
  heroes: { attributes: attributesOfActivity },

  "6.123"(player, { index }) {
    if (!Guild.of(player)) refuse(Claim.NO_GUILD);
    const { level, claimed } = kept.of(player);
    const row = (index <= level ? rowOfLevel(player, index) : undefined) ?? refuse(Claim.NOT_REACHED);
    if (claimed.includes(index)) refuse(Claim.CLAIMED);
    claimed.push(index);
    player.rewardInPassing(row.pairs("奖励道具"));
    news.tellNews(player);
  },
});
