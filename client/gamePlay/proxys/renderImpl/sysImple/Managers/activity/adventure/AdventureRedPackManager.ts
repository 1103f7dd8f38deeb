/*
 * Shows a packet effect that loops until it is pressed, then asks the server to process the cell's
 * event, plays the opening and closes the window.
 */
import { create } from "#engine/create";
import { maoxianzi6UI } from "#ui/maoxianzi6UI";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";
import { board } from "./board";

const PACKET = "1128";

/** A red packet that somebody has lost. */
export class AdventureRedPackManager extends BoardWindow<maoxianzi6UI> {
  private _packet!: PrizeEffect;
  private _isOpened = false;

  static readonly getMe = single(() => create(AdventureRedPackManager, maoxianzi6UI));

  override beforeOpen(): boolean {
    return !board.here?.bprocess;
  }

  override initPanel(): void {
    this._packet = new PrizeEffect(this._ui.rootBox, PACKET);
  }

  override afterOpen(): void {
    this._isOpened = false;
    this._packet.open("show", () => this._packet.rest("loop"));
  }

  /** The packet is all there is to press. */
  override mouse_click(): void {
    if (this._isOpened) return;
    // Set before the request, so that more presses during the opening don't send it again. The
    // next afterOpen clears it.
    this._isOpened = true;
    board.process();
    // The looping effect is ended before the opening one starts.
    this._packet.finish();
    this._packet.open("open", () => this.closeMe());
  }

  override afterClose(): void {
    this._packet.finish();
  }
}
