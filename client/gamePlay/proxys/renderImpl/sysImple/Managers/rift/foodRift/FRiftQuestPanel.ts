/*
 * Shows a question with its answers and sends the chosen one. `showQuest` stores where the
 * question waits and opens the panel, `afterOpen` loads the rows of the group, and `choose` marks
 * the answers and passes the choice to `takeEvent`.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { create } from "#engine/create";
import { dreamlandziUI } from "#ui/dreamlandziUI";
import { single } from "../../Others/single";
import { choicesOf } from "./choices";
import { DreamPanel } from "./DreamPanel";
import type { ChoiceRow } from "./FRiftTaskTpl";
import { FRiftTaskType } from "./FRiftTaskType";
import { fitBubble, speak } from "./speak";
import { takeEvent } from "./takeEvent";

/** A question. All answers show what they are worth as soon as one was chosen. */
export class FRiftQuestPanel extends DreamPanel<dreamlandziUI> {
  private _subID = 0;
  private _eventIndex = 0;
  private _group = 0;
  private _showRst = false;

  static readonly getMe = single(() => create(FRiftQuestPanel, dreamlandziUI, undefined, "dreamland.json"));

  /** Whether the right and the wrong answers are marked. */
  get showRst(): boolean {
    return this._showRst;
  }

  /** Asks a question that waits in the area of a guard. */
  showQuest(guard: number, index: number, group: number): void {
    Object.assign(this, { _subID: guard, _eventIndex: index, _group: group });
    // Cleared before opening, so that a new question doesn't start with its answers marked.
    this._showRst = false;
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    const { labQuest, listAnswers } = this._ui;
    labQuest.lineHeight = 26;
    listAnswers.selectHandler = index => {
      // The -1 set on closing finds no row, so it chooses nothing.
      const answer = listAnswers.array[index] as ChoiceRow | undefined;
      if (answer) this.choose(answer);
    };
  }

  override afterOpen(): void {
    const { imgContent, labQuest, listAnswers } = this._ui;
    const answers = choicesOf(FRiftTaskType.QUESTION, this._group);
    // The question's text is read from the first answer's row; a group without rows gives an empty
    // bubble.
    const question = answers[0]?.quest;
    fitBubble(imgContent, labQuest, question ?? "");
    speak(imgContent, labQuest, question);
    listAnswers.array = answers;
  }

  private choose({ index, tipMsg }: ChoiceRow): void {
    this._showRst = true;
    // The rows themselves haven't changed, so the list must be told to draw again with `showRst`
    // now true.
    this._ui.listAnswers.refresh();
    if (tipMsg !== "0") SendMsgTools.message(tipMsg);
    takeEvent(this._subID, this._eventIndex, index);
  }

  override afterClose(): void {
    this._ui.listAnswers.selectedIndex = -1;
  }
}
