/*
 * Draws the tab of one day from the RiseDay that RisePanel puts into its list. A closed day is
 * greyed but stays in the list, and RisePanel is what turns down its selection.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import { ListCell } from "../../Others/ListCell";

/** A day of the plan. */
export interface RiseDay {
  readonly tpl: ActivityRow;
  readonly open: boolean;
  /**
   * Writable, unlike the rest: RisePanel updates it after a claim and refreshes the list.
   */
  tip: boolean;
}

interface Parts {
  res: EditorImg;
  selectBox: EditorImg;
  imgTip: Container;
}

/** The tab of a day. */
export class RiseTabBox extends ListCell<RiseDay, Parts> {
  protected override render({ tpl, open, tip }: RiseDay): void {
    const { res, selectBox, imgTip } = this.parts;
    res.resID = tpl.btnRes;
    selectBox.resID = tpl.btnRes2;
    // A closed day shows no dot even if its tip is set.
    imgTip.visible = open && tip;
    this.gray = !open;
  }
}
