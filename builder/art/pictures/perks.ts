/*
 * Draws the panels that explain how to keep the game at hand, hear its news and reach its helpers.
 * Most of them go through framed, which paints an evening sky, lets the panel draw inside a clip
 * and then lays a golden frame over the edge. A phone moves the origin to the corner of its
 * screen, so numbers inside its callback count from there, while those outside count from the
 * panel. Code that lowers globalAlpha sets it back to 1 itself, so it has to start from 1.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  type Pen,
  placed,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { portrait } from "../heroes/portrait";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank } from "../landscapes/parts";
import { lanternTown } from "../story/beginning";
import { facing } from "../story/ending";
import { paperLantern } from "../story/lanterns";
import { dusk } from "../town/dusk";
import type { Sketch } from "./Sketch";
import { signDrawings } from "./signs";

// What the panels of the platform show. Paper, who looks after the lanterns, explains everything there.

const night = "#2b2148";
/**
 * Stands under the game's icon both on the desktop and in the list of favourites, so the two stay
 * alike.
 */
const title = "英雄卡牌";

const glad = { eyes: "smiling", mouth: "open" } as const;
const awake = { eyes: "round", mouth: "open" } as const;
/** An empty hand. */
const wave = (): void => {};

/**
 * Draws a glyph with its middle at x, y. Glyphs are made for a square of 100, hence the division:
 * size 48 at x 70 covers 46 to 94.
 */
const thing = (pen: Pen, name: GlyphName, x: number, y: number, size: number, turn = 0, tint = 0): void =>
  placed(pen, x, y, size / 100, turn, () => {
    // The shift happens inside placed, after the turn, so the glyph turns about its middle and not
    // about its corner.
    pen.translate(-50, -50);
    glyphs[name](pen, tints[tint]);
  });

const sparkle = (pen: Pen, x: number, y: number, size: number): void =>
  flat(pen, star(x, y, size, size * 0.22, 4), "rgba(255,252,230,.95)");

/** Evening light in a golden frame, and what is drawn in it. */
const framed =
  (seed: string, draw: (pen: Pen, width: number, height: number) => void): Sketch =>
  (pen, width, height) => {
    // Made anew at each drawing and from the panel's own name, so a panel's clouds do not depend
    // on which others were drawn before.
    const dice = new Dice(`perk ${seed}`);
    inside(pen, rounded(0, 0, width, height, 18), () => {
      pen.fillStyle = downwards(pen, 0, height, "#5a6fc0", "#a48fd0", "#f3b0b0", "#ffd9a4");
      pen.fillRect(0, 0, width, height);
      glow(pen, width * 0.6, height * 0.55, width * 0.5, "#fff3c0", 0.7);
      // Six banks, from 0.3 to 0.85 of the height, with the lower ones in front.
      for (let bank = 0; bank < 6; bank++)
        cloudBank(
          pen,
          dice,
          dice.between(0, width),
          height * 0.3 + bank * height * 0.11,
          dice.between(180, 340),
          "#ffe6d4",
          0.5,
        );
      // Still inside the clip, so panels may let phones and figures run over the edge and have
      // them cut there.
      draw(pen, width, height);
    });
    // The frame is stroked after the clip has ended, and covers the cut edges of all that was
    // drawn inside.
    scratch(pen, rounded(2, 2, width - 4, height - 4, 17), 4, "#a8602c");
    scratch(pen, rounded(4, 4, width - 8, height - 8, 15), 2, "#ffd98a");
  };

// ---- phones

