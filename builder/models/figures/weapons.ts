import type { Look } from "../../art/heroes/Look";
import { drawWeapon } from "../../art/heroes/parts";
import { makePiece, type Piece } from "../Rig";

/** How a weapon is fought with; motions differ by it. */
export type Style = "slash" | "thrust" | "shoot" | "cast";

interface Hold {
  style: Style;
  /** Where the hand takes it, in the square of 100 that its picture fills. */
  grip: [x: number, y: number];
  /** Degrees by which the picture is turned to point away from the hand. */
  turn: number;
  size: number;
}

const hold = (style: Style, grip: [number, number], turn = 0, size = 0.85): Hold => ({ style, grip, turn, size });

/** Pictures lie askew in their squares; grips are those of the thing as it lies there. */
const holds: Partial<Record<Look["weapon"], Hold>> = {
  sword: hold("slash", [29, 71], -45, 0.95),
  saber: hold("slash", [30, 74], -40, 0.95),
  spear: hold("thrust", [34, 66], -45, 1.15),
  axe: hold("slash", [31, 77], -35, 0.95),
  hammer: hold("slash", [28, 76], -40, 0.9),
  cleaver: hold("slash", [28, 76], -40, 0.8),
  bow: hold("shoot", [63, 37], 30, 0.9),
  staff: hold("cast", [33, 74], -35, 1.1),
  fan: hold("cast", [50, 86], 0, 0.72),
  feather: hold("cast", [24, 83], -38, 0.85),
  flute: hold("cast", [25, 75], -45, 0.8),
  orb: hold("cast", [50, 104], 0, 0.56),
  lantern: hold("cast", [50, 0], 165, 0.66),
  gourd: hold("cast", [50, 50], -10, 0.6),
  ladle: hold("slash", [80, 14], 140, 0.8),
  wok: hold("slash", [97, 28], 114, 0.8),
  shield: hold("slash", [50, 50], -15, 0.72),
};

const anyHold = hold("cast", [50, 90], 0, 0.7);

export const holdOf = ({ weapon }: Look): Hold => holds[weapon] ?? anyHold;

/** The weapon around the hand, pointing upwards. */
export const weaponPiece = (look: Look): Piece => {
  const { grip, turn, size } = holdOf(look);
  return makePiece([-110, -130, 110, 110], pen => {
    pen.scale(size, size);
    pen.rotate((turn * Math.PI) / 180);
    pen.translate(-grip[0], -grip[1]);
    drawWeapon(pen, look);
  });
};
