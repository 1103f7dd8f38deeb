/*
 * Shows one season chest and acts on a click on its button. The chest's state steers both halves:
 * render hands it to showChest for the looks, and clicked picks by it between a message, a claim
 * and a look at the contents. Claims and previews go to the arena manager.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { showChest } from "../Others/showClaim";
import type { SeasonChest } from "./ArenaManager";

interface Parts {
  btnRwd: Button;
  labCnt: Label;
  imgTipRwd: Container;
}

/** A chest of the season: a click claims it, or shows what is in it. */
export class ArenaRankBox extends ListCell<SeasonChest, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ tpl, state }: SeasonChest): void {
    const { btnRwd, labCnt, imgTipRwd } = this.parts;
    labCnt.text = tpl.cnt;
    showChest(btnRwd, imgTipRwd, state);
  }

  private clicked({ target }: ClickEvent): void {
    const chest = this.dataSource;
    // The listener sits on the whole cell, so a click beside the button, or one on a cell without
    // data, ends here.
    if (!chest || target !== this.parts.btnRwd) return;
    if (chest.state === "claimed") SendMsgTools.message("已领取该奖励");
    else if (chest.state === "ready") SysRef.arenaManager.reqRwd();
    else SysRef.arenaManager.renderSelectBox(chest.tpl);
  }
}
