import type { Label } from "#engine/text/Label";
import { FightSide, type Fought } from "./FightSide";
import { placeText } from "./placeText";

/** One side of a fight of the ladder, with its place after that. */
export class RoleInfoBox extends FightSide<Fought, { labRank: Label }> {
  protected override render(side: Fought): void {
    super.render(side);
    this.parts.labRank.text = `排名：${placeText(side.rank, "暂无")}`;
  }
}
