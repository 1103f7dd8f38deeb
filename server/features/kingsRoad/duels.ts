import { inSeconds } from "#client/game/resource/format/times";
import { emDuanweiRet as codes, stReturnDuanweiBattleLog } from "#messages/codes";
import { holdFights } from "#server/battle/battles";
import type { FightRecord } from "#server/battle/fight";
import {
  drawSeveral,
  type Player,
  pick,
  RankKind,
  rankedBetween,
  record,
  refuse,
  roll,
  seconds,
  WealthType,
  type World,
} from "#server/feature";
import { type Entrant, entryOf, isRobot, playerOf } from "../contests/entrants";
import { keepMeeting, type Meeting, meet } from "../contests/fights";
import { showStranger, strangerOf, strangersOf } from "../contests/strangers";
import { membersOf } from "../heroes/formations";
import { showPlayer } from "../social/profiles";
import { afterMatch } from "./points";
import { type Feats, type Fighter, LINE_UP, placeIn, powerAt, roadOf, setStanding, tiersOf } from "./roads";
import { clock, matches, tellChanges } from "./season";

const GROUND = 20_024;

/** A player meets others of this world who have so many points more or less than he. */
const near = 100;
/** Everybody else has the combat power that belongs to the player's points, but for this part; else he is among the next. */
const tolerance = 0.04;
const nextOnes = 3;

/** What a match brings for the shop; a won one also counts for the pass. */
const tokens = { type: 701_037, won: 12, lost: 5 };

/** So many duels are listed. */
const mostLogs = 20;
/** The first places are the masters whose duels everybody can watch. */
const masters = 10;
/** They fight every hour; who looks after a longer time finds so many new duels. */
const freshDuels = 6;

interface Log {
  time: number;
  fight: number;
  win: boolean;
  rounds: number;
  sides: [Fighter, Fighter];
}

/** The duels of a player, and those of the masters, the latest first. */
const kept = record("kingsRoadDuels", () => ({ logs: [] as Log[], lastHour: 0 }));

// ---- opponents

/** Players of this world first, also while they are away; then those who are as strong as the player's points ask for. */
function findRival(player: Player): Entrant | undefined {
  const { world, id } = player;
  const { standing, lastRival } = roadOf(player);
  const { points } = standing;
  const players = rankedBetween(world, RankKind.KINGS_ROAD, points + 1 - near, points + 1 + near)
    .map(({ role }) => role)
    .filter(role => role !== id && role !== lastRival && membersOf(world.player(role)!, LINE_UP).length);
  if (players.length) return pick(players);
  const wanted = powerAt(points);
  const others = [
    ...strangersOf(world),
    ...world.tables
      .get("mydb_duanweijiqiren_tbl_utf8")
      .rows.map(row => ({ id: row.number("机器人ID"), power: row.number("阵容1战力") })),
  ]
    .filter(other => other.id !== lastRival)
    .map(other => ({ id: other.id, away: Math.abs(other.power / wanted - 1) }))
    .sort((one, other) => one.away - other.away);
  const equals = others.filter(({ away }) => away < tolerance);
  return (equals.length ? pick(equals) : pick(others.slice(0, nextOnes)))?.id;
}

function tellRival(player: Player, rival: Entrant, IsQueryMatch: boolean): void {
  const { world, id } = player;
  const stranger = strangerOf(world, rival);
  const other = playerOf(world, rival);
  player.send("31.73", {
    ullOnlyId: id,
    dstInfo: stranger ? showStranger(world, stranger) : other && showPlayer(other),
    dstRobotId: isRobot(rival) ? rival : 0,
    dstDwId: placeIn(world, rival).tier,
    IsQueryMatch,
  });
}

/** Tells who was found on his last visit and still waits. */
export function tellWaiting(player: Player): void {
  const { rival } = roadOf(player);
  if (rival && entryOf(player.world, rival)) tellRival(player, rival, false);
}

const checkLineUp = (player: Player): void => {
  if (!membersOf(player, LINE_UP).length) refuse(codes.EC_DST_FOAMATION);
};

/** Finds an opponent, which uses up a match. He stays until he has been fought. */
export function match(player: Player): void {
  const road = roadOf(player);
  if (!road.rival || !entryOf(player.world, road.rival)) {
    checkLineUp(player);
    if (!matches.use(player)) refuse(codes.EC_NOMORE_MATCH);
    road.rival = findRival(player) ?? refuse(codes.EC_NO_DST);
  }
  tellRival(player, road.rival, true);
  player.atEnd(tellChanges);
}

// ---- the duel

const describe = (world: World, entrant: Entrant): Fighter => ({
  ...entryOf(world, entrant, LINE_UP)!,
  ...placeIn(world, entrant),
});

/** What the left side has taken from the right one. */
const damageOf = ({ carobjs = [] }: FightRecord, life: readonly number[]): number =>
  Math.round(
    carobjs
      .filter(({ isplayerteam, cardpos }) => !isplayerteam && cardpos !== -1)
      .reduce((sum, { maxhp = 0 }, index) => sum + maxhp * (1 - (life[index] ?? 1)), 0),
  );

function remember(feats: Feats, win: boolean, damage: number, foe: Fighter): void {
  feats.fights++;
  feats.wins += Number(win);
  feats.streak = win ? feats.streak + 1 : 0;
  feats.mostWins = Math.max(feats.mostWins, feats.streak);
  feats.mostDamage = Math.max(feats.mostDamage, damage);
  if (foe.power <= (feats.toughest?.power ?? 0)) return;
  const { name, level, headId, headframeid, points, power } = foe;
  feats.toughest = { name, level, headId, headframeid, points, power };
}

