import { Container } from "#engine/Container";
import { CardCamp } from "../card/type/CardCamp";
import { basePicture, showBasePicture } from "./basePicture";

/** The camp that a piece of awakened equipment is marked with. */
export class MarkBadge extends Container {
  private readonly _flag = basePicture();

  constructor(plate = "img_mingkedi1.png") {
    super();
    this.addChild(basePicture(plate));
    this.addChild(this._flag).pos(3, 2).scale(0.4);
  }

  show(camp: number): void {
    showBasePicture(this._flag, CardCamp.getFlagRes(camp));
  }
}
