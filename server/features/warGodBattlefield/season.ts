import { inSeconds } from "#client/game/resource/format/times";
import { functions } from "#client/gamePlay/rules/functions";
import { Period, SubPeriod, winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import { holdFights, keepFight } from "#server/battle/battles";
import { Dice } from "#server/battle/dice";
import { fight } from "#server/battle/fight";
import { type Player, pick, record, roll, series, type World } from "#server/feature";
import { offerNextPhase } from "../contests/commands";
import type { Entrant, Entry } from "../contests/entrants";
import { inWeek, type Phase, timetable } from "../contests/timetable";
import { isOpen } from "../functions";
import { membersOf } from "../heroes/formations";
import { type Bout, type Drawn, drawGroups, drawNext, type Game, isDecided } from "./bouts";
import { FIELD, groupOf, isStranger, LINE_UP, show, sideFor, strangersIn } from "./entrants";

/** A season takes so many weeks; the first one that players can see begins with the second week of the server. */
const weeks = 4;
const firstWeek = 1;
/** Before it there was another one, which only players of other servers know. */
const numberOf = (season: number): number => season + 2;

const GROUND = 21_033;
const GAMES = 3;
const idsOfSeason = 100_000;
export const groups = [0, 1, 2];

/** The parts of a round; a pause between two stages has only one. */
const RESULTS = 2;

/** Who has won the list of a battlefield group. */
export interface Champion {
  group: number;
  /** 0 heaven, 1 earth. */
  list: number;
  /** The champion has won the supreme match too. */
  supreme: boolean;
  entry: Entry;
}

const kept = record("warGodBattlefield", () => ({
  /** Counts from 1; 0 before the first. */
  season: 0,
  start: 0,
  /** When the round that runs has begun; 0 between two stages. */
  roundStart: 0,
  /** Who has fought in the selection, in which group, and how often he has won. */
  selected: {} as Record<Entrant, { group: number; wins: number }>,
  bouts: [] as Bout[],
  /** The round that was fought last, and the groups that still have to fight it. */
  battle: { period: 0, round: 0, from: 0 },
  left: [] as number[],
}));

const halls = record("warGodChampions", () => ({ seasons: {} as Record<number, Champion[]> }));

/** What others do when something has happened. */
interface Witness {
  /** Another season has begun. */
  opened?(world: World): void;
  /** A group has fought its round, and meets in the next matches. */
  decided?(world: World, bouts: readonly Bout[], next: readonly Bout[]): void;
  /** The supreme matches are over. */
  crowned?(world: World, champions: readonly Champion[]): void;
  /** The phase, or that of a group, is another one. */
  changed?(world: World): void;
}
const witnesses: Witness[] = [];

/** Hears of all that the season brings. */
export const witness = (one: Witness): void => void witnesses.push(one);

const clock = timetable({
  name: "warGodBattlefield",
  startOf: (world, season) => inWeek(world, firstWeek + weeks * season),
  begins: begin,
  ends() {},
});

offerNextPhase(178, "武神战场", clock);

/** For the beginning of each day. */
export const advance = clock.advance;

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.WARGOD);

// ---- what there is to see, after all that is due

function stateOf(world: World) {
  clock.advance(world);
  return kept.seenOf(world);
}

/** The season that runs, and when it has begun; 0 before the first. */
export function seasonOf(world: World): { season: number; start: number } {
  const { season, start } = stateOf(world);
  return { season, start };
}

/** The main stage, as messages number it; 0 before the first season. */
export const periodOf = (world: World): number => clock.now(world)?.stage ?? 0;

const isRound = ({ stage }: Phase): boolean => stage % 2 === 1 && stage >= Period.SELECTION;

const roundOf = ({ stage, round }: Phase): number =>
  stage === Period.GROUPS || stage === Period.SUPREME ? 0 : round + 1;

