import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { jumps } from "./jumps";
import { MapSwitchTool } from "./MapSwitchTool";

/** The request's kind: to fly to somebody. */
const TO_NPC = 1;

/** Leads to features by the numbers that tables, tips and links in the chat name them with. */
export class GameAction {
  /** Goes where an action leads. What comes with it may have a text in `value`: a player's id, a record's place. */
  static doAction(id: number, args: { readonly value?: unknown } | object = {}): true {
    jumps[id]?.("value" in args ? String(args.value) : "");
    return true;
  }

  /** Has the player flown to somebody, and visits him there. */
  static transmit2VisitNPC(npcId: number): void {
    const npc = QueryTools.getTpl(npcId, "mydb_npcgen_tbl");
    if (!npc) return;
    MapSwitchTool.set2VisitNPC(npc.mapId, npcId);
    const place = { param1: npcId, param2: npc.gridX, param3: npc.gridY };
    SysRef.sendRpcNotice("2.29", { parmValue: npc.mapId, flyType: TO_NPC, ...place });
  }
}
