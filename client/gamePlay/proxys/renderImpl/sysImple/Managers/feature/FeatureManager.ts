import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Scene } from "#engine/scene/Scene";
import { provideManager } from "#sys/SysRef";
import { changeappearancezhuUI } from "#ui/changeappearancezhuUI";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** What the player looks like to others: the frame of the pages for portraits, their frames, bodies and titles. */
export class FeatureManager extends ManagerBase<changeappearancezhuUI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(changeappearancezhuUI);
  }

  /** The screen, for the pages in it. */
  get view(): changeappearancezhuUI {
    return this._ui;
  }

  /** Makes a manager's screen the page of a tab. */
  addPage<UI extends Scene>(tab: number, page: ManagerBase<UI>): void {
    page.setMasterManager(this);
    TabNav.addCoInfo("tabFeature", tab, page, "boxContent", undefined, this);
  }

  /** Gives a page its place in the hub. */
  holdPage(screen: Scene): void {
    UIStage.getInstance().setStagePosConfig(screen, { uiStage: this._ui.boxContent, noTween: true });
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipTitle, RDType.TITLE);
  }
}

provideManager("featureManager", FeatureManager);
