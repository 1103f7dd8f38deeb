import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { create } from "#engine/create";
import { dreamlandzi1UI } from "#ui/dreamlandzi1UI";
import { single } from "../../Others/single";
import { choicesOf } from "./choices";
import { DreamPanel } from "./DreamPanel";
import type { ChoiceRow } from "./FRiftTaskTpl";
import { FRiftTaskType } from "./FRiftTaskType";
import { fitBubble, speak } from "./speak";
import { takeEvent } from "./takeEvent";

/** Somebody on the way, and what the player can do about him. */
export class FRiftMythEventPanel extends DreamPanel<dreamlandzi1UI> {
  private _subID = 0;
  private _eventIndex = 0;
  private _group = 0;

  static readonly getMe = single(() => create(FRiftMythEventPanel, dreamlandzi1UI, undefined, "dreamland.json"));

  /** Shows whom one meets in the area of a guard. */
  showEvent(guard: number, index: number, group: number): void {
    Object.assign(this, { _subID: guard, _eventIndex: index, _group: group });
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { labQuest, listAction } = this._ui;
    labQuest.lineHeight = 30;
    listAction.selectHandler = index => {
      const action = listAction.array[index] as ChoiceRow | undefined;
      if (action) this.choose(action);
    };
  }

  override afterOpen(): void {
    const { imgContent, labQuest, listAction } = this._ui;
    const actions = choicesOf(FRiftTaskType.MYTH_EVENT, this._group);
    const story = actions[0]?.quest;
    fitBubble(imgContent, labQuest, story ?? "");
    speak(imgContent, labQuest, story);
    listAction.array = actions;
  }

  private choose({ index, tipMsg }: ChoiceRow): void {
    if (tipMsg !== "0") SendMsgTools.message(tipMsg);
    takeEvent(this._subID, this._eventIndex, index);
    // what can't be paid can be chosen again
    this._ui.listAction.selectedIndex = -1;
  }

  /** What waited there was taken: there is nothing left to choose. */
  handleTaken(guard: number, index: number): void {
    if (guard === this._subID && index === this._eventIndex) this.closeMe();
  }

  override afterClose(): void {
    this._ui.listAction.selectedIndex = -1;
  }
}
