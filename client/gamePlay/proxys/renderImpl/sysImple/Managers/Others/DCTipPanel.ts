import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { diaoxianUI } from "#ui/diaoxianUI";
import { ManagerBase } from "../ManagerBase";

/** Tells that the account is in use on another device. The only way on is to begin anew. */
export class DCTipPanel extends ManagerBase<diaoxianUI> {
  static readonly getMe = single(() => create(DCTipPanel, diaoxianUI, "diaoxian", "", false));

  override initPanel(): void {
    const { imgBg, labDCDesc, labDCTime } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: ACGRender.myAlert });
    // it says that the game is connecting again
    imgBg.visible = false;
    labDCDesc.text = "";
    labDCTime.text = "你的账号已在其他设备登陆";
    labDCTime.y = labDCDesc.y;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.sureBtn) PfApi.getMe().reloadGame();
  }
}
