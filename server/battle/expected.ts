import type { Pair } from "#client/game/resource/format/lists";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { baseAttributes, taskAttributes } from "#client/gamePlay/rules/heroAttributes";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { wornAttributes } from "#client/gamePlay/rules/wornAttributes";
import { HeroBook } from "#server/world/HeroBook";
import type { Row, Tables } from "#server/world/tables";
import { Dice } from "./dice";
import { powerOf, type Side, strengthened, type Unit } from "./teams";

/** What players have after some time. */
export interface Progress {
  /** Counts up with each stage of the adventure and, when there are no more, with each day. */
  step: number;
  stage: number;
  level: number;
  power: number;
  towerFloor: number;
  endlessFloor: number;
}

/** How far a hero has come, and what he wears. */
interface Growth {
  level: number;
  star: number;
  gear: readonly number[];
  /** What his gear gives him. */
  worn: readonly Pair[];
}

/** All forms of a hero, by their stars. */
interface Family {
  sign: number;
  job: number;
  forms: ReadonlyMap<number, HeroForm>;
}

/** A made-up team; what its heroes wear is in their attributes already. */
export interface Team extends Side {
  /** What each of the units wears. */
  gear: readonly (readonly number[])[];
}

/** Who has a place in a team. Made-up heroes gain stars, given ones keep theirs. */
interface Member {
  pos: number;
  formAt(star: number): HeroForm;
}

/** The positions of a team, from tanks to supporters. */
const places = [1, 0, 2, 4, 3, 5];
const HOURS = 24;

/**
 * What made-up heroes have of the strength of heroes with their combat power. That also counts what is of little use in a
 * fight, and players have more of it.
 */
export const EVENNESS = 0.88;
/** Made-up heroes as they fight: even with those of players who have their combat power. */
export const evened = (units: readonly Unit[]): Unit[] => units.map(unit => strengthened(unit, EVENNESS));
/** When the stages are over, players go on like this. */
const powerOfDay = 1.02;
const daysOfLevel = 2;

const known = new WeakMap<Tables, ExpectedTeams>();

/**
 * What players have who come to a stage of the adventure. `mydb_server_pace` tells it; a simulated player has found it out,
 * see `npm run pace`.
 */
export class ExpectedTeams {
  private readonly _book: HeroBook;
  private readonly _stages: readonly Row[];
  private readonly _growths: readonly Growth[];
  private readonly _families: readonly Family[];

  static of(tables: Tables): ExpectedTeams {
    let teams = known.get(tables);
    if (!teams) known.set(tables, (teams = new ExpectedTeams(tables)));
    return teams;
  }

  private constructor(private readonly _tables: Tables) {
    this._book = HeroBook.of(_tables);
    this._stages = _tables.get("mydb_server_pace").rows;
    const { forms, levels } = this._book;
    this._families = [...new Set(forms.map(({ sign }) => sign))].map(family => {
      const own = forms.filter(({ sign }) => sign === family);
      return { sign: family, job: own[0].job, forms: new Map(own.map(form => [form.star, form])) };
    });
    const mostStars = Math.max(...forms.map(({ star }) => star));
    const played = this._stages.map(row => {
      const gear = row.text("装备").split("|").map(Number).filter(Boolean);
      return { level: row.number("英雄等级"), star: row.number("英雄星级"), gear, worn: this.attributesOf(gear) };
    });
    const last = played.at(-1)!;
    // behind the last stage heroes gain level after level, and the stars that these ask for
    const later = levels
      .filter(({ id, star }) => id > last.level && star <= mostStars)
      .map(({ id, star }) => ({ ...last, level: id, star: Math.max(star, last.star) }));
    this._growths = [...played, ...later];
  }

  /** What players have who have played for so many hours. */
  progressAt(hours: number): Progress {
    const row = this._stages.findLast(row => row.number("小时") <= hours) ?? this._stages[0];
    const days = row === this._stages.at(-1) ? Math.floor((hours - row.number("小时")) / HOURS) : 0;
    return {
      step: row.number("关卡") + days,
      stage: row.number("关卡"),
      level: row.number("角色等级") + Math.floor(days / daysOfLevel),
      power: Math.round(row.number("战力") * powerOfDay ** days),
      towerFloor: row.number("试炼塔楼层"),
      endlessFloor: row.number("无尽试炼关卡"),
    };
  }

