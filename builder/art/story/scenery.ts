/*
 * Paints the large parts of a night scene: houses, water, sky, a dark lower edge and a bridge.
 * Broad shapes are laid down first and small ones scattered over them, with places and strengths
 * drawn from the caller's dice. The dice are shared, so one draw more or less in a function shifts
 * what all later draws receive. nightSky and darkFoot assume a picture 750 wide, and stoneBridge
 * hands back its curve for things that are to stand on it.
 */
import {
  clear,
  type Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  mix,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { dusk, edge, lantern, roof, window } from "../town/dusk";

const walls = ["#e0a98c", "#d79c8c", "#c98f94", "#e6b894"];
const roofs = ["#6a4178", "#7a4260", "#4f5590", "#7c4a52"];

/** A window behind which it is dark. */
function blindWindow(pen: Pen, x: number, y: number, width: number, height: number): void {
  flat(pen, rounded(x - width / 2 - 2, y - height / 2 - 2, width + 4, height + 4, 3), dusk.line);
  flat(pen, rounded(x - width / 2, y - height / 2, width, height, 2), "#2b2f57");
}

/** A house of the old town, one or two floors high, its foot at x, y; somebody is at home unless it is dark. */
export function dwelling(pen: Pen, dice: Dice, x: number, y: number, size: number, shade = 0, dark = false): void {
  placed(pen, x, y, size, 0, () => {
    const wide = dice.between(104, 136);
    const tall = dice.between(56, 68);
    const floors = dice.chance(0.55) ? 2 : 1;
    const tiles = darker(dice.pick(roofs), shade);
    const wall = darker(dice.pick(walls), shade);
    for (let floor = 0; floor < floors; floor++) {
      const width = wide * (1 - floor * 0.2);
      // With tall at 60 the upper floor stands at -78, which leaves 18 for the lower roof to show.
      // Floors are drawn from below, so the upper wall covers the ridge of that roof.
      const foot = -floor * (tall + 18);
      solid(pen, rounded(-width / 2, foot - tall, width, tall + 2, 2), [lighter(wall, 0.1), darker(wall, 0.25)], edge);
      const panes = floor ? 2 : 3;
      for (let pane = 0; pane < panes; pane++)
        (dark ? blindWindow : window)(
          pen,
          ((pane + 0.5) / panes - 0.5) * width * 0.9,
          foot - tall * 0.5,
          19,
          tall * 0.46,
        );
      for (const side of [-1, 1])
        solid(pen, rounded(side * (width / 2 - 5) - 4, foot - tall, 8, tall, 2), darker("#a8442f", shade), {
          ...edge,
          line: 1.6,
          depth: 1,
        });
      roof(pen, 0, foot - tall + 4, width * 1.16, tiles, 30);
      // The lanterns hang at 0.56 of the width, just within the roof's half width of 0.58.
      for (const side of dark ? [] : [-1, 1]) lantern(pen, side * width * 0.56, foot - tall + 4, 0.72, 0.7);
    }
  });
}

/** Water between two banks, from far to near, with the lights of the town on it. */
export function canal(pen: Pen, dice: Dice, { x, top, bottom, near, far, colors, light }: Canal): void {
  // The width grows faster towards the front: from far 50 to near 300, half way down gives 155,
  // not 175. A y above top would make the base negative and the result NaN.
  const half = (y: number): number => far + (near - far) * ((y - top) / (bottom - top)) ** 1.25;
  const points = (side: 1 | -1): string[] =>
    Array.from({ length: 21 }, (_, step) => {
      const y = top + ((bottom - top) * step) / 20;
      return `${(x + side * half(y)).toFixed(1)} ${y.toFixed(1)}`;
    });
  // The right bank is reversed, so the outline runs down one side and up the other without
  // crossing itself.
  const body = svg(`M${points(-1).join(" L")} L${points(1).reverse().join(" L")} Z`);
  // A half width of 375 already spans the 750 of the picture, so no bank is outlined there.
  if (far < 375) scratch(pen, body, 12, dusk.line);
  flat(pen, body, downwards(pen, top, bottom, ...colors));
  inside(pen, body, () => {
    for (let ripple = 0; ripple < 300; ripple++) {
      // The exponent below 1 moves ripples to the front: a roll of 0.5 becomes 0.57.
      const depth = dice.roll() ** 0.8;
      const y = top + depth * (bottom - top);
      // lamps of both banks stand in the water below them
      const off = dice.chance(0.62) ? dice.pick([-1, 1]) * dice.between(0.55, 0.98) : dice.between(-0.5, 0.5);
      const at = x + off * half(y);
      const long = dice.between(3, 15) * (0.35 + depth * 1.7);
      // An off beyond 0.5 can come only from the draw near the banks, which begins at 0.55, so
      // those ripples are the brighter ones.
      const alpha = Math.abs(off) > 0.5 ? dice.between(0.3, 0.85) : dice.between(0.08, 0.35);
      scratch(
        pen,
        svg(`M${at - long} ${y} q${long} ${-1 - depth * 2} ${long * 2} 0`),
        1 + depth * 2.6,
        clear(dice.chance(0.7) ? light : lighter(light, 0.5), alpha),
      );
    }
  });
}

interface Canal {
  x: number;
  top: number;
  bottom: number;
  /** Half its width at both ends. */
  near: number;
  far: number;
  colors: string[];
  light: string;
}

/** Sky from the top to the horizon, with stars that fade towards it. */
export function nightSky(pen: Pen, dice: Dice, bottom: number, colors: readonly string[], stars = 120): void {
  pen.fillStyle = downwards(pen, 0, bottom, ...colors);
  pen.fillRect(0, 0, 750, bottom + 2);
  for (let star = 0; star < stars; star++) {
    // An exponent above 1 gathers the stars high up: 0.5 becomes 0.38.
    const depth = dice.roll() ** 1.4;
    const [x, y, size] = [dice.between(0, 750), depth * bottom * 0.8, dice.between(0.7, 2.3)];
    flat(pen, disc(x, y, size), clear("#fff6e2", (1 - depth) * dice.between(0.4, 1)));
    if (size > 2.1) glow(pen, x, y, 10, "#ffffff", 0.4 * (1 - depth));
  }
}

/** The dark ground of a picture, on which its lines are read. */
export function darkFoot(pen: Pen, color: string, from = 1060): void {
  pen.fillStyle = downwards(pen, from, 1625, clear(color, 0), clear(color, 0.82), clear(color, 0.96), color, color);
  pen.fillRect(0, from, 750, 1625 - from);
}

/** A bridge of stone that rises in its middle, seen from the side; gives the height of its way at x. */
export function stoneBridge(
  pen: Pen,
  dice: Dice,
  { left, right, foot, rise, thick, colors }: Bridge,
): (x: number) => number {
  const middle = (left + right) / 2;
  const half = (right - left) / 2;
  // A parabola, held at foot outside the bridge: from 0 to 200 with foot 500 and rise 80, x 100
  // gives 420 and x 150 gives 440.
  const way = (x: number): number => foot - rise * Math.max(0, 1 - ((x - middle) / half) ** 2);
  const line = (from: number, to: number, lift: number): string =>
    Array.from({ length: 31 }, (_, step) => {
      const x = from + ((to - from) * step) / 30;
      return `${x.toFixed(1)} ${(way(x) + lift).toFixed(1)}`;
    }).join(" L");
  const arch = half * 0.52;
  const body = svg(
    `M${line(left, right, 0)} L${right} ${foot + thick} L${middle + arch} ${foot + thick} Q${middle + arch * 0.9} ${foot - rise + thick * 0.55} ${middle} ${foot - rise + thick * 0.5} Q${middle - arch * 0.9} ${foot - rise + thick * 0.55} ${middle - arch} ${foot + thick} L${left} ${foot + thick} Z`,
  );
  solid(pen, body, [colors[0], colors[1]], { ...edge, depth: 8 });
  inside(pen, body, () => {
    for (let stone = 0; stone < 110; stone++) {
      const x = dice.between(left, right);
      const y = way(x) + dice.between(16, thick * 2.2);
      const wide = dice.between(16, 34);
      scratch(pen, rounded(x, y, wide, wide * 0.42, 3), 2, clear(dusk.line, 0.22));
      if (dice.chance(0.3)) flat(pen, rounded(x, y, wide, wide * 0.42, 3), clear(lighter(colors[0], 0.4), 0.16));
    }
  });
  // A post about every 64: a span of 640 gives 10 gaps and 11 posts. The span must be at least 32,
  // since 0 gaps would divide by zero.
  const posts = Math.round((right - left) / 64);
  for (let post = 0; post <= posts; post++) {
    const x = left + ((right - left) * post) / posts;
    solid(pen, rounded(x - 6, way(x) - 40, 12, 42, 3), [colors[0], colors[1]], { ...edge, line: 2, depth: 2 });
    solid(pen, disc(x, way(x) - 44, 8), [lighter(colors[0], 0.3), colors[0]], { ...edge, line: 2, depth: 2 });
  }
  for (const [lift, wide] of [
    [-30, 7],
    [-14, 5],
  ]) {
    scratch(pen, svg(`M${line(left, right, lift)}`), wide + 4, dusk.line);
    scratch(pen, svg(`M${line(left, right, lift)}`), wide, mix(colors[0], colors[1], 0.3));
  }
  return way;
}

interface Bridge {
  left: number;
  right: number;
  /**
   * Height of the way at both ends; y grows downwards, so rise is subtracted from it.
   */
  foot: number;
  rise: number;
  thick: number;
  /** Lit and shaded stone. */
  colors: readonly [string, string];
}
