/*
 * Draws one rebate in a list and handles the press on its button. The manager computes a Rebate
 * from its table and the server's sums; render turns that into texts, items and the state of the
 * button. A claim only sends a message, so the cell itself changes nothing and waits for new data
 * to be drawn.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { claimState, showClaim } from "../Others/showClaim";
import { openPicks } from "../recharge/openPicks";
import { RebateCmd } from "./RebateCmd";
import { RebateType } from "./RebateType";

/** A rebate, the yuan that it counts, and how it stands. */
export interface Rebate {
  readonly tpl: RowIn<"mydb_yinghefanli_tbl">;
  readonly rmb: number;
  readonly canget: boolean;
  readonly isClaimed: boolean;
}

interface Parts {
  desc: HtmlText;
  rwd: List;
  labPro: Label;
  got: Container;
  btnGet: Button;
  tip: Container;
}

/** A rebate. That of a day comes by itself; the others are claimed. */
export class RebateCell extends ListCell<Rebate, Parts> {
  protected override prepare(): void {
    // The row is read at the click, not when the handler is set, so a cell that was given another
    // rebate claims the one it shows now.
    this.parts.btnGet.on("click", this, () => {
      const { type, order } = this.dataSource!.tpl;
      if (type === RebateType.DAY) openPicks();
      else SysRef.sendRpcNotice(RebateCmd.REQ_RWD, { type, order });
    });
  }

  protected override render({ tpl, rmb, canget, isClaimed }: Rebate): void {
    const { desc, rwd, labPro, got, btnGet, tip } = this.parts;
    const isDay = tpl.type === RebateType.DAY;
    desc.html = StrTools.formatHTML(tpl.desc);
    rwd.array = ItemTool.splitAsItems(tpl.rwd);
    // The sum is capped at the goal: 150 of 100 yuan reads 100/100.
    labPro.text = isDay ? "" : `${Math.min(rmb, tpl.reqMoney)}/${tpl.reqMoney}`;
    got.visible = isDay && canget;
    // A daily rebate that is reached has nothing to press, so `got` takes the place of the button.
    btnGet.visible = !got.visible;
    showClaim(btnGet, tip, claimState(canget, isClaimed), isDay ? {} : { wait: "领取" });
    // This has to follow showClaim, which is handed the tip as well. It can only hide the tip, for
    // daily rebates; the others keep what showClaim left.
    tip.visible &&= !isDay;
  }
}
