import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../../../arena/showStamp";
import { CardTool } from "../../../card/cardBase/CardTool";
import { CardFormatType } from "../../../card/format/CardFormatType";
import { CardCamp } from "../../../card/type/CardCamp";
import { showBasePicture } from "../../../grid/basePicture";
import { ListCell } from "../../../Others/ListCell";
import type { SideData } from "../matches";

interface Parts {
  card: List;
  /** The word of the formation array. */
  zhenfa: Picture;
  /** How the match has ended for this side. */
  state: Picture;
  name: Label;
  cp: Label;
}

const UNDECIDED = 2;

/** One side of a match with its heroes; without one, the other has nobody to meet. */
export class RaceBox extends ListCell<SideData, Parts> {
  /** The positions in the order of the cells. */
  fmts: readonly number[] = CardFormatType.FMTS;

  protected override prepare(): void {
    this.mouseEnabled = false;
  }

  protected override showData(side: SideData | undefined): void {
    const { parts } = this;
    parts.card.array = this.fmts.map(position => {
      const { itemid, itemcount } = side?.card[position] ?? {};
      return itemid && itemcount ? CardTool.genCard(itemid, itemcount) : { hide: true };
    });
    parts.cp.text = `战力：${side?.cp ?? 0}`;
    parts.name.text = side ? SysRef.othersManager.getPlatformName(side.name) : "轮空";
    parts.zhenfa.skin = side ? CardCamp.getWordRes(side.zhenfatype) : "";
    if (!side) showStamp(parts.state, false);
    else if (side.win < 0 || side.win === UNDECIDED) showBasePicture(parts.state, "");
    else showStamp(parts.state, side.win === side.side);
  }
}
