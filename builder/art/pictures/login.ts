/*
 * Paints the picture behind the login: an evening landscape, a hill, five heroes on it, a dark
 * veil over the lower part and the title. One ridge function shapes both the hill's edge and its
 * grass. Each hero's look is computed from id and camp and then partly replaced by the entry in
 * the list. Many positions are fixed for a canvas of 750 by 1625, even though the sketch receives
 * a width and a height.
 */
import { Dice, disc, downwards, flat, letter, type Pen, placed, star, svg } from "../brush";
import { type Look, lookOf } from "../heroes/Look";
import { drawHero, heroSize } from "../heroes/parts";
import { landscape } from "../landscapes/landscape";
import { meadow } from "../landscapes/parts";
import type { Sketch } from "./Sketch";

interface Guest {
  id: string;
  x: number;
  /**
   * The y on which the soles stand; the hero is built upwards from there.
   */
  foot: number;
  scale: number;
  camp: number;
  look?: Partial<Look>;
  /** Looks to the other side. */
  turned?: boolean;
}

/** Heroes who wait for the player on the hill, from the back to the front. */
const company: Guest[] = [
  { id: "1016", x: 98, foot: 984, scale: 0.74, camp: 3, look: { weapon: "axe" }, turned: true },
  { id: "1034", x: 650, foot: 984, scale: 0.74, camp: 2, look: { weapon: "ladle" } },
  { id: "1013", x: 226, foot: 1016, scale: 0.92, camp: 1, look: { weapon: "staff" }, turned: true },
  { id: "1006", x: 524, foot: 1016, scale: 0.92, camp: 4, look: { weapon: "spear", mouth: "grin" } },
  { id: "1007", x: 375, foot: 1064, scale: 1.16, camp: 0, look: { weapon: "sword" } },
];

/** The grassy hill in the water on which they stand. */
function hill(pen: Pen): void {
  // The crest lies near y 962 at x 375 and falls by 34 towards both sides, with a small wave of up
  // to 4 on top.
  const ridge = (x: number) => 962 + ((x - 375) / 375) ** 2 * 34 + 4 * Math.sin(x / 60);
  // Samples every 10 pixels from 0 to 750, which takes 76 points because both ends count.
  const edge = Array.from({ length: 76 }, (_, step) => `${step * 10} ${ridge(step * 10).toFixed(1)}`).join(" L");
  flat(pen, svg(`M${edge} L750 1300 L0 1300 Z`), downwards(pen, 950, 1230, "#a98aa0", "#74628f", "#4a3a6c"));
  meadow(pen, new Dice("hill"), ridge, 750, 110, "#8d7f9a", "#ffc0cf");
}

/** The game's name in great golden letters. */
function title(pen: Pen, x: number, y: number): void {
  const text = "英雄卡牌";
  // The shadow settings must end with the first pass, or the two passes above it would cast
  // shadows too. The outlines shrink from 13 to 7 to 2.5, so each pass leaves a rim of the one
  // below visible.
  pen.save();
  pen.shadowColor = "rgba(60,15,40,.6)";
  pen.shadowBlur = 14;
  pen.shadowOffsetY = 8;
  letter(pen, text, x, y, 138, { color: "#7a2412", outline: "#7a2412", outlineWidth: 13 });
  pen.restore();
  letter(pen, text, x, y, 138, { color: "#fff3c4", outline: "#fff3c4", outlineWidth: 7 });
  const color = downwards(pen, y - 60, y + 60, "#ffb63a", "#f2622a", "#c4261f");
  letter(pen, text, x, y, 138, { color, outline: "#8c2314", outlineWidth: 2.5 });
  for (const [dx, dy, size] of [
    [-262, -64, 20],
    [250, -70, 26],
    [276, 48, 14],
  ])
    flat(pen, star(x + dx, y + dy, size, size * 0.24, 4), "#fffdf0");
}

/** The view behind the login: heroes under the evening sun. */
export const login: Sketch = (pen, width, height) => {
  landscape("evening", "login")(pen, width, height);
  hill(pen);
  for (const { id, x, foot, scale, camp, look, turned } of company) {
    flat(pen, disc(x, foot - 3, 74 * scale, 13 * scale), "rgba(40,20,60,.35)");
    placed(pen, x, foot, scale, 0, () => {
      // The flip comes before the shift by half a hero's width, so the figure is mirrored about
      // its own middle. In the other order a turned hero would land beside its shadow.
      if (turned) pen.scale(-1, 1);
      pen.translate(-heroSize.width / 2, -heroSize.height);
      // Later keys win, so the weapon or mouth from the list replaces what lookOf chose.
      drawHero(pen, { ...lookOf(id, camp), ...look });
    });
  }
  // the notices below need calm ground
  const dusk = ["rgba(52,28,66,0)", "rgba(52,28,66,.85)", "rgba(44,24,58,.96)", "rgba(38,20,50,1)"];
  // The first colour is fully transparent, so the veil begins without a visible edge at 1080. It
  // also lies over the hill's lower end at 1300.
  pen.fillStyle = downwards(pen, 1080, 1625, ...dusk);
  pen.fillRect(0, 1080, 750, 545);
  title(pen, 375, 300);
};
