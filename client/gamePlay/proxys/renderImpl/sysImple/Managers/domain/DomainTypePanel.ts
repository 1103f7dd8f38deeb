/*
 * Lists the areas and leads from the chosen one to its screen. The own territory closes the map
 * panel and opens through the manager's openMe; another area is remembered and opens through
 * openArea. A locked area brings a message and leaves this panel open.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { OWN } from "#client/gamePlay/rules/territories";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { xunbao2UI } from "#ui/xunbao2UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { isUnlocked } from "./DomainAreaCell";
import { DomainListPanel } from "./DomainListPanel";
import type { DomainArea } from "./DomainTypeTpl";

/** The areas: the player's own, and those in which players of all servers meet. */
export class DomainTypePanel extends ManagerBase<xunbao2UI> {
  protected override readonly keepsOthers = true;

  /** The area that was chosen last. */
  private _id = 0;

  static readonly getMe = single(() => create(DomainTypePanel, xunbao2UI, "xunbao2", "luedixunbao.json"));

  get id(): number {
    return this._id;
  }

  override initPanel(): void {
    const { listType, imgTipNext } = this._ui;
    listType.array = TplTable.getTbl("mydb_Territory_tbl").getTplUnits();
    UITools.bindListScrollTip(listType, imgTipNext);
  }

  override afterOpen(): void {
    // The rows are set once in initPanel, so each opening has the list draw the same rows again.
    this._ui.listType.refresh();
  }

  choose(area: DomainArea): void {
    if (area.id !== OWN && !isUnlocked(area)) return SendMsgTools.message("未达到解锁条件");
    this.closeMe();
    if (area.id === OWN) {
      DomainListPanel.getMe().closeMe();
      SysRef.domainManager.openMe();
    } else {
      // Set before openArea, so that code run by that call already reads the new area from id.
      // Choosing the own territory leaves the former value.
      this._id = area.id;
      SysRef.domainManager.openArea(area.id);
    }
  }
}