/** A phone with its upper left corner at x, y; its screen is drawn from 0, 0. */
function phone(
  pen: Pen,
  { x, y, width, height }: Record<"x" | "y" | "width" | "height", number>,
  screen: () => void,
): void {
  placed(pen, x, y, 1, 0, () => {
    raised(pen, 8, 18, 0.45, () => flat(pen, rounded(0, 0, width, height, 40), "#2a2338"));
    scratch(pen, rounded(2, 2, width - 4, height - 4, 38), 3, "#8b82a8");
    // The case is 11 units thick on each side. The origin moves before the clip is set, so that
    // clip and screen both start at 0, 0, and the clip is 22 smaller than the phone in both
    // directions.
    pen.translate(11, 11);
    inside(pen, rounded(0, 0, width - 22, height - 22, 30), screen);
  });
}

/**
 * The town is drawn at its full 750 by 1625 and shrunk to the screen. For a width of 308 the scale
 * is about 0.41, which makes it some 667 tall, and top pushes that many units of it above the
 * screen.
 */
const game = (pen: Pen, width: number, top: number): void =>
  placed(pen, 0, -top, width / 750, 0, () => lanternTown(pen, 750, 1625));

/** The game among other programs. */
function appIcon(pen: Pen, x: number, y: number, size: number): void {
  glow(pen, x, y, size * 1.1, "#fff0a0", 0.95);
  solid(pen, rounded(x - size / 2, y - size / 2, size, size, size * 0.24), ["#ffcf6c", "#e8663a"], {
    line: 3,
    lineColor: "#fff8e0",
    depth: 4,
  });
  thing(pen, "noodles", x, y, size * 0.8);
}

const apps: readonly [GlyphName, string][] = [
  ["letter", "#7fb0dc"],
  ["book", "#a594d0"],
  ["lotus", "#8fc49a"],
  ["coin", "#dcb67c"],
  ["heart", "#dc98ac"],
  ["feather", "#8fc2c8"],
  ["ring", "#c8a0c4"],
];

/** One of the others: pale, so that nobody takes it for the game. */
function otherApp(pen: Pen, index: number, x: number, y: number, size: number): void {
  // The remainder lets an index beyond the list start again from the first app.
  const [sign, color] = apps[index % apps.length];
  flat(pen, rounded(x - size / 2, y - size / 2, size, size, size * 0.24), lighter(color, 0.3));
  // Just the glyph is made transparent; the tile beneath is already pale and stays solid, so the
  // background does not shine through.
  pen.globalAlpha = 0.6;
  thing(pen, sign, x, y, size * 0.6);
  pen.globalAlpha = 1;
}

/** Rings around what is to be pressed; the finger leaves it in sight. */
function press(pen: Pen, x: number, y: number, beside = 6): void {
  for (const [radius, alpha] of [
    [34, 0.55],
    [24, 0.9],
  ])
    scratch(pen, disc(x, y, radius), 4, clear("#ffe27a", alpha));
  // The finger's square has its upper left corner at the target plus beside. A larger value moves
  // it further off, as for the icon of 70 units, where 24 is used.
  placed(pen, x + beside, y + beside, 1, 0, () => signDrawings.finger.sketch(pen, 78, 78));
}

// ---- how the game is kept among the favourites

const screenWidth = 308;

/** A step: its phone, Paper beside it, and on the foot what is to be done. */
const step = (number: number, words: string, phoneTop: number, screen: (pen: Pen) => void): Sketch =>
  framed(`step ${number}`, (pen, width, height) => {
    // The case adds 22, so the screen is exactly screenWidth wide. A point of the screen appears
    // in the panel 47 to the right and phoneTop + 11 further down.
    phone(pen, { x: 36, y: phoneTop, width: screenWidth + 22, height: 660 }, () => screen(pen));
    // Odd steps get the round eyes and even ones the smiling eyes. The foot point is 54 below the
    // panel, so the clip cuts her off.
    facing(pen, "paper", 462, height + 54, 0.86, number % 2 ? awake : glad, wave);
    // The band comes after phone and figure, because both reach down into it and the words need a
    // quiet ground.
    flat(pen, rounded(0, height - 68, width, 68, 0), clear(night, 0.88));
    flat(pen, rounded(0, height - 69, width, 2, 0), "#ffd98a");
    solid(pen, disc(48, height - 35, 21), ["#ffe08a", "#f08c34"], { line: 3, lineColor: "#7a3a18", depth: 3 });
    letter(pen, String(number), 48, height - 35, 28, { outline: "#a34918", outlineWidth: 2 });
    letter(pen, words, 84, height - 35, 29, { align: "left", color: "#fff5d8" });
  });

