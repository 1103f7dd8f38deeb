import type { Pair } from "#client/game/resource/format/lists";
import type { SkillLevel } from "#client/gamePlay/rules/combatPower";
import type { Investment } from "#client/gamePlay/rules/heroReturns";
import type { HeroForm } from "#client/gamePlay/rules/heroTables";
import { HeroBook } from "./HeroBook";
import type { Item } from "./Items";
import type { Player } from "./Player";
import { record } from "./records";

declare global {
  interface Deeds {
    /** Heroes came to the player. */
    heroGained: { template: number };
  }
}

/** One hero: his record as messages carry it, and what else belongs to him. */
export interface Hero extends netData.Body<netData.stSingleCardInfo> {
  /** His own number, which no other hero of the player ever gets. */
  cardonlyid: number;
  /** His template: another one with each star. */
  cardid: number;
  lev: number;
  /** His rank. */
  insqua: number;
  /** The star tasks that are done, as bits. */
  task: number;
  juexue?: netData.stJueXueInfo[];
  /** The player doesn't want to lose him. */
  locked?: boolean;
  /** Items that he chose for star tasks: they come back when he is turned back. */
  seals?: netData.stTaskItem[];
  /** Equipment. */
  worn?: Item[];
}

/** Why a hero can't be used up or given away. */
export type Obstacle = "lineUp" | "locked" | "conversion" | "crystal" | "deputy" | "hasDeputies" | "platform";

/** What was put into a hero, while features add their share. */
export type InvestmentLists = {
  readonly [Name in keyof Investment]: Investment[Name] extends readonly (infer Entry)[] ? Entry[] : Investment[Name];
};

/** What a hero has in battles only: none of it adds combat power. */
export interface BattleShare {
  attributes?: readonly Pair[];
  skills?: readonly SkillLevel[];
  /** The skin that he wears. */
  skin?: number;
  /** The hero has his level from the crystal. */
  isLent?: boolean;
}

/** What a feature has to do with heroes; all of it is asked of every hero. */
export interface HeroPart {
  /** The attributes that he has by it. */
  attributes?(player: Player, hero: Hero): readonly Pair[];
  /** The skills that he has by it. They add combat power of their own. */
  skills?(player: Player, hero: Hero): readonly SkillLevel[];
  /** The hero's gains in battles of a kind, the one that stands in 结算类型. */
  inBattle?(player: Player, hero: Hero, kind: number): BattleShare;
  /** What others see of him by it, where that isn't in his record. All that makes him stronger must be seen. */
  shows?(player: Player, hero: Hero): netData.Body<netData.pbDisPlayFormationSingle>;
  obstacle?(player: Player, hero: Hero): Obstacle | undefined;
  /** Adds what it has put into him to the lists from which follows what comes back. */
  investment?(player: Player, hero: Hero, lists: InvestmentLists): void;
  /** Takes back what he wears, since he goes or begins anew. */
  undress?(player: Player, hero: Hero): void;
  /** His level or star has fallen: takes back what he may not wear any more. */
  weakened?(player: Player, hero: Hero): void;
  /** Another hero comes in his place: gives that one what he has and what doesn't stand in his record. */
  replaced?(player: Player, hero: Hero, by: Hero): void;
  /** The hero is new, or something that he has is. */
  changed?(player: Player, hero: Hero): void;
  left?(player: Player, hero: Hero): void;
}

/** The room for heroes at first. */
const firstCells = 100;

const kept = record("heroes", () => ({ heroes: [] as Hero[], lastId: 0, purchases: 0, bought: 0, bestStar: 0 }));

/** The heroes of a player. The client learns every change at once. */
export class Heroes {
  constructor(private readonly _player: Player) {}

  get all(): readonly Hero[] {
    return this.kept.heroes;
  }

  /** The most stars that any hero of the player has ever had. */
  get bestStar(): number {
    return this.kept.bestStar;
  }

  find(id: number): Hero | undefined {
    return this.all.find(hero => hero.cardonlyid === id);
  }

  /** The row of his template. */
  formOf({ cardid }: Hero): HeroForm {
    const form = this.book.form(cardid);
    if (!form) throw new Error(`no hero ${cardid}`);
    return form;
  }

  // ---- room

  get cells(): number {
    return firstCells + this.kept.bought;
  }

  /** How often the player has bought room. */
  get purchases(): number {
    return this.kept.purchases;
  }

  enlarge(cells: number): void {
    this.kept.purchases++;
    this.kept.bought += cells;
  }

  /** Whether so many more find room. */
  fits(count: number): boolean {
    return count <= Math.max(this.cells - this.all.length, 0);
  }

  // ---- changes

  /** Adds a hero, a beginner unless told. Nobody is lost when there is no room: whoever wants to refuse asks `fits` before. */
  add(template: number, more: Partial<Hero> = {}): Hero {
    const hero: Hero = { lev: 1, insqua: 0, task: 0, ...more, cardid: template, cardonlyid: ++this.kept.lastId };
    this.kept.heroes.push(hero);
    this.tell(hero);
    this._player.did("heroGained", 1, { template });
    return hero;
  }

  /** Shows the client a hero whose record has changed. */
  tell(hero: Hero): void {
    this._player.send("3.46", { cardinfo: hero });
    this.change(hero);
  }

  /** Something has changed that a hero has, but that doesn't stand in his record. */
  change(hero: Hero): void {
    this.kept.bestStar = Math.max(this.kept.bestStar, this.formOf(hero).star);
    for (const part of this._player.world.features.heroParts("changed")) part.changed(this._player, hero);
  }

  /** The same where the player has something that makes all heroes stronger, or those of a camp. */
  changeAll(camp?: number): void {
    for (const hero of this.all) if (camp === undefined || this.formOf(hero).camp === camp) this.change(hero);
  }

  /** Lets heroes go. What they wear comes back. */
  remove(heroes: readonly Hero[]): void {
    if (!heroes.length) return;
    for (const hero of heroes) this.undress(hero);
    this.drop(heroes);
  }

  /** Another hero comes in the place of one, with all that this one has: nothing of it comes back. */
  replace(hero: Hero, template: number): Hero {
    const next = this.add(template, hero);
    for (const { heroes } of this._player.world.features) heroes.replaced?.(this._player, hero, next);
    this.change(next);
    this.drop([hero]);
    return next;
  }

  private drop(heroes: readonly Hero[]): void {
    this.kept.heroes = this.all.filter(hero => !heroes.includes(hero));
    this._player.send("3.21", { cardonlyid: heroes.map(({ cardonlyid }) => cardonlyid) });
    for (const feature of this._player.world.features)
      for (const hero of heroes) feature.heroes.left?.(this._player, hero);
  }

  // ---- what features have to do with them

  /** All reasons why a hero can't be used up or given away now. */
  obstaclesOf(hero: Hero): Obstacle[] {
    return [...this._player.world.features].flatMap(({ heroes }) => heroes.obstacle?.(this._player, hero) ?? []);
  }

  /** Takes everything off him that he wears. */
  undress(hero: Hero): void {
    for (const { heroes } of this._player.world.features) heroes.undress?.(this._player, hero);
  }

  /** Takes off him what is too great for him now. */
  weaken(hero: Hero): void {
    for (const { heroes } of this._player.world.features) heroes.weakened?.(this._player, hero);
  }

  private get kept() {
    return kept.of(this._player);
  }

  private get book(): HeroBook {
    return HeroBook.of(this._player.world.tables);
  }
}
