import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Scene } from "#engine/scene/Scene";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongshendianzhuUI } from "#ui/yingxiongshendianzhuUI";
import { followFunctions, greyUntilOpen } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** The hero shrine: the frame whose tabs lead to the star-up, the sacrifice, the crystal, the rollback and the swap. */
export class CardPalaceManager extends ManagerBase<yingxiongshendianzhuUI> {
  constructor() {
    super(yingxiongshendianzhuUI, "yingxiongshendianzhu", "yingxiongshendian.json");
  }

  /** The screen, for the pages in it. */
  get ui(): yingxiongshendianzhuUI {
    return this._ui;
  }

  /** Makes a manager's screen the page of a tab. */
  addPage<UI extends Scene>(tab: number, page: ManagerBase<UI>): void {
    page.setMasterManager(this);
    TabNav.addCoInfo("tabCardOper", tab, page, "boxContent", undefined, this);
  }

  /** Gives a page its place in the frame. */
  holdPage(screen: Scene): void {
    UIStage.getInstance().setStagePosConfig(screen, { uiStage: this._ui.boxContent, noTween: true });
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.ENTRY_PALACE);
  }

  override initPanel(): void {
    const { tabCardOper, btnCrys, btnRecovery, imgTipMakeStuff } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { noTween: true });
    RDBinder.bindRD(imgTipMakeStuff, RDType.LC_STUFF_TIP);
    followFunctions(tabCardOper, () => tabCardOper.listPages());
    tabCardOper.selectedIndex = 0;
    greyUntilOpen(btnCrys, FunID.LEV_CRYSTAL);
    greyUntilOpen(btnRecovery, FunID.HEROROLLBACK);
  }
}

provideManager("cardPalaceMan", CardPalaceManager);
