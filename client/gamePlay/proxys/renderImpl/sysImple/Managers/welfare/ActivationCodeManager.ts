import { Global } from "#client/game/acg/bootstrap/Global";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { jihuomaduihuanUI } from "#ui/jihuomaduihuanUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { BtnID } from "../funEntrance/BtnID";
import { ManagerBase } from "../ManagerBase";
import { OneRequest } from "../Others/OneRequest";
import "./WelfareManager";

const SHORTEST = 6;
const LONGEST = 10;

/** Takes the codes that bring gifts. */
export class ActivationCodeManager extends ManagerBase<jihuomaduihuanUI> {
  private readonly _request = new OneRequest(ActivityCmd.RET_ACT_RWD);

  constructor() {
    super(jihuomaduihuanUI, "jihuomaduihuan");
  }

  override getNoticeList(): string[] {
    return [ActivityCmd.RET_ACT_RWD, SERVER_READY];
  }

  override initManager(): void {
    SysRef.welfareManager.addPage("code", this);
  }

  override exeNotice(notice: TotemNotice): void {
    // codes can always be used, so the frame always has its button
    if (notice.getName() === SERVER_READY) SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, true, this);
    else SendMsgTools.msgByOper(notice.getName(), notice.getBody<netData.stCheckActiveCodeReply>().m_ucResult);
  }

  override initPanel(): void {
    SysRef.welfareManager.holdPage(this._ui);
  }

  override afterClose(): void {
    this._ui.txtInput.text = "";
  }

  private checkCode(): void {
    const { txtInput } = this._ui;
    const { text } = txtInput;
    txtInput.focus = false;
    if (!text) return SendMsgTools.message("请输入激活码");
    if (text.length < SHORTEST || text.length > LONGEST) return SendMsgTools.message("无效激活码");
    this._request.send(() =>
      this.sendRpcNotice(ActivityCmd.REQ_ACT_RWD, { m_ucCode: text, m_ucCodeType: Global.CVER }),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGetRwd) this.checkCode();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    activationCodeManager: ActivationCodeManager;
  }
}
provideManager("activationCodeManager", ActivationCodeManager);
