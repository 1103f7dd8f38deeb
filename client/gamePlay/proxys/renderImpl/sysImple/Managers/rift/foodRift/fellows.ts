import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { FmtIndex } from "../../fellow/FmtIndex";

/** Somebody of the party. */
export interface Fellow {
  insData: netData.pbFullDataFormationCard;
  tpl: HeroRow;
}

/** The places of the party, filled from the first; the others are empty. */
export type Party = readonly (Fellow | undefined)[];

export function partyOf(members: readonly netData.pbFullDataFormationCard[]): Party {
  return Array.from({ length: FmtIndex.troopsArr.length }, (_, place) => {
    const insData = members[place];
    return insData && { insData, tpl: QueryTools.getTpl(insData.cardinfo!.cardid, "mydb_cardobj_tbl")! };
  });
}

export const lives = (fellow?: Fellow): boolean => (fellow?.insData.curhp ?? 0) > 0;
