/*
 * Draws one announced activity as a picture with a countdown to its beginning. When the countdown
 * runs out, it has the manager rebuild the list, which drops what has begun.
 */
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { countDown } from "#sys/Managers/Others/countDown";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { leftText } from "../details";
import type { ComingActivity } from "./ActivityNoticeManager";

/** An activity that begins soon, and when. */
export class ActivityNoticeBox extends ListCell<ComingActivity, { imgBg: Image; labTickAct: Label }> {
  protected override render({ tpl, begins }: ComingActivity): void {
    const { activityNotice } = SysRef;
    const { imgBg, labTickAct } = this.parts;
    imgBg.skin = getFullResUrl("uiCommon", tpl.picRes);
    // The refresh is put off with callLater because refreshList refills the very list this cell
    // sits in while the countdown's callback is still running.
    countDown(
      labTickAct,
      begins,
      left => (left ? leftText(left) : ""),
      () => timer.callLater(activityNotice, activityNotice.refreshList),
    );
  }
}
