import { type Canvas, createCanvas } from "@napi-rs/canvas";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import type { Bone, BoneValue, Motion, Part, SkeletonData, Track } from "#engine/skeleton/SkeletonData";
import { type Pen, paint } from "../art/brush";

/** A drawing, cut to what is visible of it. */
interface Cutting {
  picture: Canvas;
  /** The bone's place on the picture. */
  pivot: [x: number, y: number];
  /** Pixels of the picture for one of the figure. */
  density: number;
}

/** Something to hang on bones, with so many times the usual pixels. It is drawn when it is first needed, and only once. */
export type Piece = (sharpness: number) => Cutting;

/** What each bone does in a motion: by name and value, times in milliseconds and values in turn. */
export type Moves = Record<string, Partial<Record<BoneValue, number[]>>>;

export interface MotionPlan {
  duration: number;
  /** Its end flows into its start. */
  loop?: boolean;
  moves: Moves;
  marks?: Motion["marks"];
}

/** Left, top, right and bottom of the room that a drawing needs around its bone. */
export type Room = readonly [left: number, top: number, right: number, bottom: number];

/** Pixels of a page for one of the design: phones show up to three. */
const usualDensity = 2;
const gap = 2;

interface Place extends Cutting {
  x: number;
  y: number;
  width: number;
  height: number;
}

export function cutPiece(draw: Piece): Piece {
  const made = new Map<number, Cutting>();
  return sharpness => {
    const known = made.get(sharpness);
    if (known) return known;
    const cutting = trim(draw(sharpness));
    made.set(sharpness, cutting);
    return cutting;
  };
}

/** Draws something around a bone. */
export const makePiece = (room: Room, draw: (pen: Pen) => void, usual = usualDensity): Piece =>
  cutPiece(sharpness => {
    const [left, top, right, bottom] = room;
    const density = usual * sharpness;
    const picture = paint((right - left) * density, (bottom - top) * density, pen => {
      pen.scale(density, density);
      pen.translate(-left, -top);
      draw(pen);
    });
    return { picture, pivot: [-left * density, -top * density], density };
  });

/** Cuts off what is empty. */
export function trim({ picture, pivot, density }: Cutting): Cutting {
  const { width, height } = picture;
  const { data } = picture.getContext("2d").getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0, at = 3; y < height; y++)
    for (let x = 0; x < width; x++, at += 4)
      if (data[at] > 3) {
        if (x < left) left = x;
        if (x > right) right = x;
        if (y < top) top = y;
        bottom = y;
      }
  if (right < 0) return { picture: createCanvas(1, 1), pivot: [0, 0], density };
  const cut = createCanvas(right - left + 1, bottom - top + 1);
  cut.getContext("2d").drawImage(picture, -left, -top);
  return { picture: cut, pivot: [pivot[0] - left, pivot[1] - top], density };
}

const round = (value: number): number => Math.round(value * 1000) / 1000;

/** A skeleton in the making: bones, the pieces that hang on them from the back to the front, and motions. */
export class Rig {
  private readonly _bones: Bone[] = [];
  private readonly _parts: { bone: number; piece: Piece }[] = [];
  private readonly _motions: Motion[] = [];

  constructor(private readonly _rate = 30) {}

  bone(name: string, parent?: string, x = 0, y = 0, rest: Omit<Bone, "name" | "parent" | "x" | "y"> = {}): void {
    this._bones.push({
      name,
      ...(parent && { parent: this.indexOf(parent) }),
      ...(x && { x }),
      ...(y && { y }),
      ...rest,
    });
  }

  /** Hangs a piece on a bone, before all that hang already. */
  hang(bone: string, piece: Piece): void {
    this._parts.push({ bone: this.indexOf(bone), piece });
  }

  motion(name: string, { duration, loop, moves, marks }: MotionPlan): void {
    const tracks = Object.entries(moves).flatMap(([bone, values]) =>
      Object.entries(values).map(
        ([value, keys]): Track => ({
          bone: this.indexOf(bone),
          value: value as BoneValue,
          keys: keys.map(value => Math.round(value * 100) / 100),
          ease: loop ? "round" : "smooth",
        }),
      ),
    );
    this._motions.push({ name, duration, tracks, ...(marks && { marks }) });
  }

  get motions(): readonly Motion[] {
    return this._motions;
  }

  /** The skeleton with its page; pictures that show it larger want it sharper. */
  make(sharpness = 1): { data: SkeletonData; page: Canvas } {
    const places = new Map<Piece, Place>();
    for (const { piece } of this._parts) {
      const cutting = piece(sharpness);
      const { width, height } = cutting.picture;
      places.set(piece, { ...cutting, x: 0, y: 0, width, height });
    }
    const packer = new MaxRectsPacker<Place>(4096, 4096, gap, { smart: true, pot: false, square: true, border: 1 });
    packer.addArray([...places.values()]);
    const [bin] = packer.bins;
    const page = createCanvas(bin.width, bin.height);
    const pen = page.getContext("2d");
    for (const { picture, x, y } of places.values()) pen.drawImage(picture, x, y);
    const parts = this._parts.map(({ bone, piece }): Part => {
      const { x, y, width, height, pivot, density } = places.get(piece)!;
      const scale = round(1 / density);
      return { bone, frame: [x, y, width, height], pivot: [round(pivot[0]), round(pivot[1])], scale };
    });
    return { data: { rate: this._rate, bones: this._bones, parts, motions: this._motions }, page };
  }

  private indexOf(name: string): number {
    const index = this._bones.findIndex(bone => bone.name === name);
    if (index < 0) throw new Error(`there is no bone "${name}"`);
    return index;
  }
}
