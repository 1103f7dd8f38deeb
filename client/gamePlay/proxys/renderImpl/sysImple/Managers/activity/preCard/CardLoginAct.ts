/*
 * Fills seven boxes, one for each line of the activity, and says by two bit masks in `_info` which
 * rewards are ready and which were taken. The same masks decide the tab's dot, and a countdown
 * shows the time left. The `login` kind lets a tap on a ready box claim the reward.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDuration } from "#client/game/resource/format/times";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { leijidenglu2UI } from "#ui/leijidenglu2UI";
import { ItemTool } from "../../item/ItemTool";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit, timeLeft } from "../details";
import { colors, type DayReward, SIZE } from "./DayReward";

/** A reward for each day on which the player comes after the launch; the last one is the hero. */
export class CardLoginAct extends ActivityImpl<leijidenglu2UI> {
  constructor(...place: TabPlace) {
    super(leijidenglu2UI, "leijidenglu2", "leijidenglu.json", false, place);
  }

  protected override renderPanel(): void {
    const { box1, box2, box3, box4, box5, box6, box7 } = this._ui;
    for (const [index, box] of [box1, box2, box3, box4, box5, box6, box7].entries()) {
      // Box n takes line n, so the activity needs at least seven lines, in the order of the days.
      const tpl = this._subTpls[index];
      const hasGet = hasBit(this._info.awardedBit, tpl);
      // The bit for "can be claimed" isn't enough by itself: a reward that was taken must neither
      // glow nor be offered again.
      const tip = hasBit(this._info.canAwardBit, tpl) && !hasGet;
      const [item] = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
      box.dataSource = { tpl, item, number: index + 1, hasGet, tip, glows: tip, kind: "login" } satisfies DayReward;
    }
  }

  override checkTip(): void {
    // With `canAwardBit` 7 and `awardedBit` 3, 4 remains: one reward still waits, and the dot
    // shows.
    this.showTip((this._info.canAwardBit & ~this._info.awardedBit) !== 0);
  }

  protected override renderTime(): void {
    // When no time is left the label is emptied.
    countDown(this._ui.labTime, fromNow(timeLeft(this._info)), left =>
      left
        ? StrTools.getHtmlStr("剩余时间：", colors.text, SIZE) +
          StrTools.getHtmlStr(formatDuration(left), colors.time, SIZE)
        : "",
    );
  }
}
