import { inSeconds } from "#client/game/resource/format/times";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbCYFightRet as codes, pbCYQueryOperate as kinds } from "#messages/codes";
import { battleKind, keepFight, waitingKinds } from "#server/battle/battles";
import { fight } from "#server/battle/fight";
import { monster, type Side } from "#server/battle/teams";
import {
  appointment,
  bulletin,
  dayOf,
  feature,
  type Player,
  type Row,
  record,
  refuseBy,
  roll,
  seconds,
  startOf,
  tries,
  type World,
} from "#server/feature";
import type { Briefing } from "../contests/briefings";
import { type Entry, entryOf } from "../contests/entrants";
import { isOpen } from "../functions";
import { membersOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { isStranger, sideFor } from "../warGodBattlefield/entrants";
import { championsOf, seasonOf, witness } from "../warGodBattlefield/season";
import { CHIYOU, LINE_UP } from "./battles";
import { keepOn } from "./records";

const GROUND = 21_034;
const MONSTER = 1_021_034;
const PLACE = 1;
/** The announcement that he was beaten. */
const BEATEN = 21_034;

/** What goes on, as messages number it. */
const Phase = { TRIAL: 0, CHALLENGE: 1, PURSUIT: 2 } as const;

/** The champions may challenge him from this day of a season on, counted from 0, for so many days; as long he is pursued. */
const challengeDay = 18;
const days = 3;
/** The hour at which champions of other servers come, one each evening. */
const evening = 20;

const kept = record("chiyou", () => ({
  /** His level when he was beaten last; 0 before that. */
  level: 0,
  /** The season in which that was, and the time. */
  season: 0,
  beaten: 0,
  challenges: [] as Briefing[],
}));

/** What a player has done in a season. */
const own = record("chiyouFights", () => ({
  season: 0,
  challenges: 0,
  pursuits: 0,
  trialFights: [] as Briefing[],
  pursuitFights: [] as Briefing[],
}));

function ownOf(player: Player) {
  const fights = own.of(player);
  const { season } = seasonOf(player.world);
  if (fights.season !== season) Object.assign(fights, { season, challenges: 0, pursuits: 0 });
  return fights;
}

const trials = tries("chiyouTrials", {
  free: ({ world }) => world.tables.constant(constants.CHIYOU_TRIALS),
  buys: () => 0,
  price: () => 0,
});

// ---- how it stands

const endOfPursuit = (beaten: number): number => beaten + days * inSeconds.day;

/** The second at which one of the days of challenges begins, from 0, or an hour of it. */
const challengeTime = (world: World, day: number, hour?: number): number =>
  startOf(dayOf(seasonOf(world).start) + challengeDay + day, hour);

/** What goes on at a time, and until when. */
function phaseOf(world: World, time = seconds()): { phase: number; end: number } {
  const { season } = seasonOf(world);
  const { season: last, beaten } = kept.seenOf(world);
  if (time < endOfPursuit(beaten)) return { phase: Phase.PURSUIT, end: endOfPursuit(beaten) };
  const [from, end] = [0, days].map(day => challengeTime(world, day));
  const isOn = season > last && from <= time && time < end;
  return isOn ? { phase: Phase.CHALLENGE, end } : { phase: Phase.TRIAL, end: 0 };
}

/** His row; when the pursuit is over he is a level higher, as far as the table goes. */
function rowOf(world: World, time?: number): Row {
  const isPursued = phaseOf(world, time).phase === Phase.PURSUIT;
  const { rows } = world.tables.get("mydb_chiyoutiaozhan_tbl");
  return rows[Math.min(kept.seenOf(world).level + Number(!isPursued), rows.length) - 1];
}

const powerIn = (row: Row): number => row.number("蚩尤战力");

/** As strong as his level tells, and with the skills that the screen shows. */
function sideOfChiyou({ tables }: World, row: Row): Side {
  const [weakest] = tables.get("mydb_chiyoutiaozhan_tbl").rows;
  const unit = monster(tables, MONSTER, PLACE, powerIn(row) / powerIn(weakest));
  return { units: [{ ...unit, skills: row.pairs("展示技能").map(({ type, value }) => ({ id: type, level: value })) }] };
}

/** The supreme champions of the season, that of the strongest group last. */
const godsOf = (world: World): Entry[] =>
  championsOf(world, seasonOf(world).season)
    .filter(({ supreme }) => supreme)
    .map(({ entry }) => entry);

/** Each battlefield group has its own, and each of them is named to himself. */
function godFor({ world, id }: Player): number {
  const gods = godsOf(world).map(({ role }) => role);
  return gods.includes(id) ? id : (gods.at(-1) ?? 0);
}

const news = bulletin("2.106", player => {
  const { phase, end } = phaseOf(player.world);
  const { challenges, pursuits } = ownOf(player);
  return {
    cylev: rowOf(player.world).number("蚩尤等级"),
    cyfightstate: phase,
    limitendtime: end,
    godonlyid: godFor(player),
    selfinfo: { fighttimeused: challenges, cfighttimeused: pursuits, slfighttime: trials.today(player).used },
  };
});

const tellAll = (world: World): void => world.online.forEach(news.tellNews);

// ---- the champions

/** Another phase begins then. */
const turn = appointment("chiyouPhase", (world: World, _: { phase: number }) => tellAll(world));

function beat(world: World, { name }: Entry, time: number): void {
  const level = rowOf(world, time).number("蚩尤等级");
  Object.assign(kept.of(world), { level, season: seasonOf(world).season, beaten: time });
  turn.set(world, endOfPursuit(time), { phase: Phase.PURSUIT });
  world.sendToAll(world.online, "2.28", { nID: BEATEN, szSrcName: [name], onlyids: [0], nParam: [] });
  tellAll(world);
}

/** A champion of another server comes, unless somebody was faster. */
const visit = appointment("chiyouChallenge", (world: World, { index, time }: { index: number; time: number }) => {
  const who = godsOf(world)[index];
  if (!who || !isStranger(who.role) || phaseOf(world, time).phase !== Phase.CHALLENGE) return;
  const row = rowOf(world, time);
  const sides = { left: sideFor(world, who, CHIYOU), right: sideOfChiyou(world, row) };
  const { win, record } = fight(world.tables, { seed: roll(2 ** 32), insid: GROUND, ...sides });
  const fought = { fight: keepFight(world, record), who, power: powerIn(row), time };
  keepOn(world, kept.of(world).challenges, fought);
  if (win) beat(world, who, time);
});

witness({
  crowned(world) {
    turn.set(world, challengeTime(world, 0), { phase: Phase.CHALLENGE });
    turn.set(world, challengeTime(world, days), { phase: Phase.TRIAL });
    for (let index = 0; index < days; index++) {
      const time = challengeTime(world, index, evening);
      visit.set(world, time, { index, time });
    }
  },
});

// ---- the players

const battle = battleKind<{ phase: number; season: number }>({
  type: CHIYOU,
  settle(player, { win, data: { phase, season } }) {
    const { world } = player;
    const row = rowOf(world);
    const now = phaseOf(world).phase;
    if (win && phase === Phase.CHALLENGE && now === phase && seasonOf(world).season === season)
      beat(world, entryOf(world, player.id, LINE_UP)!, seconds());
    const things =
      phase === Phase.PURSUIT
        ? row.pairs("追击奖励预览")
        : [...row.pairs("挑战奖励"), ...(win ? row.pairs("击杀奖励") : [])];
    return { things, afterwards: () => news.tell(player) };
  },
});

/** What is in the way of a fight of each kind, and how it is counted. */
const attempts: { readonly [optype: number]: { phase: number; count(player: Player): number } } = {
  [kinds.emOpType_SL]: {
    phase: Phase.TRIAL,
    count: player => (trials.use(player) ? codes.EC_SUCC : codes.EC_NOSL),
  },
  [kinds.emOpType_FIFHT]: {
    phase: Phase.CHALLENGE,
    count(player) {
      if (godFor(player) !== player.id) return codes.EC_NOFIGHT;
      const most = player.world.tables.constant(constants.CHIYOU_CHALLENGES);
      return ++ownOf(player).challenges > most ? codes.EC_NOFTIME : codes.EC_SUCC;
    },
  },
  [kinds.emOpType_CFight]: {
    phase: Phase.PURSUIT,
    count(player) {
      const most = player.world.tables.constant(constants.CHIYOU_PURSUITS);
      return ++ownOf(player).pursuits > most ? codes.EC_NOCFIGHTTIME : codes.EC_SUCC;
    },
  },
};

function challenge(player: Player, optype: number, refuse: (code: number) => never): void {
  const { world } = player;
  const { phase, count } = attempts[optype] ?? refuse(codes.EC_ETC);
  if (!membersOf(player, LINE_UP).length) refuse(codes.EC_ERRFIGHT);
  if (waitingKinds(player).includes(CHIYOU)) refuse(codes.EC_FIGHTING);
  if (phaseOf(world).phase !== phase) refuse(phase === Phase.PURSUIT ? codes.EC_NOCFIGHT : codes.EC_LIMITTIME);
  const code = count(player);
  if (code) refuse(code);
  player.send("2.108", { onlyid: player.id, optype });
  const row = rowOf(world);
  const { fight } = battle.start(player, {
    insid: GROUND,
    left: sideOf(player, CHIYOU, LINE_UP),
    right: sideOfChiyou(world, row),
    data: { phase, season: seasonOf(world).season },
  });
  const own = ownOf(player);
  const who = entryOf(world, player.id, LINE_UP)!;
  const list = { [Phase.TRIAL]: own.trialFights, [Phase.PURSUIT]: own.pursuitFights }[phase];
  keepOn(world, list ?? kept.of(world).challenges, { fight, who, power: powerIn(row), time: seconds() });
}

/** Chiyou, whom everybody can fight each day; when a season is decided, its champions fight him in earnest. */
export const chiyou = feature({
  enter: news.tell,
  midnight: news.tell,
  "2.107"(player, { optype }) {
    const refuse = (thecode: number): never => refuseBy("2.108", { thecode, onlyid: player.id, optype });
    if (!isOpen(player, functions.WARGOD)) refuse(codes.EC_NOFUNC);
    if (optype !== kinds.emOpType_ReadRec) return challenge(player, optype, refuse);
    const { trialFights: cache1, pursuitFights } = ownOf(player);
    const cache2 = [...kept.seenOf(player.world).challenges, ...pursuitFights];
    cache2.sort((one, other) => other.timetick! - one.timetick!);
    player.send("2.108", { onlyid: player.id, optype, cache1, cache2 });
  },
});
