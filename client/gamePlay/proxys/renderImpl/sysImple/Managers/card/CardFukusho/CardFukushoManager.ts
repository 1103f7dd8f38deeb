import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Pair } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { fujiangUI } from "#ui/fujiangUI";
import { AttrType } from "../../attr/AttrType";
import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import { hearing, ManagerBase } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardPanel } from "../CardPanel";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { CardCmd } from "../cmd/CardCmd";
import { CardSisAttr } from "./CardSisAttr";
import { CardSisTips } from "./CardSisTips";
import { attributesOf, candidates, shownAttributes, wishOf } from "./deputies";

const RULES = 1121;
/** What the page shows while there is nothing. */
const missing: readonly Partial<Pair>[] = [{}, {}, {}, {}];

/** The deputies of a hero, on a page of his screen, and what he has by them. */
export class CardFukushoManager extends ManagerBase<fujiangUI> {
  private _card!: Card;

  constructor() {
    super(fujiangUI, "fujiang", "yingxiong.json");
  }

  protected override readonly hears = hearing({
    // a deputy may be there only after the server has said that he is
    [CardCmd.CARD_REFRESH]: () => timer.callLater(this, this.render),
  });

  override initManager(): void {
    this.setMasterManager(CardPanel.getMe());
    CardTool.bindBounsAttrByID(id => {
      const hero = CardTool.getCard(id);
      return hero ? attributesOf(hero) : [];
    });
    CardTool.bindBounsAttr(shownAttributes);
  }

  showPanel(card: Card): void {
    this._card = card;
    this.openMe();
  }

  // ---- the red dot

  /** Whether somebody could serve in a place that is open and free. */
  checkTipGrid(card: Card): boolean {
    const taken = new Set(card.sisCards.map(({ itemcount }) => itemcount));
    const canServe = placesOf(placeTypes.deputy).some(
      ({ star }, place) => card.Star >= star && !taken.has(place) && this.renderBag(card, place),
    );
    if (card === CardPanel.getMe().card) RDBinder.sendTip(this, RDType.CARD_SIS, canServe);
    return canServe;
  }

  /** Whether somebody is free whom a place takes. */
  renderBag(owner: Card, place: number): boolean {
    return candidates(owner, wishOf(owner, place)).some(({ OnlyID }) =>
      SysRef.cardFukushoGrid.canBecomeSisCard(OnlyID),
    );
  }

  // ---- the page

  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: CardPanel.getMe().View.boxFukusho, fixUI: true });
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    if (!this.isOpen) return;
    const { box0, box1, box2, box3, listAttrs, labCP } = this._ui;
    listAttrs.array = [...this.shown];
    labCP.text = this.power;
    for (const [index, box] of [box0, box1, box2, box3].entries())
      box.dataSource = { pos: index + 1, owner: this._card };
    this.checkTipGrid(this._card);
  }

  /** All that his deputies give him now. */
  private get total(): readonly Pair[] {
    return attributesOf(this._card);
  }
  /** The page counts the attributes that all heroes have. */
  private get base(): Pair[] {
    return this.total.filter(({ type }) => AttrType.BASE_ATTRS.includes(type)).toSorted((a, b) => a.type - b.type);
  }
  private get shown(): readonly Partial<Pair>[] {
    return this.total.length ? this.base : missing;
  }
  private get power(): number {
    return AttrType.getCPByAttrs(this.base);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAttr, btnRoutte, btnShop } = this._ui;
    if (target === btnAttr) CardSisAttr.GetMe().ShowMe(this.power, this.shown, this.total);
    if (target === btnRoutte) IntroPanel.getMe().showIntro(RULES);
    if (target === btnShop) CardSisTips.getMe().showPanel(this._card);
  }
}

provideManager("cardFukushoManager", CardFukushoManager);
