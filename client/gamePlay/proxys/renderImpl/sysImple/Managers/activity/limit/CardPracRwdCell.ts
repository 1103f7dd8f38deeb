import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { ActivityCmd } from "../cmd/ActivityCmd";
import type { ChapterChest } from "./trialStage";

const REST = { y: 91, height: 90 } as const;
/** It sinks a little, jumps, and comes down again. */
const hops = [{ height: 92 }, { y: 101, height: 100 }, REST] as const;
const HOP = 200;
const PAUSE = 1000;

/** The chest of a chapter, which hops while it can be opened. */
export class CardPracRwdCell extends ListCell<ChapterChest, { labName: Label; imgTipRwd: Container; btnRwd: Picture }> {
  protected override prepare(): void {
    this.parts.btnRwd.on("click", this, this.clicked);
  }

  protected override render({ tpl, canGet, hasGet }: ChapterChest): void {
    const { labName, imgTipRwd, btnRwd } = this.parts;
    labName.text = `第${tpl.subID}章`;
    btnRwd.skin = getFullResUrl("uiACBase", hasGet ? "img_box1.png" : "img_box.png");
    imgTipRwd.visible = canGet && !hasGet;
    timer.clear(this, this.hop);
    Tween.clearAll(btnRwd);
    Object.assign(btnRwd, REST);
    if (imgTipRwd.visible) timer.loop(PAUSE, this, this.hop);
  }

  private hop(step = 0): void {
    const to = hops[step];
    if (to) Tween.to(this.parts.btnRwd, to, HOP, { done: () => this.hop(step + 1) });
  }

  private clicked(): void {
    const { tpl, canGet, hasGet } = this.dataSource!;
    if (canGet && !hasGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else SysRef.newCardFrame.cardPrac.renderRwd(this.dataSource!);
  }
}
