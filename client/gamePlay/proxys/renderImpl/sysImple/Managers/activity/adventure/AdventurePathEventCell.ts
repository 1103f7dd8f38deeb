/*
 * Draws one cell of the board with its ground and event sign, and opens the event when the sign is
 * pressed under the figure. The page hands it new data with each render and sets isTaken as the
 * figure comes and goes.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import { ListCell } from "../../Others/ListCell";
import { board } from "./board";
import { openEvent } from "./openEvent";

const free = getFullResUrl("uiAtlasClip", "maoxian", "img_gezi1.png");
const taken = getFullResUrl("uiAtlasClip", "maoxian", "img_gezi2.png");

/** A cell of the board, with a sign of what happens there. */
export class AdventurePathEventCell extends ListCell<netData.pbFAEventDetail, { ground: Picture; event: EditorImg }> {
  protected override prepare(): void {
    this.parts.event.on("click", this, () => {
      if (this.dataSource === board.here) openEvent();
    });
  }

  /** The figure stands there. */
  set isTaken(value: boolean) {
    this.parts.ground.skin = value ? taken : free;
  }

  protected override render({ cellindex, eventtype, bprocess }: netData.pbFAEventDetail): void {
    const { event } = this.parts;
    event.visible = eventtype !== 0;
    event.gray = bprocess;
    // The picture is looked up by the cell's index, not by its event type; without a row it is
    // left empty.
    event.resID = TplTable.getTbl("mydb_qimiaoshijian_tbl").getTplInfo(cellindex)?.img ?? "";
  }
}
