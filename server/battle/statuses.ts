import { attributeIds } from "#client/gamePlay/rules/attributes";
import { pbStatusChangeDetail } from "#messages/codes";
import { damageOf, grip, helpOf } from "./blows";
import type { Dice } from "./dice";
import type { Fighter, Status } from "./Fighter";
import { Control, type Gift, type StatusKind } from "./skills";

export type Change = netData.Body<netData.pbStatusChangeDetail>;

const { SCT_NORMAL, SCT_ADD, SCT_DEL, SCT_ADV_DEL, SCT_OVERLAY, SCT_ROUNDCHANGE } = pbStatusChangeDetail;

/** Controls that keep somebody from acting; whoever is rooted reaches nobody unless he fights from afar. */
const holds: readonly number[] = [Control.PARALYSED, Control.BEATEN_DOWN, Control.ROOTED];

/** What every entry of a record tells of its unit: the client shows these numbers as they stand there. */
export const stateOf = ({ life, shield, spellShield, energy }: Fighter) => ({
  finalhp: life,
  shield,
  xsshield: spellShield,
  xsenergy: energy,
});

const change = (changetype: number, bearer: Fighter, { kind, count }: Status, changehp = 0): Change => ({
  changetype,
  statusid: kind.id,
  statuslv: kind.level,
  statusplies: count,
  changehp,
  ...stateOf(bearer),
});

/** Puts on what a skill may bring, when chance and the target's resistance let it. */
export function tryToGive(dice: Dice, round: number, giver: Fighter, target: Fighter, gift: Gift): Change[] {
  const { status, probability } = gift;
  const held = holds.includes(status.control);
  const resisted = status.control && !status.good ? grip(giver, target) : 1;
  if (!dice.happens(probability * resisted) || (held && round < target.holdableFrom)) return [];
  return give(round, giver, target, status);
}

/** Puts a status on somebody, also on top of itself. */
export function give(round: number, giver: Fighter, target: Fighter, kind: StatusKind): Change[] {
  const before = target.statuses.find(status => status.kind.id === kind.id);
  // whoever has had his turn bears it a round longer, so that it lasts as many turns for everybody
  const late = target.acted && Number.isFinite(kind.rounds) ? 1 : 0;
  const status: Status = {
    kind,
    giver,
    power: giver.get(attributeIds.ATK),
    count: Math.min((before?.count ?? 0) + 1, kind.most),
    rounds: kind.rounds + late,
    ticks: kind.rounds,
  };
  target.statuses = [...target.statuses.filter(other => other !== before), status];
  target.refresh();
  // nobody is held for ever: after it he has at least one turn
  if (holds.includes(kind.control)) target.holdableFrom = round + status.rounds + 1;
  const put = change(before ? SCT_OVERLAY : SCT_ADD, target, status);
  return late ? [put, { ...put, changetype: SCT_ROUNDCHANGE, statuslv: late }] : [put];
}

/** Takes statuses off before their time. */
export function takeOff(bearer: Fighter, isMeant: (kind: StatusKind) => boolean): Change[] {
  const gone = bearer.statuses.filter(({ kind }) => isMeant(kind));
  if (!gone.length) return [];
  bearer.statuses = bearer.statuses.filter(status => !gone.includes(status));
  bearer.refresh();
  return gone.map(status => change(SCT_ADV_DEL, bearer, status));
}

/** Lets the statuses of a unit harm and heal, and takes off those whose time is over. */
export function liveThrough(bearer: Fighter): Change[] {
  const changes: Change[] = [];
  for (const status of bearer.statuses) {
    const { kind, rounds } = status;
    const acts = status.ticks-- > 0 && bearer.isAlive && kind.damage + kind.heal > 0;
    const changehp = acts ? tick(bearer, status) : 0;
    if (rounds <= 0) changes.push(change(SCT_DEL, bearer, status, changehp));
    // what harms may cost a shield only
    else if (changehp || (acts && kind.damage)) changes.push(change(SCT_NORMAL, bearer, status, changehp));
  }
  if (bearer.statuses.some(({ rounds }) => rounds <= 0)) {
    bearer.statuses = bearer.statuses.filter(({ rounds }) => rounds > 0);
    bearer.refresh();
  }
  return changes;
}

function tick(bearer: Fighter, { kind, power, count }: Status): number {
  const damage = Math.round(damageOf(power, kind.damage * count, bearer.get(attributeIds.DEF)));
  return damage ? 0 - bearer.hurt(damage) : bearer.heal(Math.round(helpOf(power, kind.heal * count)));
}
