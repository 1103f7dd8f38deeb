/*
 * Paints the night fair: the street of stalls, and as separate pictures the wheel of luck, its
 * pointer and the plates of its tabs. The street is built from far to near, with later layers
 * hiding the feet of earlier ones. Wheel and pointer are each drawn around the middle of their
 * picture, so they can share one centre. The stall is also used by the match-3 road, which passes
 * it faded colours for its deserted market.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { garland, paperLantern } from "../story/lanterns";
import { dwelling, nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The night fair, where wheels of luck turn between the stalls.

const line = "#2a0f2e";

/** A stall with a striped roof and goods on its counter. */
export function stall(pen: Pen, x: number, foot: number, size: number, colors: readonly [string, string]): void {
  placed(pen, x, foot, size, 0, () => {
    const look = { line: 4, lineColor: line, depth: 5 };
    for (const post of [-92, 82]) solid(pen, rounded(post, -190, 10, 190, 3), "#8a4f2c", look);
    flat(pen, rounded(-88, -150, 176, 90, 4), "#3a1838");
    glow(pen, 0, -120, 110, "#ffc25a", 0.75);
    for (const [index, color] of ["#ffd75e", "#ff8a6a", "#8fe0ff", "#ffe9a0", "#c9a0ff"].entries())
      solid(pen, disc(-64 + index * 32, -78, 13), color, { line: 3, lineColor: line, depth: 3 });
    solid(pen, rounded(-100, -66, 200, 66, 6), ["#c9783a", "#7a3a24"], look);
    scratch(pen, svg("M-96 -40 H96"), 4, clear(line, 0.4));
    const cloth = svg(
      "M-120 -178 L-92 -236 H92 L120 -178 Q105 -150 90 -178 Q75 -150 60 -178 Q45 -150 30 -178 Q15 -150 0 -178 Q-15 -150 -30 -178 Q-45 -150 -60 -178 Q-75 -150 -90 -178 Q-105 -150 -120 -178 Z",
    );
    // Stroked before the fill, so the cloth hides the inner half and 4.5 of dark outline remains
    // around it.
    scratch(pen, cloth, 9, line);
    flat(pen, cloth, colors[0]);
    pen.save();
    pen.clip(cloth);
    // Every second of eight strips gets the other colour. A strip is 23 wide at the top and 30 at
    // the bottom, like the scallops of the hem: for -4 it runs from -92 to -69 above and from -120
    // to -90 below. The strips reach past the cloth both ways, hence the clip.
    for (let stripe = -4; stripe < 4; stripe += 2)
      flat(
        pen,
        svg(`M${stripe * 23} -240 H${stripe * 23 + 23} L${stripe * 30 + 30} -140 H${stripe * 30} Z`),
        colors[1],
      );
    flat(pen, rounded(-130, -240, 260, 22, 0), clear("#ffffff", 0.25));
    pen.restore();
  });
}

const fair: Sketch = (pen, width, height) => {
  const dice = new Dice("night fair");
  nightSky(pen, dice, 1000, ["#1c0f3e", "#45195e", "#8a2a66", "#d2535a", "#ffab6a"], 110);
  for (let index = 0; index < 9; index++)
    dwelling(pen, dice, index * 96 - 10, 700 + (index % 2) * 18, dice.between(0.9, 1.25), 0.45, true);
  // Painted after the houses, so that the street covers whatever of them reaches below 690.
  pen.fillStyle = downwards(pen, 680, height, "#8a3a4e", "#56223f", "#2c1230", "#180a20");
  pen.fillRect(0, 690, width, height - 690);
  for (const [x, foot, size, colors] of [
    [86, 720, 0.82, ["#f0563c", "#fff0d0"]],
    [664, 720, 0.82, ["#3f8ad8", "#fff0d0"]],
    [60, 1040, 1.1, ["#ffb63a", "#fff6dc"]],
    [694, 1040, 1.1, ["#a85ad0", "#fff0f6"]],
  ] as const)
    stall(pen, x, foot, size, colors);
  for (const [from, to, drop, count] of [
    [[-20, 150], [770, 190], 96, 8],
    [[-20, 300], [770, 250], 80, 7],
  ] as const)
    garland(pen, [...from], [...to], drop, count, (x, y, index) =>
      paperLantern(pen, x, y + 14, 0.5 + (index % 3) * 0.1),
    );
  // the round carpet below the wheel
  for (const [radius, color] of [
    [330, line],
    [322, "#b8303c"],
    [286, "#ffcf6a"],
    [278, "#8a1f3a"],
  ] as const)
    flat(pen, disc(width / 2, 1112, radius, radius * 0.16), color);
  glow(pen, width / 2, 756, 420, "#ffd27a", 0.55);
  for (let mote = 0; mote < 70; mote++)
    glow(pen, dice.between(0, width), dice.between(120, 1240), dice.between(3, 9), "#ffe6a0", dice.between(0.3, 0.8));
};

