/*
 * Paints two tall backdrops, a wishing tree at dusk and a pavilion with a card table, together
 * with their titles and the faces of a card. Both backdrops work from back to front with fixed
 * coordinates around 375, the middle of their width, and end with a gradient that darkens the
 * lower part. Each makes its own Dice and hands it from one scattered part to the next, so the
 * number and order of those calls shape what comes later. The card faces are small sketches that
 * share a size and an outline.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, drift, peak } from "../landscapes/parts";
import { garland, paperLantern } from "../story/lanterns";
import { stage, thing, title } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// A tree full of wishes in the last light of the day, and the pavilion where each wish hides behind a card.

const ink = "#3f1630";

// ---- the tree

/** A wooden tag with a red ribbon. */
function tag(pen: Pen, x: number, y: number, length: number, turn: number): void {
  // The ribbon's upper end is 0, 0, so the tag turns about the point it hangs from. All else is
  // measured from length, and the tails end at length + 92: a ribbon of 90 reaches 182 down.
  placed(pen, x, y, 1, turn, () => {
    scratch(pen, svg(`M0 0 V${length}`), 4, "#d8283c");
    solid(pen, rounded(-13, length, 26, 50, 6), ["#ffe2a8", "#d08a48"], { line: 3, lineColor: ink, depth: 3 });
    scratch(pen, svg(`M0 ${length + 11} V${length + 39}`), 4, "#a83a3a");
    scratch(
      pen,
      svg(`M-6 ${length + 50} Q-12 ${length + 74} -4 ${length + 92} M5 ${length + 50} V${length + 86}`),
      4,
      "#ff5a5a",
    );
  });
}

/** A crown of blossom, lit from the left. */
function crown(pen: Pen, dice: Dice, x: number, y: number, radius: number): void {
  for (let tuft = 0; tuft < 34; tuft++) {
    // The square root spreads the tufts evenly over the area; without it they would crowd in the
    // middle. A throw of 0.25 gives half the radius.
    const [angle, far] = [dice.between(0, Math.PI * 2), Math.sqrt(dice.between(0, 1)) * radius];
    const [px, py] = [x + Math.cos(angle) * far, y + Math.sin(angle) * far * 0.55];
    const size = dice.between(0.2, 0.34) * radius;
    // Grows towards the upper left. A tuft half a radius left and 0.3 above gets 0.8 / 3 + 0.42,
    // about 0.69, and the lightest pink; the middle gets 0.42 and the second; the opposite side
    // gets 0.15 and the dark one.
    const light = (x - px + y - py) / radius / 3 + 0.42;
    const color = light > 0.5 ? "#ffc2cc" : light > 0.3 ? "#f590ac" : "#c8527e";
    flat(
      pen,
      disc(px, py, size, size * 0.8),
      radial(pen, px - size * 0.4, py - size * 0.5, size * 1.5, lighter(color, 0.5), color, clear(color, 0.5)),
    );
  }
}

