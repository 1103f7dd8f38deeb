/*
 * Paints the tabs, buttons, plates and equipment slots around heroes and collects them as sketches
 * under asset names. Makers such as tab, sideButton, vote and emptySlot take a sign, a glyph or a
 * drawing function and return a sketch, which paints only when it is called with a pen and a size.
 * Pictures with two states split their height into equal halves, with the unlit or locked state on
 * top and the other below. Glyphs and small drawings are made in a square of 100 and scaled into
 * place.
 */
import {
  apart,
  clear,
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  linear,
  type Pen,
  paint,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type HeroButtonSign, heroButtonSigns, heroTabSigns } from "../heroScreens";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import type { Sketch } from "./Sketch";

const ink = "#5a2230";

/** A lacquer plate in gold; the chosen tab's is lit. */
function tabPlate(pen: Pen, width: number, height: number, lit: boolean): void {
  // Inset and corner radius add up to 22 in each layer, 4 with 18, 6 with 16, 10 with 12 and 12
  // with 10, so the rims keep an even width round the corners. A changed inset needs its radius
  // changed too.
  const body = rounded(4, 5, width - 8, height - 9, 18);
  flat(pen, rounded(4, 8, width - 8, height - 9, 18), "rgba(30,12,36,.5)");
  flat(pen, body, lit ? "#9a3d12" : "#3a1a30");
  flat(
    pen,
    rounded(6, 7, width - 12, height - 13, 16),
    lit ? downwards(pen, 5, height, "#fff6c4", "#ffc24f", "#f08a2a") : downwards(pen, 5, height, "#e9b872", "#9a5a35"),
  );
  flat(
    pen,
    rounded(10, 11, width - 20, height - 21, 12),
    lit ? downwards(pen, 8, height, "#ffdf86", "#f7a03a", "#d8601f") : downwards(pen, 8, height, "#7d4450", "#4b2440"),
  );
  if (lit) glow(pen, width / 2, height * 0.4, 40, "#fffbe0", 0.85);
  scratch(pen, rounded(12, 13, width - 24, height - 25, 10), 1.4, clear("#fff3c4", lit ? 0.8 : 0.25));
}

/** A thing and its word on a plate, above each other for the two states of a tab. */
const tab =
  ([thing, tint, word]: HeroButtonSign): Sketch =>
  (pen, width, height) => {
    // Everything below measures from the top of one state, half of the picture; the translation
    // moves the lit one down. Passing the full height to the plate would make the two overlap.
    const state = height / 2;
    for (const lit of [false, true]) {
      pen.save();
      pen.translate(0, lit ? state : 0);
      tabPlate(pen, width, state, lit);
      const size = lit ? 0.6 : 0.54;
      // Subtracting 50 times the scale keeps the middle of the glyph at 36 from the top in both
      // states. Its square starts at 9 when unlit and at 6 when lit, so the chosen thing grows in
      // place.
      placed(pen, width / 2 - 50 * size, 36 - 50 * size, size, 0, () => glyphs[thing](pen, tints[tint]));
      letter(pen, word, width / 2, state - 23, 23, {
        color: lit ? "#fffbe6" : "#f3dcb8",
        outline: lit ? "#8a3410" : ink,
        outlineWidth: 3.4,
      });
      // Takes back the shift, which would otherwise stay on the pen for whatever is painted next.
      pen.restore();
    }
  };

/** The same without a thing, for signs that the screen puts on it. */
const emptyTab: Sketch = (pen, width, height) => {
  for (const lit of [false, true]) {
    pen.save();
    pen.translate(0, lit ? height / 2 : 0);
    tabPlate(pen, width, height / 2, lit);
    pen.restore();
  }
};

/** A small round button with something on it and a word at its foot. */
export function roundButton(
  pen: Pen,
  width: number,
  height: number,
  main: string,
  word: string,
  draw: () => void,
): void {
  // The circle has a fixed size and hangs from the top, while the word is set from the bottom, so
  // extra height only widens the space between them. The shadow needs a width of 52 to fit.
  const [x, y, radius] = [width / 2, 28, 25];
  flat(pen, disc(x, y + 2.5, radius + 1), "rgba(30,12,40,.45)");
  flat(pen, disc(x, y, radius), "#8f4d22");
  flat(pen, disc(x, y, radius - 1.4), downwards(pen, y - radius, y + radius, "#fff0b4", "#f2b24c", "#b8702f"));
  flat(pen, disc(x, y, radius - 4), "#3a1a38");
  // One colour yields the whole ground: lighter in the middle, darker at the rim. The centre lies
  // 8 higher than the button's, which makes it look domed and lit from above.
  flat(
    pen,
    disc(x, y, radius - 5),
    radial(pen, x, y - 8, radius, lighter(main, 0.45), darker(main, 0.15), darker(main, 0.6)),
  );
  // The callback paints in a square of 100; at 0.36 that is 36 pixels, and half of it, 18, is
  // taken off to centre it.
  placed(pen, x - 18, y - 18, 0.36, 0, draw);
  letter(pen, word, x, height - 13, 18, { color: "#fff6d8", outline: ink, outlineWidth: 3 });
}

