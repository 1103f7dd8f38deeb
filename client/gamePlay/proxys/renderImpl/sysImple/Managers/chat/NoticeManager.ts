import { ACGRender } from "#client/game/acg/render/ACGRender";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Framework } from "#client/vudra/framework/Framework";
import { Logger } from "#client/vudra/tools/log/Logger";
import { page } from "#engine/host/page";
import { provideManager } from "#sys/SysRef";
import { hearing, ManagerBase } from "../ManagerBase";
import { ChatType } from "./ChatType";
import { ChatCmd } from "./cmd/ChatCmd";
import { Marquee } from "./Marquee";
import { NoticeDef } from "./NoticeDef";
import { NoticeTpl } from "./NoticeTpl";

/** An announcement, or a text that is ready. */
type MarqueeInfo = netData.stChatNotice | { nID: -1; szParam1: string };

/** Where an announcement stands, by the place that its row names. */
const places: { readonly [type: number]: { channel?: number; banner?: boolean } | undefined } = {
  1: { channel: ChatType.SYS_BOX, banner: true },
  2: { banner: true },
  3: { channel: ChatType.SYS_BOX },
  4: { channel: ChatType.SYS_BOX_2 },
};

/** Where a game master wants his text. */
const BANNER = 1;
const CHAT = 2;

/** What the server tells everybody: in the chat, on a banner at the top, or on both. */
export class NoticeManager extends ManagerBase {
  /** A game master's text is on the banner; announcements keep silent until it has closed. */
  private bPlayBackService = false;
  private readonly _marquee = new Marquee(() => {
    this.bPlayBackService = false;
  });

  protected override readonly hears = hearing({
    [ChatCmd.INFO_GM_NOTICE]: text => this.takeText(text),
    [ChatCmd.MSG_NOTICE]: notice => this.bPlayBackService || this.announce(notice),
  });

  override initManager(): void {
    this.registerTplParser("mydb_gonggao_tbl", NoticeTpl);
  }

  private announce(notice: netData.stChatNotice): void {
    const row = QueryTools.findTpl(notice.nID, "mydb_gonggao_tbl");
    if (!row) return tellMissing(`公告表没查到对应公告，公告id:${notice.nID}`);
    const text = NoticeDef.getFmtedMsg(notice);
    const { channel, banner } = places[row.type] ?? {};
    if (!text) return;
    if (channel) tellChat(channel, text);
    if (banner) this._marquee.push(text);
  }

  private takeText({ szBuf, byNtTypeByLink }: netData.stSendNoticeMsgToPlayer): void {
    if (byNtTypeByLink !== BANNER) tellChat(ChatType.SYS_BOX, StrTools.formatHTML(szBuf, "#87655e", 24));
    if (byNtTypeByLink === CHAT) return;
    this.bPlayBackService = true;
    this.showMarqueeBannerSys({ nID: -1, szParam1: StrTools.formatHTML(szBuf, "#ffffff") });
  }

  /** Lets something pass on the banner. */
  showMarqueeBannerSys(info: MarqueeInfo): void {
    const text = "szParam1" in info ? info.szParam1 : NoticeDef.getFmtedMsg(info);
    if (text) this._marquee.push(text);
  }
}

/** Everybody hears of the same events: nobody but developers is held up by a text that is missing. */
function tellMissing(text: string): void {
  Logger.getMe().error(text, NoticeManager);
  if (Framework.getInstance().isDebug) page.alert(text);
}

const tellChat = (btChatType: number, szChatMsg: string): void =>
  void ACGRender.proxy?.commandHandler(ChatCmd.ADD_NOTICE_CHAT, { notice: { btChatType, szChatMsg } });

provideManager("noticeManager", NoticeManager);
