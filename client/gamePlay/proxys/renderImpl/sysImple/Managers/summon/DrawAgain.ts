import { world } from "#client/game/acg/logic/world";
import { SysRef } from "#sys/SysRef";
import { CoinType } from "../shop/CoinType";
import { tellShortage } from "../tips/tellShortage";
import { InterGralPanel } from "./InterGralPanel";
import { SummonCmd } from "./SummonCmd";
import { SummonType } from "./SummonType";

/** A draw that can be repeated: its kind, and what it takes of an item or else of a currency. */
export interface DrawAgain {
  type: number;
  id: number;
  cnt: number;
  srcType: number;
  price: number;
  /** A chosen hero, and another way to name him or something else that was chosen. */
  herocardid?: number;
  itemid?: number;
  counttype?: number;
  /** What is done when the player agrees to pay with ingots, in place of drawing. */
  fun?: () => void;
}

const TEN = 10;
/** What a single draw for friendship points costs. */
const ONE_FRIENDSHIP = 100;

/** Draws the same again: for items, else for a currency when the player agrees, else he learns what is missing. */
export function drawAgain(draw: DrawAgain): void {
  const { type, id, cnt, srcType, price } = draw;
  SysRef.summonManager.againInfo = draw;
  if (type === SummonType.INTEGRAL) return InterGralPanel.getMe().checkSummon();
  const money = CoinType.getCoinNum(srcType);
  if (type === SummonType.FRIENDSHIP) {
    if (money >= price) ask(draw, price !== ONE_FRIENDSHIP, draw.itemid);
    else tellShortage("友情点不足", { id: 0, srcType });
    return;
  }
  const isStanding = type === SummonType.ADVANCE || type === SummonType.BASE;
  if (SummonCmd.hasItems(id, cnt)) {
    if (isStanding) ask(draw, cnt !== 1, draw.herocardid);
    else ask(draw, cnt === TEN, draw.herocardid || draw.itemid || id);
  } else if (!Number(srcType)) tellShortage("道具不足", draw);
  else if (money >= price) SysRef.summonManager.tipCost(draw, nameOf(draw));
  else tellShortage("道具资源都不足", draw);
}

function ask({ type }: DrawAgain, isTen: boolean, hero = 0): void {
  const { autoMelt: autosacrifice } = SysRef.summonManager;
  SummonCmd.draw({ choukatype: type, counttype: Number(isTen), herocardid: hero, autosacrifice });
}

/** How draws with a choice are called where the player is asked to pay. */
function nameOf({ type, herocardid }: DrawAgain): string | undefined {
  if (type === SummonType.YIN_YANG) return "阴阳抉择";
  return herocardid ? "自选招募" : undefined;
}

/** What the same again would take now. */
export const shownCost = ({ id, cnt, srcType, price }: DrawAgain) =>
  world.data.bag.getItemCountByBaseId(id) >= cnt ? { id, price: cnt } : { id: Number(srcType), price };