/**
 * The tint serves twice, its main colour for the ground of the button and the whole tint for the
 * glyph.
 */
const sideButton =
  ([thing, tint, word]: HeroButtonSign): Sketch =>
  (pen, width, height) =>
    roundButton(pen, width, height, tints[tint].main, word, () => glyphs[thing](pen, tints[tint]));

function padlock(pen: Pen, open: boolean): void {
  // Both feet of the closed bow end at 50, below the upper edge of the body at 44, so the body
  // painted later hides them. The open bow ends at 24 on the right and stays clear of it.
  const bow = svg(open ? "M30 50 V30 Q30 8 51 8 Q70 8 72 24" : "M30 50 V30 Q30 8 50 8 Q70 8 70 30 V50");
  // The same path is stroked twice, 17 dark and then 9 light, which leaves an outline of 4 on each
  // side.
  scratch(pen, bow, 17, "#4a2b2a");
  scratch(pen, bow, 9, "#e9eef6");
  solid(pen, rounded(16, 44, 68, 50, 11), ["#ffe9a0", "#ee9a35"], { line: 5, lineColor: "#4a2b2a", depth: 4 });
  flat(pen, disc(50, 66, 8), "#4a2b2a");
  flat(pen, rounded(46.5, 66, 7, 15, 3), "#4a2b2a");
}

/** The lock of a hero: closed, and below it open. */
const lockButton: Sketch = (pen, width, height) => {
  for (const open of [false, true]) {
    pen.save();
    pen.translate(0, open ? height / 2 : 0);
    roundButton(pen, width, height / 2, tints[open ? 1 : 0].main, open ? "未锁" : "已锁", () => padlock(pen, open));
    pen.restore();
  }
};

/** The round stone in the light on which a hero stands. */
const dais: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height * 0.5];
  // All rings share one centre; drop lowers a ring in pixels, and that gives the stone its side
  // and its shadow. The shadow's foot lies at 0.86 of the height plus 16, so a picture lower than
  // about 115 would cut it off.
  const ring = (rx: number, ry: number, drop = 0) => disc(x, y + drop, rx, ry);
  const [rx, ry] = [width * 0.47, height * 0.36];
  flat(pen, ring(rx, ry, 16), "rgba(30,14,44,.4)");
  flat(pen, ring(rx * 0.97, ry * 0.97, 11), downwards(pen, y - ry, y + ry + 11, "#8f5a48", "#4a2740"));
  flat(pen, ring(rx * 0.97, ry * 0.97), downwards(pen, y - ry, y + ry, "#ffe9ae", "#d9974e", "#a9643a"));
  flat(pen, ring(rx * 0.91, ry * 0.9), downwards(pen, y - ry, y + ry, "#b98f86", "#e9cfae"));
  scratch(pen, ring(rx * 0.8, ry * 0.78), 2, clear("#fff6d6", 0.75));
  scratch(pen, ring(rx * 0.62, ry * 0.6), 1.6, clear("#fff6d6", 0.5));
  pen.save();
  pen.translate(x, y);
  // Squashes what follows by the proportion of the stone, so the star and the round gradient, both
  // made for circles, lie flat on it as ellipses. Radii are therefore given in rx alone.
  pen.scale(1, ry / rx);
  scratch(pen, star(0, 0, rx * 0.78, rx * 0.62, 12), 1.8, clear("#fff6d6", 0.5));
  flat(
    pen,
    disc(0, 0, rx * 0.9),
    radial(pen, 0, 0, rx * 0.9, clear("#fffbe6", 0.95), clear("#fff0c0", 0.35), clear("#fff0c0", 0)),
  );
  pen.restore();
};

