import { SendMsgTools, SILENT } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { MessageBox } from "../messageBox/MessageBox";

/** Leads from results that tell of a full bag, named like "3.66.8", to the place that makes room in it. */
export function offerRoom(results: readonly string[], question: string, makeRoom: () => void): void {
  let box: MessageBox | undefined;
  const ask = (): symbol => {
    if (!box?.isOpen) box = MessageBox.showMsg(question, makeRoom, null, "", "前 往");
    return SILENT;
  };
  for (const result of results) {
    const at = result.lastIndexOf(".");
    const full = Number(result.slice(at + 1));
    SendMsgTools.addOperMsgHandler(result.slice(0, at), (_id, code) => (code === full ? ask() : undefined));
  }
}
