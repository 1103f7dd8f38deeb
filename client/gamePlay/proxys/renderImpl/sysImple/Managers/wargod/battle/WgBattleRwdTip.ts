/*
 * Lists the rewards of one battlefield group under two tabs. renderInfo reads the rows of the
 * group and splits them once into _lists; a change of tab then only picks one of these lists,
 * without another look at the table.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { wushentanzi3UI } from "#ui/wushentanzi3UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { RankReward } from "./runtime/RwdRankBox";

/** What the ranks of a battlefield group bring, in both lists. */
export class WgBattleRwdTip extends TipsBase<wushentanzi3UI, { bType: number }> {
  private _lists: readonly (readonly RankReward[])[] = [];

  static readonly getMe = single(() => create(WgBattleRwdTip, wushentanzi3UI, undefined, "chapionship.json"));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRank, this._ui.imgRankNext);
    this._ui.tabType.selectHandler = tab => this.showList(tab);
  }

  override renderInfo(): void {
    // Opened without data, the panel shows group 0.
    const bType = this._info?.bType ?? 0;
    const rows = TplTable.getTbl("mydb_wushentanjiangli_tbl_utf8").getTplUnits({ bType });
    // The index in _lists is the gType, so a row with gType 1 lands under tab 1; other values are
    // dropped.
    this._lists = [0, 1].map(list => rows.filter(({ gType }) => gType === list).map(tpl => ({ tpl })));
    this._ui.tabType.selectedIndex = 0;
    // Fills the list with the new rows even if tab 0 was already selected.
    this.showList(0);
  }

  private showList(list: number): void {
    this._ui.listRank.array = this._lists[list] ?? [];
  }
}
