import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { dotOf, type LockParts, prepareStar, showLock } from "./lock";
import type { RiftRow } from "./RiftTpl";

interface Parts extends LockParts {
  imgBg: IconApe;
  labDesc: HtmlText;
  listItems: List;
  imgTip: Container;
}

/** Texts stand on a dark part of the picture. */
const PALE = "#fff5c2";

/** A way out of the rift hub: its picture, what waits there, and what is still missing to open it. */
export class RiftCell extends ListCell<RiftRow, Parts> {
  private _shown?: RiftRow;

  protected override render(row: RiftRow): void {
    if (row.funID !== this._shown?.funID) this.showWay(row);
    this.parts.labDesc.visible = showLock(this, this.parts, row.funID);
  }

  private showWay(row: RiftRow): void {
    const { imgBg, labDesc, listItems, imgTip, star } = this.parts;
    if (this._shown) RDBinder.releaseRD(imgTip, dotOf(this._shown));
    this._shown = row;
    RDBinder.bindRD(imgTip, dotOf(row));
    imgBg.resID = row.bgRes;
    labDesc.html = row.desc === "0" ? "" : StrTools.formatHTML(row.desc, PALE, 24);
    listItems.array = ItemTool.splitAsItems(row.rwdList);
    prepareStar(star, row.funID);
  }
}
