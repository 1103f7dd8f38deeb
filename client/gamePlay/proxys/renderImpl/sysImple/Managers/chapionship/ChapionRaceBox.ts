import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../arena/showStamp";
import { CardCamp } from "../card/type/CardCamp";
import { ListCell } from "../Others/ListCell";
import { type RaceSide, UNDECIDED } from "./raceSides";

interface Parts {
  card: List;
  /** The sign of the formation array. */
  zhenfa: Picture;
  /** How the match has ended for this side. */
  state: Picture;
  name: Label;
  cp: Label;
}

/** One side of a match with its heroes. */
export class ChapionRaceBox extends ListCell<RaceSide, Parts> {
  protected override render({ name, cp, zhenfatype, side, win }: RaceSide): void {
    const { parts } = this;
    parts.name.text = SysRef.othersManager.getPlatformName(name);
    parts.cp.text = `战力：${cp}`;
    parts.zhenfa.skin = CardCamp.getWordRes(zhenfatype);
    if (win === UNDECIDED) parts.state.skin = "";
    else showStamp(parts.state, win === side);
  }
}
