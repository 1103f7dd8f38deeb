import { attributeIds } from "#client/gamePlay/rules/attributes";
import type { Dice } from "./dice";
import type { Fighter } from "./Fighter";
import { Area, Choice, type Skill } from "./skills";

/** Somebody who lacks less than this part of his life needs no healing. */
const scratch = 0.1;

const rowOf = ({ unit }: Fighter): number => unit.pos % 3;
const columnOf = ({ unit }: Fighter): number => Math.floor(unit.pos / 3);
const health = ({ life, maxLife }: Fighter): number => life / maxLife;
const distance = (from: Fighter, to: Fighter): number => Math.abs(rowOf(from) - rowOf(to));

type Order = (actor: Fighter, target: Fighter, dice: Dice) => number;

/** The lowest number comes first. */
const orders: Readonly<Record<number, Order>> = {
  [Choice.USUAL]: (actor, target) => columnOf(target) * 3 + distance(actor, target),
  [Choice.WEAKEST]: (_, target) => health(target),
  [Choice.BACK]: (actor, target) => -columnOf(target) * 3 + distance(actor, target),
  [Choice.CHANCE]: (_actor, _target, dice) => dice.next(),
  [Choice.STRONGEST]: (_, target) => -target.get(attributeIds.ATK),
};

const areas: Readonly<Record<number, (first: Fighter, other: Fighter) => boolean>> = {
  [Area.ROW]: (first, other) => rowOf(first) === rowOf(other),
  [Area.COLUMN]: (first, other) => columnOf(first) === columnOf(other),
};

/** The units whom a skill reaches, the first one first. `friends` and `foes` are alive. */
export function targetsOf(
  dice: Dice,
  actor: Fighter,
  skill: Skill,
  friends: readonly Fighter[],
  foes: readonly Fighter[],
): Fighter[] {
  if (skill.choice === Choice.SELF) return [actor];
  const usual = skill.helps && skill.choice === Choice.USUAL ? Choice.WEAKEST : skill.choice;
  const order = orders[usual] ?? orders[Choice.USUAL];
  const sorted = (skill.helps ? friends : foes)
    .map(target => ({ target, place: order(actor, target, dice) }))
    .sort((one, other) => one.place - other.place)
    .map(({ target }) => target);
  const isIn = areas[skill.area];
  const reached = isIn ? sorted.filter(target => isIn(sorted[0], target)) : sorted;
  return reached.slice(0, skill.count);
}

/** Whether now is the time for a skill: nobody heals those who are well. */
export const isOfUse = (skill: Skill, friends: readonly Fighter[]): boolean =>
  !skill.helps || !skill.heal || skill.shield > 0 || friends.some(friend => health(friend) < 1 - scratch);
