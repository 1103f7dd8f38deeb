import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** A line of an activity and how far the player has come with it. */
export interface RewardLine {
  readonly tpl: ActivityLine;
  readonly count: number;
  /** What `count` can reach. */
  readonly total: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  desc: HtmlText;
  labPro: Label;
  rwd: List;
  go: ScaleButton;
  tip: Container;
}

const CLAIM = getFullResUrl("uiACBase", "sbtn_red.png");
const GO = getFullResUrl("uiACBase", "sbtn_blue.png");

/** A goal with its reward. The button claims it or, until the goal is reached, leads to where that is done. */
export class UpStarBox extends ListCell<RewardLine, Parts> {
  protected override prepare(): void {
    this.parts.go.on("click", this, this.press);
  }

  protected override render({ tpl, count, total, canGet, hasGet }: RewardLine): void {
    const { desc, labPro, rwd, go, tip } = this.parts;
    desc.html = StrTools.formatHTML(tpl.desc);
    labPro.text = `${Math.min(count, total)}/${total}`;
    rwd.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    go.skin = canGet || hasGet ? CLAIM : GO;
    go.label = hasGet ? "已领取" : canGet ? "领取" : "前往";
    go.disabled = hasGet;
    tip.visible = canGet && !hasGet;
  }

  private press(): void {
    const { tpl, canGet, hasGet } = this.dataSource!;
    if (hasGet) return;
    if (canGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else GameAction.doAction(tpl.param3);
  }
}