/** The light that falls on him from above: the more of its cones lie over each other, the brighter it is. */
const beam: Sketch = (pen, width, height) => {
  const middle = width / 2;
  // Each cone is almost transparent and only their sum is seen. Where all 18 overlap, a stop of
  // .018 adds up to about 0.28 and one of .05 to about 0.6; changing the number of cones changes
  // the brightness as well.
  const [cones, bow] = [18, height * 0.09];
  const light = pen.createLinearGradient(0, 0, 0, height);
  light.addColorStop(0, "rgba(255,250,220,0)");
  light.addColorStop(0.5, "rgba(255,248,214,.018)");
  light.addColorStop(1, "rgba(255,246,205,.05)");
  for (let cone = 1; cone <= cones; cone++) {
    const share = cone / cones;
    // Narrow cones end higher than wide ones. The curve sinks to half the depth of its control
    // point, so the widest cone has its corners at height - bow and its lowest point exactly at
    // height.
    const [top, foot, bottom] = [width * 0.25 * share, width * 0.46 * share, height - bow * (2 - share)];
    const right = `L${middle + foot} ${bottom} Q${middle} ${bottom + bow * 2 * share} ${middle - foot} ${bottom}`;
    flat(pen, svg(`M${middle - top} 0 L${middle + top} 0 ${right} Z`), light);
  }
};

/** The dark ribbon behind a combat power. */
const powerPlate: Sketch = (pen, width, height) => {
  // Both ends are fully transparent, so the ribbon fades out sideways and shows no edge at any
  // width.
  const ground = (alpha: number) =>
    linear(
      pen,
      [0, 0, width, 0],
      clear("#2c1236", 0),
      clear("#4a1d3a", alpha),
      clear("#5a2438", alpha),
      clear("#4a1d3a", alpha),
      clear("#2c1236", 0),
    );
  pen.fillStyle = ground(0.92);
  pen.fillRect(0, 5, width, height - 10);
  const gold = linear(pen, [0, 0, width, 0], clear("#ffd76a", 0), "#ffe9a0", clear("#ffd76a", 0));
  // Each line is 2 high and lies half over the edge of the ribbon, which runs from 5 to height -
  // 5.
  for (const y of [4, height - 6]) {
    pen.fillStyle = gold;
    pen.fillRect(0, y, width, 2);
  }
};

/** The tag of a hero who stands in the line-up. */
const teamTag: Sketch = (pen, width, height) => {
  solid(pen, rounded(2, 2, width - 4, height - 6, 7), ["#8ee07a", "#3f9d49"], {
    line: 2,
    lineColor: "#1f5a2c",
    depth: 2,
  });
  // The plate runs from 2 to height - 4, so its middle is 1 above that of the picture.
  letter(pen, "上阵", width / 2, height / 2 - 1, 18, { color: "#fffff0", outline: "#1f5a2c", outlineWidth: 3 });
};

/** The banner with a hero's rank. */
const banner: Sketch = (pen, width, height) => {
  // The notch rises 14 above the tips, and the shadow repeats the outline 4 lower. The rod is
  // painted last and covers the straight upper edge of the cloth.
  const body = svg(`M5 8 H${width - 5} V${height - 6} L${width / 2} ${height - 20} L5 ${height - 6} Z`);
  flat(
    pen,
    svg(`M5 12 H${width - 5} V${height - 2} L${width / 2} ${height - 16} L5 ${height - 2} Z`),
    "rgba(30,12,36,.5)",
  );
  solid(pen, body, ["#f06a4a", "#a3261f"], { line: 2.4, lineColor: "#5a1a16", depth: 3 });
  scratch(pen, svg(`M10 14 V${height - 14} M${width - 10} 14 V${height - 14}`), 1.6, "#ffd98a");
  solid(pen, rounded(1, 3, width - 2, 9, 4), ["#ffe9a0", "#d98a3a"], { line: 2, lineColor: "#5a2a16", depth: 2 });
};

/** A round hollow for something that a hero wears, with the shadow of what belongs there. */
const emptySlot =
  (thing?: GlyphName): Sketch =>
  (pen, width, height) => {
    // The smaller side sets the radius, so the slot stays round in an oblong picture. In a square
    // one the shadow, 3 lower, ends 1 pixel before the edge.
    const [x, y, radius] = [width / 2, height / 2 - 1, Math.min(width, height) / 2 - 3];
    flat(pen, disc(x, y + 3, radius), "rgba(30,12,40,.35)");
    flat(pen, disc(x, y, radius), downwards(pen, y - radius, y + radius, "#fff0c0", "#d9a45a", "#a8693c"));
    flat(pen, disc(x, y, radius - 4), "#4a2440");
    const field = disc(x, y, radius - 5.5);
    flat(pen, field, radial(pen, x, y + 12, radius, "#8a6a86", "#6b4a70", "#4b2f58"));
    // A slot without a thing gets a plus and is finished here.
    if (!thing) return scratch(pen, svg(`M${x - 12} ${y - 6} h24 M${x} ${y - 18} v24`), 6, clear("#e8c8de", 0.4));
    // The tinting happens on canvases of its own, since the blend modes would also change what the
    // pen has already painted.
    const full = paint(100, 100, brush => glyphs[thing](brush, tints[0]));
    const shadow = paint(100, 100, brush => {
      brush.drawImage(full, 0, 0);
      // This mode keeps the light and dark of the glyph and takes hue and saturation from the
      // fill. The fill also colours the empty parts of the square, so the glyph is then used as a
      // mask to cut its own shape out again.
      brush.globalCompositeOperation = "color";
      brush.fillStyle = "#c79ab8";
      brush.fillRect(0, 0, 100, 100);
      brush.globalCompositeOperation = "destination-in";
      brush.drawImage(full, 0, 0);
    });
    apart(pen, () => {
      pen.globalAlpha = 0.5;
      pen.drawImage(shadow, x - 31, y - 31, 62, 62);
    });
  };

