import { holdFights } from "#server/battle/battles";
import { appointment, record, type Series, seconds, series, type World } from "#server/feature";
import { isUnplayed } from "../social/unplayed";
import { type Bets, CROWD } from "./bets";
import { listFight } from "./briefings";
import { type Entrant, type Entry, entryOf, playerOf } from "./entrants";
import { keepMeeting, meet } from "./fights";
import { dealToGroups, firstRound, type Match, nextRound, winnerOf } from "./knockout";
import { type Phase, type Timetable, timetable } from "./timetable";

/** The parts of a round. */
export const Part = { PREPARATION: 0, BETTING: 1, BATTLE: 2 } as const;

/** A match of a tournament, from the preparation of its round on. */
export interface Bout extends Match {
  /** A number of the tournament's own; later ones have higher numbers. */
  id: number;
  stage: number;
  /** Within its stage, from 0. */
  round: number;
  /** From 1; 0 in the selection. */
  group: number;
  /** How many rounds the battle took, and under which number its record is kept if anybody can ask for it. */
  rounds?: number;
  fight?: number;
  /** Both sides as they were when they fought, if anybody can ask for them. */
  entries?: readonly [Entry, Entry];
  /** The coins on both sides, if it was offered for bets. */
  coins?: readonly [number, number];
}

/** A place of the ranking. */
export interface Standing {
  entrant: Entrant;
  /** Matches that he has won in the selection, and behind it. */
  selected: number;
  survived: number;
}

type Settled = ReturnType<Bets["settle"]>;

interface Plan {
  /** Its rows in the timetable, which also name the battle phases; its state is kept under this name too. */
  name: string;
  startOf(world: World, season: number): number;
  /** Who takes part, the strongest first. */
  enlist(world: World): readonly Entrant[];
  /** The stages behind the selection: so many groups of so many each, of which one is left. */
  knockout: { readonly [stage: number]: { readonly groups: number; readonly size: number } };
  /** A battle of `mydb_fightins_tbl`, and the line-up with which players come. */
  ground: number;
  lineUp: number;
  bets: Bets;
  /** Where the hall of replays lists the fights behind the selection, and as which stage. */
  listed?: { kind: number; stageOf(stage: number): number };
  /** What players hear: a phase has begun, others have bet, the bouts of a round are decided, or the season is over. */
  begun(world: World, phase: Phase): void;
  crowded(world: World, bout: Bout): void;
  decided(world: World, phase: Phase, bouts: readonly Bout[], settled: Settled): void;
  ended(world: World): void;
}

interface State {
  season: number;
  /** The beginning, in seconds. */
  start: number;
  seeds: readonly Entrant[];
  /** Wins of the selection. */
  wins: Record<Entrant, number>;
  bouts: Bout[];
  /** The bout that was offered for bets last. */
  offered: number;
  /** The battle phase that isn't decided yet, and the bouts that still have to be fought in it, by their numbers. */
  battle?: Phase;
  left?: number[];
}

const idsOfSeason = 1000;

const tournaments = new Map<string, Tournament>();
/** While bets are taken the coins on both sides rise. */
const crowdBets = appointment("crowdBets", (world: World, { name }: { name: string }) =>
  tournaments.get(name)?.watchCrowd(world),
);

/**
 * A contest in which nobody has to be there: a selection in which those meet who have won as often, then groups in which the
 * loser is out. The matches of a round are known from its preparation on, one of them can be bet on, and all are fought one
 * after the other when the battle phase begins.
 */
export class Tournament {
  private readonly _clock: Timetable;
  private readonly _kept;
  private readonly _fights: Series;

  constructor(private readonly _plan: Plan) {
    const { name, startOf, ended } = _plan;
    this._kept = record(name, (): State => ({ season: -1, start: 0, seeds: [], wins: {}, bouts: [], offered: 0 }));
    this._clock = timetable({
      name,
      startOf,
      begins: (world, phase) => this.begin(world, phase),
      ends: world => {
        this._fights.finish(world);
        ended(world);
      },
    });
    this._fights = series(`${name}Fights`, world => this.fightNext(world));
    tournaments.set(name, this);
  }

  /** For the beginning of each day. */
  readonly advance = (world: World): void => this._clock.advance(world);

  get clock(): Timetable {
    return this._clock;
  }

  // ---- what there is to see, after all that is due

  /** The phase that runs; nothing between two seasons. */
  phase(world: World): Phase | undefined {
    return this._clock.now(world);
  }

