/*
 * Lets the player move two quality limits, one for collecting and one for selling, that live in
 * SysRef.divineManager and not here. Opening draws both limits, and a click changes them there and
 * draws again.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { zhanbushezhiUI } from "#ui/zhanbushezhiUI";
import { QualityType } from "../../item/QualityType";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** Which qualities are collected with all others, and which are sold. */
export class DivineSettingTip extends ManagerBase<zhanbushezhiUI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(DivineSettingTip, zhanbushezhiUI));

  override afterOpen(): void {
    const { labGet, btnLeft1, btnRight1, labSell, btnLeft2, btnRight2 } = this._ui;
    const { autoGet, autoSell } = SysRef.divineManager;
    showQuality(autoGet, "及以上", labGet, btnLeft1, btnRight1);
    showQuality(autoSell, "及以下", labSell, btnLeft2, btnRight2);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLeft1, btnRight1, btnLeft2, btnRight2 } = this._ui;
    // A comparison counts as 1 or 0, so the right button adds 1, the left one takes 1 away, and a
    // click elsewhere adds 0.
    SysRef.divineManager.autoGet += Number(target === btnRight1) - Number(target === btnLeft1);
    SysRef.divineManager.autoSell += Number(target === btnRight2) - Number(target === btnLeft2);
    this.afterOpen();
  }
}

function showQuality(quality: number, words: string, label: Label, less: Container, more: Container): void {
  label.text = QualityType.getName2(quality) + words;
  label.color = QualityType.getColor(quality);
  // At 0 and at QualityType.Max the button that would go further is hidden; mouse_click itself
  // checks no limit.
  less.visible = quality > 0;
  more.visible = quality < QualityType.Max;
}
