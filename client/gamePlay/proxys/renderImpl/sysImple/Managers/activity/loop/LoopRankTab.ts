/*
 * Draws the prize for the player's own rank and the list of all prizes. The rank comes with the
 * activity's details in `_info`, the prize rows from `_subTpls`. Subclasses add their sub-type,
 * and another hub where needed.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SysRef } from "#sys/SysRef";
import { dianshichengjin2UI } from "#ui/dianshichengjin2UI";
import { showMedal } from "../../Others/runtime/medals";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityImpl } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { showPrize } from "./PointGoldRankBox";
import "../limit/LimitManager";

/** The base of windows with the prizes for the best of an event. They are activities of their own, without a tab. */
export abstract class LoopRankTab extends ActivityImpl<dianshichengjin2UI> {
  constructor() {
    super(dianshichengjin2UI, undefined, "", false);
  }

  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, this.Master);
    UITools.bindListScrollTip(this._ui.listRank, this._ui.imgArrow);
  }

  protected override renderPanel(): void {
    const { listRank, imgMyRank, labRank, listMyItem } = this._ui;
    const { rank } = this._info;
    // Both ends of a range count: a row from 4 to 10 fits rank 7, and 4 and 10 as well. An
    // unranked player, at -1, gets no row.
    const prize = this._subTpls.findLast(({ param1, param2 }) => param1 <= rank && rank <= param2);
    const hasMedal = showMedal(imgMyRank, rank);
    // A medal takes the place of the number. Only a negative rank reads as unranked; 0 is shown as
    // a number.
    labRank.text = hasMedal ? "" : rank < 0 ? "未上榜" : rank;
    listMyItem.visible = prize !== undefined;
    if (prize) showPrize(listMyItem, prize);
    listRank.array = this._subTpls.map(tpl => ({ tpl }));
  }
}
