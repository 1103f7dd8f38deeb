import { inSeconds } from "#client/game/resource/format/times";
import { appointment, drawSeveral, feature, type Player, record, roll, seconds, type World } from "#server/feature";
import { isUnplayed } from "../social/unplayed";
import { accept, apply, findObstacle } from "./applications";
import { Guild, memberOf } from "./Guild";

/** Which guilds of the table there were. Nobody founds one again that its members have left. */
const kept = record("livingGuilds", () => ({ founded: [] as number[] }));

type Pastime = (member: Player, guild: Guild) => void;
const pastimes: Pastime[] = [];

/**
 * Something that members whom nobody plays do for their guild: it is asked of each of them once an hour, and does it by the
 * rules of players, when it likes to:
 *
 * ```ts
 * pastime(member => {
 *   if (happens(0.1)) donate(member, GOLD);
 * });
 * ```
 */
export const pastime = (action: Pastime): void => void pastimes.push(action);

/** The next hour begins now: a world that was closed for a month doesn't make up for it. */
const hour = appointment("guildHour", (world: World) => {
  hour.set(world, seconds() + inSeconds.hour, {});
  for (const { guild } of Guild.all(world))
    for (const member of guild.players.filter(isUnplayed)) for (const action of pastimes) action(member, guild);
});

/** Founds the guilds of roles that nobody plays. */
function settle(world: World): void {
  const { founded } = kept.of(world);
  const rows = world.tables.get("mydb_server_guilds").rows.filter(row => !founded.includes(row.number("编号")));
  for (const row of rows) {
    const members = world.tables
      .get("mydb_server_neighbours")
      .rows.filter(one => one.number("家族") === row.number("编号"))
      .toSorted((one, other) => other.number("职位") - one.number("职位"))
      .flatMap(one => ({ player: world.playerNamed(`s1.${one.text("名字")}`), rank: one.number("职位") }))
      .flatMap(({ player, rank }) => (player && isUnplayed(player) && !memberOf(player) ? { player, rank } : []));
    if (!members.length) continue;
    const [{ player: leader }, ...others] = members;
    const guild = Guild.found(leader, {
      name: row.text("名字"),
      level: row.number("等级"),
      funds: row.number("资金"),
      notice: row.text("宣言"),
      needsApproval: row.number("需要批准") > 0,
      level4join: row.number("等级要求"),
      power4join: row.number("战力要求"),
    });
    for (const { player, rank } of others) guild.add(player, rank);
    leader.did("guildFounded", 1, { guild });
    founded.push(row.number("编号"));
    hour.set(world, seconds() + inSeconds.hour, {});
  }
}

// ---- who asks, and who is asked

const some = (least: number, most: number): number => least + roll(most - least + 1);

/** A leader whom nobody plays looks at an application, and has nothing against anybody. */
const answer = appointment("guildAnswer", (world: World, { guild: id, role }: { guild: number; role: number }) => {
  const guild = Guild.find(world, id);
  if (guild && isUnplayed(guild.leader)) accept(world.player(role), guild);
});

/** Somebody has seen an advert. */
const visit = appointment("guildVisit", (world: World, { guild: id, role }: { guild: number; role: number }) => {
  const guild = Guild.find(world, id);
  const player = world.player(role)!;
  if (guild && !memberOf(player) && findObstacle(player, guild) === undefined) apply(player, guild);
});

/** Roles that nobody plays, without a guild, who could join this one; as many of them as an advert brings. */
function findVisitors(guild: Guild): Player[] {
  const { world } = guild;
  const free = world.database
    .prepare<[], number>("SELECT id FROM roles WHERE account = '' AND id NOT IN (SELECT role FROM members)")
    .pluck()
    .all()
    .map(id => world.player(id)!)
    .filter(player => findObstacle(player, guild) === undefined);
  return drawSeveral(free, some(1, 2), () => 1);
}

/** Guilds of roles that nobody plays, so that a player who is alone in his world finds company. */
export const livingGuilds = feature({
  // these roles come first, see neighbours.ts
  order: 0.5,
  enter: ({ world }) => settle(world),
  newDay: settle,
  hears({ id: role, world }, deed) {
    if (deed.name === "guildAsked" && isUnplayed(deed.guild.leader))
      answer.set(world, seconds() + some(40, 80), { guild: deed.guild.id, role });
    if (deed.name === "guildAdvertised")
      for (const { id } of findVisitors(deed.guild))
        visit.set(world, seconds() + some(60, 240), { guild: deed.guild.id, role: id });
  },
});
