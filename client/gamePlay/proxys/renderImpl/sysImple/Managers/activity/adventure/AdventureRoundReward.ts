/*
 * Lists the lap rewards in a window over the board, filled when it opens and again with each
 * answer from the server.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { create } from "#engine/create";
import { maoxianzi3UI } from "#ui/maoxianzi3UI";
import { single } from "../../Others/single";
import { BoardWindow } from "./BoardWindow";

/** The rewards for laps. */
export class AdventureRoundReward extends BoardWindow<maoxianzi3UI> {
  static readonly getMe = single(() => create(AdventureRoundReward, maoxianzi3UI));

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRounds, this._ui.imgTipNext);
  }

  override refreshPanel(): void {
    // The rows hold only what the table says; the cells read laps and claims from the board as
    // they render.
    this._ui.listRounds.array = TplTable.getTbl("mydb_qimiaoquanshu_tbl").getTplUnits();
  }
}
