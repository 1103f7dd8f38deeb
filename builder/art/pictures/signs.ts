/*
 * Draws the many small pictures that are asked for by name: medals, badges, class plates, quality
 * tags, chests, shadows, loading bars and lamps. Most are functions that take a colour, a place or
 * a quality id and return a sketch; signDrawings at the end pairs them with names and sizes.
 * Sketches wrapped in inSquare work in units of 100, while the others measure from the width and
 * height they receive. Several names may lead to one sketch, so a change to a sketch can show in
 * more than one picture.
 */
import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  linear,
  mirrored,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { inks, tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { type Quality, qualities } from "../palette";
import { arrow, inSquare, sign } from "./marks";
import { type Drawing, type Sketch, sized } from "./Sketch";

// ---- ranks

const metals: [string, string, string][] = [
  ["#fff2a6", "#f5a928", "#9a5310"],
  ["#ffffff", "#a9b7cf", "#56627e"],
  ["#ffd9b0", "#cf7f45", "#7c3d1c"],
  ["#cfe9c6", "#6fae7a", "#2f6340"],
];

/** A medal with a laurel for the first places. */
const medal =
  (place: number): Sketch =>
  (pen, width, height) =>
    inSquare(inner => {
      // Places count from 1. The fourth and any later place share the last metal, while a place of
      // 0 would find no metal and fail on unpacking.
      const [light, main, dark] = metals[Math.min(place, metals.length) - 1];
      const band = svg("M30 56 L52 56 L44 98 L34 88 L20 94 Z");
      // The ribbon is described once and mirrored for the other side. It is drawn before the
      // medal, which then covers its upper ends.
      for (const part of [band, mirrored(band)])
        solid(inner, part, inks.red, { line: 3, lineColor: "#6d1b16", depth: 3 });
      // Radii of 41 and 36 lie so close together that the star reads as a scalloped rim instead of
      // long rays.
      solid(inner, star(50, 40, 41, 36, 12), [light, main], { line: 4, lineColor: dark, depth: 4 });
      solid(inner, disc(50, 40, 27), [light, main], { line: 2.5, lineColor: dark, depth: 4 });
      letter(inner, String(place), 50, 41, 42, { color: "#fffdf0", outline: dark, outlineWidth: 4 });
    })(pen, width, height);

// ---- who a hero is

/** A square badge with a thing on it. */
const badge =
  (thing: keyof typeof glyphs, color: string): Sketch =>
  (pen, width, height) =>
    inSquare(inner => {
      solid(inner, polygon(50, 3, 92, 24, 92, 74, 50, 97, 8, 74, 8, 24), color, {
        line: 4,
        lineColor: darker(color, 0.6),
        depth: 6,
      });
      // A smaller hexagon in a darker, half clear tone dims the middle, so the thing stands out
      // against it and the full colour remains as a border.
      flat(inner, polygon(50, 12, 84, 29, 84, 69, 50, 88, 16, 69, 16, 29), clear(darker(color, 0.45), 0.45));
      // At 0.56 the glyph measures 56 units, and 22 on either side of it makes up the 100.
      placed(inner, 22, 22, 0.56, 0, () => glyphs[thing](inner, tints[0]));
    })(pen, width, height);

/**
 * The keys are picture names and are also looked up further down for tank, zhanshi, fashi, fuzhu
 * and cike. As the type accepts any string, a renamed key would not be noticed when compiling.
 */
const jobs: Record<string, Sketch> = {
  img_tan: badge("shield", "#4f8fd8"),
  img_zhan: badge("saber", "#e05a42"),
  img_fa: badge("staff", "#9a62d6"),
  img_fu: badge("lotus", "#56b06a"),
  img_quanbu: badge("star", "#e69a3a"),
};

/**
 * A row holds the stem of the file names, the word to write and the colour of the plate.
 */
const classes: [string, string, string][] = [
  ["shiling", "厨灵", "#3f9fe6"],
  ["chushen", "厨神", "#ea5545"],
  ["shike", "食客", "#eda032"],
  ["chuniang", "厨娘", "#48b45c"],
  ["shishen", "食神", "#a663dc"],
  ["zhujue", "主角", "#c98a45"],
];

/** A class as a word on a small coloured plate. */
const classPlate =
  (word: string, color: string): Sketch =>
  (pen, width, height) => {
    solid(pen, rounded(2, 2, width - 4, height - 5, 7), color, { line: 1.6, lineColor: darker(color, 0.55), depth: 2 });
    // The size of the word follows the height alone, about 17 on a plate 30 high, so a longer word
    // needs a wider picture.
    letter(pen, word, width / 2, height / 2 - 1, height * 0.58, { outline: darker(color, 0.6), outlineWidth: 2 });
  };

/**
 * A class yields its bare name at 52 by 30 and four variants at 66 by 34; chushen gets one more.
 * They are flattened into pairs of name and drawing, from which the record is built.
 */
const classDrawings = Object.fromEntries(
  classes.flatMap(([name, word, color]) =>
    // one picture of each set is spelt in its own way
    [name, `${name}1`, `${name}2`, `img_${name}`, `tx_${name}`, ...(name === "chushen" ? ["chusheng1"] : [])].map(
      file => [file, sized(file === name ? 52 : 66, file === name ? 30 : 34, classPlate(word, color))] as const,
    ),
  ),
);

// ---- qualities

const qualityOf = (id: number): Quality => qualities[id as keyof typeof qualities];

/** The coloured top of a tip. */
const tipHead =
  (id: number): Sketch =>
  (pen, width, height) => {
    // The cast in qualityOf keeps the compiler from noticing an id that the palette lacks, and
    // unpacking would then fail at drawing time. The calls below use ids from -1 to 4.
    const { light, main, dark } = qualityOf(id);
    // Only the upper two corners are rounded; the lower edge stays straight and carries the thin
    // golden line drawn last.
    flat(pen, rounded(0, 0, width, height, [14, 14, 0, 0]), downwards(pen, 0, height, main, dark));
    pen.fillStyle = radial(pen, width * 0.2, 0, width * 0.7, clear(light, 0.7), clear(light, 0));
    pen.fillRect(0, 0, width, height);
    flat(pen, rounded(0, height - 3, width, 3, 0), clear("#ffe9a8", 0.8));
  };

const flagTag =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, rim } = qualityOf(id);
    // The lower edge is cut in like a pennant: on a flag 64 high the sides reach 60 and the middle
    // only 52.
    solid(
      pen,
      svg(`M3 3 L${width - 3} 3 L${width - 3} ${height - 4} L${width / 2} ${height - 12} L3 ${height - 4} Z`),
      [light, main],
      {
        line: 2,
        lineColor: rim,
        depth: 3,
      },
    );
  };

