/*
 * Lists the board's events from their table, with one entry for each picture. The list is built
 * anew at each refresh, and a sign shows when it can be scrolled further.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { maoxianzi5UI } from "#ui/maoxianzi5UI";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";

/** All that can happen on the board, each sign once. */
export class AdventureEventManager extends BoardWindow<maoxianzi5UI> {
  static readonly getMe = single(() => create(AdventureEventManager, maoxianzi5UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listEvents, this._ui.imgTipNext);
  }

  override refreshPanel(): void {
    const rows = TplTable.getTbl("mydb_qimiaoshijian_tbl").getTplUnits();
    // Rows with the picture "0" are left out. If rows share a picture, the map keeps the place of
    // the first but the content of the last: pictures a, b, a give the third row, then the second.
    const signs = new Map(rows.filter(({ img }) => img !== "0").map(row => [row.img, row]));
    this._ui.listEvents.array = [...signs.values()];
  }
}
