/*
 * Lists the battles of one fight in the order of the message. openPanel keeps them before it opens
 * the panel, because afterOpen fills the list from the field.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { zudui5UI } from "#ui/zudui5UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

/** The battles of a fight that is over. */
export class TeamArenaRecordDetailPanel extends ManagerBase<zudui5UI> {
  protected override readonly keepsOthers = true;

  /**
   * Starts empty, so that afterOpen has an array for the list even before any message has come.
   */
  private _battles: readonly netData.stTeamRaceRecordDetail[] = [];

  static readonly getInstance = single(() => create(TeamArenaRecordDetailPanel, zudui5UI, "zudui5", "vedio.json"));

  openPanel({ infos }: netData.pbTeamRaceReturnRecordDetailData): void {
    this._battles = infos;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listVideo, this._ui.imgNext);
  }

  override afterOpen(): void {
    this._ui.listVideo.array = this._battles;
  }
}
