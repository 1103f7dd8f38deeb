/*
 * Shows the artifact that a hero wears, with its level, and answers a press on the place. The
 * hero's screen tells it from outside whether the place is locked and whether the dot is lit; a
 * press works out the obstacle anew from the hero on CardPanel.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import { FunID } from "../../Others/FunID";
import { findArtifactObstacle } from "../equip/artifacts";
import { SlotCell } from "./SlotCell";

/** The place for a fairy artifact on a hero's screen. Its data is the artifact. */
export class FairyGrid extends SlotCell<ItemInfo, { lock: Container; levBg: Container; lev: Label }> {
  protected override showData(artifact: ItemInfo | undefined): void {
    const { levBg, lev } = this.parts;
    const level = artifact?.param1 ?? 0;
    this.showWorn(artifact);
    // Level 0, which also stands for an empty place, hides both the number and its ground.
    levBg.visible = lev.visible = level > 0;
    lev.text = level;
  }

  /** @param opening when the place will be open; nothing once it is */
  checkLock(opening: string | undefined): void {
    this.coverWith(this.parts.lock, opening);
  }

  checkTip(shown: boolean): void {
    this.parts.tip!.visible = shown;
  }

  protected override clicked(): void {
    const hero = found("CardPanel")?.getMe().card;
    // These checks come first: the obstacle can't be worked out without a hero.
    if (!hero || !SysRef.funcopenManager.panelCanOpen(FunID.FAIRY)) return;
    const obstacle = findArtifactObstacle(hero);
    if (obstacle) SendMsgTools.message(obstacle.message);
    else if (this.dataSource) found("FairyTips")?.getMe().openTips(this.dataSource, true, false);
    else found("FairyBagPanel")?.getMe().showPanel();
  }
}
