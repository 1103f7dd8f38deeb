/*
 * Draws one event of the board as a list cell: its picture, its text and the items it may bring.
 * The scroll arrows are bound once in `prepare`, while `render` fills in the data of whichever
 * event the cell has to show.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { BoardCell } from "#client/gamePlay/rules/diceBoard";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

interface Parts {
  imgIcon: EditorImg;
  listDesc: List;
  txtDesc: Label;
  arrowLeft: Container;
  arrowRight: Container;
}

/** Something that can happen on the board. */
export class AdventureEventCell extends ListCell<BoardCell, Parts> {
  protected override prepare(): void {
    const { listDesc, arrowLeft, arrowRight } = this.parts;
    // The sign for what follows comes first, then the one for what lies before, so right stands
    // ahead of left.
    UITools.bindListScrollTip(listDesc, arrowRight, arrowLeft);
  }

  protected override render({ img, preview, desc }: BoardCell): void {
    const { imgIcon, listDesc, txtDesc } = this.parts;
    imgIcon.resID = img;
    // `preview` is a string in the table and has to be split into items before the list can show
    // it.
    listDesc.array = ItemTool.splitAsItems(preview);
    txtDesc.text = desc;
  }
}
