import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { Card } from "../cardBase/Card";
import { HeroFigure } from "../panel/HeroFigure";
import type { CardStarList } from "../runtime/CardStarList";
import { CardCamp } from "../type/CardCamp";

interface Parts {
  /** What is there only with a hero. */
  box: Container;
  figure: Container;
  light: Container;
  name: Label;
  level: Label;
  /** The camp's sign, and the plate under the name. */
  sign: EditorImg;
  plate: EditorImg;
  stars: CardStarList;
}

/** One of the two heroes of a swap, as the page shows him. */
export class SwapSide {
  private readonly _figure: HeroFigure;
  /** Stands in the place of the name while there is nobody. */
  private readonly _caption: string;

  constructor(private readonly _parts: Parts) {
    this._figure = new HeroFigure({ boxModel: _parts.figure, boxEff: _parts.light });
    this._caption = String(_parts.name.text);
  }

  show(hero?: Card): void {
    const { box, name, level, sign, plate, stars } = this._parts;
    box.visible = hero !== undefined;
    name.text = hero?.Name ?? this._caption;
    if (!hero) return this._figure.clear();
    this._figure.render(hero);
    level.text = `${hero.Level}级`;
    sign.resID = CardCamp.getGridFlagRes(hero.Camp);
    plate.resID = CardCamp.getCampFlag(hero.Camp);
    stars.Star = hero.Star;
  }
}
