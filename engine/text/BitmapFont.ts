import { loader } from "../load/Loader";
import { type Page, Texture } from "../Texture";

/** A character of a picture font. */
export interface Letter {
  texture: Texture;
  /** From the pen's place, at the top of the line, to the picture. */
  x: number;
  y: number;
  /** How far the pen goes on. */
  advance: number;
}

/** Letters drawn on a picture, as an XML file describes them. */
export class BitmapFont {
  readonly letters = new Map<string, Letter>();
  readonly lineHeight: number;

  constructor(
    xml: string,
    readonly page: Page,
  ) {
    let lineHeight = 0;
    for (const [, element, text] of xml.matchAll(/<(common|char)\s((?:[^>"']|"[^"]*"|'[^']*')*)>/g)) {
      const values = new Map(
        Array.from(text.matchAll(/(\w+)\s*=\s*["']([^"']*)["']/g), ([, key, value]) => [key, value]),
      );
      const number = (key: string): number => Number(values.get(key)) || 0;
      if (element === "common") lineHeight = number("lineHeight");
      else {
        const frame = { x: number("x"), y: number("y"), width: number("width"), height: number("height") };
        const character = String.fromCodePoint(number("id"));
        const texture = new Texture(`${page.url}#${character}`, page, frame);
        this.letters.set(character, {
          texture,
          x: number("xoffset"),
          y: number("yoffset"),
          advance: number("xadvance"),
        });
      }
    }
    this.lineHeight = lineHeight;
  }

  /** The room that a character takes; one that the font lacks leaves a gap. */
  advanceOf(character: string): number {
    return this.letters.get(character)?.advance ?? Math.round(this.lineHeight / 4);
  }
}

/** A font's picture lies beside its description. */
loader.parsers.set("font", async (url, name, source) => {
  const picture = name.replace(/\.\w+$/, ".png");
  const [xml, page] = await Promise.all([source.text(url), source.picture(loader.addressOf(picture), picture)]);
  return new BitmapFont(xml, page);
});
