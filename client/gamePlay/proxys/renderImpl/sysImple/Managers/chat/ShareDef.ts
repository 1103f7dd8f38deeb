import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { escapeMarkup } from "#client/game/resource/format/markup";
import type { ChatLine } from "./ChatLine";

/** The kind under which the replay hall keeps fights of players. */
const FIGHT = 18;
/** The action that plays a record. */
const REPLAY = 101;

const plain = (text: string): string => RTTool.cStr(text, "#87655e");
const name = (text = ""): string => RTTool.cStr(escapeMarkup(text), "#3b9063");
const call = (text: string): string => RTTool.cStr(text, "#516baa");

/** What players share in the chat stands there as a number; these are the texts. */
const texts: { readonly [kind: string]: (line: ChatLine) => string } = {
  // a floor of the trial tower
  1: ({ szName, i32parm1 }) =>
    plain("试练塔通关录像分享[") + name(szName) + call("vs") + name(`试练塔第${i32parm1}层]`) + call("点击观看"),
};

export class ShareDef {
  /** The text of a shared record, which plays it when it is tapped. */
  static getMsg(line: ChatLine): string {
    const text = texts[line.szChatMsg ?? ""]?.(line) ?? "";
    return RTTool.linkStr(text, `${REPLAY}?${line.i64parm1}_${FIGHT}`);
  }
}
