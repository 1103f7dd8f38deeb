/*
 * Shows what a hero leaves when he is turned back, and sends the request if the player agrees.
 * open stores the hero, the items and the kind before the panel opens, because afterOpen and
 * turnBack read them from the fields. Sending doesn't close the panel; the answer does, through
 * the handler set in initManager.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pbRollBackHero } from "#messages/codes";
import { chushoutishiUI } from "#ui/chushoutishiUI";
import type { Card } from "../card/cardBase/Card";
import { CardCmd } from "../card/cmd/CardCmd";
import { showInTray } from "../card/returnItems";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import { findPage, rollBackKinds } from "./rollBacks";

/** The question for each kind of rollback. */
const questions: Readonly<Record<number, number>> = { [rollBackKinds.normal]: 1047, [rollBackKinds.limited]: 1049 };

/** Asks before a hero is turned back, and stays until that is done. */
export class CardRecoveryConfirm extends ManagerBase<chushoutishiUI> {
  protected override readonly keepsOthers = true;

  private static _instance?: CardRecoveryConfirm;

  private _card!: Card;
  private _items: readonly ItemInfo[] = [];
  private _kind = 0;

  static get instance(): CardRecoveryConfirm {
    CardRecoveryConfirm._instance ??= create(CardRecoveryConfirm, chushoutishiUI);
    return CardRecoveryConfirm._instance;
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_CARD_RECOVERY, (_id, code) => {
      // Any other code leaves the panel open with the same hero, so the player can press again or
      // cancel.
      if (code !== pbRollBackHero.EC_SUCC) return;
      this.closeMe();
      // The hero is left out and the id is -1, the same report that CardRecoveryBag gives when
      // nobody is chosen.
      findPage(this._kind)?.refreshShowRecoveryCard(-1);
    });
  }

  /** @param kind one of `rollBackKinds` */
  open(card: Card, items: readonly ItemInfo[], kind: number = rollBackKinds.normal): void {
    this._card = card;
    this._items = items;
    this._kind = kind;
    this.openMe();
  }

  override initPanel(): void {
    const { listItems, imgNext, imgPrev } = this._ui;
    UITools.bindListScrollTip(listItems, imgNext, imgPrev);
  }

  override afterOpen(): void {
    // The kind picks the text, 1047 for normal and 1049 for limited; a further kind needs its own
    // entry in questions, or the lookup gives undefined.
    this._ui.labTip.html = StringTpl.getTipStr(questions[this._kind]);
    showInTray(this._ui.listItems, this._items);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCancel) this.closeMe();
    if (target === this._ui.btnSell) this.turnBack();
  }

  private turnBack(): void {
    const { OnlyID: cardonlyid } = this._card;
    this.sendRpcNotice(CardCmd.REQ_CARD_RECOVERY, { cardonlyid, rollbacktype: this._kind });
  }
}
