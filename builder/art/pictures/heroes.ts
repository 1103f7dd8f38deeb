import {
  clear,
  darker,
  disc,
  flat,
  glow,
  inside,
  letter,
  lighter,
  linear,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import type { GlyphName } from "../items/items";
import { type Quality, qualities } from "../palette";
import { camps } from "./camps";
import { sign } from "./marks";
import { type Drawing, type Sketch, sized } from "./Sketch";

/** A dark ribbon that lifts the large star of great heroes from their portraits. */
const starGround: Sketch = (pen, width, height) => {
  pen.fillStyle = linear(
    pen,
    [0, 0, width, 0],
    clear("#3b1d4a", 0),
    clear("#3b1d4a", 0.85),
    clear("#5a2a6a", 0.95),
    clear("#3b1d4a", 0.85),
    clear("#3b1d4a", 0),
  );
  pen.fillRect(0, height * 0.24, width, height * 0.62);
  for (const y of [0.24, 0.86]) {
    pen.fillStyle = linear(pen, [0, 0, width, 0], clear("#ffd76a", 0), "#ffd76a", clear("#ffd76a", 0));
    pen.fillRect(0, height * y - 1, width, 2);
  }
};

// ---- formation arrays

/** Where the six places of a line-up lie in a square of 100: the front looks to the right, and its middle comes first. */
const places = [0, 1, 2, 3, 4, 5].map(index => ({ x: index < 3 ? 68 : 32, y: [50, 18, 82][index % 3] }));

/** The plan of a line-up with one place marked. */
const placeOf =
  (marked: number): Sketch =>
  (pen, width, height) =>
    placed(pen, 0, 0, Math.min(width, height) / 100, 0, () => {
      for (const [index, { x, y }] of places.entries()) {
        const color = index === marked ? ["#fff0a0", "#f59a2a"] : ["#e9d9bf", "#cdb594"];
        solid(pen, rounded(x - 14, y - 12, 28, 24, 7), color as [string, string], {
          line: 3,
          lineColor: index === marked ? "#8a4310" : "#9a7f60",
          depth: index === marked ? 3 : 1,
        });
      }
    });

/** What each array looks like from above: lines between the places. */
const arrayLines: readonly string[] = [
  "M68 18 L32 18 L68 50 L32 50 L68 82 L32 82",
  "M32 18 L68 50 L32 82 M32 50 L68 50",
  "M68 18 L32 50 L68 82 M32 18 L32 82",
  "M32 18 L68 18 L32 50 L68 50 L32 82 L68 82",
  "M32 18 L68 18 L68 82 L32 82 Z M32 50 L68 50",
];
const arrayColors = ["#3f97e6", "#ee5233", "#5dba55", "#9a5de0", "#f7ad2e"] as const;

/** An octagonal stone with the lines of an array, or with nothing yet. */
const arrayStone =
  (index?: number): Sketch =>
  (pen, width, height) => {
    const color = index === undefined ? "#a89a96" : arrayColors[index];
    const dark = darker(color, 0.55);
    placed(pen, width / 2, height / 2, Math.min(width, height) / 100, 0, () => {
      const octagon = (size: number) =>
        polygon(
          ...Array.from({ length: 8 }, (_, corner) => ((corner + 0.5) * Math.PI) / 4).flatMap(turn => [
            Math.cos(turn) * size,
            Math.sin(turn) * size,
          ]),
        );
      solid(pen, octagon(46), ["#ffe9a8", "#c98a3a"], { line: 3, lineColor: "#6b3d1c", depth: 4 });
      flat(pen, octagon(37), linear(pen, [0, -37, 0, 37], lighter(color, 0.25), darker(color, 0.3)));
      scratch(pen, octagon(37), 2.5, dark);
      placed(pen, -29, -29, 0.58, 0, () => {
        if (index === undefined) {
          scratch(pen, svg("M50 26 L50 74 M26 50 L74 50"), 13, clear("#fffdf0", 0.85));
          return;
        }
        scratch(pen, svg(arrayLines[index]), 5, clear("#fffdf0", 0.7));
        for (const { x, y } of places) {
          flat(pen, disc(x, y, 10), dark);
          flat(pen, disc(x, y, 7), "#fffbe0");
        }
      });
    });
  };

// ---- where a second relic joins the first

const relicSocket =
  (state: "joined" | "free" | "closed"): Sketch =>
  (pen, width, height) =>
    placed(pen, width / 2, height / 2, Math.min(width, height) / 100, 0, () => {
      const [light, dark] = state === "closed" ? ["#cfc6c2", "#7a6f6c"] : ["#ffe9a8", "#b9782e"];
      solid(pen, disc(0, 0, 44), [light, dark], { line: 3, lineColor: "#5a3420", depth: 4 });
      flat(pen, disc(0, 0, 33), state === "joined" ? "#6a3f86" : "#4a3a48");
      scratch(pen, disc(0, 0, 33), 2.5, "#3a2430");
      if (state === "joined") glow(pen, 0, 0, 32, "#d9a6ff", 0.8);
      if (state === "free") scratch(pen, svg("M0 -17 L0 17 M-17 0 L17 0"), 9, "#ffd76a");
      if (state !== "closed") return;
      scratch(pen, svg("M-10 -2 L-10 -11 Q-10 -20 0 -20 Q10 -20 10 -11 L10 -2"), 5, "#f0e6da");
      solid(pen, rounded(-15, -4, 30, 23, 5), ["#fff2cc", "#cf9a4a"], { line: 2.5, lineColor: "#5a3420", depth: 2 });
      flat(pen, disc(0, 6, 4), "#5a3420");
    });

// ---- cards that stand in for heroes

/** Camps as cards count them: any, then the seven, by the numbers of their signs. */
const cardCamps = [7, 0, 1, 2, 3, 5, 4, 9];

/** A card with the camp's sign. Cells put the stars on it. */
const starCard =
  (campId: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, sign } = camps[campId];
    placed(pen, width / 2, height / 2, Math.min(width, height) / 100, -5, () => {
      solid(pen, rounded(-33, -44, 66, 86, 9), ["#fff3b8", "#dd9a3a"], { line: 3, lineColor: "#6b3d1c", depth: 4 });
      flat(pen, rounded(-27, -38, 54, 74, 6), linear(pen, [0, -38, 0, 36], light, main, dark));
      scratch(pen, rounded(-23, -34, 46, 66, 4), 1.6, clear("#fffdf0", 0.6));
      glow(pen, 0, -4, 26, "#fffdf0", 0.5);
      placed(pen, -22, -26, 0.44, 0, () => sign(pen));
    });
  };

