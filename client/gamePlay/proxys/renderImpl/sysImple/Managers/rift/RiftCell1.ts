import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell, partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { dotOf, type LockParts, prepareStar, showLock } from "./lock";
import type { RiftRow } from "./RiftTpl";

/** Two ways that share a cell. */
export interface RiftPair {
  left: RiftRow;
  right: RiftRow;
}

interface Parts extends LockParts {
  /** Holds the red dot. */
  imgBgLeft: IconApe;
  /** Holds the rewards of the right side. */
  imgBgRight: IconApe;
  labDesc: HtmlText;
  listItems: List;
}

const isPair = (entry: RiftRow | RiftPair): entry is RiftPair => "left" in entry;

/** A cell with one way or two, for hubs whose features belong together by twos. */
export class RiftCell1 extends ListCell<RiftRow | RiftPair, Parts> {
  private _shown?: RiftRow;

  protected override prepare(): void {
    const { imgBgLeft, imgBgRight } = this.parts;
    imgBgLeft.on("click", this, () => this.enter(this._shown));
    imgBgRight.on("click", this, () => {
      const entry = this.dataSource;
      if (entry && isPair(entry)) this.enter(entry.right);
    });
  }

  private enter(row?: RiftRow): void {
    if (row) GameAction.doAction(row.chosenAct);
  }

  protected override render(entry: RiftRow | RiftPair): void {
    const [left, right] = isPair(entry) ? [entry.left, entry.right] : [entry];
    if (left.funID !== this._shown?.funID) this.showWays(left, right);
    // a pair has no function of its own
    showLock(this, this.parts, right ? undefined : left.funID);
  }

  private showWays(left: RiftRow, right?: RiftRow): void {
    const { imgBgLeft, imgBgRight, labDesc, listItems, star } = this.parts;
    const { imgTip } = partsOf<{ imgTip: Container }>(imgBgLeft);
    const { listItems: listRight } = partsOf<{ listItems: List }>(imgBgRight);
    if (this._shown) RDBinder.releaseRD(imgTip, dotOf(this._shown));
    this._shown = left;
    RDBinder.bindRD(imgTip, dotOf(left));
    // a picture for one way is as wide as two
    imgBgLeft.resize2Text = true;
    imgBgLeft.resID = left.bgRes;
    imgBgRight.visible = right !== undefined;
    imgBgRight.resID = right?.bgRes;
    labDesc.html = "";
    listItems.array = ItemTool.splitAsItems(left.rwdList);
    listRight.array = ItemTool.splitAsItems(right?.rwdList);
    prepareStar(star, right ? undefined : left.funID);
  }
}
