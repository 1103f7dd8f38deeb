import { provideManager, SysRef } from "#sys/SysRef";
import { ChlgSucRetPanel } from "../clan/battle/ChlgSucRetPanel";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemTool } from "../item/ItemTool";
import { MapActType } from "../Others/MapActType";
import { DomainTypePanel } from "./DomainTypePanel";

const KIND = MapActType.DOMAIN;

/** The fights for cells. What they bring comes with their records, and all of them lead back to the map. */
export class DomainField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(KIND, this);
  }

  protected override handleChlgFinish(): void {
    if (this._isReplay) return;
    const { win } = this._chlgInfo!;
    const { id } = this._insTpl!;
    const rwds = ItemTool.querySrvItems(SysRef.domainManager.info?.rubitems ?? []);
    if (!win) ChlgFailPanel.getMe().showPanel(KIND, id);
    else if (rwds.length) ChlgRwdPanel.getMe().showPanel({ rwds }, KIND, false, id);
    else ChlgSucRetPanel.getMe().showInfo(0, 0, 0, [], id, KIND);
  }

  /** Whoever is in another battle by now stays there. */
  override checkCloseFieldRelative(): void {
    const { curField } = SysRef.combatChlgManager;
    if (curField === this) SysRef.domainManager.openArea(DomainTypePanel.getMe().id);
    if (curField === this || !curField) SysRef.funEntranceManager.changeUI2HomeMode();
  }
}

provideManager("domainField", DomainField);
