/*
 * Sends the code a player types to the server and shows the result that comes back. A click leads
 * to checkCode, which turns away what has an impossible length and sends the rest; the answer
 * arrives later through hears. The page is a tab of the welfare hub, so the hub's module is
 * imported for its effect of providing that manager.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { jihuomaduihuanUI } from "#ui/jihuomaduihuanUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import "./WelfareManager";

/**
 * Both bounds are accepted: 6 and 10 characters pass, 5 and 11 do not.
 */
const SHORTEST = 6;
const LONGEST = 10;

/** Takes the codes that bring gifts. */
export class ActivationCodeManager extends ManagerBase<jihuomaduihuanUI> {
  constructor() {
    super(jihuomaduihuanUI);
  }

  protected override readonly hears = hearing({
    // codes can always be used, so the hub always has its button
    [SERVER_READY]: () => SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, true, this),
    [ActivityCmd.RET_ACT_RWD]: ({ m_ucResult }) => SendMsgTools.msgByOper(ActivityCmd.RET_ACT_RWD, m_ucResult),
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", "code");
  }

  override afterClose(): void {
    // The field keeps its text after a refusal, so that a typing error can be corrected, and loses
    // it here.
    this._ui.txtInput.text = "";
  }

  private checkCode(): void {
    const { txtInput } = this._ui;
    const { text } = txtInput;
    txtInput.focus = false;
    if (!text) return SendMsgTools.message("请输入激活码");
    if (text.length < SHORTEST || text.length > LONGEST) return SendMsgTools.message("无效激活码");
    this.sendRpcNotice(ActivityCmd.REQ_ACT_RWD, { m_ucCode: text, m_ucCodeType: Global.CVER });
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGetRwd) this.checkCode();
  }
}

provideManager("activationCodeManager", ActivationCodeManager);
