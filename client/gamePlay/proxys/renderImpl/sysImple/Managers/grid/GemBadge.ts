import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { Container } from "#engine/Container";

const PLATE = 35;
const ICON = 30;
const MARGIN = 3;

/** The gem in a piece of equipment, on a plate in the colour of its quality. */
export class GemBadge extends Container {
  private readonly _plate = new Image();
  private readonly _icon = new IconApe("", false, false);

  constructor() {
    super();
    this.addChild(this._plate).size(PLATE, PLATE);
    this.addChild(this._icon).size(ICON, ICON).pos(MARGIN, MARGIN);
  }

  /** Shows a gem on the picture of that address. */
  show(icon: string, plateUrl: string): void {
    this._icon.resID = `${icon}.png`;
    this._plate.skin = plateUrl;
  }
}
