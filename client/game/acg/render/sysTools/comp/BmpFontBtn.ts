import { Button } from "#engine/controls/Button";
import { MyFilters } from "../utils/MyFilters";

/** A button with a title in a picture font, "labTitle", which darkens while the pointer is on the button. */
export class BmpFontBtn extends Button {
  private static readonly _darkFilter = [MyFilters.getAddClrFilter(-27, -49, 1)];

  constructor(skin?: string, label = "") {
    super();
    if (skin) this.skin = skin;
    if (label) this.label = label;
  }

  override get state(): number {
    return super.state;
  }
  override set state(value: number) {
    super.state = value;
    const title = this.getChildByName("labTitle");
    if (title) title.filters = value ? BmpFontBtn._darkFilter : [];
  }
}