  /** When the season has begun that runs or was the last; 0 before the first. */
  startOf = (world: World): number => this.stateOf(world).start;

  private stateOf(world: World): Readonly<State> {
    this._clock.advance(world);
    return this._kept.seenOf(world);
  }

  bouts(world: World, stage?: number): readonly Bout[] {
    const { bouts } = this.stateOf(world);
    return stage === undefined ? bouts : bouts.filter(bout => bout.stage === stage);
  }

  find(world: World, id: number): Bout | undefined {
    return this.stateOf(world).bouts.find(bout => bout.id === id);
  }

  /** The bout that was offered for bets last. */
  offered(world: World): Bout | undefined {
    return this.find(world, this.stateOf(world).offered);
  }

  /** All that somebody has in this season, the latest first. */
  boutsOf(world: World, entrant: Entrant): Bout[] {
    return this.bouts(world)
      .filter(({ sides }) => sides.includes(entrant))
      .reverse();
  }

  /** His bout of the round that runs. */
  currentOf(world: World, entrant: Entrant): Bout | undefined {
    const phase = this.phase(world);
    return phase && this.boutsOf(world, entrant).find(bout => isOf(bout, phase));
  }

  /** Both sides as they were when they fought, before that as they are now. */
  entriesOf(world: World, { entries, sides }: Bout): readonly [Entry, Entry] {
    if (entries) return entries;
    const [left, right] = sides.map(entrant => entryOf(world, entrant, this._plan.lineUp)!);
    return [left, right];
  }

  /** The coins on both sides of a bout that is or was offered for bets. */
  coinsOn(world: World, { coins }: Bout): readonly [number, number] {
    return coins ?? this._plan.bets.popularity(world, seconds());
  }

  /** The ranking: whoever has come further stands before those who have won more often until then. */
  standings(world: World): Standing[] {
    return rankEntrants(this.stateOf(world));
  }

  // ---- what its phases bring

  private begin(world: World, phase: Phase): void {
    this._fights.finish(world);
    const state = this._kept.of(world);
    if (state.season !== phase.season) this.open(world, state, phase);
    if (phase.part === Part.PREPARATION) this.draw(state, phase);
    if (phase.part === Part.BETTING) this.offer(world, state, phase);
    this._plan.begun(world, phase);
    if (phase.part === Part.BATTLE) this.beginFights(world, state, phase);
  }

  private open(world: World, state: State, { season, from }: Phase): void {
    holdFights(
      world,
      [],
      state.bouts.flatMap(({ fight }) => fight ?? []),
    );
    Object.assign(state, { season, start: from, seeds: this._plan.enlist(world), wins: {}, bouts: [], offered: 0 });
  }

  /** Decides who meets whom in a round. */
  private draw(state: State, { season, stage, round }: Phase): void {
    const matches = this._plan.knockout[stage]
      ? this.drawGroups(state, stage, round)
      : pairAnew(state).map((sides, at) => ({ index: at + 1, sides, group: 0 }));
    let id = (season + 1) * idsOfSeason + state.bouts.length;
    for (const match of matches) state.bouts.push({ id: ++id, stage, round, ...match });
  }

  private drawGroups(state: State, stage: number, round: number) {
    const { groups, size } = this._plan.knockout[stage];
    // those who are left are the first of the ranking
    const left = rankEntrants(state).slice(0, groups * size);
    const dealt = dealToGroups(
      left.map(({ entrant }) => entrant),
      groups,
    );
    return dealt.flatMap((entrants, place) => {
      const group = place + 1;
      const own = state.bouts.filter(bout => bout.stage === stage && bout.group === group);
      return (round ? nextRound(own) : firstRound(entrants)).map(match => ({ ...match, group }));
    });
  }

  /** Offers the most even bout of the round for bets. */
  private offer(world: World, state: State, phase: Phase): void {
    const offers = state.bouts
      .filter(bout => isOf(bout, phase))
      .map(bout => {
        const [left, right] = this.entriesOf(world, bout).map(({ power }) => power);
        return { id: bout.id, powers: [left, right] as const, gap: Math.abs(Math.log(left / right)) };
      });
    const [best] = offers.sort((one, other) => one.gap - other.gap);
    if (!best) return;
    state.offered = best.id;
    this._plan.bets.offer(world, { match: best.id, powers: best.powers, from: phase.from, to: phase.to });
    this.awaitCrowd(world, phase);
  }

  private awaitCrowd(world: World, { from, to }: Phase): void {
    crowdBets.set(world, seconds() + Math.ceil((to - from) / CROWD), { name: this._plan.name });
  }

