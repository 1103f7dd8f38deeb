import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { ArenaCmd } from "./ArenaCmd";

/** A place of the arena's ranking. */
export interface Ranked extends netData.stRaceListInfo {
  /** From 1. */
  id: number;
  /** The player has worshipped him today. */
  hasWorShip: boolean;
}

/** Whom messages mean with a number: a player or a robot. */
const isMeant = ({ onlyid, botid }: netData.stRaceListInfo, id: number): boolean => id === (onlyid || botid);

/** The ranking with the numbers of its places. */
export const rankList = ({ infos, onlyids }: netData.stRaceRankList): Ranked[] =>
  infos.map((info, index) => ({ ...info, id: index + 1, hasWorShip: onlyids.some(id => isMeant(info, id)) }));

/** Tells how a worship went, and counts it in a list; nothing comes of one that was refused. */
export function worshipped(list: readonly Ranked[], answer: netData.pbRaceWorshipRet): Ranked | undefined {
  SendMsgTools.msgByOper(ArenaCmd.RET_WORSHIP, answer.thecode);
  const entry = answer.thecode ? undefined : list.find(one => isMeant(one, answer.targetonlyid));
  if (entry) {
    entry.hasWorShip = true;
    entry.worship++;
  }
  return entry;
}
