/*
 * Shows the packs that the first row lists, with how often each was bought. Notices fill
 * `_records` even while the page is closed; an open page then asks again, and the answer draws the
 * new counts.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { huodongzi1UI } from "#ui/huodongzi1UI";
import { shelve } from "../PackPage";
import { PackRecords } from "../PackRecords";
import { type PagePlace, PlayerRegressionActImpl } from "./PlayerRegressionActImpl";

/** Packs for money that only returned players can buy. */
export class PlayerRegressionShop extends PlayerRegressionActImpl<huodongzi1UI> {
  private readonly _records = new PackRecords();

  constructor(...place: PagePlace) {
    super(huodongzi1UI, "", place);
  }

  override getNoticeList(): readonly string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  override exeNotice(notice: TotemNotice): void {
    if (!PackRecords.notices.includes(notice.getName())) return super.exeNotice(notice);
    this._records.take(notice);
    if (this.isOpen) this.ask();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgArrow);
  }

  protected override renderPanel(): void {
    // The numbers are separated by bars: "2314141|2314142" puts two packs on the shelf.
    this._ui.listRwds.array = shelve(this._tpls[0].desc.split("|").map(Number), this._records);
  }
}
