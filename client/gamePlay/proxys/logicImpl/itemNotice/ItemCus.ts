import type { ICmdCustomizer } from "#client/game/acg/netconnection/business/ICmdCustomizer";
import type { OwnedItem } from "../containers/Item";
import { QueryTools } from "../QueryTools";

/** What an awakened piece of equipment's parameter has on top of its mark. */
const MARK_BASE = 100;

/** Makes the client's record of the server's item. */
export class ItemCus implements ICmdCustomizer {
  customizeBody(item: netData.stItem): OwnedItem {
    return {
      i64ItemID: item.i64ItemID,
      i64Id: item.i64ItemID,
      dwBaseId: item.dwBaseID,
      dwBaseID: item.dwBaseID,
      Location: { btLocation: item.btLocation, btTableID: item.btTableID, btIndex: item.btIndex },
      dwCount: item.dwCount,
      // other equipment keeps its level where gems stand
      gemTpl: QueryTools.findTpl(item.gemstoneID, "mydb_baoshishuxing_tbl"),
      gemstoneID: item.gemstoneID,
      param1: item.gemstoneID,
      endtime: item.endtime,
      mark: item.nparm - MARK_BASE,
      szSkill2: item.nparm,
      swlev: item.swlev,
      swskillinfo: item.swskillinfo,
      swhislev: item.swhislev,
      swrefinepreview: item.swrefinepreview,
    };
  }
}