  watchCrowd(world: World): void {
    const phase = this.phase(world);
    const bout = this.offered(world);
    if (phase?.part !== Part.BETTING || !bout) return;
    this._plan.crowded(world, bout);
    this.awaitCrowd(world, phase);
  }

  /** What players look at is fought first: the bout on which they have bet, then their own. */
  private beginFights(world: World, state: State, phase: Phase): void {
    const haste = ({ id, sides }: Bout): number =>
      id === state.offered ? 2 : Number(sides.some(entrant => isPlayed(world, entrant)));
    const bouts = state.bouts.filter(bout => isOf(bout, phase)).map(bout => ({ id: bout.id, haste: haste(bout) }));
    state.battle = phase;
    state.left = bouts.sort((one, other) => other.haste - one.haste).map(({ id }) => id);
    this._fights.begin(world);
  }

  /** The next bout of the round is fought; behind the last one all are decided. */
  private fightNext(world: World): boolean {
    const state = this._kept.of(world);
    const { battle, bouts, left = [] } = state;
    if (!battle) return false;
    const id = left.shift();
    if (id) this.fight(world, state, bouts.find(bout => bout.id === id)!);
    else {
      state.battle = undefined;
      this.decide(
        world,
        state,
        battle,
        bouts.filter(bout => isOf(bout, battle)),
      );
    }
    return true;
  }

  private fight(world: World, state: State, bout: Bout): void {
    const { ground: insid, lineUp } = this._plan;
    const meeting = meet({ world, insid, sides: bout.sides, lineUp });
    Object.assign(bout, { winner: meeting.winner, rounds: meeting.rounds });
    const winner = winnerOf(bout)!;
    if (!bout.group) state.wins[winner] = (state.wins[winner] ?? 0) + 1;
    if (bout.group || bout.id === state.offered || bout.sides.some(entrant => isPlayed(world, entrant))) {
      bout.entries = this.entriesOf(world, bout);
      bout.fight = keepMeeting(world, meeting);
      holdFights(world, [bout.fight]);
      this.list(world, bout);
    }
  }

  private decide(world: World, state: State, phase: Phase, bouts: readonly Bout[]): void {
    const { bets, decided } = this._plan;
    const offered = bouts.find(({ id }) => id === state.offered);
    if (offered) offered.coins = bets.popularity(world, phase.from);
    decided(world, phase, bouts, offered ? bets.settle(world, offered.winner!) : []);
  }

  private list(world: World, { fight, sides, stage, group }: Bout): void {
    const { listed, lineUp } = this._plan;
    if (listed && group)
      listFight(world, { fight: fight!, kind: listed.kind, sides, lineUp, stage: listed.stageOf(stage) });
  }
}

/** Whether somebody may want to see his own fights. */
function isPlayed(world: World, entrant: Entrant): boolean {
  const player = playerOf(world, entrant);
  return player !== undefined && !isUnplayed(player);
}

const isOf = (bout: Bout, { stage, round }: Phase): boolean => bout.stage === stage && bout.round === round;

function rankEntrants({ seeds, wins, bouts }: Readonly<State>): Standing[] {
  const later = bouts.filter(({ group }) => group);
  const through = new Set(later.flatMap(({ sides }) => sides));
  const survived = new Map<Entrant, number>();
  for (const winner of later.map(winnerOf)) if (winner) survived.set(winner, (survived.get(winner) ?? 0) + 1);
  return seeds
    .map(entrant => ({ entrant, selected: wins[entrant] ?? 0, survived: survived.get(entrant) ?? 0 }))
    .sort(
      (one, other) =>
        Number(through.has(other.entrant)) - Number(through.has(one.entrant)) ||
        other.survived - one.survived ||
        other.selected - one.selected,
    );
}

/** Pairs those who have won as often; each meets somebody whom he hasn't met, as long as there is one. */
function pairAnew(state: State): [Entrant, Entrant][] {
  const met = new Set(state.bouts.flatMap(({ sides: [one, other] }) => [`${one} ${other}`, `${other} ${one}`]));
  const left = rankEntrants(state).map(({ entrant }) => entrant);
  const pairs: [Entrant, Entrant][] = [];
  while (left.length > 1) {
    const one = left.shift()!;
    const place = left.findIndex(other => !met.has(`${one} ${other}`));
    pairs.push([one, left.splice(Math.max(place, 0), 1)[0]]);
  }
  return pairs;
}
