/*
 * Rewards a shortcut on the desktop, with one button that first adds it and later claims the
 * reward. The platform's deskAdded decides both the button's label and what a tap does. The
 * entrance shows while the platform can add a shortcut and the reward is unclaimed.
 */
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { tjzmUI } from "#ui/tjzmUI";
import { BtnID } from "../funEntrance/BtnID";
import { PerkPanel } from "./PerkPanel";

/** A reward for those who put the game on their desktop. */
export class AddDeskManager extends PerkPanel<tjzmUI> {
  constructor() {
    super(tjzmUI, "tjzm", 1);
  }

  protected override checkEntrance(): void {
    const isOffered = PfApi.getMe().canAddDesk && !this.isClaimed;
    SysRef.actEntranceManager.setBtnState(BtnID.ADD_DESK, isOffered, this);
  }

  override initPanel(): void {
    super.initPanel();
    this.showStep();
    // deskAdded can turn true while the panel is open; without this the label would still offer to
    // add the shortcut.
    EventBridge.getMe().on("sceneChange", this, this.showStep);
  }

  private showStep(): void {
    this._ui.btnOper.label = PfApi.getMe().deskAdded ? "领取" : "添加到桌面";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnOper } = this._ui;
    if (target !== btnOper) return;
    else if (PfApi.getMe().deskAdded) this.claim();
    else PfApi.getMe().add2Desktop();
  }
}

provideManager("addDeskManager", AddDeskManager);