/** A fist with its thumb up, in a square of 100. */
function thumb(pen: Pen, color: [string, string], cuff: string): void {
  solid(pen, rounded(10, 46, 22, 44, 6), cuff, { line: 5, depth: 3 });
  const fist =
    "M36 48 Q49 38 52 18 Q54 7 64 9 Q75 12 71 30 L68 42 L84 42 Q94 44 92 54 L85 82 Q83 90 74 90 L44 90 Q36 90 36 82 Z";
  solid(pen, svg(fist), color, { line: 5, depth: 4 });
  scratch(pen, svg("M90 58 H72 M87 70 H72"), 4, clear("#5a2230", 0.45));
}

const grey: [string, string] = ["#e6d6c4", "#b39a86"];

/** A mark that players give: grey, and below it lit. */
const vote =
  (draw: (pen: Pen, lit: boolean) => void): Sketch =>
  (pen, width, height) => {
    // Each state is a square of half the height, centred in the width. The drawing fills 0.84 of
    // it with 0.08 free on each side: a height of 100 gives a square of 50, a margin of 4 and a
    // scale of 0.42.
    const size = height / 2;
    for (const lit of [false, true])
      placed(pen, (width - size) / 2 + size * 0.08, (lit ? size : 0) + size * 0.08, (size * 0.84) / 100, 0, () =>
        draw(pen, lit),
      );
  };

/**
 * Keeps the names and turns each sign into a sketch. In the record below, a later entry replaces
 * an earlier one of the same name.
 */
const named = (signs: Readonly<Record<string, HeroButtonSign>>, sketch: (sign: HeroButtonSign) => Sketch) =>
  Object.fromEntries(Object.entries(signs).map(([name, sign]) => [name, sketch(sign)]));

/** Tabs, buttons and grounds of the screens around heroes. */
export const heroScreenSketches: Record<string, Sketch> = {
  ...named(heroTabSigns, tab),
  ...named(heroButtonSigns, sideButton),
  tab_zhenying: emptyTab,
  sbtn_suoding: lockButton,
  di_guangtai: dais,
  img_guangshu: beam,
  di_zhanli: powerPlate,
  di_jieqi: banner,
  img_shangzhen: teamTag,
  sbtn_xihuan: vote((pen, lit) => {
    const shape = svg("M50 90 Q4 58 8 32 Q12 10 32 12 Q44 13 50 26 Q56 13 68 12 Q88 10 92 32 Q96 58 50 90 Z");
    solid(pen, shape, lit ? ["#ff9a9a", "#e0374a"] : grey, { line: 6, depth: 5 });
    if (lit) flat(pen, disc(30, 32, 9, 6, -35), "rgba(255,255,255,.75)");
  }),
  sbtn_zan: vote((pen, lit) => thumb(pen, lit ? ["#ffe08a", "#f2a13a"] : grey, lit ? "#e2524a" : "#a08c80")),
  sbtn_cai: vote((pen, lit) =>
    placed(pen, 100, 100, 1, 180, () =>
      placed(pen, 100, 0, -1, 0, () => thumb(pen, lit ? ["#b9d4f4", "#6f97d0"] : grey, lit ? "#4a5f96" : "#a08c80")),
    ),
  ),
  // The scale follows the width alone, so the flame needs a picture at least as high as it is
  // wide.
  img_remen: (pen, width) => placed(pen, 0, 0, width / 100, 0, () => glyphs.flame(pen, tints[4])),
  img_zhuangbei0: emptySlot("sword"),
  img_zhuangbei1: emptySlot("armour"),
  img_zhuangbei2: emptySlot("boots"),
  img_zhuangbei3: emptySlot("helmet"),
  di_icon: emptySlot(),
};
