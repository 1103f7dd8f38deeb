/*
 * Makes the small signs and bars of the interface as sketches looked up by name, without sizes of
 * their own. Most signs are drawn in a square of 100 that a wrapper scales and centers, while
 * bars, rays, chevrons and the count badge work with the real width and height. Some makers take
 * colors or a glyph and return a sketch, so one shape serves several names. Names with a "$" hold
 * the moving part that belongs to the plain name, such as the filling of a bar.
 */
import {
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  moved,
  type Pen,
  placed,
  polygon,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { inks, type Tint, tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import type { Sketch } from "./Sketch";

/** A thing of the bag as a small sign. */
export const sign =
  (name: GlyphName, tint: Tint = tints[0]): Sketch =>
  (pen, width, height) => {
    // Leaves a margin of 4 percent on each side of the shorter way. A picture of 50 by 50 gives a
    // size of 46, an offset of 2 and a scale of 0.46.
    const size = Math.min(width, height) * 0.92;
    placed(pen, (width - size) / 2, (height - size) / 2, size / 100, 0, () => glyphs[name](pen, tint));
  };

/** Draws for a square of 100, fitted into the picture. */
export const inSquare =
  (draw: (pen: Pen) => void): Sketch =>
  (pen, width, height) => {
    // The shorter side decides and the rest stays empty: in 20 by 40 the square is 20 wide, starts
    // at 0, 10 and is drawn at a scale of 0.2.
    const size = Math.min(width, height);
    placed(pen, (width - size) / 2, (height - size) / 2, size / 100, 0, () => draw(pen));
  };

/** Two looks, one below the other: off and on. */
const twoLooks =
  (off: (pen: Pen) => void, on: (pen: Pen) => void): Sketch =>
  (pen, width, height) => {
    inSquare(off)(pen, width, height / 2);
    // This shift is not taken back here, so anything drawn on the same pen afterwards would start
    // from the lower half. The first look must come before it.
    pen.translate(0, height / 2);
    inSquare(on)(pen, width, height / 2);
  };

const checkBox = (pen: Pen): void => {
  // The same box 4 lower, in pale white, shows only as a light rim below the brown one.
  flat(pen, rounded(8, 12, 84, 84, 20), "rgba(255,255,255,.7)");
  flat(pen, rounded(8, 8, 84, 84, 20), "#8a5f3c");
  flat(pen, rounded(14, 14, 72, 72, 15), downwards(pen, 14, 86, "#ead8b6", "#fff8e8"));
};

const tick = (pen: Pen): void => {
  const path = svg("M24 50 L44 70 L82 20");
  // Three strokes along one path: 27 under 16 leaves a dark edge of 5.5 on each side, and the thin
  // last one is moved up and left as a gleam.
  scratch(pen, path, 27, "#2f6829");
  scratch(pen, path, 16, "#7ed058");
  scratch(pen, moved(path, -1, -3), 4, "rgba(240,255,200,.85)");
};

const radio = (pen: Pen): void => {
  flat(pen, disc(50, 53, 43), "rgba(255,255,255,.7)");
  flat(pen, disc(50, 50, 43), "#8a5f3c");
  flat(pen, disc(50, 50, 36), downwards(pen, 14, 86, "#ead8b6", "#fff8e8"));
};

export const arrow = (color: string, up: boolean): Sketch =>
  inSquare(pen => {
    const path = svg("M50 6 L92 50 L68 50 L68 92 L32 92 L32 50 L8 50 Z");
    if (!up) {
      // Turns the arrow over within its square: y becomes 100 - y, so the tip goes from 6 to 94.
      // Without the shift the mirrored arrow would land above the square.
      pen.translate(0, 100);
      pen.scale(1, -1);
    }
    solid(pen, path, [lighter(color, 0.45), color], { line: 8, lineColor: darker(color, 0.55), depth: 7 });
  });

const starSign = (color: string, edge: string): Sketch =>
  inSquare(pen => {
    const body = star(50, 54, 45, 22);
    // Half of this stroke stays visible as an edge of 8, because the body covers the rest. The
    // body therefore has no line of its own.
    scratch(pen, body, 16, edge);
    solid(pen, body, [lighter(color, 0.55), color], { line: 0, depth: 7, shade: 0.25 });
    flat(pen, polygon(50, 14, 50, 54, 34, 40), "rgba(255,255,255,.5)");
  });

const moon: Sketch = inSquare(pen => {
  const body = svg("M62 6 Q24 14 24 50 Q26 88 66 94 Q30 104 12 74 Q0 40 22 18 Q40 2 62 6 Z");
  // The crescent is open to the right and its tips end at 66, so it is moved by 14 to make room on
  // the left for its line. The star then sits in the opening.
  const whole = moved(body, 14, 0);
  solid(pen, whole, ["#fff6c8", "#f7b73f"], { line: 7, lineColor: "#8b4a1c", depth: 6 });
  flat(pen, star(72, 36, 13, 4, 4), "#fff6c8");
});

/** A text stands close behind it. */
const point = (color: string): Sketch =>
  inSquare(pen => solid(pen, polygon(42, 10, 82, 50, 42, 90, 2, 50), color, { line: 0, depth: 14, light: 0.6 }));

const redDot: Sketch = inSquare(pen => {
  raised(pen, 4, 5, 0.4, () => flat(pen, disc(50, 48, 44), "#fff3dc"));
  // A radius of 36 on a disc of 44 leaves a pale rim of 8. The gradient starts up and to the left
  // of the middle, on the same side as the gleam.
  flat(pen, disc(50, 48, 36), radial(pen, 38, 34, 58, "#ff8a6a", "#e8332a", "#c01d1f"));
  flat(pen, disc(38, 32, 13, 8, -30), "rgba(255,255,255,.7)");
});

const redCount: Sketch = (pen, width, height) => {
  // Uses the full width instead of a square, so the badge can stretch into a pill. It draws only
  // the ground, without a number.
  raised(pen, 1, 2, 0.4, () => flat(pen, rounded(1, 1, width - 2, height - 3, height / 2), "#fff3dc"));
  flat(pen, rounded(3.5, 3.5, width - 7, height - 8, height / 2), downwards(pen, 3, height - 4, "#ff6a50", "#d02a24"));
};

const lock: Sketch = inSquare(pen => {
  const shackle = svg("M30 46 L30 30 Q30 10 50 10 Q70 10 70 30 L70 46");
  scratch(pen, shackle, 21, "#493333");
  scratch(pen, shackle, 11, "#cdd6e6");
  // The body starts at 42 and the shackle ends at 46, so it has to come second to hide the open
  // ends.
  solid(pen, rounded(16, 42, 68, 52, 12), ["#ffdf85", "#e8962f"], { line: 5, depth: 6 });
  flat(pen, disc(50, 62, 8), "#5a3020");
  flat(pen, svg("M46 62 L54 62 L57 80 L43 80 Z"), "#5a3020");
});

const rays: Sketch = (pen, width, height) => {
  const [x, y, far] = [width / 2, height / 2, width / 2];
  for (let ray = 0; ray < 16; ray++) {
    // One step is 22.5 degrees. Even rays reach 0.28 of a step to each side, odd ones 0.18, so ray
    // 1 spans 0.82 to 1.18 steps: broad long rays alternate with narrow shorter ones.
    const [from, to] = [ray - 0.28 + (ray % 2) * 0.1, ray + 0.28 - (ray % 2) * 0.1].map(at => (at * Math.PI) / 8);
    const length = ray % 2 ? far * 0.82 : far;
    // Fades to nothing exactly at the length of the ray, which hides the straight outer edge of
    // the triangle.
    pen.fillStyle = radial(pen, x, y, length, "rgba(255,243,180,.85)", "rgba(255,221,120,.4)", "rgba(255,200,90,0)");
    pen.fill(
      polygon(
        x,
        y,
        x + Math.cos(from) * length,
        y + Math.sin(from) * length,
        x + Math.cos(to) * length,
        y + Math.sin(to) * length,
      ),
    );
  }
  // Comes last to cover the point where all the rays meet.
  glow(pen, x, y, far * 0.62, "#fff2b0", 0.9);
};

const chevron =
  (color: string, edge: string): Sketch =>
  (pen, width, height) => {
    const path = svg(`M6 6 L${width / 2} ${height - 7} L${width - 6} 6`);
    scratch(pen, path, 9, edge);
    scratch(pen, path, 5, color);
  };

/** The arrow stands in the lower half, below the list over whose edge the picture reaches. */
const more: Sketch = (pen, width) => {
  // Two flat arrows, 7 apart, at fixed heights: the first runs from 16 to 22, the second from 23
  // to 29. Only the width adapts to the picture.
  for (const y of [18, 25]) {
    const path = svg(`M7 ${y - 2} L${width / 2} ${y + 4} L${width - 7} ${y - 2}`);
    scratch(pen, path, 6, "#8a4a1c");
    scratch(pen, path, 3, "#ffd778");
  }
};

const sex = (color: string, path: string): Sketch =>
  inSquare(pen => {
    solid(pen, disc(50, 50, 43), color, { line: 5, lineColor: darker(color, 0.5), depth: 7 });
    scratch(pen, svg(path), 10, "#fff");
  });

const clock: Sketch = inSquare(pen => {
  solid(pen, disc(50, 50, 42), inks.gold, { line: 6, depth: 6 });
  solid(pen, disc(50, 50, 31), "#fff8e6", { line: 0, depth: 5 });
  // One bent stroke makes both hands, with the bend near the middle of the dial.
  scratch(pen, svg("M50 30 L50 52 L64 60"), 8, "#8a3f22");
});

const power: Sketch = inSquare(pen => {
  placed(pen, 0, 0, 1, 0, () => glyphs.dagger(pen, tints[0]));
  // Drawn over the dagger at about half its size, covering 26 to 74 across and 30 to 78 down.
  placed(pen, 26, 30, 0.48, 0, () => glyphs.flame(pen, tints[0]));
});

// ---- bars

const barColors: Record<string, [string, string, string]> = {
  pro_green: ["#c6f07c", "#5fb441", "#39792a"],
  pro_orange: ["#ffe07a", "#f59a2c", "#b0581a"],
  pro_blue: ["#a8e2ff", "#4694e0", "#28609c"],
  pro_red: ["#ff9f82", "#e2402f", "#8e1f1c"],
  slider: ["#ffe07a", "#f59a2c", "#b0581a"],
  // damage done, healing, damage taken
  progress__tongji1: ["#ffb06a", "#e8582c", "#8e2f1c"],
  progress__tongji2: ["#c6f07c", "#5fb441", "#39792a"],
  progress__tongji3: ["#a8e2ff", "#4694e0", "#28609c"],
};

const trough: Sketch = (pen, width, height) => {
  // The body is 4 lower than the picture, which leaves room for the light rim that is moved down
  // by 2.
  const body = rounded(1, 1, width - 2, height - 4, height / 2);
  flat(pen, moved(body, 0, 2), "rgba(255,250,230,.7)");
  flat(pen, body, "#6a4331");
  inside(pen, body, () => {
    flat(pen, rounded(3, 3, width - 6, height - 8, height / 2), downwards(pen, 2, height, "#4b2d25", "#76503d"));
  });
};

const filling =
  ([top, bottom, edge]: [string, string, string]): Sketch =>
  (pen, width, height) => {
    // The same shape as the hollow of the trough, so a filling fits into it when both pictures
    // have the same size. The height must be more than 10, or nothing is left for the inner part.
    const body = rounded(3, 3, width - 6, height - 8, height / 2);
    flat(pen, body, edge);
    const inner = rounded(4, 4, width - 8, height - 10, height / 2);
    flat(pen, inner, downwards(pen, 4, height - 6, top, bottom));
    flat(pen, rounded(8, 6, width - 16, (height - 10) * 0.3, 4), "rgba(255,255,255,.5)");
  };

/**
 * Each color entry gives two sketches: "pro_red" becomes the trough, which is the same for all,
 * and "pro_red$bar" the filling in its three colors.
 */
const barSketches = Object.fromEntries(
  Object.entries(barColors).flatMap(([name, colors]) => [
    [name, trough],
    [`${name}$bar`, filling(colors)],
  ]),
);
/** A bar over another one shows that one's trough. */
const barOver: Record<string, Sketch> = { pro_over: () => {}, pro_over$bar: filling(barColors.pro_blue) };

const knob: Sketch = inSquare(pen => {
  raised(pen, 5, 7, 0.4, () => flat(pen, disc(50, 47, 42), "#8b4a1c"));
  flat(pen, disc(50, 47, 36), downwards(pen, 12, 84, "#fffbe6", "#ffd066", "#ee9434"));
  flat(pen, disc(50, 47, 16), "#c0601f");
  flat(pen, disc(50, 49, 12), "#ffe9a8");
});

/** Small signs: ticks, stars, arrows, dots, coins, and bars. */
export const markSketches: Record<string, Sketch> = {
  check: twoLooks(checkBox, pen => {
    // The second look stands on its own in the lower half, so the box has to be drawn again below
    // the tick.
    checkBox(pen);
    tick(pen);
  }),
  radio: twoLooks(radio, pen => {
    radio(pen);
    solid(pen, disc(50, 50, 21), ["#ffd36c", "#ec7c26"], { line: 4, lineColor: "#a34918", depth: 5 });
  }),
  img_tongji1: sign("sword", tints[0]),
  img_tongji2: sign("heart", tints[6]),
  img_tongji3: sign("shield", tints[1]),
  img_tip: redDot,
  img_tip_count: redCount,
  upjiantou: arrow("#58b94a", true),
  downjiantou: arrow("#e2463a", false),
  img_drop: chevron("#fff1c8", "#8a5a38"),
  img_more: more,
  img_lock: lock,
  img_gou: inSquare(tick),
  img_star: starSign("#ffb42c", "#8f4a16"),
  img_star1: starSign("#f4513c", "#74180f"),
  img_star2: starSign("#b365f0", "#4e1f86"),
  img_star0: inSquare(pen => flat(pen, star(50, 54, 47, 23), "rgba(90,60,50,.35)")),
  img_moon: moon,
  img_biaoji1: point("#f5a531"),
  img_biaoji: point("#a39a93"),
  img_biaoji8787: point("#878787"),
  img_zhanli: power,
  img_clock: clock,
  mark_male1: sex("#57a4ec", "M42 60 a14 14 0 1 0 1 0 M52 48 L70 28 M56 26 L72 26 L72 42"),
  mark_female1: sex("#f283ac", "M50 22 a15 15 0 1 0 1 0 M50 54 L50 78 M38 66 L62 66"),
  img_rays: rays,
  jinbi: sign("coin"),
  yuanbao: sign("ingot"),
  xianyu: sign("jade"),
  tili: sign("lightning"),
  hunpo: sign("soul", tints[3]),
  rongyu: sign("medal"),
  icon_banggong: sign("flag", tints[1]),
  scroll: (pen, width, height) => {
    flat(pen, rounded(1, 0, width - 2, height, width / 2), "rgba(120,75,45,.75)");
    flat(pen, rounded(3, 3, 2, height - 6, 1), "rgba(255,235,190,.6)");
  },
  ...barSketches,
  ...barOver,
  slider$knob: knob,
};
