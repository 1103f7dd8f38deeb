import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Scene } from "#engine/scene/Scene";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongshendianzhuUI } from "#ui/yingxiongshendianzhuUI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** The hero shrine: the frame whose tabs lead to the star-up, the sacrifice, the crystal, the rollback and the swap. */
export class CardPalaceManager extends ManagerBase<yingxiongshendianzhuUI> {
  constructor() {
    super(yingxiongshendianzhuUI, "yingxiongshendianzhu", "yingxiongshendian.json");
  }

  protected override readonly hears = hearing({
    [UINotice.MASTER_LEVEL_CHANGE]: () => this._ui && this.showLocks(),
  });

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
    const { tabCardOper, imgTipMakeStuff } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { noTween: true });
    RDBinder.bindRD(imgTipMakeStuff, RDType.LC_STUFF_TIP);
    tabCardOper.listPages();
    tabCardOper.selectedIndex = 0;
    this.showLocks();
  }

  private showLocks(): void {
    const { btnCrys, btnRecovery } = this._ui;
    btnCrys.gray = !SysRef.funcopenManager.sysAvailable(FunID.LEV_CRYSTAL);
    btnRecovery.gray = !SysRef.funcopenManager.sysAvailable(FunID.HEROROLLBACK);
  }
}

provideManager("cardPalaceMan", CardPalaceManager);
