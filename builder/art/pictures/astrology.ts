/*
 * Paints a tall night scene with a floor of rings, the title that goes with it and a round place
 * for a prize, and exports them with their sizes. The scene grows from the sky down to the
 * foreground: sky, arcs, peaks, clouds, floor, pillars and a dark fade at the bottom. The arcs,
 * the glow and the floor share one vertical axis through the fixed middle. One set of dice is
 * handed from step to step, so an additional draw early on changes what is painted later.
 */
import {
  apart,
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  type Pen,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, peak } from "../landscapes/parts";
import { nightSky } from "../story/scenery";
import { title } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The terrace above the clouds where players ask the stars, under a sky that turns.

const middle = { x: 375, y: 765 };
const ink = "#140a38";

/** The stars' way around the middle of the sky: long, faint arcs. */
function trails(pen: Pen, dice: Dice): void {
  for (let trail = 0; trail < 130; trail++) {
    // The radii go from 60 to about 886. The upper corners are about 852 from the middle, so the
    // arcs reach into them too.
    const radius = 60 + trail * 6.4;
    const from = dice.between(0, Math.PI * 2);
    // The span must stay below half a turn: the path asks for the shorter arc, and with a larger
    // span it would take the other way around.
    const to = from + dice.between(0.25, 0.9);
    const at = (angle: number) => `${middle.x + Math.cos(angle) * radius} ${middle.y + Math.sin(angle) * radius}`;
    const color = dice.pick(["#ffffff", "#cfc0ff", "#ffd9f4", "#bfe8ff", "#ffe9b0"]);
    scratch(
      pen,
      svg(`M${at(from)} A${radius} ${radius} 0 0 1 ${at(to)}`),
      dice.between(1, 2.6),
      clear(color, dice.between(0.18, 0.6)),
    );
    // A brighter dot marks the end towards which the arc runs, as if the star stood there now.
    flat(pen, disc(middle.x + Math.cos(to) * radius, middle.y + Math.sin(to) * radius, 2.2), clear(color, 0.9));
  }
}

/** The signs of the sky on their pillars, left and right of the terrace. */
function pillar(pen: Pen, x: number, foot: number, size: number): void {
  apart(pen, () => {
    // The foot becomes the origin and height counts upwards as negative numbers. The star's tip is
    // at -362, so a pillar of size 0.86 on foot 1300 reaches up to about 989.
    pen.translate(x, foot);
    pen.scale(size, size);
    const look = { line: 5, lineColor: ink, depth: 8 };
    solid(pen, rounded(-34, -250, 68, 250, 6), ["#a99be8", "#4b3a94"], look);
    for (const y of [-190, -130, -70]) scratch(pen, svg(`M-30 ${y} H30`), 4, clear("#ffe9b0", 0.55));
    solid(pen, rounded(-52, -22, 104, 30, 6), ["#c4b8f6", "#5a48a8"], look);
    solid(pen, rounded(-48, -274, 96, 30, 6), ["#ffe9a8", "#c98a34"], look);
    glow(pen, 0, -322, 90, "#ffdf9a", 0.9);
    solid(pen, star(0, -322, 40, 17), ["#fffbe0", "#ffc252"], look);
  });
}

const terrace: Sketch = (pen, width, height) => {
  const dice = new Dice("terrace of the stars");
  nightSky(pen, dice, 1200, ["#0d0630", "#24105c", "#4a1f8a", "#8a3aa8", "#e07ab8"], 260);
  // The glow ends 620 from the middle, at 1385 on the way down, so a fill to 1400 holds it
  // completely.
  pen.fillStyle = radial(
    pen,
    middle.x,
    middle.y,
    620,
    clear("#b48aff", 0.5),
    clear("#7a4ad8", 0.2),
    clear("#7a4ad8", 0),
  );
  pen.fillRect(0, 0, width, 1400);
  trails(pen, dice);
  for (const [x, wide, tall] of [
    [20, 300, 330],
    [180, 190, 190],
    [590, 200, 210],
    [740, 300, 360],
  ])
    peak(pen, dice, x, 1190, wide, tall, { lit: "#7a52b8", shaded: "#2a1560", mist: "#d890d8" });
  // Twelve banks from edge to edge, at three heights from 1150 to 1202. They hide the feet of the
  // peaks at 1190, and the floor, which begins near 1174, then covers their lower parts.
  for (let bank = 0; bank < 12; bank++)
    cloudBank(pen, dice, (bank / 11) * width, 1150 + (bank % 3) * 26, 320, bank % 2 ? "#f0b8e8" : "#b49af0", 0.8);
  // the floor with the lines of the sky
  flat(pen, disc(middle.x, 1420, 640, 250), ink);
  flat(pen, disc(middle.x, 1414, 630, 240), downwards(pen, 1170, 1625, "#8f7ad8", "#4a3898", "#1f1458"));
  for (const share of [0.94, 0.7, 0.42])
    scratch(pen, disc(middle.x, 1414, 630 * share, 240 * share), 4, clear("#ffe3a0", 0.55));
  // Twelve spokes, 30 degrees apart, join the inner ring to the outer one, so 0.42 and 0.94 must
  // match the shares above. Spoke 9 points away from the viewer, from about 1313 up to 1188.
  for (let line = 0; line < 12; line++) {
    const angle = (line * Math.PI) / 6;
    const at = (share: number) => `${middle.x + Math.cos(angle) * 630 * share} ${1414 + Math.sin(angle) * 240 * share}`;
    scratch(pen, svg(`M${at(0.42)} L${at(0.94)}`), 3, clear("#ffe3a0", 0.4));
  }
  for (const x of [58, 692]) pillar(pen, x, 1300, 0.86);
  // Comes after the pillars, so that their feet at 1300 also sink into the dark.
  pen.fillStyle = downwards(pen, 1230, height, clear("#140a38", 0), clear("#140a38", 0.85), "#0d0628");
  pen.fillRect(0, 1230, width, height - 1230);
};

/** The place of a prize on the rings. */
const place: Sketch = (pen, width) => {
  // The height is not used; the sketch expects a square. At 92 the disc has a radius of 38.
  const half = width / 2;
  glow(pen, half, half, half, "#c8b0ff", 0.8);
  solid(pen, disc(half, half, half - 8), [lighter("#6a4ac0", 0.15), "#2a1768"], {
    line: 4,
    lineColor: "#ffdf9a",
    depth: 3,
  });
};

export const astrologyDrawings: Readonly<Record<string, Drawing>> = {
  bg_zhanxing: sized(750, 1625, terrace),
  tx_zhanxingtai: sized(500, 120, title("占星台", "星轨流转 心想事成", "#3a1a78")),
  img_xingzuo: sized(92, 92, place),
};
