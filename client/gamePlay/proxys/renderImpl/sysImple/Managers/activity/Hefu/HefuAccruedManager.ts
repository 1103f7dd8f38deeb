/*
 * Shows the merge points against the next target and announces each gain. CountPage does the work;
 * this class gives it the controls, the window that lists all rewards, and the number to compare
 * with the targets.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { hefuzi1UI } from "#ui/hefuzi1UI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { type CountControls, CountPage } from "../CountPage";
import { HefuActGift } from "./HefuActGift";
import { HefuCmd } from "./HefuCmd";

/** The player's merge points, and the next of the rewards that they bring. */
export class HefuAccruedManager extends CountPage<hefuzi1UI> {
  constructor(...place: TabPlace) {
    super(hefuzi1UI, "hefuzi1", "", true, place);
  }

  protected override get tellsEnd(): boolean {
    return true;
  }

  /** The new amount comes with the details. */
  protected override readonly hears = hearing({
    [HefuCmd.MSG_HEFU]: ({ points }) => {
      // Without new points, or with zero, there is no message.
      if (points) SendMsgTools.message(`获得${points}合服积分`);
    },
  });

  protected override get controls(): CountControls {
    const { htmlActivity, progBar, listPrevRwd, btnLibao, imgTipRwd } = this._ui;
    return { desc: htmlActivity, bar: progBar, rewards: listPrevRwd, all: btnLibao, dot: imgTipRwd };
  }

  protected override get list(): HefuActGift {
    return HefuActGift.getMe();
  }

  /** The points. */
  get smNum(): number {
    // The points are in the first entry of the details' `infos`; while there is none they count as
    // 0.
    return this._info.infos?.[0]?.oavalue ?? 0;
  }

  protected override showCount(count: number, total: number): void {
    // The count isn't cut to the total: 370 points before an unclaimed target of 300 read
    // "370/300".
    this._ui.labJifen.text = `${count}/${total}`;
  }
}
