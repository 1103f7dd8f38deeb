/*
 * Keeps a count that the server tells and supplies `CountPage` with what is particular to this
 * tab: the controls, the window of all rewards and the way the count is written. The count is
 * taken in even while the page is closed, but only an open page is drawn anew.
 */
import { huodongzi3UI } from "#ui/huodongzi3UI";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { type CountControls, CountPage } from "../CountPage";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { MainIdType } from "../MainIdType";
import { FestSmRwdPanel } from "./FestSmRwdPanel";

/** How often the player has called heroes during the event, and the next of the rewards for that. */
export class FestSummonAct extends CountPage<huodongzi3UI> {
  private _smNum = 0;

  constructor(...place: TabPlace) {
    super(huodongzi3UI, "huodongzi3", "", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_LOOPEVENT_INFO]: ({ info }) => {
      // A message without an entry for this event leaves the count as it was, instead of setting
      // it to zero.
      this._smNum = info.find(({ type }) => type === MainIdType.FEST_SUMMON)?.num ?? this._smNum;
      if (!this.isOpen || !this._mainTpl) return;
      this.renderPanel();
      this.checkTip();
    },
  });

  get smNum(): number {
    return this._smNum;
  }

  protected override get controls(): CountControls {
    const { htmlDesc, progRwd, listPrevRwd, btnRwdList, imgTipRwd } = this._ui;
    return { desc: htmlDesc, bar: progRwd, rewards: listPrevRwd, all: btnRwdList, dot: imgTipRwd };
  }

  protected override get list(): FestSmRwdPanel {
    return FestSmRwdPanel.getMe();
  }

  protected override showCount(count: number, total: number): void {
    this._ui.labCurNum.text = count;
    this._ui.labMaxNum.text = `/${total}`;
  }
}
