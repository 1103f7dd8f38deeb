import { pbQueryFightResultRet } from "#messages/codes";
import { battleKind, findFight, settleNext, waitingKinds } from "#server/battle/battles";
import { feature, type Player } from "#server/feature";

/** Battles for nothing, to try out line-ups and monsters. */
export const training = battleKind({ type: 99, settle() {} });

/**
 * How battles ended that were decided when a player left, by their kind. A client that has only lost its line plays on, and
 * asks for the result at the end.
 */
const settled = new WeakMap<Player, Map<number, NonNullable<ReturnType<typeof settleNext>>>>();

/** What belongs to every battle: its result, and its record for those who want to see it again. */
export const battles = feature({
  // what was decided when he left
  enter(player) {
    const ended = new Map();
    settled.set(player, ended);
    for (const type of waitingKinds(player))
      for (let prize = settleNext(player, type); prize; prize = settleNext(player, type)) {
        ended.set(type, prize);
        if (prize.things?.length) player.show(prize.things);
      }
  },
  "7.12"(player, { fighttype, Giveup }) {
    const found = settleNext(player, fighttype, Giveup === 1) ?? settled.get(player)?.get(fighttype);
    settled.get(player)?.delete(fighttype);
    if (!found) return player.send("7.13", { thecode: pbQueryFightResultRet.EC_NORESULT });
    const { win, insid, things = [], afterwards, thecode, res, expdetail } = found;
    player.send("7.13", { thecode, win, insid, items: player.asItems(things), res, expdetail });
    afterwards?.();
  },
  "16.22"(player, { index }) {
    const fightrecord = findFight(player.world, index);
    player.send("16.23", fightrecord ? { fightrecord } : { thecode: 1 });
  },
});
