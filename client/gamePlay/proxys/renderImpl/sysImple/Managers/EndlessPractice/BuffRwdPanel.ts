import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { fubenshilian1UI } from "#ui/fubenshilian1UI";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";

/** Stands over the battles of the endless trial: the floor, the blessing that holds, and what the day has brought. */
export class BuffRwdPanel extends ManagerBase<fubenshilian1UI> {
  private _place?: Container;
  private _info?: netData.stEndlessfightIngData;

  static readonly getMe = single(() => create(BuffRwdPanel, fubenshilian1UI, "fubenshilian1", "fuben.json"));

  /** The controls of battles give it a place; without one it stays closed. */
  setUIStage(place: Container): void {
    this._place = place;
  }

  set info(info: netData.stEndlessfightIngData) {
    this._info = info;
    if (this.isOpen) this.renderPanel();
  }

  override beforeOpen(): boolean {
    return this._place !== undefined;
  }

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: this._place, fixUI: true });
    RDBinder.bindRD(this._ui.imgTipRwd, RDType.ENDLESS_RWD);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    if (!this._info) return;
    const { labCurIndex, imgBuff, labBuffDesc, boxDailyRwd, listRwd } = this._ui;
    const { index, buff } = this._info;
    const row = QueryTools.findTpl(buff?.itemid ?? 0, "mydb_status_tbl")?.[buff?.itemcount ?? 0];
    labCurIndex.text = `第${index}关`;
    imgBuff.resID = row?.icon;
    labBuffDesc.html = StrTools.formatHTML(row?.desc2 ?? "", "#fff5c2");
    listRwd.array = this.earned(index);
    boxDailyRwd.visible = listRwd.array.length > 0;
  }

  /** What the floors below this one will bring at the end of the run, as far as it wasn't paid yet. */
  private earned(floor: number) {
    const { floors, rwdIndex } = SysRef.endlessPractice.state;
    const counts = new Map<number, number>();
    for (const { wave, rwd } of floors)
      if (wave > rwdIndex && wave < floor)
        for (const { type, value } of readPairs(rwd)) counts.set(type, (counts.get(type) ?? 0) + value);
    return ItemTool.querySrvItems([...counts].map(([itemid, itemcount]) => ({ itemid, itemcount })));
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnRwd) SysRef.endlessPractice.openRwd();
  }
}
