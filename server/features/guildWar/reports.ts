import { logFights } from "#server/battle/battles";
import { type Player, record, seconds, type World } from "#server/feature";
import type { Guild } from "../guild/Guild";
import { looksOf } from "../settings";
import { type Post, robotOf } from "./match";

type Fighter = Pick<Post, "role" | "robot">;

/** A fight of the war. */
interface Report {
  /** Under which its record is kept. */
  fight: number;
  time: number;
  win: boolean;
  /** Stars that the attacker has won. */
  stars: number;
  attacker: Fighter;
  target: Fighter;
}

/** The fights in which members of a guild have taken part, the newest first. */
const reports = record("guildWarReports", () => ({ fights: [] as Report[] }));
const mostKept = 60;

/** What robots have on the screen that shows them before a fight. */
const ROBOT_LEVEL = 90;

const plain = ({ role, robot }: Fighter): Fighter => ({ role, robot });

/** Writes a fight down for a guild. The record must be kept. */
export function report(guild: Guild, entry: Omit<Report, "time">): void {
  const { attacker, target } = entry;
  const own = { ...entry, time: seconds(), attacker: plain(attacker), target: plain(target) };
  logFights(guild.world, reports.of(guild).fights, own, mostKept, ({ fight }) => [fight]);
}

function showFighter(world: World, fighter: Fighter): netData.Body<netData.pbSimpleRecPlayerInfo> {
  const robot = robotOf(world, { ...fighter, stars: 0 });
  if (robot) return { name: robot.text("机器人名字"), level: ROBOT_LEVEL };
  const player = world.player(fighter.role)!;
  const { headId, headframeid } = looksOf(player);
  return { name: player.role.name, headid: headId, onlyid: player.id, headframeid, level: player.level };
}

/** Shows a player the fights of his guild, or only those that were his own. */
export function tellReports(player: Player, guild: Guild, queryType: number, onlyOwn: boolean): void {
  const fights = reports
    .seenOf(guild)
    .fights.filter(({ attacker, target }) => !onlyOwn || [attacker.role, target.role].includes(player.id));
  player.send("31.89", {
    queryType,
    onlyid: player.id,
    infos: fights.map(({ fight, time, win, stars, attacker, target }) => ({
      star: stars,
      info: {
        attacker: showFighter(player.world, attacker),
        target: showFighter(player.world, target),
        attackerwin: win,
        thetime: time,
        recordid: fight,
      },
    })),
  });
}
