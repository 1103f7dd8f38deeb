import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SysRef } from "#sys/SysRef";
import { AttrType } from "../../attr/AttrType";
import { Card } from "./Card";
import type { DisplayRecord } from "./HeroRecord";
import { getInsAttrByID } from "./heroAttrs";

/** How a hero is in a mode that goes on with the life that he has left. */
export interface Condition {
  hero: object;
  hpnow: number;
  hpMax: number;
  /** The player who lends him; 0 for the player's own. */
  hireOnlyId: number;
  /** The same life in ten thousandths, as a line-up tells it. */
  hprate?: number;
}

/** A hero in a mode for which heroes can be hired. */
export interface HiredHero extends Condition {
  hero: DisplayRecord;
  hireScoreVal?: number;
}

/** Heroes that were used already, and those that are hired now. */
export interface HeroList {
  myHeros: readonly HiredHero[];
  hireHrros: readonly HiredHero[];
}

/** The id of a hero among those of all players: "lender_hero" for one who is lent. */
export function getHireOnlyID(heroId: number, lender: number): number | string {
  return !lender || lender === LoginInfo.loginOnlyID ? heroId : `${lender}_${heroId}`;
}

/** The hero's id with his own player. */
export function getSrcOnlyID(hireId: number | string): number {
  return typeof hireId === "string" ? Number(hireId.split("_")[1]) : hireId;
}

/** A copy of an entry whose hero has the id that he has among those of all players. */
function withHireId(entry: HiredHero): HiredHero {
  // only the modes that hire heroes see these ids, and they know that some are texts
  const cardonlyid = getHireOnlyID(entry.hero.cardonlyid ?? 0, entry.hireOnlyId) as number;
  return { ...entry, hero: { ...entry.hero, cardonlyid } };
}

/** The hero of an entry; in place of what he really wears he may get the standard kit. */
function makeHero(entry: HiredHero, standard: boolean): Card {
  const { hero, hireOnlyId, hireScoreVal } = entry;
  const { cardid = 0, cardlev = 0, cardqualev: insqua, cardonlyid = 0, startask: task = 0 } = hero;
  const { fates, amulets, juexue, danyao, iscrystalslothero } = hero;
  const grown = { fates, amulets, juexue, danyao, iscrystalslothero };
  const card = new Card({ cardid, cardonlyid, lev: cardlev, insqua, task, ...grown });
  const worn = standard ? Card.getDisFmtInfo(cardid, cardlev, card.Star, card.job, cardonlyid, task) : hero;
  card.Data.disInfo = { ...worn, hireScoreVal };
  card.ext = entry;
  card.playerOnlyID = hireOnlyId;
  return card;
}

/** A hero of the roster, as fresh as he was unless he has been used. */
function makeOwnHero({ Data, OnlyID }: Card, used?: HiredHero): Card {
  const card = new Card(Data);
  if (used) card.ext = used;
  else {
    const life = getInsAttrByID(OnlyID).find(({ type }) => type === AttrType.MAX_HP)?.value ?? 0;
    card.ext = { hero: Data, hpnow: life, hpMax: life, hireOnlyId: 0 };
  }
  return card;
}

interface Choice {
  /** Heroes of the roster below this level stay away. */
  level?: number;
  /** Whether heroes without life come too. */
  fallen?: boolean;
  /** Heroes of others wear the standard kit, whatever they really have. */
  standard?: boolean;
}

/** The heroes of such a mode: those of the roster, others who were used before, and the hired ones. */
export function gatherHeroes({ myHeros, hireHrros }: HeroList, choice: Choice): Card[] {
  const { level = 0, fallen = false, standard = true } = choice;
  const used = new Map(myHeros.map(withHireId).map(entry => [entry.hero.cardonlyid!, entry]));
  const comes = (entry?: HiredHero): boolean => fallen || !entry || entry.hpnow > 0;
  const { Cards } = SysRef.cardBagManager;
  const own = Cards.filter(({ OnlyID, Level }) => Level >= level && comes(used.get(OnlyID)));
  const roster = own.map(card => makeOwnHero(card, used.get(card.OnlyID)));
  for (const { OnlyID } of Cards) used.delete(OnlyID);
  const others = [...used.values()].filter(comes);
  const hired = hireHrros.map(withHireId).map(entry => (standard ? { ...entry, hireScoreVal: 0 } : entry));
  return [...roster, ...[...others, ...hired].map(entry => makeHero(entry, standard))];
}

/** The heroes who can be sent. */
export const getHireArr = (list: HeroList, standard = true): Card[] => gatherHeroes(list, { standard });
