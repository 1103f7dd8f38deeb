/*
 * Shows the rewards of the endless trial under three tabs and sends the claim for a floor. Opening
 * the panel selects a tab, and selectTab then decides which boxes are visible and which rows are
 * built. Rewards for new floors have a list of their own, filled by refresh, while the ranking and
 * the daily floors share another list and the summary of the player's own results. The rows come
 * from the shared trial state and the template tables.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { askUnlessTold } from "#sys/exchange";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { fubenshilian6UI } from "#ui/fubenshilian6UI";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { showMedal } from "../Others/runtime/medals";
import { EndlessCmd } from "./EndlessCmd";
import type { SuperReward } from "./EndlessSuperRwdItem";
import { RankPanelType } from "./RankPanelType";
import type { PlaceReward } from "./RankRwdBox";

/**
 * Here ";" parts the items and "," the item from its count, as in "5,10;6,1"; the rewards of
 * floors are split with the defaults of splitAsItems instead.
 */
const splitPlaceRewards = (text?: string) => ItemTool.splitAsItems(text, ";", ",");

/** What the endless trial brings: for new floors once, for the best every day, and for the floors of the day. */
export class RwdPanel extends ManagerBase<fubenshilian6UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(RwdPanel, fubenshilian6UI, "fubenshilian6", "fuben.json"));

  private get state() {
    return SysRef.endlessPractice.state;
  }

  override initPanel(): void {
    const { tabRank, listRwd, imgArrow } = this._ui;
    tabRank.selectHandler = tab => this.selectTab(tab);
    UITools.bindListScrollTip(listRwd, imgArrow);
  }

  override afterOpen(): void {
    this._ui.tabRank.selectedIndex = RankPanelType.SUPER;
  }

  override afterClose(): void {
    // Without this a panel closed on the first tab would reopen with the same index, and the
    // selection would not change. selectTab ignores the -1.
    this._ui.tabRank.selectedIndex = -1;
  }

  private selectTab(tab: number): void {
    if (tab < 0) return;
    const { boxRwd, listSuper, boxMyRank, boxRank, labTip, listRwd } = this._ui;
    const isSuper = tab === RankPanelType.SUPER;
    const isRank = tab === RankPanelType.RANK;
    listSuper.visible = isSuper;
    boxRwd.visible = !isSuper;
    boxMyRank.visible = labTip.visible = isRank;
    boxRank.visible = !isRank;
    if (isSuper) return this.refresh();
    listRwd.array = isRank ? this.rankRewards() : this.dailyRewards();
    // Both tabs use this list, so the position scrolled to on one would otherwise carry over to
    // the other.
    listRwd.scrollTo(0);
    this.renderMine();
  }

  // ---- for new floors

  /** Shows the rewards for new floors: first those that the player can have. */
  refresh(): void {
    const { topFloor, taken, milestones } = this.state;
    const rewards = milestones.map(
      ({ wave, firstRwd }): SuperReward => ({
        index: wave,
        curWave: topFloor,
        rwd: ItemTool.splitAsItems(firstRwd),
        hasGet: taken.includes(wave),
        canGet: topFloor >= wave,
      }),
    );
    // Only hasGet counts, so floors not reached yet also stand before claimed ones. The sort is
    // stable: floors 10, 20 and 30 with 10 taken become 20, 30, 10. It works on the new array from
    // map and leaves milestones as they are.
    this._ui.listSuper.array = rewards.sort((one, other) => Number(one.hasGet) - Number(other.hasGet));
  }

  /** Claims the reward for a floor. */
  claim(index: number): void {
    // Nothing is marked as taken here; hasGet follows state.taken when refresh runs again.
    this.sendRpcNotice(EndlessCmd.REQ_FIRST_RWD, { index });
    askUnlessTold(EndlessCmd.MSG_FIGHTTEAM, () => this.sendRpcNotice(EndlessCmd.MSG_FIGHTTEAM, {}));
  }

  // ---- for the best, and for the floors of a day

  private rankRewards(): PlaceReward[] {
    const rows = QueryTools.getTplList("mydb_wujinshilianjiangli_tbl") ?? [];
    // A row tells only its last place, so the first one is derived from the row before, which
    // needs ids in rising order. Ids 3 and 10 give the second row lastid 3, shown as "4-10"; the
    // first row starts from 0.
    return rows.map(({ id, rwd }, index) => ({
      id,
      lastid: rows[index - 1]?.id ?? 0,
      daily: false,
      rwd: splitPlaceRewards(rwd),
    }));
  }

  private dailyRewards(): PlaceReward[] {
    const { floors, startFloor } = this.state;
    return floors
      .filter(({ wave }) => wave >= startFloor)
      .map(({ wave, rwd }) => ({ id: wave, lastid: 0, daily: true, rwd: ItemTool.splitAsItems(rwd) }));
  }

  private renderMine(): void {
    const { labCha, labMyRank, imgMyRank, listRwdRank, listMyDailyRwd } = this._ui;
    const { todayTopFloor, rankIndex } = this.state;
    const brackets = QueryTools.getTplList("mydb_wujinshilianjiangli_tbl") ?? [];
    // The first row whose last place is not before the player's holds his reward: with ids 3 and
    // 10, rank 4 finds 10. Rank 0 means no rank and must be kept out, as it would match the first
    // row. A rank behind the last id finds nothing.
    const bracket = rankIndex ? brackets.find(({ id }) => id >= rankIndex) : undefined;
    const floor = QueryTools.findTpl(todayTopFloor, "mydb_wujinshilian_tbl");
    labCha.text = todayTopFloor;
    labMyRank.text = showMedal(imgMyRank, rankIndex) ? "" : rankIndex || "暂未上榜";
    listRwdRank.array = splitPlaceRewards(bracket?.rwd);
    listMyDailyRwd.array = ItemTool.splitAsItems(floor?.rwd);
  }
}
