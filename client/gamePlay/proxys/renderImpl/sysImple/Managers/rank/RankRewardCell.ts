/*
 * Draws one milestone in the reward list and sends the claim when its reward is pressed.
 * RankRewardManager supplies the rows, and whether a reward can be claimed is worked out from the
 * row each time, for drawing as well as for the press. A claim changes nothing in the cell: it
 * looks claimed once the manager hands over a row that says so.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Milestone as MilestoneRow } from "#client/gamePlay/rules/rankTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { pbChartAchQueryOpt } from "#messages/codes";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { EMPTY_PLACE } from "./RankCell";
import { RankCmd } from "./RankCmd";
import { RankDetailTip } from "./RankDetailTip";
import { showLineUp } from "./visit";

/** A milestone with the player who was there first; nobody has reached it without one. */
export interface Milestone {
  readonly tpl: MilestoneRow;
  readonly first?: netData.pbChartAchPlayerInfo;
  readonly hasGet: boolean;
}

interface Parts {
  htmlRewTips: HtmlText;
  rwds: List;
  tip: Container;
  imgIcon: IconApe;
  imgKuang: IconApe;
  imgLev: Container;
  lev: Label;
  labName: Label;
  scaBtnLook: ScaleButton;
}

const [REACHED, OPEN] = ["#493333", "#87655e"];

/** A milestone: who was first, and the reward, which a press claims once somebody was there. */
export class RankRewardCell extends ListCell<Milestone, Parts> {
  /**
   * The handlers read dataSource at the moment of the press, so they act on the milestone the cell
   * shows then.
   */
  protected override prepare(): void {
    const { rwds, imgIcon, scaBtnLook } = this.parts;
    rwds.on("click", this, this.claim);
    imgIcon.on("click", this, () => showLineUp(this.dataSource?.first?.playeronlyid));
    scaBtnLook.on("click", this, () => RankDetailTip.getMe().open({ index: this.dataSource!.tpl.id }));
  }

  private get canGet(): boolean {
    const { first, hasGet } = this.dataSource!;
    return first !== undefined && !hasGet;
  }

  protected override render({ tpl, first, hasGet }: Milestone): void {
    const { htmlRewTips, rwds, tip, imgIcon, imgKuang, imgLev, lev, labName } = this.parts;
    // The first player and the claim reach the manager in separate messages, so a claim may be
    // known before the first player is; the reward turns grey only with both.
    const got = first !== undefined && hasGet;
    htmlRewTips.html = StrTools.formatHTML(tpl.desc);
    rwds.array = ItemTool.splitAsItems(tpl.reward).map(item => ({ ...item, got, canOperate: this.canGet }));
    rwds.gray = got;
    tip.visible = this.canGet;
    imgKuang.visible = imgLev.visible = first !== undefined;
    imgIcon.resID = first && FeatureTool.getIcon(first.headid);
    FeatureTool.setCosPortBorder(imgKuang, 0);
    lev.text = first?.playerlevel ?? "";
    labName.text = first?.playername ?? EMPTY_PLACE;
    labName.color = first ? REACHED : OPEN;
  }

  private claim(): void {
    // The list of rewards can be pressed in any state, so unreached and claimed milestones are
    // stopped here.
    if (!this.canGet) return;
    const { id: chartachindex } = this.dataSource!.tpl;
    SysRef.sendRpcNotice(RankCmd.REQ_CHARTACH_QUERY, { opttype: pbChartAchQueryOpt.OT_GETPRIZE, chartachindex });
    // The dots are asked for after the claim, so that their answer can already take it into
    // account.
    SysRef.sendRpcNotice(RankCmd.REQ_SYNC_RANK_REDHOT, { chartachtypes: [] });
  }
}
