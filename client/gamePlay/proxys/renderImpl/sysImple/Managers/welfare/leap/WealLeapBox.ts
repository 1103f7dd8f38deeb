/*
 * Draws one gift of the recharge days as a list cell: its name, its items and one of two buttons.
 * A gift that is reached or already claimed shows the claim button, and one that is still out of
 * reach shows the button to the shop. The handlers are bound once in prepare, while render runs
 * for the gift that the cell is given.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";
import { WealLeapCmd } from "./WealLeapCmd";

/** A gift of this round. */
export interface LeapGift {
  readonly tpl: RowIn<"mydb_JThaoli_tbl">;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  rwds: List;
  desc: HtmlText;
  done: ScaleButton;
  /** Leads to the ingot shop until the gift is reached. */
  charge: ScaleButton;
  tip: Container;
}

/** A gift for recharging on so many days. */
export class WealLeapBox extends ListCell<LeapGift, Parts> {
  protected override prepare(): void {
    const { done, charge } = this.parts;
    // The request names no gift, because one claim takes every gift that is reached.
    done.on("click", this, () => SysRef.sendRpcNotice(WealLeapCmd.REQ_GET));
    charge.on("click", this, () => {
      SysRef.welfareManager.closeMe();
      SysRef.rechargeManager.openMe();
    });
  }

  protected override render({ tpl, canGet, hasGet }: LeapGift): void {
    const { rwds, desc, done, charge, tip } = this.parts;
    rwds.array = ItemTool.splitAsItems(tpl.rwd);
    desc.html = StrTools.formatHTML(tpl.name);
    showClaim(done, tip, claimState(canGet, hasGet));
    // Set after showClaim, so that this line has the last word on whether the button is seen.
    done.visible = canGet || hasGet;
    charge.visible = !done.visible;
  }
}
