/*
 * Paints the summoning terrace and the small parts of its page: a white sheet, a pair of tabs and
 * the two states of a score ring. The terrace hands one Dice to the sky, the stars and the clouds,
 * and layers them from the far sky to the motes in front. Everything on the ground shares one
 * centre and one flattening, so circle and pillar meet. The terrace's helpers use 375 as the
 * middle, which fits the width of 750 given in the table at the end.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  linear,
  type Pen,
  radial,
  rounded,
  scratch,
  star,
  svg,
} from "../brush";
import { cloudBank } from "../landscapes/parts";
import { garland, paperLantern } from "../story/lanterns";
import { nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The terrace where heroes are called: above the clouds, between two rows of lanterns, under a river of stars.

const floor = { x: 375, y: 900 };
/**
 * Height of a floor circle divided by its width: a radius of 420 becomes 113.4 from front to back.
 * The foot of the pillar uses it too, so changing it tilts the whole floor alike.
 */
const flatness = 0.27;
const gold = "#ffd98a";

/** A ring that lies on the floor. */
const lying = (radius: number) => disc(floor.x, floor.y, radius, radius * flatness);

/** The river of stars, which comes down where somebody is called. */
function starRiver(pen: Pen, dice: Dice): void {
  // `way` runs from 0 to exactly 1, as 26 clouds are divided by 25. The river starts at (700, 40)
  // and ends near (400, 760), above the circle, while its glows shrink from 150 to 100.
  for (let cloud = 0; cloud < 26; cloud++) {
    const way = cloud / 25;
    const x = 700 - way * 330 + Math.sin(way * 7) * 46;
    glow(pen, x, 40 + way * 720, 150 - way * 50, cloud % 3 ? "#9a7cff" : "#ff9ac8", 0.16);
  }
  for (let grain = 0; grain < 420; grain++) {
    const way = dice.roll();
    // The same curve as for the clouds, so both must change together. Adding two rolls crowds the
    // stars towards the middle of the river, and their spread narrows from 150 to 90 on the way
    // down.
    const x = 700 - way * 330 + Math.sin(way * 7) * 46 + (dice.roll() + dice.roll() - 1) * (150 - way * 60);
    flat(pen, disc(x, 40 + way * 720, dice.between(0.6, 2.1)), clear("#fff4e0", dice.between(0.3, 0.95)));
  }
}

/** The circle of signs on the stone. */
function circle(pen: Pen): void {
  const stone = downwards(pen, floor.y - 130, floor.y + 170, "#8a6fb0", "#5d4a92", "#3a2f6e");
  // Two darker discs, 34 and 18 lower, come before the top and show beneath it as the thickness of
  // the slab.
  flat(pen, disc(floor.x, floor.y + 34, 420, 420 * flatness), "#1c1440");
  flat(pen, disc(floor.x, floor.y + 18, 420, 420 * flatness), "#4a3a7c");
  flat(pen, lying(420), stone);
  glow(pen, floor.x, floor.y, 330, "#ffcf7a", 0.42);
  for (const [radius, line, alpha] of [
    [396, 5, 0.85],
    [372, 2, 0.6],
    [276, 3, 0.75],
    [168, 3, 0.8],
  ])
    scratch(pen, lying(radius), line, clear(gold, alpha));
  // Within save and restore the floor's centre is the origin and height is squashed, so the star
  // and signs can be laid out as true circles. The glow after restore uses page coordinates again
  // and would land elsewhere without it.
  pen.save();
  pen.translate(floor.x, floor.y);
  pen.scale(1, flatness);
  scratch(pen, star(0, 0, 276, 160, 7), 4, clear(gold, 0.6));
  // The signs sit at radius 324, between the rings of 276 and 372, with large and small ones in
  // turn.
  for (let sign = 0; sign < 14; sign++) {
    const turn = (sign / 14) * Math.PI * 2;
    flat(pen, star(Math.cos(turn) * 324, Math.sin(turn) * 324, sign % 2 ? 15 : 26, 6, 4), "#fff3cf");
  }
  pen.restore();
  flat(pen, lying(120), radial(pen, floor.x, floor.y, 120, "#fffbe8", clear("#ffe2a0", 0.7), clear("#ffcf7a", 0)));
}

/** Light that stands on the circle. */
function pillar(pen: Pen): void {
  const [top, foot] = [150, floor.y + 6];
  for (const [wide, alpha] of [
    [330, 0.13],
    [230, 0.16],
    [120, 0.2],
  ]) {
    // Each beam is 1.4 times as wide at the top as at the foot: 330 gives 144 to 606 above and 210
    // to 540 below. The three overlap, so the middle is brightest.
    const [left, right, half] = [375 - wide * 0.7, 375 + wide * 0.7, wide / 2];
    // The lower edge is an arc that bulges towards the viewer with the floor's flattening, so the
    // light seems to stand on the stone.
    const beam = svg(
      `M${left} ${top} H${right} L${375 + half} ${foot} A${half} ${half * flatness} 0 0 1 ${375 - half} ${foot} Z`,
    );
    flat(
      pen,
      beam,
      downwards(pen, top, foot, clear("#ffe7b0", 0), clear("#ffe7b0", alpha), clear("#fff3d0", alpha * 2)),
    );
  }
}

