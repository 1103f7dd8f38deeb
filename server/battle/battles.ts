import { deflateSync, inflateSync } from "node:zlib";
import type { Pair } from "#client/game/resource/format/lists";
import { type Player, record, seconds } from "#server/feature";
import { roll } from "#server/world/chance";
import type { World } from "#server/world/World";
import { type FightRecord, fight, type Outcome } from "./fight";
import { monstersOf, type Side, withHelpers } from "./teams";

declare global {
  interface Deeds {
    /** A battle was fought, whoever has won it. */
    fought: { type: number };
  }
}

/** A fight that is over, and for which its player has got nothing yet. */
export interface Battle<Data = object> extends Pick<Outcome, "win" | "rounds" | "life"> {
  insid: number;
  /** Under which its record is kept. */
  fight: number;
  /** What the feature wanted to remember when it began. */
  data: Data;
}

/** What a battle brings its player. */
export interface Prize extends Omit<netData.Body<netData.pbQueryFightResultRet>, "win" | "insid" | "items"> {
  /** Currencies and items; he gets them and sees them on the screen of the result. */
  things?: readonly Pair[];
  /** Sends what the client wants to hear after the result. */
  afterwards?(): void;
}

type Settle<Data> = (player: Player, battle: Battle<Data>) => Prize | void;

interface Kind {
  alwaysWon: boolean;
  settle: Settle<never>;
}

const kinds = new Map<number, Kind>();
/** Battles by their kind, the oldest first. */
const waiting = record("battles", () => ({ byKind: {} as Record<number, Battle[]> }));

export interface Start<Data> {
  insid: number;
  left: Side;
  /** The monsters of the battle unless told. */
  right?: Side;
  data: Data;
}

export interface BattleKind<Data> {
  /** Lets the sides fight and sends the record. */
  start(player: Player, start: Start<Data>): Battle<Data>;
}

/**
 * Declares a kind of battle, as `record` declares what is kept. `type` stands in the column 结算类型 of its battles.
 *
 * ```ts
 * const boss = battleKind<{ stage: number }>({
 *   type: 1,
 *   settle(player, { win, data }) {
 *     if (!win || kept.of(player).stage !== data.stage) return;
 *     kept.of(player).stage++;
 *     tellProgress(player);
 *     return { things: rewardOf(data.stage) };
 *   },
 * });
 * boss.start(player, { insid: 10001, left: sideOf(player, 1), data: { stage: 1 } });
 * ```
 *
 * The fight is decided when it starts, but what it changes waits until the player has seen it. So `data` must be all that
 * `settle` needs, and `settle` asks whether it still holds: another battle may have come in between.
 *
 * `atOnce` is for battles after whose end the client asks for nothing, `tell` for those whose record goes out in another
 * message than "7.11". With `alwaysWon` it counts what the fight has done, such as the damage to a boss whom nobody beats: each
 * end is a victory, also when all heroes fall.
 */
export function battleKind<Data extends object = object>({
  type,
  atOnce = false,
  alwaysWon = false,
  tell = (player, record) => player.send("7.11", record),
  settle,
}: {
  type: number;
  atOnce?: boolean;
  alwaysWon?: boolean;
  tell?(player: Player, record: FightRecord, battle: Battle<Data>): void;
  settle: Settle<Data>;
}): BattleKind<Data> {
  kinds.set(type, { alwaysWon, settle });
  return {
    start(player, { insid, left, right, data }) {
      const { tables } = player.world;
      const found = tables.get("mydb_fightins_tbl").find(insid)?.number("结算类型");
      if (found !== type) throw new Error(`battle ${insid} is of kind ${found}, not ${type}`);
      const outcome = fight(tables, {
        seed: roll(2 ** 32),
        insid,
        left: withHelpers(tables, insid, left),
        right: right ?? monstersOf(tables, insid),
      });
      const win = outcome.win || alwaysWon;
      const record = { ...outcome.record, win };
      const { rounds, life } = outcome;
      const battle = { win, rounds, life, insid, data, fight: keepFight(player, record) };
      tell(player, record, battle);
      player.did("fought", 1, { type });
      if (atOnce) settle(player, battle);
      else queueOf(player, type).push(battle);
      return battle;
    },
  };
}

const queueOf = (player: Player, type: number): Battle[] => (waiting.of(player).byKind[type] ??= []);

/** Settles the oldest battle of a kind that waits; nothing when there is none. One that was given up is lost. */
export function settleNext(player: Player, type: number, givenUp = false): (Prize & Battle) | undefined {
  const battle = waiting.of(player).byKind[type]?.shift();
  if (!battle) return undefined;
  const kind = kinds.get(type);
  const ended = givenUp && !kind?.alwaysWon ? { ...battle, win: false } : battle;
  const prize = kind?.settle(player, ended as Battle<never>) ?? {};
  if (prize.things) player.gain(prize.things);
  return { ...ended, ...prize };
}

/** The kinds of battles that wait for a player. */
export const waitingKinds = (player: Player): number[] =>
  Object.entries(waiting.of(player).byKind).flatMap(([type, { length }]) => (length ? Number(type) : []));

// ---- records

/** So many of a player's fights are kept, besides those that are held. */
const mostFights = 20;

/**
 * Keeps the record of a player's fight, as long as it is among his newest; gives its number. Fights in which no player takes
 * part belong to the world, and whoever wants to keep them holds them.
 */
export function keepFight(owner: Player | World, record: FightRecord): number {
  const role = "role" in owner ? owner.id : 0;
  const { database } = "role" in owner ? owner.world : owner;
  // a little larger, but in less than half of the time
  const bytes = deflateSync(JSON.stringify(record), { level: 3 });
  const { lastInsertRowid } = database
    .prepare("INSERT INTO fights (role, time, record) VALUES (?, ?, ?)")
    .run(role, seconds(), bytes);
  database
    .prepare(
      `DELETE FROM fights WHERE role = ? AND held = 0 AND id <=
        (SELECT id FROM fights WHERE role = ? AND held = 0 ORDER BY id DESC LIMIT 1 OFFSET ?)`,
    )
    .run(role, role, mostFights);
  return Number(lastInsertRowid);
}

/** What a feature keeps names these fights now, and others before. Fights stay as long as somebody names them. */
export function holdFights({ database }: World, now: readonly number[], before: readonly number[] = []): void {
  const hold = database.prepare("UPDATE fights SET held = held + ? WHERE id = ?");
  for (const id of now) hold.run(1, id);
  for (const id of before) hold.run(-1, id);
}

/** Puts an entry at the head of a list and holds its fights; the oldest ones are forgotten when there are more than so many. */
export function logFights<Entry>(
  world: World,
  log: Entry[],
  entry: Entry,
  most: number,
  fightsOf: (entry: Entry) => readonly number[],
): void {
  log.unshift(entry);
  holdFights(world, fightsOf(entry), log.splice(most).flatMap(fightsOf));
}

export function findFight({ database }: World, id: number): FightRecord | undefined {
  const bytes = database.prepare<[number], Buffer>("SELECT record FROM fights WHERE id = ?").pluck().get(id);
  return bytes && JSON.parse(inflateSync(bytes).toString());
}