const gemPlate =
  (id: number, round: boolean): Sketch =>
  (pen, width, height) => {
    const { light, main, rim } = qualityOf(id);
    // The round form takes its radius from the width alone, so it belongs on a square picture. At
    // 35 the disc has radius 14.5, and the darker field inside it 10.5.
    const body = round ? disc(width / 2, height / 2, width / 2 - 3) : rounded(2.5, 2.5, width - 5, height - 5, 8);
    solid(pen, body, [light, main], { line: 2, lineColor: rim, depth: 2 });
    flat(
      pen,
      round ? disc(width / 2, height / 2, width / 2 - 7) : rounded(6, 6, width - 12, height - 12, 5),
      clear(rim, 0.55),
    );
  };

// ---- chests and packets

const opened = (name: keyof typeof glyphs, tint: number): Sketch => sign(name, tints[tint]);

const chests = Object.fromEntries(
  [0, 3, 4].flatMap((tint, index) => {
    // The first chest has no number and the next two are img_box2 and img_box3. A further 1 marks
    // the open chest, so img_box1 is the first one opened, and img_box21 is the second.
    const name = index ? `img_box${index + 1}` : "img_box";
    return [
      [name, sized(80, 80, sign("chest", tints[tint]))],
      [`${name}1`, sized(80, 80, opened("chestopen", tint))],
    ];
  }),
);

// ---- hands, shadows and other single things

