import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { rmblibaoUI } from "#ui/rmblibaoUI";
import { ManagerBase } from "../../ManagerBase";
import type { Pack } from "../PackCell";
import { PackRecords } from "../PackRecords";
import type { LotteGiftBox } from "../ybLottery/runtime/LotteGiftBox";

/** The packs that an activity sells for money, over the activity's own screen. */
export class RMBGiftPanel extends ManagerBase<rmblibaoUI> {
  private _rwds: readonly number[] = [];
  private _title = "";
  private readonly _chargeData = new PackRecords();
  /** The buttons have called for attention since it was opened. */
  private _played = false;

  constructor() {
    super(rmblibaoUI, "rmblibao");
  }

  override getNoticeList(): readonly string[] {
    return PackRecords.notices;
  }

  override exeNotice(notice: TotemNotice): void {
    this._chargeData.take(notice);
    if (this.isOpen) this.showPacks();
  }

  open(packs: readonly number[], title: string): void {
    this._rwds = packs;
    this._title = title;
    this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this as ManagerBase);
    UITools.bindListScrollTip(this._ui.listGift, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    this._ui.labPanelTitle.text = this._title;
    this.showPacks();
  }

  private showPacks(): void {
    const rows = TplTable.getTbl("mydb_rmblibao_tbl");
    const { listGift } = this._ui;
    listGift.array = this._rwds.map((id): Pack => ({ tpl: rows.getTplInfo(id), times: this._chargeData.timesOf(id) }));
    if (this._played) return;
    this._played = true;
    for (const cell of listGift.cells as LotteGiftBox[]) cell.playEff();
  }

  override afterClose(): void {
    this._played = false;
    this._rwds = [];
    this._title = "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
