/*
 * Lets the player choose a five-star hero of the two camps, asks the server to convert him, and
 * then sends the player's decision to keep or refuse the result. A choice lives in _select and the
 * server's offer in _trans; from these two the panel is drawn as empty, chosen or offered. Answers
 * and notices change them and then redraw. A static pool joins the pages of all hubs, so that a
 * hero held by one counts as busy for the others.
 */
import { world } from "#client/game/acg/logic/world";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pbYyExchangeHeroRet as codes } from "#messages/codes";
import { lastRequest } from "#sys/exchange";
import { SysRef } from "#sys/SysRef";
import { xianshizi7UI } from "#ui/xianshizi7UI";
import { by } from "../../bags/itemOrders";
import { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { CardCmd } from "../../card/cmd/CardCmd";
import { CardCamp } from "../../card/type/CardCamp";
import { FeatureTool } from "../../feature/FeatureTool";
import { showBasePicture } from "../../grid/basePicture";
import { hearing } from "../../ManagerBase";
import { PrizeEffect } from "../../Others/PrizeEffect";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { ChoiceBag } from "../others/ChoiceBag";
import { OWN_MATTER } from "./YYTransCell";

const RULES = 1094;
const STARS = 5;
const STAR = 30;
const effects = { ring: "50032", change: "50028", light: "50029" } as const;

/** Who waits to be kept, and who he was. */
interface Offer {
  newcard: netData.stSingleCardInfo;
  srccardonlyid: number;
}

/** Heroes of the sun and the moon turn into each other, and the player keeps the new one or gives him up. */
export class YYTransAct extends ActivityImpl<xianshizi7UI> {
  protected override readonly rules = RULES;
  /** The pages of all hubs: what happens on one of them concerns the others. */
  private static readonly _pool: YYTransAct[] = [];

  private _prevMain = 0;
  /**
   * While this is set the choice is locked: the bag stays shut and its list takes no mouse input.
   */
  private _trans?: Offer;
  /** Who was chosen, by his own id; 0 for nobody. */
  private _select = 0;
  /**
   * The place of the chosen hero in the list as it is now, -1 for none. It must be found again
   * whenever the list changes.
   */
  private _prev = -1;
  /**
   * The old hero as last drawn; renderCost takes his camp and stars to find the price.
   */
  private _selectCard?: Card;
  /**
   * The model on each side, 0 for the old hero and 1 for the new, kept so that it can be destroyed
   * before the next is shown.
   */
  private _models: (Container | undefined)[] = [];
  private _bag!: ChoiceBag;
  private _change!: PrizeEffect;

  constructor(...place: TabPlace) {
    super(xianshizi7UI, "", "dianjiang.json", false, place);
    // A page joins when it is made, not when it opens, so isAdded also counts pages that are
    // closed.
    YYTransAct._pool.push(this);
  }

  /** Whether a hero is being converted, or was chosen for it. */
  static isAdded(heroId: number): boolean {
    // Id 0 is ruled out first, since every page that holds nobody gives 0 and would match it.
    return heroId !== 0 && YYTransAct._pool.some(({ select1 }) => select1 === heroId);
  }

  /** The hero whom this page holds, 0 for none. */
  get select1(): number {
    // An offer may have come to a page where nobody was chosen, so its source is the second place
    // to look.
    return this._select || (this._trans?.srccardonlyid ?? 0);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_YYTRANS]: result => this.handleTrans(result),
    [ActivityCmd.MSG_YYTRANS]: offer => this.updateTrans(offer),
    [CardCmd.BAG_REFRESH]: () => this.renderBag(),
    [CardCmd.CARD_REFRESH]: () => this.refresh(),
    [CardCmd.FORMAT_REFRESH]: () => this.refresh(),
  });

  /**
   * The bag goes first: it finds the place of the chosen hero again before the panel is drawn.
   */
  private refresh(): void {
    this.renderBag();
    this.renderPanel();
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { _ui: ui } = this;
    for (const ring of [ui.imgRing1, ui.imgRing2]) ResGetTools.playSkEffect(ring, effects.ring, "texiao", true);
    for (const list of [ui.listStar0, ui.listStar1]) list.cellWidth = STAR;
    this._bag = new ChoiceBag(ui, () => this.renderBag());
    this._change = new PrizeEffect(ui.boxEff, effects.change);
    UITools.bindListScrollTip(ui.listBag, ui.imgArrow);
    ui.listBag.selectHandler = index => this.onCardSelect(index);
    // Another tab lists other heroes, so the choice is dropped, but a waiting offer outlives the
    // change.
    ui.tabType.selectHandler = () => {
      if (!this._trans) this.select = 0;
      this.refresh();
    };
    ui.tabType.selectedIndex = 0;
  }

  override afterClose(): void {
    super.afterClose();
    this._change.finish();
    this.bagVis = false;
    // A mere choice ends with the window, or the hero would stay busy unseen. An offer remains,
    // because the server still waits for a decision.
    if (!this._trans) this.select = 0;
  }

  set bagVis(value: boolean) {
    this._bag.isShown = value;
  }

  // ---- whom the player can give

  private get heroes(): readonly Card[] {
    return this._ui.listBag.array as readonly Card[];
  }

  /**
   * Before the screen exists only the id is kept, and renderBag looks up its place later. With a
   * screen, _prev is set before selectedIndex, so that a handler call which this may set off finds
   * nothing new and returns.
   */
  private set select(heroId: number) {
    this._select = heroId;
    if (!this._ui) return;
    this._prev = this.heroes.findIndex(({ OnlyID }) => OnlyID === heroId);
    this._ui.listBag.selectedIndex = this._prev;
  }

  private renderBag(): void {
    if (!this._ui) return;
    const { tabType, listBag } = this._ui;
    // Tab 0 shows both camps and tab n the camp at place n - 1, so tab 1 shows the first of
    // YINYANGS.
    const camps = tabType.selectedIndex > 0 ? [CardCamp.YINYANGS[tabType.selectedIndex - 1]] : CardCamp.YINYANGS;
    // The conversion itself is left out of the obstacles; otherwise a hero would drop to the end
    // of the list just for being chosen.
    const isBusy = (hero: Card): boolean => hero.disOper(false, OWN_MATTER) !== 0;
    // The filter makes a new array, so sorting it leaves the manager's own list in order. Free
    // heroes come first, then the higher camp, then the lower card id.
    const heroes = SysRef.cardBagManager.Cards.filter(({ Star, Camp }) => Star === STARS && camps.includes(Camp)).sort(
      by(hero => [Number(isBusy(hero)), -hero.Camp, hero.CardID]),
    );
    this._prev = heroes.findIndex(({ OnlyID }) => OnlyID === this._select);
    listBag.array = heroes;
    listBag.selectedIndex = this._prev;
  }

  private onCardSelect(index: number): void {
    // Also stops the calls that come from putting the selection back below.
    if (index === this._prev) return;
    // Index -1 gives no hero, hence no obstacle, and the choice is cleared.
    const hero = this.heroes[index];
    // Here the conversion does count as an obstacle, so a hero held by another page is refused.
    const obstacle = hero?.disOper(true) ?? 0;
    if (obstacle) {
      // The list has already moved its mark, so a refusal puts it back. A positive obstacle also
      // closes the bag, while a negative one such as -4 leaves it open for another choice.
      this._ui.listBag.selectedIndex = this._prev;
      if (obstacle > 0) this.bagVis = false;
      return;
    }
    this.select = hero?.OnlyID ?? 0;
    this.renderPanel();
  }

  // ---- the two heroes

  protected override renderPanel(): void {
    if (!this._ui || !this._mainTpl) return;
    const { mainID } = this._mainTpl;
    // Another event has taken this page's place, so offer and choice no longer apply. On the first
    // run _prevMain is 0 and nothing is dropped, which keeps an offer that came before the page
    // was drawn.
    if (this._prevMain && this._prevMain !== mainID) {
      this._trans = undefined;
      this.select = 0;
    }
    this._prevMain = mainID;
    this.renderTrans();
  }

  private renderTrans(): void {
    const { _ui: ui, _trans: offer } = this;
    // An offer names its own source, which goes before the choice. An id that no longer belongs to
    // a hero gives the empty panel.
    const old = CardTool.getCard(offer?.srccardonlyid ?? this._select);
    this._selectCard = old;
    // Undoes the lock of reqTrans; each redraw frees the button.
    ui.btnTrans.disabled = false;
    ui.btnTrans.visible = ui.boxCost.visible = old !== undefined;
    ui.imgOpenCard.visible = !old;
    ui.boxTrans.visible = ui.imgNil.visible = ui.btnBag.visible = !offer;
    ui.labName0.parent!.visible = ui.labName1.parent!.visible = old !== undefined;
    ui.boxDone.visible = offer !== undefined;
    ui.listBag.mouseEnabled = !offer;
    this.showHero(0, old);
    this.showHero(1, offer && new Card(offer.newcard));
    // Must follow showHero for side 1, which without an offer clears the labels that are filled
    // here.
    if (old && !offer) this.showUnknown(old);
    this.renderCost();
  }

  /**
   * Without a hero the side is emptied: no text, no stars, no pictures.
   */
  private showHero(side: 0 | 1, hero?: Card): void {
    const { _ui: ui } = this;
    ui[`labName${side}`].text = hero?.Name;
    ui[`labLev${side}`].text = hero ? `${hero.Level}\n级` : "";
    ui[`listStar${side}`].Star = hero?.Star ?? 0;
    showBasePicture(ui[`imgType${side}`], hero ? CardCamp.getFlagRes(hero.Camp) : "");
    showBasePicture(ui[`imgFlag${side}`], hero ? CardCamp.getCampFlag(hero.Camp) : "");
    // The old model goes first, or each redraw would lay another one on top. Without a hero the
    // slot becomes undefined, so the same model isn't destroyed twice.
    this._models[side]?.destroy();
    const model = hero && FeatureTool.getUIModel(hero.Tpl?.uiModel ?? "");
    this._models[side] = model && ui[`img${side}`].addChild(model);
  }

  /** All that is known of whoever comes: he is as far as the old one. */
  private showUnknown({ Level, Star }: Card): void {
    // Level and stars are taken from the old hero, while name and camp signs are fixed, since the
    // result isn't drawn yet.
    const { labName1, labLev1, listStar1, imgType1, imgFlag1 } = this._ui;
    labName1.text = "???";
    labLev1.text = `${Level}\n级`;
    listStar1.Star = Star;
    showBasePicture(imgType1, CardCamp.getFlagRes(CardCamp.YINYANG));
    showBasePicture(imgFlag1, CardCamp.getCampFlag(CardCamp.MOON));
  }

  protected override recount(): void {
    this.renderCost();
  }

  /**
   * Fills two separate things: the stock of the item named in the table's first row, whoever is
   * chosen, and the price for the chosen hero. Where a row or its cost is missing, that part keeps
   * what it showed before.
   */
  private renderCost(): void {
    const { boxCost, imgIcon, labCnt } = this._ui;
    const rows = QueryTools.getTplList("mydb_yinyangzhuanhuan_tbl") ?? [];
    const [counted] = readPairs(rows[0]?.cost);
    if (counted) {
      imgIcon.resID = `${QueryTools.findTpl(counted.type, "mydb_item_base_tbl_utf8")?.icon}.png`;
      labCnt.text = world.data.bag.getItemCountByBaseId(counted.type);
    }
    const hero = this._selectCard;
    // The price depends on both camp and stars. Without a hero there is nothing to match.
    const [price] = readPairs(rows.find(({ camp, star }) => camp === hero?.Camp && star === hero.Star)?.cost);
    if (price) boxCost.dataSource = { itemID: price.type, cost: price.value };
  }

  // ---- requests and what comes of them

  private reqTrans(): void {
    // Locked until the answer, so a second tap can't send the request twice. A refusal or the next
    // redraw unlocks it.
    this._ui.btnTrans.disabled = true;
    this.sendRpcNotice(ActivityCmd.REQ_YYTRANS, { cardonlyid: this._select });
  }

  /**
   * One command serves both decisions, told apart by iscancel and issave. Keeping is sent only if
   * the old hero still exists and nothing but the conversion itself stands in his way; giving up
   * needs no such check.
   */
  private reqCancel(cancel = true): void {
    if (cancel) return this.sendRpcNotice(ActivityCmd.REQ_YYTRANS, { iscancel: true });
    const hero = CardTool.getCard(this.select1);
    if (hero && !hero.disOper(true, OWN_MATTER)) this.sendRpcNotice(ActivityCmd.REQ_YYTRANS, { issave: true });
  }

  private handleTrans({ thecode, newcard }: netData.pbYyExchangeHeroRet): void {
    // Read once at the start: a closed page takes over the new state but shows no message, gift
    // panel or effect.
    const { isOpen } = this;
    if (isOpen) SendMsgTools.msgByOper(ActivityCmd.RET_YYTRANS, thecode);
    if (thecode) {
      if (this._ui) this._ui.btnTrans.disabled = false;
      if (isOpen && thecode === codes.EC_NOITEM) this.openGift();
      return;
    }
    // A success without a new hero answers a decision to keep or give up, so the swap is over.
    if (!newcard?.cardid) return this.end();
    // The source is read from the last request and not from _select, so a page on which nobody was
    // chosen learns it too.
    this._trans = { newcard, srccardonlyid: lastRequest(ActivityCmd.REQ_YYTRANS)?.cardonlyid ?? 0 };
    if (!isOpen) return;
    ResGetTools.playSkEffect(this._ui.boxEff2, effects.light, "texiao");
    // The panel is redrawn when the effect calls back, so the new hero isn't revealed too early.
    this._change.open("texiao", () => this.renderPanel());
  }

  /** The swap is over: the hero is free again. */
  private end(): void {
    // The offer goes before the redraw, which would otherwise show it again.
    this._trans = undefined;
    this.select = 0;
    this.refresh();
  }

  /**
   * A notice can bring an offer that this page never asked for, or end one. It holds the source's
   * id itself, so no request is looked up.
   */
  private updateTrans({ isfromcancel, newcard, srccardonlyid }: netData.pbUnSavedYyExchangeHero): void {
    if (isfromcancel || !newcard?.cardid) return this.end();
    this._trans = { newcard, srccardonlyid };
    // Set directly, since the refresh that follows finds the place in the list anyway.
    this._select = srccardonlyid;
    this.refresh();
  }

  /**
   * The first sub-row's description holds the ids of the packs, parted by "|".
   */
  private openGift(): void {
    SysRef.activityMan.openRMBPanel(readInts(this._subTpls[0]?.desc, "|"), "转换礼包");
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnTrans) this.reqTrans();
    // One call for both buttons: the cancel button passes true, the done button false, which means
    // keep.
    if (target === ui.btnCancel || target === ui.btnDone) this.reqCancel(target === ui.btnCancel);
    // With an offer waiting the bag stays shut, for the choice can't be changed now.
    if ((target === ui.btnBag || target === ui.imgOpenCard) && !this._trans) this.bagVis = true;
    if (target === ui.btnGift || target === ui.btnItemOutput) this.openGift();
  }
}
