/*
 * Draws the dice game's pictures: the cloth, the scroll with its way, a roadside scene, the cells,
 * the playing piece and the small event icons. Each sketch is paired with its size in the table at
 * the end, and the painters rely on those sizes where they use fixed positions. The scroll takes
 * its way and its places from the board's own data, so the painted path follows the same points.
 * Larger scenes make their own Dice and pass it to the helpers, which keeps the order of draws
 * part of the picture.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  inside,
  lighter,
  type Pen,
  placed,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { boardCell, boardPlaces, boardWay, scroll } from "../diceBoard";
import { dice as die } from "../items/dice";
import { inks, tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { cloudBank, pagoda, peak } from "../landscapes/parts";
import { actor } from "../story/actors";
import { inSquare } from "./marks";
import { stall } from "./nightFair";
import { type Drawing, type Sketch, sized } from "./Sketch";

// A scroll that somebody has rolled out at the fair: whoever throws the dice walks about in the picture.

const wood = { line: 4, lineColor: "#4a2020", depth: 7 };

/** The cloth on which the scroll lies. */
const cloth: Sketch = (pen, width, height) => {
  // The dice only strews the crumbs at the end; the curls follow a fixed grid.
  const dice = new Dice("dice board cloth");
  pen.fillStyle = radial(pen, width / 2, height * 0.42, height * 0.72, "#e0573f", "#b5302f", "#6e1a2c");
  pen.fillRect(0, 0, width, height);
  pen.save();
  pen.strokeStyle = clear("#ffcf7a", 0.13);
  pen.lineWidth = 4;
  // Rows and columns run past the far edges so that the pattern is cut off there instead of
  // stopping short. Odd rows move by 48, half of a column, as bricks do.
  for (let row = 0; row * 74 < height + 80; row++)
    for (let column = 0; column * 96 < width + 100; column++) {
      const [x, y] = [column * 96 + (row % 2) * 48, row * 74];
      pen.stroke(svg(`M${x - 30} ${y} q0 -22 22 -22 q22 0 22 18 q0 16 -16 16 q-13 0 -13 -11 q0 -9 9 -9`));
    }
  pen.restore();
  for (let crumb = 0; crumb < 26; crumb++)
    flat(pen, disc(dice.between(0, width), dice.between(0, height), dice.between(2, 5)), clear("#ffe9b8", 0.5));
};

/** A tree as a brush sets it down: a few strokes. */
function inkTree(pen: Pen, dice: Dice, x: number, y: number, size: number, leaf: string): void {
  // The foot of the trunk is at x and y. The minus signs are written into the path text, so size
  // has to be positive: a negative one would put two minus signs in a row and spoil the path. The
  // crown's five blots then make four calls to the shared dice each.
  scratch(pen, svg(`M${x} ${y} q${size * 0.1} -${size * 0.5} 0 -${size}`), size * 0.14, "#7a5442");
  for (let cloud = 0; cloud < 5; cloud++)
    flat(
      pen,
      disc(x + dice.between(-0.4, 0.4) * size, y - size * dice.between(0.8, 1.4), size * dice.between(0.24, 0.38)),
      clear(lighter(leaf, dice.between(0, 0.35)), 0.8),
    );
}

