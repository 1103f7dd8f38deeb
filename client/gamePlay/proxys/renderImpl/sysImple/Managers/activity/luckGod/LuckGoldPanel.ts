/*
 * Tells how many resets the player's recharges have earned and asks for a confirmation.
 * LuckGodManager hands in the numbers through showMe, which keeps them before opening, since
 * afterOpen reads them for its texts. The confirming button is locked for a short countdown at
 * each opening. A confirmed reset goes back to LuckGodManager as a request, and the window closes
 * without waiting for the answer.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { formatDuration } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { earnedResets } from "#client/gamePlay/rules/luckGod";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { tishi4UI } from "#ui/tishi4UI";
import { PageWindow } from "../PageWindow";

interface Resets {
  /** What has to be recharged for one, and what was. */
  readonly price: number;
  readonly charge: number;
  /** How many were used. */
  readonly count: number;
}

/** Ingots for a yuan. */
const YUAN = 10;
/** Nobody resets the event by accident. */
const PAUSE = 3;

const red = (text: string | number) => RTTool.cStr(text, "#bc3131");

/** Asks whether the event shall begin anew. */
export class LuckGoldPanel extends PageWindow<tishi4UI> {
  static readonly getMe = single(() => create(LuckGoldPanel));

  private _data!: Resets;

  constructor() {
    super(tishi4UI);
  }

  showMe(data: Resets): void {
    this._data = data;
    this.openMe();
  }

  override afterOpen(): void {
    const { htmlTip, htmlCnt, btnReset } = this._ui;
    const { price, charge, count } = this._data;
    const most = QueryTools.getConstant(constants.LUCK_GOD_RESETS);
    // The price only feeds the text above; what was earned comes from the rule, out of the
    // recharged sum and the cap.
    const left = earnedResets(charge, most) - count;
    // Both sums are kept in ingots and shown in yuan: a price of 5000 reads as 500.
    htmlTip.html = `活动期间充值满${red(price / YUAN)}元可获得${red(1)}次重置机会`;
    htmlCnt.html = `当前累计充值${red(charge / YUAN)}元，可重置${red(left)}次`;
    // Locked before the countdown starts. When that ends, the button opens only if fewer resets
    // were used than the cap allows.
    btnReset.disabled = true;
    countDown(
      btnReset,
      fromNow(PAUSE),
      seconds => (seconds ? formatDuration(seconds, "重置活动 [ss]s") : "重置活动"),
      () => void (btnReset.disabled = count >= most),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancel, btnReset } = this._ui;
    if (target === btnReset) SysRef.luckGod.reset();
    if (target === btnReset || target === btnCancel) this.closeMe();
  }
}
