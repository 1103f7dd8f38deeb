/*
 * Lets the player pick the hero for one slot of the crystal. addCard remembers the slot and opens
 * the panel, which gathers the heroes who can be chosen each time it opens. Confirming sends the
 * slot with the hero's OnlyID and closes the panel; the crystal's state isn't touched here.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { yuanlishuijing5UI } from "#ui/yuanlishuijing5UI";
import type { Card } from "../card/cardBase/Card";
import { CardCmd } from "../card/cmd/CardCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { LevCrystalCmd } from "./LevCrystalCmd";

/** Chooses a hero for a slot of the crystal. */
export class LCAddCardPanel extends ManagerBase<yuanlishuijing5UI> {
  static readonly getMe = single(() => create(LCAddCardPanel, yuanlishuijing5UI));

  protected override readonly keepsOthers = true;
  /**
   * The slot that the request names as cellIndex; addCard sets it before the panel opens.
   */
  private _slot = 0;

  protected override readonly hears = hearing({
    [CardCmd.CARD_REFRESH]: () => this.refreshList(),
    [CardCmd.FORMAT_REFRESH]: () => this.refreshList(),
  });

  private refreshList(): void {
    // Only the rows shown are refreshed. Who is in the list is decided in afterOpen, so the
    // selection isn't reset here.
    if (this.isOpen) this._ui.listCard.refresh();
  }

  addCard(slot: number): void {
    this._slot = slot;
    this.openMe();
  }

  override initPanel(): void {
    const { listCard, imgArrow } = this._ui;
    UITools.bindListScrollTip(listCard, imgArrow);
    listCard.selectHandler = (index: number) => this.select(listCard.array[index] as Card | undefined);
  }

  override afterOpen(): void {
    const { listCard } = this._ui;
    const heroes = candidates();
    listCard.visible = heroes.length > 0;
    // The selection of the last opening is dropped, or confirm could take a hero whom the player
    // hasn't chosen this time.
    listCard.selectedIndex = -1;
    listCard.array = heroes;
  }

  /** Whoever stands on the platform of the deified has to come down first. */
  private select(hero?: Card): void {
    // Only a plain false undoes the choice; without a conferGodManager the result is undefined and
    // the choice stands. An index of -1 finds no hero in the array, so clearing the selection
    // can't come back here as another refusal.
    if (hero && SysRef.conferGodManager?.isUnSet(hero, true) === false) this._ui.listCard.selectedIndex = -1;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel, listCard } = this._ui;
    if (target === btnConfirm) this.confirm(listCard.selectedItem as Card | undefined);
    else if (target === btnCancel) this.closeMe();
  }

  private confirm(hero?: Card): void {
    // The panel stays open after this message, so that a hero can still be chosen.
    if (!hero) return SendMsgTools.message("请先选中需要添加的英雄");
    this.sendRpcNotice(LevCrystalCmd.REQ_ADD_CARD, { cellIndex: this._slot, cardonlyid: hero.OnlyID });
    this.closeMe();
  }
}

/** All who neither sit in a slot nor carry the crystal, the greatest first. */
function candidates(): Card[] {
  const { levCrystalManager: crystal, cardBagManager } = SysRef;
  // The filter already makes a new array, so sorting leaves the bag's order alone. Equal stars are
  // ordered by the lower Camp, then by the higher CardID.
  return cardBagManager.Cards.filter(({ OnlyID }) => !crystal.isAdded(OnlyID) && !crystal.isTop(OnlyID)).sort(
    (a, b) => b.Star - a.Star || a.Camp - b.Camp || b.CardID - a.CardID,
  );
}