export function roundIn(world: World, group: number): netData.Body<netData.pbWGFFieldPeriodInfo> {
  const { left, roundStart } = stateOf(world);
  const phase = clock.now(world);
  if (!phase || !isRound(phase)) return { belongtype: group, roundindex: 0, subperiod: SubPeriod.RESULTS };
  const isFighting = phase.part === RESULTS && left.includes(group);
  return {
    belongtype: group,
    roundindex: roundOf(phase),
    roundstarttime: roundStart,
    subperiod: isFighting ? SubPeriod.BATTLE : phase.part + 1,
  };
}

export const boutsOf = (world: World): readonly Bout[] => stateOf(world).bouts;

export const findBout = (world: World, id: number): Bout | undefined => boutsOf(world).find(bout => bout.id === id);

/** Whether bets are taken on a match now. */
export function isOffered(world: World, { period, round, games }: Bout): boolean {
  const phase = clock.now(world);
  return !games.length && phase?.stage === period && roundOf(phase) === round && phase.part === 0;
}

/** The champions of a season, once it has some. Those from before the server's time were players of other servers. */
export function championsOf(world: World, season: number): readonly Champion[] {
  const { season: current } = stateOf(world);
  const known = halls.seenOf(world).seasons[season];
  return known ?? (season > 0 && season < Math.max(current, 2) ? imagine(world, season) : []);
}

function imagine(world: World, season: number): Champion[] {
  const dice = new Dice(season);
  /** The strongest come last. */
  const best = 8;
  return groups.flatMap(group => {
    const strangers = strangersIn(group).slice(-best);
    const supreme = dice.happens(0.7) ? 0 : 1;
    return [0, 1].map(list => {
      const [entrant] = strangers.splice(Math.floor(dice.next() * strangers.length), 1);
      return { group, list, supreme: list === supreme, entry: show(world, entrant) };
    });
  });
}

// ---- what its phases bring

const fights = series("warGodFights", fightNext);

function begin(world: World, phase: Phase): void {
  // a server that was off hasn't fought all of them yet
  fights.finish(world);
  const state = kept.of(world);
  if (state.season !== numberOf(phase.season)) open(world, phase);
  if (!phase.part) state.roundStart = isRound(phase) ? phase.from : 0;
  if (isRound(phase) && phase.part === RESULTS) {
    state.battle = { period: phase.stage, round: roundOf(phase), from: phase.from };
    state.left = [...groups];
    if (phase.stage === Period.SELECTION) drawSelection(world);
    fights.begin(world);
  } else tellChange(world);
}

function open(world: World, { season, from }: Phase): void {
  const state = kept.of(world);
  holdFights(
    world,
    [],
    state.bouts.flatMap(({ games }) => games.map(({ fight }) => fight).filter(Boolean)),
  );
  Object.assign(state, { season: numberOf(season), start: from, selected: {}, bouts: [] });
  for (const { opened } of witnesses) opened?.(world);
}

const tellChange = (world: World): void => {
  for (const { changed } of witnesses) changed?.(world);
};

/** The next match of the round takes place; behind the last one of a group its next round is drawn. */
function fightNext(world: World): boolean {
  const state = kept.of(world);
  const [group] = state.left;
  if (group === undefined) return false;
  const { period, round } = state.battle;
  const bouts = state.bouts.filter(bout => bout.group === group && bout.period === period && bout.round === round);
  const next = bouts.find(bout => !isDecided(bout));
  if (next) decide(world, next);
  else end(world, group, bouts);
  if (next && period === Period.SELECTION && !winnerOf(next.games)) state.selected[next.sides[0].role].wins++;
  return true;
}

function end(world: World, group: number, bouts: readonly Bout[]): void {
  const state = kept.of(world);
  const { period } = state.battle;
  state.left = state.left.slice(1);
  // those who go on see at once whom they meet
  const next = add(world, group, period === Period.SELECTION ? drawField(world, group) : drawNext(bouts));
  for (const { decided } of witnesses) decided?.(world, bouts, next);
  if (!state.left.length && period === Period.SUPREME) crown(world);
  tellChange(world);
}

