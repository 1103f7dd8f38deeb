import type { Label } from "#engine/text/Label";
import { KRTopPlayerCell, type TopPlayer } from "../../crossServer/kingsRoad/KRTopPlayerCell";
import { partsOf } from "../../Others/ListCell";

/** A place in the hall of champions; its own name stays, whoever stands there. */
export class Top3Cell extends KRTopPlayerCell {
  protected override showData(player: TopPlayer | undefined): void {
    super.showData(player);
    const { boxStage, labNoTip } = this.parts;
    const { labName } = partsOf<{ labName: Label }>(boxStage);
    labNoTip.visible = boxStage.visible = true;
    labName.text = player?.szName ?? "虚位以待";
  }
}
