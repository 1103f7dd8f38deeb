import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zhuangbeichushouUI } from "#ui/zhuangbeichushouUI";
import { ItemType } from "../item/ItemType";
import { ManagerBase } from "../ManagerBase";
import { ItemSellPanel } from "./ItemSellPanel";

const PERIOD = 300_000;
const SETTING = "autosellconfig";
const NO_PRICE = "0";

/** The setting's bit for each box: qualities from green on, then stars from one on. */
const boxes = { cGreen: 0, cBlue: 1, cPurple: 2, cOrange: 3, cStar1: 10, cStar2: 11, cStar3: 12, cStar4: 13 };
const bits = Object.entries(boxes) as [keyof typeof boxes, number][];
const STAR = boxes.cStar1 - 1;
const all = bits.reduce((setting, [, bit]) => setting | (1 << bit), 0);
/** What stays ticked when the player clears all. */
const least = (1 << boxes.cGreen) | (1 << boxes.cStar1);

/** Which equipment is sold by itself, every five minutes: the player ticks qualities and stars. */
export class ItemSellSetPanel extends ManagerBase<zhuangbeichushouUI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(ItemSellSetPanel, zhuangbeichushouUI));

  override initManager(): void {
    timer.loop(PERIOD, this, this.getItems4Sell);
  }

  override afterOpen(): void {
    this.ticked = this.stored;
  }

  /** What is set on the server. */
  private get stored(): number {
    return SysRef.roleInfoManager?.getSetting(SETTING) ?? 0;
  }

  /** The boxes as a setting. */
  private get ticked(): number {
    return bits.reduce((setting, [box, bit]) => setting | (Number(this._ui[box].selected) << bit), 0);
  }
  private set ticked(setting: number) {
    for (const [box, bit] of bits) this._ui[box].selected = has(setting, bit);
  }

  /** Sells what the setting chooses; by hand, what the ticked boxes choose as well. */
  getItems4Sell(manual = false): void {
    const setting = manual ? this.stored | this.ticked : this.stored;
    const chosen = (world.data.bag.getItemsByType(ItemType.EQUIP) ?? []).filter(item => isChosen(item, setting));
    if (chosen.length) ItemSellPanel.getMe().sellItems(chosen.map(({ i64Id }) => i64Id));
    else if (manual) SendMsgTools.message("当前没有可出售装备");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { cAll, btnSave, btnSell } = this._ui;
    if (target === cAll) this.ticked = cAll.selected ? all : least;
    else if (target === btnSave) this.save();
    else if (target === btnSell) this.getItems4Sell(true);
  }

  private save(): void {
    if (SysRef.roleInfoManager?.changeSetting(SETTING, this.ticked)) SendMsgTools.message("保存成功");
  }
}

const has = (setting: number, bit: number): boolean => (setting & (1 << bit)) !== 0;

/** Both its quality and its stars must be set. What holds a gem or has no price stays. */
function isChosen({ baseInfo, equipInfo, gemTpl }: Item, setting: number): boolean {
  const canSell = !gemTpl && baseInfo.sellPrice !== NO_PRICE;
  return canSell && has(setting, baseInfo.quality) && has(setting, STAR + (equipInfo?.star ?? 0));
}
