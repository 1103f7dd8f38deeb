import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";
import { ActivityCmd } from "../../cmd/ActivityCmd";

export interface ChapterChest {
  readonly tpl: ActivityLine;
  readonly hasGet: boolean;
  readonly canGet: boolean;
}

/** How a chest rests, and the steps of its hop. */
const REST = { y: 91, height: 90 };
const hop = [{ height: 92 }, { y: 101, height: 100 }, REST];
const STEP = 200;
const PAUSE = 1000;

/** A chest that hops while it can be opened. Otherwise a tap shows what is in it. */
export class MirrorRwdBox extends ListCell<
  ChapterChest,
  { labName: Label; imgTipRwd: Container; btnRwd: ScaleButton }
> {
  protected override prepare(): void {
    // it moves by itself, not under the finger
    this.parts.btnRwd.scaleTime = 0;
    this.parts.btnRwd.mouseEnabled = false;
    this.on("click", this, this.press);
  }

  private get waits(): boolean {
    const { canGet = false, hasGet = false } = this.dataSource ?? {};
    return canGet && !hasGet;
  }

  protected override render({ tpl, hasGet }: ChapterChest): void {
    const { labName, imgTipRwd, btnRwd } = this.parts;
    labName.text = `第${tpl.subID}章`;
    imgTipRwd.visible = this.waits;
    btnRwd.skin = getFullResUrl("uiACBase", hasGet ? "img_box1.png" : "img_box.png");
    this.rest();
    if (this.waits) timer.loop(PAUSE, this, this.hop);
  }

  private rest(): void {
    timer.clear(this, this.hop);
    Tween.clearAll(this.parts.btnRwd);
    Object.assign(this.parts.btnRwd, REST);
  }

  private hop(): void {
    if (!this.onStage) return;
    for (const [index, place] of hop.entries())
      Tween.to(this.parts.btnRwd, place, STEP, { delay: STEP * index, replace: false });
  }

  private press(event: ClickEvent): void {
    event.stopPropagation();
    const { mainID, subID } = this.dataSource!.tpl;
    if (this.waits) ActivityCmd.getSubActRwd(mainID, subID);
    else SysRef.mirrorAct.renderPreviewRwd(this);
  }

  override destroy(): void {
    this.rest();
    super.destroy();
  }
}
