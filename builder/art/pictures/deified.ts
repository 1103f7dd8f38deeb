/*
 * Paints two pictures, a gate on steps above the clouds and a round gold-rimmed stone, and offers
 * them by key. Shapes are laid down from back to front, so the order of the calls is the order of
 * depth: sky, rays, peaks, far clouds, gate, steps, near clouds, sparks. One Dice runs through the
 * whole large picture, so a draw added or moved early changes the numbers that later shapes
 * receive.
 */
import {
  apart,
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, peak } from "../landscapes/parts";
import type { Sketch } from "./Sketch";

// The platform of the deified: above the clouds, in front of a gate through which nobody goes twice.

const edge = { line: 3.5, lineColor: "#6a2f2a", depth: 5, shade: 0.25 };
const ground = 560;

/** The gate with three ways, its roofs and its name. */
function gate(pen: Pen, x: number, foot: number, size: number): void {
  // In here the foot of the gate is the origin and up is negative. The posts come first because
  // the roofs must cover their tops: an outer post ends at -250, and its roof reaches from -280
  // down to about -232.
  placed(pen, x, foot, size, 0, () => {
    for (const [at, tall] of [
      [-170, 250],
      [170, 250],
      [-74, 316],
      [74, 316],
    ]) {
      solid(pen, rounded(at - 13, -tall, 26, tall, 3), ["#f06a4a", "#a8302c"], edge);
      solid(pen, rounded(at - 20, -20, 40, 24, 4), ["#fff0d0", "#c9a27a"], edge);
    }
    for (const [at, y, half] of [
      [-122, -236, 84],
      [122, -236, 84],
      [0, -300, 112],
    ]) {
      solid(pen, rounded(at - half + 14, y, 2 * half - 28, 26, 3), ["#5fb0a0", "#2c6a72"], edge);
      const roof = `M${at - half - 22} ${y - 6} Q${at - half + 14} ${y - 16} ${at - half + 26} ${y - 44} H${at + half - 26} Q${at + half - 14} ${y - 16} ${at + half + 22} ${y - 6} Q${at} ${y + 14} ${at - half - 22} ${y - 6} Z`;
      solid(pen, svg(roof), ["#ffe08a", "#d98a2c"], edge);
      // Seven seams fan out from ridge to eave. With a half width of 84 the outermost starts 50.4
      // from the middle and ends 73.1 from it, still on the roof.
      for (let tile = -3; tile <= 3; tile++)
        scratch(
          pen,
          svg(`M${at + tile * half * 0.2} ${y - 42} L${at + tile * half * 0.29} ${y + 1}`),
          2,
          clear("#a85a1f", 0.55),
        );
      solid(pen, disc(at, y - 48, 7), ["#fff6c4", "#f0a83a"], edge);
    }
    solid(pen, rounded(-62, -268, 124, 52, 5), ["#3f6fb8", "#22357c"], { ...edge, lineColor: "#8a5a2c" });
    letter(pen, "封神台", 0, -242, 34, { color: "#ffe9a0", outline: "#3a1f3c", outlineWidth: 2, spacing: 3 });
  });
}

const heights: Sketch = (pen, width, height) => {
  const dice = new Dice("deified");
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#5a7fd0", "#9fb4ea", "#ffe0b8", "#f7b98a", "#c98ab0", "#7a6ac0", "#3f3f8c"),
  );
  const [x, y] = [width / 2, 330];
  apart(pen, () => {
    for (let ray = 0; ray < 26; ray++)
      placed(pen, x, y, 1, (ray * 360) / 26, () =>
        flat(pen, svg(`M0 0 L-26 -900 H26 Z`), radial(pen, 0, 0, 900, clear("#fff6d0", 0.34), clear("#fff6d0", 0))),
      );
  });
  glow(pen, x, y, 330, "#fff3c4", 0.9);
  const look = { lit: "#a9b0e0", shaded: "#6f78b8", mist: "#f0cfc4", leaves: "#6f9f9a" };
  for (const [px, wide, tall] of [
    [40, 150, 260],
    [716, 160, 280],
    [150, 100, 150],
    [608, 100, 160],
  ])
    peak(pen, dice, px, ground - 30, wide, tall, look);
  for (let bank = 0; bank < 5; bank++)
    cloudBank(pen, dice, bank * 180 + dice.between(-40, 40), ground - 130, 340, "#ffeede", 0.75);
  gate(pen, x, ground - 10, 0.98);
  // Each step lies 17 below the last but is 22 high, so they overlap by 5 and leave no gap. The
  // half width grows from 130 to 266.
  for (let row = 0; row < 5; row++) {
    const half = 130 + row * 34;
    solid(pen, rounded(x - half, ground - 16 + row * 17, 2 * half, 22, 4), ["#fffaf0", "#cfb8c9"], {
      ...edge,
      line: 2.6,
      depth: 3,
    });
  }
  // Two rows share a colour: rows 0 and 1 take the first, row 8 the fifth. The minimum keeps the
  // index within the list if rows are added.
  for (let row = 0; row < 9; row++)
    for (let bank = 0; bank < 5; bank++)
      cloudBank(
        pen,
        dice,
        bank * 190 + dice.between(-70, 70),
        ground + 70 + row * 105,
        dice.between(300, 440),
        ["#fff3e4", "#f7d6d0", "#e0c0dc", "#b9a9dc", "#9a93d4"][Math.min(4, Math.floor(row / 2))],
        0.72,
      );
  for (let index = 0; index < 60; index++)
    flat(
      pen,
      star(dice.between(0, width), dice.between(40, height), dice.between(2, 8), 1.4, 4),
      clear("#fffbe0", dice.between(0.4, 0.95)),
    );
};

/** A seat among the clouds: a round stone with gold around it. */
const seat: Sketch = (pen, width, height) => {
  // The 5 kept free at the edge leave room for the shadow, which lies 3 lower and so ends 2 inside
  // a square picture.
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 5];
  flat(pen, disc(x, y + 3, radius), "rgba(60,20,60,.4)");
  solid(pen, disc(x, y, radius), ["#ffedb0", "#c98a3a"], { line: 3, lineColor: "#6a2f2a", depth: 4 });
  flat(pen, disc(x, y, radius * 0.84), radial(pen, x, y - 6, radius, "#fffaf0", "#e9d3e0", "#b79ac9"));
  scratch(pen, disc(x, y, radius * 0.84), 2, "#8a4a3a");
  for (let mark = 0; mark < 8; mark++)
    placed(pen, x, y, 1, mark * 45, () => flat(pen, star(0, -radius * 0.66, 6, 2, 4), clear("#d98a2c", 0.9)));
};

export const deifiedSketches: Record<string, Sketch> = { bg_fengshen: heights, di_fengshen: seat };
