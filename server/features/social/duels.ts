/*
 * Turns a challenge by id into a fight. The request passes a row of refusals, then a side is built
 * for both players and the battle starts, whose tell sends the fight to those who listen.
 * Afterwards the fight is listed and both records are counted. The same record holds the time
 * until which a player can't challenge strangers.
 */
import { functions } from "#client/gamePlay/rules/functions";
import { pbQueryPlayFightRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { feature, type Player, record, refuseBy, seconds } from "#server/feature";
import { listFight } from "../contests/briefings";
import { strangerOf } from "../contests/strangers";
import { isOpen } from "../functions";
import { ADVENTURE, hasTeam } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { hasBlocked } from "./blocks";
import { areFriends } from "./friendships";
import { showPlayer } from "./profiles";

const {
  EC_SUCC,
  EC_MYFUNC,
  EC_TARFUNC,
  EC_NODATA,
  EC_FIGHTING,
  EC_MYFORMATION,
  EC_TARFORMATION,
  EC_CROSS,
  EC_TOOFAST,
  EC_ETC,
} = pbQueryPlayFightRet;

const KIND = 23;
export const GROUND = 230001;
/** As lists of replays number duels. */
export const REPLAYS = 18;

/** Strangers can be challenged once in so many seconds, friends at any time. */
const PAUSE = 15;

const fought = record("duels", () => ({ won: 0, lost: 0, restsUntil: 0 }));

const tellRecord = (player: Player): void => {
  const { won, lost } = fought.of(player);
  player.send("29.23", { mywintime: won, mylosetime: lost });
};

function count(player: Player, won: boolean): void {
  fought.of(player)[won ? "won" : "lost"]++;
  tellRecord(player);
}

const duel = battleKind<{ rival: number }>({
  type: KIND,
  tell(player, fightrecord, { data }) {
    // The battle's data carries the rival's id, so he is looked up again here.
    const rival = player.world.player(data.rival)!;
    // a player hears nothing of those whom he has blocked
    const listeners = [player, rival].filter(one => one.connection && !hasBlocked(one, player.id));
    player.world.sendToAll(listeners, "29.22", {
      thecode: EC_SUCC,
      attonlyid: player.id,
      taronlyid: rival.id,
      fightrecord,
      tardisplayinfo: showPlayer(rival),
    });
  },
  // there is nothing to win but honour
  settle() {},
});

/** Players measure their line-ups of the adventure with each other. The one who is challenged needn't be there. */
export const duels = feature({
  enter: tellRecord,
  "29.21"(player, { taronlyid }) {
    const refuse = (thecode: number) => refuseBy("29.22", { thecode, attonlyid: player.id, taronlyid });
    // An id that belongs to no player may still be a known stranger, which gets a code of its own.
    // The lines below need a player, so refuse must not return.
    const rival = player.world.player(taronlyid) ?? refuse(strangerOf(player.world, taronlyid) ? EC_CROSS : EC_NODATA);
    if (rival === player) refuse(EC_ETC);
    if (!isOpen(player, functions.FIGHT)) refuse(EC_MYFUNC);
    if (!isOpen(rival, functions.FIGHT)) refuse(EC_TARFUNC);
    if (waitingKinds(player).includes(KIND)) refuse(EC_FIGHTING);
    if (!hasTeam(player)) refuse(EC_MYFORMATION);
    if (!hasTeam(rival)) refuse(EC_TARFORMATION);
    // The pause begins after the other refusals, so a refused challenge costs no waiting. A
    // challenge at second 100 sets restsUntil to 115: another at 114 is refused, one at 115 goes
    // through.
    if (!areFriends(player, rival.id)) {
      const own = fought.of(player);
      if (own.restsUntil > seconds()) refuse(EC_TOOFAST);
      own.restsUntil = seconds() + PAUSE;
    }
    const { win, fight } = duel.start(player, {
      insid: GROUND,
      left: sideOf(player, KIND),
      right: sideOf(rival, KIND),
      data: { rival: rival.id },
    });
    listFight(player.world, { fight, kind: REPLAYS, sides: [player.id, rival.id], lineUp: ADVENTURE });
    // One result serves both: whatever isn't a win for the challenger is a loss for him and a win
    // for the rival.
    count(player, win);
    count(rival, !win);
  },
});
