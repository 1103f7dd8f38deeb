import type { Player } from "./Player";
import type { World } from "./World";

type Action<Owner, Data> = (owner: Owner, data: Data) => void;

const actions = new Map<string, Action<never, never>>();

/** Something that happens at a second of its own, also while the player is away or the server is not running. */
export interface Appointment<Owner, Data> {
  /** The same appointment with the same data is moved to the new time. */
  set(owner: Owner, time: number, data: Data): void;
  cancel(owner: Owner, data: Data): void;
}

/**
 * Declares what happens at a time of its own, as `record` declares what is kept:
 *
 * ```ts
 * const titleEnds = appointment("titleEnds", (player: Player, { title }: { title: number }) => takeOff(player, title));
 * titleEnds.set(player, seconds() + 3600, { title: 5 });
 * ```
 *
 * A server that was not running at that time makes up for it when it starts.
 */
export function appointment<Owner extends Player | World, Data extends object = object>(
  name: string,
  action: Action<Owner, Data>,
): Appointment<Owner, Data> {
  actions.set(name, action);
  const idOf = (owner: Owner): number => ("role" in owner ? owner.id : 0);
  const worldOf = (owner: Owner): World => ("role" in owner ? owner.world : owner);
  return {
    set(owner, time, data) {
      worldOf(owner)
        .database.prepare("REPLACE INTO appointments (owner, name, data, time) VALUES (?, ?, ?, ?)")
        .run(idOf(owner), name, JSON.stringify(data), time);
    },
    cancel(owner, data) {
      worldOf(owner)
        .database.prepare("DELETE FROM appointments WHERE owner = ? AND name = ? AND data = ?")
        .run(idOf(owner), name, JSON.stringify(data));
    },
  };
}

interface Row {
  owner: number;
  name: string;
  data: string;
}

/** What has failed is tried again after so many seconds. */
const PAUSE = 600;

/** Keeps the earliest appointment that is due; false when there is none. One that fails holds nobody up. */
export function keepNext(world: World, now: number): boolean {
  const { database } = world;
  const row = database
    .prepare<[number], Row>("SELECT owner, name, data FROM appointments WHERE time <= ? ORDER BY time LIMIT 1")
    .get(now);
  if (!row) return false;
  const { owner, name, data } = row;
  try {
    world.change(() => {
      database.prepare("DELETE FROM appointments WHERE owner = ? AND name = ? AND data = ?").run(owner, name, data);
      const whose = owner ? world.player(owner) : world;
      if (whose) actions.get(name)?.(whose as never, JSON.parse(data) as never);
    });
  } catch (error) {
    console.error(`the appointment ${name} of ${owner || "the world"} failed:`, error);
    database
      .prepare("UPDATE appointments SET time = ? WHERE owner = ? AND name = ? AND data = ?")
      .run(now + PAUSE, owner, name, data);
  }
  return true;
}
