import { stageStates } from "#client/gamePlay/rules/expedition";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { yuanzheng5UI } from "#ui/yuanzheng5UI";
import { ManagerBase } from "../ManagerBase";
import type { ExpeditionGoods } from "./HExpdGoodsCell";
import { HeroExpdCmd } from "./HeroExpdCmd";

/** A shop on the way. The player looks at it from afar, and buys once he is there, until he leaves. */
export class HExpdShopPanel extends ManagerBase<yuanzheng5UI> {
  protected override readonly keepsOthers = true;

  private _goods?: netData.stReturnExpeditionGoods;
  /** The player has asked for a shop. The answer to a purchase doesn't open one that he has closed. */
  private _isAwaited = false;

  static readonly getMe = single(() => create(HExpdShopPanel, yuanzheng5UI, "yuanzheng5", "yuanzheng.json", false));

  ask(subID: number, pos: number): void {
    this._isAwaited = true;
    this.sendRpcNotice(HeroExpdCmd.REQ_SHOP_ITEMS, { subID, pos });
  }

  checkShowGoods(goods: netData.stReturnExpeditionGoods): void {
    if (!this.isOpen && !this._isAwaited) return;
    this._isAwaited = false;
    this._goods = goods;
    // whoever comes back to an empty shop still has to leave it
    const isOver = this.isOpen || !this.checkCanBuy();
    if (isOver && goods.goods.every(({ bBuy }) => bBuy)) return this.closeMe();
    if (this.isOpen) this.render();
    else this.openMe();
  }

  /** The player is in the shop. */
  private get isInside(): boolean {
    const { subID = 0, pos = 0 } = this._goods ?? {};
    return Boolean(SysRef.heroExpdManager.getStageData(subID, pos)?.nState);
  }
  /** Whoever is inside may still count as standing before it, or not. */
  private get isNext(): boolean {
    const { subID = 0, pos = 0 } = this._goods ?? {};
    const { heroExpdManager: map } = SysRef;
    const isHere = map.curLev === subID && map.getStageData(subID, pos)?.nState === stageStates.BEGUN;
    return isHere || map.checkCanMove2(subID, pos);
  }

  checkCanBuy(): boolean {
    return this.isNext && this.isInside;
  }

  override preOpen(): void {
    this.render();
  }

  private render(): void {
    const { listGoods, btnOper } = this._ui;
    const isClosed = !this.checkCanBuy();
    listGoods.array = this._goods!.goods.map(goods => ({ ...goods, isClosed }) satisfies ExpeditionGoods);
    btnOper.disabled = !this.isNext;
    btnOper.label = this.isInside ? "放弃" : "前往";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnOper } = this._ui;
    if (target === btnOper) this.goOn();
  }

  private goOn(): void {
    if (this.isInside) {
      this.sendRpcNotice(HeroExpdCmd.REQ_BUY_ITEM, { giveup: true });
      return this.closeMe();
    }
    const { subID, pos } = this._goods!;
    SysRef.heroExpdManager.sendMove2(subID, pos);
    this.ask(subID, pos);
  }
}
