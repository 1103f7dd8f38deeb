/*
 * Lets the player pick a five-star hero, pay to have him turned into another, and then keep or
 * give up the result. The screen has two shapes: without an offer it shows the chosen hero beside
 * an unknown one, and with an offer it shows the source beside the new hero. The stored offer
 * decides which is drawn, and it comes either as the answer to a request or in a message from the
 * server. The chosen place in the hero list, its memory for each tab and the waiting flag must
 * move together, which is why selection goes through select.
 */
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pbExchangeHeroRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { longshenjitan2UI } from "#ui/longshenjitan2UI";
import { by } from "../bags/itemOrders";
import { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { CardCamp } from "../card/type/CardCamp";
import { FeatureTool } from "../feature/FeatureTool";
import { showBasePicture } from "../grid/basePicture";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { PrizeEffect } from "../Others/PrizeEffect";
import { GetWayTip } from "../tips/GetWayTip";
import { ItemTips } from "../tips/ItemTips";
import { WishCmd } from "./WishCmd";
import { showAltarThings } from "./WishMainManager";

const RULES = 30;
const STARS = 5;
const STAR = 40;
/** What the altar doesn't mind when a hero is kept who comes of it. */
const OWN_MATTER = 3;
const effects = { ring: "50032", change: "50028", light: "50029" } as const;

/** Who waits to be kept, and who he was, if that is known. */
type Offer = Partial<netData.pbUnSavedExchangeHero>;

/** The altar turns a hero into another one of his camp, whom the player keeps or gives up. */
export class FellowTransManager extends ManagerBase<longshenjitan2UI> {
  protected override readonly rules = RULES;
  /**
   * Its presence decides the shape of the screen. An offer from MSG_TRANS may name its source; one
   * made from an answer holds the new card alone.
   */
  private _transInfo?: Offer;
  /**
   * The last hero chosen while no request was pending, used as the source when the offer doesn't
   * name one.
   */
  private _transOnlyId = 0;
  /** The chosen place of each camp's list, from 1. */
  private _selectFmts: Record<number, number> = {};
  /**
   * The index that was last accepted, -1 for none. A refused choice falls back to it, and a
   * selection made by the code is recognised by it.
   */
  private _prevID = -1;
  /**
   * Kept apart from the button, because answers can come before the screen is built.
   */
  private _isWaiting = false;
  private _models: (Container | undefined)[] = [];
  private _change?: PrizeEffect;

  constructor() {
    super(longshenjitan2UI, "longshenjitan2", "longshenjitan.json");
  }

  protected override readonly hears = hearing({
    [WishCmd.RET_TRANS]: result => this.handleTrans(result),
    [WishCmd.MSG_TRANS]: offer => this.updateTrans(offer),
    // an answer that was lost with the line won't come any more
    [SERVER_READY]: () => {
      this.btnEnable = true;
    },
    // The bag is drawn into the screen's lists, so nothing is done before those exist.
    [CardCmd.BAG_REFRESH]: () => this._ui && this.renderBag(),
    [CardCmd.CARD_REFRESH]: () => this.refresh(),
    [CardCmd.FORMAT_REFRESH]: () => this.refresh(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.wishMan, "tabDragon", 1);
  }

  /** The hero who is being converted, 0 for none. */
  get TransID(): number {
    // The server's source goes first; if that is missing or 0, the hero remembered from the last
    // choice stands in.
    return this._transInfo ? this._transInfo.srccardonlyid || this._transOnlyId : 0;
  }

  private get btnEnable(): boolean {
    return !this._isWaiting;
  }
  private set btnEnable(value: boolean) {
    this._isWaiting = !value;
    if (this._ui) this._ui.btnDone.disabled = !value;
  }

  // ---- the screen

  override initPanel(): void {
    const { _ui: ui } = this;
    for (const ring of [ui.imgRing1, ui.imgRing2]) ResGetTools.playSkEffect(ring, effects.ring, "texiao", true);
    for (const list of [ui.listStar0, ui.listStar1]) list.cellWidth = STAR;
    this._change = new PrizeEffect(ui.boxEff, effects.change);
    showAltarThings([ui.boxCost0, ui.boxCost1, ui.boxCost2]);
    UITools.bindListScrollTip(ui.listFmt, ui.imgArrow);
    ui.tabType.selectHandler = index => this.onTypeSelect(index);
    ui.listFmt.selectHandler = index => this.onFmtSelect(index);
    ui.tabType.selectedIndex = 0;
    // Looks idle, but the setter puts the stored waiting state on the button, which didn't exist
    // until now.
    this.btnEnable = this.btnEnable;
  }

  override afterOpen(): void {
    this.renderBag();
    this.renderPanel();
  }

  /**
   * Puts the hero list back into the window and forgets the choices. The remembered places are
   * cleared before the tab changes, since onTypeSelect would otherwise restore one of them.
   */
  override afterClose(): void {
    const { tabType, listFmt } = this._ui;
    this._change?.finish();
    this.showBag = false;
    this._selectFmts = {};
    tabType.selectedIndex = 0;
    listFmt.selectedIndex = -1;
  }

  private refresh(): void {
    if (!this._ui) return;
    this.renderBag();
    this.renderPanel();
  }

  protected override recount(): void {
    this.showPrice();
  }

  // ---- whom the player can give

  private get heroes(): readonly Card[] {
    return this._ui.listFmt.array as readonly Card[];
  }

  /**
   * With an index of -1 there is no such element, so no choice reads as undefined.
   */
  private get hero(): Card | undefined {
    return this.heroes[this._ui.listFmt.selectedIndex];
  }

  /** Lays the heroes over everything else, or puts them away. */
  set showBag(isShown: boolean) {
    const { imgMask1 } = this._ui;
    imgMask1.visible = isShown;
    // The layer of the tips lies above the windows. Adding the mask to the one parent takes it
    // from the other, so it has to be put back when hidden.
    if (isShown) ACGRender.myTips.addChild(imgMask1);
    else this._ui.addChild(imgMask1);
    if (isShown) this.renderBag();
  }

  private renderBag(): void {
    const { tabType, listFmt } = this._ui;
    // Must be read before the list gets its new array, because the getter looks him up in the old
    // one.
    const { hero } = this;
    // The first tab gives index -1 and so no camp, which means all the normal ones; tab 1 gives
    // campArr[0].
    const camp = CardCamp.campArr[tabType.selectedIndex - 1];
    const fits = ({ Camp }: Card): boolean => (camp === undefined ? CardCamp.NORMALS.includes(Camp) : Camp === camp);
    // Only five-star heroes can be given. The filter makes a new array, so the sort doesn't
    // disturb the card bag. The star key always ties here, which leaves camp and card ID to order
    // heroes who are alike in being on a team or not.
    const heroes = SysRef.cardBagManager.Cards.filter(one => one.Star === STARS && fits(one)).sort(
      by(one => [Number(CardTool.isInTeam(one.OnlyID)), -one.Star, one.Camp, one.CardID]),
    );
    listFmt.array = heroes;
    // others may have come before him
    const index = hero ? heroes.findIndex(({ OnlyID }) => OnlyID === hero.OnlyID) : -1;
    // The same hero is selected at his new place. If he has gone, findIndex gives -1 and the
    // choice is cleared.
    if (hero && index !== listFmt.selectedIndex) this.select(index);
  }

  /** Selects without asking whether he is free. */
  private select(index: number): void {
    // Must be set before selectedIndex, so that onFmtSelect finds its own index and returns at
    // once. The place is stored plus one: index 2 becomes 3 and -1 becomes 0, which reads the same
    // as a tab never visited.
    this._prevID = index;
    this._selectFmts[this._ui.tabType.selectedIndex] = index + 1;
    this._ui.listFmt.selectedIndex = index;
  }

  private onTypeSelect(index: number): void {
    const { listFmt } = this._ui;
    // what was chosen there is remembered
    this._prevID = -1;
    // Cleared directly and not through select, which would overwrite the place remembered for this
    // tab. With no hero chosen, renderBag also has nobody to carry over from the tab before.
    listFmt.selectedIndex = -1;
    this.renderBag();
    // A remembered 3 gives index 2, and a tab without a memory gives -1.
    this.select((this._selectFmts[index] ?? 0) - 1);
    this.renderPanel();
  }

  private onFmtSelect(index: number): void {
    // Ends the calls that select and the fallback below set off by changing the index.
    if (index === this._prevID) return;
    const hero = this.heroes[index];
    // Zero means that he is free; clearing the choice has no hero and counts as free too.
    const obstacle = hero?.disOper(true) ?? 0;
    if (!obstacle) {
      this.select(index);
      this.renderPanel();
      return;
    }
    // The refused hero is dropped for the one accepted before. A positive obstacle also closes the
    // hero list, while a negative one leaves it open.
    this._ui.listFmt.selectedIndex = this._prevID;
    if (obstacle > 0) this.showBag = false;
  }

  // ---- the two shapes

  private renderPanel(): void {
    // Messages and the end of the effect lead here too, possibly before the screen exists.
    if (!this._ui) return;
    if (this._transInfo?.newcard) this.renderTrans(this._transInfo.newcard);
    else this.renderFellow();
  }

  private renderFellow(): void {
    const { _ui: ui, hero } = this;
    // Both sides are emptied first, so that the model of an earlier offer doesn't stay behind.
    this.showModel(0);
    this.showModel(1);
    ui.imgBag.mouseEnabled = true;
    ui.boxAct.visible = false;
    ui.imgLock.visible = !hero;
    for (const part of [ui.boxCost, ui.btnDone, ui.btnCards, ui.box0, ui.box1, ui.imgDesc, ui.imgLock1])
      part.visible = hero !== undefined;
    if (!hero) return;
    // who is being converted stays it, whoever else is looked at meanwhile
    if (this.btnEnable) this._transOnlyId = hero.OnlyID;
    this.showHero(0, hero);
    // The right side borrows the star, level and camp of the chosen hero, and then its name is
    // hidden, since who will come is unknown.
    this.showHero(1, hero);
    ui.labName1.text = "???";
    this.showModel(0, FeatureTool.getUIModel(hero.Tpl?.uiModel ?? ""));
    ui.boxCost.dataSource = { dwBaseId: this.price?.type } as ItemInfo;
    this.showPrice();
  }

  private renderTrans(record: netData.stSingleCardInfo): void {
    const { _ui: ui } = this;
    const shape = new Card(record);
    const source = CardTool.getCard(this.TransID);
    // The hero can't be exchanged for another while an offer is undecided.
    ui.imgBag.mouseEnabled = false;
    ui.boxAct.visible = ui.box0.visible = ui.box1.visible = true;
    for (const part of [ui.boxCost, ui.btnDone, ui.btnCards, ui.imgLock, ui.imgLock1, ui.imgDesc]) part.visible = false;
    this.showHero(1, shape);
    this.showModel(1, ModelType.getUIModel(shape.CardID) as Container | undefined);
    // The source may not be among the player's cards; the new hero is still shown then, without a
    // fresh left side.
    if (!source) return;
    this.showHero(0, source);
    this.showModel(0, FeatureTool.getUIModel(source.Tpl?.uiModel ?? ""));
  }

  private showHero(side: 0 | 1, { Name, Level, Star, Camp }: Card): void {
    const { _ui: ui } = this;
    ui[`labName${side}`].text = Name;
    ui[`labLev${side}`].text = Level;
    ui[`listStar${side}`].Star = Star;
    showBasePicture(ui[`imgType${side}`], CardCamp.getFlagRes(Camp));
    showBasePicture(ui[`imgFlag${side}`], CardCamp.getCampFlag(Camp));
  }

  private showModel(side: 0 | 1, model?: Container): void {
    // The old model is destroyed before the new one is added, so a side holds one at most. Calling
    // this without a model just empties the side.
    this._models[side]?.destroy();
    this._models[side] = model && this._ui[`boxModel${side}`].addChild(model);
  }

  // ---- the price

  private get price(): Pair | undefined {
    const { hero } = this;
    const [row] = hero
      ? TplTable.getTbl("mydb_yingxiongzhuanhuan_tbl").getTplUnits({ camp: hero.Camp, star: hero.Star })
      : [];
    return readPairs(row?.cost)[0];
  }

  private showPrice(): void {
    const { price } = this;
    // Shows what he has against what it takes, such as 3/10. Without a price the old text stays.
    if (price) this._ui.labNum.text = `${world.data.bag.getItemCountByBaseId(price.type)}/${price.value}`;
  }

  // ---- requests and what comes of them

  reqTrans(): void {
    if (!this.hero) return;
    this.sendRpcNotice(WishCmd.REQ_TRANS, { cardonlyid: this.hero.OnlyID, issave: false });
    // Stays blocked after an offer has come as well. An error, the end of the offer or a
    // reconnection frees the button, and until then _transOnlyId keeps the hero who was sent.
    this.btnEnable = false;
  }

  private reqKeep(): void {
    // The source hero must be free for other reasons too, or nothing is sent. A source that can't
    // be found doesn't stop the request.
    if (CardTool.getCard(this.TransID)?.disOper(true, OWN_MATTER)) return;
    this.sendRpcNotice(WishCmd.REQ_TRANS, { issave: true });
  }

  reqCancel(): void {
    if (this._transInfo) this.sendRpcNotice(WishCmd.REQ_TRANS, { iscancel: true });
  }

  private handleTrans({ thecode, cardonlyiddel, newcard }: netData.pbExchangeHeroRet): void {
    SendMsgTools.msgByOper(WishCmd.RET_TRANS, thecode);
    // A removed card means that the exchange is complete, so this goes before the error and the
    // new offer: the offer is dropped, the choice cleared and the first shape drawn.
    if (cardonlyiddel) {
      this._transInfo = undefined;
      this.btnEnable = true;
      if (this._ui) this.select(-1);
      this.renderPanel();
    } else if (thecode) {
      const { price } = this;
      // For lack of the item, the ways to get it are shown, but only to a player who still has the
      // window open.
      if (thecode === pbExchangeHeroRet.EC_NOITEM && price && this.isOpen) GetWayTip.getMe().openID(price.type);
      this.btnEnable = true;
    } else if (newcard) {
      // The answer doesn't pass on a source, so TransID falls back on the remembered hero. The
      // offer is stored before the window is checked, so that afterOpen can draw it later.
      this._transInfo = { newcard };
      // whoever has left finds the offer when he comes back
      if (!this.isOpen) return;
      ResGetTools.playSkEffect(this._ui.boxEff2, effects.light);
      // The new hero appears through the callback of the effect, not at once.
      this._change?.open("texiao", () => this.renderPanel());
    }
  }

  private updateTrans(offer: netData.pbUnSavedExchangeHero): void {
    // A message from a cancellation, or one without a card ID, clears the offer and frees the
    // button below.
    this._transInfo = !offer.isfromcancel && offer.newcard?.cardid ? offer : undefined;
    if (!this._transInfo) this.btnEnable = true;
    this.refresh();
  }

  // ---- presses

  override initListeners(): void {
    super.initListeners();
    // it lies on another layer while it is seen
    this._ui.imgMask1.on("click", this, ({ target }: ClickEvent) => {
      // A press on a hero inside the mask has another target, so only its bare surface and btnVis
      // close the list.
      if (target === this._ui.imgMask1 || target === this._ui.btnVis) this.showBag = false;
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnDone) this.reqTrans();
    if (target === ui.btnConfirm) this.reqKeep();
    if (target === ui.btnCancel) this.reqCancel();
    // The lock of an empty place, the button and the bag picture all lead to the hero list.
    if (target === ui.imgLock || target === ui.btnCards || target === ui.imgBag) this.showBag = true;
    if (target === ui.imgIcon && this.price) ItemTips.getIns().openId(this.price.type);
    const thing = [ui.boxCost0, ui.boxCost1, ui.boxCost2].find(cell => cell === target);
    // A cost cell that holds nothing has no item to explain, so a press on it does nothing.
    if (thing?.dataSource) GetWayTip.getMe().openID(thing.dataSource.dwBaseId);
  }
}

provideManager("fellowTransMan", FellowTransManager);