const corner: Sketch = step(1, "点右上角的三个点", 26, pen => {
  game(pen, screenWidth, 56);
  flat(pen, rounded(190, 22, 98, 40, 20), "rgba(40,26,62,.72)");
  scratch(pen, rounded(190, 22, 98, 40, 20), 1.6, "rgba(255,255,255,.55)");
  // The middle dot is the larger one, and its centre, 216, 42, is the point given to press below.
  for (const x of [206, 216, 226]) flat(pen, disc(x, 42, x === 216 ? 4.4 : 3.4), "#fff");
  scratch(pen, svg("M240 32 L240 52"), 1.6, "rgba(255,255,255,.45)");
  scratch(pen, disc(264, 42, 9), 3, "#fff");
  flat(pen, disc(264, 42, 3.6), "#fff");
  press(pen, 216, 42);
});

const menu: readonly [GlyphName, string][] = [
  ["letter", "分享"],
  ["star", "收藏"],
];

/**
 * A phoneTop of -370 pushes the upper part of the phone out of the panel and brings its lower end
 * into view: the menu row at 515 of the screen then appears at 156.
 */
const choice: Sketch = step(2, "在菜单里选“收藏”", -370, pen => {
  game(pen, screenWidth, 40);
  flat(pen, rounded(0, 0, screenWidth, 640, 0), "rgba(24,16,40,.5)");
  flat(pen, rounded(0, 462, screenWidth, 220, [22, 22, 0, 0]), "#f7f3ee");
  // The index sets the place, 70 for the first entry and 190 for the second. The press at the end
  // has 190 written out, so changing the order of menu means changing that too.
  menu.forEach(([sign, word], index) => {
    const x = 70 + index * 120;
    const isWanted = word === "收藏";
    flat(pen, rounded(x - 33, 482, 66, 66, 18), isWanted ? "#fff0c0" : "#ffffff");
    // Fades the glyph and the word together. Without the reset at the end of the turn, what
    // follows would be pale as well.
    if (!isWanted) pen.globalAlpha = 0.5;
    thing(pen, sign, x, 515, 48);
    letter(pen, word, x, 566, 19, { font: "Body", color: isWanted ? "#a5501c" : "#6a5f68" });
    pen.globalAlpha = 1;
  });
  press(pen, 190, 515, 20);
});

const chats: readonly [hero: string, name: string, words: string][] = [
  ["20102", "石榴", "今晚吃什么？"],
  ["20203", "鹤舟", "船到桥头了"],
  ["20104", "归烬", "切磋一场？"],
];

const pull: Sketch = step(3, "回到聊天列表，向下拉", 26, pen => {
  flat(pen, rounded(0, 0, screenWidth, 640, 0), "#f7f3ee");
  flat(pen, rounded(0, 0, screenWidth, 54, 0), "#ece5e0");
  letter(pen, "聊天", screenWidth / 2, 28, 23, { font: "Body", color: "#4a3d48" });
  chats.forEach(([hero, name, words], row) => {
    // Rows are 74 apart, at 66, 140 and 214, and portrait, name and words are all placed from this
    // value.
    const y = 66 + row * 74;
    placed(pen, 14, y, 1, 0, () => portrait(hero)(pen, 56, 56));
    letter(pen, name, 84, y + 16, 20, { font: "Body", align: "left", color: "#4a3d48" });
    letter(pen, words, 84, y + 42, 16, { font: "Body", align: "left", color: "#a0949c" });
    // Starts at 84 and is as wide as the whole screen, so it runs out on the right, where the clip
    // ends it.
    flat(pen, rounded(84, y + 64, screenWidth, 1.5, 0), "#e4dcd6");
  });
  // The shaft is 32 wide and the head 80, with the tip at 242, 204. The finger is drawn later and
  // lies over the tip.
  const arrow = svg("M226 70 L258 70 L258 158 L282 158 L242 204 L202 158 L226 158 Z");
  pen.globalAlpha = 0.92;
  solid(pen, arrow, ["#ffe79a", "#f5923a"], { line: 4, lineColor: "#a34918", depth: 5 });
  pen.globalAlpha = 1;
  placed(pen, 222, 176, 1, 0, () => signDrawings.finger.sketch(pen, 82, 82));
});

