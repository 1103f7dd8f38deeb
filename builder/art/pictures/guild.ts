/*
 * Paints the guild hall and the pieces laid out around it: a name board, a notice sheet, the two
 * funds rings and a row of wooden tokens. The hall is composed back to front from helpers that
 * place themselves by a centre x and a top or foot, while the smaller sketches derive their
 * measures from the width and height they are given. Palettes and the edge options are shared, so
 * a change there shows in many pieces. guildDrawings ties picture names to sizes and sketches, and
 * builds the tokens from ways.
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
  linear,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { lantern } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The hall where a guild meets: lacquered pillars, banners and lanterns around a long carpet, in the warmth of the evening.

const line = "#35151c";
const lacquer = { lit: "#b8392f", plain: "#8a2430", deep: "#4d1627" } as const;
const timber = { lit: "#9a5634", plain: "#6b3528", deep: "#3a1a20" } as const;
const gold = ["#fff0b4", "#f2b24c", "#9a5622"] as const;
/**
 * Shared options for solid. Where a piece needs its own values they follow the spread, since the
 * later key wins; before it they would be overwritten.
 */
const edge = { line: 3, lineColor: line, depth: 5, shade: 0.3, light: 0.3 };

/** A pillar with a golden band and a foot of stone. */
function pillar(pen: Pen, x: number, top: number, foot: number, width: number): void {
  const half = width / 2;
  solid(pen, rounded(x - half, top, width, foot - top, 6), [lacquer.lit, lacquer.deep], { ...edge, depth: width / 6 });
  flat(pen, rounded(x - half * 0.55, top, half * 0.24, foot - top, 4), "rgba(255,190,150,.28)");
  for (const at of [top + 96, foot - 84]) {
    solid(pen, rounded(x - half - 4, at, width + 8, 30, 4), [gold[1], gold[2]], { ...edge, line: 2.4, depth: 3 });
    // Studs sit at 0.6 of the half width, so they spread with the pillar: a width of 44 puts them
    // 13.2 to either side of the middle.
    for (let stud = -1; stud <= 1; stud++) flat(pen, disc(x + stud * half * 0.6, at + 15, 4), gold[0]);
  }
  solid(pen, rounded(x - half - 14, foot - 18, width + 28, 44, 8), ["#b59a94", "#67505a"], edge);
}

/** A banner that hangs from the beam, with a letter in its field. */
function banner(pen: Pen, x: number, top: number, length: number, color: string, word: string): void {
  const width = 78;
  // The lower edge is notched: its corners reach top + length and its middle stops 30 higher. With
  // top 352 and length 252 that is 604 and 574.
  const cloth = svg(
    `M${x - width / 2} ${top} H${x + width / 2} V${top + length} L${x} ${top + length - 30} L${x - width / 2} ${top + length} Z`,
  );
  solid(pen, cloth, [lighter(color, 0.12), darker(color, 0.35)], edge);
  inside(pen, cloth, () => {
    for (const fold of [-24, 6, 26])
      flat(pen, rounded(x + fold, top, 10, length, 4), fold > 0 ? "rgba(40,8,20,.2)" : "rgba(255,220,180,.14)");
  });
  // The frame ends at top + length - 50, which leaves 20 between it and the tip of the notch.
  scratch(pen, rounded(x - width / 2 + 8, top + 12, width - 16, length - 62, 4), 2, clear(gold[1], 0.85));
  solid(pen, rounded(x - width / 2 - 8, top - 8, width + 16, 14, 7), [gold[1], gold[2]], { ...edge, line: 2.4 });
  letter(pen, word, x, top + length * 0.42, 46, { color: gold[0], outline: darker(color, 0.6), outlineWidth: 3 });
}

