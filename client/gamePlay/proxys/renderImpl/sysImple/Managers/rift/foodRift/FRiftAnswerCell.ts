/*
 * Writes one answer into its cell and marks it as right or wrong once the question panel says that
 * the result may be seen.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { FRiftQuestPanel } from "./FRiftQuestPanel";
import type { ChoiceRow } from "./FRiftTaskTpl";

/** An answer to a question. */
export class FRiftAnswerCell extends ListCell<
  ChoiceRow,
  { imgRight: Container; imgWrong: Container; labAnswer: Label }
> {
  protected override render({ answer, right }: ChoiceRow): void {
    const { imgRight, imgWrong, labAnswer } = this.parts;
    // Read anew at each render, so the cells have to be rendered again after showRst changes.
    const { showRst } = FRiftQuestPanel.getMe();
    labAnswer.text = answer;
    // While showRst is off both marks stay hidden; afterwards exactly one shows, with 0 for wrong
    // and any other number for right.
    imgRight.visible = showRst && right !== 0;
    imgWrong.visible = showRst && right === 0;
  }
}
