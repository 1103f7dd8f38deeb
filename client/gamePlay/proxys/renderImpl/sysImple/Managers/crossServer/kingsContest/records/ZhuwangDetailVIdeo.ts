import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { provideManager } from "#sys/SysRef";
import { zhengba10UI } from "#ui/zhengba10UI";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ZhuwangManager } from "../ZhuwangManager";

/** The fights of a match of the contest of kings, which can be watched again. */
export class ZhuwangDetailVIdeo extends ManagerBase<zhengba10UI> {
  protected override readonly keepsOthers = true;

  /** Its number, and the server and the player in whose list it stands. */
  private _match = { parm1: 0, parm2: 0, parm3: 0 };
  private _isRobot = false;

  constructor() {
    super(zhengba10UI, "zhengba10", "vedio.json");
  }

  protected override readonly hears = hearing({
    [ZhuwangCmd.RET_ZHUWANG_DETAIL_RECORDS]: (message?: netData.pbReturnZhuwangzhengbaDetailRecords) => {
      // one that was looked at before may come late
      if (!message || !this._ui || message.nIndex !== this._match.parm1) return;
      const { labLeftName, labRightName, listVideo } = this._ui;
      labLeftName.text = message.myName;
      labRightName.text = message.advName;
      listVideo.array = message.infos.map(fight => ({ ...fight, isRobot: this._isRobot }));
    },
  });

  /** @param isRobot nobody played on the right side */
  openById(match: number, isRobot: boolean, server: number, owner: number): void {
    this._match = { parm1: match, parm2: server, parm3: owner };
    this._isRobot = isRobot;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listVideo, this._ui.imgArrow);
  }

  override afterOpen(): void {
    const { labLeftName, labRightName, listVideo } = this._ui;
    labLeftName.text = labRightName.text = "";
    listVideo.array = [];
    const request = { nType: ZhuwangManager.DETAIL, onlyId: world.data.OnlyId };
    this.sendRpcNotice(ZhuwangCmd.REQ_ZHUWANG, { ...request, ...this._match });
  }
}

provideManager("zhuwangDetailVideo", ZhuwangDetailVIdeo);