const finger: Sketch = inSquare(pen =>
  solid(
    pen,
    svg(
      "M8 10 Q14 2 22 10 L46 38 Q54 30 60 38 Q68 34 72 44 Q82 42 84 54 Q92 76 76 90 Q56 100 40 84 L18 62 Q14 52 24 50 Q30 50 38 56 L10 22 Q6 16 8 10 Z",
    ),
    "#ffe2c4",
    { depth: 5 },
  ),
);

/**
 * At a width of 140 the glow reaches 70 and the rings lie at about 48 and 59, both well inside the
 * light.
 */
const lightRing: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  glow(pen, x, y, width / 2, "#ffe9a0", 0.7);
  scratch(pen, disc(x, y, width * 0.34), 5, "#fff6cf");
  scratch(pen, disc(x, y, width * 0.42), 2, "rgba(255,240,180,.7)");
};

const shadow: Sketch = (pen, width, height) => {
  pen.save();
  // The pen is squeezed so that a round gradient becomes an oval: 120 by 44 scales heights by
  // about 0.37. The fill is therefore a square of the full width, which lands exactly on the
  // picture, and restore takes the scale away again.
  pen.scale(1, height / width);
  pen.fillStyle = radial(
    pen,
    width / 2,
    width / 2,
    width / 2,
    "rgba(20,10,30,.5)",
    "rgba(20,10,30,.35)",
    "rgba(20,10,30,0)",
  );
  pen.fillRect(0, 0, width, width);
  pen.restore();
};

/**
 * One flat colour edge to edge, so the picture can be stretched to any size without showing it.
 */
const plain =
  (color: string): Sketch =>
  (pen, width, height) => {
    pen.fillStyle = color;
    pen.fillRect(0, 0, width, height);
  };

/** Dark in the middle and gone at both ends: under a line of text that passes over the game. */
const passingPlate: Sketch = (pen, width, height) => {
  // Repeating the dark stop six times holds the middle at one even tone and leaves the fading to
  // the two ends. With a single dark stop the plate would slope all the way to its middle.
  const dark = Array.from({ length: 6 }, () => "rgba(30,16,30,.82)");
  pen.fillStyle = linear(pen, [0, 0, width, 0], "rgba(30,16,30,0)", ...dark, "rgba(30,16,30,0)");
  pen.fillRect(0, 0, width, height);
};

/** The night that passes over the town when the scene changes. */
const nightfall: Sketch = (pen, width, height) => {
  pen.save();
  pen.scale(1, height / width);
  // Six solid tones fill the inside and the clear colour comes last, so the cloud hides what lies
  // under its middle and fades towards its rim. The clear stop has the same red, green and blue as
  // the last tone, 27, 24 and 56, which keeps the rim from changing hue.
  const night = ["#3b3470", "#352e66", "#2e285a", "#26214d", "#1f1b41", "#1b1838"];
  pen.fillStyle = radial(pen, width / 2, width / 2, width / 2, ...night, "rgba(27,24,56,0)");
  pen.fillRect(0, 0, width, width);
  pen.restore();
};

const dice: Sketch = inSquare(pen => {
  solid(pen, rounded(10, 10, 80, 80, 20), "#fff8ea", { depth: 7 });
  // These are the five pips of a die. Only the central one has x at 50, which is how it gets its
  // red.
  for (const [x, y] of [
    [32, 32],
    [68, 32],
    [50, 50],
    [32, 68],
    [68, 68],
  ])
    flat(pen, disc(x, y, 8), x === 50 ? "#e2402f" : "#5b3a3a");
});

/** How fast a battle plays. */
const speed =
  (times: number): Sketch =>
  (pen, width, height) => {
    // The label shows the number passed in and not the one in the picture's name: "2times" is
    // drawn with 1 and "4times" with 2.
    letter(pen, `×${times}`, width / 2, height / 2, height * 0.7, {
      color: "#fff5c2",
      outline: "#6f2609",
      outlineWidth: 4,
    });
  };

const vip =
  (word: string, color: string): Sketch =>
  (pen, width, height) => {
    // The letters are sized by the height, so the longer word needs the wider picture: 104 for
    // SVIP against 84 for VIP at the same height.
    letter(pen, word, width / 2, height / 2, height * 0.82, {
      color: downwards(pen, 0, height, lighter(color, 0.8), color),
      outline: "#7a2a12",
      outlineWidth: 3,
    });
  };

