import { constants } from "#client/gamePlay/rules/constants";
import { battleKind, keepFight } from "#server/battle/battles";
import { EVENNESS, ExpectedTeams } from "#server/battle/expected";
import { fight } from "#server/battle/fight";
import { type Side, strengthened } from "#server/battle/teams";
import { type Player, roll, type World } from "#server/feature";
import { Guild } from "../guild/Guild";
import { sideOf } from "../heroes/sides";
import { addMerit, feats } from "./league";
import { type Army, challenges, frontOf, mostStars, type Post, powerAt, robotOf, takeStars } from "./match";
import { report } from "./reports";

/** As battles are numbered. */
const BATTLE = 12;
const GROUND = 18_101;
/** The item that stands for merit. */
const MERIT = 702_181;

/** Defenders are so strong when it is about none, one, two or three stars. */
const strengths = [0.8, 0.8, 1, 1.25];
const meritColumns = ["简单难度功勋", "简单难度功勋", "普通难度功勋", "困难难度功勋"];

/** What attackers bring along, by the level of their guild's spirit. */
const spiritId = ({ tables }: World): number => tables.constant(constants.GUILD_WAR_SPIRIT);

/** The spirit of a guild: the more matches it has lost in a row, the higher. */
export function spiritOf(guild: Guild): number {
  const levels = guild.world.tables.get("mydb_status_tbl").findAll(spiritId(guild.world)).length;
  return Math.min(feats.of(guild).defeats, levels);
}

/** Whoever holds a position, with a part of his strength. */
function teamAt(world: World, post: Post, strength = 1): Side {
  const robot = robotOf(world, post);
  if (!robot) {
    const side = sideOf(world.player(post.role)!, BATTLE);
    return { ...side, units: side.units.map(unit => strengthened(unit, strength)) };
  }
  const power = robot.number("机器人战斗力") * strength * EVENNESS;
  return {
    ...ExpectedTeams.of(world.tables).makeOf(robot.pairs("机器人阵容"), power),
    name: robot.text("机器人名字"),
  };
}

function attackerOf(player: Player, guild: Guild): Side {
  const side = sideOf(player, BATTLE);
  const level = spiritOf(guild);
  const statuses = level ? [{ id: spiritId(player.world), level }] : [];
  return { ...side, units: side.units.map(unit => ({ ...unit, statuses })) };
}

/** The merit of a victory: positions of players bring what those of robots do in a guild of this level. */
function meritAt({ tables }: World, { level, posts }: Army, post: Post, stars: number): number {
  const table = tables.get("mydb_guildWar_tbl_utf8");
  const pos = posts.indexOf(post) + 1;
  const row =
    table.find(post.robot) ??
    table.rows.find(one => one.number("公会等级") === level && one.number("位置编号") === pos);
  return row?.number(meritColumns[stars]) ?? 0;
}

interface Challenge {
  /** The position, from 0. */
  place: number;
  stars: number;
  merit: number;
}

const prizesOf = ({ win, data }: { win: boolean; data: Challenge }) =>
  win && data.merit ? [{ type: MERIT, value: data.merit }] : [];

/** A player against whoever holds a position. The answer brings the fight together with its result. */
const battle = battleKind<Challenge>({
  type: BATTLE,
  atOnce: true,
  tell: (player, fightresult, { win, data }) =>
    player.send("31.53", {
      onlyId: player.id,
      fightresult,
      battleType: data.stars,
      prizes: player.asItems(prizesOf({ win, data })),
    }),
  settle(player, { win, fight: kept, data }) {
    const guild = Guild.of(player)!;
    const foe = frontOf(guild)!.foe!;
    const target = foe.posts[data.place];
    const stars = win ? data.stars : 0;
    takeStars(foe, target, stars);
    player.gain(prizesOf({ win, data }));
    if (win) addMerit(player, data.merit);
    const entry = { fight: kept, win, stars, attacker: { role: player.id, robot: 0 }, target };
    for (const one of [guild, Guild.find(player.world, foe.guild)]) if (one) report(one, entry);
  },
});

/** Lets a member of a guild challenge a position, with a try of his. */
export function challenge(player: Player, guild: Guild, foe: Army, post: Post, stars: number): void {
  const { world } = player;
  challenges.of(player).count++;
  battle.start(player, {
    insid: GROUND,
    left: attackerOf(player, guild),
    right: teamAt(world, post, strengths[stars]),
    data: { place: foe.posts.indexOf(post), stars, merit: meritAt(world, foe, post, stars) },
  });
}

/** The same for somebody of another server: nobody sees his reward. */
export function raid(world: World, attacker: Post, guild: Guild, own: Army, post: Post, stars: number): void {
  const { win, record } = fight(world.tables, {
    seed: roll(2 ** 32),
    insid: GROUND,
    left: teamAt(world, attacker),
    right: teamAt(world, post, strengths[stars]),
  });
  takeStars(own, post, win ? stars : 0);
  const kept = keepFight(world, record);
  report(guild, { fight: kept, win, stars: win ? stars : 0, attacker, target: post });
}

/** What somebody dares who is about to attack: as much as he can win, where most is left. */
export function chooseTarget(world: World, attacker: Post, foe: Army): { post: Post; stars: number } | undefined {
  const power = powerAt(world, attacker);
  const targets = foe.posts.flatMap(post => {
    const most = strengths.findLastIndex(strength => powerAt(world, post) * strength <= power);
    const stars = Math.min(most, mostStars - post.stars);
    return stars > 0 ? [{ post, stars }] : [];
  });
  return targets.toSorted((one, other) => other.stars - one.stars)[0];
}
