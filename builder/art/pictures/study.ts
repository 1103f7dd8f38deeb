/*
 * Paints a room, a rubbing, letter places and seals, and turns icon names into small steles. A
 * picture is a function of pen, width and height; helpers for the window, the bamboo or the
 * brushes take a position instead and are called from the room. Painting goes from back to front,
 * because later shapes cover earlier ones. Some pictures leave with a fixed size of 90 by 90,
 * while those in the last table leave the size to their caller. The inks, woods and outline
 * settings are shared by nearly all of them.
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
import { cloudBank, peak } from "../landscapes/parts";
import { qualities } from "../palette";
import { type Drawing, type Sketch, sized } from "./Sketch";

// A scholar's study at dawn: the first light comes through the moon window and finds steles, ink and a wet brush.

const ink = { black: "#23262b", stone: "#4b5058", line: "#2a1c1a", chalk: "#f3e8cf", seal: "#b8382c", gold: "#e6c07a" };
const wood = { lit: "#a4643d", plain: "#7b452c", deep: "#43241b" } as const;
/**
 * The common outline. Small parts spread it and override the line or depth, as a line of 3 would
 * swallow a brush that is 8 wide.
 */
const edge = { line: 3, lineColor: ink.line, depth: 4, shade: 0.3, light: 0.35 };

/** Hills in the mist, as the round window shows them. */
function dawn(pen: Pen, dice: Dice, x: number, y: number, radius: number): void {
  inside(pen, disc(x, y, radius), () => {
    flat(
      pen,
      disc(x, y, radius),
      downwards(pen, y - radius, y + radius, "#7fa9cf", "#b9cfdb", "#f9e3bd", "#ffc58c", "#f39a74"),
    );
    glow(pen, x + 70, y + 30, 190, "#fff2c4", 0.9);
    flat(pen, disc(x + 70, y + 30, 30), radial(pen, x + 66, y + 26, 34, "#ffffff", "#fff3cf", "#ffd89a"));
    const far = { lit: "#c5b7c0", shaded: "#8a93ac", mist: "#fbe0c2" };
    // Offsets are from the window's centre. The three hills share one foot at y + 150, so the
    // clouds that follow, from y + 60 to y + 176, can veil their slopes and feet.
    for (const [at, wide, tall] of [
      [-150, 210, 150],
      [-30, 160, 110],
      [150, 230, 170],
    ])
      peak(pen, dice, x + at, y + 150, wide, tall, far);
    for (const [at, down] of [
      [-120, 60],
      [110, 88],
      [-10, 120],
      [-140, 168],
      [90, 176],
    ])
      cloudBank(pen, dice, x + at, y + down, 260, "#fff0da", 0.75);
  });
}

/** Bamboo that leans into the window from outside. */
function bamboo(pen: Pen, x: number, top: number, length: number, lean: number): void {
  // `x` is where the stem stands and `x + lean` where it ends, so a negative lean bends it to the
  // left. The control point takes only 0.3 of the lean at half the length, which keeps the lower
  // half nearly upright.
  scratch(pen, svg(`M${x} ${top + length} Q${x + lean * 0.3} ${top + length / 2} ${x + lean} ${top}`), 7, "#3f5c4b");
  // The same curve again, 2 to the left and thinner, as a streak of light on the stem.
  scratch(
    pen,
    svg(`M${x - 2} ${top + length} Q${x + lean * 0.3 - 2} ${top + length / 2} ${x + lean - 2} ${top}`),
    2,
    "#7f9c78",
  );
  // Leaf 0 sits at the tip and leaf 10 at 10/14 of the way down, with 3/13 of the lean left, which
  // stays close to the curve. The angle mixes a cycle of three with a slow drift: 30, 81, 132,
  // then 45 again, so no two neighbours are parallel.
  for (let leaf = 0; leaf < 11; leaf++)
    placed(pen, x + lean * (1 - leaf / 13), top + (leaf * length) / 14, 1, 30 + (leaf % 3) * 46 + leaf * 5, () =>
      flat(pen, svg("M0 0 Q16 -7 46 0 Q16 6 0 0 Z"), leaf % 2 ? "#4f7258" : "#2f4d42"),
    );
}