const fragment: Sketch = sign("shard", tints[4]);

/** Bars and frames of the page that loads the game. */
const loadFrame: Sketch = (pen, width, height) => {
  // Three pills lie inside one another at distances of 1, 3 and 6, which leaves a dark outline 2
  // wide and a golden rim 3 wide. At 560 by 34 the hollow measures 548 by 22, enough for the bar
  // of 539 by 20.
  flat(pen, rounded(1, 1, width - 2, height - 2, height / 2), "#4a2420");
  flat(pen, rounded(3, 3, width - 6, height - 6, height / 2), downwards(pen, 0, height, "#ffe6a0", "#c98a3f"));
  flat(pen, rounded(6, 6, width - 12, height - 12, height / 2), "#3a1c1e");
};

const loadBar: Sketch = (pen, width, height) => {
  flat(pen, rounded(0, 0, width, height, height / 2), downwards(pen, 0, height, "#fff0a0", "#ffb23c", "#ea6f24"));
  // A pale strip over the upper part of the bar makes it look rounded; it starts 6 units in, to
  // stay clear of the curved ends.
  flat(pen, rounded(6, 3, width - 12, height * 0.3, 3), "rgba(255,255,255,.6)");
};

const loadGlow: Sketch = (pen, width, height) => {
  pen.save();
  // The origin moves to the middle before the scaling, so the glow is flattened around its own
  // centre. The star comes after restore and keeps its true proportions.
  pen.translate(width / 2, height / 2);
  pen.scale(1, height / width);
  glow(pen, 0, 0, width / 2, "#fff3b8", 1);
  pen.restore();
  flat(pen, star(width / 2, height / 2, Math.min(width, height) * 0.42, 3, 4), "#ffffff");
};

/** The plate under a row of numbers, which fades out to the right. */
const rowPlate =
  (color: string): Sketch =>
  (pen, width, height) =>
    flat(pen, rounded(0, 0, width, height, 6), linear(pen, [0, 0, width, 0], clear(color, 0.5), clear(color, 0.1)));

/** A lamp that tells how busy a server is. */
const lamp = (color: string): Drawing =>
  sized(32, 32, (pen, width, height) => {
    // Radius and highlight are plain numbers for a picture of 32 by 32; only the centre follows
    // the size.
    solid(pen, disc(width / 2, height / 2, 12), color, { line: 3, lineColor: darker(color, 0.55), depth: 4 });
    flat(pen, disc(width / 2 - 4, height / 2 - 5, 4, 2.6, -30), "rgba(255,255,255,.75)");
  });

/**
 * Draws one glyph on a square picture. The tint is an index into tints, and the first one is used
 * when none is given.
 */
const small = (thing: keyof typeof glyphs, size: number, tint = 0): Drawing =>
  sized(size, size, sign(thing, tints[tint]));

