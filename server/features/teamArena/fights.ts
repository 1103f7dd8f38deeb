import { constants } from "#client/gamePlay/rules/constants";
import { emTeamRaceRet } from "#messages/codes";
import { logFights } from "#server/battle/battles";
import { drawSeveral, type Player, pick, record, refuse, roll, seconds, type World } from "#server/feature";
import { type Entrant, type Entry, entryOf, isRobot } from "../contests/entrants";
import { keepMeeting, meet } from "../contests/fights";
import { isUnplayed } from "../social/unplayed";
import { LINE_UP, showLineUp, showMember } from "./messages";
import {
  challengesOf,
  type Match,
  pointsAfter,
  pointsOf,
  rankOf,
  seasonOf,
  setPoints,
  spendChallenge,
  standings,
} from "./points";
import { clock, Stage, tellPage } from "./season";
import { findTeam, mateOf, teamOf } from "./teams";

const { EC_STATE_MATCH, EC_LIMIT, EC_ADV_LESS, EC_ERR_TEAMID, EC_NOMORE_REFRESH } = emTeamRaceRet;

const GROUND = 19_040;
/** So many fight on each side, and so many of their battles have to be won. */
const SIZE = 3;
const NEEDED = 2;
/** Opponents and robots who help out are among so many who have about as many points; opponents have a little less. */
const near = 10;
const handicap = 0.8;
/** So many seconds a player has to take his opponents, and then to put his team in order. */
const patience = 60;

/** So many fights a player sees. */
const mostLogs = 20;

/** Somebody in a fight that is over, as he was then. */
interface Fighter extends Entry {
  place: number;
}

interface Log {
  /** Counts the player's fights. */
  number: number;
  team: number;
  time: number;
  win: boolean;
  /** The player's points and place before and afterwards. */
  points: [number, number];
  places: [number, number];
  initiator: Entrant;
  battles: { fight: number; win: boolean; rounds: number; sides: [Fighter, Fighter] }[];
}

const kept = record("teamArenaFights", () => ({ last: 0, logs: [] as Log[] }));

// ---- opponents

/** Entrants of a list who have about as many points. */
const findNear = (world: World, list: readonly Entrant[], points: number): Entrant[] =>
  list
    .map(entrant => ({ entrant, away: Math.abs(pointsOf(world, entrant) - points) }))
    .sort((one, other) => one.away - other.away)
    .slice(0, near)
    .map(({ entrant }) => entrant);

/** Fills a team up with robots. */
function fill(world: World, members: readonly Entrant[], points: number, others: readonly Entrant[]): Entrant[] {
  const robots = standings(world).filter(one => isRobot(one) && !members.includes(one) && !others.includes(one));
  return [...members, ...drawSeveral(findNear(world, robots, points), SIZE - members.length, () => 1)];
}

/** A team around somebody who has about as many points as the player, but none of those whom he has met last. */
function findMatch(player: Player, { rivals: last, rematches }: Pick<Match, "rivals" | "rematches">): Match {
  const { world, id } = player;
  const { members } = teamOf(world, id);
  const points = pointsOf(world, id);
  const line = fill(world, members, points, last);
  const others = standings(world).filter(one => !line.includes(one) && !last.includes(one));
  const captain = pick(findNear(world, others, handicap * points));
  const rivals = (findTeam(world, captain)?.members ?? [captain]).filter(one => !line.includes(one));
  return {
    line,
    rivals: fill(world, rivals, handicap * points, line),
    hidden: 1 + roll(SIZE),
    rematches,
    isTaken: false,
  };
}

/** The player and his mate, as far as their challenges count. */
const challengersOf = ({ world, id }: Player): Player[] =>
  teamOf(world, id)
    .members.flatMap(member => (isRobot(member) ? [] : world.player(member)!))
    .filter(member => !isUnplayed(member));

function checkRace(player: Player): void {
  if (clock.now(player.world)?.stage !== Stage.RACE) refuse(EC_STATE_MATCH);
  if (challengersOf(player).some(member => !challengesOf(member).left)) refuse(EC_LIMIT);
}

function tellMatch(player: Player, { line, rivals, hidden, rematches }: Match): void {
  const { world, id } = player;
  const show = (entrant: Entrant) => showMember(world, entrant);
  player.send("31.147", {
    doVal: rematches,
    teamId: teamOf(world, id).id,
    leftInfos: line.map(show),
    rightInfos: rivals.map(show),
    secval: patience,
    rightHideIndex: hidden,
  });
}

/** Finds opponents. They stay until he has fought them or looks for others. */
export function match(player: Player): void {
  checkRace(player);
  const own = seasonOf(player);
  own.match ??= findMatch(player, { rivals: [], rematches: 0 });
  tellMatch(player, own.match);
}

export function matchAgain(player: Player): void {
  checkRace(player);
  const own = seasonOf(player);
  const { rivals, rematches } = own.match ?? refuse(EC_ADV_LESS);
  if (rematches >= player.world.tables.constant(constants.TEAM_REMATCHES)) refuse(EC_NOMORE_REFRESH);
  own.match = findMatch(player, { rivals, rematches: rematches + 1 });
  tellMatch(player, own.match);
}

// ---- the order

