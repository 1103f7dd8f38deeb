import type { Row, World } from "#server/feature";
import { sideOf } from "#server/features/heroes/sides";
import { findEven } from "./even";
import type { Gamer } from "./Gamer";
import { adventure, type Ladder, ladders } from "./ladders";
import { stageRow } from "./stages";
import { changeColumn, writeTable } from "./tables";

/** So many fights decide whether a team is strong enough. */
const fightsEach = 20;

/** Lets a row say something else than its table. */
export function change(row: Row, heading: string, value: number): void {
  const text = row.text.bind(row);
  row.text = asked => (asked === heading ? String(value) : text(asked));
}

/** A battle of a ladder, with the age in hours at which a player should come to it. */
interface Step {
  battle: number;
  age: number;
  row: Row;
  ladder: Ladder;
}

/**
 * Makes the monsters of all ladders as strong as they have to be so that a player comes to each battle when he should. Until
 * then he has to wait, and what he has become meanwhile decides.
 */
export class Fitting {
  /** What was found for each battle, and what the player had when he came to the stages of the adventure. */
  private readonly _strengths = new Map<number, number>();
  private readonly _powers = new Map<number, number>();
  private readonly _stages: Record<string, string | number>[] = [];
  private readonly _steps: ReadonlyMap<number, Step>;

  constructor(private readonly _world: World) {
    const all = ladders.flatMap(ladder =>
      _world.tables.get(ladder.table).rows.map(row => {
        const battle = row.number(ladder.battle);
        return { battle, age: ageAt(ladder, row.number(ladder.step)), row, ladder };
      }),
    );
    this._steps = new Map(all.map(step => [step.battle, step]));
  }

  /** Whether the time for a battle has come; its monsters are ready then. */
  prepare(gamer: Gamer, battle: number): boolean {
    const step = this._steps.get(battle);
    if (!step || this._strengths.has(battle)) return true;
    if (gamer.age < step.age) return false;
    this.fit(gamer, step);
    return true;
  }

  /** The battles for which the time has come, but which he hasn't tried. */
  fitRest(gamer: Gamer): void {
    for (const step of this._steps.values())
      if (gamer.age >= step.age && !this._strengths.has(step.battle)) this.fit(gamer, step);
  }

  /** Writes what was found into the tables. */
  write(): void {
    changeColumn("mydb_server_fightins", "副本id", "强度", this._strengths);
    for (const { table, battle, power } of ladders) if (power) changeColumn(table, battle, power, this._powers);
    writeTable("neighbours/mydb_server_pace", this._stages);
  }

  private fit(gamer: Gamer, { battle, age, row, ladder }: Step): void {
    const step = row.number(ladder.step);
    const part = ladder.strength(step);
    const cells = this._world.tables.get("mydb_server_fightins").find(battle)!;
    const strength = part ? Math.round(100 * this.findEven(gamer, battle) * part) : cells.number("强度");
    const asked = gamer.power * (ladder.caution ?? 1);
    const power = part || !ladder.power ? Math.round(asked / 100) * 100 : row.number(ladder.power);
    this._strengths.set(battle, strength);
    this._powers.set(battle, power);
    change(cells, "强度", strength);
    if (ladder.power) change(row, ladder.power, power);
    if (ladder === adventure) this._stages.push(stageRow(gamer, step, battle, age));
  }

  /** The strength with which the monsters of a battle would win against him every other time. */
  private findEven({ player }: Gamer, battle: number): number {
    const { tables } = this._world;
    const side = sideOf(player, tables.get("mydb_fightins_tbl").find(battle)!.number("结算类型"));
    return findEven(tables, battle, Array(fightsEach).fill(side));
  }
}

/** The age in hours at which a player should come to a step; it lies between those that the ladder names. */
function ageAt({ ages }: Ladder, step: number): number {
  const next = ages.findIndex(([named]) => step <= named);
  const [to, end] = ages.at(next)!;
  const [from, begin] = ages[next - 1] ?? [0, 0];
  return begin + ((end - begin) * (step - from)) / (to - from);
}
