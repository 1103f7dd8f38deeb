import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { CretType } from "#client/gamePlay/proxys/logicImpl/types/CretType";
import { camps, fits } from "#client/gamePlay/rules/camps";
import { doneOf, FIRST_REALM, levelCap, levelsOfTasks } from "#client/gamePlay/rules/heroGrowth";
import { returnsOfUsedUp } from "#client/gamePlay/rules/heroReturns";
import { page } from "#engine/host/page";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import type { ItemInfo } from "../../item/ItemInfo";
import { CardCamp } from "../type/CardCamp";
import { Card } from "./Card";
import type { HeroRecord } from "./HeroRecord";
import * as attrs from "./heroAttrs";
import { getHireArr, getHireOnlyID, getSrcOnlyID } from "./hiredHeroes";
import { findHeroItem, investmentOf, itemsOf } from "./investments";
import { MonsCard } from "./MonsCard";
import { getLocalTip, saveLocalTip } from "./reminders";
import { findAscensionBuff } from "./standardKit";
import { findStarCard } from "./starCards";
import { doneTaskIds } from "./starTasks";

/** An item and its count, in the form of items. */
interface ItemCount {
  dwBaseId: number;
  dwCount: number;
}

/** The lights behind great heroes: two a camp, and those of chaos. */
const FIRST_LIGHT = 1018;
const CHAOS_LIGHTS = [1144, 1145];
const LIT_STAR = 10;

const lightOf = (star: number, lights: readonly number[]): string =>
  star < LIT_STAR ? "" : String(lights[star < FIRST_REALM ? 0 : 1]);

/** What screens all over the game ask of heroes: who there is, what he can do, what he is worth. */
export class CardTool {
  static readonly STAR_STR: readonly string[] = ["灵动境", "神魄境", "轮回境", "至尊境", "主宰境"];
  private static readonly _tips = new Map<number, boolean>();

  // ---- attributes and combat power: features join in with the first four

  static readonly bindBounsAttrByID = attrs.bindBounsAttrByID;
  static readonly bindBounsAttr = attrs.bindBounsAttr;
  static readonly bindAttrByJob = attrs.bindAttrByJob;
  static readonly bindBonusCP = attrs.bindBonusCP;
  static readonly getBounsAttrByID = attrs.getBounsAttrByID;
  static readonly getBounsAttr = attrs.getBounsAttr;
  static readonly getAttrByJob = attrs.getAttrByJob;
  static readonly getBaseAttr = attrs.getBaseAttr;
  static readonly getInsAttrByID = attrs.getInsAttrByID;
  static readonly getInsAttr = attrs.getInsAttr;
  static readonly getBonusCP = attrs.getBonusCP;

  // ---- the roster

  static getCard(heroId: number): Card | undefined {
    return SysRef.cardBagManager?.CardDic.get(heroId);
  }

  /** The heroes of a camp or a group, and of a star unless it is -1. */
  static getCardsByCamp(camp: number, star = -1, exclude = 0): Card[] {
    const cards = SysRef.cardBagManager.getCardsOfCamp(camp);
    return cards.filter(card => card.OnlyID !== exclude && (star === -1 || card.Star === star));
  }

  /** A copy of the list of a camp or a group. */
  static getCardsByCamp2(camp: number): Card[] {
    return [...SysRef.cardBagManager.getCardsOfCamp(camp)];
  }

  static getCardsById(template: number, exclude = 0): Card[] {
    return SysRef.cardBagManager.getCardsOfID(template).filter(({ OnlyID }) => OnlyID !== exclude);
  }

  static getCardsBySign(family: number): Card[] {
    return SysRef.cardBagManager.Cards.filter(({ Sign }) => Sign === family);
  }

  /** How many heroes of a template stand in no line-up. */
  static getNumByCard(template: number): number {
    return CardTool.getCardsById(template).filter(({ OnlyID }) => !CardTool.isInTeam(OnlyID)).length;
  }

  /** How many heroes of a star there are, -1 for any; with `free` only those in no line-up. */
  static getNumByCamp(star: number, camp = -1, free = false): number {
    const cards = CardTool.getCardsByCamp(camp, star);
    return cards.filter(({ OnlyID }) => !free || !CardTool.isInTeam(OnlyID)).length;
  }

  /** How many star cards there are that stand for heroes of a star and camp; for any camp, those of all camps. */
  static getCommonNum(star: number, camp = -1): number {
    const wanted = camp === camps.ALL ? CardCamp.allCampArr : [camp];
    const cards = wanted.map(one => findStarCard(one, star)).filter(row => row !== undefined);
    return cards.reduce((total, { id }) => total + world.data.bag.getItemCountByBaseId(id), 0);
  }

