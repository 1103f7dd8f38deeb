import { world } from "#client/game/acg/logic/world";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";

/** The bubble of the home screen: it shows the first picture of its table whose time it is. */
export class RewardBubble {
  private readonly _rewardTpls = TplTable.getTbl("mydb_kaoshangqipao_tbl").getTplUnits();
  private readonly _rewardTimer = new TimerServer(TimerCountMode.COUNT_DOWN, false, "");

  constructor(private readonly _picture: Picture) {
    this._rewardTimer.timerListener = left => {
      if (left <= 0) this.checkReward();
    };
  }

  /** Looks what is to be shown now; it looks again by itself when that time is over. */
  checkReward(): void {
    const now = world.data.srvSysSec;
    const row = this._rewardTpls.find(({ open, close }) => open <= now && now < close);
    this._picture.skin = row && getFullResUrl("uiAtlasClip", "zhujieperson", row.res);
    if (row) this._rewardTimer.startCount((row.close - now) * 1000);
    else this._rewardTimer.stopCount();
  }
}
