import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { CombatConst } from "../CombatConst";
import type { FightRecord, SkillEffect } from "../FightRecord";

/** What a hero has done in a fight. Damage and healing by statuses count for nobody: records don't say whose they are. */
export interface Tally {
  unit: FightUnit;
  dmg: number;
  heal: number;
  suffer: number;
  /** Nobody on his side has done more damage. */
  dmgMVP: boolean;
}

export interface Tallies {
  left: Tally[];
  right: Tally[];
}

type Sum = "dmg" | "heal" | "suffer";

const RELIC_PLACE = -1;

/** What each hero of a fight has done, by side, in the order of their positions. */
export function tallyFight(record: FightRecord): Tallies {
  const heroes = record.carobjs.filter(({ cardpos }) => cardpos !== RELIC_PLACE);
  const tallies = new Map(heroes.map(unit => [unit.tmpid, newTally(unit)]));
  const count = (effect: SkillEffect, source: number): void => {
    const { changehp, tmpid } = effect;
    add(tallies.get(source), changehp > 0 ? "heal" : "dmg", changehp);
    if (changehp < 0) add(tallies.get(tmpid), "suffer", changehp);
  };
  for (const { allaction } of record.rounds)
    for (const { tmpid, castskills } of allaction?.actions ?? []) {
      if (!tallies.has(tmpid)) continue;
      for (const { maineffect, specialeffects } of castskills?.targets ?? []) {
        if (maineffect) count(maineffect, tmpid);
        for (const effect of specialeffects) if (tallies.has(effect.attackertmpid)) count(effect, effect.attackertmpid);
      }
    }
  const sideOf = (left: boolean) => [...tallies.values()].filter(({ unit }) => unit.isplayerteam === left);
  return { left: finish(sideOf(true)), right: finish(sideOf(false)) };
}

const newTally = (unit: FightUnit): Tally => ({ unit, dmg: 0, heal: 0, suffer: 0, dmgMVP: false });

function add(tally: Tally | undefined, sum: Sum, change: number): void {
  if (tally) tally[sum] += Math.abs(change);
}

/** Of equals the one who stands later in the record is the best. */
function finish(side: Tally[]): Tally[] {
  const best = side.reduce<Tally | undefined>((best, one) => (best && best.dmg > one.dmg ? best : one), undefined);
  if (best) best.dmgMVP = true;
  return side.sort((one, other) => one.unit.cardpos - other.unit.cardpos);
}

/** All that changes somebody's life in a fight, also statuses. */
function* lifeChangesOf({ rounds }: FightRecord): Generator<{ id: number; changehp: number }> {
  for (const { statuseffects, allaction } of rounds) {
    for (const { tmpid: id, selfstatuschange } of statuseffects)
      for (const { changehp } of selfstatuschange?.changeInfo ?? []) yield { id, changehp };
    const targets = (allaction?.actions ?? []).flatMap(({ castskills }) => castskills?.targets ?? []);
    for (const { maineffect, specialeffects } of targets)
      for (const effect of maineffect ? [maineffect, ...specialeffects] : specialeffects)
        for (const { changehp } of [effect, ...(effect.statuschange?.changeInfo ?? [])])
          yield { id: effect.tmpid, changehp };
  }
}

/** The life that somebody has at the end of a fight. */
export function getLifeLeft(record: FightRecord, { tmpid, nowhp }: FightUnit): number {
  let left = nowhp;
  for (const { id, changehp } of lifeChangesOf(record)) if (id === tmpid) left += changehp;
  return Math.max(left, 0);
}

/** All life that the defender's side has lost, also to statuses; beauties and relics have none. */
export function getTotalDmg(record: FightRecord): number {
  const defenders = new Set(
    record.carobjs
      .filter(({ cardpos, isplayerteam }) => cardpos !== RELIC_PLACE && !isplayerteam)
      .map(({ tmpid }) => tmpid)
      .filter(id => !CombatConst.isBeauty(record, id)),
  );
  let sum = 0;
  for (const { id, changehp } of lifeChangesOf(record)) if (defenders.has(id)) sum -= Math.min(changehp, 0);
  return sum;
}
