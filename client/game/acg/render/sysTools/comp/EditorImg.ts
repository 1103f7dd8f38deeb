import { IconApe } from "./IconApe";

/** The icon of scenes: it keeps the size that the scene gives it. */
export class EditorImg extends IconApe {
  constructor(resID = "", baseUI = false, resize2Text = false) {
    super(resID, baseUI, resize2Text);
  }
}
