/*
 * Paints a wide festive scene of a figure on a cloud, and two small upright bars, and hands them
 * out by name with their sizes. The scene is built from back to front, so the order of the calls
 * decides what covers what. Clouds, scattered gold and sparkles take their random numbers from one
 * shared Dice, in the order of the code.
 */
import { clear, Dice, downwards, flat, glow, type Pen, placed, raised, rounded, scratch, solid, star } from "../brush";
import type { Tint } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, pagoda } from "../landscapes/parts";
import { actor } from "../story/actors";
import { paperLantern } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The god of luck, who comes down on a cloud and scatters gold.

const gold: Tint = { main: "#ffc83a", second: "#fff0a8", metal: "#ffd25a" };

const thing = (pen: Pen, name: GlyphName, x: number, y: number, size: number, turn: number): void =>
  placed(pen, x, y, size, turn, () => {
    // Glyphs are drawn in a square of 100, so this shift puts the middle of the glyph on x, y. At
    // size 0.4 it reaches 20 to each side, and the turn goes around its middle instead of a
    // corner.
    pen.translate(-50, -50);
    glyphs[name](pen, gold);
  });

const arrival: Sketch = (pen, width, height) => {
  const dice = new Dice("god of luck");
  pen.fillStyle = downwards(pen, 0, height, "#7a1c3a", "#c93c34", "#f58a3a", "#ffd47a");
  pen.fillRect(0, 0, width, height);
  glow(pen, 325, 130, 300, "#fff0b4", 0.95);
  for (const [x, size, tiers] of [
    [70, 0.9, 4],
    [580, 1, 5],
  ])
    pagoda(pen, x, 268, size, tiers, "#a83a34", "#5c1c30", "#ffe08a");
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(200, 262), dice.between(180, 330), "#fff0d0", 0.7);
  for (const [x, y, size] of [
    [54, 10, 0.8],
    [140, -6, 0.6],
    [540, -4, 0.7],
  ])
    paperLantern(pen, x, y, size, { name: "福" });
  raised(pen, 8, 12, 0.4, () =>
    actor(pen, "ferryman", 325, 246, 0.94, {
      mood: "calm",
      wind: 8,
      look: {
        hat: "scholar",
        outfit: "robe",
        beard: "full",
        hairColor: "#3b3350",
        skin: "#ffd9b8",
        eyes: "smiling",
        mouth: "open",
        cloth: "#e0372c",
        trim: "#ffd25a",
        weapon: "ingot",
      },
    }),
  );
  // Comes after the figure and so lies in front of it, unlike the nine banks above.
  cloudBank(pen, dice, 325, 252, 340, "#fff6e0", 0.95);
  for (let piece = 0; piece < 16; piece++) {
    const side = piece % 2 ? 1 : -1;
    // The sides take turns, and a distance of at least 96 keeps the middle free for the figure: x
    // falls in 35 to 229 or in 421 to 615.
    const x = 325 + side * dice.between(96, 290);
    thing(
      pen,
      dice.pick(["ingot", "coin", "ingot", "packet"]),
      x,
      dice.between(36, 214),
      dice.between(0.3, 0.5),
      dice.between(-40, 40),
    );
  }
  for (let light = 0; light < 20; light++) {
    const size = dice.between(4, 12);
    flat(pen, star(dice.between(20, width - 20), dice.between(16, height - 20), size, size * 0.2, 4), "#ffffff");
  }
  scratch(pen, rounded(2, 2, width - 4, height - 4, 10), 5, "#c9702a");
};

/** A bar that stands upright, empty or full. */
const bar =
  (...colors: string[]): Sketch =>
  (pen, width, height) => {
    // The radius is half the width of the body, 8 for a picture 20 wide, so both ends are half
    // circles.
    const body = rounded(2, 2, width - 4, height - 4, width / 2 - 2);
    solid(pen, body, [colors[0], colors[1]], { line: 2, lineColor: colors[2], depth: 2 });
    flat(pen, rounded(5, 6, 3, height - 12, 2), clear("#ffffff", 0.4));
  };

export const luckGodDrawings: Record<string, Drawing> = {
  bg_fushen: sized(650, 290, arrival),
  di_fuxian: sized(20, 40, bar("#b8957a", "#8a6a54", "#5c4234")),
  pro_fuxian: sized(20, 40, bar("#ffe07a", "#f08a2c", "#a8471d")),
};
