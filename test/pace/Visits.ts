import { runsFor } from "#server/features/activities/calendar";
import { progress } from "#server/features/adventure/progress";
import { isOpen } from "#server/features/functions";
import { arrays } from "#server/features/heroes/formations";
import { firstLocked } from "#server/features/relics/relicBook";
import type { Gamer } from "./Gamer";

/** What a visit was like. */
interface Visit {
  day: number;
  hour: number;
  /** The fights of the adventure. */
  won: number;
  lost: number;
  /** The habits that have brought something, or put it to use. */
  useful: Set<string>;
  /** There was something of which he would tell a friend: a stage, a function, an event, a hero, a relic. */
  hadNews: boolean;
}

/** Heroes of fewer stars are nothing to come back for. */
const fine = 5;
/** Modes with many short fights a day, of which nobody tells. */
const alike = ["无尽试炼", "蟠桃园"];
/** Habits that come and go with events, follow new heroes, rare finds or a full bag, or have an end. */
const occasional =
  "lineUp awakening clearance book fairs pickedPrizes astrology exchanges bosses matchThree diceBoard".split(" ");
const week = 7;
/** After the first day he knows the game, and then a month of adventure lies before him. */
const [first, last] = [2, 28];

/** Whether each visit was worth coming for. */
export class Visits {
  private readonly _all: Visit[] = [];
  private readonly _known = new Set<string>();
  private _now = this.begin();

  constructor(private readonly _gamer: Gamer) {}

  private begin(): Visit {
    return { day: 0, hour: 0, won: 0, lost: 0, useful: new Set(), hadNews: false };
  }

  use(): void {
    this._now.useful.add(this._gamer.doing);
  }

  fought(won: boolean): void {
    if (this._gamer.doing === "adventure") this._now[won ? "won" : "lost"]++;
  }

  end(): void {
    const { size } = this._known;
    for (const thing of this.listSeen()) this._known.add(thing);
    const day = 1 + Math.floor(this._gamer.age / 24);
    const hour = new Date(Date.now()).getHours();
    this._all.push({ ...this._now, day, hour, hadNews: this._known.size > size });
    this._now = this.begin();
  }

  private listSeen(): string[] {
    const { player, world } = this._gamer;
    const open = world.tables
      .get("mydb_FunctionOpen_tbl")
      .rows.filter(row => isOpen(player, row.number("功能ID|FuncID")));
    return [
      `stage ${progress.of(player).cleared}`,
      ...this.listPlaces(),
      `relic ${firstLocked(player)}`,
      ...arrays.of(player).active.map(type => `array ${type}`),
      ...open.map(row => `function ${row.number("功能ID|FuncID")}`),
      ...runsFor(player).map(({ row, begin }) => `event ${row.mainID} of day ${begin}`),
      ...player.heroes.all
        .filter(hero => player.heroes.formOf(hero).star >= fine)
        .map(({ cardid }) => `hero ${cardid}`),
    ];
  }

  /** Places of victories: floors of towers, chapters of mines, guild bosses. The table names them as players do. */
  private listPlaces(): string[] {
    const battles = this._gamer.world.tables.get("mydb_fightins_tbl");
    const names = [...this._gamer.diary.victories.keys()].map(battle => battles.find(battle)!.text("副本名称"));
    return names.filter(name => !alike.some(mode => name.startsWith(mode)));
  }

  /** How the visits were, in a few lines. */
  summarize(): string[] {
    const counted = this._all.filter(({ day }) => day >= first && day <= last);
    const sum = (of: "won" | "lost"): number => counted.reduce((total, visit) => total + visit[of], 0);
    const weeks = Array.from({ length: Math.ceil((this._all.at(-1)?.day ?? 0) / week) }, (_, at) => {
      const visits = this._all.filter(({ day }) => Math.ceil(day / week) === at + 1);
      return `${visits.filter(({ hadNews }) => hadNews).length} of ${visits.length}`;
    });
    const empty = this._all.filter(({ hadNews }) => !hadNews).map(({ day, hour }) => `day ${day} ${hour}:00`);
    return [
      `adventure, days ${first} to ${last}: ${sum("won")} won, ${sum("lost")} lost, a victory at ${counted.filter(({ won }) => won).length} of ${counted.length} visits`,
      `visits with something new, week by week: ${weeks.join(", ")}; none on ${empty.join(", ") || "no day"}`,
      `of no use for a week or longer: ${this.listIdle().join(", ") || "nothing"}`,
    ];
  }

  /** Habits that were of use before, and then of none for a week. */
  private listIdle(): string[] {
    const habits = new Set(this._all.flatMap(({ useful }) => [...useful]).filter(habit => !occasional.includes(habit)));
    const end = this._all.at(-1)?.day ?? 0;
    return [...habits].flatMap(habit => {
      const days = [...this._all.filter(({ useful }) => useful.has(habit)).map(({ day }) => day), end + 1];
      const from = days.find((day, index) => days[index + 1] - day > week);
      return from ? `${habit} after day ${from}` : [];
    });
  }
}
