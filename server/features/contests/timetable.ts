import { appointment, dayOf, record, seconds, startOf as startOfDay, type World } from "#server/feature";

/** A part of a contest that has a beginning and an end of its own, in seconds. */
export interface Phase {
  /** Counts the contests since the world has opened, from 0. */
  season: number;
  stage: number;
  /** Within its stage, from 0. */
  round: number;
  /** Within its round, from 0: such as preparation, betting, battle. */
  part: number;
  from: number;
  to: number;
}

interface Plan {
  /** Its rows in `mydb_server_contests`. No other contest has this name, under which its state is kept too. */
  name: string;
  /** When a season begins. Each begins after the last one is over. */
  startOf(world: World, season: number): number;
  /** A phase begins. What happens then counts for its planned time, since a server that was off makes up for it later. */
  begins(world: World, phase: Phase): void;
  /** The last phase of a season is over. */
  ends(world: World, last: Phase): void;
}

export interface Timetable {
  /** The phase that runs, after all that are due have been played; nothing between two seasons. */
  now(world: World): Phase | undefined;
  /** When the next season begins. */
  nextStart(world: World): number;
  /** Plays what is due. A contest calls it on each new day; `now` does the same before any request is answered. */
  advance(world: World): void;
}

const week = 7;

/** An hour of one of the days of a world's week, counted from 1: its weeks begin with the day on which it has opened. */
export const inWeek = ({ openingTime }: World, number: number, day = 1, hour = 0): number =>
  startOfDay(dayOf(openingTime) + week * number + day - 1, hour);

/** So many minutes later on the clock on the wall, which stands still or jumps when summer time ends or begins. */
function later(time: number, minutes: number): number {
  const date = new Date(time * 1000);
  return date.setMinutes(date.getMinutes() + minutes) / 1000;
}

/** How far each contest has come: `step` counts the phases that have begun. */
const progress = record("contests", () => ({}) as Record<string, { season: number; step: number }>);

const timetables = new Map<string, Timetable>();
/** The planned time isn't lost when the appointment comes late: it follows from the state. */
const nextPhase = appointment("nextPhase", (world: World, { name }: { name: string }) =>
  timetables.get(name)?.advance(world),
);

/**
 * Declares when the phases of a contest begin, whatever the server or the players do. Their lengths stand in
 * `mydb_server_contests`: so many rounds to a stage, and the minutes of each part of a round.
 *
 * ```ts
 * const clock = timetable({
 *   name: "championship",
 *   startOf: (world, season) => inWeek(world, season, 2, 21),
 *   begins: playPhase,
 *   ends: crown,
 * });
 * export const championship = feature({
 *   newDay: clock.advance,
 *   enter: player => tellPhase(player, clock.now(player.world)),
 * });
 * ```
 *
 * A server that was off finishes the season that had begun, and takes part in the one that runs now. Those in between are
 * never held.
 */
export function timetable({ name, startOf, begins, ends }: Plan): Timetable {
  /** Worlds whose phases are being played at this moment. */
  const playing = new WeakSet<World>();

  /** All phases of a season in their order. */
  function phasesOf(world: World, season: number): Phase[] {
    const start = startOf(world, season);
    const phases: Phase[] = [];
    let [from, passed] = [start, 0];
    for (const row of world.tables.get("mydb_server_contests").rows) {
      if (row.text("赛事") !== name) continue;
      const parts = row.text("各阶段分钟").split("|").map(Number);
      for (let round = 0; round < row.number("轮数"); round++)
        parts.forEach((minutes, part) => {
          passed += minutes;
          const to = later(start, passed);
          phases.push({ season, stage: row.number("赛程"), round, part, from, to });
          from = to;
        });
    }
    return phases;
  }

  /** The first season that isn't over at this time. */
  function seasonAt(world: World, time: number, first: number): number {
    let season = first;
    while (phasesOf(world, season).at(-1)!.to <= time) season++;
    return season;
  }

  const stateOf = (world: World) => {
    const all = progress.of(world);
    all[name] ??= { season: seasonAt(world, seconds(), 0), step: 0 };
    return all[name];
  };

  /** Begins the next phase, or ends the season, when its time has come. */
  function step(world: World): boolean {
    const state = stateOf(world);
    const phases = phasesOf(world, state.season);
    const last = phases[state.step - 1];
    const next = phases[state.step];
    const due = next?.from ?? last.to;
    if (due > seconds()) {
      nextPhase.set(world, due, { name });
      return false;
    }
    state.step++;
    if (next) begins(world, next);
    else {
      Object.assign(state, { season: seasonAt(world, seconds(), state.season + 1), step: 0 });
      ends(world, last);
    }
    return true;
  }

  const timetable: Timetable = {
    advance(world) {
      // what a phase does may ask for the time
      if (playing.has(world)) return;
      playing.add(world);
      try {
        while (step(world));
      } finally {
        playing.delete(world);
      }
    },
    now(world) {
      timetable.advance(world);
      const { season, step } = stateOf(world);
      return step ? phasesOf(world, season)[step - 1] : undefined;
    },
    nextStart(world) {
      const { season, step } = stateOf(world);
      return startOf(world, step ? season + 1 : season);
    },
  };
  timetables.set(name, timetable);
  return timetable;
}
