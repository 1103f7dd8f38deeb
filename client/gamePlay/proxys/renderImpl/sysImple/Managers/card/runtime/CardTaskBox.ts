import type { Container } from "#engine/Container";
import { ListCell } from "../../Others/ListCell";
import { type StarTaskInfo, StarTaskPanel } from "../StarTaskPanel";

/** A star task on the hero's screen; a click shows it. */
export class CardTaskBox extends ListCell<StarTaskInfo, { imgBG: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.openTask);
  }

  protected override render({ com }: StarTaskInfo): void {
    this.parts.imgBG.gray = com;
  }

  private openTask(): void {
    if (this.dataSource) StarTaskPanel.getMe().showMe(this.dataSource);
  }
}
