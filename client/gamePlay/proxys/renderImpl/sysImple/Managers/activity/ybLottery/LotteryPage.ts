import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import { SysRef } from "#sys/SysRef";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { type CostHtml, onDarkGround as colors } from "../../Others/runtime/CostHtml";
import { CoinType } from "../../shop/CoinType";
import "../../summon/SummonManager";
import { DrawGoals, type GoalControls } from "./DrawGoals";

const TEN = 10;
const CHEST = "1064";

/** The controls of a lottery, which scenes name differently. */
export interface LotteryControls extends Partial<GoalControls> {
  cost1: CostHtml;
  cost10: CostHtml;
  /** What stands there in place of the price while a draw is free. */
  free: readonly Container[];
}

/** Rows of the table of constants: the price of a draw in ingots, if these can pay, and the item that pays instead. */
export interface LotteryPrice {
  ingots?: number;
  item: number;
}

/**
 * The base of lotteries: one draw or ten for tokens, else for ingots, and one of them free now and then. How a draw is asked
 * for and what is seen of it is up to each.
 */
export abstract class LotteryPage<UI extends Scene> extends DrawGoals<UI> {
  /** From the player's press until he sees what he has won. */
  protected _isWaiting = false;
  /** The server hasn't said yet what was drawn. */
  private _isAsked = false;
  /** What is seen before the prizes: a chest, or what a lottery has in its place. */
  protected _effect?: PrizeEffect;

  protected abstract readonly price: LotteryPrice;
  /** What draws are called where the player is asked to pay. */
  protected abstract readonly label: string;
  protected abstract override get controls(): LotteryControls;
  protected abstract get isFree(): boolean;
  /** Asks the server to draw. */
  protected abstract ask(isTen: boolean): void;

  /** Whether the next draw is offered beside the prizes of the last one. */
  protected get goesOn(): boolean {
    return true;
  }

  // ---- notices

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), SERVER_READY];
  }

  protected override executeNotice(notice: TotemNotice): void {
    // an answer that was lost with the line won't come any more
    if (notice.getName() === SERVER_READY && this._isAsked) this._isWaiting = this._isAsked = false;
    super.executeNotice(notice);
  }

  /** Whoever doesn't wait for the effect has his prizes at once. An answer that is still on its way is waited for. */
  override afterClose(): void {
    this._effect?.finish();
    super.afterClose();
  }

  // ---- what draws cost

  protected get token(): number {
    return QueryTools.getConstant(this.price.item);
  }

  private get ingots(): number {
    return this.price.ingots ? QueryTools.getConstant(this.price.ingots) : 0;
  }

  protected hasTokens(count: number): boolean {
    return world.data.bag.getItemCountByBaseId(this.token) >= count;
  }

  protected override recount(): void {
    this.showCosts();
  }

  protected showCosts(): void {
    if (!this._ui) return;
    const { cost1, cost10, free } = this.controls;
    cost1.visible = !this.isFree;
    for (const part of free) part.visible = this.isFree;
    showDrawCost(cost1, 1, this.token, this.ingots);
    showDrawCost(cost10, TEN, this.token, this.ingots);
  }

  // ---- draws

  protected draw(isTen: boolean): void {
    const count = isTen ? TEN : 1;
    if (this._isWaiting) return SendMsgTools.message("正在抽奖中");
    if (!this.ingots || this.hasTokens(count) || (!isTen && this.isFree)) return this.send(isTen);
    this.askIngots(isTen);
  }

  /** Asks whether ingots may pay, as many as the table of constants says. */
  protected askIngots(isTen: boolean): void {
    const count = isTen ? TEN : 1;
    SysRef.summonManager.tipCost(
      {
        type: 0,
        id: this.token,
        cnt: count,
        srcType: CoinType.YB,
        price: this.ingots * count,
        fun: () => this.send(isTen),
      },
      this.label,
    );
  }

  private send(isTen: boolean): void {
    if (this._isWaiting) return SendMsgTools.message("正在抽奖中");
    this._isWaiting = this._isAsked = true;
    this.ask(isTen);
  }

  /** The answer: what was won, or nothing after a refusal. */
  protected grant(isTen: boolean, things?: readonly netData.stBaseItemInfo[]): void {
    const isAsked = this._isAsked;
    this._isAsked = false;
    if (!things) this._isWaiting = false;
    // other questions may be answered under the same id
    if (!things || !isAsked) return;
    const count = isTen ? TEN : 1;
    const show = (): void => {
      this._isWaiting = false;
      this.renderAgain();
      if (!this.goesOn) return ItemGetPanel.getMe().showPanel(things);
      ItemGetPanel.getMe().showPanel(things, {
        again: () => this.draw(isTen),
        againLabel: isTen ? "再抽十次" : "再抽一次",
        cost: () =>
          !this.ingots || this.hasTokens(count)
            ? { id: this.token, price: count }
            : { id: CoinType.YB, price: this.ingots * count },
      });
    };
    if (!this.isOpen) return show();
    // nothing tells of the prizes before they are seen
    SendMsgTools.dropGains();
    this.play(show);
  }

  // ---- the chest

  protected putChest(room: Container): void {
    this._effect = new PrizeEffect(room, CHEST);
  }

  /** Plays what comes before the prizes, and then calls back. */
  protected play(done: () => void): void {
    this._effect?.open("open", () => {
      done();
      this._effect?.rest();
    });
  }
}

/** Shows what so many draws cost: tokens while the player has enough of them, else ingots if these can pay. */
export function showDrawCost(box: CostHtml, count: number, token: number, ingots: number): void {
  const inTokens = !ingots || world.data.bag.getItemCountByBaseId(token) >= count;
  box.dataSource = inTokens
    ? { itemID: token, cost: count, colors }
    : { coinType: CoinType.YB, cost: ingots * count, colors };
}
