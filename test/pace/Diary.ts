import { placeOf, RankKind, WealthType } from "#server/feature";
import { progress } from "#server/features/adventure/progress";
import type { Gamer } from "./Gamer";
import { Visits } from "./Visits";

const minute = 60;
/** Currencies that change by themselves. */
const uncounted: readonly number[] = [WealthType.CUR_EXP, WealthType.LEVEL, WealthType.CHARTACH_AWARD_DOT];

/** What a player has done and got, and how long he had to wait for it. */
export class Diary {
  readonly lines: string[] = [];
  readonly table: (string | number)[][] = [];
  /** How much of each thing came and went, by the habit that did it. */
  readonly flows = new Map<string, Map<number, { in: number; out: number }>>();
  /** Times of more than two minutes in which he played without getting anything. */
  readonly gaps: { from: number; minutes: number }[] = [];
  /** At which age, in hours, he has first won a battle. */
  readonly victories = new Map<number, number>();
  readonly visits: Visits;
  private _losses = 0;
  private _lastGain = 0;
  private _lastRow = Number.NEGATIVE_INFINITY;
  /** The minutes in which he had nothing to do. */
  private _idle = 0;

  constructor(private readonly _gamer: Gamer) {
    this.visits = new Visits(_gamer);
  }

  private get minutes(): number {
    return this._gamer.played / minute;
  }

  note(text: string): void {
    const { player, power, age } = this._gamer;
    const day = 1 + Math.floor(age / 24);
    this.lines.push(`day ${day}, minute ${this.minutes.toFixed(1)}, level ${player.level}, power ${power}: ${text}`);
  }

  // ---- what comes and goes

  /** Notes what a request has changed; gives whether it was anything. */
  compare(before: ReadonlyMap<number, number>, after: ReadonlyMap<number, number>): boolean {
    let isChanged = false;
    for (const thing of new Set([...before.keys(), ...after.keys()])) {
      const change = (after.get(thing) ?? 0) - (before.get(thing) ?? 0);
      if (!change) continue;
      isChanged = true;
      this.count(thing, change);
      if (change > 0) this.gain();
    }
    if (isChanged) this.visits.use();
    return isChanged;
  }

  private count(thing: number, change: number): void {
    if (uncounted.includes(thing)) return;
    const { doing } = this._gamer;
    const flows = this.flows.get(doing) ?? new Map<number, { in: number; out: number }>();
    const flow = flows.get(thing) ?? { in: 0, out: 0 };
    flow[change > 0 ? "in" : "out"] += Math.abs(change);
    this.flows.set(doing, flows.set(thing, flow));
  }

  private gain(): void {
    const minutes = this.minutes - this._lastGain;
    if (minutes > 2) this.gaps.push({ from: this._lastGain, minutes });
    this._lastGain = this.minutes;
  }

  // ---- battles

  fought(battle: number, won: boolean): void {
    const name = this._gamer.world.tables.get("mydb_fightins_tbl").find(battle)!.text("副本名称");
    this.note(`${this._gamer.doing} ${battle} ${name} ${won ? "won" : "lost"}`);
    this.visits.fought(won);
    if (!won) this._losses++;
    else if (!this.victories.has(battle)) this.victories.set(battle, this._gamer.age);
  }

  // ---- time

  /** The player had nothing to do for so many seconds. */
  wait(seconds: number): void {
    this._idle += seconds / minute;
  }

  endVisit(): void {
    this.note("leaves");
    this.visits.end();
    this.addRow();
    this._lastGain = this.minutes;
  }

  /** Adds a row to the table every two minutes of the first hour; later ones come with the ends of his visits. */
  look(): void {
    if (this.minutes > 60 || this.minutes - this._lastRow < 2) return;
    this.addRow();
  }

  static readonly headings =
    "day minute stage level power place heroes stars gold heroExp ingots gear losses idle".split(" ");

  private addRow(): void {
    const { player, power, team, age } = this._gamer;
    const { wallet } = player;
    const levels = team.map(({ lev }) => lev);
    const stars = team.map(hero => player.heroes.formOf(hero).star);
    const worn = team.reduce((sum, hero) => sum + (hero.worn?.length ?? 0), 0);
    this._lastRow = this.minutes;
    this.table.push([
      1 + Math.floor(age / 24),
      Math.round(this.minutes),
      progress.of(player).cleared,
      player.level,
      power,
      placeOf(player, RankKind.POWER),
      `${Math.min(...levels)}-${Math.max(...levels)}`,
      stars.join(""),
      wallet.get(WealthType.GOLD),
      wallet.get(WealthType.HERO_EXP),
      wallet.get(WealthType.YB),
      worn,
      this._losses,
      Math.round(this._idle),
    ]);
  }
}
