import { RewardBox } from "../../../reward/RewardBox";

/** A step of the pass of the match-3 event. */
export class MirrorZLCell extends RewardBox {
  protected override pressed(): void {
    if (this.dataSource!.isReached) super.pressed();
  }
}