/** The screen at the far end, with the sun over the sea, behind the leader's seat. */
function seat(pen: Pen, x: number, foot: number): void {
  glow(pen, x, foot - 190, 330, "#ffcf83", 0.6);
  // Heights in this function count up from foot. The hall passes 706, so the screen spans 406 to
  // 668 and the silk inside it 420 to 654.
  const screen = rounded(x - 172, foot - 300, 344, 262, 8);
  solid(pen, screen, [timber.lit, timber.deep], edge);
  const silk = rounded(x - 156, foot - 286, 312, 234, 4);
  inside(pen, silk, () => {
    flat(pen, silk, downwards(pen, foot - 286, foot - 52, "#7b3b52", "#d9725c", "#ffc27a", "#ffe6ae"));
    flat(pen, disc(x, foot - 158, 58), radial(pen, x, foot - 164, 62, "#fffbe2", "#ffdf94", "#f79a52"));
    for (let wave = 0; wave < 4; wave++)
      for (let crest = -5; crest < 6; crest++) {
        // Odd rows shift by 26, half the spacing of 52, so the crests interlock like scales. The
        // radius of 29 makes neighbours overlap, and each row, 22 lower, covers the bottom of the
        // one before. The first row also hides the lower part of the sun. The colours are picked
        // by row, so a fifth wave would need a fifth colour.
        const [at, down] = [x + crest * 52 + (wave % 2) * 26, foot - 118 + wave * 22];
        flat(pen, disc(at, down, 29), ["#c9705c", "#a9505a", "#843a58", "#5c2a50"][wave]);
        for (const ring of [21, 12]) scratch(pen, disc(at, down, ring), 2, "rgba(255,226,170,.45)");
      }
  });
  // Folds at -78, 0 and 78 divide the 312 of silk into four equal panels.
  for (const fold of [-78, 0, 78])
    scratch(pen, svg(`M${x + fold} ${foot - 286} V${foot - 52}`), 3, clear(timber.deep, 0.7));
  // the seat itself, and two tables
  solid(
    pen,
    svg(`M${x - 62} ${foot - 4} V${foot - 96} Q${x} ${foot - 152} ${x + 62} ${foot - 96} V${foot - 4} Z`),
    [lacquer.lit, lacquer.deep],
    edge,
  );
  solid(pen, rounded(x - 40, foot - 92, 80, 54, 18), ["#f3c257", "#b06a2a"], { ...edge, line: 2.4 });
  for (const side of [-1, 1]) {
    solid(pen, rounded(x + side * 76 - 16, foot - 62, 32, 58, 6), [timber.lit, timber.deep], edge);
    solid(pen, disc(x + side * 76, foot - 78, 13, 17), ["#bfe0d8", "#5b9a94"], { ...edge, line: 2.4, depth: 3 });
  }
  solid(pen, rounded(x - 214, foot - 8, 428, 26, 6), [timber.lit, timber.deep], edge);
  // The lower step ends at foot + 44, which is 750 in the hall. The floor is filled from 748, so
  // no strip of wall shows between them.
  solid(pen, rounded(x - 250, foot + 16, 500, 28, 6), [timber.plain, timber.deep], edge);
}

/**
 * The order is depth: wall, seat, floor, carpet, pillars, banners, beams, lanterns, then the shade
 * at the bottom. The beams must follow the pillars, whose tops at 150 they hide by reaching down
 * to 198.
 */
