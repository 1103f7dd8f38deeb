import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import type { Card } from "../cardBase/Card";
import { beginnings, canPay, findSkillLevel } from "./learnedSkills";

const SLOTS = 3;

/** The stars that the slots take in which heroes learn skills. */
export const slotStars = (): number[] =>
  placesOf(placeTypes.skill)
    .slice(0, SLOTS)
    .map(({ star }) => star);

export const skillIn = ({ tskill }: Card, slot: number): netData.stJueXueInfo | undefined =>
  tskill.find(({ pos }) => pos === slot);

/** Whether the player can do something in an open slot: let the hero learn a skill, or raise the one that is there. */
export function canUseSlot(hero: Card, slot: number): boolean {
  const known = skillIn(hero, slot);
  const isKnown = (skill: number) => hero.tskill.some(({ skillid }) => skillid === skill);
  if (!known) return beginnings().some(row => !isKnown(row.id) && canPay(row));
  const next = findSkillLevel(known.skillid, known.lev + 1);
  return next !== undefined && hero.tskill.find(({ skillid }) => skillid === known.skillid) === known && canPay(next);
}