/** Both teams with their line-ups, as they are now; of whom hides his strength only the name. */
function tellOrder(player: Player, { line, rivals, hidden }: Match): void {
  const { world, id } = player;
  const team = teamOf(world, id);
  const show = (entrant: Entrant, hide = false): netData.Body<netData.stTeamRaceTeamOrderDetail> => {
    const entry = entryOf(world, entrant, LINE_UP)!;
    const info = hide ? { name: entry.name } : showLineUp(entry, rankOf(world, entrant));
    return { mixonlyid: Math.abs(entrant), robot: isRobot(entrant), hide, info: isRobot(entrant) ? undefined : info };
  };
  player.send("31.148", {
    teamId: team.id,
    leaderMixonlyid: Math.abs(team.members[0]),
    leftInfos: line.map(entrant => show(entrant)),
    rightInfos: rivals.map((entrant, index) => show(entrant, index + 1 === hidden)),
    secval: patience,
  });
}

/** The player takes the opponents who were found. */
export function take(player: Player): void {
  checkRace(player);
  const found = seasonOf(player).match ?? refuse(EC_ADV_LESS);
  found.isTaken = true;
  tellOrder(player, found);
}

/** Puts the player's team in another order, given by the numbers that the client knows. */
export function reorder(player: Player, { teamId, leftInfos }: netData.pbTeamRaceSetTeamOrder): void {
  const { world, id } = player;
  const { match } = seasonOf(player);
  if (!match?.isTaken) return refuse(EC_ADV_LESS);
  const line = leftInfos.flatMap(number => match.line.find(entrant => Math.abs(entrant) === number) ?? []);
  if (teamId !== teamOf(world, id).id || line.length !== SIZE || new Set(line).size !== SIZE) refuse(EC_ERR_TEAMID);
  match.line = line;
  tellOrder(player, match);
}

// ---- the fight

/** Moves the points of one of the attackers, and writes the fight down for him. */
function conclude(player: Player, win: boolean, log: Pick<Log, "time" | "team" | "initiator" | "battles">): void {
  const { world, id } = player;
  const before = pointsOf(world, id);
  const placeBefore = rankOf(world, id);
  const points = pointsAfter(world, before, win);
  setPoints(player, points);
  if (isUnplayed(player)) return;
  spendChallenge(player);
  const own = kept.of(player);
  const entry: Log = {
    ...log,
    number: ++own.last,
    win,
    points: [before, points],
    places: [placeBefore, rankOf(world, id)],
  };
  logFights(world, own.logs, entry, mostLogs, ({ battles }) => battles.map(({ fight }) => fight));
}

/** Each member meets the opponent at his place. */
export function fight(player: Player): void {
  const { world, id } = player;
  checkRace(player);
  const own = seasonOf(player);
  const { match } = own;
  if (!match?.isTaken) return refuse(EC_ADV_LESS);
  own.match = undefined;
  const team = teamOf(world, id).id;
  const before = pointsOf(world, id);
  const describe = (entrant: Entrant): Fighter => ({
    ...entryOf(world, entrant, LINE_UP)!,
    place: rankOf(world, entrant),
  });
  const battles = match.line.map((left, index) => {
    const right = match.rivals[index];
    const meeting = meet({ world, insid: GROUND, sides: [left, right], lineUp: LINE_UP });
    const { winner, rounds, record } = meeting;
    const sides: [Fighter, Fighter] = [describe(left), describe(right)];
    return { record, log: { fight: keepMeeting(world, meeting), win: winner === 0, rounds, sides } };
  });
  const win = battles.filter(({ log }) => log.win).length >= NEEDED;
  const log = { time: seconds(), team, initiator: id, battles: battles.map(one => one.log) };
  const mate = mateOf(world, id);
  for (const member of [player, ...(mate && !isRobot(mate) ? [world.player(mate)!] : [])]) {
    conclude(member, win, log);
    member.atEnd(tellPage);
  }
  battles.forEach(({ record: result }, index) => {
    player.send("31.150", { teamId: team, bEnd: index === battles.length - 1, val: before, bWin: win, result });
  });
}

// ---- what is over

const showFighter = ({ role, robot, name, level, headId, headframeid, power }: Fighter) =>
  robot
    ? { onlyId: -robot }
    : { onlyId: role, szname: name, lev: level, headId, headFrameId: headframeid, scoreVal: power };

export function tellLogs(player: Player): void {
  const infos = kept.of(player).logs.map(({ number, team, time, win, points, places, initiator, battles }) => ({
    teamId: team,
    nIndex: number,
    doTime: time,
    bWin: win,
    playVal: points[1],
    pVal: points[0],
    rankVal: places[1],
    rVal: places[0] - places[1],
    leftInfos: battles.map(({ win: bWin, sides: [left] }) => ({
      ...showFighter(left),
      bWin,
      initiator: left.role === initiator,
    })),
    rightInfos: battles.map(({ win: hasLost, sides: [, right] }) => ({ ...showFighter(right), bWin: !hasLost })),
  }));
  player.send("31.144", { infos });
}

/** The battles of a fight, by its number. */
export function tellBattles(player: Player, { parm1, parm2 }: netData.pbTeamRaceQueryCmd): void {
  const log = kept.of(player).logs.find(({ team, number }) => team === parm1 && number === parm2);
  const { time, battles } = log ?? refuse(EC_ERR_TEAMID);
  const infos = battles.map(({ fight, win, rounds, sides: [left, right] }) => ({
    teamId: parm1,
    doTime: time,
    winSide: win ? 0 : 1,
    fightId: fight,
    roundVal: rounds,
    leftInfo: showLineUp(left, left.place),
    rightInfo: showLineUp(right, right.place),
  }));
  player.send("31.145", { infos });
}