/** Any hero of so many stars, for places that somebody has to be put into. */
const anyHero =
  (quality: Quality): Sketch =>
  (pen, width, height) => {
    const { light, main, dark } = quality;
    inside(pen, rounded(0, 0, width, height, width * 0.1), () =>
      placed(pen, width / 2, height / 2, Math.min(width, height) / 100, 0, () => {
        pen.fillStyle = radial(pen, 0, -8, 74, light, main, dark);
        pen.fillRect(-60, -60, 120, 120);
        const shade = darker(dark, 0.35);
        flat(pen, svg("M-40 54 Q-38 20 -14 18 L14 18 Q38 20 40 54 Z"), shade);
        flat(pen, disc(0, -6, 25, 28), shade);
        letter(pen, "?", 0, -5, 42, { color: lighter(light, 0.4), outline: dark, outlineWidth: 4 });
      }),
    );
  };

/** What stands for the attributes that heroes have beside the four that lie in content/art. */
const attributeThings = {
  ...{ 9: "bell", 10: "bow", 11: "feather", 12: "claw", 13: "helmet", 14: "dagger", 15: "cloak", 17: "herb" },
  ...{ 16: "lotus", 23: "flame", 24: "armour", 25: "spear", 27: "shield" },
  ...{ 40: "talisman", 47: "drop", 51: "crystal", 52: "orb" },
} satisfies Record<number, GlyphName>;

const named = <T>(list: readonly T[], entry: (item: T, index: number) => [name: string, drawing: Drawing]) =>
  Object.fromEntries(list.map(entry));

const attributeSigns = (begin: string, things: Readonly<Record<number, GlyphName>>): Record<string, Drawing> =>
  named(Object.entries(things), ([id, thing]) => [`${begin}${id}`, sized(40, 40, sign(thing, tints[0]))]);

/** What only heroes, their line-ups and their growth have. */
export const heroDrawings: Record<string, Drawing> = {
  ...named([1, 2, 3, 4] as const, (quality, index) => [
    `icon_head${index + 1}`,
    sized(106, 106, anyHero(qualities[quality])),
  ]),
  ...attributeSigns("img_attr", attributeThings),
  ...attributeSigns("tx_attr", { 1: "heart", 2: "sword", 3: "shield", 8: "boots", ...attributeThings }),
  img_stardi: sized(124, 41, starGround),
  img_kongzhen: sized(90, 90, arrayStone()),
  ...named(arrayColors, (_, index) => [`img_zhenfa${index + 1}`, sized(90, 90, arrayStone(index))]),
  ...named(places, (_, index) => [`img_zfz${index + 1}`, sized(48, 48, placeOf(index))]),
  img_fsq1: sized(70, 70, relicSocket("joined")),
  img_fsq2: sized(70, 70, relicSocket("free")),
  img_fsq3: sized(70, 70, relicSocket("closed")),
  ...named(cardCamps, (camp, place) => [`starcard_${place}`, sized(90, 90, starCard(camp))]),
};