const tree: Sketch = (pen, width, height) => {
  const dice = new Dice("wishing tree");
  pen.fillStyle = downwards(pen, 0, 1000, "#46246e", "#93407e", "#e8708a", "#ffb58a", "#fff0c4");
  pen.fillRect(0, 0, width, 1010);
  glow(pen, 375, 780, 420, "#fff2c0", 0.9);
  for (const [x, wide, tall] of [
    [70, 330, 300],
    [680, 340, 330],
    [250, 240, 180],
    [520, 250, 190],
  ])
    peak(pen, dice, x, 950, wide, tall, { lit: "#e88a94", shaded: "#80406e", mist: "#ffd8c0" });
  // Eight banks at steps of 110, taking turns between 925 and 947 so that their upper edge is not
  // a straight line.
  for (let bank = 0; bank < 8; bank++) cloudBank(pen, dice, bank * 110, 925 + (bank % 2) * 22, 290, "#ffd2c4", 0.85);
  // The sky was filled down to 1010 and the ground starts at 950, so the overlap leaves no open
  // strip between them.
  pen.fillStyle = downwards(pen, 940, height, "#b85a70", "#6e2c58", "#2c1238");
  pen.fillRect(0, 950, width, height - 950);
  // two trunks that lean towards each other above the stage
  for (const side of [-1, 1]) {
    // One trunk is described, left of the middle, and the scale of -1 mirrors it to the right.
    // Save and restore keep the shift and the mirroring from reaching the second turn and the
    // crowns.
    pen.save();
    pen.translate(375, 0);
    pen.scale(side, 1);
    const trunk = svg("M-392 1130 Q-330 900 -346 700 Q-356 520 -210 380 Q-300 540 -288 700 Q-276 930 -226 1130 Z");
    scratch(pen, trunk, 9, ink);
    // The gradient is mirrored too, so both trunks are bright on the side that faces the light in
    // the middle.
    flat(pen, trunk, linear(pen, [-390, 0, -240, 0], "#4a2034", "#8a4a48", "#d8886a"));
    for (const bough of ["M-320 560 Q-250 450 -120 420", "M-300 480 Q-300 380 -370 300", "M-270 430 Q-170 330 -60 330"])
      scratch(pen, svg(bough), 20, "#5a2a3c");
    pen.restore();
  }
  // The crowns come after the trunks and hide the ends of the boughs, but before the tags and
  // lanterns, which have to hang in front.
  for (const [x, y, radius] of [
    [30, 300, 190],
    [720, 300, 190],
    [180, 210, 190],
    [570, 210, 190],
    [375, 150, 200],
    [60, 460, 120],
    [694, 460, 120],
  ])
    crown(pen, dice, x, y, radius);
  for (const [x, y, length, turn] of [
    [52, 520, 60, 4],
    [116, 480, 90, -3],
    [640, 480, 84, 3],
    [702, 520, 62, -5],
    [566, 330, 74, -3],
  ])
    tag(pen, x, y, length, turn);
  for (const [x, y, size] of [
    [262, 330, 0.62],
    [488, 330, 0.62],
    [20, 640, 0.7],
    [730, 640, 0.7],
  ]) {
    scratch(pen, svg(`M${x} ${y - 60} V${y}`), 3, ink);
    glow(pen, x, y + 30, 90, "#ffd27a", 0.6);
    paperLantern(pen, x, y, size, { turn: 0 });
  }
  stage(pen, {
    line: ink,
    colors: ["#ffe6cc", "#e8a08c", "#8a3c5c"],
    rim: "#fff0c8",
    light: "#fff0c0",
  });
  drift(pen, dice, width, 1250, "#ffc8d8", 90);
  // Starts fully transparent at 1080, so the shade has no visible upper edge. It comes after the
  // petals and darkens those that have fallen below that line.
  pen.fillStyle = downwards(pen, 1080, height, clear("#2a1036", 0), "rgba(42,16,54,.9)", "#200c2c");
  pen.fillRect(0, 1080, width, height - 1080);
};

// ---- the pavilion

const pavilion: Sketch = (pen, width, height) => {
  const dice = new Dice("card pavilion");
  pen.fillStyle = downwards(pen, 0, height, "#0f3a3c", "#1d6a60", "#2f8a74", "#17504c", "#0a2a2e");
  pen.fillRect(0, 0, width, height);
  // the window in the roof, and its light on all that is below
  glow(pen, 375, 250, 420, "#fff2b8", 0.75);
  flat(pen, disc(375, 236, 210), downwards(pen, 20, 450, "#7ad0e0", "#c8f0d8", "#fff4c4"));
  // The view is wider than the window, and the clip trims it to the circle.
  inside(pen, disc(375, 236, 210), () => {
    peak(pen, dice, 250, 450, 260, 190, { lit: "#8ad8b0", shaded: "#3a8a88", mist: "#f0ffe8" });
    peak(pen, dice, 500, 450, 300, 230, { lit: "#9ae0b8", shaded: "#3f9290", mist: "#f0ffe8" });
    cloudBank(pen, dice, 375, 410, 420, "#fffbe8", 0.9);
  });
  // This wide ring covers radii 201 to 223 and so hides the edge of the view at 210. The narrower
  // ones lie on top of it and leave dark wood on both sides of the gold.
  scratch(pen, disc(375, 236, 212), 22, "#5a2f1c");
  scratch(pen, disc(375, 236, 212), 12, "#e0a04a");
  scratch(pen, disc(375, 236, 204), 3, "#fff0b0");
  // walls of drawers on both sides
  for (const left of [-40, 650])
    for (let row = 0; row < 16; row++)
      for (let column = 0; column < 2; column++) {
        // The outer columns start at -40 and 720 and are cut by the edges of the picture, so the
        // walls seem to go on. Rows run from 150 to 1320, and the table later covers part of them.
        const [x, y] = [left + column * 70, 150 + row * 78];
        solid(pen, rounded(x, y, 64, 72, 7), ["#b87844", "#6a3a24"], { line: 4, lineColor: "#2f1812", depth: 4 });
        flat(pen, rounded(x + 17, y + 14, 30, 18, 3), dice.pick(["#ffe8b0", "#ffd0a0", "#e0f4c8"]));
        flat(pen, disc(x + 32, y + 48, 6), "#ffd27a");
      }
  // the table on which the cards lie
  raised(pen, 14, 30, 0.5, () =>
    solid(pen, rounded(8, 500, width - 16, 694, 34), ["#e0a860", "#8a4c26"], {
      line: 7,
      lineColor: "#3a1a10",
      depth: 12,
    }),
  );
  // Lies 12 inside the table at the top and sides, and 18 at the bottom. The shape is kept because
  // it is filled, used as a clip and stroked.
  const cloth = rounded(20, 512, width - 40, 664, 24);
  flat(pen, cloth, radial(pen, 375, 820, 520, "#3fa088", "#1f6e64", "#124844"));
  inside(pen, cloth, () => {
    // The radii go from 90 to 510, but the cloth is just 355 wide on each side of 375, so from 370
    // on the rings are cut by the clip.
    for (let ring = 0; ring < 7; ring++) scratch(pen, disc(375, 826, 90 + ring * 70), 2, clear("#c8ffe0", 0.12));
  });
  scratch(pen, cloth, 4, "#ffe0a0");
  // The two garlands begin and end outside the picture and overlap between 360 and 390. Each
  // lantern's turn comes from its index, so they do not all hang alike: index 0 gets -2 and index
  // 2 gets 0.
  for (const [from, to] of [
    [
      [-20, 60],
      [390, 20],
    ],
    [
      [360, 20],
      [770, 60],
    ],
  ] as const)
    garland(pen, from, to, 56, 4, (x, y, index) => paperLantern(pen, x, y + 6, 0.5, { turn: index - 2 }));
  for (const x of [90, 660]) glow(pen, x, 1240, 200, "#ffd27a", 0.35);
  drift(pen, dice, width, height, "#fff0b0", 60);
  pen.fillStyle = downwards(pen, 1180, height, clear("#06201f", 0), "rgba(6,32,31,.85)");
  pen.fillRect(0, 1180, width, height - 1180);
};