/** A stele on its tortoise foot, with lines that nobody can read from here. */
function stele(pen: Pen, x: number, foot: number, size: number): void {
  // Local coordinates have their origin at the foot and go up into negative y, so `size` scales
  // the stele without lifting it off its stand. At size 1 the top is 292 above the foot.
  placed(pen, x, foot, size, 0, () => {
    flat(pen, disc(0, 4, 74, 13), "rgba(40,20,16,.4)");
    solid(pen, svg("M-64 0 Q-62 -40 0 -42 Q62 -40 64 0 Z"), ["#8b8a86", "#55534f"], edge);
    solid(pen, svg("M-44 -34 V-250 Q-44 -290 0 -292 Q44 -290 44 -250 V-34 Z"), ["#9aa0a2", "#5a6066"], edge);
    flat(pen, svg("M-32 -46 V-236 H32 V-46 Z"), clear(ink.black, 0.75));
    // Small blocks stand in for writing: columns start at -27, -12, 3 and 18, and the last ends at
    // 27, within the panel's 32. The opacity comes from row and column, not from dice: row 3,
    // column 2 gives 23 % 5 = 3, so 0.35 + 0.24 = 0.59.
    for (let column = 0; column < 4; column++)
      for (let row = 0; row < 12; row++)
        flat(
          pen,
          rounded(-27 + column * 15, -228 + row * 15, 9, 9, 2),
          clear(ink.chalk, 0.35 + ((row * 7 + column) % 5) * 0.08),
        );
    letter(pen, "永", 0, -262, 26, { color: ink.gold });
  });
}

/** Where the desk begins. */
const desk = 1272;

/**
 * `y` is the foot of the rack and everything hangs upwards from it. The longest brush has a handle
 * of 72 from y - 138 to y - 66 and a tip of 28 that ends at y - 38, clear of the base at y - 8. A
 * longer handle than about 100 would run into the base.
 */
function brushes(pen: Pen, x: number, y: number): void {
  // Both posts are one path, so they share one colour and one outline. The bars above and below
  // are painted afterwards and cover their ends.
  solid(
    pen,
    svg(`M${x - 62} ${y} V${y - 150} H${x - 50} V${y} Z M${x + 50} ${y} V${y - 150} H${x + 62} V${y} Z`),
    wood.lit,
    edge,
  );
  solid(pen, rounded(x - 74, y - 160, 148, 14, 6), wood.lit, edge);
  solid(pen, rounded(x - 78, y - 8, 156, 16, 6), wood.plain, edge);
  for (const [at, length] of [
    [-32, 60],
    [-10, 72],
    [12, 54],
    [33, 66],
  ]) {
    scratch(pen, svg(`M${x + at} ${y - 146} V${y - 138}`), 2, ink.line);
    solid(pen, rounded(x + at - 4, y - 138, 8, length, 3), "#d9a860", { ...edge, line: 2, depth: 2 });
    solid(pen, svg(`M${x + at - 5} ${y - 138 + length} h10 q2 14 -5 28 q-7 -14 -5 -28 Z`), "#3a3436", {
      ...edge,
      line: 2,
      depth: 1,
    });
  }
}

/**
 * The dark pool lies 3 higher than the stone, which leaves a thicker rim in front. The ink stick
 * comes last, since it leans over the pool.
 */
function inkstone(pen: Pen, x: number, y: number): void {
  solid(pen, disc(x, y, 84, 34), ["#5e6268", "#2f3237"], edge);
  flat(pen, disc(x, y - 3, 66, 24), "#17181b");
  flat(pen, disc(x - 18, y - 9, 26, 7), "rgba(190,210,235,.35)");
  placed(pen, x + 46, y - 22, 1, -24, () => {
    solid(pen, rounded(-11, -58, 22, 64, 4), ["#3b3c42", "#1a1a1d"], { ...edge, line: 2.5 });
    letter(pen, "松", 0, -34, 14, { color: ink.gold });
  });
}