const comeBack: Sketch = step(4, "点开游戏，回来领奖励", 26, pen => {
  flat(pen, rounded(0, 0, screenWidth, 640, 0), downwards(pen, 0, 300, "#3d3560", "#5d5288"));
  letter(pen, "我的收藏", 22, 40, 23, { font: "Body", align: "left", color: "#e9e2f4" });
  const places = [62, 154, 246];
  // Leaving out the first place keeps it free for the game. The index starts again at 0 after the
  // slice, so this row uses apps 0 and 1 and the next one 2, 3 and 4, with no repeats.
  for (const [index, x] of places.slice(1).entries()) otherApp(pen, index, x, 106, 62);
  for (const [index, x] of places.entries()) otherApp(pen, index + 2, x, 212, 62);
  // Comes after its neighbours, since its glow reaches 77 units and falls on the tile beside it.
  appIcon(pen, places[0], 106, 70);
  letter(pen, title, places[0], 160, 18, { font: "Body", color: "#ffe9b0" });
  press(pen, places[0], 106, 24);
});

/**
 * Wraps a finished sketch and draws on top of it, outside the clip and over the golden frame.
 */
const withGift =
  (sketch: Sketch): Sketch =>
  (pen, width, height) => {
    sketch(pen, width, height);
    thing(pen, "gift", 514, 64, 84, 10);
    sparkle(pen, 464, 40, 16);
    sparkle(pen, 552, 112, 11);
  };

// ---- the other panels

/** The game's icon on a phone's desktop. */
const desktop: Sketch = framed("desktop", (pen, _, height) => {
  phone(pen, { x: 40, y: 26, width: 340, height: 560 }, () => {
    flat(pen, rounded(0, 0, 318, 560, 0), downwards(pen, 0, 320, "#433f86", "#9a63a4", "#f59a86"));
    letter(pen, "19:30", 159, 42, 40, { font: "Body", color: "#fff6ea" });
    // Four places to a row, 74 apart, in two rows 86 apart. Place 7 is column 3 of the second row,
    // at 270, 196, and is kept for the game.
    const places = [0, 1, 2, 3, 4, 5, 6, 7].map(place => [48 + (place % 4) * 74, 110 + Math.floor(place / 4) * 86]);
    for (const [index, [x, y]] of places.entries()) if (index !== 7) otherApp(pen, index, x, y, 52);
    const [x, y] = places[7];
    appIcon(pen, x, y, 64);
    letter(pen, title, x, y + 46, 16, { font: "Body", color: "#fff3cf" });
  });
  facing(pen, "paper", 500, height + 126, 0.98, awake, wave);
  // Measured from the panel, not the screen: the icon's middle is at 321, 233 there, so this
  // sparkle sits at its upper left corner.
  sparkle(pen, 282, 200, 13);
  sparkle(pen, 398, 46, 12);
});

/**
 * A glyph of 54 has corners about 38 from its middle, so it stays within the circle of 42.
 */
const bubbleOf = (pen: Pen, sign: GlyphName, x: number, y: number): void => {
  raised(pen, 4, 8, 0.3, () => flat(pen, disc(x, y, 42), "#fffaf0"));
  scratch(pen, disc(x, y, 42), 3, "#e0a860");
  thing(pen, sign, x, y, 54);
};

