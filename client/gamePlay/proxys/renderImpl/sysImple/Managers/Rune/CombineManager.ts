import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { provideManager, SysRef } from "#sys/SysRef";
import { combineUI } from "#ui/combineUI";
import { found } from "../found";
import { followFunctions } from "../funcOpen/locks";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** The frame of all kinds of synthesis: each has a tab, and its panel opens inside. */
export class CombineManager extends ManagerBase<combineUI> {
  /** The panel that the next opening shows. */
  private _panel?: Pick<ManagerBase, "openMe">;

  constructor() {
    super(combineUI);
  }

  /** The screen; nothing before the first opening. */
  get ui(): combineUI | undefined {
    return this._uiLoader?.view as combineUI | undefined;
  }

  /** Opens with the panel of one kind. */
  openMan(panel: Pick<ManagerBase, "openMe">): void {
    this._panel = panel;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager?.panelCanOpen(FunID.ENTRY_COM) ?? true;
  }

  override initPanel(): void {
    const { tabOper, imgTipEquip, imgTipRune, imgTipGem, imgTipJew, imgTipAwake } = this._ui;
    RDBinder.bindRD(imgTipEquip, RDType.COMBINE_TAB0);
    RDBinder.bindRD(imgTipRune, RDType.RUNE_FORGE);
    RDBinder.bindRD(imgTipGem, RDType.GEM_UP);
    RDBinder.bindRD(imgTipJew, RDType.JEWEL_COMBINE);
    RDBinder.bindRD(imgTipAwake, RDType.AWAKE_COMB);
    // whoever comes from the bag or from a hero goes on there
    for (const origin of [SysRef.bagManager, found("CardPanel")?.getMe()])
      if (origin) UIStage.getInstance().setFriend(this, origin);
    followFunctions(tabOper, () => tabOper.listPages());
    tabOper.selectHandler = () => {
      SysRef.awakeCombMan.BagVis = false;
    };
  }

  override afterOpen(): void {
    const panel = this._panel ?? SysRef.equipComPanel;
    this._panel = undefined;
    panel.openMe();
  }
}

provideManager("combineManager", CombineManager);
