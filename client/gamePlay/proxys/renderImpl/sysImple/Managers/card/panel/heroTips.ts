import { world } from "#client/game/acg/logic/world";
import { type Pair, readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { findStarCard } from "../cardBase/starCards";
import { type Cost, readHeroCosts } from "../costs/CostEntry";
import { checkTipsRune } from "../equip/stones";
import { findBetterTreasure, TREASURE } from "../equip/treasures";
import { CardFormatType } from "../format/CardFormatType";
import { findStarUp, isCrystalOk } from "../starUp/starUps";
import { canRankUp, checkUpLev } from "./LevelUp";

type Question = (hero: Card) => boolean | undefined;

const countItem = (id: number): number => world.data.bag.getItemCountByBaseId(id);

// ---- his next star

/** Whether free heroes, and star cards in place of some, are enough for the costs of a star-up or a star task. */
function canPayHeroes(hero: Card, costs: readonly Cost[]): boolean {
  const missing = costs.map(({ count }) => count);
  const fits = (other: Card, cost: Cost): boolean =>
    cost.hero
      ? cost.hero.id === other.CardID
      : isCrystalOk(hero) && (cost.camp === camps.ALL || cost.camp === other.Camp) && cost.star === other.Star;
  for (const other of SysRef.cardBagManager.Cards) {
    if (other === hero) continue;
    const place = costs.findIndex((cost, index) => missing[index] > 0 && fits(other, cost));
    if (place >= 0 && !other.disOper()) missing[place]--;
  }
  return costs.every(({ hero: named, camp, star, count }, index) => {
    if (named || !missing[index]) return !missing[index];
    return missing[index] < count && countStandIns(camp, star) >= missing[index];
  });
}

/** The star cards of a camp and star, with those of any camp; none for a camp that has no cards. */
function countStandIns(camp: number, star: number): number {
  if (!findStarCard(camp, star)) return 0;
  const cards = [...new Set([camp, camps.ALL])].map(one => findStarCard(one, star));
  return cards.reduce((total, card) => total + (card ? countItem(card.id) : 0), 0);
}

/** Whether the player has the heroes and the items that a star-up or a star task of a hero takes. */
const canUpStar = (hero: Card, heroes: readonly Cost[], items: readonly Pair[]): boolean =>
  canPayHeroes(hero, heroes) && items.every(({ type, value }) => countItem(type) >= value);

function canDoTask(hero: Card, taskId: number): boolean {
  const task = QueryTools.findTpl(taskId, "mydb_shengxingrenwu_tbl");
  if (!task) return false;
  const choice = readInts(task.itemCost3, "|").reduce((total, id) => total + countItem(id), 0);
  const items = [task.itemCost1, task.itemCost2].flatMap(text => readPairs(text));
  return choice >= task.itemCost3Num && canUpStar(hero, readHeroCosts(task.cardCost1, task.cardCost2), items);
}

function canRaiseStar(hero: Card): boolean {
  const starUp = findStarUp(hero.CardID);
  if (!starUp || !isCrystalOk(hero) || SysRef.cardRiseMan?.checkTpl(hero.CardID)) return false;
  const isDone = (index: number): boolean => Math.floor(hero.Task / 2 ** index) % 2 === 1;
  if (starUp.tasks.length) return starUp.tasks.some((task, index) => !isDone(index) && canDoTask(hero, task));
  return !isDone(0) && canUpStar(hero, starUp.heroes, starUp.materials);
}

// ---- all that he may have to do

const isFree = ({ OnlyID }: Card): boolean => !SysRef.levCrystalManager?.isAdded(OnlyID);
const hasBetterTreasure: Question = hero =>
  findBetterTreasure(hero, CardTool.getEquip(hero.OnlyID, TREASURE)) !== undefined;

/** What the tabs of the strip's first page stand for, and what those of the second do. */
const firstPage: readonly Question[] = [
  hero => isFree(hero) && (checkUpLev(hero) !== undefined || canRankUp(hero) || canRaiseStar(hero)),
  hero => SysRef.cardEquipManager?.checkTipEquip(hero),
  checkTipsRune,
  hero => SysRef.fateManager?.getFateTip(hero),
  hero => found("CardSkill")?.getMe().checkTipGrid(hero),
  hasBetterTreasure,
  hero => SysRef.pelletManager?.checkTipCard(hero),
  hero => SysRef.cardRiseMan?.checkTipCard(hero.OnlyID),
  hero => SysRef.graphMan?.checkTip(hero),
];
const secondPage: readonly Question[] = [
  hero => found("CardGem")?.getMe().checkTipGem(hero),
  hero => SysRef.cardFukushoManager?.checkTipGrid(hero),
  hero => SysRef.chipManager?.checkTip(hero),
  hero => SysRef.szManager?.checkTip(hero),
];
const others: readonly Question[] = [hero => SysRef.fairyManager?.checkTipFairy(hero)];

const hasAny = (hero: Card, questions: readonly Question[]): boolean => questions.some(ask => ask(hero) === true);

/** Whether a hero of the main line-up has anything to do; his cells show it. */
export function checkHeroTip(hero: Card | undefined): boolean {
  if (!hero) return false;
  const tip =
    CardTool.isInTeam(hero.OnlyID, CardFormatType.HUNT) && hasAny(hero, [...firstPage, ...secondPage, ...others]);
  CardTool.setTip(hero.OnlyID, tip);
  return tip;
}

/** Whether the page of the tab strip that doesn't show has something; `page` is the one that does, 0 for a short strip. */
export const checkAllImgTip = (hero: Card, page: number): boolean =>
  page !== 0 && hasAny(hero, page === 1 ? secondPage : firstPage);
