/*
 * Shows a chest, what it may hold and whether the player has a key. showBox notes which chest is
 * meant and opens the panel; initPanel fills the list of rewards, and afterOpen refreshes the key
 * count and the spoken text. A tap on the button sends the request through takeEvent and leaves
 * the panel open for a moment before it closes itself.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { dreamlandzi2UI } from "#ui/dreamlandzi2UI";
import { ItemTool } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { choicesOf } from "./choices";
import { DreamPanel } from "./DreamPanel";
import { FRiftTaskType } from "./FRiftTaskType";
import { speak } from "./speak";
import { takeEvent } from "./takeEvent";

const STAY = 2000;

/** A chest that takes a key. */
export class FRiftBoxPanel extends DreamPanel<dreamlandzi2UI> {
  private _subID = 0;
  private _eventIndex = 0;

  static readonly getMe = single(() => create(FRiftBoxPanel, dreamlandzi2UI, undefined, "dreamland.json"));

  /** Shows a chest in the area of a guard. */
  showBox(guard: number, index: number): void {
    // Set before opening, because the later tap on the button reads both to say which chest is
    // taken.
    Object.assign(this, { _subID: guard, _eventIndex: index });
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { labQuest, listItems } = this._ui;
    labQuest.lineHeight = 30;
    listItems.array = choicesOf(FRiftTaskType.BOX).map(({ rwdInfo }) => ItemTool.splitAsItem(rwdInfo));
  }

  override afterOpen(): void {
    const { imgContent, labQuest, labKeyCnt } = this._ui;
    const { keyCnt } = SysRef.fRiftManager;
    labKeyCnt.text = `${keyCnt}/1`;
    // Red at 0 keys, dark from 1 upwards.
    labKeyCnt.color = keyCnt ? "#493333" : "#bc3131";
    speak(imgContent, labQuest, choicesOf(FRiftTaskType.BOX)[0]?.quest);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnOpen) return;
    takeEvent(this._subID, this._eventIndex);
    timer.once(STAY, this, this.closeMe);
  }

  override afterClose(): void {
    // When the panel is closed by other means within the 2000 ms, a timer left running would close
    // it again right after a quick reopening.
    timer.clear(this, this.closeMe);
  }
}
