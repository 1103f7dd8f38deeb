import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { showBasePicture } from "../../../grid/basePicture";
import { ArrayEmblem } from "./ArrayEmblem";

const BLINK = 1000;

/** The same where the player can choose an array: an empty stone blinks until he does. */
export class ArrayPlace extends ArrayEmblem {
  override show(array: number): void {
    super.show(array);
    if (array) return YYBling.unregister(this._picture);
    showBasePicture(this._picture, "img_kongzhen.png");
    YYBling.register(this._picture, BLINK);
  }
}
