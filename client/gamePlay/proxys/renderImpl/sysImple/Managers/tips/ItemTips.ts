/*
 * Fills a popup with what is known of an item, sets which of its buttons show and where, and
 * carries out what the player clicks. `openId` makes an item from a base id and goes through
 * `openTips`, which hands it to the base class; the base keeps it in `_info` and calls
 * `renderInfo` from its opening hooks. The buttons and the expiry lines are worked out anew from
 * `_info` and `_canOper` on each render. Use, melt and warehouse clicks run through `leaveTo`,
 * which acts first and closes the tip afterwards.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { formatDate, inSeconds } from "#client/game/resource/format/times";
import type { OwnedItem } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { daojutipsUI } from "#ui/daojutipsUI";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemOper } from "../item/ItemOper";
import { ItemTool, type KnownItem } from "../item/ItemTool";
import { ItemType } from "../item/ItemType";
import { QualityType } from "../item/QualityType";
import { FunID } from "../Others/FunID";
import { GameAction } from "../Others/GameAction";
import type { VaultItem } from "../vault/VaultManager";
import { VaultTips } from "../vault/VaultTips";
import { GetWayTip } from "./GetWayTip";
import { ItemBatchUsePanel } from "./ItemBatchUsePanel";
import { patchBoxTips } from "./patchBoxTips";
import { RandomBoxTip } from "./RandomBoxTip";
import { TipsBase } from "./TipsBase";

/** An item, perhaps one that lies in the warehouse. */
type TipItem = KnownItem & { vaultType?: number };

/**
 * Text fields of an item's row hold "0" where there is nothing to show, so they are compared with
 * this; an empty string would count as text.
 */
const NO_TEXT = "0";

/** Where the buttons stand: two columns and two rows. */
const left = 90;
const top = 29;
const column = 266;
const row = 87;
/** The heights of the block and of what holds the buttons, with one row and with two. */
const heights = { one: { block: 86, inner: 61 }, two: { block: 175, inner: 146 } };

/** The tip of every item that has none of its own: what it is, how long it lasts, and what can be done with it. */
export class ItemTips extends TipsBase<daojutipsUI, TipItem> {
  static readonly getIns = single(() => create(ItemTips, daojutipsUI));

  /** Shows an item; with `canOper` it has buttons that use it or melt it down. */
  openTips(item: ItemInfo, attachObj?: Container, canOper = false): void {
    // The base `open` permits the buttons by default. Here the default is turned round, so a
    // caller has to ask for them.
    this.open(item as TipItem, attachObj, canOper);
  }

  /** Shows a kind of item, whether the player has one or not. */
  openId(itemId: number): void {
    // `canOper` stays false, so being usable or meltable does not bring up the button block for an
    // item opened this way.
    this.openTips(QueryTools.readItemTemplate({ dwBaseId: itemId }), ACGRender.myFloat);
  }

  // ---- showing the item

  override renderInfo(): void {
    const { boxItem, labType, boxSkill, boxGetWay } = this._ui;
    const { baseInfo } = this._info;
    boxSkill.visible = false;
    boxItem.dataSource = this._info;
    if (Framework.getInstance().isDebug) this.showIds();
    labType.text = baseInfo.typeName;
    this.showButtons();
    this.showExpiry();
    boxGetWay.visible = baseInfo.getWay !== NO_TEXT;
  }

  private showIds(): void {
    const { baseInfo, i64Id } = this._info;
    this._ui.labName.text = `${baseInfo.name}/${baseInfo.id}\n${i64Id ?? ""}`;
    this._ui.labName.color = QualityType.getColor(baseInfo.quality);
  }

  /**
   * Needs both the item's own `vault` mark and the opened warehouse function. While the function
   * manager does not exist yet, the answer is false.
   */
  private get canStore(): boolean {
    return Boolean(this._info.baseInfo.vault && SysRef.funcopenManager?.sysAvailable(FunID.VAULT));
  }

