import { type Columns, int, pairs, type RowFrom } from "#client/game/resource/format/columns";
import { type GrowthConstants, readGrowthConstants } from "#client/gamePlay/rules/heroAttributes";
import { doneOf, starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import type { ItemsOf } from "#client/gamePlay/rules/heroReturns";
import {
  type HeroFamily,
  type HeroForm,
  type HeroLevel,
  type HeroRank,
  type HeroStarUp,
  heroFamily,
  heroForm,
  heroLevel,
  heroRank,
  heroStarUp,
  type LearnedSkill,
  learnedSkill,
  type StarCard,
  type StarTask,
  starCard,
  starTask,
} from "#client/gamePlay/rules/heroTables";
import type { SuitStage } from "#client/gamePlay/rules/wornAttributes";
import type { Tables } from "./tables";

const suitStage = { suitID: int("套装ID"), process: int("套装收集进度"), attrs: pairs("套装属性") };

const books = new WeakMap<Tables, HeroBook>();

/** What the tables say of heroes, in the form in which client and server reckon with it. */
export class HeroBook {
  private _constants?: GrowthConstants;

  static of(tables: Tables): HeroBook {
    let book = books.get(tables);
    if (!book) books.set(tables, (book = new HeroBook(tables)));
    return book;
  }

  private constructor(private readonly _tables: Tables) {}

  /** The value of a row of the table of constants. */
  constant(row: number): number {
    return this._tables.constant(row);
  }

  get constants(): GrowthConstants {
    this._constants ??= readGrowthConstants(row => this.constant(row));
    return this._constants;
  }

  /** A hero at one of his stars. */
  form(template: number): HeroForm | undefined {
    return this.find("mydb_cardobj_tbl", template, heroForm);
  }

  /** All heroes at all of their stars. */
  get forms(): readonly HeroForm[] {
    return this.all("mydb_cardobj_tbl", heroForm);
  }

  /** The first form of a family, or the one of a star. */
  formOf(family: number, star?: number): HeroForm | undefined {
    return this.forms.find(form => form.sign === family && (star === undefined || form.star === star));
  }

  family(id: number): HeroFamily | undefined {
    return this.find("mydb_cardgrowattr_tbl", id, heroFamily);
  }

  // ---- growth

  level(level: number): HeroLevel | undefined {
    return this.find("mydb_yingxiongshengji_tbl", level, heroLevel);
  }
  get levels(): readonly HeroLevel[] {
    return this.all("mydb_yingxiongshengji_tbl", heroLevel);
  }

  rank(rank: number): HeroRank | undefined {
    return this.find("mydb_yingxiongjinjie_tbl", rank, heroRank);
  }

  /** How a form becomes the next one. */
  starUp(template: number): HeroStarUp | undefined {
    return this.find("mydb_yingxiongshengxing_tbl", template, heroStarUp);
  }

  task(id: number): StarTask | undefined {
    return this.find("mydb_shengxingrenwu_tbl", id, starTask);
  }

  /** The star tasks that a hero has done. */
  doneTasks({ cardid, task }: { cardid: number; task: number }): StarTask[] {
    if (!task) return [];
    const done = doneOf(starTasksOf(this.starUp(cardid)), task).map(id => this.task(id));
    return done.filter(row => row !== undefined);
  }

  // ---- skills that heroes learn

  skill(id: number, level: number): LearnedSkill | undefined {
    return this.all("mydb_juexue_tbl", learnedSkill).find(row => row.id === id && row.lev === level);
  }

  /** The combat power that a skill adds by itself. */
  skillPower(id: number, level: number): number {
    const rows = this._tables.get("mydb_skillinfo_tbl").findAll(id);
    return rows.find(row => row.number("技能等级") === level)?.number("额外战力") ?? 0;
  }

  // ---- equipment

  /** What so many pieces of a suit give. */
  get suits(): readonly SuitStage[] {
    return this.all("mydb_item_equiptz_tbl", suitStage);
  }

  // ---- items that stand for something

  /** The item that stands for any hero of a camp and star. */
  starCard(item: number): StarCard | undefined {
    return this.find("mydb_yingxiongka_tbl", item, starCard);
  }

  readonly itemsOf: ItemsOf = {
    coin: type => this._tables.get("mydb_ziyuanmeiju_tbl").find(type)?.number("对应物品") || type,
    hero: template => this.form(template)?.actID ?? 0,
    starCard: (camp, star) =>
      this.all("mydb_yingxiongka_tbl", starCard).find(card => card.camp === camp && card.star === star)?.id,
  };

  private find<Fields extends Columns>(table: string, id: number, columns: Fields): RowFrom<Fields> | undefined {
    return this._tables.get(table).find(id)?.as(columns);
  }

  private all<Fields extends Columns>(table: string, columns: Fields): readonly RowFrom<Fields>[] {
    return this._tables.get(table).as(columns);
  }
}
