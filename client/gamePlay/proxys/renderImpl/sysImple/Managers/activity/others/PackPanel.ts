import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import type { Pack } from "../PackCell";
import { PackRecords } from "../PackRecords";
import { PageWindow } from "../PageWindow";
import type { LotteGiftBox } from "../ybLottery/runtime/LotteGiftBox";

/** As many packs are seen at once. */
const SEEN = 5;
const ROW = 140;
/** Where the list begins below the title, and below the remark that packs come back every day. */
const tops = { plain: 104, daily: 142 };

type PackList = Scene & { readonly labDesc: Label; readonly listGift: List };

type PackScreen = PackList & {
  readonly labPanelTitle: Label;
  readonly imgTipDown: Container;
  readonly btnClose: Container;
};

/** Makes the window as high as its packs need. */
export function fitToPacks(ui: PackList, packs: readonly Pack[]): void {
  const { labDesc, listGift } = ui;
  labDesc.visible = Boolean(packs[0]?.tpl?.reset);
  listGift.top = labDesc.visible ? tops.daily : tops.plain;
  const rows = Math.max(1, Math.min(SEEN, packs.length));
  ui.height = listGift.top + rows * (ROW + listGift.spaceY) - listGift.spaceY + listGift.bottom!;
}

/** The base of windows that offer packs for money. They show by themselves what was bought meanwhile. */
export abstract class PackPanel<UI extends PackScreen> extends PageWindow<UI> {
  /** One for all: a window that is made late knows what was told before. */
  private static readonly _records = new PackRecords();

  private _packs: readonly number[] = [];
  private _title = "";
  /** The buttons have called for attention since it was opened. */
  private _played = false;

  override getNoticeList(): readonly string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    PackPanel._records.take(notice);
    if (this.isOpen) this.renderPanel();
  }

  /** Offers packs, by their ids. */
  protected offer(packs: readonly number[], title: string): void {
    this._packs = packs;
    this._title = title;
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listGift, this._ui.imgTipDown);
  }

  override preOpen(): void {
    fitToPacks(this._ui, this.packs);
  }

  override afterOpen(): void {
    this._ui.labPanelTitle.text = this._title;
    this.renderPanel();
  }

  protected get packs(): Pack[] {
    const rows = TplTable.getTbl("mydb_rmblibao_tbl");
    return this._packs.map(id => ({ tpl: rows.getTplInfo(id), times: PackPanel._records.timesOf(id) }));
  }

  private renderPanel(): void {
    const { listGift } = this._ui;
    listGift.array = this.packs;
    if (this._played) return;
    this._played = true;
    for (const cell of listGift.cells as LotteGiftBox[]) cell.playEff();
  }

  override afterClose(): void {
    this._played = false;
    this._packs = [];
    this._title = "";
  }
}
