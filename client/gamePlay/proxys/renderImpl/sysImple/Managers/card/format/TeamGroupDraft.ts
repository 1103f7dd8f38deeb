import { PLACES, type TeamGroup } from "#client/gamePlay/rules/lineUps";
import { type FormatPlaces, FormatStore, type FormatUnit, findOwned } from "./FormatStore";

/** One of three teams that fight together. */
export interface TeamRecord {
  /** 1 to 3. */
  teamIndex: number;
  /** Its line-up type. */
  type: number;
  cards: Readonly<FormatPlaces>;
  relic: number;
  zhenfatype: number;
  /** Opponents don't see it. */
  ishide: boolean;
}

export const writeUnit = ({ cardonlyid, belongtype, postype = 0 }: FormatUnit) => ({
  cardonlyid,
  belongtype,
  postype,
});

/** Three teams as "7.20" takes them, with an entry for each place. */
export const writeTeams = (teams: readonly TeamRecord[]) =>
  teams.map(({ type: belongtype, cards, relic: godweaponindex, zhenfatype, ishide }) => ({
    ishide,
    cardids: Array.from({ length: PLACES }, (_, postype) =>
      writeUnit(cards[postype] ?? { cardonlyid: 0, belongtype, postype }),
    ),
    zhenfatype,
    godweaponindex,
  }));

function swap<T>(values: Record<number, T>, first: number, second: number): void {
  [values[first], values[second]] = [values[second], values[first]];
}

/** Three teams that fight together, as the player puts them together: he goes from one to the other before he saves all. */
export class TeamGroupDraft {
  constructor(
    private readonly _store: FormatStore,
    readonly group: TeamGroup,
  ) {}

  placesOf(type: number): FormatPlaces {
    return (this._store.saveMulti[type] ??= {});
  }

  get teams(): TeamRecord[] {
    const { saveRelic, saveZhenfa } = this._store;
    return this.group.fmts.map((type, index) => ({
      teamIndex: index + 1,
      type,
      cards: this.placesOf(type),
      relic: saveRelic[type] ?? 0,
      zhenfatype: saveZhenfa[type] ?? 0,
      ishide: FormatStore.hidden[type] ?? false,
    }));
  }

  /** The same teams as the server keeps them. */
  get storedTeams(): TeamRecord[] {
    const { data, relic } = this._store;
    return this.teams.map(team => ({
      ...team,
      cards: data[team.type] ?? {},
      relic: relic[team.type] ?? 0,
      zhenfatype: this._store.arrayOf(team.type),
    }));
  }

  private get heroes(): number[] {
    return this.teams.flatMap(({ cards }) => Object.values(cards).map(({ cardonlyid }) => cardonlyid));
  }

  get isEmpty(): boolean {
    return this.heroes.length === 0;
  }

  /** The line-up type of the team in which a hero stands; 0 for none, since no group has that. */
  teamOf(heroId: number): number {
    const isHe = ({ cardonlyid }: FormatUnit): boolean => cardonlyid === heroId;
    return this.teams.find(({ cards }) => Object.values(cards).some(isHe))?.type ?? 0;
  }

  /** How many heroes of a family there are in all teams. */
  countFamily(family: number): number {
    return this.heroes.filter(id => findOwned(id)?.Sign === family).length;
  }

  /** Heroes, relics and whether they are hidden change places; the formation arrays stay. */
  exchange(first: number, second: number): void {
    const { saveMulti, saveRelic } = this._store;
    const [one, other] = [this.group.fmts[first], this.group.fmts[second]];
    swap(saveMulti, one, other);
    swap(saveRelic, one, other);
    swap(FormatStore.hidden, one, other);
  }
}
