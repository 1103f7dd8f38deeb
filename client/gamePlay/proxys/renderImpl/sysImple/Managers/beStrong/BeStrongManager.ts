/*
 * Shows a screen of advice in tabs, drawn from a table that it registers itself. The table's
 * parser is set in initManager, before render asks for rows; each change of tab fills the list
 * anew.
 */
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager } from "#sys/SysRef";
import { bianqiangUI } from "#ui/bianqiangUI";
import { ManagerBase } from "../ManagerBase";
import { BeStrongTpl } from "./BeStrongTpl";

/** Advice on how to grow stronger. */
export class BeStrongManager extends ManagerBase<bianqiangUI> {
  protected override readonly keepsOthers = true;

  constructor() {
    super(bianqiangUI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_bianqiang_tbl", BeStrongTpl);
  }

  override initPanel(): void {
    this._ui.tabType.on("change", this, this.render);
    // Fills the first view by hand, without waiting for a change of tab.
    this.render();
  }

  private render(): void {
    const { listRight, tabType } = this._ui;
    // The tabs count from 0 and the table from 1, so the second tab, index 1, asks for tabType 2.
    listRight.array = TplTable.getTbl("mydb_bianqiang_tbl").getTplUnits({ tabType: tabType.selectedIndex + 1 });
    listRight.scrollTo(0);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnReturn) this.closeMe();
  }
}

provideManager("beStrong", BeStrongManager);
