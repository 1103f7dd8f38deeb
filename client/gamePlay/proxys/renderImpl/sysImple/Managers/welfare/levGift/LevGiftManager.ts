/*
 * Shows the level gifts as an activity under the welfare window. The base class supplies the
 * activity's rows and its state; renderPanel joins the two into the gifts that the cells draw, and
 * checkTip decides from the same bits whether the tab calls the player. The time that is left is
 * written by loopTimer, in a pattern that gets finer as the end comes near.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { shengjiyouliUI } from "#ui/shengjiyouliUI";
import type { ActFrameManager } from "../../activity/ActFrameManager";
import { ActivityImpl } from "../../activity/ActivityImpl";
import { ActivityType } from "../../activity/ActivityType";
import { hasBit } from "../../activity/details";
import type { ColorfulLab } from "../../Others/runtime/ColorfulLab";
import { WelfareActType } from "../WelfareActType";
import "../WelfareManager";
import type { LevelGift } from "./LevGiftCell";

const { day, hour, minute } = inSeconds;

/**
 * Takes seconds. The bounds are strict, so exactly one day still gets the pattern of hours and
 * minutes. 90 gets minutes and seconds, and 45 seconds alone.
 */
const formatOf = (left: number): string =>
  left > day ? "[day]天[hh]小时" : left > hour ? "[hh]小时[mm]分" : left > minute ? "[mm]分[ss]秒" : "[s]秒";

/** Gifts for levels, each in a few copies for the whole server. */
export class LevGiftManager extends ActivityImpl<shengjiyouliUI> {
  constructor() {
    super(shengjiyouliUI);
  }

  override get MAIN_TYPE(): number {
    return ActivityType.WELFARE;
  }
  override get SUB_TYPE(): number {
    return WelfareActType.LEV_GIFT;
  }
  override get Master(): ActFrameManager {
    return SysRef.welfareManager;
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRwds, this._ui.imgMore);
  }

  protected override renderPanel(): void {
    const { infos, canAwardBit, awardedBit } = this._info;
    // Rows and server state are matched by subID. A row of which the server has told nothing gets
    // 0 copies, which keeps its cell from offering a claim.
    const gifts = this._subTpls.map(
      (tpl): LevelGift => ({
        tpl,
        val: infos.find(({ subid }) => subid === tpl.subID)?.oavalue ?? 0,
        canGet: hasBit(canAwardBit, tpl),
        hasGet: hasBit(awardedBit, tpl),
      }),
    );
    // Claimed gifts come last, and before them those within reach precede the others. With subIDs
    // 1 to 8, the first three within reach and 1 claimed, the order is 2, 3, 4, 5, 6, 7, 8, 1.
    this._ui.listRwds.array = gifts.sort(
      (a, b) => Number(a.hasGet) - Number(b.hasGet) || Number(b.canGet) - Number(a.canGet) || a.tpl.subID - b.tpl.subID,
    );
  }

  override checkTip(): void {
    const { canAwardBit, awardedBit } = this._info;
    // True if some gift is within reach and not yet claimed: 0b0111 with 0b0001 claimed leaves
    // 0b0110, while 0b0001 with 0b0001 leaves 0.
    this.showTip((canAwardBit & ~awardedBit) !== 0);
  }

  // ---- the time that is left

  protected override get timeLabel(): ColorfulLab {
    return this._ui.labTime;
  }

  protected override loopTimer(left: number): void {
    const { labTime } = this._ui;
    // Turns false when an hour or less is left.
    labTime.state = left > hour;
    labTime.text = left ? formatDuration(left, formatOf(left)) : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnSP) SysRef.spMallManager.openMe();
  }
}

provideManager("levGiftManager", LevGiftManager);