/** A sheet that is being written, held down by a paperweight. */
function sheet(pen: Pen, x: number, y: number): void {
  // The whole sheet turns by -3 around (x, y), and its shadow, letters and paperweight turn with
  // it because they are drawn in the same callback.
  placed(pen, x, y, 1, -3, () => {
    flat(pen, rounded(-132, -52, 268, 168, 3), "rgba(40,18,10,.35)");
    flat(pen, rounded(-136, -58, 268, 168, 3), downwards(pen, -58, 110, "#fff9e8", "#f1e2c2"));
    // The letters stand at -98, -36, 26 and 88, which leaves the right edge, at 132, free for the
    // seal.
    for (const [index, word] of [..."山高水长"].entries())
      letter(pen, word, -98 + index * 62, 8, 50, { color: clear(ink.black, 0.92) });
    letter(pen, "印", 112, 76, 18, { color: ink.seal });
    scratch(pen, rounded(100, 64, 24, 24, 3), 2, ink.seal);
    // Reaches from -66 to -52 and so lies across the sheet's upper edge at -58. It has to follow
    // the sheet.
    solid(pen, rounded(-138, -66, 272, 14, 5), ["#9fb3a4", "#5b7568"], { ...edge, line: 2 });
  });
}

/**
 * Across, things are placed from `width`, but the heights of window, stands and desk are fixed
 * numbers. A different height stretches the plaster and the desk and moves nothing else.
 */
const room: Sketch = (pen, width, height) => {
  const dice = new Dice("study at dawn");
  // plaster that takes the colour of the morning
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#8f765f", "#c9a983", "#e6c8a0", "#d9b188", "#a5795a"),
  );
  // Faint light and dark spots take turns to make the plaster uneven. They are centred above the
  // desk, which is painted over any that reach below it.
  for (let spot = 0; spot < 70; spot++)
    glow(
      pen,
      dice.between(0, width),
      dice.between(0, desk),
      dice.between(40, 120),
      spot % 2 ? "#fff0d4" : "#8a6045",
      0.07,
    );
  // The window's centre and radius serve the view, the bamboo, the frame and the light below it,
  // so moving the window means changing only these.
  const [x, y, radius] = [width / 2, 440, 236];
  glow(pen, x, y, 420, "#fff0cf", 0.75);
  dawn(pen, dice, x, y, radius);
  // The stems need the same round limit as the view: their feet lie outside it, the first at
  // (-178, 230) from the centre, some 291 away against a radius of 236. Only the leaning upper
  // parts show.
  inside(pen, disc(x, y, radius), () => {
    bamboo(pen, x - 178, y - 190, 420, 60);
    bamboo(pen, x - 208, y - 120, 360, 34);
    bamboo(pen, x + 196, y - 150, 380, -40);
  });
  // Widest line first, so that each narrower one leaves a rim of the last. At radius 244 the line
  // of 34 runs from 227 to 261 and hides the edge of the view at 236.
  for (const [line, color] of [
    [34, ink.line],
    [27, wood.plain],
    [15, wood.lit],
    [4, "#d99a62"],
  ] as const)
    scratch(pen, disc(x, y, radius + 8), line, color);
  // the light on the wall and the floor below the window
  for (const [from, to, alpha] of [
    [-150, -330, 0.2],
    [-20, -70, 0.26],
    [120, 210, 0.2],
  ])
    flat(
      pen,
      svg(`M${x + from} ${y + 262} L${x + from + 90} ${y + 262} L${x + to + 230} ${desk} L${x + to} ${desk} Z`),
      downwards(pen, y + 262, desk, clear("#fff4d6", alpha), clear("#fff4d6", 0)),
    );
  for (const beam of [22, width - 22]) {
    // The beam goes on to desk + 40, and the desk painted later covers its end.
    solid(pen, rounded(beam - 26, -20, 52, desk + 60, 6), [wood.lit, wood.deep], edge);
    scratch(pen, svg(`M${beam - 8} 0 V${desk}`), 2, clear("#e0a878", 0.3));
  }
  solid(pen, rounded(-20, 118, width + 40, 46, 6), [wood.lit, wood.deep], edge);
  for (const stand of [96, width - 96]) {
    solid(pen, rounded(stand - 92, 688, 184, 20, 6), [wood.lit, wood.deep], edge);
    // The legs end at desk + 6, just behind the edge of the desk, so no gap shows between them.
    for (const leg of [-70, 70])
      solid(pen, rounded(stand + leg - 7, 706, 14, desk - 700, 3), [wood.lit, wood.deep], edge);
    // The foot at 690 is 2 below the top of the shelf at 688, so the stele rests on the wood
    // instead of floating.
    stele(pen, stand, 690, 1);
  }
  // the desk
  solid(pen, rounded(-30, desk, width + 60, height, 10), [wood.lit, wood.deep], { ...edge, depth: 8 });
  // The curve is relative to its start: it bends by up to 12 a third of the way along and ends up
  // to 6 higher or lower, so the 16 lines, 20 apart, do not cross.
  for (let grain = 0; grain < 16; grain++) {
    const at = desk + 20 + grain * 20;
    scratch(
      pen,
      svg(`M0 ${at} q${width / 3} ${dice.between(-12, 12)} ${width} ${dice.between(-6, 6)}`),
      1.6,
      clear(wood.deep, 0.28),
    );
  }
  flat(
    pen,
    rounded(0, desk + 4, width, 60, 0),
    downwards(pen, desk, desk + 64, clear("#ffe2b4", 0.4), clear("#ffe2b4", 0)),
  );
  // below the buttons that stand on the desk
  inkstone(pen, 196, 1560);
  sheet(pen, 428, 1562);
  brushes(pen, 660, 1604);
};

