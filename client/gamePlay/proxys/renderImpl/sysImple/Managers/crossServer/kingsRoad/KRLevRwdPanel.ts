/*
 * Lists the prizes of the tiers, on one tab for first reaching them and on the other for the end
 * of the season. A change of tab rebuilds the list, while the player's own tier and its season
 * prize are read anew at each opening.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei4UI } from "#ui/chaofanduanwei4UI";
import { fitRewards } from "../../arena/fitRewards";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import type { TierPrize } from "./KRLevRwdCell";

/** The tab of what tiers bring at the end of a season; the other one is that of first prizes. */
const SEASON = 1;

/** What all tiers bring. */
export class KRLevRwdPanel extends ManagerBase<chaofanduanwei4UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(KRLevRwdPanel, chaofanduanwei4UI));

  /** The chosen tab. */
  get showType(): number {
    return this._ui.tabRwdType.selectedIndex;
  }

  override initPanel(): void {
    const { tabRwdType, listLevRwd, imgTipMore } = this._ui;
    tabRwdType.selectHandler = () => this.render();
    UITools.bindListScrollTip(listLevRwd, imgTipMore);
    this.render();
  }

  override afterOpen(): void {
    const tier = SysRef.krManager.levTpl;
    this._ui.labCurLev.text = tier?.name;
    // Filled on either tab, as render only shows or hides the list. Without a known tier it is
    // empty.
    fitRewards(this._ui.listMyRwd, tier?.seasonRwd ?? []);
  }

  private render(): void {
    const { listLevRwd, listMyRwd, labSeasonRwd, labFirstDesc } = this._ui;
    const isSeason = this.showType === SEASON;
    listMyRwd.visible = labSeasonRwd.visible = isSeason;
    labFirstDesc.visible = !isSeason;
    // Tiers without a prize on this tab are dropped, then the order of the table is reversed,
    // which brings the highest tier to the top.
    listLevRwd.array = TplTable.getTbl("mydb_duanwei_tbl")
      .getTplUnits()
      .map((tier): TierPrize => ({ tier, prize: isSeason ? tier.seasonRwd : tier.levRwd }))
      .filter(({ prize }) => prize.length)
      .reverse();
    // A list scrolled down on one tab would otherwise stay there on the other.
    listLevRwd.scrollTo(0);
  }
}
