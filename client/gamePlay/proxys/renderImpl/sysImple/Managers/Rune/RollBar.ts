import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { essenceFor } from "#client/gamePlay/rules/stones";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import type { StoneItem } from "./stone";

/** What the screens on which stones are re-rolled have in common. */
export interface RollUI {
  btnRoll: Button;
  btnSave: Container;
  imgIconItem: Picture;
  labNumItem: Label;
  imgIconCoin: Picture;
  labNumCoin: Label;
  boxSuper: Container;
  proVal: ProgressBar;
  labPro: Label;
  boxTip: Container;
  labCnt: Label;
  labTip: Container;
  imgItem: Picture;
  labItem: Label;
  checkItem: CheckBox;
}

/** So many milliseconds lie between two rolls. */
const PAUSE = 1000;
const ENOUGH = "#493333";
const SHORT = "#bc3131";

const iconOf = (item: number): string => getFullResUrl("icon", CoinType.getItemIcon(item) ?? "");

const owned = (item: number): number => world.data.bag.getItemCountByBaseId(item);

function showOwned(label: Label, have: number, need: number): void {
  label.text = need ? `${StrTools.getCurrencyStr(have)}/${StrTools.getCurrencyStr(need)}` : "";
  label.color = have >= need ? ENOUGH : SHORT;
}

/** What a roll costs, how far the next great one is, and the item that brings one at once. */
export class RollBar {
  private _stone!: StoneItem;
  private _item = 0;
  private _coin = 0;
  private _select = false;
  private _cost: Parameters<RollBar["showCost"]> = [[], []];

  constructor(private readonly _ui: RollUI) {
    const { imgItem, imgIconCoin, imgIconItem, checkItem } = _ui;
    checkItem.toggles = false;
    checkItem.on("click", this, this.toggle);
    const showTip = (part: Container, item: () => number) =>
      part.on("click", this, (event: ClickEvent) => {
        event.stopPropagation();
        ItemTips.getIns().openId(item());
      });
    showTip(imgItem, () => this.great.type);
    showTip(imgIconItem, () => this._item);
    showTip(imgIconCoin, () => CoinType.getCoinItem(this._coin));
  }

  /** The item that makes a roll great is spent on the next one. */
  get select(): boolean {
    return this._select;
  }
  set select(value: boolean) {
    const { checkItem, labPro, boxTip, labTip } = this._ui;
    this._select = checkItem.selected = value;
    labPro.visible = boxTip.visible = !value;
    labTip.visible = value;
    this.showCount();
  }

  /** For another stone the item has to be chosen anew. */
  forget(): void {
    this._select = false;
  }

  private get great() {
    return readPairs(this._stone.tpl.superitem)[0] ?? { type: 0, value: 0 };
  }

  private toggle(): void {
    const { type, value } = this.great;
    const canUse = owned(type) >= value;
    if (!canUse) SendMsgTools.message("道具不足");
    this.select = canUse && !this._select;
  }

  show(stone: StoneItem): void {
    this._stone = stone;
    const { imgItem, labItem, checkItem } = this._ui;
    const { type, value } = this.great;
    for (const part of [imgItem, labItem, checkItem]) part.visible = type > 0;
    if (type) {
      imgItem.skin = iconOf(type);
      showOwned(labItem, owned(type), value);
    }
    this.select = this._select && type > 0 && owned(type) >= value;
  }

  private showCount(): void {
    const { lev, superCnt } = this._stone.tpl;
    this._ui.boxSuper.visible = Boolean(lev && superCnt);
    this.writeCount();
  }

  /** How many rolls of its tier count toward the next great one. */
  private writeCount(): void {
    const { labCnt, labPro, proVal } = this._ui;
    const { lev, superCnt } = this._stone.tpl;
    const count = SysRef.runeManager.getValByQua(lev);
    labCnt.text = superCnt - count;
    labPro.text = `${count}/${superCnt}`;
    proVal.value = this._select ? 1 : superCnt ? Math.min(1, count / superCnt) : 0;
  }

  /** Shows a price: an item and a currency, each with how much it takes. */
  showCost(items: readonly number[], money: readonly number[]): void {
    const [item = 0, count = 0] = items;
    const [coin = 0, amount = 0] = money;
    this._cost = [items, money];
    const { imgIconItem, labNumItem, imgIconCoin, labNumCoin } = this._ui;
    this._item = item;
    this._coin = coin;
    imgIconItem.skin = item ? iconOf(item) : "";
    showOwned(labNumItem, owned(item), count);
    imgIconCoin.skin = coin ? CoinType.getCoinIcon(coin) : "";
    showOwned(labNumCoin, CoinType.getCoinNum(coin), amount);
  }

  /** The player has more or less of all this than before, or another stone was rolled. */
  recount(): void {
    if (!this._stone) return;
    this.writeCount();
    const { type, value } = this.great;
    if (type) showOwned(this._ui.labItem, owned(type), value);
    if (this._select && owned(type) < value) this.select = false;
    this.showCost(...this._cost);
  }

  /** The button rests for a moment after each roll. */
  rest(): void {
    const { btnRoll } = this._ui;
    btnRoll.disabled = true;
    timer.once(PAUSE, this, () => {
      btnRoll.disabled = false;
    });
  }
}

/** Whether the player has what a roll takes; he is told what is missing. */
export function canPay([item = 0, count = 0]: readonly number[], [coin = 0, amount = 0]: readonly number[]): boolean {
  const hasItems = !item || owned(item) >= count;
  const hasCoins = !coin || CoinType.getCoinNum(coin) >= amount;
  if (!hasItems || !hasCoins) SendMsgTools.message(hasItems ? "资源不足" : "物品不足");
  return hasItems && hasCoins;
}

/** While the ranking of divine stones runs, rolls take fewer items. */
export function discounted([item = 0, count = 0]: readonly number[]): number[] {
  return [item, essenceFor(count, SysRef.godStoneRankManager.actIsOpen)];
}
