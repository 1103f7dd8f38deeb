import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { storage } from "#engine/host/storage";

/** The hero whom a player waits for. It is kept on his device. */
export interface WantedHero {
  /** His item, by which draws name him. */
  itemid: number;
  /** His template. */
  id: number;
  name: string;
  model: string;
  /** After so many draws he comes for sure. */
  reqCnt: number;
}

const NOBODY = "0";
const key = (): string => `${LoginInfo.sid}${LoginInfo.qid}${world.data.OnlyId}.yinyangChioce`;

/** Nobody, too, when he can't be chosen any more. */
export function readWanted(): WantedHero | undefined {
  const kept = storage.getJson<WantedHero | string | number | null>(key());
  const isHero = typeof kept === "object" && kept && QueryTools.findTpl(kept.itemid, "mydb_yinyangjueze_tbl");
  return isHero ? kept : undefined;
}

export const keepWanted = (hero?: WantedHero): void => storage.setJson(key(), hero ?? NOBODY);
