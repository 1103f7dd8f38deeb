/*
 * Shows the own territory and the cells that the player holds elsewhere, with earnings and
 * gathered rewards. Opening draws the stored info and then asks the domain manager for fresh data;
 * showMe takes in new info and, with redraws set, draws it without opening the panel again. Each
 * server record becomes a row through readCell, while the own territory's lists come straight from
 * the manager.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { OWN } from "#client/gamePlay/rules/territories";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { xunbao4UI } from "#ui/xunbao4UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { findCell, readDefenders, toRows } from "./cells";
import { DomainOperType } from "./DomainOperType";
import type { MyCell } from "./MyDomainCell";

/** All that the player holds, with what lies there. */
export class MyDomainPanel extends ManagerBase<xunbao4UI> {
  protected override readonly keepsOthers = true;

  private _info?: netData.pbTerritoryAllMyCellInfo;

  static readonly getMe = single(() => create(MyDomainPanel, xunbao4UI, "xunbao4"));

  get ui(): xunbao4UI {
    return this._ui;
  }

  showMe(cells: netData.pbTerritoryAllMyCellInfo | undefined, redraws = false): void {
    this._info = cells;
    if (redraws) this.renderMine();
    else this.openMe();
  }

  override initPanel(): void {
    const { labName, listItem, imgTipNext, listDomain, imgTipDown } = this._ui;
    labName.text = `【${QueryTools.findTpl(OWN, "mydb_Territory_tbl")?.name}】`;
    UITools.bindListScrollTip(listItem, imgTipNext);
    UITools.bindListScrollTip(listDomain, imgTipDown);
  }

  override afterOpen(): void {
    this.renderMine();
    SysRef.domainManager.askMine();
  }

  private renderMine(): void {
    const { listDomain, listRwd, listItem, labTime } = this._ui;
    const { level, maxTime } = SysRef.domainManager;
    if (!level) return;
    // A cell without a row in the table gives undefined, which becomes an empty array and vanishes
    // in flatMap: three records with one unknown cell make two rows. Missing info empties the
    // list.
    const cells = (this._info?.infos ?? []).flatMap(info => this.readCell(info) ?? []);
    listDomain.array = cells;
    listRwd.array = SysRef.domainManager.getEarn(level);
    listItem.array = SysRef.domainManager.getMyRwd();
    if (maxTime) labTime.text = maxTime;
  }

  private readCell(info: netData.pbTerritoryCellDetail): MyCell | undefined {
    const { areatype: type, cellindex: index, snatchstarttime: time } = info;
    const tpl = findCell(type, index);
    if (!tpl) return undefined;
    const { heroes, power } = readDefenders(info);
    const rwd = SysRef.domainManager.getCellRwd(tpl, info);
    // type and index keep the server's values, because the cell's buttons send them back as
    // areatype and cellindex. toRows moves the heroes from their places to the order of the list.
    return { tpl, cp: power, card: toRows(heroes), rwd, time, type, index };
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGetRwd) SysRef.domainManager.ask(DomainOperType.REQ_RWD, { areatype: OWN });
  }
}
