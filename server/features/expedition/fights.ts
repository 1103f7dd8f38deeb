import type { Pair } from "#client/game/resource/format/lists";
import { emExpeditionRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { type Player, refuse } from "#server/feature";
import { foeAt, woundFoe } from "./foes";
import { party } from "./party";
import { drawOffer, strengthen } from "./rareItems";
import { rewardAt } from "./rewards";
import { BATTLE, finish, isLastFoe, levelOf, type Run, rowOf, runOf } from "./run";

interface Fight {
  /** The stage, and the expedition in which it lies. */
  seed: number;
  floor: number;
  level: number;
  index: number;
  /** Whose heroes fight for the player, in the order of his side. */
  heroes: { owner: number; id: number }[];
  /** What a victory brings. */
  things: Pair[];
}

/** Whoever has fought goes on as the battle has left him, and so does a foe who has won. */
const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, life, data }) {
    const run = runOf(player);
    const { seed, floor, level, index, heroes, things } = data;
    // a victory is paid for also when the expedition has ended meanwhile
    if (run.seed !== seed) return win ? { things } : undefined;
    if (run.floor !== floor || levelOf(run) + 1 !== level || run.begun) return;
    for (const [place, { owner, id }] of heroes.entries()) {
      const hired = owner !== player.id && run.hired.find(({ hero }) => hero.cardonlyid === id);
      if (hired) hired.life = life.left[place];
      else run.lives[id] = life.left[place];
    }
    if (!win) {
      // whoever gives up a battle that he would have won finds his foe as he was
      if (life.right.some(Boolean)) woundFoe(foeAt(player, run, level, index), life.right);
      return;
    }
    const offer = isLastFoe(player, run) ? [] : drawOffer(player, run, index);
    if (offer.length) run.begun = { index, offer, bought: [] };
    else finish(player, run, index);
    return { things };
  },
});

/** Fights whoever waits on a stage of the next level. */
export function fightAt(player: Player, run: Run, index: number): void {
  const level = levelOf(run) + 1;
  const members = party.membersOf(player);
  if (waitingKinds(player).includes(BATTLE)) refuse(emExpeditionRet.EC_FIGHTING);
  if (!members.length) refuse(emExpeditionRet.EC_FORMATION);
  const heroes = members.map(({ owner, hero }) => ({ owner, id: hero.cardonlyid }));
  battle.start(player, {
    insid: rowOf(player, run, level)!.number("副本id"),
    left: strengthen(player, run, party.sideOf(player, BATTLE)),
    right: foeAt(player, run, level, index).side,
    data: { seed: run.seed, floor: run.floor, level, index, heroes, things: rewardAt(player, run, index) },
  });
}
