import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { PartnerPanel } from "../arena/PartnerPanel";
import { CardFormatType } from "../card/format/CardFormatType";
import { FriendCmd } from "../friend/FriendCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { ObsCus, type PlayerAnswer } from "../obs/ObsCus";
import { ChatType } from "./ChatType";
import { ChatCmd } from "./cmd/ChatCmd";
import { PlayerInterCmd } from "./cmd/PlayerInterCmd";

const colors = { name: "#516baa", text: "#6d4226", link: "#489e0b" };
/** The link plays the duel of this number once more. */
const WATCH = 100;

/** What players have to do with each other: who somebody is, and how a duel went. */
export class PlayerInterMenu extends ManagerBase {
  /** The last duel; each new one takes its place. */
  private _fightArr: netData.pbQueryPlayFightRet[] = [];
  /** The last one that the player has asked for himself. */
  ownDuel?: netData.pbQueryPlayFightRet;

  get fightInfo(): readonly netData.pbQueryPlayFightRet[] {
    return this._fightArr;
  }

  protected override readonly hears = hearing({
    [PlayerInterCmd.INOF_BACK]: player => this.showPlayer(player as PlayerAnswer),
    [FriendCmd.RET_FIGHT]: answer => this.takeDuel(answer),
  });

  override initManager(): void {
    this.registerRpcDecoder(PlayerInterCmd.INOF_BACK, "netData.stQueryViewRankPlayerEquipInfoRet", ObsCus);
  }

  private showPlayer(answer: PlayerAnswer): void {
    const { displayInfo } = answer;
    if (displayInfo && !hasLeft()) return PartnerPanel.getMe().showPanel(answer);
    if (!displayInfo) SendMsgTools.message("没有找到这位玩家");
    // the line-up was chosen for this player only
    CardFormatType.CURTYPE = CardFormatType.HUNT;
  }

  /** Both hear of a duel; the one who asked for it watches it at once. */
  private takeDuel(duel: netData.pbQueryPlayFightRet): void {
    const { thecode, attonlyid, fightrecord } = duel;
    SendMsgTools.msgByOper(FriendCmd.RET_FIGHT, thecode);
    if (thecode || !fightrecord) return;
    this._fightArr = [duel];
    const notice = { btChatType: ChatType.SYS_BOX_2, szChatMsg: tell(duel) };
    ACGRender.proxy?.commandHandler(ChatCmd.ADD_NOTICE_CHAT, { notice });
    if (attonlyid !== world.data.OnlyId) return;
    this.ownDuel = duel;
    SysRef.combatChlgManager.handleChlgCombat(fightrecord);
  }
}

/** "慕容雪对晚霞发起切磋,最终由晚霞取得胜利!点击观看" */
function tell({ fightrecord, tardisplayinfo }: netData.pbQueryPlayFightRet): string {
  const { attackername, win } = fightrecord!;
  const rival = tardisplayinfo?.simpleinfo?.myname ?? "";
  const name = (text: string): string => RTTool.cStr(escapeMarkup(text), colors.name);
  const say = (text: string): string => RTTool.cStr(text, colors.text);
  return [
    ...[name(attackername), say("对"), name(rival), say("发起切磋,最终由")],
    ...[name(win ? attackername : rival), say("取得胜利!"), RTTool.linkStr("点击观看", `${WATCH}?0`, 0, colors.link)],
  ].join("");
}

provideManager("playerInter", PlayerInterMenu);
