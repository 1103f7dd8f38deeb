import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { Card } from "./Card";

/** Lists of heroes that are made when somebody first asks for them. */
class Lists {
  private readonly _lists = new Map<number, Card[]>();

  get(key: number): Card[] {
    let list = this._lists.get(key);
    if (!list) this._lists.set(key, (list = []));
    return list;
  }

  add(card: Card, ...keys: readonly number[]): void {
    for (const key of keys) this.get(key).push(card);
  }

  remove(card: Card, ...keys: readonly number[]): void {
    for (const list of keys.map(key => this.get(key))) {
      const place = list.indexOf(card);
      if (place >= 0) list.splice(place, 1);
    }
  }

  clear(): void {
    for (const list of this._lists.values()) list.length = 0;
  }
}

/** The lists in which heroes of a camp stand; those of chaos are with the four elements. */
const listsOf = (camp: number): number[] => [
  camp,
  camps.ALL,
  camp === camps.SUN || camp === camps.MOON ? camps.YINYANG : camps.NORMAL,
];

/** The heroes of the player, in the order in which they came, and by what others look them up. */
export class Roster {
  cards: Card[] = [];
  /** By their own ids, also those that the player has no more: they are disposed. */
  readonly byId = new Map<number, Card>();
  private readonly _byCamp = new Lists();
  private readonly _byTemplate = new Lists();

  /** The list itself, which follows all changes. */
  ofCamp(camp: number): Card[] {
    return this._byCamp.get(camp);
  }

  ofTemplate(template: number): Card[] {
    return this._byTemplate.get(template);
  }

  /** A hero whom the player has. */
  find(heroId: number): Card | undefined {
    const card = this.byId.get(heroId);
    return card?.disposed ? undefined : card;
  }

  /** Takes the heroes that there are now. Whoever was there before stays the same object for all who show him. */
  replace(records: readonly netData.stSingleCardInfo[]): void {
    const staying = new Set(records.map(({ cardonlyid }) => cardonlyid));
    for (const card of this.cards) if (!staying.has(card.OnlyID)) card.dispose();
    this.cards = [];
    this._byCamp.clear();
    this._byTemplate.clear();
    for (const record of records) {
      const known = this.find(record.cardonlyid);
      known?.take(record);
      this.list(known ?? new Card(record));
    }
  }

  add(record: netData.stSingleCardInfo): Card {
    return this.list(new Card(record));
  }

  private list(card: Card): Card {
    this.cards.push(card);
    this.byId.set(card.OnlyID, card);
    this._byCamp.add(card, ...listsOf(card.Camp));
    this._byTemplate.add(card, card.CardID);
    return card;
  }

  /** Gives a hero his new record; true when he has another template now. Whoever hears of it finds him in the right lists. */
  update(card: Card, record: netData.stSingleCardInfo): boolean {
    const isNewForm = record.cardid !== card.CardID;
    if (isNewForm) this.move(card, record.cardid);
    card.refreshCardData(record);
    return isNewForm;
  }

  private move(card: Card, template: number): void {
    this._byTemplate.remove(card, card.CardID);
    this._byTemplate.add(card, template);
    const camp = QueryTools.getCretTpl(template)?.camp ?? card.Camp;
    if (camp === card.Camp) return;
    this._byCamp.remove(card, ...listsOf(card.Camp));
    this._byCamp.add(card, ...listsOf(camp));
  }

  remove(heroIds: readonly number[]): void {
    for (const card of heroIds.map(id => this.find(id))) {
      if (!card) continue;
      this._byCamp.remove(card, ...listsOf(card.Camp));
      this._byTemplate.remove(card, card.CardID);
      card.dispose();
    }
    this.cards = this.cards.filter(({ disposed }) => !disposed);
  }
}
