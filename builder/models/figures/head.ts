import { createCanvas } from "@napi-rs/canvas";
import { disc, flat, lighter, type Pen, paint, scratch, svg } from "../../art/brush";
import { drawFace, outline } from "../../art/heroes/face";
import { drawBackHair, drawFrontHair } from "../../art/heroes/hair";
import { drawBehindHead, drawHeadgear } from "../../art/heroes/headgear";
import type { Look } from "../../art/heroes/Look";
import { cutPiece, type Piece, trim } from "../Rig";

// Portraits look at the player. A figure on the field shows the same head, turned a little to where it goes.

/** How large the portrait's head is on a figure. */
const size = 0.76;
const usualDensity = 2;
/** The neck in the portrait's space, and the room around its head. */
const neck = { x: 100, y: 141 };
const room = { left: -30, top: -70, right: 230, bottom: 240 };
/** Half the width of what turns: face, hair and hat; wide brims stay. */
const reach = 66;

/** Draws in the portrait's space and pushes what lies in the middle to the side, as if the head had turned. */
const turn = (push: number, draw: (pen: Pen) => void): Piece =>
  cutPiece(sharpness => turnedPicture(push, draw, usualDensity * sharpness));

function turnedPicture(push: number, draw: (pen: Pen) => void, density: number) {
  const scale = size * density;
  const front = paint((room.right - room.left) * scale, (room.bottom - room.top) * scale, pen => {
    pen.scale(scale, scale);
    pen.translate(-room.left, -room.top);
    draw(pen);
  });
  const { width, height } = front;
  const from = front.getContext("2d").getImageData(0, 0, width, height);
  const turned = createCanvas(width, height);
  const pen = turned.getContext("2d");
  const to = pen.createImageData(width, height);
  const middle = (neck.x - room.left) * scale;
  for (let x = 0; x < width; x++) {
    const off = (x - middle) / (reach * scale);
    const source = Math.abs(off) < 1 ? x - push * scale * (1 - off * off) ** 2 : x;
    const column = Math.min(Math.floor(source), width - 2);
    blendColumns(from.data, to.data, width, height, column, source - column, x);
  }
  pen.putImageData(to, 0, 0);
  return { picture: turned, pivot: [middle, (neck.y - room.top) * scale] as [number, number], density };
}

/** Mixes a column with the one right of it, each pixel weighed by how solid it is. */
function blendColumns(
  from: Uint8ClampedArray,
  to: Uint8ClampedArray,
  width: number,
  height: number,
  column: number,
  share: number,
  x: number,
): void {
  for (let y = 0; y < height; y++) {
    const left = (y * width + column) * 4;
    const right = left + 4;
    const at = (y * width + x) * 4;
    const [a, b] = [from[left + 3] * (1 - share), from[right + 3] * share];
    const alpha = a + b;
    if (!alpha) continue;
    for (let i = 0; i < 3; i++) to[at + i] = (from[left + i] * a + from[right + i] * b) / alpha;
    to[at + 3] = alpha;
  }
}

const facing = 11;

/** From the neck to the tip of the hat. */
export function headHeight(look: Look): number {
  const coarse = 0.2;
  const height = Math.ceil((neck.y - room.top) * coarse);
  const front = paint((room.right - room.left) * coarse, height, pen => {
    pen.scale(coarse, coarse);
    pen.translate(-room.left, -room.top);
    drawFrontHair(pen, look);
    drawHeadgear(pen, look);
  });
  const { pivot } = trim({ picture: front, pivot: [0, height], density: coarse });
  return (pivot[1] / coarse) * size;
}

/** Eyes pressed together. */
function drawHurt(pen: Pen, look: Look): void {
  drawFace(pen, { ...look, eyes: "smiling", mouth: "pout" });
  for (const x of [79, 121]) flat(pen, disc(x, 99, 18, 8), lighter(look.skin, 0.12));
  for (const path of ["M66 91 L90 100 L67 109", "M134 91 L110 100 L133 109"]) scratch(pen, svg(path), 5.5, outline);
}

/** The pieces of a head. They hang on one joint, the neck. */
export const headPieces = (look: Look) => ({
  back: turn(-5, pen => {
    drawBehindHead(pen, look);
    drawBackHair(pen, look);
  }),
  calm: turn(facing, pen => drawFace(pen, look)),
  shout: turn(facing, pen => drawFace(pen, { ...look, mouth: "open" })),
  shut: turn(facing, pen => drawFace(pen, { ...look, eyes: "smiling" })),
  hurt: turn(facing, pen => drawHurt(pen, look)),
  front: turn(facing, pen => {
    drawFrontHair(pen, look);
    drawHeadgear(pen, look);
  }),
});
