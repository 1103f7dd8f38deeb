import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { pointer } from "#engine/Pointer";
import type { Tap } from "#engine/Tap";
import { timer } from "#engine/Timer";
import { emHeroConvertRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yingxiongshendianzi1UI } from "#ui/yingxiongshendianzi1UI";
import { CardCmd } from "../card/cmd/CardCmd";
import type { IStarUp, Selection, SlotCounts } from "../card/IStarUp";
import { RawCardTip } from "../card/RawCardTip";
import { StarTaskPanel } from "../card/StarTaskPanel";
import { UpStarSucPanel } from "../card/UpStarSucPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { RecipePage } from "./RecipePage";
import { isReady, type RecipeHero, readRecipes } from "./recipes";

const TAB = 0;
const RULES = 1017;

/** The shrine's star-up: recipes by which the player's heroes become one of a higher star. */
export class CardUpStarManager extends ManagerBase<yingxiongshendianzi1UI> implements IStarUp {
  protected override readonly rules = RULES;
  /** Read when somebody first asks for them. */
  private _heroes?: readonly RecipeHero[];
  private _page?: RecipePage;
  /** The taps that have asked for a star on this page, not on a hero's screen. */
  private readonly _asked = new WeakSet<Tap>();

  constructor() {
    super(yingxiongshendianzi1UI, "yingxiongshendianzi1", "yingxiongshendian.json");
  }

  protected override readonly hears = hearing({
    [CardCmd.BAG_REFRESH]: () => this.redraw(),
    [CardCmd.CARD_REFRESH]: () => this.redraw(),
    [CardCmd.FORMAT_REFRESH]: () => this.redraw(),
  });

  private redraw(): void {
    if (this.isOpen) timer.callLater(this, this.refresh);
  }

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(CardCmd.REQ_UPSTAR, (_id, code, result) => this.celebrate(code, result));
    SysRef.cardPalaceMan.addPage(TAB, this);
  }

  private refresh(): void {
    if (this.isOpen) this._page!.refresh();
  }

  protected override recount(): void {
    this.refresh();
  }

  private get heroes(): readonly RecipeHero[] {
    return (this._heroes ??= readRecipes());
  }

  /** Whether the way to the shrine shows that a hero can rise. Once the player has been here, the page itself tells. */
  checkTip(): boolean {
    return !this._page && this.heroes.some(isReady);
  }

  // ---- the screen

  override initPanel(): void {
    SysRef.cardPalaceMan.holdPage(this._ui);
    this._page = new RecipePage(this._ui, this.heroes);
  }

  override afterOpen(): void {
    this._page!.open();
  }

  override afterClose(): void {
    this._page!.close();
  }

  /** The picker tells what is chosen. */
  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._page!.costs.refreshCardData(counts, selection);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDone, btnDetail } = this._ui;
    const hero = this._page!.hero;
    if (target === btnDetail && hero) RawCardTip.getMe().open(hero);
    if (target === btnDone) this.reqUpStar();
  }

  // ---- the star-up

  /** What is missing the server tells. */
  private reqUpStar(): void {
    const { costs } = this._page!;
    const [HeroOnlyId = 0] = costs.heroesFor(0);
    if (SysRef.cardFukushoGrid?.isSISCard(HeroOnlyId)) return SendMsgTools.message("羁绊英雄不能升星");
    const { Parm1OnlyId, Parm2OnlyId, Parm2Item } = costs.chosen;
    const others = Parm1OnlyId.filter(id => id !== HeroOnlyId);
    const body = { HeroOnlyId, Parm1OnlyId: others, Parm2OnlyId, Parm2Item };
    if (pointer.tapped) this._asked.add(pointer.tapped);
    this.sendRpcNotice(CardCmd.REQ_UPSTAR, body);
  }

  /** The result names the template that the hero had before. */
  private celebrate(code: number, result?: OperResult): void {
    const isAsked = pointer.tapped !== undefined && this._asked.has(pointer.tapped);
    if (!this.isOpen || !isAsked || code !== emHeroConvertRet.HC_SUCC) return;
    StarTaskPanel.getMe().closeMe();
    const card = this.heroes.find(({ recipe }) => recipe.row.id === result?.nParam1);
    // for another recipe he may have chosen somebody already
    if (card === this._page!.hero) this._page!.begin();
    if (card) UpStarSucPanel.getMe().showPanel({ tpl: card.recipe.row, card });
  }
}

provideManager("cardupstarMan", CardUpStarManager);
