/*
 * Keeps which hero goes to which place of which trade, and shows the window where they are picked.
 * The choices sit in one map on the single instance, so they outlast the window and the trade
 * cells read them from there. `showPanel` notes trade and place, `afterOpen` turns them into a
 * selection, and the select handler draws the candidates. `sendCardConvert` reads the same map and
 * notes the keys it used, so that `setConvertObj` can later drop just those.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { givenHeroes, type HeroTrade } from "#client/gamePlay/rules/exchanges";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { huodongzi151UI } from "#ui/huodongzi151UI";
import { by } from "../../bags/itemOrders";
import { Card } from "../../card/cardBase/Card";
import { CardTool } from "../../card/cardBase/CardTool";
import { single } from "../../Others/single";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { PageWindow } from "../PageWindow";
import type { Candidate } from "./CardConvertBagBox";
import type { TradePlace } from "./CardConvertBagItemBox";
import { heroItemOf } from "./heroItems";

/**
 * A hero must have exactly this many stars to be offered. One with more or fewer counts as
 * lacking.
 */
const STARS = 5;
const PLACE = 106;
/** Colours of texts for dark ground, and for parchment. */
const [PALE, DARK] = [/#c59b5e/gi, "#87655e"];

/** A place of a trade, from 1, as the key of who goes there. */
const keyOf = (trade: number, place: number): number => trade * 100 + place;

/** Chooses the heroes who go. What was chosen for all trades stands here. */
export class CardConvertBag extends PageWindow<huodongzi151UI> {
  /**
   * Trade 2, place 1 has the key 201, so a trade must have fewer than 100 places or its keys run
   * into the next trade's. The value 0 means that a choice was taken back.
   */
  private readonly _convertCard = new Map<number, number>();
  private _convert!: HeroTrade;
  /** The place that is shown, from 0. */
  private _seleIndex = 0;
  /** The places of the last request. */
  private _sent: readonly number[] = [];

  static readonly getMe = single(() => create(CardConvertBag, huodongzi151UI));

  // ---- what was chosen

  /** Whether a hero is chosen for any trade. */
  isConver(heroId: number): boolean {
    return [...this._convertCard.values()].includes(heroId);
  }

  /** Who goes to a place, 0 for nobody, also when he is gone meanwhile. */
  getConvertCard(trade: number, place: number): number {
    return CardTool.getCard(this._convertCard.get(keyOf(trade, place)) ?? 0)?.OnlyID ?? 0;
  }

  setConvertCard(trade: number, place: number, heroId: number): void {
    this._convertCard.set(keyOf(trade, place), heroId);
  }

  /** Forgets whom the last request has named. */
  setConvertObj(): void {
    // Choices made for other trades stay.
    for (const key of this._sent) this._convertCard.delete(key);
  }

  /** Forgets everybody. */
  getVals(): void {
    this._convertCard.clear();
  }

  sendCardConvert(type: number): void {
    const trade = SysRef.limitManager.CardConvert().tradeOf(type);
    if (!trade) return;
    const heroes = givenHeroes(trade).map((_, place) => this.getConvertCard(type, place + 1));
    // One empty place stops everything before `_sent` is touched, so the keys of the previous
    // request remain.
    if (heroes.includes(0)) return SendMsgTools.message("请选择要消耗的英雄");
    // Noted before sending, so that the keys are there whenever the answer comes.
    this._sent = heroes.map((_, place) => keyOf(type, place + 1));
    // A trade that takes a single hero sends 0 for the second.
    const [cardonlyidone, cardonlyidtwo = 0] = heroes;
    this.sendRpcNotice(ActivityCmd.REQ_CARDCONVERT, { cardonlyidone, cardonlyidtwo, type });
  }

  // ---- the window

  /** Opens with a place of a trade. */
  showPanel(trade: HeroTrade, place: number, _activity: number): void {
    // Both must be set before opening, since `afterOpen` reads them.
    this._convert = trade;
    this._seleIndex = place;
    this.openMe();
  }

  override initPanel(): void {
    const { listItem, listCard, imgArrow } = this._ui;
    UITools.bindListScrollTip(listCard, imgArrow);
    listItem.selectHandler = index => this.onList1Select(index);
  }

  override afterOpen(): void {
    const { listItem } = this._ui;
    const place = this._seleIndex;
    // Cleared first, so that setting the place below is a change even when the same place was
    // shown last time. The candidates are drawn only through that change.
    listItem.selectedIndex = -1;
    this.showPlaces();
    UITools.centerList(listItem, PLACE);
    listItem.selectedIndex = place;
  }

  override afterClose(): void {
    this._seleIndex = 0;
    this._ui.listItem.selectedIndex = -1;
    // The trades on the page show the heroes chosen here, so the page is asked to update.
    SysRef.limitManager.CardConvert().updataPanel();
  }

  private onList1Select(index: number): void {
    // Opening and closing set -1, which must not overwrite the place that is shown.
    if (index < 0) return;
    this._seleIndex = index;
    this.renderPanel();
  }

  private get chosen(): number {
    return this.getConvertCard(this._convert.index, this._seleIndex + 1);
  }

  private showPlaces(): void {
    const { index } = this._convert;
    this._ui.listItem.array = givenHeroes(this._convert).map((_, place): TradePlace => {
      const card = CardTool.getCard(this.getConvertCard(index, place + 1));
      return card ? { card, tpl: heroItemOf(card.CardID) } : {};
    });
  }

  /** The heroes who could go there; for each whom the player lacks one who only tells that. */
  private get candidates(): Candidate[] {
    const { _convert: trade, _seleIndex: seleIndex, chosen } = this;
    // Each place has its own list of templates that fit.
    const templates = givenHeroes(trade)[seleIndex] ?? [];
    const all = templates.flatMap(template => {
      const tpl = heroItemOf(template);
      if (!tpl) return [];
      // A hero chosen for another place or trade is left out, so nobody is promised twice. The one
      // chosen for this very place stays, or he could not be taken back.
      const own = CardTool.getCardsById(template).filter(
        ({ OnlyID, Star }) =>
          Star === STARS && CardTool.canConvert(OnlyID) && (OnlyID === chosen || !this.isConver(OnlyID)),
      );
      // Stands in for a template of which no hero fits, with `has` false.
      const heroes = own.length ? own : [new Card(CardTool.newInsData(template))];
      return heroes.map(card => ({
        ...{ card, tpl, convertIndex: trade.index, seleIndex, has: own.length > 0 },
        isChosen: chosen !== 0 && card.OnlyID === chosen,
        choose: () => this.onList2Select(card),
      }));
    });
    // Those who can be given come first, then the lower item id.
    return all.sort(by(({ has, tpl }) => [Number(!has), tpl.dwBaseId]));
  }

  private onList2Select({ OnlyID }: Card): void {
    if (!OnlyID) return;
    // Tapping the chosen hero again stores 0 and so frees him.
    this.setConvertCard(this._convert.index, this._seleIndex + 1, OnlyID === this.chosen ? 0 : OnlyID);
    this.showPlaces();
    this.renderPanel();
  }

  private renderPanel(): void {
    const { listCard, htmlDesc, btnSure } = this._ui;
    const { candidates } = this;
    listCard.array = candidates;
    const chosen = candidates.find(({ isChosen }) => isChosen);
    htmlDesc.html = chosen ? StrTools.formatHTML(chosen.tpl.baseInfo.descLight).replace(PALE, DARK) : "";
    btnSure.label = this.isLast ? "确定" : "下一个";
  }

  private get isLast(): boolean {
    // With two places, index 0 leads on to the next and index 1 is the last.
    return this._seleIndex >= givenHeroes(this._convert).length - 1;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnSure) return;
    // Raising the index goes through the select handler, which draws the next place.
    if (this.isLast) this.closeMe();
    else this._ui.listItem.selectedIndex++;
  }
}