const sectors = ["#e8483c", "#fff0d0", "#ffb63a", "#fff0d0", "#a64ac0", "#fff0d0", "#3f93d8", "#fff0d0"];

const wheel: Sketch = (pen, width) => {
  const middle = width / 2;
  const ring = (radius: number) => disc(middle, middle, radius);
  flat(pen, disc(middle, middle + 8, middle - 6), "rgba(24,8,30,.5)");
  // Discs from large to small leave rings: at a width of 660 the radii are 320, 315 and 282, which
  // makes a dark rim of 5, a golden band of 33 for the lamps and a dark edge around the sectors.
  flat(pen, ring(middle - 10), line);
  flat(pen, ring(middle - 15), linear(pen, [0, 0, width, width], "#fff2b0", "#f0a030", "#a8521f", "#ffd75e"));
  flat(pen, ring(middle - 48), line);
  for (const [index, color] of sectors.entries()) {
    const [from, to] = [index, index + 1].map(at => {
      // Sine for x and minus cosine for y start at the top and go clockwise. With a width of 660
      // the first sector runs from (330, 53) to about (526, 134), so at rest the top is a border
      // between sectors, not the middle of one. The 8 is the length of sectors and must change
      // with it.
      const turn = (at / 8) * Math.PI * 2;
      return `${middle + Math.sin(turn) * (middle - 53)} ${middle - Math.cos(turn) * (middle - 53)}`;
    });
    const sector = svg(`M${middle} ${middle} L${from} A${middle - 53} ${middle - 53} 0 0 1 ${to} Z`);
    flat(pen, sector, radial(pen, middle, middle, middle, lighter(color, 0.5), color, darker(color, 0.14)));
    scratch(pen, sector, 4, "#8a4a24");
  }
  // The lamps sit on a radius of 299, in the middle of the golden band. Their number must stay
  // even, or two of the same colour would meet where the circle closes.
  for (let lamp = 0; lamp < 24; lamp++) {
    const turn = (lamp / 24) * Math.PI * 2;
    const [x, y] = [middle + Math.cos(turn) * (middle - 31), middle + Math.sin(turn) * (middle - 31)];
    glow(pen, x, y, 18, lamp % 2 ? "#fff6c0" : "#ff7a5a", 0.9);
    flat(pen, disc(x, y, 8), line);
    flat(pen, disc(x, y, 6), lamp % 2 ? "#fffbe0" : "#ff9a7a");
  }
};

/** Its hub lies in the middle of the picture, so that it turns on the spot. */
const pointer: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  const look = { line: 5, lineColor: line, depth: 7 };
  // The shaft runs down to the hub's centre and is painted first, so the discs of the hub cover
  // its square end.
  solid(
    pen,
    svg(`M${x} 12 L${x + 34} 96 L${x + 15} 92 L${x + 18} ${y} H${x - 18} L${x - 15} 92 L${x - 34} 96 Z`),
    ["#fff2b0", "#ee8a2c"],
    look,
  );
  solid(pen, disc(x, y, 62), ["#ffe39a", "#c9702a"], look);
  solid(pen, disc(x, y, 46), ["#f0604a", "#a8203a"], { ...look, line: 3 });
  flat(pen, star(x, y, 32, 14, 5), "#fff2b0");
};

const tabs: Sketch = (pen, width, height) => {
  const half = height / 2;
  for (const [top, edge, ...colors] of [
    [0, "#ff9a7a", "#a8304a", "#6a1c40"],
    [half, "#fffbe0", "#ffe9a0", "#ffa83a"],
  ] as const) {
    // Two states stacked in one picture, each in its own half: at a height of 152 the plates cover
    // 5 to 69 and 81 to 145. The gap of 12 leaves room for the outline, which reaches 4.5 beyond
    // each plate.
    const plate = rounded(5, top + 5, width - 10, half - 12, [22, 22, 8, 8]);
    scratch(pen, plate, 9, line);
    flat(pen, plate, downwards(pen, top, top + half, ...colors));
    scratch(pen, rounded(9, top + 9, width - 18, half - 20, [18, 18, 6, 6]), 2.5, clear(edge, 0.9));
  }
};

export const nightFairDrawings: Record<string, Drawing> = {
  bg_zhuanpan: sized(750, 1625, fair),
  img_lunpan: sized(660, 660, wheel),
  img_zhizhen: sized(150, 300, pointer),
  tab_zhuanpan: sized(196, 152, tabs),
};
