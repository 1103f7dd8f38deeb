import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from "@napi-rs/canvas";
import { openFonts } from "../fonts";
import { colors } from "./palette";

export type Pen = SKRSContext2D;
type CanvasFill = Pen["fillStyle"];

/** A picture of this size, drawn by `draw`. */
export function paint(width: number, height: number, draw: (pen: Pen) => void): Canvas {
  openFonts();
  const canvas = createCanvas(Math.ceil(width), Math.ceil(height));
  const pen = canvas.getContext("2d");
  pen.lineJoin = "round";
  pen.lineCap = "round";
  draw(pen);
  return canvas;
}

/** What `draw` changes on the pen (place, colours, clipping) is gone afterwards. */
export function apart(pen: Pen, draw: () => void): void {
  pen.save();
  draw();
  pen.restore();
}

/** Draws something for a square of `size` at another size, place or angle. */
export function placed(pen: Pen, x: number, y: number, scale: number, turn: number, draw: () => void): void {
  apart(pen, () => {
    pen.translate(x, y);
    pen.rotate((turn * Math.PI) / 180);
    pen.scale(scale, Math.abs(scale));
    draw();
  });
}

// ---- colours

type Rgba = [number, number, number, number];

function parse(color: string): Rgba {
  if (color.startsWith("#")) {
    const hex = color.length === 4 ? color.replace(/[^#]/g, "$&$&") : color;
    const part = (at: number) => Number.parseInt(hex.slice(at, at + 2), 16);
    return [part(1), part(3), part(5), hex.length > 7 ? part(7) / 255 : 1];
  }
  const [r, g, b, a = 1] = color.match(/[\d.]+/g)!.map(Number);
  return [r, g, b, a];
}

const write = ([r, g, b, a]: Rgba): string =>
  `rgba(${Math.round(r)},${Math.round(g)},${Math.round(b)},${+a.toFixed(3)})`;

/** The colour between two others: 0 gives the first, 1 the second. */
export function mix(first: string, second: string, share: number): string {
  const [a, b] = [parse(first), parse(second)];
  return write(a.map((part, index) => part + (b[index] - part) * share) as Rgba);
}

export const lighter = (color: string, share: number): string => mix(color, "#fffaf0", share);
export const darker = (color: string, share: number): string => mix(color, "#2a1430", share);

export function clear(color: string, alpha: number): string {
  const [r, g, b] = parse(color);
  return write([r, g, b, alpha]);
}

/** Colours spread evenly along a line. */
export function linear(pen: Pen, line: [number, number, number, number], ...stops: string[]) {
  const gradient = pen.createLinearGradient(...line);
  for (const [index, color] of stops.entries()) gradient.addColorStop(index / (stops.length - 1 || 1), color);
  return gradient;
}

export const downwards = (pen: Pen, top: number, bottom: number, ...stops: string[]) =>
  linear(pen, [0, top, 0, bottom], ...stops);

/** Colours spread evenly from a point outwards. */
export function radial(pen: Pen, x: number, y: number, radius: number, ...stops: string[]) {
  const gradient = pen.createRadialGradient(x, y, 0, x, y, radius);
  for (const [index, color] of stops.entries()) gradient.addColorStop(index / (stops.length - 1), color);
  return gradient;
}

/** Soft light around a point. */
export function glow(pen: Pen, x: number, y: number, radius: number, color: string, alpha = 0.8): void {
  pen.fillStyle = radial(pen, x, y, radius, clear(color, alpha), clear(color, alpha * 0.35), clear(color, 0));
  pen.fillRect(x - radius, y - radius, radius * 2, radius * 2);
}

// ---- shapes

export const svg = (data: string): Path2D => new Path2D(data);

export function rounded(x: number, y: number, width: number, height: number, radius: number | number[]): Path2D {
  const path = new Path2D();
  path.roundRect(x, y, width, height, radius);
  return path;
}

export function disc(x: number, y: number, radius: number, radiusY = radius, turn = 0): Path2D {
  const path = new Path2D();
  path.ellipse(x, y, radius, radiusY, (turn * Math.PI) / 180, 0, Math.PI * 2);
  return path;
}

export function polygon(...points: number[]): Path2D {
  const path = new Path2D();
  for (let at = 0; at < points.length; at += 2) path.lineTo(points[at], points[at + 1]);
  path.closePath();
  return path;
}

/** A star with this many points, its first one upwards. */
export function star(x: number, y: number, outer: number, inner: number, points = 5, turn = 0): Path2D {
  const path = new Path2D();
  for (let corner = 0; corner < points * 2; corner++) {
    const angle = (corner / points) * Math.PI - Math.PI / 2 + (turn * Math.PI) / 180;
    const radius = corner % 2 ? inner : outer;
    path.lineTo(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius);
  }
  path.closePath();
  return path;
}

export function moved(path: Path2D, x: number, y: number): Path2D {
  const result = new Path2D();
  result.addPath(path, { a: 1, b: 0, c: 0, d: 1, e: x, f: y });
  return result;
}

/** The same shape seen in a mirror that stands upright at `x`. */
export function mirrored(path: Path2D, x = 50): Path2D {
  const result = new Path2D();
  result.addPath(path, { a: -1, b: 0, c: 0, d: 1, e: x * 2, f: 0 });
  return result;
}

/** Draws inside a shape only. */
export function inside(pen: Pen, path: Path2D, draw: () => void): void {
  apart(pen, () => {
    pen.clip(path);
    draw();
  });
}

export interface Solid {
  line?: number;
  lineColor?: string;
  /** How far light and shade reach in from the edge. */
  depth?: number;
  shade?: number;
  light?: number;
}

/**
 * A body with volume: dark outline, colour from its lit upper left to its lower right, a crescent of shade and one of
 * light along the edges. Nearly everything in the game's small pictures is made of these.
 */
export function solid(pen: Pen, path: Path2D, color: string | [string, string], options: Solid = {}): void {
  const { line = 4, lineColor = colors.strong, depth = 5, shade = 0.2, light = 0.45 } = options;
  const [top, bottom] = typeof color === "string" ? [lighter(color, 0.28), darker(color, 0.1)] : color;
  const [left, up, right, down] = path.getBounds();
  if (line) {
    pen.strokeStyle = lineColor;
    pen.lineWidth = line * 2;
    pen.stroke(path);
  }
  pen.fillStyle = linear(pen, [left, up, left + (right - left) * 0.35, down], top, bottom);
  pen.fill(path);
  if (!depth) return;
  inside(pen, path, () => {
    edge(pen, path, -depth * 0.7, -depth, `rgba(50,15,50,${shade})`);
    edge(pen, path, depth * 0.45, depth * 0.6, `rgba(255,255,245,${light})`);
  });
}

/** Colours what a shape leaves uncovered of itself when it is pushed aside. */
function edge(pen: Pen, path: Path2D, x: number, y: number, color: string): void {
  const [left, top, right, bottom] = path.getBounds();
  const rest = new Path2D();
  rest.rect(left - 50, top - 50, right - left + 100, bottom - top + 100);
  rest.addPath(path, { a: 1, b: 0, c: 0, d: 1, e: x, f: y });
  pen.fillStyle = color;
  pen.fill(rest, "evenodd");
}

/** A line with a dark outline: straps, strings, handles. */
export function cord(pen: Pen, path: Path2D, width: number, color: string, line = 4): void {
  if (line) {
    pen.strokeStyle = colors.strong;
    pen.lineWidth = width + line * 2;
    pen.stroke(path);
  }
  pen.strokeStyle = color;
  pen.lineWidth = width;
  pen.stroke(path);
}

export function scratch(pen: Pen, path: Path2D, width: number, color: string): void {
  pen.strokeStyle = color;
  pen.lineWidth = width;
  pen.stroke(path);
}

export function flat(pen: Pen, path: Path2D, fill: CanvasFill): void {
  pen.fillStyle = fill;
  pen.fill(path);
}

/** Draws with a soft shadow below. */
export function raised(pen: Pen, drop: number, blur: number, alpha: number, draw: () => void): void {
  apart(pen, () => {
    pen.shadowColor = `rgba(45,20,20,${alpha})`;
    pen.shadowBlur = blur;
    pen.shadowOffsetY = drop;
    draw();
  });
}

// ---- words

export interface Lettering {
  font?: string;
  color?: CanvasFill;
  outline?: string;
  outlineWidth?: number;
  align?: "left" | "center" | "right";
  /** A second outline around the first. */
  halo?: string;
  haloWidth?: number;
  spacing?: number;
}

/** Writes a text with its middle at y. */
export function letter(pen: Pen, text: string, x: number, y: number, size: number, look: Lettering = {}): void {
  const { font = "Title", color = "#ffffff", outline, outlineWidth = 4, align = "center", halo, haloWidth = 3 } = look;
  apart(pen, () => {
    pen.font = `${size}px ${font}`;
    pen.letterSpacing = `${look.spacing ?? 0}px`;
    pen.textAlign = align;
    pen.textBaseline = "alphabetic";
    pen.lineJoin = "round";
    const base = y + size * 0.36;
    if (halo) {
      pen.strokeStyle = halo;
      pen.lineWidth = ((outline ? outlineWidth : 0) + haloWidth) * 2;
      pen.strokeText(text, x, base);
    }
    if (outline) {
      pen.strokeStyle = outline;
      pen.lineWidth = outlineWidth * 2;
      pen.strokeText(text, x, base);
    }
    pen.fillStyle = color;
    pen.fillText(text, x, base);
  });
}

export function widthOf(text: string, size: number): number {
  let width = 0;
  paint(1, 1, pen => {
    pen.font = `${size}px Title`;
    width = pen.measureText(text).width;
  });
  return width;
}

// ---- chance

export function hashOf(text: string): number {
  let hash = 2166136261;
  for (let at = 0; at < text.length; at++) hash = Math.imul(hash ^ text.charCodeAt(at), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909);
  return (hash ^ (hash >>> 16)) >>> 0;
}

/** Numbers that look random and are always the same for the same text. */
export class Dice {
  private _state: number;

  constructor(seed: string) {
    this._state = hashOf(seed);
  }

  /** From 0 to less than 1. */
  roll(): number {
    this._state = (this._state + 0x6d2b79f5) | 0;
    let value = Math.imul(this._state ^ (this._state >>> 15), 1 | this._state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  }

  between(low: number, high: number): number {
    return low + this.roll() * (high - low);
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.roll() * list.length)];
  }

  chance(share: number): boolean {
    return this.roll() < share;
  }
}
