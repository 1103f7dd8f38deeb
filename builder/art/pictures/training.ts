import {
  clear,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  linear,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { landscape } from "../landscapes/landscape";
import type { MoodName } from "../landscapes/Mood";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Views of the places where players train: broad ones with a name for the hub, and narrow ones behind the rows of a list.

export interface Place {
  mood: MoodName;
  thing: GlyphName;
  tint?: number;
  /** Where in the land one looks; the horizon lies at 980. */
  top?: number;
  title?: string;
}

const gold = ["#fff6cf", "#ffcf5e", "#c27a2a"] as const;

/** A part of the land behind a golden edge, with a thing in the light at the right side. */
export const vista =
  ({ mood, thing, tint = 0, top = 700, title }: Place): Sketch =>
  (pen, width, height) => {
    const field = rounded(4, 4, width - 8, height - 10, 22);
    raised(pen, 3, 5, 0.4, () => flat(pen, rounded(0, 0, width, height - 4, 26), "#6a3a1e"));
    flat(pen, rounded(1, 1, width - 2, height - 7, 25), downwards(pen, 0, height, ...gold));
    inside(pen, field, () => {
      pen.save();
      pen.translate(0, -top);
      landscape(mood, thing)(pen, width, 1625);
      pen.restore();
      const [x, y] = [width * (title ? 0.77 : 0.69), height * 0.48];
      glow(pen, x, y, height * 0.8, "#fff6d6", 0.75);
      for (const [size, alpha] of [
        [0.42, 0.34],
        [0.34, 0.5],
      ])
        scratch(pen, disc(x, y, height * size), 2.5, clear("#fff6d0", alpha));
      const scale = (height * 0.6) / 100;
      raised(pen, 5, 8, 0.4, () =>
        placed(pen, x - 50 * scale, y - 50 * scale, scale, 0, () => glyphs[thing](pen, tints[tint])),
      );
      // texts and rewards stand at the left
      flat(
        pen,
        field,
        linear(pen, [0, 0, width * 0.78, 0], "rgba(34,18,48,.72)", "rgba(34,18,48,.5)", "rgba(34,18,48,0)"),
      );
      if (title) name(pen, title);
    });
  };

function name(pen: Pen, title: string): void {
  const [x, y, size] = [24 + title.length * 24, 44, 46];
  letter(pen, title, x, y, size, {
    color: downwards(pen, y - 24, y + 24, "#fffdf0", "#ffe07a", "#f79a2e"),
    outline: "#6f2609",
    outlineWidth: 5,
  });
}

/** A broad one with a name, which leads there. */
export const hub = (place: Place): Drawing => sized(702, 262, vista(place));
const row = (place: Place): Drawing => sized(662, 134, vista({ top: 800, ...place }));

export const trainingDrawings: Readonly<Record<string, Drawing>> = {
  lilian_richang: hub({ title: "日常副本", mood: "forest", thing: "scroll" }),
  lilian_wujin: hub({ title: "无尽试炼", mood: "fire", thing: "flame" }),
  lilian_yuanzheng: hub({ title: "英雄远征", mood: "morning", thing: "flag" }),
  lilian_pantao: hub({ title: "蟠桃园", mood: "evening", thing: "peach" }),
  di_nandu1: row({ mood: "palace", thing: "coin" }),
  di_nandu2: row({ mood: "morning", thing: "pill" }),
  di_nandu3: row({ mood: "evening", thing: "book" }),
  di_nandu4: row({ mood: "desert", thing: "seal" }),
  di_nandu5: row({ mood: "fire", thing: "hammer" }),
  di_nandu6: row({ mood: "night", thing: "star" }),
};
