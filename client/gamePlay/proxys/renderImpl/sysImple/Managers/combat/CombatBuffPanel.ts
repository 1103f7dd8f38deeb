import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { buffUI } from "#ui/buffUI";
import { ManagerBase } from "../ManagerBase";

/** All fighters of the running battle with their statuses. */
export class CombatBuffPanel extends ManagerBase<buffUI> {
  private static _me?: CombatBuffPanel;

  static getMe(): CombatBuffPanel {
    CombatBuffPanel._me ??= create(CombatBuffPanel, buffUI, "buff");
    return CombatBuffPanel._me;
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override preOpen(): void {
    SysRef.funEntranceManager?.keepChatFrom(this._ui);
  }

  override afterOpen(): void {
    const { labSelfName, labTargetName, listSelf, listFoe } = this._ui;
    const { curField } = SysRef.combatChlgManager;
    const stages = curField?.chlgInfo ? [...curField.stageDic.values()] : [];
    const crets = stages.flatMap(({ cret }) => cret ?? []).sort((a, b) => a.index - b.index);
    const isMine = (cret: Cret): boolean => cret instanceof Role;
    listSelf.array = crets.filter(isMine);
    listFoe.array = crets.filter(cret => !isMine(cret));
    labSelfName.text = curField?.info.getAtkerName() ?? "";
    labTargetName.text = curField?.info.getTargetName() ?? "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.imgBg) this.closeMe();
  }
}
