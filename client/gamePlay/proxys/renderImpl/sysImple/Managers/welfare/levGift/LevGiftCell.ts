/*
 * Draws one level gift as a list cell: its text with the player's level against the needed one,
 * the copies that are left, the items and the claim button. A click asks the server for the gift
 * and changes nothing in the cell itself.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ActivityCmd } from "../../activity/cmd/ActivityCmd";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";

/** A gift for a level, of which the server has so many left. */
export interface LevelGift {
  readonly tpl: ActivityLine;
  readonly val: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** A gift for who reaches a level before all copies are gone. */
export class LevGiftCell extends ListCell<
  LevelGift,
  { done: ScaleButton; desc: HtmlText; num: Label; tip: Container; rwds: List }
> {
  protected override prepare(): void {
    this.parts.done.on("click", this, () => {
      // Read at the click and not in prepare, because the handler is bound once while the cell's
      // gift can change.
      const { mainID, subID } = this.dataSource!.tpl;
      ActivityCmd.getSubActRwd(mainID, subID);
    });
  }

  protected override render({ tpl, val, canGet, hasGet }: LevelGift): void {
    const { done, desc, num, tip, rwds } = this.parts;
    desc.html = StrTools.formatHTML(`${tpl.desc} (${MyLogicData.getLevel()}/${tpl.param1})`);
    num.text = `还剩${val}份`;
    rwds.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    // A reached level isn't enough once the copies are gone: with val 0 the gift counts as out of
    // reach. hasGet is passed on its own, so a claimed gift stays claimed even then.
    showClaim(done, tip, claimState(canGet && val > 0, hasGet), { wait: "领取" });
  }
}
