/*
 * Asks the server whether the named player can get roses, and sends the gift only after a positive
 * answer. A press on btnDone stores receiver and number in _gift, and handleValid takes them from
 * there when the answer comes. The receiver's id is typed, comes with the opening, or is set by a
 * friend's cell through setFriend.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { huodongzi101UI } from "#ui/huodongzi101UI";
import { hearing } from "../../../ManagerBase";
import { OthersCmd } from "../../../Others/OthersCmd";
import { CoinIcon } from "../../../shop/CoinIcon";
import { CountChooser } from "../../../tips/CountChooser";
import { TipsBase } from "../../../tips/TipsBase";
import { RoseCmd } from "./RoseCmd";
import { RosePalPanel } from "./RosePalPanel";
import { countRoses, roseItem } from "./roses";

const NOBODY = "玩家ID错误或受赠玩家等级不足60级";

/** Gives roses to somebody, whom the player names by his id or chooses among his friends. */
export class RoseUsePanel extends TipsBase<huodongzi101UI, { readonly dwOnlyId: number } | undefined> {
  static readonly getMe = single(() => create(RoseUsePanel, huodongzi101UI));

  private _chooser!: CountChooser;
  /** What is given as soon as the server has said that its receiver can get roses. */
  private _gift?: { targetonlyid: number; num: number };

  protected override readonly hears = hearing({ [OthersCmd.RET_VALID_GUID]: answer => this.handleValid(answer) });

  override initPanel(): void {
    const { sliderVal: slider, btnRec: less, btnAdd: more, icon2, inputWords } = this._ui;
    this._chooser = new CountChooser({ slider, less, more }, () => this.onSliderChange());
    CoinIcon.of(icon2).itemID = roseItem();
    // phones show digits
    inputWords.type = "number";
  }

  override renderInfo(): void {
    const held = countRoses();
    this._ui.inputWords.text = "";
    this._ui.labNumKey.text = held;
    // With no roses held the upper number is still 1, so the chooser isn't offered a range from 1
    // to 0.
    this._chooser.offer(1, Math.max(1, held), 1);
    if (this._info) this.setFriend(this._info.dwOnlyId);
    // The receiver given at the opening is used once; a later render leaves the field empty.
    this._info = undefined;
  }

  override afterClose(): void {
    // An answer that comes after the closing finds no gift and sends nothing.
    this._gift = undefined;
    RosePalPanel.getMe().closeMe();
  }

  setFriend(dwOnlyId: number): void {
    this._ui.inputWords.text = String(dwOnlyId);
  }

  private onSliderChange(): void {
    this._ui.labNum.text = `赠送数量：${countRoses()}/${this._chooser.count}`;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btn, btnDone } = this._ui;
    if (target === btn) RosePalPanel.getMe().openMe();
    if (target === btnDone) this.checkReceiver();
  }

  private checkReceiver(): void {
    const { text } = this._ui.inputWords;
    if (!text) return SendMsgTools.message("请输入玩家ID");
    // Leading digits are enough, so "12ab" gives 12. Text without them gives NaN, which the next
    // check refuses together with zero and negative numbers.
    const targetonlyid = Number.parseInt(text, 10);
    if (!Number.isSafeInteger(targetonlyid) || targetonlyid <= 0) return SendMsgTools.message(NOBODY);
    // The number is fixed here, so moving the slider while the answer is under way doesn't change
    // the gift.
    this._gift = { targetonlyid, num: this._chooser.count };
    this.sendRpcNotice(OthersCmd.REQ_VALID_GUID, { targetonlyid });
  }

  private handleValid({ rargetonlyid, hasplayer }: netData.pbCheckCrossHasPlayerRet): void {
    const gift = this._gift;
    // An answer about another id than the latest one asked for is ignored.
    if (!gift || gift.targetonlyid !== rargetonlyid) return;
    // Cleared before anything is sent, so a repeated answer can't give the roses twice.
    this._gift = undefined;
    if (!hasplayer) return SendMsgTools.message(NOBODY);
    this.sendRpcNotice(RoseCmd.REQ_USE_ROSE, gift);
    this.closeMe();
  }
}
