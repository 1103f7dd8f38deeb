/*
 * Sells packs in a tab whose subclass names their ids. Notices feed the records of what was
 * bought, and each of them has the tab drawn again, so that a sold-out pack moves to the end of
 * the list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { huodongzi1UI } from "#ui/huodongzi1UI";
import { ActivityImpl, type TabPlace } from "./ActivityImpl";
import type { Pack } from "./PackCell";
import { PackRecords } from "./PackRecords";

/** Packs in the order of a shop: what is sold out stands last. */
export function shelve(packs: readonly number[], records: PackRecords): Pack[] {
  const rows = TplTable.getTbl("mydb_rmblibao_tbl");
  // Each id needs a row in the table, since its limit and order are read. Sold out is kept as 0 or
  // 1 so that it can be subtracted: with a limit of 2, the second purchase turns 0 into 1 and puts
  // the pack behind all that are left.
  return packs
    .map(id => ({ tpl: rows.getTplInfo(id)!, times: records.timesOf(id) }))
    .map(pack => ({ ...pack, isSoldOut: Number(pack.times >= pack.tpl.limitCnt) }))
    .sort((a, b) => a.isSoldOut - b.isSoldOut || a.tpl.order - b.tpl.order);
}

/** The base of tabs that sell packs for money. */
export abstract class PackPage extends ActivityImpl<huodongzi1UI> {
  private readonly _records = new PackRecords();

  constructor(...place: TabPlace) {
    super(huodongzi1UI, "huodongzi1", "", false, place);
  }

  /** The packs, by their ids. */
  protected abstract get packs(): readonly number[];

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  protected override executeNotice(notice: TotemNotice): void {
    // The records have to take the notice before the drawing, which reads the number of purchases
    // from them.
    this._records.take(notice);
    this.renderAgain();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgArrow);
  }

  protected override renderPanel(): void {
    this._ui.listRwds.array = shelve(this.packs, this._records);
  }
}
