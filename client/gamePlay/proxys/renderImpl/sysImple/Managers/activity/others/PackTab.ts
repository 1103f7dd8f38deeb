/*
 * Lists the packs that an activity sells, with how often each was bought. The ids come from the
 * activity's first line, the rows from the pack table and the counts from `_records`, which
 * notices keep up to date. Each render builds the list anew from these three, and the first one
 * after opening also plays the effect of the buttons.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import type { ScreenClass } from "../../ManagerBase";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityImpl } from "../ActivityImpl";
import type { Pack } from "../PackCell";
import { PackRecords } from "../PackRecords";
import type { LotteGiftBox } from "../ybLottery/runtime/LotteGiftBox";

export type PackScreen = Scene & {
  readonly labPanelTitle: Label;
  readonly listGift: List;
  readonly imgTipDown: Container;
};

/** Packs for money that are an activity of their own, beside another one: its first line names them. */
export abstract class PackTab<UI extends PackScreen> extends ActivityImpl<UI> {
  protected override readonly keepsOthers = true;

  /**
   * Belongs to this tab alone, so it counts only what the tab's own notices have told.
   */
  private readonly _records = new PackRecords();
  /** The buttons have called for attention since it was opened. */
  private _played = false;

  constructor(
    uiClass: ScreenClass<UI>,
    scene: string,
    type: number,
    subType: number,
    hub: ActFrameManager,
    private readonly _title = "",
  ) {
    super(uiClass, scene, "", false, [type, subType, hub]);
  }

  /**
   * Without the notices of `PackRecords`, `executeNotice` would not hear of purchases and the
   * counts would stay old.
   */
  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  /**
   * The records take the notice first, because the render that follows reads its counts from them.
   */
  protected override executeNotice(notice: TotemNotice): void {
    this._records.take(notice);
    this.renderAgain();
  }

  /** The packs stand over the page, not in it. */
  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listGift, this._ui.imgTipDown);
  }

  protected get packs(): Pack[] {
    const rows = TplTable.getTbl("mydb_rmblibao_tbl");
    // Number("") is 0 and is filtered out: "12||15" gives [12, 15], and an empty or missing `desc`
    // gives no packs at all.
    const ids = (this._subTpls[0]?.desc ?? "").split("|").map(Number).filter(Boolean);
    return ids.map(id => ({ tpl: rows.getTplInfo(id), times: this._records.timesOf(id) }));
  }

  protected override renderPanel(): void {
    const { labPanelTitle, listGift } = this._ui;
    // Without a title given, the label keeps the words of the scene.
    if (this._title) labPanelTitle.text = this._title;
    listGift.array = this.packs;
    // A purchase renders the list again while it is open; the effect must not start over then. It
    // plays after the list is filled, since it runs on the cells.
    if (this._played) return;
    this._played = true;
    for (const cell of listGift.cells as LotteGiftBox[]) cell.playEff();
  }

  override afterClose(): void {
    super.afterClose();
    this._played = false;
  }
}