/** Followers of the game hear of gifts, events and good advice first. */
const news: Sketch = framed("news", (pen, width, height) => {
  pen.fillStyle = radial(pen, width / 2, height * 0.6, 260, "rgba(255,246,200,.9)", "rgba(255,230,160,0)");
  pen.fillRect(0, 0, width, height);
  paperLantern(pen, 52, 16, 0.9, { name: "礼" });
  paperLantern(pen, width - 52, 16, 0.9, { name: "报" });
  facing(pen, "paper", width / 2, height + 110, 1.14, glad);
  // The bubbles mirror each other about 285, while Paper stands at half the width, so the two
  // agree for a panel 570 wide.
  for (const [sign, x, y] of [
    ["gift", 128, 182],
    ["bell", 176, 78],
    ["scroll", 394, 78],
    ["coin", 442, 182],
  ] as const)
    bubbleOf(pen, sign, x, y);
  sparkle(pen, 100, 110, 12);
  sparkle(pen, 478, 106, 14);
});

/** Paper at her counter, where everybody is listened to. */
const counter: Sketch = framed("counter", (pen, width, height) => {
  facing(pen, "paper", 190, height + 96, 1.12, glad, wave);
  const words = rounded(272, 44, 226, 104, 26);
  raised(pen, 5, 10, 0.3, () => flat(pen, words, "#fffaf0"));
  // The tail overlaps the bubble in the same colour, which hides the seam, and its tip points to
  // Paper on the left.
  flat(pen, svg("M278 104 L244 128 L288 128 Z"), "#fffaf0");
  letter(pen, "遇到什么事了？", 385, 80, 26, { color: "#6d4226" });
  letter(pen, "慢慢说，我听着呢", 385, 118, 20, { font: "Body", color: "#87655e" });
  // The counter is painted after Paper and covers her lower part, so she stands behind it. Book
  // and tea are placed from top too, and move along with it.
  const top = height - 58;
  flat(pen, rounded(0, top, width, 58, 0), downwards(pen, top, height, "#b9704a", "#6d3b38"));
  flat(pen, rounded(0, top, width, 10, 0), "#e2a06c");
  scratch(pen, svg(`M0 ${top} L${width} ${top}`), 3, dusk.line);
  thing(pen, "book", 330, top - 18, 66, -6, 1);
  thing(pen, "tea", 438, top - 18, 70, 0, 5);
  paperLantern(pen, width - 40, -6, 0.7, { name: "客" });
});

/** Who looks after the best customers. */
const steward: Sketch = (pen, width, height) => {
  // Does not use framed: it has its own light, and the clip follows the same rounded shape as the
  // border stroked afterwards.
  inside(pen, rounded(3, 3, width - 6, height - 6, 16), () => {
    pen.fillStyle = radial(pen, width / 2, height * 0.4, width, "#fff3c4", "#f7b45c", "#a8502c");
    pen.fillRect(0, 0, width, height);
    facing(pen, "healer", width / 2, height + 142, 0.96, { eyes: "smiling", mouth: "smile" });
  });
  scratch(pen, rounded(3, 3, width - 6, height - 6, 16), 5, darker("#f0a848", 0.3));
  scratch(pen, rounded(5, 5, width - 10, height - 10, 14), 2, "#ffe9a8");
};

/**
 * These are bare sketches without dimensions, so whoever uses them has to supply the width and
 * height that the fixed numbers above expect.
 */
export const perkSketches: Record<string, Sketch> = {
  img_bz1: corner,
  img_bz2: choice,
  img_bz3: pull,
  img_bz4: withGift(comeBack),
  img_zhuomian: desktop,
  img_guanzhu: news,
  img_kefu: counter,
  img_guanjia: steward,
};
