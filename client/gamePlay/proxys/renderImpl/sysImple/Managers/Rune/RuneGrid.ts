import { IconGrid } from "../grid/IconGrid";
import { TipsWrapper } from "../tips/TipsWrapper";

/** The icon of a divine stone; a click opens its tip. */
export class RuneGrid extends IconGrid {
  override clickHandler(): void {
    TipsWrapper.getMe().showTips(this.info);
  }
}