/** Single pictures that screens and code ask for by name. */
export const signDrawings: Record<string, Drawing> = {
  ...Object.fromEntries(
    [
      ["1st", "2nd", "3rd", "4th"],
      ["first", "second", "third"],
      ["di1", "di2", "di3"],
    ].flatMap(names => names.map((name, place) => [name, sized(64, 64, medal(place + 1))])),
  ),
  "4th1": sized(64, 64, medal(4)),
  ...Object.fromEntries(Object.entries(jobs).map(([name, sketch]) => [name, sized(48, 48, sketch)])),
  ...Object.fromEntries(
    [
      ["tank", "img_tan"],
      ["zhanshi", "img_zhan"],
      ["fashi", "img_fa"],
      ["fuzhu", "img_fu"],
      ["cike", "img_zhan"],
    ].map(([name, job]) => [name, sized(48, 48, jobs[job])]),
  ),
  ...classDrawings,
  ...Object.fromEntries(
    ["lv", "lan", "zi", "cheng", "hong"].map((word, id) => [`${word}se`, sized(560, 96, tipHead(id))]),
  ),
  ...Object.fromEntries(
    ["lv", "lan", "zi", "cheng", "hong"].map((word, id) => [`${word}biao`, sized(46, 64, flagTag(id))]),
  ),
  img_baoshidi1: sized(35, 35, gemPlate(3, false)),
  img_baoshidi2: sized(35, 35, gemPlate(4, false)),
  img_baoshidi3: sized(35, 35, gemPlate(3, true)),
  img_baoshidi4: sized(35, 35, gemPlate(4, true)),
  img_mingkedi1: sized(32, 32, gemPlate(4, true)),
  img_mingkedi2: sized(32, 32, gemPlate(-1, true)),
  img_mingkedi3: sized(32, 32, gemPlate(3, true)),
  img_mingkedi4: sized(32, 32, gemPlate(2, true)),
  ...chests,
  hongbao: small("packet", 200),
  hongbao1: small("packet", 200),
  hongbao2: small("packet", 200),
  s_hongbao1: small("packet", 64),
  s_hongbao2: small("packet", 64),
  suipian: sized(32, 32, fragment),
  yinghun: small("soul", 32, 3),
  art_lock: sized(24, 28, (pen, width, height) =>
    placed(pen, 0, 2, Math.min(width, height) / 100, 0, () => lockSign(pen)),
  ),
  gongxun: small("medal", 44),
  shengjidan: small("pill", 44, 4),
  jianshi: small("book", 44, 1),
  img_yuanbao: small("ingot", 44),
  wuqi: small("sword", 60),
  yifu: small("armour", 60),
  xiezi: small("boots", 60),
  toukui: small("helmet", 60),
  yidu: small("letter", 80, 1),
  weidu: small("letter", 80, 0),
  sbtn_qm: sized(64, 64, dice),
  finger: sized(96, 96, finger),
  img_finger: sized(96, 96, finger),
  img_guangquan: sized(140, 140, lightRing),
  touying: sized(120, 44, shadow),
  yingzi: sized(120, 44, shadow),
  // stretched with borders of 15 pixels
  img_heidi: sized(40, 40, plain("#000000")),
  zhezhao1: sized(40, 40, plain("rgba(24,12,24,.68)")),
  zhezhao: sized(16, 16, plain("#ffffff")),
  img_xtpz: sized(400, 36, passingPlate),
  xtpzdi: sized(670, 60, passingPlate),
  qietu: sized(96, 160, nightfall),
  // the usual speed and the fast one
  "2times": sized(72, 48, speed(1)),
  "4times": sized(72, 48, speed(2)),
  img_vip: sized(84, 40, vip("VIP", "#f5a42c")),
  img_svip: sized(104, 40, vip("SVIP", "#f0552f")),
  vip: sized(84, 40, vip("VIP", "#f5a42c")),
  svip: sized(104, 40, vip("SVIP", "#f0552f")),
  gameicon: sized(256, 256, sign("noodles", tints[0])),
  img_jindudi: sized(560, 34, loadFrame),
  jiazaitiao: sized(539, 20, loadBar),
  img_jindduguang: sized(70, 46, loadGlow),
  tongjidi: sized(240, 34, rowPlate("#b98d58")),
  tongjidi1: sized(240, 34, rowPlate("#ff9d2e")),
  upjiantou1: sized(26, 28, arrow("#7afb1e", true)),
  jt_up2: sized(26, 28, arrow("#0a85e8", true)),
  art_fu1: lamp("#5fd05a"),
  art_fu2: lamp("#ffa630"),
  art_fu3: lamp("#a8a29e"),
  art_fu4: lamp("#c33b2e"),
};

/**
 * Works in units of 100; the caller scales it by the shorter side and moves it down by 2, so that
 * 24 units of lock sit in the middle of 28. As a function declaration it can stand below the table
 * that uses it.
 */
function lockSign(pen: Pen): void {
  // The shackle is stroked twice along one path, 22 wide and then 11, which leaves a dark edge of
  // 5.5 on both sides of the metal.
  scratch(pen, svg("M30 50 L30 34 Q30 14 50 14 Q70 14 70 34 L70 50"), 22, "#493333");
  scratch(pen, svg("M30 50 L30 34 Q30 14 50 14 Q70 14 70 34 L70 50"), 11, "#dfe6f2");
  // The body comes last and starts at 46, so it covers the ends of the shackle, which stop at 50.
  solid(pen, rounded(14, 46, 72, 52, 12), inks.gold, { line: 6, depth: 6 });
}
