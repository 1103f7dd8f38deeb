import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { IconBox } from "../Others/runtime/IconBox";

/** An item, or as little as its id, and an amount that the cell tells by itself. */
export type CellItem = ItemInfo & {
  type?: number;
  value?: number;
  /** The player has it already. */
  got?: boolean;
};

interface Parts {
  imgIcon: Container;
  labCnt: Label;
  /** Behind the amount. */
  imgBG: Container;
  imgGot: Container;
}

const MARGIN = 10;

/** A reward with its amount in short, and a mark once the player has it. */
export class ItemCell extends IconBox<CellItem, Parts> {
  protected override render(item: CellItem): void {
    if (!item.baseInfo) QueryTools.readItemTemplate(Object.assign(item, { dwBaseId: item.type, dwCount: 1 }));
    const { imgIcon, labCnt, imgBG, imgGot } = this.parts;
    this.checkRemove(imgIcon);
    labCnt.text = item.value === undefined ? "" : StrTools.getCurrencyStr(item.value);
    imgBG.visible = item.value !== undefined;
    imgBG.width = labCnt.textWidth + MARGIN;
    imgGot.visible = Boolean(item.got);
  }
}