/** Steps and a wall at the sides, with posts that carry the lanterns. */
function posts(pen: Pen): void {
  for (const side of [-1, 1]) {
    // The pair nearer the middle stands higher and is smaller, which reads as farther away.
    for (const [away, foot, size] of [
      [262, 816, 0.62],
      [330, 900, 0.9],
    ]) {
      const x = 375 + side * away;
      const post = rounded(x - 9 * size, foot - 330 * size, 18 * size, 330 * size, 4);
      scratch(pen, post, 5 * size, "#1c1230");
      flat(pen, post, linear(pen, [x - 9, 0, x + 9, 0], "#5a2436", "#b0463f", "#5a2436"));
      const arm = svg(`M${x - 46 * size * side} ${foot - 318 * size} L${x + 16 * size * side} ${foot - 318 * size}`);
      scratch(pen, arm, 12 * size, "#1c1230");
      scratch(pen, arm, 7 * size, "#c9832c");
      // Multiplying by -side hangs the lantern on the arm's long end, towards the middle, on both
      // sides.
      paperLantern(pen, x - 36 * size * side, foot - 302 * size, size, { turn: side * 2 });
    }
  }
}

const terrace: Sketch = (pen, width, height) => {
  const dice = new Dice("summoning terrace");
  nightSky(pen, dice, 1000, ["#14103c", "#2a1e66", "#5a3a92", "#a0568e", "#f09a72"], 160);
  starRiver(pen, dice);
  for (let bank = 0; bank < 10; bank++) {
    const color = bank % 2 ? "#b27ab8" : "#8a68b4";
    cloudBank(pen, dice, dice.between(-20, width + 20), 640 + bank * 26, dice.between(260, 460), color, 0.5);
  }
  pen.fillStyle = downwards(pen, 860, height, "#6a4a94", "#3a2a6c", "#1c1444", "#120d30");
  pen.fillRect(0, 880, width, height - 880);
  // This row of clouds lies over the straight edge at 880 where the ground begins, so it has to
  // come after the fill.
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, (bank / 6) * width, 850 + (bank % 2) * 20, dice.between(300, 420), "#8f6cb6", 0.8);
  circle(pen);
  pillar(pen);
  posts(pen);
  garland(pen, [-20, 250], [770, 250], 70, 7, (x, y, index) => paperLantern(pen, x, y + 12, 0.42 + (index % 2) * 0.1));
  for (let bank = 0; bank < 6; bank++)
    cloudBank(pen, dice, (bank / 5) * width, 1060 + (bank % 2) * 26, dice.between(320, 480), "#5d4790", 0.75);
  for (let mote = 0; mote < 70; mote++) {
    const [x, y, size] = [375 + (dice.roll() + dice.roll() - 1) * 330, dice.between(330, 960), dice.between(1, 3.2)];
    glow(pen, x, y, size * 4, gold, 0.5);
    flat(pen, disc(x, y, size), "#fff6d8");
  }
};

/** A ring that fills with light as the score grows, and the ground below it. */
const ring =
  (lit: boolean): Sketch =>
  (pen, width) => {
    // Only the width counts, so the picture has to be square. At 120 the radius is 51; the lit
    // line of 11 fits within the dark one of 13 when the two are laid over each other.
    const middle = width / 2;
    const radius = middle - 9;
    if (!lit) flat(pen, disc(middle, middle, middle - 1), clear("#1c1230", 0.82));
    scratch(pen, disc(middle, middle, radius), lit ? 11 : 13, lit ? "#ffb63a" : "#4a3a6c");
    if (lit) scratch(pen, disc(middle, middle, radius), 4, "#fff0b8");
  };

/** The tab of a pool: a plate of night glass, and below it the one that is chosen. */
const tabs: Sketch = (pen, width, height) => {
  // Two plates share one picture, 84 high each at a height of 168: the plain one starts at 0, the
  // chosen one at 84. Code that shows half of it relies on this order.
  const half = height / 2;
  for (const [top, edge, ...colors] of [
    [0, "#8a6fc0", "#4a3a86", "#2c2160", "#221a4e"],
    [half, "#fff0b8", "#ffe39a", "#ffb63a", "#ec7f2c"],
  ] as const) {
    const plate = rounded(5, top + 5, width - 10, half - 12, 20);
    scratch(pen, plate, 9, "#1c1230");
    flat(pen, plate, downwards(pen, top, top + half, ...colors));
    scratch(pen, rounded(9, top + 9, width - 18, half - 20, 16), 2.5, clear(edge, 0.9));
    flat(pen, rounded(14, top + 12, width - 28, half * 0.28, 12), clear("#ffffff", 0.14));
  }
};

export const summoningDrawings: Record<string, Drawing> = {
  bg_zhaohuan: sized(750, 1625, terrace),
  /** Fills the screen for a moment. */
  img_baiguang: sized(40, 40, (pen, width, height) => flat(pen, rounded(0, 0, width, height, 0), "#ffffff")),
  tab_zhaohuan: sized(222, 168, tabs),
  img_jifenhuan: sized(120, 120, ring(true)),
  di_jifenhuan: sized(120, 120, ring(false)),
};
