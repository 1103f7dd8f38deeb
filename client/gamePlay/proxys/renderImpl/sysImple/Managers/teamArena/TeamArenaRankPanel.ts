/*
 * Shows the ranking and its rewards as two tabs of one panel. openPanel stores the message before
 * it opens the panel, and afterOpen then fills the list, the player's own entry and the rewards
 * from it. The own entry comes from the message if it yields a person, and otherwise from the
 * local player data.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { zudui3UI } from "#ui/zudui3UI";
import { fitRewards } from "../arena/fitRewards";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { isMe, personOf, showPortrait } from "./people";

/** Somebody in the ranking, with his place from 1. */
export interface RankedMember {
  member: netData.stTeamRaceMember;
  idx: number;
}

const NO_PLACE = "未上榜";

/** The ranking, and what its places bring at the end of the season. */
export class TeamArenaRankPanel extends ManagerBase<zudui3UI> {
  protected override readonly keepsOthers = true;

  private _ranking?: netData.pbTeamRaceReturnRankData;

  static readonly getInstance = single(() => create(TeamArenaRankPanel, zudui3UI, "zudui3", "zudui.json"));

  openPanel(ranking: netData.pbTeamRaceReturnRankData): void {
    this._ranking = ranking;
    this.openMe();
  }

  override initPanel(): void {
    const { listRank, imgTipNext, listRwd, imgNextRwd, tabType } = this._ui;
    UITools.bindListScrollTip(listRank, imgTipNext);
    UITools.bindListScrollTip(listRwd, imgNextRwd);
    tabType.selectHandler = index => this.turnTo(index);
  }

  override afterOpen(): void {
    const { _ranking: ranking, _ui: ui } = this;
    ui.tabType.selectedIndex = 0;
    // Called directly as well, so that the pages fit the first tab even if setting the index
    // doesn't run the handler.
    this.turnTo(0);
    if (!ranking) return;
    this.showRanking(ranking);
    this.showMe(ranking.myInfo);
    this.showRewards(ranking.myRankPer);
  }

  private turnTo(tab: number): void {
    this._ui.boxRank.visible = tab === 0;
    this._ui.boxRwd.visible = tab !== 0;
  }

  private showRanking({ rankInfo }: netData.pbTeamRaceReturnRankData): void {
    const { listRank, labMyRank } = this._ui;
    // The place is nothing but the position in the message, so the message has to arrive in
    // ranking order; nothing is sorted here.
    listRank.array = rankInfo.map((member, index): RankedMember => ({ member, idx: index + 1 }));
    listRank.visible = rankInfo.length > 0;
    // isMe passes over robots, since their ids could equal the player's. Index 0 becomes place 1,
    // and -1 means that he isn't listed.
    const own = rankInfo.findIndex(isMe);
    labMyRank.text = own < 0 ? NO_PLACE : own + 1;
  }

  private showMe(member: netData.stTeamRaceMember | null): void {
    const { imgMyHead, imgBorder, labMyName, labMyCP, labMyPoint } = this._ui;
    // Nobody results from a null member as well as from a robot without a row; both take the local
    // name and power below and hide the points.
    const person = member && personOf(member);
    labMyPoint.visible = Boolean(person);
    labMyName.text = person?.name ?? MyLogicData.name;
    labMyCP.text = person?.power ?? MyLogicData.getCP();
    if (person) {
      labMyPoint.text = `${person.points}分`;
      return showPortrait(imgMyHead, imgBorder, person);
    }
    imgMyHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
  }

  /** Bands are percentages of all who stand in the ranking. */
  private showRewards(share: number): void {
    const { listRwd, listMyRwd, labMyRankPer } = this._ui;
    const bands: RowIn<"mydb_zuduipaihangjl_tbl_utf8">[] =
      TplTable.getTbl("mydb_zuduipaihangjl_tbl_utf8").getTplUnits();
    // Takes the first band whose bound reaches the share, which relies on rows with rising bounds.
    // With bounds of 5, 10 and 20, a share of 7 gets the band of 10. A share of 0 gets no band,
    // nor does one above the last bound.
    const own = share ? bands.find(({ rank }) => share <= rank) : undefined;
    listRwd.array = bands;
    fitRewards(listMyRwd, own?.rwd ?? []);
    labMyRankPer.text = own?.rankDec ?? NO_PLACE;
  }
}
