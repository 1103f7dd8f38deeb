/*
 * Shows the weekend's period and one chest for each row of the activity's sub-templates. The rows
 * and the activity's times and award bits are inherited; renderPanel turns them into DayChest
 * records, and the list's cells draw those. Nothing is kept between two renderings, so a later one
 * works out anew which days are over.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { dayAfter, formatDate, inSeconds } from "#client/game/resource/format/times";
import { xianshizi10UI } from "#ui/xianshizi10UI";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { hasBit } from "../details";
import type { DayChest } from "./WeekendwelfareCell";

/** A chest for each day of the weekend. Whoever doesn't come misses his. */
export class LimitWeekwelfare extends ActivityImpl<xianshizi10UI> {
  constructor(...place: TabPlace) {
    super(xianshizi10UI, "fuli", "fuli.json", false, place);
  }

  protected override renderPanel(): void {
    const { descript, Labtimes, listItems } = this._ui;
    const { begintime } = this._info;
    descript.html = StrTools.formatHTML(this._mainTpl.desc);
    // The first day counts too: with a stayTime of 3 the offsets are 0 and 2, so the period ends
    // on the third day.
    const dates = [0, this._mainTpl.stayTime - 1].map(days =>
      formatDate(dayAfter(begintime, days), "[yy]年[momo]月[dd]日"),
    );
    Labtimes.text = dates.join(" — ");
    listItems.array = this.chests;
  }

  private get chests(): DayChest[] {
    const { awardedBit, canAwardBit, begintime } = this._info;
    // Rounding up numbers the days from 1: 30 hours after the start today is 2, so only the chest
    // with subID 1 is past.
    const today = Math.ceil((world.data.srvSysSec - begintime) / inSeconds.day);
    return this._subTpls.map(tpl => ({
      tpl,
      isPast: tpl.subID < today,
      canGet: hasBit(canAwardBit, tpl),
      hasGet: hasBit(awardedBit, tpl),
    }));
  }

  override checkTip(): void {
    this.showTip(this._info.canAwardBit > 0);
  }
}
