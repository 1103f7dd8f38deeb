import { world } from "#client/game/acg/logic/world";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { firstFormat } from "../details";
import type { ComingActivity } from "./ActivityNoticeManager";

/** An activity that begins soon, and when. */
export class ActivityNoticeBox extends ListCell<ComingActivity, { imgBg: Image; labTickAct: Label }> {
  private readonly _timer = new TimerServer(TimerCountMode.COUNT_DOWN, true, "");

  protected override prepare(): void {
    this._timer.timerListener = left => this.showTime(left);
    this.on("undisplay", this, () => this._timer.stopCount());
  }

  protected override render({ tpl, begins }: ComingActivity): void {
    this.parts.imgBg.skin = getFullResUrl("uiCommon", tpl.picRes);
    // a list that is scrolled draws its cells anew, perhaps much later
    this._timer.startCount(Math.max(0, begins - world.data.srvSysSec * 1000));
  }

  private showTime(left: number): void {
    const { labTickAct } = this.parts;
    labTickAct.text = left > 0 ? TimerServer.formatByMiniSec(firstFormat(left), left, true) : "";
    if (left > 0) return;
    this._timer.stopCount();
    const { activityNotice } = SysRef;
    timer.callLater(activityNotice, activityNotice.refreshList);
  }
}
