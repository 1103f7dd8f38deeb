/*
 * Paints the team arena, the badges of its seven tiers and the ribbons for its state. The arena
 * starts from a stage made elsewhere and lays a shade, two carpets and a pair of blades over it.
 * Badges come from one function that adds parts as the tier rises, and the table at the end builds
 * their names from the list of metals.
 */
import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  type Pen,
  placed,
  polygon,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { type Evening, stageAt } from "./contests";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The team arena: two stand together on a stage above a jade-green valley.

const look = { line: 4, lineColor: "#14302c", depth: 6 };

const dawn: Evening = {
  sky: ["#0d3b46", "#1f7f7a", "#6cc59a", "#ffe9a4", "#ffb978"],
  cloth: ["#39b58c", "#14594f"],
  light: "#fff0a8",
};

/** Two blades that are crossed, for two who fight side by side. */
function crossed(pen: Pen, x: number, y: number, size: number): void {
  glow(pen, x, y, 190 * size, "#fff3b0", 0.7);
  // A scale of -1 mirrors the sword for the left; the saber keeps its direction. Restoring after
  // each turn stops the scales from multiplying.
  for (const side of [-1, 1]) {
    pen.save();
    pen.translate(x, y);
    pen.scale(side * size, size);
    placed(pen, -96, -104, 2, 0, () => glyphs[side < 0 ? "sword" : "saber"](pen, tints[side < 0 ? 1 : 4]));
    pen.restore();
  }
}

/** Two carpets of jade-green silk, one for each of them. */
function carpets(pen: Pen, middle: number, top: number, height: number): void {
  for (const side of [-1, 1]) {
    const edges = (inner: number, outer: number): ReturnType<typeof svg> => {
      // Distances from the middle grow by 1.72 from top to foot, which gives the perspective: the
      // outer edge at 190 ends at 326.8. The gold stripes go through the same function, so they
      // widen along with the silk.
      const [near, far] = [1, 1.72].map(spread => [inner, outer].map(edge => middle + side * edge * spread));
      return polygon(near[0], top, near[1], top, far[1], height, far[0], height);
    };
    flat(pen, edges(10, 190), downwards(pen, top, height, "#3fb894", "#1d6a63", "#0d3438"));
    for (const edge of [22, 174]) flat(pen, edges(edge, edge + 5), clear("#ffe08a", 0.8));
  }
}

const page: Sketch = (pen, width, height) => {
  // stageAt returns a sketch, which is called at once. It must come first, since the rest is
  // painted over it.
  stageAt(dawn, ["并", "肩"])(pen, width, height);
  // The gradient begins at 500 but the fill at 558, so the shade sets in at about 0.11 rather than
  // 0, and stays at 0.55 below 780.
  pen.fillStyle = downwards(pen, 500, 780, clear("#0f4a4a", 0), clear("#0f4a4a", 0.55));
  pen.fillRect(0, 558, width, height - 558);
  carpets(pen, width / 2, 558, height);
  glow(pen, width / 2, 640, 330, "#e8ffd0", 0.4);
  crossed(pen, width / 2, 400, 1);
};

/** The metals of the tiers, from the lowest to the highest. */
const metals = ["#c58a5c", "#c9d4e2", "#ffcb4a", "#7fe0d2", "#6fb2ff", "#c08aff", "#ff7a5c"];
/**
 * Shield and inner field are drawn in a space 96 wide with its middle at 48, which the badge then
 * scales to the size asked for.
 */
const shield = svg("M48 6 L86 18 V50 Q84 76 48 92 Q12 76 10 50 V18 Z");
const inner = svg("M48 15 L77 24 V50 Q75 70 48 82 Q21 70 19 50 V24 Z");

/** The badge of a tier: a shield that gets wings, and at the top a crown. */
const badge =
  (tier: number): Sketch =>
  (pen, width) => {
    const metal = metals[tier];
    // Shrinking to 0.76 makes room for the wings: the longest feathers reach from -12 to 108,
    // which at 96 becomes about 2 to 94.
    placed(pen, width * 0.12, width * 0.1, (width / 96) * 0.76, 0, () => {
      if (tier > 3) glow(pen, 48, 48, 66, lighter(metal, 0.4), 0.8);
      // Tiers count from 0, so the first two have no wings. Tier 2 gets two feathers a side, tier
      // 3 three, and from 4 on it stays at four, each shorter and 13 lower than the last.
      if (tier > 1)
        for (const side of [-1, 1])
          for (let feather = 0; feather < Math.min(tier, 4); feather++) {
            const [near, far, y] = [48 + side * 34, 48 + side * (60 - feather * 5), 26 + feather * 13];
            const wing = polygon(near, y, far, y - 14, far - side * 5, y + 6, near, y + 15);
            solid(pen, wing, [lighter(metal, 0.55), metal], { ...look, line: 3, depth: 2 });
          }
      solid(pen, shield, [lighter(metal, 0.45), darker(metal, 0.25)], look);
      flat(pen, inner, downwards(pen, 14, 84, darker(metal, 0.15), darker(metal, 0.6)));
      scratch(pen, inner, 2, clear("#fffbe6", 0.7));
      flat(pen, star(48, 49, 23, 10), downwards(pen, 26, 72, "#fffbe0", lighter(metal, 0.5)));
      // Tied to the length of the list: with another metal at its end, the crown moves on to that
      // one.
      if (tier === metals.length - 1) {
        const crown = polygon(26, 14, 20, -10, 36, 0, 48, -16, 60, 0, 76, -10, 70, 14);
        solid(pen, crown, ["#fff0a0", "#f0a02c"], { ...look, line: 3, depth: 2 });
        flat(pen, disc(48, 4, 4.5), "#e0334a");
      }
    });
  };

/** A ribbon of silk for the word that tells what is on now. */
const stage = ([lit, shaded]: readonly [string, string]): Drawing =>
  sized(190, 60, (pen, width, height) => {
    const middle = height / 2 - 3;
    // Both ends are notched: the middle points lie at 18 and width - 18, further in than the
    // corners.
    const shape = polygon(4, 5, width - 4, 5, width - 18, middle, width - 4, height - 10, 4, height - 10, 18, middle);
    solid(pen, shape, [lit, shaded], { ...look, line: 3, depth: 4 });
  });

/**
 * Names count from 1 and tiers from 0, so tx_zddw1 is tier 0 and tx_zddw7 the crowned one.
 */
export const teamDrawings: Record<string, Drawing> = {
  bg_zudui: sized(750, 1625, page),
  ...Object.fromEntries(metals.map((_, tier) => [`tx_zddw${tier + 1}`, sized(96, 96, badge(tier))])),
  tx_jd1: stage(["#a9b4c4", "#5d6880"]),
  tx_jd2: stage(["#6ad0a0", "#1f7a68"]),
  tx_jd3: stage(["#ff9a5c", "#c23a2c"]),
};
