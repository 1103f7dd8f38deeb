import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { BitmapText } from "#engine/text/BitmapText";

/** A text in one of the game's picture fonts, such as "num_star"; the font is loaded when it is first used. */
export class BmpFontLabel extends BitmapText {
  protected override fontUrl(font: string): string {
    return getFullResUrl("bitmapFont", font);
  }
}
