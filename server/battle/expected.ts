import type { Pair } from "#client/game/resource/format/lists";
import { attributePower, foldAttributes, sumAttributes } from "#client/gamePlay/rules/combatPower";
import { baseAttributes, readGrowthConstants } from "#client/gamePlay/rules/heroAttributes";
import { wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import type { Row, Tables } from "#server/world/tables";
import { Dice } from "./dice";
import type { Side, Unit } from "./teams";

/** How far a player's heroes have come. */
export interface Growth {
  level: number;
  star: number;
  heroes: number;
  /** What each of them wears. */
  gear: readonly number[];
}

/** A made-up team; what its heroes wear is in their attributes already. */
export interface Team extends Side {
  gear: readonly number[];
}

const levelsOfRank = 20;
/** The positions of a team, from tanks to supporters. */
const places = [1, 0, 2, 4, 3, 5];
/** Behind the last stage heroes gain a level with each further step, and now and then a star. */
const stepsEachStar = 10;
const mostStars = 10;

/**
 * What players have who come to a stage of the adventure. `mydb_server_pace` tells it; a simulated player has found it out,
 * see `npm run pace`.
 */
export class ExpectedTeams {
  private readonly _constants;
  private readonly _stages: readonly Row[];

  constructor(private readonly _tables: Tables) {
    this._constants = readGrowthConstants(row => _tables.constant(row));
    this._stages = _tables.get("mydb_server_pace").rows;
  }

  /** The row of the stage to which players have come after so many hours. */
  stageAt(hours: number): Row {
    return this._stages.findLast(row => row.number("小时") <= hours) ?? this._stages[0];
  }

  /** A team of this combat power, as players have it; other heroes for each seed. */
  make(power: number, seed: number): Team {
    const first = this._stages.findIndex(row => row.number("战力") >= power);
    for (let step = first < 0 ? this._stages.length : first; ; step++) {
      const growth = this.growthAt(step);
      const units = this.makeUnits(growth, seed);
      const reached = units.reduce((sum, { attrs }) => sum + attributePower(foldAttributes(attrs)), 0);
      if (reached >= power) return { units, gear: growth.gear };
    }
  }

  private growthAt(step: number): Growth {
    const row = this._stages[Math.min(step, this._stages.length - 1)];
    const more = Math.max(step + 1 - this._stages.length, 0);
    const star = row.number("英雄星级") + Math.floor(more / stepsEachStar);
    return {
      level: row.number("英雄等级") + more,
      star: Math.min(star, mostStars),
      heroes: row.number("英雄数量"),
      gear: row.text("装备").split("|").map(Number).filter(Boolean),
    };
  }

  /** One of each job, then whoever comes. */
  private makeUnits({ level, star, heroes, gear }: Growth, seed: number): Unit[] {
    const dice = new Dice(seed);
    const forms = this._tables
      .get("mydb_cardobj_tbl")
      .rows.filter(row => row.number("星级") === star)
      .map(row => ({ id: row.number("英雄ID"), job: row.number("职业"), chance: dice.next() }))
      .sort((one, other) => one.chance - other.chance);
    const first = [0, 3, 1, 2].flatMap(job => forms.find(form => form.job === job) ?? []);
    const chosen = [...first, ...forms.filter(form => !first.includes(form))].slice(0, heroes);
    const worn = this.attributesOf(gear);
    return chosen
      .sort((one, other) => one.job - other.job)
      .map(({ id }, index) => this.makeHero(id, level, places[index], worn));
  }

  private attributesOf(gear: readonly number[]): Pair[] {
    const pieces = gear.map(id => {
      const row = this._tables.get("mydb_item_equip_tbl").find(id)!;
      return { attributes: row.pairs("属性"), expired: false, suit: row.number("套装ID") };
    });
    const suits = this._tables.get("mydb_item_equiptz_tbl").rows.map(row => ({
      suitID: row.number("套装ID"),
      process: row.number("套装收集进度"),
      attrs: row.pairs("套装属性"),
    }));
    return wornAttributes(pieces, suits);
  }

  /** A hero as his tables make him, with what he wears. */
  private makeHero(form: number, lev: number, pos: number, worn: readonly Pair[]): Unit {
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
    const born = baseAttributes({ lev, insqua }, grown, growth, { factors: [], fixed: [] }, this._constants);
    return {
      cardid: form,
      lev,
      pos,
      job: row.number("职业"),
      attrs: sumAttributes(born, worn),
      skills: skills.filter(([, , rank]) => rank <= insqua).map(([id, level]) => ({ id, level })),
      model: row.number("战斗模型"),
    };
  }
}
