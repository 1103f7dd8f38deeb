import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { single } from "#sys/Managers/Others/single";
import { zhanlidonghuaUI } from "#ui/zhanlidonghuaUI";
import { ManagerBase } from "../ManagerBase";

/** How long the number counts, and how long the gain rises after that. */
const COUNT = 600;
const STEP = 30;
const STAY = 1000;
const FADE = 300;
/** How far the gain rises. */
const RISE = 40;
/** What the background is wider than the texts. */
const MARGIN = 100;

/** Shows for a moment how combat power has grown: the number counts up, and the gain rises beside it. */
export class CPChangeTip extends ManagerBase<zhanlidonghuaUI> {
  private _old = 0;
  private _new = 0;
  private _start = 0;
  /** Where the gain comes to rest. */
  private _restY = 0;

  static readonly getMe = single(() => create(CPChangeTip, zhanlidonghuaUI));

  /** Shows a change; one that is on show begins anew. */
  showCPChange(before: number, now: number): void {
    this._old = before;
    this._new = now;
    this.openMe();
  }

  override initPanel(): void {
    const { boxAddCP, labCurCP, labAddCP } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: ACGRender.myAlert });
    this._ui.mouseEnabled = false;
    this._restY = boxAddCP.y;
    for (const label of [labCurCP, labAddCP]) label.on("loaded", this, this.place);
  }

  override afterOpen(): void {
    const { boxAddCP, labCurCP, labAddCP } = this._ui;
    this._start = timer.now;
    labCurCP.text = this._old;
    labAddCP.text = `+${this._new - this._old}`;
    this._ui.alpha = 1;
    boxAddCP.visible = false;
    boxAddCP.y = this._restY + RISE;
    this.place();
    Tween.clearAll(this._ui);
    timer.loop(STEP, this, this.count);
    Tween.to<Container>(boxAddCP, { y: this._restY }, COUNT, { delay: COUNT, owner: this, done: this.fade });
  }

  /** Puts the texts into the middle, with room for the number at the end. The font may come while they show. */
  private place(): void {
    const { imgBg, labCurCP, boxAddCP, labAddCP, width } = this._ui;
    const { text } = labCurCP;
    labCurCP.text = this._new;
    const number = labCurCP.textWidth;
    const texts = number + labAddCP.textWidth;
    labCurCP.text = text;
    labCurCP.x = (width - texts) / 2;
    boxAddCP.x = labCurCP.x + number;
    imgBg.width = texts + MARGIN;
    imgBg.x = (width - imgBg.width) / 2;
  }

  private count(): void {
    const { labCurCP, boxAddCP } = this._ui;
    const share = Math.min(1, (timer.now - this._start) / COUNT);
    labCurCP.text = this._old + Math.floor((this._new - this._old) * share);
    if (share < 1) return;
    timer.clear(this, this.count);
    boxAddCP.visible = true;
  }

  private fade(): void {
    Tween.to<Container>(this._ui, { alpha: 0 }, FADE, { delay: STAY, owner: this, done: this.closeMe });
  }
}
