import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { PassRow } from "../reward/Pass";
import { PassRewardCell } from "../reward/PassRewardCell";
import type { ChosenPass } from "./ChosenPass";

const passOf = ({ pass }: PassRow) => pass as ChosenPass;

/** A row of the pass whose main reward the player chooses. Before that he doesn't see what it brings. */
export class OpRewardRwdCell extends PassRewardCell {
  protected override marksOf(row: PassRow): object {
    const isChosen = passOf(row).choice > 0;
    return { imgIcon: isChosen, imgBuy: !isChosen };
  }

  protected override render(row: PassRow): void {
    super.render(row);
    if (!passOf(row).choice) this.parts.imgFreeRwd.visible = false;
  }

  protected override pressed(): void {
    if (passOf(this.dataSource!).isLocked) super.pressed();
    else SendMsgTools.message("请先锁定自选奖励");
  }
}
