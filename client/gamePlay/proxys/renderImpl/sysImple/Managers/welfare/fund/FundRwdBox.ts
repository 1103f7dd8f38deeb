/*
 * Draws one reward of a growth fund in the list and asks the server for it when its button is
 * clicked. `FundManager` works out the `FundReward`, and the cell keeps no state of its own: after
 * a claim it is drawn again from the server's next message.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";
import { FundCmd } from "./FundCmd";

/** A reward, how far the player has come, and whether he can have it. */
export interface FundReward {
  readonly tpl: RowIn<"mydb_ChaoZhiJin_tbl">;
  readonly val: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

interface Parts {
  btnGet: Button;
  listItem: List;
  tip: Container;
  name: HtmlText;
  pro: Label;
}

/** A reward of a fund. */
export class FundRwdBox extends ListCell<FundReward, Parts> {
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, () => {
      // The row is read at the moment of the click, because the cell may have been given another
      // reward since it was prepared. The table's `grade` goes out as `step`.
      const { type, grade, order } = this.dataSource!.tpl;
      SysRef.sendRpcNotice(FundCmd.REQ_FUND, { type, step: grade, order });
    });
  }

  protected override render({ tpl, val, canGet, hasGet }: FundReward): void {
    const { btnGet, listItem, tip, name, pro } = this.parts;
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
    name.html = StrTools.formatHTML(tpl.desc);
    pro.text = `${val}/${tpl.req}`;
    // The colour tells whether the demand is met, so it stays the same after the claim.
    pro.color = canGet ? "#87655e" : "#bc3131";
    showClaim(btnGet, tip, claimState(canGet, hasGet), { wait: "领取" });
  }
}