const hall: Sketch = (pen, width, height) => {
  const dice = new Dice("guild hall");
  const x = width / 2;
  const floor = 712;
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, floor, "#2c1224", "#5b2430", "#8b4436", "#a85a3c"));
  // the wall behind, in panels
  for (let panel = 0; panel < 8; panel++) {
    const at = panel * 98 - 16;
    flat(pen, rounded(at + 6, 236, 86, floor - 250, 4), "rgba(40,12,24,.34)");
    scratch(pen, rounded(at + 12, 244, 74, floor - 268, 3), 2, "rgba(255,190,120,.16)");
  }
  glow(pen, x, 470, 460, "#ffb86a", 0.5);
  seat(pen, x, floor - 6);
  // the floor, with the light of the lanterns on its boards
  flat(pen, rounded(0, floor + 36, width, height, 0), downwards(pen, floor, height, "#8a4a34", "#5c2c2c", "#2f1626"));
  for (let board = 0; board < 15; board++) {
    // Board 7 runs straight down the middle. The others start at 0.36 of their final distance,
    // which gives the perspective: board 10 goes from 162 to 450 right of the centre.
    const end = (board - 7) * 150;
    scratch(pen, svg(`M${x + end * 0.36} ${floor + 38} L${x + end} ${height}`), 2, "rgba(30,8,18,.4)");
  }
  const carpet = svg(`M${x - 92} ${floor + 40} H${x + 92} L${x + 268} ${height} H${x - 268} Z`);
  flat(pen, carpet, downwards(pen, floor, height, "#c8402f", "#8f2130", "#4e1428"));
  for (const side of [-1, 1]) {
    // The trim's distance from the carpet's edge grows from 10 at the far end to 22 at the near
    // end, in keeping with the perspective.
    scratch(pen, svg(`M${x + side * 82} ${floor + 40} L${x + side * 246} ${height}`), 5, clear(gold[1], 0.75));
    scratch(pen, svg(`M${x + side * 70} ${floor + 40} L${x + side * 222} ${height}`), 2, clear(gold[1], 0.5));
  }
  for (let shine = 0; shine < 26; shine++)
    glow(pen, dice.between(0, width), dice.between(floor + 60, height), dice.between(30, 110), "#ffb878", 0.07);
  // pillars, the nearer the larger, and what hangs between them
  for (const [out, foot, wide] of [
    [222, floor + 66, 44],
    [318, floor + 220, 68],
  ])
    for (const side of [-1, 1]) pillar(pen, x + side * out, 150, foot, wide);
  // The banners come after the pillars because they overlap them: the left cloth covers 66 to 144,
  // while the near pillar ends at 91 and the far one begins at 131. The const assertion keeps side
  // a number and word a string; without it both would be typed as either.
  for (const [side, word] of [
    [-1, "同"],
    [1, "心"],
  ] as const)
    banner(pen, x + side * 270, 352, 252, lacquer.plain, word);
  // beams with painted clouds
  for (const [top, tall, color] of [
    [0, 128, timber.deep],
    [104, 58, timber.plain],
    [158, 40, lacquer.plain],
  ] as const) {
    // Starting at -20 and running 40 wider than the picture pushes the ends of the beam, with
    // their outline and rounded corners, out of sight.
    solid(pen, rounded(-20, top, width + 40, tall, 4), [lighter(color, 0.08), darker(color, 0.3)], edge);
    flat(pen, rounded(0, top + tall - 7, width, 4, 0), clear(gold[1], 0.6));
  }
  for (let cloud = 0; cloud < 9; cloud++)
    for (const ring of [15, 9, 4]) scratch(pen, disc(cloud * 94, 134, ring * 1.5, ring), 2, "rgba(255,205,130,.4)");
  for (const [at, top, size] of [
    [194, 330, 2],
    [x - 92, 296, 1.6],
    [x + 92, 296, 1.6],
    [556, 330, 2],
  ])
    lantern(pen, at, top, size, 0.7);
  // Both stops share one colour and differ in opacity, so the shade begins without a seam. Being
  // last, it darkens floor and carpet alike.
  flat(
    pen,
    rounded(0, height - 420, width, 420, 0),
    downwards(pen, height - 420, height, "rgba(30,8,26,0)", "rgba(30,8,26,.7)"),
  );
};

/** The board over the hall that bears the guild's name. */
const nameBoard: Sketch = (pen, width, height) => {
  const body = rounded(5, 5, width - 10, height - 14, 12);
  flat(pen, rounded(5, 12, width - 10, height - 14, 12), "rgba(30,8,20,.5)");
  solid(pen, body, [gold[1], gold[2]], { ...edge, depth: 4 });
  const field = rounded(13, 13, width - 26, height - 30, 6);
  flat(pen, field, downwards(pen, 13, height - 17, "#3b1d3a", "#241028"));
  scratch(pen, field, 2, "#6d2f1e");
};

/** A wooden token on a cord: one of the things that members do together. */
const token =
  (thing: GlyphName, tint: number, word: string): Sketch =>
  (pen, width, height) => {
    const x = width / 2;
    const { main } = tints[tint];
    // The wide dark stroke goes first and the narrower red one over it, which leaves an outline of
    // 1.8 on each side. The body, from y 18, covers the cord's end.
    scratch(pen, svg(`M${x} 0 V20`), 7, line);
    scratch(pen, svg(`M${x} 0 V20`), 3.4, "#e8603c");
    const body = svg(
      `M24 18 H${width - 24} L${width - 6} 36 V${height - 40} L${width - 24} ${height - 20} H24 L6 ${height - 40} V36 Z`,
    );
    pen.save();
    pen.translate(0, 5);
    flat(pen, body, "rgba(30,8,20,.45)");
    pen.restore();
    solid(pen, body, ["#d99a5c", "#7e4527"], { ...edge, depth: 6 });
    const field = rounded(17, 30, width - 34, height - 92, 12);
    flat(pen, field, radial(pen, x, 62, 78, lighter(main, 0.42), darker(main, 0.2), darker(main, 0.66)));
    scratch(pen, field, 2.4, gold[2]);
    scratch(pen, rounded(19, 32, width - 38, height - 96, 10), 1.2, clear(gold[0], 0.7));
    glow(pen, x, 76, 46, "#fff0c8", 0.45);
    // 39 is half of 78, so a glyph laid out in 100 units is centred on x. It then spans 38 to 116,
    // within the field's 30 to 122.
    placed(pen, x - 39, 38, 0.78, 0, () => glyphs[thing](pen, tints[tint]));
    letter(pen, word, x, height - 42, 25, { color: "#fff3cc", outline: "#4a1d1c", outlineWidth: 3.4 });
    for (const cord of [-7, 0, 7]) scratch(pen, svg(`M${x} ${height - 20} l${cord} 18`), 2.6, "#e8603c");
    flat(pen, disc(x, height - 19, 5), gold[1]);
  };

