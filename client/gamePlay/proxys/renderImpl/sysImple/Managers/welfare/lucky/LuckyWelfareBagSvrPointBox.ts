/*
 * Draws one server-wide reward: its items, how far the points and the player's own recharging have
 * come, and the claim button. The progress is read from the bag manager at each drawing, whereas
 * the right to claim comes with the row.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ActivityCmd } from "../../activity/cmd/ActivityCmd";
import type { RewardLine } from "../../activity/GoalCell";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";

interface Parts {
  btnGet: ScaleButton;
  imgTip: Container;
  listItem: List;
  htmlPoint: HtmlText;
  htmlYb: HtmlText;
}

const TEXT = "#87655e";
const MISSING = "#bc3131";

/** What there is beside what is needed, red while that is too little. */
const compare = (name: string, has: number, needs: number, unit = ""): string =>
  has >= needs
    ? RTTool.cStr(`${name}${has}/${needs}${unit}`, TEXT)
    : RTTool.cStr(name, TEXT) + RTTool.cStr(`${has}/${needs}`, MISSING) + RTTool.cStr(unit, TEXT);

/** A reward for what all players have gathered together. */
export class LuckyWelfareBagSvrPointBox extends ListCell<RewardLine, Parts> {
  /**
   * The listener needs no row of its own, because claim reads the cell's dataSource at the moment
   * of the press.
   */
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, this.claim);
  }

  /**
   * A row with param1 of 0 shows no recharge condition; one with 60 asks for 6 yuan.
   */
  protected override render({ tpl, canGet, hasGet }: RewardLine): void {
    const { btnGet, imgTip, listItem, htmlPoint, htmlYb } = this.parts;
    const { luckyWelfareBagManager: hub } = SysRef;
    listItem.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    // With 300 points of 500 the numbers turn red. At exactly 500 the whole text is plain, since
    // reaching the goal is enough.
    htmlPoint.html = compare("全服积分", hub.getSvrPoint(), tpl.param2);
    // the table counts in tenths of a yuan
    htmlYb.html = tpl.param1 ? compare("累计充值", hub.getYB(), tpl.param1 / 10, "元") : "";
    showClaim(btnGet, imgTip, claimState(canGet, hasGet), { wait: "领取" });
  }

  /**
   * A press on a reward that can't be had yet sends nothing.
   */
  private claim(): void {
    const { tpl, canGet } = this.dataSource!;
    if (canGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
  }
}
