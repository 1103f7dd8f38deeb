import { world } from "#client/game/acg/logic/world";
import { inMs } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";

/** The bubble of the home screen: it shows the first picture of its table whose time it is. */
export class RewardBubble {
  private readonly _rewardTpls = TplTable.getTbl("mydb_kaoshangqipao_tbl").getTplUnits();

  constructor(private readonly _picture: Picture) {}

  /** Looks what is to be shown now; it looks again by itself when that time is over. */
  checkReward(): void {
    const now = world.data.srvSysSec;
    const row = this._rewardTpls.find(({ open, close }) => open <= now && now < close);
    this._picture.skin = row && getFullResUrl("uiAtlasClip", "zhujieperson", row.res);
    timer.clear(this, this.checkReward);
    if (row) timer.once((row.close - now) * inMs.second, this, this.checkReward);
  }
}
