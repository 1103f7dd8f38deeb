/*
 * Shows the big prizes of all rounds in a list and sends the one that the player confirms. `open`
 * takes the board and the object for ticks from the page; a tick is written into that object and
 * the list is built anew from it. The answer to the request isn't heard here but by the page.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { BigPrize } from "#client/gamePlay/rules/prizeCards";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stZixuanFanpai as codes } from "#messages/codes";
import { huodongzi141UI } from "#ui/huodongzi141UI";
import { ItemTool } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { PageWindow } from "../PageWindow";
import { type Board, firstBoard } from "./Board";
import type { RoundOffer } from "./box/OptionFanPaiBox";
import type { BigPrizeOffer } from "./box/OptionFanPaiBoxGrid";
import { OptionFanPaiCmd } from "./cmd/OptionFanPaiCmd";

/** What the player has ticked in a round. It stays when he closes the window without having sent it. */
export interface Ticked {
  prize?: netData.stBaseItemInfo;
}

/** Chooses the big prize of a round among those of all rounds so far. */
export class OptionFanPaiPanel extends PageWindow<huodongzi141UI> {
  private _board = firstBoard;
  private _ticked: Ticked = {};

  static readonly getInstance = single(() => create(OptionFanPaiPanel, huodongzi141UI));

  /**
   * Both have to be set before `openMe`, because `afterOpen` draws the list from them.
   */
  open(board: Board, ticked: Ticked): void {
    this._board = board;
    this._ticked = ticked;
    this.openMe();
  }

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.lisgRwd, this._ui.imgTipDown);
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const rounds = QueryTools.getTplList("mydb_zixuanfanpai_tbl") ?? [];
    this._ui.lisgRwd.array = rounds.map(({ loop, bigRwds }): RoundOffer => {
      // With the board at round 2, rounds 1 and 2 are open and round 3 is locked.
      const isLocked = loop > this._board.round;
      return { round: loop, isLocked, prizes: bigRwds.map(prize => this.offer(prize, isLocked)) };
    });
  }

  private offer({ type: itemid, value: itemcount, limit }: BigPrize, isLocked: boolean): BigPrizeOffer {
    const { left, big } = this._board;
    const [item] = ItemTool.querySrvItems([{ itemid, itemcount }]);
    // A prize that the server hasn't counted still has its full limit, while a count of 0 stays 0.
    // A fresh tick goes before the prize that is already set.
    return {
      item,
      limit,
      left: left.get(itemid) ?? limit,
      isLocked,
      isChosen: (this._ticked.prize ?? big)?.itemid === itemid,
      choose: () => {
        // The page holds the same object, so the tick is still there when the window opens again.
        // Setting one prize unticks the other at the next drawing.
        this._ticked.prize = { itemid, itemcount };
        this.render();
      },
    };
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    if (target === btnSure) this.confirm();
  }

  private confirm(): void {
    const { prize: bigprize } = this._ticked;
    // Nothing is sent without a tick, and the window stays open for one.
    if (!bigprize) return SendMsgTools.message("请选择大奖");
    this.sendRpcNotice(OptionFanPaiCmd.REQ_ZIXUANFANPAN_DATA, { optype: codes.OP_CONFIRM, bigprize });
    this.closeMe();
  }
}
