/*
 * Draws one chest of the season from a `CountChest`, whose claim state arrives already decided,
 * and passes a click on to the manager. Only a chest that is ready leads to a claim; the others,
 * opened or not, show their contents.
 */
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { showChest } from "../Others/showClaim";
import type { CountChest } from "./TeamArenaManager";

interface Parts {
  btnRwd: Button;
  imgTipRwd: Container;
  labCnt: Label;
}

/** A chest of the season: a click claims it, or shows what is in it. */
export class TeamArenaBoxRwdBox extends ListCell<CountChest, Parts> {
  protected override prepare(): void {
    this.parts.btnRwd.on("click", this, this.clicked);
  }

  protected override render({ tpl, state }: CountChest): void {
    const { btnRwd, imgTipRwd, labCnt } = this.parts;
    showChest(btnRwd, imgTipRwd, state);
    labCnt.text = tpl.cnt;
  }

  private clicked(): void {
    const chest = this.dataSource;
    // The claim names no chest, while the preview needs this cell and its chest.
    if (chest?.state === "ready") SysRef.teamArenaManager.reqRwd();
    else if (chest) SysRef.teamArenaManager.refreshBoxRwdPreview(this, chest);
  }
}
