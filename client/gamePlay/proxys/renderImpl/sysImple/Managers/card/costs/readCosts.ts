/*
 * Flattens the chosen units, kept by kind, slot and key, into the four lists of a request; which
 * slot a unit paid for is lost on the way.
 */
import type { ChosenUnit, Selection } from "../IStarUp";
import { kindOf } from "./candidates";
import { NAMED, OPEN } from "./SelectionStore";

const unitsOf = (selection: Selection, kind: number): ChosenUnit[] =>
  Object.values(selection[kind] ?? {}).flatMap(units => Object.values(units));

const heroesOf = (units: readonly ChosenUnit[]): number[] => units.flatMap(({ OnlyID }) => OnlyID ?? []);
/**
 * Each unit gives its kind once, so kinds repeat: starid 7110010001 divided by 10,000 and rounded
 * down is 711001.
 */
const itemsOf = (units: readonly ChosenUnit[]): number[] =>
  units.flatMap(({ starid }) => (starid === undefined ? [] : kindOf(starid)));

/** What is chosen, as "3.55" and "3.56" name it: heroes for both costs, star cards, and other items. */
export function readCosts(selection: Selection) {
  const others = unitsOf(selection, OPEN);
  const isStarCard = ({ camp, star }: ChosenUnit) => camp !== 0 || star !== 0;
  return {
    Parm1OnlyId: heroesOf(unitsOf(selection, NAMED)),
    Parm2OnlyId: heroesOf(others),
    Parm2Item: itemsOf(others.filter(isStarCard)),
    Parm3Item: itemsOf(others.filter(unit => !isStarCard(unit))),
  };
}
