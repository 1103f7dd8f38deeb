/*
 * Draws paper lanterns in their own small space, the string they hang from, and a plain far light.
 * paperLantern paints from back to front, glow, dark outline, body, ribs, inner light, caps,
 * tassel and at last the name, so the order of its calls makes the picture. garland paints the
 * string alone and hands each hanging point to the caller's hang, which decides what is drawn
 * there.
 */
import {
  clear,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  svg,
} from "../brush";
import { dusk } from "../town/dusk";

/** Names stand on lanterns from the top to the bottom. */
const write = (pen: Pen, name: string, size: number, color: string): void =>
  [...name].forEach((sign, index) => {
    // The offsets lie evenly around 0: two signs of size 25 stand at -13 and 13.
    letter(pen, sign, 0, (index - (name.length - 1) / 2) * size * 1.04, size, { font: "Title", color });
  });

interface Burning {
  name?: string;
  /** 0 is out, 1 burns. */
  light?: number;
  /** Of white paper, as they are before they belong to anybody. */
  blank?: boolean;
  turn?: number;
}

/** A large paper lantern, hung up at x, y; about 60 wide and 90 high at size 1. */
export function paperLantern(
  pen: Pen,
  x: number,
  y: number,
  size: number,
  { name, light = 1, blank, turn = 0 }: Burning = {},
): void {
  placed(pen, x, y, size, turn, () => {
    if (light) {
      glow(pen, 0, 48, 120, blank ? "#ffd98a" : dusk.flame, 0.5 * light);
      glow(pen, 0, 48, 62, "#ffe7a8", 0.5 * light);
    }
    scratch(pen, svg("M0 -14 L0 6"), 2.4, dusk.line);
    const body = svg("M-17 12 Q-33 24 -33 48 Q-33 74 -17 84 L17 84 Q33 74 33 48 Q33 24 17 12 Z");
    // The body is filled over this line, which leaves 2.5 of its 5 showing outside.
    scratch(pen, body, 5, dusk.line);
    const [edge, core] = blank ? ["#e9b98a", "#fffbe8"] : ["#d93a2c", "#ffb65a"];
    const [dark, dim] = blank ? ["#8d87a8", "#d3cfe2"] : ["#4d3348", "#7a5262"];
    flat(
      pen,
      body,
      light ? linear(pen, [-33, 0, 33, 0], edge, core, core, edge) : linear(pen, [-33, 0, 33, 0], dark, dim, dim, dark),
    );
    for (const bend of [12, 23, 31]) {
      const ribs = svg(
        `M${-bend * 0.54} 12 Q${-bend} 26 ${-bend} 48 Q${-bend} 72 ${-bend * 0.54} 84 M${bend * 0.54} 12 Q${bend} 26 ${bend} 48 Q${bend} 72 ${bend * 0.54} 84`,
      );
      scratch(pen, ribs, 1, clear(blank ? "#8a6a6a" : "#7a1f1c", 0.3));
    }
    if (light) {
      pen.fillStyle = downwards(
        pen,
        12,
        84,
        "rgba(255,245,200,.1)",
        clear("#fff6cf", 0.55 * light),
        "rgba(255,245,200,.15)",
      );
      pen.fill(body);
    }
    for (const top of [6, 82]) {
      const cap = rounded(-19, top, 38, 8, 3);
      scratch(pen, cap, 3.4, dusk.line);
      flat(pen, cap, light ? linear(pen, [-19, 0, 19, 0], "#c9832c", lighter(dusk.gold, 0.4), "#c9832c") : "#6d5a66");
    }
    scratch(pen, svg("M0 90 L0 104"), 2, dusk.line);
    scratch(pen, svg("M-4 104 L-5 124 M0 104 L0 128 M4 104 L5 124"), 3, light ? "#e8543a" : "#5c4256");
    if (name) {
      // The body reaches from 12 to 84, so 48 is its middle, around which write centres. Keep this
      // last, as anything drawn after it would be shifted.
      pen.translate(0, 48);
      write(pen, name, name.length > 2 ? 19 : 25, light ? "#5d1f1c" : "#2c1f36");
    }
  });
}

/** Where a string hangs between two points: at 0 to 1 of its way. */
const sag =
  (from: readonly [number, number], to: readonly [number, number], drop: number) =>
  (share: number): [number, number] => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share + drop * 4 * share * (1 - share),
  ];

/** A string across a street with lanterns on it. */
export function garland(
  pen: Pen,
  from: readonly [number, number],
  to: readonly [number, number],
  drop: number,
  count: number,
  hang: (x: number, y: number, index: number) => void,
): void {
  // The curve falls by the full drop at half way and by three quarters of it at 0.25, while both
  // ends stay where they are.
  const at = sag(from, to, drop);
  const line = Array.from({ length: 25 }, (_, step) =>
    at(step / 24)
      .map(value => value.toFixed(1))
      .join(" "),
  ).join(" L");
  scratch(pen, svg(`M${line}`), 2.4, dusk.line);
  // Each lantern takes the middle of its share: four hang at 0.125, 0.375, 0.625 and 0.875, clear
  // of both ends. A count of 0 hangs nothing.
  for (let index = 0; index < count; index++) hang(...at((index + 0.5) / count), index);
}

/** A light that is lost in the distance. */
export function spark(pen: Pen, x: number, y: number, size: number, color: string = dusk.lamp): void {
  glow(pen, x, y, size * 5, color, 0.5);
  flat(pen, disc(x, y, size), "#fff2c4");
}
