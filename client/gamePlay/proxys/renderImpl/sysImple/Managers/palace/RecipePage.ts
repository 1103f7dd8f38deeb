import type { yingxiongshendianzi1UI } from "#ui/yingxiongshendianzi1UI";
import { AttrType } from "../attr/AttrType";
import { by, type Rank } from "../bags/itemOrders";
import { CardStarBag } from "../card/CardStarBag";
import { CostList } from "../card/costs/CostList";
import { HeroFigure } from "../card/panel/HeroFigure";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";
import { found } from "../found";
import { isReady, type RecipeHero } from "./recipes";

/** The screen of the shrine's star-up: the recipes of a camp, and what the chosen one takes and makes. */
export class RecipePage {
  readonly costs: CostList;
  private readonly _figure: HeroFigure;
  private _ready: ReadonlySet<RecipeHero> = new Set();
  private _shown: readonly RecipeHero[] = [];
  private _hero?: RecipeHero;

  constructor(
    private readonly _ui: yingxiongshendianzi1UI,
    private readonly _heroes: readonly RecipeHero[],
  ) {
    this.costs = new CostList(_ui.listCardStar, () => {});
    this._figure = new HeroFigure(_ui);
    // the hero who rises stands out
    _ui.listCardStar.renderHandler = (cell, index) => cell.scale(index ? 1 : 1.2);
    _ui.tabBelong.selectHandler = index => index >= 0 && this.showCamp();
    _ui.listCard.selectHandler = index => this.choose(this._shown[index]);
  }

  /** Whom the chosen recipe makes; nothing for a camp without any. */
  get hero(): RecipeHero | undefined {
    return this._hero;
  }

  open(): void {
    this._ui.tabBelong.selectedIndex = 0;
  }

  /** The next opening begins with all camps anew. */
  close(): void {
    this._hero = undefined;
    this._ui.tabBelong.selectedIndex = -1;
  }

  private showCamp(): void {
    this.refresh();
    this._ui.listCard.scrollTo(0);
    this.choose(this._shown[0]);
  }

  // ---- the recipes

  /** Finds out anew what the player has heroes for. The chosen recipe stays, but nobody who is gone is chosen for it. */
  refresh(): void {
    const { tabBelong, listCard } = this._ui;
    const camp = CardCamp.allCampArr[tabBelong.selectedIndex];
    const ready = new Set(this._heroes.filter(isReady));
    const rank: Rank<RecipeHero> = hero => [ready.has(hero) ? 0 : 1, hero.Camp, -hero.Star, -hero.CardID];
    this._ready = ready;
    this._shown = this._heroes.filter(hero => camp === CardCamp.ALL || hero.Camp === camp).sort(by(rank));
    listCard.array = this._shown;
    listCard.selectedIndex = this._hero ? this._shown.indexOf(this._hero) : -1;
    this.showTips();
    // a hero's screen over this one has the picker for itself
    if (!found("CardPanel")?.getMe().isOpen && this.costs.isOutdated) this.begin();
  }

  private showTips(): void {
    const camps = new Set([...this._ready].map(({ risingCamp }) => risingCamp));
    for (const [index, tab] of this._ui.tabBelong.items.entries()) {
      const camp = CardCamp.allCampArr[index];
      tab.getChildByName("tip")!.visible = camp === CardCamp.ALL ? camps.size > 0 : camps.has(camp);
    }
  }

  // ---- the chosen one

  private choose(hero?: RecipeHero): void {
    if (hero && hero === this._hero) return;
    this._hero = hero;
    this._ui.subject = hero?.CardID;
    this._ui.listCard.selectedIndex = hero ? this._shown.indexOf(hero) : -1;
    this.showHero(hero);
    this.begin();
  }

  /** Nothing is chosen for the recipe yet but the heroes whom it names. */
  begin(): void {
    if (this._hero && !CardStarBag.getMe().isOpen) this.costs.show(this._hero.recipe.costs, this._hero);
  }

  private showHero(hero?: RecipeHero): void {
    const { boxName, boxAttr, btnDone, labNil } = this._ui;
    for (const part of [boxName, boxAttr]) part.visible = hero !== undefined;
    btnDone.disabled = hero === undefined;
    labNil.visible = !hero;
    if (hero) this.showDetails(hero);
    else this._figure.clear();
  }

  private showDetails(hero: RecipeHero): void {
    const { labLev, labName, labTitle, imgJob, listStar, listAttr } = this._ui;
    const { title } = hero.Tpl;
    this._figure.render(hero);
    labLev.text = hero.Level;
    labName.text = hero.Name;
    labTitle.text = title && `【${title}】`;
    imgJob.resID = CardJob.getIcon(hero.job);
    listStar.Star = hero.Star;
    listAttr.array = AttrType.getRoundAttrs(hero.Attrs);
  }
}
