import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { starCardsFor } from "../cardBase/starCards";

/** A cost that is paid with heroes or items, as the picker is asked to fill it. */
export interface CostSlot {
  /** Its place among the costs. */
  index: number;
  /** The template of the heroes that it takes; 0 when it takes others. */
  id: number;
  /** The hero who grows: he can't pay for himself. */
  exclude: number;
  count: number;
  /** What the heroes are who can pay, where no template is named. */
  camp: number;
  star: number;
  /** The items that can pay in place of heroes. */
  items?: readonly number[];
}

/** A single one of a stack. */
export type ItemUnit = Item & { starid: number };

const KIND = 10_000;
/** So many cards of a stack can be chosen. */
const MOST_CARDS = 10;

export const kindOf = (starid: number): number => Math.floor(starid / KIND);

/** The heroes who can pay. */
export function heroesFor({ id, exclude, camp, star, items }: CostSlot): Card[] {
  if (items) return [];
  if (id) return CardTool.getCardsById(id, exclude);
  const cards = CardTool.getCardsByCamp(camp, star, exclude);
  return cards.filter(card => CardTool.isSameByCamp(card.Camp, camp, card.Star, star));
}

/** The items that can pay, one by one: seals, the better ones first, or star cards in place of heroes. */
export function unitsFor({ id, camp, star, items, count }: CostSlot): ItemUnit[] {
  if (items) return [...items].sort((a, b) => b - a).flatMap(item => takeApart(item, count + 1));
  return id ? [] : starCardsFor(camp, star).flatMap(card => takeApart(card.id, MOST_CARDS));
}

/** Numbers the units of a kind, up to so many of each stack. */
function takeApart(kind: number, most: number): ItemUnit[] {
  const stacks = world.data.bag.getItemsByBaseId(kind) ?? [];
  const units = stacks.flatMap(stack => Array.from({ length: Math.min(stack.dwCount, most) }, () => stack));
  return units.map((stack, index) => ({ ...stack, starid: KIND * kind + index + 1 }));
}
