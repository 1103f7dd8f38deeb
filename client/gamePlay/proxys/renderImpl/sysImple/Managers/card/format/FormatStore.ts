import { groupOf, teamGroups } from "#client/gamePlay/rules/lineUps";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import type { DisplayRecord } from "../cardBase/HeroRecord";
import { CardFormatType } from "./CardFormatType";

/** One hero in a line-up. */
export interface FormatUnit extends netData.pbFormationUnitDB {
  /** The player whose hero it is, and what is known of him; only in line-ups that are being put together. */
  playerOnly?: number;
  disInfo?: DisplayRecord;
  /** The life that he has left, in ten thousandths; only in modes that go on with it. */
  hprate?: number;
}

/** The heroes of a line-up by their places. */
export type FormatPlaces = Record<number, FormatUnit>;

/** A line-up as others get it. */
export interface FormatTeam {
  type: number;
  /** Nothing for an empty one. */
  value?: FormatPlaces;
  zhenfatype: number;
}

/** The formation array of a line-up, 0 for none. */
interface ChosenArray {
  zhenfatype: number;
  zhenfalev?: number;
}

/** A single line-up as the messages of some modes bring it. */
export interface FullFormat {
  infos?: readonly FormatUnit[];
  belongtype: number;
  /** By the types of the line-ups. */
  formationFightScore?: readonly number[];
  godweapons?: readonly netData.pbFormationGodWeapon[];
  zhenfatype: number;
  zhenfalev?: number;
  selectedbeautys?: readonly number[];
}

type ByType<T> = Record<number, T>;

/** The line-ups of a player as the server keeps them, by their types. */
export class FormatStore {
  /** Which line-ups opponents don't see; all screens share it. */
  static readonly hidden: ByType<boolean> = { [CardFormatType.CSARENA_DEF]: true };

  data: ByType<FormatPlaces> = {};
  /** The ids of the heroes in each line-up, and in any. */
  private _members: ByType<ReadonlySet<number>> = {};
  private _everybody: ReadonlySet<number> = new Set();
  cp: ByType<number> = {};
  relic: ByType<number> = {};
  beautys: ByType<readonly number[]> = {};
  readonly zhenfa: ByType<ChosenArray> = {};
  zhenfaLev = 0;

  // what the editor has chosen but not saved; every message of the server begins it anew
  readonly saveRelic: ByType<number> = {};
  readonly saveZhenfa: ByType<number> = {};
  saveMulti: ByType<FormatPlaces> = {};

  /** Knows all that another one knows. */
  copy(other: FormatStore): void {
    Object.assign(this, structuredClone({ ...other }));
  }

  // ---- the server's messages

  /** Takes over all line-ups; the arrays and choices of those that are empty now stay. */
  read({ teams, zhenfalev }: netData.pbFormation): void {
    this.data = {};
    this._members = {};
    this._everybody = new Set();
    this.cp = {};
    this.relic = {};
    this.beautys = {};
    this.zhenfaLev = zhenfalev;
    for (const [place, team] of teams.entries()) this.readTeam(team, place);
    const grouped = teamGroups.flatMap(({ fmts }) => fmts);
    this.saveMulti = Object.fromEntries(grouped.map(type => [type, structuredClone(this.data[type] ?? {})]));
  }

  private readTeam(team: netData.pbFormationTeam, place: number): void {
    const { infos, ishide, fightscore, godweapon, zhenfatype, selectedbeautys } = team;
    FormatStore.hidden[place] = ishide;
    if (!infos.length) return;
    const type = infos[0].belongtype;
    this.place(type, infos);
    this.cp[type] = fightscore;
    this.relic[type] = this.saveRelic[type] = godweapon;
    this.beautys[type] = selectedbeautys;
    this.zhenfa[type] = { zhenfatype };
    this.saveZhenfa[type] = zhenfatype;
  }

  private place(type: number, units: readonly FormatUnit[]): void {
    this.data[type] = Object.fromEntries(units.map(unit => [unit.postype ?? 0, unit]));
    this._members[type] = new Set(units.map(({ cardonlyid }) => cardonlyid));
    this._everybody = new Set(Object.values(this._members).flatMap(members => [...members]));
  }

  /** Takes over one line-up. */
  merge(format: FullFormat): void {
    const { infos = [], belongtype, godweapons = [], zhenfatype, zhenfalev, selectedbeautys = [] } = format;
    if (infos.length) this.place(infos[0].belongtype, infos);
    for (const relic of godweapons) this.relic[relic.belongtype] = relic.godweaponindex;
    this.zhenfa[belongtype] = { zhenfatype, zhenfalev };
    this.beautys[belongtype] = selectedbeautys;
  }

  /** Forgets one line-up with all that was chosen for it. */
  forget(type: number): void {
    this.place(type, []);
    delete this.data[type];
    delete this.relic[type];
    delete this.zhenfa[type];
  }

  // ---- questions

  /** The ids of all heroes in line-ups, each once. */
  get teams(): number[] {
    return [...this._everybody];
  }

  isInTeam(heroId: number): boolean {
    return this._everybody.has(heroId);
  }

  isInTeamType(heroId: number, type: number): boolean {
    return this._members[type]?.has(heroId) ?? false;
  }

  /** The types of the line-ups in which a hero stands. */
  typesOf(heroId: number): number[] {
    return Object.keys(this._members)
      .map(Number)
      .filter(type => this.isInTeamType(heroId, type));
  }

  private unitsOf(type: number): [place: number, unit: FormatUnit][] {
    return Object.entries(this.data[type] ?? {}).map(([place, unit]) => [Number(place), unit]);
  }

  /** -1 for a hero who isn't there. */
  placeOf(type: number, heroId: number): number {
    return this.unitsOf(type).find(([, { cardonlyid }]) => cardonlyid === heroId)?.[0] ?? -1;
  }

  /** The heroes by their places, as far as the player has them. */
  cardsOf(type: number): Record<number, Card> {
    const cards = this.unitsOf(type).map(([place, { cardonlyid }]) => [place, findOwned(cardonlyid)] as const);
    return Object.fromEntries(cards.filter((entry): entry is [number, Card] => entry[1] !== undefined));
  }

  /** The templates of all heroes in line-ups, each once. */
  get templates(): number[] {
    const cards = this.teams.map(findOwned).filter(card => card !== undefined);
    return [...new Set(cards.map(({ CardID }) => CardID))];
  }

  /** A line-up; for a team of a group all three. Only those have their arrays with them. */
  teamsOf(type: number): FormatTeam[] {
    const group = groupOf(type);
    if (!group) return [{ type, value: this.data[type], zhenfatype: 0 }];
    return group.fmts.map(team => ({ type: team, value: this.data[team], zhenfatype: this.arrayOf(team) }));
  }

  arrayOf(type: number): number {
    return this.zhenfa[type]?.zhenfatype ?? 0;
  }
}

/** A hero who is in the roster now. */
export function findOwned(heroId: number): Card | undefined {
  const card = SysRef.cardBagManager?.CardDic.get(heroId);
  return card?.disposed ? undefined : card;
}
