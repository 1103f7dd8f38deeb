import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts } from "#client/game/resource/format/lists";
import { BagType } from "#client/gamePlay/proxys/logicImpl/containers/BagType";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { zhuangbeichushou1UI } from "#ui/zhuangbeichushou1UI";
import { QualityType } from "../item/QualityType";
import { ManagerBase } from "../ManagerBase";
import { BagCmd } from "./BagCmd";

/** How long the player must think before valuable things go. */
const HESITATION = 3000;

/** Sells equipment, and asks before. */
export class ItemSellPanel extends ManagerBase<zhuangbeichushou1UI> {
  private static _me?: ItemSellPanel;

  private _items: readonly Item[] = [];
  private readonly _timer = new TimerServer(TimerCountMode.COUNT_DOWN, false, "出售([s])");

  static getMe(): ItemSellPanel {
    ItemSellPanel._me ??= create(ItemSellPanel, zhuangbeichushou1UI, "zhuangbeichushou1");
    return ItemSellPanel._me;
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(BagCmd.REQ_SELL_ITEM, (_id, code, result) => this.removeSold(code, result));
    this._timer.timerListener = (left, text) => this.countDown(left, text);
  }

  /** Asks whether to sell these. */
  open4Sell(items: readonly Item[]): void {
    this._items = items;
    this.openMe();
  }

  /** Sells at once. */
  sellItems(ids: number[]): void {
    this.sendRpcNotice(BagCmd.REQ_SELL_ITEM, { itemOnlyIds: ids });
  }

  /** The server leaves it to the client to take out what was sold; the screens hear of it once. */
  private removeSold(code: number, result?: OperResult & { operItems?: readonly number[] }): void {
    if (code) return;
    for (const id of result?.operItems ?? []) world.data.bag.take(id);
    ACGRender.proxy?.commandHandler("propsInitBack", { btPosition: BagType.BACKPACK });
  }

  // ---- the question

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override afterOpen(): void {
    const { labDesc, imgIcon, labTip } = this._ui;
    const prices = this._items.map(({ baseInfo }) => readInts(baseInfo.sellPrice)[1]);
    const total = prices.reduce((sum, price) => sum + price, 0);
    const isValuable = this._items.some(({ baseInfo }) => baseInfo.quality >= QualityType.ORANGE);
    labDesc.text = `本次出售${this._items.length}件装备，可获得如下奖励`;
    UITools.fillIcon2Ctn(WealthType.getCurrencyID(WealthType.GOLD), imgIcon, total);
    labTip.visible = isValuable;
    this.countDown(isValuable ? HESITATION : 0, "出售(3)");
    if (isValuable) this._timer.startCount(HESITATION);
  }

  private countDown(left: number, text: string): void {
    const { btnSell } = this._ui;
    btnSell.disabled = left > 0;
    btnSell.label = left > 0 ? text : "出售";
  }

  override afterClose(): void {
    this._timer.stopCount();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSell, btnCancel } = this._ui;
    if (target === btnSell) this.sellItems(this._items.map(({ i64Id }) => i64Id));
    if (target === btnSell || target === btnCancel) this.closeMe();
  }
}
