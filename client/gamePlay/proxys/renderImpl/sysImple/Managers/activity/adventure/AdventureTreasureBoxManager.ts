/*
 * Shows what a treasure box may hold and opens it on a press. The effect plays first, and only its
 * end asks the server to process the event; the answer then refreshes the window and keeps the
 * button disabled.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { maoxianzi1UI } from "#ui/maoxianzi1UI";
import { ItemTool } from "../../item/ItemTool";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";
import { board } from "./board";

const BOX = "1071";

/** A treasure box beside the way. */
export class AdventureTreasureBoxManager extends BoardWindow<maoxianzi1UI> {
  private _box!: PrizeEffect;

  static readonly getMe = single(() => create(AdventureTreasureBoxManager, maoxianzi1UI));

  override initPanel(): void {
    const { boxEffect, listReward, arrowLeft, arrowRight } = this._ui;
    this._box = new PrizeEffect(boxEffect, BOX);
    UITools.bindListScrollTip(listReward, arrowRight, arrowLeft);
  }

  override afterOpen(): void {
    this._box.rest();
    super.afterOpen();
  }

  override refreshPanel(): void {
    const { listReward, btnOpen } = this._ui;
    listReward.array = ItemTool.splitAsItems(board.row.preview);
    btnOpen.disabled = board.here?.bprocess === true;
  }

  override mouse_click({ target }: ClickEvent): void {
    // The disabled button isn't enough: a refresh during the effect enables it again while the
    // event is still unprocessed, so isOpening is checked too.
    if (target !== this._ui.btnOpen || this._box.isOpening) return;
    this._ui.btnOpen.disabled = true;
    this._box.open("open", () => {
      board.process();
      // The window may be closed by the time this runs, and then the box isn't put back to rest.
      if (this.isOpen) this._box.rest();
    });
  }

  /** Whoever doesn't wait until it is open has its things at once. */
  override afterClose(): void {
    this._box.finish();
  }
}