/** Puts a duel before the others of a list; the oldest is forgotten. */
function list(owner: Player | World, log: Log): void {
  const own = kept.of(owner);
  const all = [log, ...own.logs].sort((one, other) => other.time - one.time);
  own.logs = all.slice(0, mostLogs);
  holdFights(
    "role" in owner ? owner.world : owner,
    [log.fight],
    all.slice(mostLogs).map(({ fight }) => fight),
  );
}

const toLog = (world: World, meeting: Meeting, sides: [Fighter, Fighter], time = seconds()): Log => ({
  time,
  fight: keepMeeting(world, meeting),
  win: meeting.winner === 0,
  rounds: meeting.rounds,
  sides,
});

export function fight(player: Player): void {
  const { world, id } = player;
  const road = roadOf(player);
  const { rival, standing: before } = road;
  if (!rival || !entryOf(world, rival)) refuse(codes.EC_NO_DST);
  checkLineUp(player);
  const sides: [Fighter, Fighter] = [describe(world, id), describe(world, rival)];
  const meeting = meet({ world, insid: GROUND, sides: [id, rival], lineUp: LINE_UP });
  const win = meeting.winner === 0;
  const log = toLog(world, meeting, sides);
  list(player, log);
  if (sides.some(({ place }) => place > 0 && place <= masters)) list(world, log);

  const after = afterMatch(tiersOf(world), before, win);
  setStanding(player, after);
  const { feats } = road;
  remember(feats, win, damageOf(meeting.record, meeting.life.right), sides[1]);
  feats.mostTier = Math.max(feats.mostTier, after.tier);
  feats.mostPoints = Math.max(feats.mostPoints, after.points);
  Object.assign(road, { rival: 0, lastRival: rival });

  const things = [{ type: tokens.type, value: win ? tokens.won : tokens.lost }];
  player.gain(things);
  if (win) player.wallet.add(WealthType.VCT_DWR, 1);
  player.did("fought", 1, { type: 24 });
  player.send("31.74", {
    ullOnlyId: id,
    fightresult: meeting.record,
    prizes: player.asItems(things),
    oldId: before.tier,
    newId: after.tier,
    oldVal: before.points,
    newVal: after.points,
    oldTmpVal: before.buffer,
    newTmpVal: after.buffer,
    seasonIndex: clock.now(world)!.season + 1,
    maxId: feats.mostTier,
  });
  player.atEnd(tellChanges);
}

// ---- what is over

/** The masters of other servers fight every hour; they do it when somebody wants to see that. */
function catchUp(world: World): void {
  const own = kept.of(world);
  const hour = Math.floor(seconds() / inSeconds.hour);
  const missed = Math.min(hour - own.lastHour, freshDuels);
  own.lastHour = hour;
  const strongest = strangersOf(world).slice(0, masters);
  for (let ago = missed - 1; ago >= 0; ago--) {
    const [left, right] = drawSeveral(strongest, 2, () => 1).map(({ id }) => id);
    const meeting = meet({ world, insid: GROUND, sides: [left, right], lineUp: LINE_UP });
    const time = Math.min((hour - ago) * inSeconds.hour + roll(inSeconds.hour), seconds());
    list(world, toLog(world, meeting, [describe(world, left), describe(world, right)], time));
  }
}

const showSide = ({ tier, level, place, headId, name, headframeid }: Fighter, win: boolean) => ({
  dwId: tier,
  lev: level,
  rank: place,
  headId,
  win,
  szName: name,
  nHeadFarmeId: headframeid,
});

export function tellDuels(player: Player, ofMasters: boolean): void {
  const { world, id } = player;
  if (ofMasters) catchUp(world);
  const { ET_M, ET_P } = stReturnDuanweiBattleLog;
  const info = kept.of(ofMasters ? world : player).logs.map(({ time, fight, win, sides: [left, right] }) => ({
    dwTime: time,
    fightId: fight,
    left: showSide(left, win),
    right: showSide(right, !win),
    robotId: right.robot && -right.robot,
  }));
  player.send("31.78", { bMaster: ofMasters ? ET_M : ET_P, ullOnlyId: id, info });
}

const showFighter = (fighter: Fighter): netData.Body<netData.pbFightBriefingPlayer> => ({
  onlyid: fighter.role || -fighter.robot,
  name: fighter.name,
  headid: fighter.headId,
  level: fighter.level,
  fightscore: fighter.power,
  racerank: fighter.place,
  fightobjs: fighter.team.map(({ type, value, lev }) => ({ cardid: type, fightpos: value, cardlev: lev })),
  zhenfatype: fighter.array,
});

/** One duel of the player or of the masters, by its record. */
export function tellDuel(player: Player, number: number): void {
  const { world, id } = player;
  const log = [player, world].flatMap(owner => kept.of(owner).logs).find(({ fight }) => fight === number);
  const { time, fight, win, rounds, sides } = log ?? refuse(codes.EC_NONE);
  const [leftPlayer, rightPlayer] = sides.map(showFighter);
  player.send("31.79", {
    ullOnlyId: id,
    briefinginfo: {
      fightindex: fight,
      timetick: time,
      resulttype: 19,
      winside: win ? 0 : 1,
      rounds,
      roundsmax: world.tables.get("mydb_fightins_tbl").find(GROUND)!.number("最大回合"),
      leftPlayer,
      rightPlayer,
    },
  });
}
