import {
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  linear,
  mirrored,
  type Pen,
  placed,
  polygon,
  raised,
  rounded,
  scratch,
  solid,
  svg,
  widthOf,
} from "../brush";
import { captions, pictureButtons, type Setting, wordButtons } from "../captions";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { buttonColors } from "../palette";
import { candy } from "./buttons";
import { type Drawing, sized } from "./Sketch";

/** Letters from one colour to another with a dark edge. */
function shiny(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  [top, bottom, edge]: readonly [string, string, string],
  width = 4,
) {
  const color = downwards(pen, y - size * 0.45, y + size * 0.45, top, top, bottom);
  raised(pen, 3, 3, 0.45, () => letter(pen, text, x, y, size, { outline: edge, outlineWidth: width, color: edge }));
  letter(pen, text, x, y, size, { color });
}

const gold = ["#fffbe0", "#ffc23f", "#7a2710"] as const;
const cold = ["#f3f6ff", "#9fb2dc", "#39456f"] as const;

/** Words that tell of something lost or missed are set in cold colours. */
const sadWords = /败|错|过期|未/;

const inkOf = (text: string) => (sadWords.test(text) ? cold : gold);

/** A word in shining letters of this size. */
function shinyWord(text: string, size: number): Drawing {
  const width = Math.ceil(widthOf(text, size)) + 20;
  return sized(width, size + 16, pen => shiny(pen, text, width / 2, size / 2 + 7, size, inkOf(text)));
}

/** Words as pictures, each in the setting that its caption tells. */
const settings: Record<Setting, (text: string) => Drawing> = {
  title: text => shinyWord(text, 38),
  rank(text) {
    const width = Math.ceil(widthOf(text, 24)) + 12;
    return sized(width, 34, pen =>
      letter(pen, text, width / 2, 17, 24, { color: "#fff5c2", outline: "#6d4226", outlineWidth: 3 }),
    );
  },
  button(text) {
    const width = Math.ceil(widthOf(text, 34)) + 18;
    return sized(width, 48, pen => letter(pen, text, width / 2, 23, 34, { outline: "#8a2c12", outlineWidth: 4 }));
  },
  tag(text) {
    const width = Math.ceil(widthOf(text, 20)) + 20;
    const color = sadWords.test(text) ? "#8b8fa6" : "#e4553c";
    return sized(width, 32, pen => {
      solid(pen, rounded(2, 2, width - 4, 26, 8), color, { line: 1.6, lineColor: darker(color, 0.55), depth: 2 });
      letter(pen, text, width / 2, 15, 20, { color: "#fff8dc", outline: darker(color, 0.6), outlineWidth: 2 });
    });
  },
  stamp(text) {
    const size = text.length > 1 ? 27 : 46;
    const width = Math.ceil(widthOf(text, size)) + 34;
    const color = sadWords.test(text) ? "#5f6f9c" : "#d4392b";
    const height = text.length > 1 ? 62 : 80;
    return sized(width, height, pen =>
      placed(pen, width / 2, height / 2, 1, text.length > 1 ? -7 : -10, () => {
        const [w, h] = [width - 14, text.length > 1 ? 40 : 64];
        const frame = text.length > 1 ? rounded(-w / 2, -h / 2, w, h, 8) : disc(0, 0, 33);
        flat(pen, frame, "rgba(255,250,232,.88)");
        scratch(pen, frame, 4, color);
        letter(pen, text, 0, 0, size, { color });
      }),
    );
  },
  cry(text) {
    const size = 96;
    const width = Math.ceil(widthOf(text, size)) + 130;
    return sized(width, 160, pen => {
      glow(pen, width / 2, 80, 80, sadWords.test(text) ? "#8fa5dd" : "#ffcf5a", 0.7);
      placed(pen, width / 2, 80, 1, -4, () => shiny(pen, text, 0, 0, size, inkOf(text), 9));
    });
  },
};

/** A round plate with a thing and a word at its foot. */
const withThing = (thing: keyof typeof glyphs, color: keyof typeof buttonColors, text: string): Drawing => {
  const width = Math.max(90, Math.ceil(widthOf(text, 22)) + 12);
  return sized(width, 100, pen => {
    candy(pen, width / 2 - 39, 2, 78, 80, color);
    placed(pen, width / 2 - 28, 9, 0.56, 0, () => glyphs[thing](pen, tints[0]));
    letter(pen, text, width / 2, 84, 22, { outline: buttonColors[color].outline, outlineWidth: 3.5 });
  });
};

const withWord = (color: keyof typeof buttonColors, text: string): Drawing => {
  const width = Math.max(124, Math.ceil(widthOf(text, 27)) + 48);
  return sized(width, 60, pen => {
    candy(pen, 0, 0, width, 60, color);
    letter(pen, text, width / 2, 27, 27, { outline: buttonColors[color].outline, outlineWidth: 3 });
  });
};

/** What stands for a word that nobody has written down: a cloud scroll with a gem. */
export const ornament: Drawing = sized(120, 40, pen => {
  const curl = svg("M50 20 q-2 -11 -13 -11 q-9 0 -9 8 q0 6 6 6 q5 0 5 -5 M50 20 q-4 11 -16 11 q-14 0 -26 -11");
  for (const path of [curl, mirrored(curl, 60)]) {
    scratch(pen, path, 6, "#7a2710");
    pen.strokeStyle = linear(pen, [0, 8, 0, 32], "#fff3b0", "#f0a53a");
    pen.lineWidth = 3;
    pen.stroke(path);
  }
  solid(pen, polygon(60, 10, 69, 20, 60, 30, 51, 20), "#e8503c", { line: 2, lineColor: "#7a2710", depth: 2 });
});

/** The name of a skill beside its caster, and that of a status as it flies up from whoever gets it. */
export const nameDrawing = (name: string): Drawing => shinyWord(name, 38);
export const cryDrawing = (name: string): Drawing => shinyWord(name, 28);

/** The picture of a word or of a button with a word of its own, where one is written down. */
export function wordPicture(name: string): Drawing | undefined {
  const caption = captions.get(name);
  if (caption) return settings[caption.setting](caption.text);
  const pictured = pictureButtons.get(name);
  if (pictured) return withThing(...pictured);
  const written = wordButtons.get(name);
  return written && withWord(...written);
}