function add(world: World, group: number, drawn: readonly Drawn[]): Bout[] {
  const state = kept.of(world);
  const first = state.season * idsOfSeason + state.bouts.length + 1;
  const bouts = drawn.map((place, index) => ({ id: first + index, group, games: [], ...place }));
  state.bouts.push(...bouts);
  return bouts;
}

/** Lets two fight until one of them has won twice. Fights of the selection can't be seen again. */
function decide(world: World, bout: Bout): void {
  const isKept = bout.period !== Period.SELECTION;
  // players come with what they have now
  const renew = (entry: Entry) => (isStranger(entry.role) ? entry : show(world, entry.role));
  bout.sides = [renew(bout.sides[0]), renew(bout.sides[1])];
  const [left, right] = bout.sides.map(entry => sideFor(world, entry));
  const wins = [0, 0];
  while (!wins.includes(Math.ceil(GAMES / 2))) {
    const { win, record } = fight(world.tables, { seed: roll(2 ** 32), insid: GROUND, left, right });
    const game: Game = { winside: win ? 0 : 1, fight: isKept ? keepFight(world, record) : 0 };
    if (isKept) holdFights(world, [game.fight]);
    bout.games.push(game);
    wins[game.winside]++;
  }
}

// ---- the selection

/** Players with a line-up for it who are here, or were since this time. */
function findPlayers(world: World, since: number): Player[] {
  const recent = world.database
    .prepare<[number], number>("SELECT id FROM roles WHERE account <> '' AND seen >= ?")
    .pluck()
    .all(since);
  return [...new Set([...recent, ...world.online.map(({ id }) => id)])].flatMap(id => {
    const player = world.player(id);
    return player && isAdmitted(player) && membersOf(player, LINE_UP).length ? player : [];
  });
}

/** Whoever was away for so many days takes no part in the selection. */
const patience = 7;

/** Each player who takes part meets a stranger of his group, which stays his own for the season. */
function drawSelection(world: World): void {
  const { selected, battle } = kept.of(world);
  const { period, round } = battle;
  const players = findPlayers(world, battle.from - patience * inSeconds.day);
  for (const { id, level } of players) selected[id] ??= { group: groupOf(world, level), wins: 0 };
  for (const group of groups) {
    const own = players.filter(({ id }) => selected[id].group === group);
    const drawn = own.map(({ id }, slot) => {
      const sides = [show(world, id), show(world, pick(strangersIn(group)))] as const;
      return { period, round, list: 0, bracket: 0, slot, sides };
    });
    add(world, group, drawn);
  }
}

/** After the last day of the selection: who has won comes in, those who have won most often first, and strangers fill up. */
function drawField(world: World, group: number): Drawn[] {
  const { selected, battle } = kept.of(world);
  const days = world.tables.get("mydb_wushentansaicheng_tbl").find(1)!.number("轮数");
  if (battle.round < days) return [];
  const players = Object.entries(selected)
    .filter(([, own]) => own.group === group && own.wins)
    .sort(([, one], [, other]) => other.wins - one.wins)
    .map(([id]) => Number(id));
  const field = [...players, ...strangersIn(group).toReversed()].slice(0, FIELD);
  return drawGroups(field.map(entrant => show(world, entrant)));
}

// ---- the end

function crown(world: World): void {
  const { season, bouts } = kept.of(world);
  const champions = bouts
    .filter(({ period }) => period === Period.SUPREME)
    .flatMap(({ group, sides, games }) =>
      sides.map((entry, list) => ({ group, list, supreme: winnerOf(games) === list, entry })),
    );
  halls.of(world).seasons[season] = champions;
  for (const { crowned } of witnesses) crowned?.(world, champions);
}