/** A rubbing: ink on rice paper, between two strips of silk. */
const rubbing: Sketch = (pen, width, height) => {
  // The shadow reaches down to height - 1 while the paper stops at height - 4; those last rows are
  // kept for it.
  flat(pen, rounded(2, 4, width - 4, height - 5, 10), "rgba(40,20,10,.45)");
  flat(pen, rounded(0, 0, width, height - 4, 10), downwards(pen, 0, height, "#fff6e0", "#e4cfa6"));
  scratch(pen, rounded(5, 5, width - 10, height - 14, 7), 1.5, clear("#a5713f", 0.7));
  const field = rounded(10, 10, width - 20, height - 24, 5);
  flat(pen, field, downwards(pen, 10, height - 14, "#3b4047", "#282b31"));
  // Specks may fall 8 from the edge, but the dark field begins at 10. Drawing them inside the
  // field keeps them off the paper margin.
  inside(pen, field, () => {
    const dice = new Dice("rubbing");
    for (let grain = 0; grain < 60; grain++)
      flat(
        pen,
        disc(dice.between(8, width - 8), dice.between(8, height - 8), dice.between(0.4, 1.1)),
        clear(ink.chalk, 0.09),
      );
  });
};

/** An empty place: a field that was smoothed for the next letter. */
const place: Sketch = (pen, width, height) => {
  const field = rounded(4, 4, width - 8, height - 8, 14);
  flat(pen, rounded(2, 2, width - 4, height - 4, 16), clear("#0f1114", 0.85));
  flat(pen, field, linear(pen, [0, 0, width, height], "#353a41", "#4d545d"));
  scratch(pen, field, 1.6, clear(ink.chalk, 0.5));
  scratch(pen, svg(`M${width / 2} 14 V${height - 14} M14 ${height / 2} H${width - 14}`), 1, clear(ink.chalk, 0.14));
  scratch(
    pen,
    svg(`M14 14 L${width - 14} ${height - 14} M${width - 14} 14 L14 ${height - 14}`),
    1,
    clear(ink.chalk, 0.09),
  );
};

/** A sheet with a frame of cinnabar for the page in view, and a seal of stone for the others. */
const seal =
  (isOpen: boolean): Sketch =>
  (pen, width, height) => {
    // Both states share this body and differ in colours and in the weight of the frame, so the
    // seal does not jump when one replaces the other.
    const body = rounded(5, 5, width - 10, height - 10, 9);
    solid(pen, body, isOpen ? ["#fffaec", "#eed9b0"] : ["#8f8a7e", "#5c574e"], { ...edge, line: 2.4 });
    scratch(
      pen,
      rounded(10, 10, width - 20, height - 20, 5),
      isOpen ? 3 : 1.8,
      isOpen ? ink.seal : clear(ink.chalk, 0.5),
    );
  };

