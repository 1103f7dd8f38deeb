import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { huodongzi1UI } from "#ui/huodongzi1UI";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import type { Pack } from "../PackCell";
import { PackRecords } from "../PackRecords";

const isSoldOut = ({ tpl, times }: Pack): boolean => times >= tpl!.limitCnt;

/** Packs for money, the celebration's own. */
export class HefuShopManager extends ActivityImpl<huodongzi1UI> {
  private readonly _packs = new PackRecords();

  constructor(...place: TabPlace) {
    super(huodongzi1UI, "huodongzi1", "", false, place);
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ...PackRecords.notices];
  }

  protected override executeNotice(notice: TotemNotice): void {
    this._packs.take(notice);
    if (notice.getName() === ActivityCmd.MSG_CHARGE && this.isOpen) this.askDetails();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgArrow);
  }

  /** The only line names the packs. */
  protected override renderPanel(): void {
    const rows = TplTable.getTbl("mydb_rmblibao_tbl");
    const packs = this._subTpls[0].bgRes
      .split("|")
      .map((id): Pack => ({ tpl: rows.getTplInfo(id), times: this._packs.timesOf(Number(id)) }));
    this._ui.listRwds.array = packs.sort(
      (a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)) || a.tpl!.id - b.tpl!.id,
    );
  }
}