  private showButtons(): void {
    const { boxUse, boxUse1, btnUse, btnMelt, btnVault } = this._ui;
    const { i64Id, vaultType, baseInfo } = this._info;
    const { canStore } = this;
    const hasUse = baseInfo.useStr !== NO_TEXT;
    // Without an `i64Id` there is no block at all. A storable item gets it even without
    // `_canOper`; otherwise `_canOper` is needed together with something to use or melt.
    boxUse.visible = Boolean(i64Id && (canStore || (this._canOper && (hasUse || baseInfo.canMelt))));

    // An item in the warehouse has to be taken out before it can be melted; the use button below
    // follows the same rule.
    btnMelt.visible = Boolean(baseInfo.canMelt && !(vaultType && canStore));
    btnVault.visible = canStore;
    btnVault.label = vaultType ? "取出" : "存放";
    btnUse.visible = hasUse && !vaultType;
    btnUse.label = baseInfo.useStr;

    // The order of this array is the order of the places, and hidden buttons leave no gap.
    const buttons = [btnMelt, btnVault, btnUse].filter(({ visible }) => visible);
    buttons.forEach((button, index) => {
      // With three buttons the first stands at (90, 29), the second at (356, 29) and the third at
      // (356, 116), below the second, because the column stops at 1 while the row is floor(2 / 2)
      // = 1.
      button.pos(left + column * Math.min(index, 1), top + row * Math.floor(index / 2));
    });
    const { block, inner } = buttons.length > 2 ? heights.two : heights.one;
    boxUse.height = block;
    // One button gives a width of 90 + 266 - 170 = 186; two or three give 90 + 532 - 170 = 452, as
    // the third adds a row and no column.
    boxUse1.size(left + column * Math.min(buttons.length, 2) - 170, inner);
  }

  private showExpiry(): void {
    const { imgLimit, labTime, boxTime, labTime2 } = this._ui;
    const { i64Id, endtime = 0, baseInfo } = this._info;
    const isLimited = baseInfo.expireTime > 0;
    imgLimit.visible = isLimited;
    labTime.visible = isLimited && Boolean(i64Id);
    // The date needs everything that the remaining time needs, and a known end as well; an absent
    // `endtime` counts as 0 and hides it.
    boxTime.visible = labTime.visible && endtime > 0;
    labTime.text = timeLeft(endtime, baseInfo.expireTime);
    labTime2.text = formatDate(endtime);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnGetWay, btnUse, btnMelt, btnVault } = this._ui;
    if (target === btnGetWay) GetWayTip.getMe().replace(this, this._info.dwBaseId);
    else if (target === btnUse) this.leaveTo(this.use);
    else if (target === btnMelt) this.leaveTo(item => found("CardSoulResolveTip")?.getMe().open(item));
    else if (target === btnVault) this.leaveTo(this.moveToOrFromWarehouse);
  }

  /** Closes the tip and goes on with its item. */
  private leaveTo(next: (item: TipItem) => void): void {
    const item = this._info;
    // The methods are passed unbound, so `call` gives them their `this`. The tip closes after the
    // action, so an action that throws leaves it open.
    next.call(this, item);
    this.closeMe();
  }

  private use(item: TipItem): void {
    const { gameActionId, fashion, isDuihuan, canBatch, type } = item.baseInfo;
    // The first case that fits wins, so the order is a ranking: an item with a `gameActionId`
    // above 0 runs that action even if it is also a `fashion` or `canBatch` item. What fits no
    // case is used directly.
    if (gameActionId > 0) GameAction.doAction(gameActionId);
    else if (fashion) SysRef.sendRpcNotice("2.63", { itemid: item.i64Id });
    else if (isDuihuan[0]) patchBoxTips.getMe().open(item);
    else if (canBatch) ItemBatchUsePanel.getMe().batchUse(item);
    else if (type === ItemType.RANDOM_BOX) RandomBoxTip.getMe().open(item);
    else ItemOper.useItem(item as TipItem & OwnedItem);
  }

  /** A single item goes at once; of several the player chooses how many. */
  private moveToOrFromWarehouse(item: TipItem): void {
    // Any count other than exactly 1, a missing one included, goes to the dialog.
    if (item.dwCount === 1) SysRef.vault.moveItem(item as VaultItem, 1);
    else VaultTips.getMe().open(item as VaultItem);
  }
}

/**
 * Both times are in seconds, and the server's clock counts, not the device's. With an end of 1000
 * the item is still valid at 999 and expired at 1000.
 */
function timeLeft(endtime: number, lifetime: number): string {
  const left = endtime - world.data.srvSysSec;
  if (left <= 0) return "已过期";
  // The flag depends on the whole lifetime, not on the rest: an item made for three days passes
  // true even in its last hour, and one made for exactly a day passes false.
  return ItemTool.tellRest(left, lifetime > inSeconds.day);
}
