/*
 * Fills a list with the fates handed to open, and adds a looping light and a sound when the panel
 * opens. A subclass can extend renderInfo to put more beside the list.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SysRef } from "#sys/SysRef";
import type { gongxihuode1UI } from "#ui/gongxihuode1UI";
import { LastingEffect } from "../../Others/LastingEffect";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { TipsBase } from "../../tips/TipsBase";
import type { FateEntry } from "../fateEntry";

const LIGHT = "1031";
const IN_ROW = 5;
const CELL = 145;

/** The base of the panels that show what fates the player has got. */
export abstract class GotFates extends TipsBase<gongxihuode1UI, readonly FateEntry[]> {
  private readonly _light = new LastingEffect();

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listItems, this._ui.imgMore);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._light.play(this._ui.boxEff, LIGHT, "open", "loop");
    SysRef.soundCtrl.playEffectSound(EventSoundRes.ITEM_GOT);
  }

  override renderInfo(): void {
    const { listItems } = this._ui;
    const columns = Math.min(this._info.length, IN_ROW);
    // As wide as its columns and the gaps between them: 3 fates with a spaceX of 10 take 3 * 145 +
    // 2 * 10 = 455. From the fifth fate on the width stays the same.
    listItems.width = columns * CELL + (columns - 1) * listItems.spaceX;
    listItems.array = [...this._info];
  }
}
