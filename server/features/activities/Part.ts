import { addUp, multiply, readPairs } from "#client/game/resource/format/lists";
import { type ActivityLine, activityLine, activityRow } from "#client/gamePlay/rules/activityTables";
import { type Deed, type Player, record, sendMail, today, type World } from "#server/feature";
import { type Run, runsFor } from "./calendar";
import { type Kind, kindOf } from "./kinds";

interface Entry {
  begin: number;
  /** How often each line was claimed, by its number. */
  claims: Record<number, number>;
  /** How many rounds were claimed whole. */
  rounds?: number;
  /** What its kind keeps. */
  own: object;
}

const entries = record("activities", (): Record<number, Entry> => ({}));

/** The lines of all activities, for each table that was read. */
const known = new WeakMap<object, Map<number, ActivityLine[]>>();

export function linesOf({ tables }: World, activity: number): readonly ActivityLine[] {
  const table = tables.get("mydb_huodongzi_tbl");
  let lines = known.get(table);
  if (!lines) {
    known.set(table, (lines = new Map()));
    for (const line of table.as(activityLine).toSorted((a, b) => a.subID - b.subID))
      lines.set(line.mainID, [...(lines.get(line.mainID) ?? []), line]);
  }
  return lines.get(activity) ?? [];
}

/** A player's part in an activity that runs. When the activity comes round again, he begins anew. */
export class Part<Kept extends object = object> {
  readonly kind: Kind<Kept>;

  constructor(
    readonly player: Player,
    readonly run: Run,
  ) {
    this.kind = kindOf(run.row) as unknown as Kind<Kept>;
  }

  /** His parts in all that runs. */
  static all(player: Player): Part[] {
    return runsFor(player).map(run => new Part(player, run));
  }

  /** His part in an activity of a kind, if one runs. */
  static in<Kept extends object>(player: Player, kind: Kind<Kept>): Part<Kept> | undefined {
    return Part.all(player).find(part => (part.kind as unknown) === kind) as Part<Kept> | undefined;
  }

  /** Forgets what he had in activities that are over; rewards that waited for him come by mail. */
  static forgetOld(player: Player): void {
    const kept = entries.of(player);
    const runs = new Map(runsFor(player).map(({ row, begin }) => [String(row.mainID), begin]));
    const rows = player.world.tables.get("mydb_huodongzhu_tbl_utf8");
    const old = Object.entries(kept).filter(([activity, { begin }]) => runs.get(activity) !== begin);
    for (const [activity, { begin }] of old) {
      const row = rows.find(activity)?.as(activityRow);
      if (row && kindOf(row)) new Part(player, { row, begin }).sendUnclaimed();
    }
    for (const [activity] of old) delete kept[Number(activity)];
  }

  /** Only what was counted to a goal, or stays reached: other rewards have their day, or depend on what runs. */
  private sendUnclaimed(): void {
    const { player, kind, run, lines } = this;
    if (!this.isOpen) return;
    const rest = kind.takeRest?.(this) ?? [];
    const isCounted = kind.staysReached || (kind.progress && !kind.reaches);
    const unclaimed = lines.filter(line => isCounted && !kind.goods?.(line) && this.canClaim(line));
    const rewards = unclaimed.flatMap(line =>
      multiply(readPairs(line.rwd0, "|", ":"), line.limitCnt - this.claimsOf(line)),
    );
    const things = [...rest, ...rewards];
    const text = `{#bc3131 ${run.row.name}}已结束，这是你还没有领取的奖励，请查收！`;
    if (things.length) sendMail(player, { title: run.row.name, text, things: addUp(things) });
  }

  get lines(): readonly ActivityLine[] {
    return linesOf(this.player.world, this.run.row.mainID);
  }

  private get entry(): Entry {
    const kept = entries.of(this.player);
    const { row, begin } = this.run;
    const old = kept[row.mainID];
    if (old?.begin === begin) return old;
    if (old) new Part(this.player, { row, begin: old.begin }).sendUnclaimed();
    return (kept[row.mainID] = { begin, claims: {}, own: this.kind.start?.() ?? {} });
  }

  /** His parts in the activities of the family that belong to the same time. */
  get family(): Part[] {
    const { type, openDay } = this.run.row;
    const first = this.run.begin - openDay;
    const rows = this.player.world.tables.get("mydb_huodongzhu_tbl_utf8").as(activityRow);
    return rows
      .filter(row => row.type === type && kindOf(row))
      .map(row => new Part(this.player, { row, begin: first + row.openDay }));
  }

  /** Counts something that he did; true when that has changed anything. Then he has an entry, and is paid at the end. */
  count(deed: Deed): boolean {
    return this.kind.counts?.(this, deed) === true && this.entry !== undefined;
  }

  /** What the kind keeps for him. */
  get kept(): Kept {
    return this.entry.own as Kept;
  }

  claimsOf({ subID }: ActivityLine): number {
    const { row, begin } = this.run;
    const entry = entries.seenOf(this.player)[row.mainID];
    return entry?.begin === begin ? (entry.claims[subID] ?? 0) : 0;
  }

  addClaims({ subID }: ActivityLine, count: number): void {
    const { entry } = this;
    entry.claims[subID] = (entry.claims[subID] ?? 0) + count;
    if (!this.kind.inRounds || !this.lines.every(line => this.claimsOf(line) >= line.limitCnt)) return;
    entry.claims = {};
    entry.rounds = this.rounds + 1;
  }

  /** How many rounds the player has behind him. */
  get rounds(): number {
    return this.entry.rounds ?? 0;
  }

  /** The day of the activity, from 1. */
  get day(): number {
    return today() - this.run.begin + 1;
  }

  progressOf(line: ActivityLine): number {
    const all = this.kind.progress?.(this, line) ?? 0;
    return this.rounds ? all - this.rounds * (this.lines.at(-1)?.param1 ?? 0) : all;
  }

  hasReached(line: ActivityLine): boolean {
    return this.kind.reaches?.(this, line) ?? this.progressOf(line) >= line.param1;
  }

  /** Whether a reward waits for him, or may be bought for money. What costs something of the game never calls. */
  canClaim(line: ActivityLine): boolean {
    return !this.kind.price?.(line).length && this.claimsOf(line) < line.limitCnt && this.hasReached(line);
  }

  /** Players see its tab from a level on. */
  get isOpen(): boolean {
    return !(this.run.row.openLev > this.player.level);
  }

  /** Whether its tab comes with one of the levels after the first of these, up to the second. */
  opensBetween(before: number, level: number): boolean {
    const { openLev } = this.run.row;
    return openLev > before && openLev <= level;
  }

  get hasDot(): boolean {
    if (!this.isOpen) return false;
    // goods don't call
    return this.kind.dot?.(this) || this.lines.some(line => !this.kind.goods?.(line) && this.canClaim(line));
  }
}