/** A small stele with one letter; the quality is the light behind it. */
const inscription =
  (word: string, quality: number): Sketch =>
  (pen, width, height) => {
    // The cast only satisfies the type checker and checks nothing at run time. inscriptionDrawing
    // lets through the digits 0 to 4 alone.
    const { light, dark } = qualities[quality as 0 | 1 | 2 | 3 | 4];
    const x = width / 2;
    glow(pen, x, height * 0.48, width * 0.52, light, 0.85);
    // The width is fixed at 58 around the middle, while the foot follows the height. At 90 by 90
    // the stone spans 16 to 74 and ends at 79, behind the base that starts at 75.
    const body = svg(`M${x - 29} ${height - 11} V30 Q${x - 29} 7 ${x} 6 Q${x + 29} 7 ${x + 29} 30 V${height - 11} Z`);
    solid(pen, body, [lighter(dark, 0.15), darker(dark, 0.45)], { ...edge, line: 2.6 });
    const field = svg(
      `M${x - 22} ${height - 18} V32 Q${x - 22} 14 ${x} 13 Q${x + 22} 14 ${x + 22} 32 V${height - 18} Z`,
    );
    flat(pen, field, downwards(pen, 12, height, darker(dark, 0.62), darker(dark, 0.78)));
    scratch(pen, field, 1.3, clear(lighter(light, 0.4), 0.8));
    solid(pen, rounded(x - 35, height - 15, 70, 11, 3), [lighter(dark, 0.1), darker(dark, 0.5)], {
      ...edge,
      line: 2.4,
      depth: 2,
    });
    // The gradient covers the letter's own height: at 90 it runs from 27 to 67.5, around a letter
    // of size 38 centred at 45.
    const gilt = downwards(pen, height * 0.3, height * 0.75, "#fff8dc", lighter(light, 0.45), light);
    letter(pen, word, x, height * 0.5, 38, { color: gilt, outline: darker(dark, 0.85), outlineWidth: 2 });
  };

/** A stick of ink, worn at one end. */
const inkStick: Sketch = (pen, width, height) =>
  placed(pen, width / 2, height / 2, 1, 28, () => {
    solid(pen, rounded(-17, -38, 34, 76, 6), ["#4a4c54", "#1d1d21"], edge);
    scratch(pen, rounded(-11, -31, 22, 54, 3), 1.6, ink.gold);
    for (const [index, word] of [..."松烟"].entries()) letter(pen, word, 0, -17 + index * 24, 19, { color: ink.gold });
    flat(pen, svg("M-17 28 Q0 22 17 31 V32 Q17 38 11 38 H-11 Q-17 38 -17 32 Z"), "rgba(160,180,210,.4)");
  });

/** A rubbing, rolled at both ends. */
const rolledRubbing: Sketch = (pen, width, height) =>
  placed(pen, width / 2, height / 2, 1, -6, () => {
    solid(pen, rounded(-27, -32, 54, 64, 2), ["#fff6e0", "#ddc79d"], edge);
    flat(pen, rounded(-21, -25, 42, 50, 1), "#2b2e34");
    // Even indexes go to the right and the first two to the upper row, so each row reads from
    // right to left.
    for (const [index, word] of [..."天地人和"].entries())
      letter(pen, word, index % 2 ? -10 : 10, index < 2 ? -12 : 12, 18, { color: ink.chalk });
    // The rolls span -40 to -29 and 30 to 41, and so cover the paper's ends at -32 and 32.
    for (const y of [-40, 30]) solid(pen, rounded(-35, y, 70, 11, 5), [wood.lit, wood.deep], { ...edge, depth: 2 });
  });

/** What lies about in the study, as items. */
export const studyDrawings: Record<string, Drawing> = {
  702301: sized(90, 90, inkStick),
  704211: sized(90, 90, rolledRubbing),
};

/** An inscription's picture by its name: "stele_529b_3" has the letter U+529B. */
export function inscriptionDrawing(icon: string): Drawing | undefined {
  // A name that does not match gives an empty list, so `code` is undefined and so is the result.
  // "stele_529b_3" gives 0x529b, which is 21147, and quality 3. Capital hex digits are refused.
  const [, code, quality] = /^stele_([0-9a-f]{4})_([0-4])$/.exec(icon) ?? [];
  return code
    ? sized(90, 90, inscription(String.fromCodePoint(Number.parseInt(code, 16)), Number(quality)))
    : undefined;
}

/**
 * These are bare sketches without a size, unlike the drawings above; whoever paints them supplies
 * width and height.
 */
export const studySketches: Record<string, Sketch> = {
  bg_shuzhai: room,
  di_tapian: rubbing,
  img_beiwei: place,
  di_yinzhang: seal(false),
  di_yinzhang1: seal(true),
};
