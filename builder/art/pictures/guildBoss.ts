/*
 * Paints the cave of the guild's boss, plus a small plain tile in a single colour. The lair goes
 * from back to front: rock wall, shaft of light, hanging stones, chains, the standing rock,
 * crystals and a shade at the bottom. One Dice made at the start serves the wall, the motes and
 * the stones, and tooth draws from it too.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  mix,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The lair of the guild's boss: a cavern of green stone, with a shaft of light on the rock where he waits.

const line = "#0f2b30";
const edge = { line: 3, lineColor: line, depth: 6, shade: 0.32, light: 0.35 };

/** A tooth of stone that hangs from above or grows from below. */
function tooth(pen: Pen, dice: Dice, x: number, from: number, length: number, width: number, color: string): void {
  const lean = dice.between(-14, 14);
  // The tip lies at from + length, shifted by lean. A positive length hangs down; a negative one
  // would turn the tooth upwards.
  const path = svg(
    `M${x - width / 2} ${from} Q${x - width * 0.2} ${from + length * 0.55} ${x + lean} ${from + length} Q${x + width * 0.24} ${from + length * 0.5} ${x + width / 2} ${from} Z`,
  );
  solid(pen, path, [mix(color, "#bfeee0", 0.22), mix(color, "#0c2026", 0.4)], edge);
}

/** A crystal that gives some light. */
function crystal(pen: Pen, x: number, foot: number, size: number): void {
  // The glow is painted outside the scaled block, so its offset and radius are multiplied by size
  // here.
  glow(pen, x, foot - 40 * size, 110 * size, "#6ff0d0", 0.55);
  placed(pen, x, foot, size, 0, () => {
    for (const [at, tall, lean] of [
      [-20, 52, -10],
      [18, 62, 10],
      [0, 88, 0],
    ])
      solid(
        pen,
        svg(
          `M${at - 11} 0 L${at - 12 + lean} ${-tall * 0.7} L${at + lean} ${-tall} L${at + 12 + lean} ${-tall * 0.7} L${at + 11} 0 Z`,
        ),
        ["#c8fff0", "#2aa892"],
        { ...edge, line: 2.4, depth: 3 },
      );
  });
}

/** Chains that somebody has broken. */
function chain(pen: Pen, x: number, from: number, links: number): void {
  for (let link = 0; link < links; link++) {
    // Links are 28 tall but only 21 apart, so they overlap by 7. Alternating half widths of 10 and
    // 6 show them face on and turned.
    const ring = disc(x + Math.sin(link * 0.5) * 5, from + link * 21, link % 2 ? 6 : 10, 14);
    scratch(pen, ring, 9, line);
    scratch(pen, ring, 4.5, "#8fa6a8");
  }
}

const lair: Sketch = (pen, width, height) => {
  const dice = new Dice("guild boss lair");
  const x = width / 2;
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#0c2a33", "#1d5a58", "#2f7a6a", "#1c4a4c", "#0b2028"),
  );
  for (let row = 0; row < 4; row++)
    for (let rock = 0; rock < 8; rock++) {
      // The offset of 0.1 to 0.9 keeps each rock's centre in its own column: at width 750, rock 3
      // falls between 290.6 and 365.6.
      const at = (rock + dice.between(0.1, 0.9)) * (width / 8);
      const side = Math.abs(at - x) / x;
      // side is 0 in the middle and below 1 at the edges, so the share stays under 1 even in the
      // last row, where row / 4 is 0.75.
      const color = mix("#3f8a78", "#12343a", row / 4 + side * 0.25);
      const size = dice.between(70, 130);
      flat(pen, disc(at, 180 + row * 190 + side * 60, size * 1.1, size * 1.5), clear(color, 0.5));
    }
  // the shaft of light
  flat(
    pen,
    svg(`M${x - 70} 0 H${x + 90} L${x + 270} 900 H${x - 250} Z`),
    downwards(pen, 0, 900, "rgba(220,255,220,.42)", "rgba(190,255,220,.06)"),
  );
  glow(pen, x, 690, 340, "#b8ffdc", 0.5);
  for (let mote = 0; mote < 40; mote++)
    glow(pen, dice.between(x - 220, x + 220), dice.between(60, 820), dice.between(2, 6), "#eafff0", 0.7);
  for (let stone = 0; stone < 13; stone++) {
    const at = stone * 62 - 10;
    const side = Math.abs(at - x) / x;
    // Stones 76 wide at steps of 62 close the ceiling, and starting at -30 hides their roots.
    // Length grows with side, which keeps the middle open: stone 6 ends near y 45 to 49, while the
    // outer ones may pass 290.
    tooth(pen, dice, at, -30, 70 + side * 250 * dice.between(0.6, 1), 76, "#2c6a62");
  }
  for (const [at, links] of [
    [150, 12],
    [612, 16],
  ])
    chain(pen, at, 20, links);
  // the rock on which he stands
  const top = 846;
  // Painted from the lowest and widest up, so each layer leaves a rim of the one beneath as the
  // rock's side.
  for (const [grow, down, color] of [
    [1, 62, "#123238"],
    [0.96, 40, "#2b665e"],
    [0.86, 0, "#6fae96"],
  ] as const)
    flat(pen, disc(x, top + down, 300 * grow, 92 * grow), color);
  flat(pen, disc(x, top, 232, 66), radial(pen, x, top - 10, 240, "#a8dcbc", "#6aa890"));
  for (const claw of [-60, -30, 0])
    scratch(pen, svg(`M${x + claw - 40} ${top - 26} q30 26 24 62`), 7, "rgba(20,60,60,.55)");
  crystal(pen, 74, 812, 1);
  crystal(pen, width - 86, 836, 1.25);
  crystal(pen, 150, 930, 0.6);
  // The gradient ends 380 above the bottom, and the last colour carries on from there, so the
  // lowest part is evenly dark.
  flat(
    pen,
    rounded(0, height - 700, width, 700, 0),
    downwards(pen, height - 700, height - 380, "rgba(8,26,32,0)", "rgba(8,26,32,.8)"),
  );
};

export const guildBossDrawings: Record<string, Drawing> = {
  bg_shouling: sized(750, 1625, lair),
  /** What is seen until that has come. */
  di_dongku: sized(16, 16, (pen, width, height) => flat(pen, rounded(0, 0, width, height, 0), "#123a3e")),
};