// ---- a card

const paper: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 6, 10), ["#fffaf0", "#f0d8a8"], {
    line: 3,
    lineColor: "#6a3a24",
    depth: 3,
  });
  scratch(pen, rounded(9, 9, width - 18, height - 18, 6), 2, "#e0b070");
};

/**
 * Has the same outer shape and line width as the other face, so that the card keeps its outline
 * when one replaces the other.
 */
const back: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 6, 10), ["#ffe6a8", "#c8843a"], {
    line: 3,
    lineColor: "#4a2018",
    depth: 3,
  });
  const view = rounded(9, 9, width - 18, height - 18, 6);
  flat(pen, view, downwards(pen, 9, height, "#e0485a", "#b02844", "#6e1838"));
  inside(pen, view, () => glow(pen, width / 2, height / 2, width * 0.6, "#ffd08a", 0.6));
  scratch(pen, view, 2, "#ffe8b0");
  thing(pen, "feather", width / 2, height / 2, 60);
};

/** Light around the card that hid the big prize. */
const found: Sketch = (pen, width, height) => {
  // The three strokes follow this one shape from wide to narrow, which makes a bright core with a
  // soft rim. The widest reaches 9 beyond it, to 1, and so is not cut by the picture's edge. The
  // middle stays empty above the dark strip, so what lies beneath can be seen.
  const ring = rounded(10, 10, width - 20, height - 20, 14);
  for (const [line, color] of [
    [18, clear("#ffb43a", 0.35)],
    [10, "#ff9a2a"],
    [5, "#fff6b0"],
  ] as const)
    scratch(pen, ring, line, color);
  flat(pen, rounded(14, height - 50, width - 28, 34, 8), "rgba(50,20,30,.78)");
};

/**
 * The light measures 118 by 140, 24 more than a card in both directions, which leaves 12 on each
 * side when the two are centred. A new card size needs a new size here as well.
 */
export const pickedPrizeDrawings: Readonly<Record<string, Drawing>> = {
  bg_xinyuan: sized(750, 1625, tree),
  tx_xinyuan: sized(500, 120, title("自选招募", "心有所属 将有所归", "#7a1f4a")),
  bg_qiange: sized(750, 1625, pavilion),
  tx_qiange: sized(500, 120, title("自选翻牌", "一签一心愿 大奖由你选", "#0f4a40")),
  img_qianpai: sized(94, 116, paper),
  img_qianpai1: sized(94, 116, back),
  img_qianpai2: sized(118, 140, found),
};