  static getTpls<Name extends string>(table: Name): RowIn<Name>[] {
    return QueryTools.getTplList(table) ?? [];
  }

  // ---- line-ups

  /** Whether a hero stands in a line-up; with -1 in any. */
  static isInTeam(heroId: number, type = -1): boolean {
    const lineUps = SysRef.cardFormatManager;
    return type === -1 ? lineUps.isInTeam(heroId) : lineUps.isInTeamType(heroId, type);
  }

  static getFormatCP(type: number): number {
    return SysRef.cardFormatManager.getCP(type);
  }

  /** Whether a hero may stand in line-ups; with `ask` the player can clear the way. */
  static checkCanFmt(card: Card, ask = true): boolean {
    if (SysRef.cardFukushoGrid?.isSISCard(card.OnlyID, ask)) return false;
    return SysRef.conferGodManager?.isUnSet(card, ask) ?? true;
  }

  /** Whether a hero holds a cell of the territories; until he is back, he goes nowhere else. */
  static isDefending(heroId: number): boolean {
    const { domainManager } = SysRef;
    return Boolean(domainManager?.isFighting?.(heroId) || domainManager?.isFight?.(heroId));
  }

  /** Whether cells show a hero in grey, since he is busy elsewhere. */
  static checkGray(card: Card): boolean {
    return !CardTool.checkCanFmt(card, false);
  }

  /** Whether a hero can be turned into another. */
  static canConvert(heroId: number): boolean {
    const card = CardTool.getCard(heroId);
    if (!card || card.locked || card.sisCards.length) return false;
    const isBusy =
      CardTool.isInTeam(heroId) ||
      SysRef.fellowTransMan?.TransID === heroId ||
      found("YYTransAct")?.isAdded(heroId) ||
      SysRef.cardFukushoGrid?.isSISCard(heroId);
    return !isBusy;
  }

  /** Whether a hero's camp and star are what somebody asks for; -1 stands for any. */
  static isSameByCamp(camp: number, wantedCamp: number, star: number, wantedStar: number): boolean {
    return fits(camp, wantedCamp, star, wantedStar);
  }

  // ---- stars and realms

  static getStarStr(star: number): string {
    return star < FIRST_REALM ? `${star}星` : CardTool.getRiseTxt(star);
  }

  /** The realm that a hero of so many stars has reached. */
  static getRiseTxt(star: number): string {
    return CardTool.STAR_STR[star - FIRST_REALM] ?? "";
  }

  static canRise({ star }: { star: number }): boolean {
    return star >= FIRST_REALM;
  }

  /** Whether a fighter shows the energy of the immortal arts. */
  static showEnergy(row: HeroRow | RowIn<"mydb_monster_tbl">, task: number): boolean {
    if (CretType.isMonster(row.id)) return "riseBuff" in row && row.riseBuff !== 0;
    return row.star > FIRST_REALM || (row.star === FIRST_REALM && task !== 0);
  }

  /** The light behind a hero, an effect; empty for a low star. */
  static getEff({ Camp, Star }: Card): string {
    const first = FIRST_LIGHT + 2 * CardCamp.campArr.indexOf(Camp);
    return lightOf(Star, [first, first + 1]);
  }

  /** The same for heroes of chaos. */
  static getChaosEff({ Star }: Card): string {
    return lightOf(Star, CHAOS_LIGHTS);
  }

  // ---- levels and star tasks

  /** The highest level that a rank opens to heroes of a star. */
  static getMaxLev(rank: number, star: number): number {
    return levelCap(CardTool.getTpls("mydb_yingxiongshengji_tbl"), rank, star);
  }

  /** The rank that a level takes. */
  static getQuaLev(level: number): number {
    const row = QueryTools.findTpl(level, "mydb_yingxiongshengji_tbl");
    if (!row) page.alert("等级没查到");
    return row?.insqua ?? 0;
  }

  /** The ids of the finished star tasks. */
  static readonly getCardTask = doneTaskIds;

  /** So many levels a hero's finished star tasks open; `starUp` lists the ids of all. */
  static getStarTaskLev({ Task }: Card, starUp?: { readonly task: readonly number[] }): number {
    const rows = doneOf(starUp?.task ?? [], Task).map(id => QueryTools.findTpl(id, "mydb_shengxingrenwu_tbl"));
    return levelsOfTasks(rows.filter(row => row !== undefined));
  }

  // ---- heroes that nobody owns

  /** A hero as strong as his star, or a monster as strong as its row says. */
  static genCard(template: number, level = 1): Card {
    const row = QueryTools.getCretTpl(template);
    const lev = row && "level" in row ? row.level : level;
    return new Card({ cardid: template, lev, insqua: row?.star }, row);
  }

