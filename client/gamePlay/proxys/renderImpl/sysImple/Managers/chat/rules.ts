import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ChatType } from "./ChatType";

const none = { reqLev: 0, reqGold: 0, reqTime: 0, limit: 0, typeName: "" };

/** What a channel asks of those who speak there; one without rules of its own is free, and as brief as the world's. */
export function rulesOf(channel: number): typeof none {
  const find = (id: number) => QueryTools.findTpl(id, "mydb_Config_Chat_tbl");
  return find(channel) ?? { ...none, limit: find(ChatType.WORLD)?.limit ?? 0 };
}
