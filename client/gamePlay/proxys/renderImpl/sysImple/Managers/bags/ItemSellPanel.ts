/*
 * Asks the player in a window about selling equipment, sends the sale to the server, and takes the
 * sold items out of the bag when the answer comes. open4Sell keeps the items and opens the window,
 * whose sell button hands their ids to sellItems. ItemSellSetPanel calls sellItems directly,
 * without the question. Both ways end in removeSold, the one place here that changes the bag.
 */
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts } from "#client/game/resource/format/lists";
import { BagType } from "#client/gamePlay/proxys/logicImpl/containers/BagType";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { single } from "#sys/Managers/Others/single";
import { zhuangbeichushou1UI } from "#ui/zhuangbeichushou1UI";
import { QualityType } from "../item/QualityType";
import { ManagerBase } from "../ManagerBase";
import { BagCmd } from "./BagCmd";

/** So many seconds the player must think before valuable things go. */
const HESITATION = 3;

/** Sells equipment, and asks before. */
export class ItemSellPanel extends ManagerBase<zhuangbeichushou1UI> {
  protected override readonly keepsOthers = true;

  private _items: readonly Item[] = [];

  static readonly getMe = single(() => create(ItemSellPanel, zhuangbeichushou1UI));

  override initManager(): void {
    // Bound to the command and not to the open window, so that the answer to a sale without the
    // question is handled as well.
    SendMsgTools.addOperMsgHandler(BagCmd.REQ_SELL_ITEM, (_id, code, result) => this.removeSold(code, result));
  }

  /** Asks whether to sell these. */
  open4Sell(items: readonly Item[]): void {
    // Must be set before opening, since afterOpen counts and prices these items.
    this._items = items;
    this.openMe();
  }

  /** Sells at once. */
  sellItems(ids: number[]): void {
    this.sendRpcNotice(BagCmd.REQ_SELL_ITEM, { itemOnlyIds: ids });
  }

  /** The server leaves it to the client to take out what was sold; the screens hear of it once. */
  private removeSold(code: number, result?: OperResult & { operItems?: readonly number[] }): void {
    // Any code but 0 means that nothing was sold, so the bag stays as it is.
    if (code) return;
    for (const id of result?.operItems ?? []) world.data.bag.take(id);
    ACGRender.proxy?.commandHandler("propsInitBack", { btPosition: BagType.BACKPACK });
  }

  // ---- the question

  override afterOpen(): void {
    const { labDesc, imgIcon, labTip, btnSell } = this._ui;
    // The second number of the price is the amount, so a price needs at least two numbers; a
    // missing one would make the total NaN.
    const prices = this._items.map(({ baseInfo }) => readInts(baseInfo.sellPrice)[1]);
    const total = prices.reduce((sum, price) => sum + price, 0);
    const isValuable = this._items.some(({ baseInfo }) => baseInfo.quality >= QualityType.ORANGE);
    labDesc.text = `本次出售${this._items.length}件装备，可获得如下奖励`;
    UITools.fillIcon2Ctn(WealthType.getCurrencyID(WealthType.GOLD), imgIcon, total);
    labTip.visible = isValuable;
    // With 0 seconds the button is free at once and reads plainly; one orange or better item among
    // many is enough for the wait.
    countDown(btnSell, fromNow(isValuable ? HESITATION : 0), left => {
      btnSell.disabled = left > 0;
      return left ? `出售(${left})` : "出售";
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSell, btnCancel } = this._ui;
    if (target === btnSell) this.sellItems(this._items.map(({ i64Id }) => i64Id));
    if (target === btnSell || target === btnCancel) this.closeMe();
  }
}