const painting: Sketch = (pen, width, height) => {
  const dice = new Dice("dice board scroll");
  const paper = rounded(14, 26, width - 28, height - 52, 10);
  // The paper is laid down with its shadow before the clip is set, since inside the clip a shadow
  // beyond the paper's edge would be cut away.
  raised(pen, 10, 22, 0.5, () => flat(pen, paper, "#f3dfb4"));
  inside(pen, paper, () => {
    pen.fillStyle = downwards(pen, 0, height, "#fbf0d2", "#f6e2b6", "#f0d8a4");
    pen.fillRect(0, 0, width, height);
    for (const [x, foot, wide, tall] of [
      [250, 330, 190, 170],
      [420, 330, 230, 220],
      [540, 340, 150, 130],
    ])
      peak(pen, dice, x, foot, wide, tall, { lit: "#a5cbb0", shaded: "#5f9a98", mist: "#f6e6be", leaves: "#4a8a72" });
    for (let bank = 0; bank < 7; bank++)
      cloudBank(pen, dice, dice.between(190, 540), dice.between(310, 350), dice.between(110, 200), "#fff8e4", 0.8);
    pagoda(pen, 500, 420, 0.9, 4, "#e8b48a", "#b0524a", "#fff0b0");
    // a lake in the middle, with a boat on it
    flat(pen, disc(365, 520, 196, 92), clear("#8cc4c8", 0.55));
    flat(pen, disc(365, 520, 172, 76), clear("#a9dcd8", 0.7));
    // A wave is 72 long and starts between 230 and 440, so it ends at 512 at the latest. Even at
    // the highest and lowest waves the outer lake spans about 203 to 527, which keeps them all on
    // the water.
    for (let wave = 0; wave < 12; wave++)
      scratch(
        pen,
        svg(`M${dice.between(230, 440)} ${dice.between(468, 572)} q18 -7 36 0 t36 0`),
        3,
        clear("#ffffff", 0.75),
      );
    // A random angle puts each tree on an oval band around the lake. Its centre is 20 lower than
    // the lake's because y is the foot of a tree and the crown rises above it.
    for (let tree = 0; tree < 16; tree++) {
      const turn = dice.between(0, Math.PI * 2);
      const [x, y] = [365 + Math.cos(turn) * dice.between(196, 226), 540 + Math.sin(turn) * dice.between(96, 128)];
      inkTree(pen, dice, x, y, dice.between(20, 34), dice.pick(["#6fae7a", "#f0a0a8", "#8cc48a", "#f7c0b0"]));
    }
    // the way, worn by many feet
    const way = svg(`M${boardWay.map(({ x, y }) => `${x} ${y}`).join(" L")} Z`);
    // The way is a closed loop stroked three times, each narrower than the last: the 58 stroke
    // shows as an edge of 6 on both sides of the 46 one. The points of boardWay are used unscaled,
    // so this sketch has to keep the size given by scroll.
    scratch(pen, way, 58, clear("#b98a5a", 0.5));
    scratch(pen, way, 46, clear("#ecd09c", 0.95));
    // The dashes, 3 drawn and 17 left out, belong to the pen's state. Without the restore, the
    // trunks of the plants below would be dashed as well.
    pen.save();
    pen.setLineDash([3, 17]);
    scratch(pen, way, 5, clear("#9a6a44", 0.6));
    pen.restore();
    // Plants stand 52 to 66 to the left or right of a place, while the widest stroke reaches only
    // 29 from its middle line. A place can be picked more than once, so some get several plants
    // and others may get none.
    for (let plant = 0; plant < 46; plant++) {
      const { x, y } = dice.pick(boardPlaces);
      const side = dice.chance(0.5) ? 1 : -1;
      inkTree(pen, dice, x + side * dice.between(52, 66), y + dice.between(-30, 40), dice.between(12, 20), "#7ab07a");
    }
  });
  scratch(pen, rounded(26, 38, width - 52, height - 76, 6), 3, clear("#b5462f", 0.55));
  // The rods come after the clip has ended, because they are wider than the paper. They cover its
  // upper and lower edges at 26 and height - 26, so it seems to be rolled around them.
  for (const y of [8, height - 46]) {
    solid(pen, rounded(0, y, width, 38, 19), ["#c9703c", "#6e2e26"], wood);
    for (const x of [0, width - 44]) solid(pen, rounded(x, y - 4, 44, 46, 14), ["#ffd97a", "#c07a2c"], wood);
  }
};

