import { attributeIds as a } from "#client/gamePlay/rules/attributes";
import type { Dice } from "./dice";
import type { Fighter } from "./Fighter";
import type { Skill } from "./skills";

/** Bits of a record's damage mask. */
export const Mask = {
  HIT: 1,
  DODGE: 2,
  CRITICAL: 4,
  CRITICAL_HEAL: 8,
  BLOCK: 16,
  DRAIN: 32,
  THORNS: 64,
  REVIVAL: 1024,
};

/**
 * What the shares of skills are multiplied by in blows and in healing. They decide how long fights last, and whether a
 * healer is worth his place.
 */
const force = 3;
const comfort = 2.5;
/** Everybody has a little luck. */
const luck = 0.05;
const criticalFactor = 1.5;
/** The part of a blow that a block keeps off, and the most that it can. */
const blocked = 0.5;
const mostBlocked = 0.9;
/** Chance makes a blow weaker or stronger by so much. */
const spread = 0.05;
/** However well somebody is protected, so much of a blow comes through. */
const least = 0.1;

/** What strengthens blows against each job, and what weakens the blows of each: tank, warrior, mage, supporter. */
const againstJob = [a.TANK_DAM_UP, a.WARRIOR_DAM_UP, a.MAGE_DAM_UP, a.SUP_DAM_UP];
const fromJob = [a.ANTI_TANK, a.ANTI_WAR, a.ANTI_SOR, a.ANTI_HEALER];
const elements = [0, 1, 2, 3, 4, 5];

export interface Blow {
  damage: number;
  /** Damage by the elements, which comes on top. */
  element: number;
  mask: number;
}

/** What a share of somebody's attack does to a foe, before everything else. */
export const damageOf = (power: number, share: number, defence: number): number =>
  (force * share * power * power) / Math.max(power + defence, 1);

/** The same for friends: life or a shield. */
export const helpOf = (power: number, share: number): number => comfort * share * power;

const vary = (dice: Dice, amount: number): number => amount * (1 - spread + 2 * spread * dice.next());

const sum = (who: Fighter, attributes: readonly number[]): number =>
  attributes.reduce((total, attribute) => total + who.part(attribute), 0);

/** What a skill does to a foe, before shields. `fury` is what all blows are multiplied by in this round. */
export function strike(dice: Dice, attacker: Fighter, target: Fighter, skill: Skill, fury: number): Blow {
  if (dice.happens(target.part(a.EVASION) - attacker.part(a.ACCURATE)))
    return { damage: 0, element: 0, mask: Mask.DODGE };
  const isCritical = dice.happens(luck + attacker.part(a.BHIT) - target.part(a.BHIT_DEF));
  const isBlocked = dice.happens(target.part(a.BLOCK) - attacker.part(a.BLOCK_INTERFERENCE));
  const bySpell = skill === attacker.spell;

  const power = attacker.powerOf(skill);
  const pierced = Math.min(Math.max(attacker.part(a.PIERCE) - target.part(a.PIERCE_DEF), 0), 1);
  const defence = target.get(bySpell ? a.XS_DEF : a.DEF) * (1 - pierced);
  let damage = damageOf(power, skill.damage, defence);

  damage *= fury * Math.max(1 + edge(attacker, target, skill.magic, bySpell), least);
  if (isCritical) damage *= Math.max(criticalFactor + attacker.part(a.BHIT_UP) - target.part(a.BHIT_DOWN), 1);
  if (isBlocked) damage *= 1 - Math.min(blocked + target.part(a.BLOCK_REDUCE), mostBlocked);
  damage = vary(dice, damage) + Math.max(attacker.get(a.HOLY_DAM) - target.get(a.HOLY_DAM_DEF), 0);

  const limit = target.part(a.SHUFFER_LIMIT) * target.maxLife || Number.POSITIVE_INFINITY;
  return {
    damage: Math.max(Math.round(Math.min(damage, limit)), 1),
    element: Math.round(elements.reduce((total, element) => total + elementDamage(attacker, target, element), 0)),
    mask: (isCritical ? Mask.CRITICAL : Mask.HIT) | (isBlocked ? Mask.BLOCK : 0),
  };
}

/** By which part the attacker's strengths outweigh the target's. */
function edge(attacker: Fighter, target: Fighter, magic: boolean, bySpell: boolean): number {
  const ups = [
    a.DAM_UP,
    magic ? a.MAG_DAM_UP : a.PSC_DAM_UP,
    target.isMonster ? a.PVE_DAM_UP : a.PVP_DAM_UP,
    againstJob[target.unit.job],
  ];
  const downs = [
    a.DAM_DOWN,
    magic ? a.MAG_DAM_DOWN : a.PSC_DAM_DOWN,
    attacker.isMonster ? a.PVE_DAM_DOWN : a.PVP_DAM_DOWN,
    fromJob[attacker.unit.job],
  ];
  if (bySpell) {
    ups.push(a.XS_INTEN);
    downs.push(a.XS_ANTI);
  }
  return sum(attacker, ups) - sum(target, downs);
}

function elementDamage(attacker: Fighter, target: Fighter, element: number): number {
  const power = attacker.get(a.ATAT_FIRE_ATTACK + element);
  if (!power) return 0;
  const resisted = target.part(a.ATAT_FIRE_ANTI + element) - attacker.part(a.ATAT_FIRE_ANTI_PO + element);
  return Math.max(power - target.get(a.ATAT_FIRE_DEF + element), 0) * Math.min(Math.max(1 - resisted, least), 2);
}

/** The part of a blow that heals the attacker. */
export const drainOf = (attacker: Fighter, skill: Skill): number =>
  skill.drain + attacker.part(skill.magic ? a.DRAIN_AP : a.DRAIN_AD);

/** How much life a skill gives to a friend, were he without any. */
export function cure(dice: Dice, healer: Fighter, target: Fighter, skill: Skill): { life: number; mask: number } {
  const isCritical = dice.happens(luck + healer.part(a.HEAL_BHIT));
  const factor =
    Math.max(1 + healer.part(a.HEAL_UP) - target.part(a.HEALED_DOWN), 0) * (isCritical ? criticalFactor : 1);
  const life = Math.round(vary(dice, helpOf(healer.powerOf(skill), skill.heal) * factor));
  return { life, mask: isCritical ? Mask.CRITICAL_HEAL : Mask.HIT };
}

/** How likely a status that holds somebody gets the better of him. */
export const grip = (giver: Fighter, target: Fighter): number =>
  Math.max(1 + giver.part(a.CTL) - target.part(a.CTL_DEF), 0);
