/*
 * Draws a single bag and asks the manager to open it when it is tapped. The look follows from the
 * floor's data: the chosen bag shows its prize, the others stay closed, and those not on the next
 * floor are grey. A bag that was opened just now first plays an effect and then fades its prize
 * in.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import type { Bag } from "./floors";

const EFFECT = 1065;
/** How long a bag needs to open, in milliseconds. */
const OPENING = 200;
const RISING = 300;

/** A bag: closed, or with what it held. */
export class LuckyWelfareBagBoxGrid extends ListCell<Bag, { imgBack: Container; imgIcon: Container }> {
  private _effect?: SkeletonEffect;

  protected override prepare(): void {
    this.parts.imgBack.on("click", this, this.open);
  }

  protected override render({ data, nPos, floor, opened, isNew }: Bag): void {
    const { imgBack, imgIcon } = this.parts;
    // The effect, the fade and the timer of an earlier render must go first. Otherwise a timer
    // still running would hide the bag and show the icon for whatever the cell holds by then.
    this.play();
    Tween.clearAll(imgIcon);
    timer.clearAll(this);
    const isChosen = data?.nIndex === nPos;
    // With one floor opened, floor 2 is next.
    const isNext = floor === opened + 1;
    imgBack.visible = !isChosen;
    imgBack.gray = !isNext;
    imgIcon.visible = isChosen;
    imgIcon.alpha = 1;
    if (isNext) this.play("idle");
    if (!isChosen) return;
    // Data is there at this point, because without it nIndex is undefined and equals no place.
    const [item] = ItemTool.querySrvItems([data!.item!]);
    UITools.showItem(imgIcon, item);
    if (isNew) this.reveal();
  }

  /** The bag opens, and its prize comes out. */
  private reveal(): void {
    const { imgBack, imgIcon } = this.parts;
    // Undoes what render has just set. The closed bag stays for 200 ms, then the prize takes 300
    // ms to fade in.
    imgBack.visible = true;
    imgBack.gray = false;
    imgIcon.visible = false;
    this.play("open");
    timer.once(OPENING, this, () => {
      this.play();
      imgBack.visible = false;
      imgIcon.visible = true;
      imgIcon.alpha = 0;
      Tween.to<Container>(imgIcon, { alpha: 1 }, RISING);
    });
  }

  /**
   * Replaces the running effect; without a motion it just removes it.
   */
  private play(motion?: "idle" | "open"): void {
    this._effect?.removeSelf();
    this._effect = motion && ResGetTools.playSkEffect(this.parts.imgBack, EFFECT, motion, motion === "idle");
  }

  private open(): void {
    const { floor, opened, nPos } = this.dataSource!;
    // With one floor opened, a tap on floor 3 brings the message, one on floor 2 sends the
    // request, and one on floor 1 does nothing.
    if (floor > opened + 1) SendMsgTools.message("请先打开上一个福袋");
    else if (floor === opened + 1) SysRef.luckyWelfareBagManager.openBag(nPos);
  }
}
