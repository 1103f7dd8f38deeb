import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { create } from "#engine/create";
import { FellowGrid, type FellowInfo } from "../../grid/FellowGrid";

/** The wreath of a foe; his portrait stands on top of it. */
export class FRiftFoeGrid extends FellowGrid {
  private _border?: IconApe;

  constructor(
    info: FellowInfo,
    private _borderRes: string,
    width = 106,
    height = 106,
  ) {
    super(info, width, height);
    this.mouseEnabled = false;
  }

  get borderRes(): string {
    return this._borderRes;
  }
  set borderRes(picture: string) {
    if (picture === this._borderRes) return;
    this._borderRes = picture;
    this.infoUpdate();
  }

  /** Nothing of a hero's portrait is drawn. */
  override infoUpdate(): void {
    if (!this._border) {
      this._border = create(IconApe, "", true, true);
      this._border.anchorX = this._border.anchorY = 0.5;
      this.addChild(this._border).pos(this.gridWidth / 2, this.gridHeight / 2);
    }
    this._border.resID = this._borderRes;
  }
}
