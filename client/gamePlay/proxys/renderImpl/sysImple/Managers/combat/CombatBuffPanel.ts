/*
 * Lists the fighters on the current field in two groups, Role instances and everyone else, under
 * the names of attacker and target. beforeOpen refuses unless the field has a record and at least
 * one stage, so afterOpen can use curField without a check. A click on the background closes the
 * window.
 */
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { buffUI } from "#ui/buffUI";
import { ManagerBase } from "../ManagerBase";

/** All fighters of the running battle with their statuses. */
export class CombatBuffPanel extends ManagerBase<buffUI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(CombatBuffPanel, buffUI));

  /** As a battle begins and ends, nobody is on the field. */
  override beforeOpen(): boolean {
    const { curField } = SysRef.combatChlgManager;
    return curField?.chlgInfo !== undefined && curField.stageDic.size > 0;
  }

  override afterOpen(): void {
    const { labSelfName, labTargetName, listSelf, listFoe } = this._ui;
    const field = SysRef.combatChlgManager.curField!;
    // A stage without a cret adds an empty array, which flatMap drops. The sort works on a new
    // array, and both filtered lists below keep its order.
    const crets = [...field.stageDic.values()].flatMap(({ cret }) => cret ?? []).sort((a, b) => a.index - b.index);
    const isMine = (cret: Cret): boolean => cret instanceof Role;
    listSelf.array = crets.filter(isMine);
    listFoe.array = crets.filter(cret => !isMine(cret));
    labSelfName.text = field.info.getAtkerName();
    labTargetName.text = field.info.getTargetName();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.imgBg) this.closeMe();
  }
}
