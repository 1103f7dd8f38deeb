/*
 * Shows a buff as an icon and runs the countdown for it. While time is left, each tick passes the
 * formatted rest to the escortBuff tip under the entry's index and decides whether the icon
 * twinkles.
 */
import { world } from "#client/game/acg/logic/world";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import { countDown, stopCountDown } from "../Others/countDown";
import { ListCell } from "../Others/ListCell";
import type { EscortBuffRow } from "./EscortTpl";

/** Something that holds for all carts now. */
export interface BuffEntry {
  tpl: EscortBuffRow;
  data: netData.pbEscortBuff;
  index: number;
}

const TWINKLE = 300;

/** The sign of a buff, which twinkles in its last minute. A press tells more. */
export class EscortBuffBox extends ListCell<BuffEntry, { imgBuff: EditorImg }> {
  private _twinkles = false;

  protected override prepare(): void {
    this.on("click", this, () => SysRef.escortBuff.openMe());
  }

  protected override render({ tpl, data, index }: BuffEntry): void {
    this.parts.imgBuff.resID = tpl.buffRes;
    // The cell may have shown another buff before; its countdown and twinkling must end even when
    // the new one has already run out and render returns early.
    stopCountDown(this);
    this.twinkle(false);
    if (data.endtick <= world.data.srvSysSec) return;
    countDown(this, data.endtick, left => {
      SysRef.escortBuff.showLeft(index, formatDuration(left, "[hh]:[mm]:[ss]"));
      // With 60 seconds left it twinkles, with 61 not yet, and at 0 it stops.
      this.twinkle(left > 0 && left <= inSeconds.minute);
    });
  }

  private twinkle(on: boolean): void {
    const { imgBuff } = this.parts;
    // Ticks repeat the same value, and without this check each would start another tween.
    if (on === this._twinkles) return;
    this._twinkles = on;
    if (on) return YYTween.to<Container>(imgBuff, { alpha: 0 }, TWINKLE);
    // The tween can stop at any alpha, so the icon is made opaque again afterwards.
    Tween.clearAll(imgBuff);
    imgBuff.alpha = 1;
  }
}
