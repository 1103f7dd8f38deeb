/*
 * Shows the leaders of a finished championship and the date of its start. showPanel stores both
 * before it opens the screen, because afterOpen fills the boxes and the date from those fields.
 */
import { formatDate } from "#client/game/resource/format/times";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship9UI } from "#ui/chapionship9UI";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { single } from "../Others/single";

type Entry = netData.pbClChartSingle;

/** The first three of a championship that is over. */
export class ChapionTopPanel extends ManagerBase<chapionship9UI> {
  protected override readonly keepsOthers = true;

  private _first: readonly Entry[] = [];
  private _start = 0;

  static readonly getMe = single(() => create(ChapionTopPanel, chapionship9UI));

  /**
   * Gives false without opening when the championship isn't available to the player; the data is
   * stored all the same.
   */
  showPanel(first: readonly Entry[], start: number): boolean {
    this._first = first;
    this._start = start;
    return SysRef.funcopenManager.sysAvailable(FunID.CHAPIONSHIP) && this.openMe();
  }

  override afterOpen(): void {
    const { box0, box1, box2, labTime } = this._ui;
    [box0, box1, box2].forEach((box, place) => {
      // With fewer than three leaders the remaining boxes get undefined, which clears what they
      // showed before.
      box.dataSource = this._first[place];
    });
    labTime.text = formatDate(this._start);
  }
}
