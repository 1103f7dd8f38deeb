/*
 * Lets the player choose one living hero of the party and sends him against a foe. open4Chlg
 * stores the foe and the wanted place, afterOpen draws the foe, and fixSelection then makes sure
 * that somebody alive is selected if there is anybody. Each selection goes through select, which
 * draws the hero or turns a dead one down. updateTroopsInfo and updateFoeInfo bring new states in
 * while the panel is in use, and challenge sends the request.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { dreamland3UI } from "#ui/dreamland3UI";
import { CardTool } from "../../card/cardBase/CardTool";
import { FellowGrid } from "../../grid/FellowGrid";
import { single } from "../../Others/single";
import { DreamPanel } from "./DreamPanel";
import { FRiftCmd } from "./FRiftCmd";
import { FRiftFoeGrid } from "./FRiftFoeGrid";
import { type Fellow, lives, type Party } from "./fellows";
import { type Foe, isAlive, WHOLE } from "./foes";
import { markSelected } from "./markSelected";

/** So long after the opening it is clear who fights. */
const PAUSE = 100;

/** Who of the party fights a foe. */
export class FRiftChlgPanel extends DreamPanel<dreamland3UI> {
  private _party: Party = [];
  private _foe?: Foe;
  /**
   * The last place at which a living hero was selected; select falls back to it when a dead one is
   * tapped.
   */
  private _lastSelectIndex = -1;
  private _toSelectIndex = -1;
  private _foePortrait?: FRiftFoeGrid;
  private _myPortrait?: FellowGrid;

  static readonly getMe = single(() => create(FRiftChlgPanel, dreamland3UI, undefined, "dreamland.json"));

  get foeData(): Foe | undefined {
    return this._foe;
  }

  /** Asks who fights this foe; the hero at `place` does when he can. */
  open4Chlg(foe: Foe, place: number): void {
    this._foe = foe;
    this._toSelectIndex = place;
    this.openMe();
  }

  updateFoeInfo(foe: Foe): void {
    this._foe = foe;
    // A fallen foe can't be challenged any more, so the panel closes instead of showing an empty
    // bar.
    if (!isAlive(foe)) return this.closeMe();
    this._ui.progFoeHP.value = foe.insData!.itemcount / WHOLE;
  }

  updateTroopsInfo(party: Party): void {
    this._party = party;
    // The party can come in before the panel is first built; it is only stored then, and initPanel
    // puts it into the list.
    if (!this._ui) return;
    const { listFellows } = this._ui;
    listFellows.array = party;
    // The index stays while the hero's life may have changed, so he is drawn anew here without a
    // new selection. With nothing selected the index is -1 and there is nobody to draw.
    const chosen = party[listFellows.selectedIndex];
    if (chosen) this.renderHero(chosen);
  }

  override initPanel(): void {
    super.initPanel();
    const { listFellows } = this._ui;
    listFellows.array = this._party;
    listFellows.renderHandler = markSelected(listFellows);
    listFellows.selectHandler = index => this.select(index);
  }

  override afterOpen(): void {
    const { imgFoeIcon, boxCard2, progFoeHP } = this._ui;
    const { tpl, borderRes, insData } = this._foe!;
    // The portrait is made at the first opening and only gets another border later, so that no
    // second one is stacked on top of it.
    if (this._foePortrait) this._foePortrait.borderRes = borderRes;
    else imgFoeIcon.addChild((this._foePortrait = create(FRiftFoeGrid, {}, borderRes)));
    boxCard2.dataSource = CardTool.getNewCard(tpl.id, true);
    progFoeHP.value = (insData?.itemcount ?? 0) / WHOLE;
    timer.once(PAUSE, this, this.fixSelection);
  }

  /**
   * Leaves a living selection alone. Otherwise it takes the wanted place, or the first living hero
   * if that one is dead or missing: with place 2 wanted and only places 1 and 3 alive, it selects
   * 1. With nobody alive findIndex gives -1, which selects nothing.
   */
  private fixSelection(): void {
    const { listFellows } = this._ui;
    if (lives(this._party[listFellows.selectedIndex])) return;
    const wanted = this._toSelectIndex;
    listFellows.selectedIndex = lives(this._party[wanted]) ? wanted : this._party.findIndex(lives);
  }

  private select(index: number): void {
    // Clearing the selection, as the end of this method may do, is no choice of a hero and needs
    // no message.
    if (index < 0) return;
    const fellow = this._party[index];
    if (lives(fellow)) {
      this._lastSelectIndex = index;
      return this.renderHero(fellow!);
    }
    SendMsgTools.message("无法选择死亡英雄");
    // the one before may have fallen since
    this._ui.listFellows.selectedIndex = lives(this._party[this._lastSelectIndex]) ? this._lastSelectIndex : -1;
  }

  /**
   * Serves both a new selection and an update of the party, so all that depends on the hero's
   * state has to be set here.
   */
  private renderHero({ insData, tpl }: Fellow): void {
    const { boxCard1, progMyHP, labSelectedCP, imgMyIcon } = this._ui;
    const { cardlev, cardonlyid } = insData.cardinfo!;
    boxCard1.dataSource = CardTool.genCard(tpl.id, cardlev);
    progMyHP.value = insData.curhp / WHOLE;
    labSelectedCP.text = CardTool.getCard(cardonlyid)?.Cp ?? "0";
    const info = { templateInfo: tpl };
    if (this._myPortrait) this._myPortrait.info = info;
    else (imgMyIcon as Container).addChild((this._myPortrait = create(FellowGrid, info)));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnChlg, stateNoCombat } = this._ui;
    if (target === btnChlg) this.challenge();
    // The tick is kept in the combat field, where it outlasts this panel's closing.
    if (target === stateNoCombat) SysRef.fRiftManager.combatField.finishAtStart = stateNoCombat.selected;
  }

  private challenge(): void {
    const fellow = this._party[this._ui.listFellows.selectedIndex];
    if (!fellow) return SendMsgTools.message("请选择出战的伙伴");
    const cardOnlyId = fellow.insData.cardinfo!.cardonlyid;
    // A hero is named by the id of his own card, the foe by the id of his template.
    this.sendRpcNotice(FRiftCmd.REQ_CHLG, { cardOnlyId, monsterId: this._foe!.tpl.id });
    this.closeMe();
  }
}