  /** A hero, or a monster, as a beginner. */
  static getNewCard(template: number, monster = false): Card {
    const record = CardTool.newInsData(template);
    const row = monster ? QueryTools.getTpl(template, "mydb_monster_tbl") : undefined;
    return row ? new MonsCard(record, row) : new Card(record);
  }

  static newInsData(template: number): HeroRecord {
    return { cardid: template, lev: 1, insqua: 1 };
  }

  // ---- items

  /** What a hero wears: slots 0 to 3 hold gear, 4 a treasure. */
  static getEquip(heroId: number, slot: number): ItemInfo | undefined {
    return SysRef.cardEquipManager?.getEquip(heroId, slot);
  }

  /** The item that stands for a hero's family, 0 for none. */
  static readonly getCardItem = findHeroItem;

  /** All that comes back for a hero who is used up. */
  static getBackItems(card: Card): ItemCount[] {
    const returns = returnsOfUsedUp(investmentOf(card), itemsOf);
    return returns.map(({ type: dwBaseId, value: dwCount }) => ({ dwBaseId, dwCount }));
  }

  /** Both lists together, one entry an item. */
  static addItem(list: readonly ItemCount[], more: readonly ItemCount[]): ItemCount[] {
    const counts = new Map<number, number>();
    for (const { dwBaseId, dwCount } of [...list, ...more]) counts.set(dwBaseId, (counts.get(dwBaseId) ?? 0) + dwCount);
    return [...counts].map(([dwBaseId, dwCount]) => ({ dwBaseId, dwCount }));
  }

  // ---- fates and fairy artifacts

  /** The empty fate cells that a hero's star has opened. */
  static getFateGrid(card?: Card): number[] {
    return findFreeCells([0, 1, 2, 3], card);
  }

  /** The same of those that came with the ascension. */
  static getFairyFateGrid(card?: Card): number[] {
    return findFreeCells([4, 5], card);
  }

  /** The best fairy artifact for a hero's ascension, 0 for none. */
  static getCardFairy({ CardID }: Card): number {
    const buff = findAscensionBuff(CardID);
    if (!buff) return 0;
    const rows = CardTool.getTpls("mydb_xianqiqianghua_tbl").filter(({ con }) => con === buff);
    return rows.reduce((best, row) => (row.cp > best.cp ? row : best), { id: 0, cp: -1 }).id;
  }

  // ---- heroes of others

  static readonly getHireOnlyID = getHireOnlyID;
  static readonly getSrcOnlyID = getSrcOnlyID;
  static readonly getHireArr = getHireArr;

  /** The formation array of a line-up that another player shows. */
  static getZhenfa({ formationOnlyIds }: netData.stDisplayInfo, type: number): number {
    return formationOnlyIds[type]?.zhenfatype ?? 0;
  }

  /** Its heroes by their places; empty places stay empty. */
  static getCards(
    { formations, formationOnlyIds }: netData.stDisplayInfo,
    type: number,
  ): (netData.pbDisPlayFormationSingle | undefined)[] {
    const ids = formationOnlyIds[type]?.onlyId ?? [];
    return ids.map(id => formations.find(({ cardonlyid }) => cardonlyid === id));
  }

  // ---- red dots, reminders and others

  /** Whether a hero has anything to do, as was found out last. */
  static getTip(heroId: number): boolean {
    return CardTool._tips.get(heroId) ?? false;
  }
  static setTip(heroId: number, tip: boolean): void {
    CardTool._tips.set(heroId, tip);
  }

  static readonly saveLocalTip = saveLocalTip;
  static readonly getLocalTip = getLocalTip;

  /** True while screens are open on which tips have no buttons. */
  static get hideBtn(): boolean {
    return Boolean(found("PartnerPanel")?.getMe().isOpen || ItemGetPanel.getMe().isOpen || SysRef.rankManager?.isOpen);
  }

  /** The strongest hero of the main line-up who has learned a skill, by his template; 0 for none. */
  static getCardIDBySkill(skill: number): number {
    const heroes = SysRef.cardFormatManager.getCardsOfType(0);
    const able = heroes.filter(({ tskill }) => tskill.some(({ skillid }) => skillid === skill));
    const [strongest] = able.map(card => ({ card, power: card.Cp })).sort((a, b) => b.power - a.power);
    return strongest?.card.CardID ?? 0;
  }
}

function findFreeCells(cells: readonly number[], card?: Card): number[] {
  const stars = SysRef.fateManager?.openGrid;
  if (!card || !stars) return [];
  const isFree = (cell: number) => card.Fates.every(({ cellIndex }) => cellIndex !== cell);
  return cells.filter(cell => card.Star >= stars[cell] && isFree(cell));
}
