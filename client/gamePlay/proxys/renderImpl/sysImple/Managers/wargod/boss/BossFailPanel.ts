/*
 * Shows the result of a lost fight: a title effect, a sound and the items that were gained all the
 * same. The items are stored by showMe before the panel opens, because afterOpen sizes and fills
 * the list from them. Closing stops the effect and lets the battlefield finish, if it is still
 * open. The buttons lead to the statistics of the last fight, back to the boss panel, or simply
 * out.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { boss3UI } from "#ui/boss3UI";
import type { CombatFieldBase } from "../../combat/CombatFieldBase";
import { CombatStatisticsPanel } from "../../combat/statistics/CombatStatisticsPanel";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import { ManagerBase } from "../../ManagerBase";
import { LastingEffect } from "../../Others/LastingEffect";
import { MapActType } from "../../Others/MapActType";
import { single } from "../../Others/single";
import { EventSoundRes } from "../../sound/EventSoundRes";

const ITEM_WIDTH = 106;

/** A defeat by Chiyou, which brings something all the same. */
export class BossFailPanel extends ManagerBase<boss3UI> {
  protected override readonly keepsOthers = true;

  private _items: readonly ItemInfo[] = [];
  private readonly _title = new LastingEffect();

  static readonly getMe = single(() => create(BossFailPanel, boss3UI));

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  showMe(items: readonly ItemInfo[] = []): void {
    this._items = items;
    this.openMe();
  }

  private get field(): CombatFieldBase | undefined {
    return SysRef.combatChlgManager.getFieldByType(MapActType.BOSS);
  }

  override afterOpen(): void {
    const { imgEff, listRwd } = this._ui;
    SendMsgTools.dropGains();
    SysRef.soundCtrl.playEffectSound(EventSoundRes.FAILED);
    this._title.play(imgEff, "1013", "texiao", "loop");
    // The list is made exactly as wide as its items and the gaps between them: three items with a
    // gap of 10 take 106 * 3 + 10 * 2 = 338. With no items the gaps count as 0, not -1, so the
    // width is 0.
    listRwd.width = ITEM_WIDTH * this._items.length + listRwd.spaceX * Math.max(0, this._items.length - 1);
    listRwd.array = this._items;
  }

  override afterClose(): void {
    this._title.clear();
    const { field } = this;
    if (field?.isOpen) field.checkCloseFieldRelative();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReturn, btnStatistics, btnSure } = this._ui;
    const record = this.field?.lastChlgInfo;
    // The statistics open only if the field still has a record of its last fight; this panel stays
    // open behind that choice.
    if (target === btnStatistics && record) CombatStatisticsPanel.getMe().showStatistics(record);
    if (target !== btnReturn && target !== btnSure) return;
    this.closeMe();
    // Both buttons close the panel, but only the return button goes on to the boss panel.
    if (target === btnReturn) found("BossPanel")?.getMe().openMe();
  }
}
