/*
 * Draws one line of a day, either a goal with its progress or an article with its price, and acts
 * on its button. RisePanel supplies the RiseGoal, and the isGoods flag decides how the line's keys
 * are read. Pressing claims or buys through the same request, or leads to where the goal can be
 * pursued.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** A goal of a day, or something that is sold on it. */
export interface RiseGoal {
  readonly tpl: ActivityLine;
  readonly isGoods: boolean;
  readonly bought: number;
  readonly reached: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  listItem: List;
  labDesc: HtmlText;
  labPro: Label;
  btnGoto: ScaleButton;
  imgHasGet: Container;
  yb: Container;
}

/** Goods have their price in the first key and the VIP level that they ask for in the second. */
export class RiseTaskBox extends ListCell<RiseGoal, Parts> {
  protected override prepare(): void {
    this.parts.btnGoto.on("click", this, this.press);
  }

  protected override render({ tpl, isGoods, bought, reached, canGet, hasGet }: RiseGoal): void {
    const { listItem, labDesc, labPro, btnGoto, imgHasGet, yb } = this.parts;
    const { param1, limitCnt } = tpl;
    listItem.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    labDesc.html = StrTools.formatHTML(tpl.desc);
    imgHasGet.visible = hasGet;
    btnGoto.visible = !hasGet;
    // Something free has no price to show, so the ingot sign stays hidden for it.
    yb.visible = isGoods && !hasGet && param1 > 0;
    // A claimed line shows no count. Otherwise goods show what is left, so a limit of 2 with 1
    // bought gives 1 and never less than 0, and goals cap their progress: 14 of 12 reads 12/12.
    if (hasGet) labPro.text = "";
    else if (isGoods) labPro.text = `剩余购买次数:${Math.max(0, limitCnt - bought)}`;
    else labPro.text = `${Math.min(reached, param1)}/${param1}`;
    const price = param1 ? `  ${param1}` : "免费";
    // Goods always look ready, with the price as the label, even if the player can't pay. Claimed
    // is passed as false because the button is hidden in that case anyway.
    showClaim(btnGoto, undefined, claimState(canGet || isGoods, false), isGoods ? { ready: price } : {});
  }

  private press(): void {
    // The rank is checked here before anything is sent, but the ingots are not: a purchase that is
    // too dear still goes to the server. A goal not yet reached follows the action number in
    // bgRes.
    const { tpl, isGoods, canGet } = this.dataSource!;
    if (isGoods && MyLogicData.VipLev < tpl.param2) SendMsgTools.message(`vip${tpl.param2}才可购买`);
    else if (isGoods || canGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else GameAction.doAction(Number(tpl.bgRes));
  }
}