/** The ring of the funds, and the dark one below it. */
const ring =
  (isFull: boolean): Sketch =>
  (pen, width, height) => {
    const [x, y, radius] = [width / 2, height / 2, width / 2 - 13];
    // Both pictures share centre and radius, so the full ring fits over the empty one. At 150 the
    // full band spans 56.5 to 67.5 from the centre, over the dark groove between 52 and 67. The
    // empty ring is built from ever smaller discs, each hiding the middle of the last, so their
    // order matters.
    if (!isFull) {
      flat(pen, disc(x, y, width / 2 - 1), gold[2]);
      flat(pen, disc(x, y, width / 2 - 3), downwards(pen, 0, height, ...gold));
      flat(pen, disc(x, y, width / 2 - 8), "#2a1026");
      flat(pen, disc(x, y, radius - 10), radial(pen, x, y - 20, radius, "#a83a34", "#6b1f2c", "#3d1224"));
      scratch(pen, disc(x, y, radius - 10), 2, gold[1]);
    } else
      scratch(
        pen,
        disc(x, y, radius),
        11,
        linear(pen, [0, 0, width, height], "#fff2b0", "#ffc24a", "#f0763a") as never,
      );
  };

/** A sheet on which the notice is written, between two rods. */
const noticeSheet: Sketch = (pen, width, height) => {
  flat(pen, rounded(10, 12, width - 20, height - 16, 6), "rgba(30,8,20,.42)");
  flat(pen, rounded(8, 8, width - 16, height - 18, 4), downwards(pen, 0, height, "#fff6df", "#f3e0b8"));
  scratch(pen, rounded(16, 18, width - 32, height - 38, 3), 1.6, "rgba(165,113,63,.55)");
  // The rods come last because they hide the sheet's ends: at height 80 it runs from 8 to 70, and
  // the rods cover 2 to 15 and 64 to 77.
  for (const y of [2, height - 16])
    solid(pen, rounded(2, y, width - 4, 13, 6), [timber.lit, timber.deep], { ...edge, line: 2.4, depth: 2 });
};

/** Buttons of the hall by the names of their pictures. */
const ways: readonly [string, GlyphName, number, string][] = [
  ["btn_juanxian", "ingot", 4, "捐献"],
  ["btn_huoyue", "scroll", 2, "活跃"],
  ["btn_jineng", "book", 3, "技能"],
  ["btn_shouling", "claw", 0, "首领"],
  ["btn_hongbao", "packet", 0, "红包"],
  ["btn_baoku", "chestopen", 4, "宝库"],
  ["btn_jiazuzhan", "flag", 1, "家族战"],
  ["btn_jiazushangdian", "coin", 5, "商店"],
];

/**
 * The entries from ways are spread last, so a name repeated there would replace one above.
 * "btn_juanxian" becomes a 150 by 184 token with the ingot glyph, tint 4 and its word.
 */
export const guildDrawings: Record<string, Drawing> = {
  bg_jiazu: sized(750, 1625, hall),
  di_mingbian: sized(300, 92, nameBoard),
  di_zijin: sized(150, 150, ring(false)),
  img_zijin: sized(150, 150, ring(true)),
  di_gonggao: sized(120, 80, noticeSheet),
  ...Object.fromEntries(ways.map(([name, thing, tint, word]) => [name, sized(150, 184, token(thing, tint, word))])),
};
