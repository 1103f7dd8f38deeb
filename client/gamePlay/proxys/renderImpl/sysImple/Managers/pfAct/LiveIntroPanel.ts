import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { create } from "#engine/create";
import { wechat71UI } from "#ui/wechat71UI";
import { ManagerBase } from "../ManagerBase";

/** How live streams of the game are rewarded. */
export class LiveIntroPanel extends ManagerBase<wechat71UI> {
  private static _me?: LiveIntroPanel;

  static getMe(): LiveIntroPanel {
    LiveIntroPanel._me ??= create(LiveIntroPanel);
    return LiveIntroPanel._me;
  }

  constructor() {
    super(wechat71UI, "wechat71");
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }
}
