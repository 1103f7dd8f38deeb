/*
 * Turns the lines of an activity tab into gift days and hands them to a GiftDays, which works on
 * the tab's scene and calls back when a day is to be claimed or has been looked at. The GiftDays
 * is built in initPanel, so that has to run before afterOpen, renderPanel and checkTip, which all
 * use it.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Scene } from "#engine/scene/Scene";
import { ItemTool } from "../item/ItemTool";
import { ActivityImpl } from "./ActivityImpl";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { hasBit } from "./details";
import { type GiftDay, GiftDays, type GiftDaysScreen } from "./GiftDays";

interface Day extends GiftDay {
  readonly tpl: ActivityLine;
}

/** The base of tabs with a gift for each day, whose lines name in their second key what buys them. */
export abstract class GiftDaysPage<UI extends Scene & GiftDaysScreen> extends ActivityImpl<UI> {
  /**
   * Not set in the constructor, because it needs the scene in `_ui`.
   */
  private _days!: GiftDays<Day>;

  override initPanel(): void {
    super.initPanel();
    this._days = new GiftDays<Day>({
      screen: this._ui,
      claim: ({ tpl }) => ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID),
      // Looking at a day can put out its dot, so the tab's own dot is worked out again.
      seen: () => this.checkTip(),
    });
  }

  override afterOpen(): void {
    super.afterOpen();
    this._days.begin();
  }

  protected override renderPanel(): void {
    this._days.show(
      this._subTpls.map(tpl => ({
        tpl,
        number: tpl.subID,
        goods: tpl.param2,
        rewards: ItemTool.splitAsItems(tpl.rwd0, "|", ":"),
        canGet: hasBit(this._info.canAwardBit, tpl),
        hasGet: hasBit(this._info.awardedBit, tpl),
      })),
    );
  }

  override checkTip(): void {
    this.showTip(this._days.showDots());
  }
}
