/*
 * Draws one reward goal as a list cell and handles its button. What a tap does is decided by
 * isWaiting at that moment: a waiting goal is claimed through the hub with its row's id and type,
 * and any other tap goes to the hub's share.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { isWaiting, type ShareGoal } from "./ShareGoal";

interface Parts {
  desc: HtmlText;
  listItem: List;
  labPro: Label;
  btnGet: ScaleButton;
  imgTips: Container;
}

/** A reward for sharing. Its button claims it or, until there are enough, shares the game. */
export class WechatShareListCell extends ListCell<ShareGoal, Parts> {
  protected override prepare(): void {
    // The listener belongs to the cell and not to a goal; press reads dataSource when tapped, so a
    // cell that has been given another goal acts for that one.
    this.parts.btnGet.on("click", this, this.press);
  }

  protected override render(goal: ShareGoal): void {
    const { tpl, count, canGet, canHas } = goal;
    const { desc, listItem, labPro, btnGet, imgTips } = this.parts;
    desc.html = StrTools.formatHTML(tpl.desc);
    listItem.array = ItemTool.splitAsItems(tpl.items);
    labPro.text = `${count}/${tpl.shareNum}`;
    // canHas has a say only when canGet holds as well. The open label names what press does for a
    // goal that isn't waiting.
    showClaim(btnGet, imgTips, claimState(canGet, canGet && canHas), { open: "分享游戏" });
  }

  private press(): void {
    const goal = this.dataSource!;
    if (isWaiting(goal)) SysRef.wechatShareManager.claim(goal.tpl.id, goal.tpl.type);
    else SysRef.wechatShareManager.share();
  }
}
