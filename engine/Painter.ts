import type { Filter } from "./filters";
import type { BakedMotion } from "./skeleton/bake";
import type { SkeletonTemplate } from "./skeleton/SkeletonTemplate";
import type { Texture } from "./Texture";

/** A rectangle in design pixels. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Borders that keep their size when a picture is stretched; `repeat` tiles the middle instead. */
export interface Slice {
  top: number;
  right: number;
  bottom: number;
  left: number;
  repeat?: boolean;
}

interface Pair {
  x: number;
  y: number;
}

/** What a painter keeps on screen for one container. Changes are handed over, nothing is read back. Angles in radians. */
export interface View {
  x: number;
  y: number;
  alpha: number;
  visible: boolean;
  rotation: number;
  scale: Pair;
  skew: Pair;
  pivot: Pair;
  /** Puts a child view under this one, or moves it there. */
  place(child: View, index: number): void;
  remove(child: View): void;
  /** Shows only what lies inside the rectangle. */
  clip(rect: Rect | undefined): void;
  /** Shows only what another view covers. */
  maskBy(view: View | undefined): void;
  filterBy(filters: readonly Filter[]): void;
  blend(mode: "normal" | "add" | "multiply"): void;
  /** Gives back what it holds on the graphics card. */
  free(): void;
}

export interface PictureView extends View {
  show(texture: Texture | undefined, width: number, height: number, slice?: Slice): void;
  tintBy(color: number): void;
}

/** One filled shape. */
export type Shape = { color: string; alpha?: number } & (
  | ({ kind: "rect"; radius?: number } & Rect)
  | { kind: "circle"; x: number; y: number; radius: number }
  | { kind: "pie"; x: number; y: number; radius: number; from: number; to: number }
  | { kind: "polygon"; points: number[] }
);

export interface ShapeView extends View {
  draw(shapes: readonly Shape[]): void;
}

/** A piece of text in one style, at the left end of its base line. */
export interface Ink {
  text: string;
  x: number;
  y: number;
  /** Where each of its characters begins, from `x`. */
  places: readonly number[];
  /** A CSS font, such as "bold 22px Body". */
  font: string;
  color: string;
  outline?: number;
  outlineColor?: string;
  /** Draws a line below the text, this wide. */
  underline?: number;
}

/** A letter of a picture font, or any other part of a picture. */
export interface Stamp {
  texture: Texture;
  x: number;
  y: number;
}

export interface TextView extends View {
  /** Replaces the whole text. Without inks it holds nothing on the graphics card. */
  write(inks: readonly Ink[]): void;
  /** The same with letters of a picture font. */
  stamp(stamps: readonly Stamp[]): void;
}

export interface SkeletonView extends View {
  /** Takes the parts of a template. */
  dress(template: SkeletonTemplate | undefined): void;
  /** Shows a moment of a motion; frames count from 0, with fractions. */
  pose(motion: BakedMotion, frame: number): void;
  tintBy(color: number): void;
}

/** Draws containers. Without a painter (tests, tools) everything works and nothing is drawn. */
export interface Painter {
  /** The compressed forms of pictures that the graphics card reads, if any. */
  readonly compressed?: { readonly astc: boolean; readonly etc2: boolean };
  box(): View;
  picture(): PictureView;
  shape(): ShapeView;
  text(): TextView;
  skeleton(): SkeletonView;
  /** Frees a texture that nobody shows any more. */
  freeTexture(texture: Texture): void;
  /** Draws the tree below this view. */
  render(root: View): void;
  /** Takes the size in the screen's own pixels, and how many of them a design pixel has. */
  resize(width: number, height: number, scale: number): void;
}

let current: Painter | undefined;

/** The painter in use, if any. */
export const getPainter = (): Painter | undefined => current;

export function setPainter(painter: Painter | undefined): void {
  current = painter;
}
