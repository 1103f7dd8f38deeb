/*
 * Shows the items of an offering under one of two questions, and hands the offering's ids to the
 * sacrifice manager when the player agrees.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yingxiongshendian2UI } from "#ui/yingxiongshendian2UI";
import { showInTray } from "../card/returnItems";
import { StringTpl } from "../Others/tpl/StringTpl";
import { TipsBase } from "../tips/TipsBase";
import type { Offering } from "./BackPrevTip1";

const questions = { chosen: 1140, all: 1141 };

/** Asks before heroes are sacrificed, and tells what they leave. */
export class BackPrevTip2 extends TipsBase<yingxiongshendian2UI, Offering> {
  static readonly getMe = single(() => create(BackPrevTip2, yingxiongshendian2UI));

  override renderInfo(): void {
    const { items, all } = this._info;
    this._ui.labDesc.html = StringTpl.getTipStr(all ? questions.all : questions.chosen);
    showInTray(this._ui.listItems, items);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnCancel } = this._ui;
    // With a hero of five stars or more, reqBack asks once more before it sends anything; this tip
    // closes all the same.
    if (target === btnDone) SysRef.cardBackMan.reqBack(this._info.backs);
    if (target === btnDone || target === btnCancel) this.closeMe();
  }
}