/** A place beside the way where somebody has left a box. */
const roadside: Sketch = (pen, width, height) => {
  const dice = new Dice("dice board roadside");
  pen.fillStyle = downwards(pen, 0, height, "#fbf0d2", "#f6e2b6", "#ecd09c");
  pen.fillRect(0, 0, width, height);
  for (const [x, wide, tall] of [
    [90, 230, 170],
    [470, 260, 200],
    [290, 190, 120],
  ])
    peak(pen, dice, x, 210, wide, tall, { lit: "#a5cbb0", shaded: "#5f9a98", mist: "#f6e6be", leaves: "#4a8a72" });
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(190, 220), dice.between(130, 240), "#fff8e4", 0.8);
  flat(pen, disc(width / 2, 290, 250, 64), clear("#d9b47a", 0.6));
  flat(pen, disc(width / 2, 282, 170, 40), clear("#f6e2b6", 0.8));
  for (let tree = 0; tree < 18; tree++) {
    // Trees within 120 of the middle are dropped, which keeps the clearing open: at a width of 570
    // nothing grows with its foot between 165 and 405. Eighteen is therefore the upper limit, not
    // the number drawn.
    const x = dice.between(0, width);
    if (Math.abs(x - width / 2) > 120)
      inkTree(pen, dice, x, dice.between(240, 316), dice.between(28, 52), dice.pick(["#6fae7a", "#f0a0a8", "#8cc48a"]));
  }
};

/** A cell: a round wooden token, golden where the figure stands. */
const token =
  (colors: readonly [string, string, string]): Sketch =>
  (pen, width, height) => {
    // The half sizes serve both as the centre and, made smaller, as the radii, so the token fits
    // any cell. Its shadow sits 7 lower with a radius 10 short of the half height and ends 3 above
    // the lower edge.
    const [x, y] = [width / 2, height / 2];
    flat(pen, disc(x, y + 7, x - 4, y - 10), clear("#5c3420", 0.45));
    solid(pen, disc(x, y, x - 5, y - 10), [colors[0], colors[1]], { line: 3, lineColor: colors[2], depth: 6 });
    scratch(pen, disc(x, y - 1, x - 14, y - 18), 2.5, clear(colors[2], 0.35));
  };

/**
 * The figure's feet and the middle of its shadow share the point at height - 9; move both together
 * or the figure will seem to float.
 */
const piece: Sketch = (pen, width, height) => {
  flat(pen, disc(width / 2, height - 9, 27, 8), clear("#5c3420", 0.4));
  actor(pen, "ferryman", width / 2, height - 9, 0.5, {
    mood: "calm",
    look: {
      hat: "straw",
      outfit: "cape",
      cloth: "#e0503c",
      trim: "#ffe08a",
      weapon: "gourd",
      beard: "none",
      old: false,
    },
  });
};

/** Two swords that cross each other. */
const duel = inSquare(pen => {
  glyphs.sword(pen, tints[1]);
  placed(pen, 100, 0, -1, 0, () => glyphs.sword(pen, tints[0]));
});

/**
 * The tint is spread into a new object and the two inks are written after it, so they replace its
 * own and the shared tint stays as it was.
 */
const chest = (main: string, second: string) => inSquare(pen => glyphs.chest(pen, { ...tints[0], main, second }));

const icon = (sketch: Sketch): Drawing => sized(64, 64, sketch);

/**
 * Both cells have the same size and shape and differ only in colours, so one can take the other's
 * place without a jump.
 */
export const boardDrawings: Record<string, Drawing> = {
  bg_qimiao: sized(750, 1334, cloth),
  di_huajuan: sized(scroll.width, scroll.height, painting),
  di_baoxiang: sized(570, 320, roadside),
  img_gezi1: sized(boardCell, boardCell, token(["#fff3d6", "#d9b27c", "#7a4a2c"])),
  img_gezi2: sized(boardCell, boardCell, token(["#fff3a0", "#f5a62c", "#a8471d"])),
  img_qizi: sized(110, 140, piece),
  tu_hangshang: icon(inSquare(pen => stall(pen, 50, 98, 0.46, ["#e8503c", "#ffe9b8"]))),
  tu_leitai: icon(duel),
  tu_hongbao: icon(inSquare(pen => glyphs.packet(pen, tints[0]))),
  tu_baoxiang: icon(chest(inks.wood, inks.steel)),
  tu_jinxiang: icon(chest(inks.red, inks.gold)),
  tu_touzi: icon(inSquare(pen => die(pen, tints[0]))),
};
