import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { QualityType } from "../item/QualityType";
import { GameAction } from "../Others/GameAction";
import type { ChatLine } from "./ChatLine";
import { ChatSpecialType } from "./ChatSpecialType";
import { ShareDef } from "./ShareDef";

/** A hero whom a player has shown, as the viewer takes him. */
interface ShownHero {
  display: netData.pbDisPlayFormationSingle;
  tpl: HeroRow;
  onlyId: number;
}

const COLOR = "#87655e";
const SIZE = 24;
const SHOW_HERO = 75;
const REPLAY = 101;
/** Somebody's hero, whoever that is. */
const OTHERS = -1;

/** A link in a text of the game: {~text|action|value~}. */
const linkToken = /\{~([^|~]*)\|(\d+)\|?(.*?)~\}/g;

/** A brace that begins no markup, but something that a player has typed: not every client escapes it. */
const typedBrace = /\{(?!br\}|(?:#[\da-f]{6}|\d+px)[^}]*\})/gi;

/** What lines of the chat say, and where their links lead. */
export class ChatItem {
  /** Links name shown heroes by their places here. */
  private static readonly _heroes: ShownHero[] = [];
  private static readonly _links = new WeakMap<netData.pbDisPlayFormationSingle, string>();

  /** The rich text of a line. */
  static getFmtedMsg(line: ChatLine): string {
    const { szChatMsg, sharecardinfo, chatspecialtype, i64parm1, i32parm1 } = line;
    if (sharecardinfo) return ChatItem.tellHero(sharecardinfo);
    const hasRecord = chatspecialtype === ChatSpecialType.RECORD_SHARE;
    if (!hasRecord && (i64parm1 || i32parm1)) return ShareDef.getMsg(line);
    const linked = (szChatMsg ?? "").replace(linkToken, (_, shown, action, value) =>
      RTTool.linkStr(shown, value ? `${action}?${value}` : action),
    );
    const text = StrTools.formatHTML(linked.replace(typedBrace, escapeMarkup), COLOR, SIZE);
    return hasRecord ? text + RTTool.linkStr(" 点击观看", `${REPLAY}?${i64parm1}_${i32parm1}`, SIZE, "#516baa") : text;
  }

  private static tellHero(display: netData.pbDisPlayFormationSingle): string {
    let link = ChatItem._links.get(display);
    if (!link) ChatItem._links.set(display, (link = ChatItem.linkHero(display)));
    return RTTool.cStr("大家看看我这个", COLOR) + link + RTTool.cStr("如何？点击英雄名查看", COLOR);
  }

  private static linkHero(display: netData.pbDisPlayFormationSingle): string {
    const tpl = QueryTools.findTpl(display.cardid, "mydb_cardobj_tbl");
    if (!tpl) return "";
    const number = ChatItem._heroes.push({ display, tpl, onlyId: OTHERS }) - 1;
    return RTTool.linkStr(`[${tpl.name}]`, `${SHOW_HERO}?${number}`, 0, QualityType.getDeepColor(tpl.quality));
  }

  /** The hero behind a link. */
  static displayByChatMsg(number: number): ShownHero | undefined {
    return ChatItem._heroes[number];
  }

  /** Goes where a link leads: an action, and after the first "?" what comes with it. */
  static linkClick(target: string): void {
    const [action] = target.split("?", 1);
    if (Number(action)) GameAction.doAction(Number(action), { value: target.slice(action.length + 1) });
  }
}
