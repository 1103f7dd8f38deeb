/*
 * Shows a newly unlocked relic with the attributes of its first level and plays two motions in
 * turn. Rendering starts the opening motion and a timer of 2000 ms, after which the looping motion
 * takes its place. Closing removes the timer, so the second motion belongs to the showing that
 * started it.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { shenqijihuotishiUI } from "#ui/shenqijihuotishiUI";
import { TipsBase } from "../tips/TipsBase";
import { findRelic, levelRow } from "./relicRows";

const EFFECT = "shengxingchenggong";
/** How long the relic takes to come. */
const COMING = 2000;

/** A relic has been unlocked. */
export class RelicActedTip extends TipsBase<shenqijihuotishiUI, { index: number }> {
  private _effect?: SkeletonEffect;

  static readonly getMe = single(() =>
    create(RelicActedTip, shenqijihuotishiUI, "shenqijihuotishi", "shenqi.json", false),
  );

  override initPanel(): void {
    this._ui.zOrder = 10;
    UIStage.getInstance().setStagePosConfig(this._ui, { noShield: true });
    // RelicFashionActPanel uses the same layout the other way round, with the text and without the
    // attributes.
    this._ui.labDesc.visible = false;
  }

  override renderInfo(): void {
    const { boxRelic, listAttr } = this._ui;
    const { index } = this._info;
    boxRelic.dataSource = { tpl: findRelic(index) };
    // Each attribute is copied, so the flag isn't written into the table's row. Without a row for
    // level 1 the list is empty.
    listAttr.array = (levelRow(index, 1)?.attrs ?? []).map(attr => ({ ...attr, layout: false }));
    this.play("shenqi_open", false);
    timer.once(COMING, this, this.stay);
  }

  private stay(): void {
    if (this.isOpen) this.play("shenqi_loop", true);
  }

  private play(motion: string, loop: boolean): void {
    // Each motion is a new effect; without this the old one would stay in the box beside it.
    this._effect?.dispose();
    this._effect = ResGetTools.playSkEffect(this._ui.boxEff, EFFECT, motion, loop);
  }

  override mouse_click(): void {
    this.closeMe();
  }

  override afterClose(): void {
    timer.clear(this, this.stay);
  }
}
