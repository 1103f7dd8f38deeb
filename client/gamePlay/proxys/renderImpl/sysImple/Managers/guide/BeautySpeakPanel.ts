/*
 * Shows a spoken line and keeps the earlier ones beneath it. A new line pushes the old one to the
 * front of the past lines; then either the open window is drawn afresh or opening it leads to the
 * same drawing. Each drawing lays out the current line first, since its height decides where the
 * past lines begin, and builds their cells anew from a pool.
 */
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { create } from "#engine/create";
import { Pool } from "#engine/Pool";
import { Tween } from "#engine/Tween";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhushouUI } from "#ui/zhushouUI";
import { ManagerBase } from "../ManagerBase";
import type { BeautySpeakCell } from "./BeautySpeakCell";

const POOL = "BeautySpeakCell";
const GAP = 10;
/** Below the text of the current line. */
const FOOT = 34;
const SLIDE = { current: 300, past: 200 };

/** What the assistant says: the current line above those before it. */
export class BeautySpeakPanel extends ManagerBase<zhushouUI> {
  private _words = "";
  /** The newest first. */
  private _pastWords: string[] = [];
  /** Where the current line rests. */
  private _restY = 0;

  static readonly getMe = single(() => create(BeautySpeakPanel));

  constructor() {
    super(zhushouUI);
  }

  speak(words: string): void {
    if (this._words) this._pastWords.unshift(this._words);
    this._words = words;
    if (this.isOpen) this.render();
    else this.openMe();
  }

  clearWords(): void {
    this._words = "";
    this._pastWords = [];
    // The window may not have been made yet; then there are no cells to take away.
    if (this._ui) this.clearPast();
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    this._restY = ui.boxCurWords.y;
    // The list only serves to make cells; they stand in a box of their own, where they can slide.
    ui.listPastWords.visible = false;
    ui.listPastWords.array = [];
    ui.boxInfo.clip = true;
    UIStage.getInstance().setStagePosConfig(ui, { uiStage: ACGRender.myAlert });
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const { labCurWords, imgCurWords, boxCurWords, boxPastWords } = this._ui;
    labCurWords.html = this._words;
    imgCurWords.height = labCurWords.textHeight + labCurWords.y + FOOT;
    boxCurWords.height = imgCurWords.y + imgCurWords.height;
    boxPastWords.y = this._restY + boxCurWords.height + GAP;
    // Starts above its resting place by its own height and slides down.
    boxCurWords.y = this._restY - boxCurWords.height;
    Tween.to(boxCurWords, { y: this._restY }, SLIDE.current);
    this.renderPast();
  }

  private renderPast(): void {
    const { boxPastWords, listPastWords } = this._ui;
    this.clearPast();
    let y = 0;
    for (const words of this._pastWords) {
      const cell = Pool.take<BeautySpeakCell>(POOL) ?? (listPastWords.makeCell() as BeautySpeakCell);
      // The words come first, for the cell's height follows from them: cells 60 and 80 high come
      // to rest at 0 and 70.
      cell.dataSource = words;
      boxPastWords.addChild(cell.pos(0, y - cell.height));
      Tween.to(cell, { y }, SLIDE.past);
      y += cell.height + GAP;
    }
  }

  private clearPast(): void {
    // A copy, because removing a cell changes the children.
    for (const cell of [...this._ui.boxPastWords.children]) {
      // A slide still running would go on moving the cell after the pool has handed it out again.
      Tween.clearAll(cell);
      Pool.put(POOL, cell.removeSelf());
    }
  }

  override mouse_click(): void {
    SysRef.guideManager.checkPassSpeakProg();
  }
}