  /**
   * A team of this combat power or a little more, as players have it; other heroes for each seed. Those who are in other teams
   * of the same player are busy.
   */
  make(power: number, seed: number, busy: readonly Unit[] = []): Team {
    const dice = new Dice(seed);
    const taken = new Set(busy.map(({ cardid }) => this._book.form(cardid)?.sign));
    const families = this._families
      .filter(({ sign }) => !taken.has(sign))
      .map(family => ({ ...family, chance: dice.next() }))
      .sort((one, other) => one.chance - other.chance);
    return this.reach(power, wanted => {
      const able = families.filter(({ forms }) => forms.has(wanted));
      // one of each job, then whoever comes
      const first = [0, 3, 1, 2].flatMap(job => able.find(family => family.job === job) ?? []);
      return [...first, ...able.filter(family => !first.includes(family))]
        .slice(0, places.length)
        .sort((one, other) => one.job - other.job)
        .map(({ forms }, index) => ({ pos: places[index], formAt: star => forms.get(star)! }));
    });
  }

  /** A team of these heroes, by their templates and positions, that has this combat power or a little more. */
  makeOf(heroes: readonly Pair[], power: number): Team {
    const members = heroes.map(({ type, value }) => {
      const form = this._book.form(type);
      if (!form) throw new Error(`no hero ${type}`);
      return { pos: value, formAt: () => form };
    });
    return this.reach(power, () => members);
  }

  /** Lets a team grow until it has this power. From one step to the next its heroes go one by one. */
  private reach(power: number, membersAt: (star: number) => readonly Member[]): Team {
    const teamAt = (step: number, ahead: number): Team => {
      const [growth, before] = [this._growths[step], this._growths[step - 1]];
      const members = membersAt(growth.star);
      const growths = members.map((_, index) => (index < ahead ? growth : before));
      return {
        units: members.map((member, index) => this.makeHero(member, growths[index])),
        gear: growths.map(({ gear }) => gear),
      };
    };
    let [low, high] = [0, this._growths.length - 1];
    while (low < high) {
      const middle = Math.floor((low + high) / 2);
      if (powerOf(teamAt(middle, places.length)) >= power) high = middle;
      else low = middle + 1;
    }
    for (let ahead = low ? 1 : places.length; ahead < places.length; ahead++) {
      const team = teamAt(low, ahead);
      if (powerOf(team) >= power) return team;
    }
    const team = teamAt(low, places.length);
    const missing = power - powerOf(team);
    if (missing <= 0) return team;
    // what levels and stars can't give comes from all the rest that players have by then
    const times = (strength: number): Team => ({
      ...team,
      units: team.units.map(unit => strengthened(unit, strength)),
    });
    return times(1 + missing / (powerOf(times(2)) - powerOf(team)));
  }

  /** A hero as his tables make him, with what he wears. */
  private makeHero({ pos, formAt }: Member, { level, star, worn }: Growth): Unit {
    const form = formAt(star);
    const { insqua } = this._book.level(level)!;
    const grade = { lev: level, insqua };
    const born = baseAttributes(grade, form, this._book.family(form.sign), taskAttributes([]), this._book.constants);
    const skills = form.skills.split("|").map(skill => skill.split("_").map(Number));
    return {
      cardid: form.id,
      lev: level,
      pos,
      job: form.job,
      attrs: sumAttributes(born, worn),
      skills: skills.filter(([, , rank]) => rank <= insqua).map(([id, level]) => ({ id, level })),
      model: Number(form.sceneModel),
    };
  }

  private attributesOf(gear: readonly number[]): Pair[] {
    const pieces = gear.map(id => {
      const row = this._tables.get("mydb_item_equip_tbl").find(id)!;
      return { attributes: row.pairs("属性"), expired: false, suit: row.number("套装ID") };
    });
    return wornAttributes(pieces, this._book.suits);
  }
}
