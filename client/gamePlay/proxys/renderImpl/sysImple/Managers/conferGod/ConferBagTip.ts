/*
 * Lets the player pick a hero for one place of the platform, or take down the one who stands
 * there. The opener hands over the place with its camp, index and present hero; from these the
 * list of candidates is built and the present hero preselected. The selection in the list is the
 * only record of the choice: the name, the attributes and the buttons all read it. The requests go
 * through the manager, and the tip closes without waiting for an answer.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fengshen1UI } from "#ui/fengshen1UI";
import { AttrType } from "../attr/AttrType";
import type { Card } from "../card/cardBase/Card";
import { CardCmd } from "../card/cmd/CardCmd";
import { hearing } from "../ManagerBase";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import type { ConferPlace } from "./ConferGrid";

/** Chooses who stands on a place of the platform. */
export class ConferBagTip extends TipsBase<fengshen1UI, ConferPlace> {
  static readonly getMe = single(() => create(ConferBagTip, fengshen1UI));

  /**
   * Whether a hero is busy can change while the tip is open, so the cells are drawn again; the
   * candidates themselves are not worked out anew.
   */
  protected override readonly hears = hearing({
    [CardCmd.CARD_REFRESH]: () => this.refreshList(),
    [CardCmd.FORMAT_REFRESH]: () => this.refreshList(),
  });

  private refreshList(): void {
    if (this.isOpen) this._ui.listCard.refresh();
  }

  override initPanel(): void {
    const { listCard, imgArrow } = this._ui;
    UITools.bindListScrollTip(listCard, imgArrow);
    listCard.selectHandler = () => this.select();
  }

  private get chosen(): Card | undefined {
    return this._ui.listCard.selectedItem as Card | undefined;
  }

  override renderInfo(): void {
    const { listCard } = this._ui;
    const heroes = candidates(this._info.camp);
    // Cleared before the array changes, as the old index would point to some other hero in the new
    // list.
    listCard.selectedIndex = -1;
    listCard.array = heroes;
    listCard.selectedIndex = heroes.findIndex(({ OnlyID }) => OnlyID === this._info.hero?.OnlyID);
    // For an empty place the index ends at -1; this call then clears the name and attributes of an
    // earlier opening.
    this.showChosen();
  }

  /** Whoever is busy stays where he is, but the player may clear the way. */
  private select(): void {
    const { chosen } = this;
    // The hero of this very place counts as busy too, so he is let through before disOper is
    // asked. Setting the index to -1 may call select again, but then nobody is chosen and no
    // second question comes.
    if (chosen && chosen.OnlyID !== this._info.hero?.OnlyID && chosen.disOper(true))
      this._ui.listCard.selectedIndex = -1;
    this.showChosen();
  }

  private showChosen(): void {
    const { labName, listUplevAttr } = this._ui;
    labName.text = this.chosen?.Name ?? "";
    listUplevAttr.array = AttrType.splitAsPair(this.chosen?.Tpl.conferAttr);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSure, btnOff } = this._ui;
    const { index, camp, hero } = this._info;
    if (target === btnSure && this.chosen) SysRef.conferGodManager.reqOn(index, camp, this.chosen.OnlyID);
    if (target === btnOff && hero) SysRef.conferGodManager.reqOff(index, camp, hero.OnlyID);
    // Confirming without a choice keeps the tip open, while the other button closes it even when
    // the place is empty and nothing was sent.
    if ((target === btnSure && this.chosen) || target === btnOff) this.closeMe();
  }
}

/** Great heroes of a camp, and those of chaos. */
function candidates(camp: number): Card[] {
  const [least, most] = [
    QueryTools.getConstant(constants.DEIFICATION_STAR),
    QueryTools.getConstant(constants.DEIFICATION_MOST_STAR),
  ];
  const { Cards } = SysRef.cardBagManager;
  // Both star limits are included, and a hero of chaos fits whichever camp is asked for.
  return Cards.filter(({ Camp, Star }) => (Camp === camp || Camp === camps.CHAOS) && Star >= least && Star <= most);
}
