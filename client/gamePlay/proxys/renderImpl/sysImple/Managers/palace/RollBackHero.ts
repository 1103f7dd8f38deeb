/*
 * Draws the hero on the rollback page in one of two states: with his figure, name, stars and level
 * before and after, or as an empty place that invites a choice. Both show and clear first switch
 * the parts through showParts and then deal with the figure, so the two states can't mix. Nothing
 * is remembered about the hero, and whoever calls works out the star and level that he will have.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { Card } from "../card/cardBase/Card";
import { HeroFigure } from "../card/panel/HeroFigure";
import type { CardStarList } from "../card/runtime/CardStarList";
import { CardCamp } from "../card/type/CardCamp";
import { CardJob } from "../card/type/CardJob";

/** Heroes of more stars have a badge, which is wider than stars. */
const STARS = 12;

/**
 * Names just the parts that are needed, so any screen that has them will do. HeroFigure gets the
 * same object.
 */
interface Screen {
  readonly boxModel: Container;
  readonly boxEff: Container;
  readonly imgOpenCard: Container;
  readonly btnClickCard: Container;
  readonly btnChange: Container;
  readonly imgZone: IconApe;
  readonly imgZoneBg: Container;
  readonly imgJob: IconApe;
  readonly labCardName: Label;
  readonly listStar0: CardStarList;
  readonly listStar1: CardStarList;
  readonly boxRec: Container;
  readonly imgStarArrow: Container;
  readonly imgLvlArrow: Container;
  readonly imgLvlBg: Container;
  readonly labCurrLvl: Label;
  readonly labRecLvl: Label;
}

/** The hero who is turned back, as he is and as he will be; until he is chosen, the place for him. */
export class RollBackHero {
  private readonly _figure: HeroFigure;

  constructor(private readonly _ui: Screen) {
    this._figure = new HeroFigure(_ui);
  }

  /** @param star what he will have, and the level */
  show(hero: Card, star: number, level: number): void {
    const { imgZone, imgJob, labCardName, listStar0, listStar1, labCurrLvl, labRecLvl } = this._ui;
    this.showParts(true);
    this._figure.render(hero);
    imgZone.resID = CardCamp.getFlagRes(hero.Camp);
    imgJob.resID = CardJob.getIcon(hero.job);
    labCardName.text = hero.Name;
    listStar0.Star = hero.Star;
    // Set for every hero, because the list is used again: 13 stars shrink it to 0.8, and a later
    // hero with 12 must bring it back to 1.
    listStar0.scale(hero.Star > STARS ? 0.8 : 1);
    listStar1.Star = star;
    labCurrLvl.text = `${hero.Level}级`;
    labRecLvl.text = `${level}级`;
  }

  clear(): void {
    this.showParts(false);
    this._figure.clear();
  }

  /**
   * A part that belongs to a chosen hero has to be listed here, or it stays on the page after
   * clear.
   */
  private showParts(hasHero: boolean): void {
    const { _ui: ui } = this;
    const names = [ui.imgZone, ui.imgZoneBg, ui.imgJob, ui.labCardName, ui.btnChange, ui.btnClickCard];
    const levels = [ui.imgLvlArrow, ui.imgLvlBg, ui.labCurrLvl, ui.labRecLvl];
    for (const part of [...names, ...levels, ui.listStar0, ui.imgStarArrow, ui.boxRec]) part.visible = hasHero;
    // The opposite of all the others: the place to press is there only while nobody is.
    ui.imgOpenCard.visible = !hasHero;
  }
}
