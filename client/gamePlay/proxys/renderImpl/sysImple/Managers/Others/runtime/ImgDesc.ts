/*
 * Builds a bulleted paragraph in its constructor: the text sets the height of the box, and the
 * picture moves the text aside once it has loaded.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Box } from "#engine/controls/Box";
import { HtmlText } from "#engine/text/HtmlText";

/** A paragraph with a small picture in front. */
export class ImgDesc extends Box {
  /** The paragraph. */
  readonly text = new HtmlText();

  constructor(html: string, bullet = "star.png", width = 404, lineHeight = 30) {
    super();
    Object.assign(this.text, { wordWrap: true, width, lineHeight, html });
    const picture = new IconApe(bullet);
    picture.once("loaded", this, () => {
      picture.y = 8;
      this.text.x = 18;
    });
    this.addChildren(picture, this.text);
    // Read after width and html are set, since wrapping decides the height.
    this.height = this.text.textHeight + 2;
  }
}
