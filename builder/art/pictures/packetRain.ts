/*
 * Paints the night scene behind a rain of packets and the three numerals of its countdown. The
 * scene goes from far to near: sky, coin moon, fireworks, clouds, pagodas, the street and last the
 * loose coins. The constant street is the height at which sky and ground meet, and the pagodas and
 * the lantern path are measured from it. The fireworks, clouds and coins draw on one Dice in that
 * order, so a change in one group can shift the later ones.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  linear,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { cloudBank, pagoda } from "../landscapes/parts";
import { paperLantern } from "../story/lanterns";
import { nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { firework } from "./spring";

// The night when packets rain: a coin stands in the sky like a moon, over a street of lanterns.

const street = 1010;

/** The moon of that night, with the hole of an old coin. */
function coinMoon(pen: Pen, x: number, y: number, radius: number): void {
  // The light reaches 2.6 times the radius, 390 units for the moon of 150, and must lie under the
  // disc.
  glow(pen, x, y, radius * 2.6, "#ffc95a", 0.75);
  flat(
    pen,
    disc(x, y, radius),
    linear(pen, [x - radius, y - radius, x + radius, y + radius], "#fffbe0", "#ffd25e", "#e08a2c"),
  );
  scratch(pen, disc(x, y, radius * 0.88), 6, clear("#b8641c", 0.5));
  // Half the side of the square hole. For a radius of 150 it is 40.5, so the hole measures 81 and
  // its rim is stroked 7 units further out.
  const half = radius * 0.27;
  flat(pen, rounded(x - half, y - half, half * 2, half * 2, 6), "#5a2468");
  scratch(pen, rounded(x - half - 7, y - half - 7, half * 2 + 14, half * 2 + 14, 10), 6, clear("#b8641c", 0.6));
  // The signs are read top, bottom, right, left, as on old coins. At 0.58 of the radius they fit
  // between the rim of the hole and the ring at 0.88.
  for (const [sign, dx, dy] of [
    ["招", 0, -0.58],
    ["财", 0, 0.58],
    ["进", 0.58, 0],
    ["宝", -0.58, 0],
  ] as const)
    letter(pen, sign, x + dx * radius, y + dy * radius, radius * 0.36, { color: "#a3521a" });
}

/** The way up to the light, between two rows of lanterns that grow towards the player. */
function way(pen: Pen, width: number, height: number): void {
  pen.fillStyle = downwards(pen, street, height, "#b04878", "#6a2a68", "#341648", "#1c0c30");
  pen.fillRect(0, street, width, height - street);
  const path = svg(`M330 ${street} H420 L${width - 60} ${height} H60 Z`);
  flat(pen, path, downwards(pen, street, height, "#ffcf8a", "#c8607a", "#5a2658"));
  // Squaring crowds the joints together at the far end. The numbers 270 and 615 repeat the slant
  // of the path for a picture of 750 by 1625, so each joint ends on its edges: row 4 gives 0.25, a
  // line from 262.5 to 487.5 at about 1164.
  for (let row = 0; row < 9; row++) {
    const near = (row / 8) ** 2;
    scratch(
      pen,
      svg(`M${330 - near * 270} ${street + near * 615} H${420 + near * 270}`),
      2 + near * 4,
      clear("#4a1c50", 0.35),
    );
  }
  for (let row = 0; row < 5; row++) {
    // Counting from row + 1 keeps the first pair a little in front of the horizon. The pairs go
    // from far to near, so nearer lanterns cover farther ones: near runs from 0.04 to 1, and the
    // size from about 0.39 to 1.3.
    const near = ((row + 1) / 5) ** 2;
    for (const side of [-1, 1]) {
      const [x, y, size] = [375 + side * (90 + near * 270), street + near * 330, 0.35 + near * 0.95];
      // The pole goes first, so that the lantern covers its upper end.
      scratch(pen, svg(`M${x} ${y + 130 * size} V${y}`), 7 * size, "#2a1030");
      paperLantern(pen, x, y - 20 * size, size);
    }
  }
}

const night: Sketch = (pen, width, height) => {
  const dice = new Dice("packet rain");
  nightSky(pen, dice, street, ["#160b3c", "#3a1c6c", "#84307e", "#e05a7a", "#ffb870"], 150);
  coinMoon(pen, 375, 470, 150);
  for (const [x, y, size, color] of [
    [104, 330, 104, "#ff8ad0"],
    [650, 300, 118, "#8fd0ff"],
    [620, 590, 70, "#ffd76a"],
    [122, 610, 78, "#c8a0ff"],
  ] as const)
    firework(pen, dice, x, y, size, color);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(780, 960), dice.between(240, 440), "#f58ab0", 0.42);
  for (const [x, foot, size, tiers] of [
    [50, street + 10, 2.1, 5],
    [176, street + 8, 1.35, 4],
    [574, street + 8, 1.35, 4],
    [702, street + 10, 2.1, 5],
  ])
    pagoda(pen, x, foot, size, tiers, "#a33a6a", "#4a1c58", "#ffe08a");
  // The ground is filled from street downwards, and the pagodas stand 8 or 10 units lower, so
  // painting it after them sinks their feet and leaves no gap.
  way(pen, width, height);
  for (let coin = 0; coin < 26; coin++) {
    const [x, y, size] = [dice.between(20, 730), dice.between(180, 980), dice.between(0.18, 0.42)];
    // Taking off 50 * size turns the middle of the coin into the corner of its 100-unit square: at
    // x 400 and size 0.4 the corner is at 380.
    placed(pen, x - 50 * size, y - 50 * size, size, dice.between(-30, 30), () => glyphs.coin(pen, tints[4]));
  }
};

/** The seconds before the first packet falls. */
const number =
  (text: string): Sketch =>
  (pen, width, height) => {
    glow(pen, width / 2, height / 2, width / 2, "#ffe08a", 0.7);
    // The numeral is drawn twice. This lower one brings the halo and a wider outline, which stay
    // visible around the one painted on top.
    raised(pen, 8, 12, 0.5, () =>
      letter(pen, text, width / 2, height / 2, 210, {
        color: "#7a1f3a",
        outline: "#7a1f3a",
        outlineWidth: 10,
        halo: "#fff3c4",
        haloWidth: 5,
      }),
    );
    letter(pen, text, width / 2, height / 2, 210, {
      color: downwards(pen, height * 0.2, height * 0.8, "#fffdf0", "#ffe07a", "#f79a2e"),
      outline: "#7a1f3a",
      outlineWidth: 7,
    });
  };

/**
 * The numerals become tx_1, tx_2 and tx_3. Calling number here just fixes the text; the drawing
 * waits until the sketch receives a pen.
 */
export const packetRainDrawings: Record<string, Drawing> = {
  bg_hongbaoyu: sized(750, 1625, night),
  ...Object.fromEntries(["1", "2", "3"].map(text => [`tx_${text}`, sized(320, 320, number(text))])),
};
