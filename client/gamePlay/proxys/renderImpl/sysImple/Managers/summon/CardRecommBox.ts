/*
 * Shows one recommended line-up as a cell that grows when its explanation opens. A tap doesn't
 * resize the cell directly: it hands the row's index and the measured height of the text to the
 * panel, which then calls expand on its boxes, so that opening one closes another.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "../Others/ListCell";
import { CardRecommTeamPanel } from "./CardRecommTeamPanel";

interface Parts {
  listCard: List;
  labName: Label;
  /** Opens and closes the explanation. */
  imgClick: Container;
  pContain: Container;
}

const [COLLAPSED, HEROES_AT, OFFSET] = [163, 40, 15];

/** A recommended line-up; its explanation opens between its name and its heroes. */
export class CardRecommBox extends ListCell<RowIn<"mydb_tuijianzhenrong_tbl">, Parts> {
  private get explanation(): HtmlText {
    return partsOf<{ htmlDesc: HtmlText }>(this.parts.pContain).htmlDesc;
  }

  protected override prepare(): void {
    this.parts.imgClick.on("click", this, () => {
      const { index, desc } = this.dataSource!;
      // The height is that of the text which render has set, so render must have run before a tap
      // counts.
      CardRecommTeamPanel.getInstance().refreshList(index, desc, this.explanation.textHeight);
    });
  }

  protected override render({ name, desc, card }: RowIn<"mydb_tuijianzhenrong_tbl">): void {
    const { labName, listCard } = this.parts;
    labName.text = name;
    listCard.array = card.split("|");
    this.explanation.html = StrTools.formatHTML(desc);
  }

  /** Makes room for an explanation of this height, or closes it. */
  expand(height?: number): void {
    const { imgClick, pContain, listCard } = this.parts;
    const more = height === undefined ? 0 : height + OFFSET;
    pContain.visible = height !== undefined;
    pContain.height = height ?? 0;
    imgClick.scaleY = height === undefined ? 1 : -1;
    // An explanation 100 high takes 115 more: the heroes move from 40 to 155, and the cell grows
    // from 163 to 278.
    listCard.y = HEROES_AT + more;
    this.height = COLLAPSED + more;
  }
}
