import { attributePower, foldAttributes } from "#client/gamePlay/rules/combatPower";
import { baseAttributes, readGrowthConstants } from "#client/gamePlay/rules/heroAttributes";
import type { Tables } from "#server/world/tables";
import { Dice } from "./dice";
import type { Side, Unit } from "./teams";

/** How far a player's heroes have come. */
export interface Growth {
  level: number;
  star: number;
  heroes: number;
}

const levelsOfRank = 20;
/** The stages from which on heroes are expected to have more stars. */
const starsFrom = [
  [90, 8],
  [75, 7],
  [60, 6],
  [40, 5],
  [20, 4],
] as const;
/** The positions of a team, from tanks to supporters. */
const places = [1, 0, 2, 4, 3, 5];
const samples = 40;

/** What is expected of a player who comes to a stage of the adventure; it goes on behind the last one. */
export const growthAt = (stage: number): Growth => ({
  level: 1 + Math.round(stage * 1.1),
  star: starsFrom.find(([from]) => stage >= from)?.[1] ?? 3,
  heroes: Math.min(3 + Math.floor(stage / 2), 6),
});

const average = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

/** Makes up the teams that players are expected to have. Their heroes have nothing on. */
export class ExpectedTeams {
  private readonly _constants;
  private readonly _powers: number[] = [];

  constructor(private readonly _tables: Tables) {
    this._constants = readGrowthConstants(
      row => _tables.get("mydb_quanju_tbl").find(row)?.number("值(必填)|value") ?? 0,
    );
  }

  /** Other heroes for each seed: one of each job, then whoever comes. */
  make({ level, star, heroes }: Growth, seed: number): Side {
    const dice = new Dice(seed);
    const forms = this._tables
      .get("mydb_cardobj_tbl")
      .rows.filter(row => row.number("星级") === star)
      .map(row => ({ id: row.number("英雄ID"), job: row.number("职业"), chance: dice.next() }))
      .sort((one, other) => one.chance - other.chance);
    const first = [0, 3, 1, 2].flatMap(job => forms.find(form => form.job === job) ?? []);
    const chosen = [...first, ...forms.filter(form => !first.includes(form))].slice(0, heroes);
    const units = chosen.sort((one, other) => one.job - other.job);
    return { units: units.map(({ id }, index) => this.makeHero(id, level, places[index])) };
  }

  /** A hero as his tables make him. */
  private makeHero(form: number, lev: number, pos: number): Unit {
    const row = this._tables.get("mydb_cardobj_tbl").find(form)!;
    const family = this._tables.get("mydb_cardgrowattr_tbl").find(row.text("英雄标识"));
    const insqua = Math.floor((lev - 1) / levelsOfRank);
    const grown = {
      attrs2: row.pairs("基础属性"),
      starFactors: row.pairs("升星系数"),
      starUp: row.number("升星次数"),
    };
    const growth = family && { growth: family.pairs("成长属性") };
    const skills = row
      .text("挂接技能")
      .split("|")
      .map(skill => skill.split("_").map(Number));
    return {
      cardid: form,
      lev,
      pos,
      job: row.number("职业"),
      attrs: baseAttributes({ lev, insqua }, grown, growth, { factors: [], fixed: [] }, this._constants),
      skills: skills.filter(([, , rank]) => rank <= insqua).map(([id, level]) => ({ id, level })),
      model: row.number("战斗模型"),
    };
  }

  /** The combat power with which players are expected to come to a stage. */
  powerAt(stage: number): number {
    this._powers[stage] ??= average(
      Array.from({ length: samples }, (_, seed) =>
        this.make(growthAt(stage), seed).units.reduce(
          (sum, { attrs }) => sum + attributePower(foldAttributes(attrs)),
          0,
        ),
      ),
    );
    return this._powers[stage];
  }

  /** At which stage players are expected to have a combat power. */
  stageWith(power: number): number {
    let stage = 1;
    while (this.powerAt(stage) < power) stage++;
    return stage;
  }
}
