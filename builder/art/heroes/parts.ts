import { type Pen, placed } from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { drawFace } from "./face";
import { drawBackHair, drawFrontHair } from "./hair";
import { drawBehindHead, drawHeadgear } from "./headgear";
import type { Look } from "./Look";
import { drawArm, drawCape, drawLeg, drawTorso } from "./outfit";

/** Room that a standing hero takes; hats and weapons reach beyond it. */
export const heroSize = { width: 200, height: 352 };

export interface HeroPart {
  name: "back" | "leftLeg" | "rightLeg" | "weapon" | "leftArm" | "rightArm" | "torso" | "head";
  /** The joint that it turns around, where it hangs on its neighbour. */
  x: number;
  y: number;
  draw(pen: Pen, look: Look): void;
}

export function drawWeapon(pen: Pen, { weapon, campId }: Look): void {
  glyphs[weapon](pen, tints[campId % tints.length]);
}

/** A hero from the back to the front. All parts are drawn in the same space, so that together they stand. */
export const heroParts: readonly HeroPart[] = [
  {
    name: "back",
    x: 100,
    y: 146,
    draw(pen, look) {
      drawBehindHead(pen, look);
      drawBackHair(pen, look);
      drawCape(pen, look);
    },
  },
  { name: "leftLeg", x: 82, y: 274, draw: (pen, look) => drawLeg(pen, look, "left") },
  { name: "rightLeg", x: 118, y: 274, draw: (pen, look) => drawLeg(pen, look, "right") },
  { name: "weapon", x: 172, y: 262, draw: (pen, look) => placed(pen, 148, 146, 1.36, 0, () => drawWeapon(pen, look)) },
  { name: "leftArm", x: 52, y: 166, draw: (pen, look) => drawArm(pen, look, "left") },
  { name: "rightArm", x: 148, y: 166, draw: (pen, look) => drawArm(pen, look, "right") },
  { name: "torso", x: 100, y: 280, draw: drawTorso },
  {
    name: "head",
    x: 100,
    y: 144,
    draw(pen, look) {
      drawFace(pen, look);
      drawFrontHair(pen, look);
      drawHeadgear(pen, look);
    },
  },
];

/** A hero from hat to boots, the weapon in the hand. */
export function drawHero(pen: Pen, look: Look): void {
  for (const part of heroParts) part.draw(pen, look);
}
