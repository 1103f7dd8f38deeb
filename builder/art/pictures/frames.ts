/*
 * Paints the plates, bars, ribbons and tabs that lie behind texts and buttons. Each Sketch
 * receives a pen and a size and works out its shapes from them, mostly as nested rounded plates
 * painted from the outside in, so that what remains visible of a larger one becomes a border. Many
 * plates end several units above the lower edge, which leaves room for the raised look. `row` and
 * `bubble` are called with a flag and return the Sketch for that state. The tab pictures hold two
 * states at once, one above the other. The record at the end gives the sketches their names.
 */
import {
  apart,
  clear,
  disc,
  downwards,
  flat,
  inside,
  linear,
  mirrored,
  moved,
  type Pen,
  polygon,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { grounds } from "../palette";
import type { Sketch } from "./Sketch";

/**
 * Ordered from the light to the outline; frame, corner pieces, bars and knots share these tones
 * and change together.
 */
const gold = { bright: "#fff0b0", light: "#ffdc86", main: "#e9ab4c", deep: "#b26a2a", edge: "#6d3a1d" };

/** Parchment that keeps its colours when the middle is stretched. */
const sheet = (pen: Pen, top: number, bottom: number) =>
  downwards(pen, top, bottom, grounds.light, grounds.light, grounds.main, grounds.deep, grounds.deep);

/** Draws the same thing in all four corners. */
function corners(pen: Pen, width: number, height: number, draw: () => void): void {
  for (const [x, y] of [
    [1, 1],
    [-1, 1],
    [1, -1],
    [-1, -1],
  ])
    apart(pen, () => {
      // The origin moves to the far edge before the axis is flipped, so `draw` thinks only of the
      // top left corner: at a width of 200, its x of 10 lands on 190. `apart` has to undo this
      // before the next corner, or the flips would add up.
      pen.translate(x > 0 ? 0 : width, y > 0 ? 0 : height);
      pen.scale(x, y);
      draw();
    });
}

/** A bevelled golden frame from its outer edge inwards. */
function goldFrame(pen: Pen, x: number, y: number, width: number, height: number, radius: number, thick: number): void {
  // Radius and sides shrink together, so the bands keep their breadth round the corners: radius 24
  // at inset 11 becomes 13. The floor of 2 keeps a deep inset from asking for a negative radius.
  const ring = (inset: number) =>
    rounded(x + inset, y + inset, width - inset * 2, height - inset * 2, Math.max(2, radius - inset));
  flat(pen, ring(0), gold.edge);
  flat(pen, ring(2), downwards(pen, y, y + height, gold.bright, gold.light, gold.main, gold.main, gold.deep));
  scratch(pen, ring(3.2), 1.6, clear("#fffbe0", 0.75));
  flat(pen, ring(thick - 1), clear(gold.edge, 0.85));
}

/** Golden clouds that hold a dialog's corners. */
function cornerPiece(pen: Pen): void {
  // Given for the top left corner and about 50 units long each way; `corners` mirrors it for the
  // others.
  const plate = svg(
    "M4 22 Q4 4 22 4 L46 4 Q50 12 42 15 Q35 17 32 13 Q34 24 24 24 Q24 34 13 32 Q17 35 15 42 Q12 50 4 46 Z",
  );
  raised(pen, 1.5, 3, 0.35, () => flat(pen, plate, gold.edge));
  solid(pen, plate, [gold.bright, gold.main], { line: 1.6, lineColor: gold.edge, depth: 2, shade: 0.16, light: 0.7 });
  scratch(pen, svg("M10 20 Q10 10 20 10 L33 10 M10 20 L10 33"), 1.6, clear(gold.deep, 0.8));
  solid(pen, disc(17.5, 17.5, 4.6), ["#ff8a66", "#c02f24"], { line: 1.6, lineColor: gold.edge, depth: 1.4 });
}

const dialog: Sketch = (pen, width, height) => {
  raised(pen, 3, 5, 0.55, () => flat(pen, rounded(4, 3, width - 8, height - 10, 24), gold.edge));
  goldFrame(pen, 3, 2, width - 6, height - 8, 24, 12);
  // These numbers are the frame's innermost ring: 3 + 11, 2 + 11 and 24 - 11. Whoever changes the
  // frame's place or its thickness of 12 has to change the page as well.
  const page = rounded(14, 13, width - 28, height - 30, 13);
  flat(pen, page, sheet(pen, 13, height - 17));
  inside(pen, page, () => {
    // The stroke below covers 10.5 to 13.5 and the page begins at 14, so the clip hides the stroke
    // and lets only its blurred shadow fall inwards. The shadow settings rely on `inside` to be
    // put back.
    pen.shadowColor = "rgba(120,70,20,.5)";
    pen.shadowBlur = 9;
    scratch(pen, rounded(12, 11, width - 24, height - 26, 15), 3, gold.deep);
  });
  const notch = 12;
  const [left, top, right, bottom] = [22, 21, width - 22, height - 25];
  // Twelve points, clockwise from the upper left. Each corner is cut by a square step of 12, which
  // keeps the line away from the corner pieces.
  const line = polygon(
    ...[left + notch, top, right - notch, top, right - notch, top + notch, right, top + notch],
    ...[right, bottom - notch, right - notch, bottom - notch, right - notch, bottom, left + notch, bottom],
    ...[left + notch, bottom - notch, left, bottom - notch, left, top + notch, left + notch, top + notch],
  );
  scratch(pen, line, 1.6, clear("#cf9b54", 0.6));
  apart(pen, () => {
    pen.translate(0, -1);
    // The height is 4 less because the frame itself ends 6 above the lower edge; with the full
    // height the lower pieces would hang too low.
    corners(pen, width, height - 4, () => cornerPiece(pen));
  });
};

const panel: Sketch = (pen, width, height) => {
  raised(pen, 2, 4, 0.35, () => flat(pen, rounded(3, 2, width - 6, height - 7, 16), "#a06a38"));
  // Radii fall as the inset grows, 16, 14, 11 and 10 at insets 3, 5, 8 and 9, so the borders run
  // evenly round the corners. A new inset needs its radius changed by the same amount.
  flat(pen, rounded(3, 2, width - 6, height - 7, 16), "#a87240");
  flat(pen, rounded(5, 4, width - 10, height - 11, 14), downwards(pen, 0, height, "#fff3c9", "#f0cb88"));
  flat(pen, rounded(8, 7, width - 16, height - 17, 11), "#d5a765");
  flat(pen, rounded(9, 8, width - 18, height - 19, 10), sheet(pen, 8, height - 11));
  scratch(pen, rounded(13, 12, width - 26, height - 27, 7), 1.2, clear("#cf9b54", 0.4));
};

const tray: Sketch = (pen, width, height) => {
  const body = rounded(1, 1, width - 2, height - 3, 14);
  // The same shape 2 lower, painted first: the tray covers all but a pale lip under its bottom
  // edge, and that lip makes it look sunk.
  flat(pen, moved(body, 0, 2), "rgba(255,255,255,.75)");
  flat(pen, body, grounds.tray);
  inside(pen, body, () => {
    // As in the dialog, the stroke itself lies outside the clip and only its shadow enters. The
    // offset of 3 pushes that shadow down, so it is strongest under the upper edge.
    pen.shadowColor = "rgba(110,65,30,.6)";
    pen.shadowBlur = 8;
    pen.shadowOffsetY = 3;
    scratch(pen, rounded(-1, -1, width + 2, height + 2, 15), 4, "#a9875c");
  });
  scratch(pen, rounded(1.5, 1.5, width - 3, height - 4, 13.5), 1.4, clear("#a07a4c", 0.75));
};

/**
 * The flag changes colours and leaves the measures alone, so a row doesn't move when it is chosen.
 */
const row =
  (on: boolean): Sketch =>
  (pen, width, height) => {
    const [edge, shine] = on ? ["#d9791f", "#ffd76e"] : ["#c39a66", "#fffdf2"];
    raised(pen, 2, 3, 0.28, () => flat(pen, rounded(2, 2, width - 4, height - 7, 14), edge));
    flat(pen, rounded(2, 2, width - 4, height - 7, 14), edge);
    flat(pen, rounded(4, 4, width - 8, height - 11, 12), shine);
    const face = on
      ? downwards(pen, 6, height - 9, "#fff6cf", "#fff0be", grounds.chosen)
      : downwards(pen, 6, height - 9, grounds.light, grounds.main, grounds.deep);
    flat(pen, rounded(6, 6, width - 12, height - 15, 10), face);
    // The plate reaches from 2 to height - 5. Mirroring within height - 3 puts the lower marks at
    // height - 14, so they are 9 from the edge, just as the upper ones are.
    corners(pen, width, height - 3, () => scratch(pen, svg("M11 21 L11 11 L21 11"), 1.6, clear(edge, 0.5)));
  };

const tip: Sketch = (pen, width, height) => {
  raised(pen, 2, 4, 0.5, () => flat(pen, rounded(3, 2, width - 6, height - 7, 16), "#2b1712"));
  flat(pen, rounded(3, 2, width - 6, height - 7, 16), "#2b1712");
  // This golden layer stays visible as a ring 3 wide, since the next plate is inset from 5 to 8.
  flat(pen, rounded(5, 4, width - 10, height - 11, 14), downwards(pen, 0, height, "#ffe6a0", "#d59443", "#a9652c"));
  flat(pen, rounded(8, 7, width - 16, height - 17, 11), "#3a211a");
  flat(pen, rounded(9, 8, width - 18, height - 19, 10), downwards(pen, 8, height, "#5d4036", "#4c322b", "#3f2823"));
  corners(pen, width, height - 3, () => scratch(pen, svg("M14 26 L14 14 L26 14"), 1.6, clear("#e0b06a", 0.7)));
};

/**
 * Half transparent, so what lies behind is dimmed and not hidden.
 */
const shade: Sketch = (pen, width, height) => flat(pen, rounded(0, 0, width, height, 14), "rgba(38,22,32,.62)");

const band: Sketch = (pen, width, height) => {
  const dark = "#26161f";
  // Dark in the middle and gone at the upper and lower edge, so the band has no visible border
  // there.
  pen.fillStyle = linear(pen, [0, 0, 0, height], clear(dark, 0), clear(dark, 0.68), clear(dark, 0.68), clear(dark, 0));
  pen.fillRect(0, 0, width, height);
};

const input: Sketch = (pen, width, height) => {
  const body = rounded(1, 1, width - 2, height - 3, 12);
  flat(pen, moved(body, 0, 2), "rgba(255,255,255,.8)");
  flat(pen, body, "#b18a5c");
  flat(pen, rounded(3, 3, width - 6, height - 7, 10), downwards(pen, 3, height, "#efe0c2", "#fdf6e6", "#fffbef"));
  // A faint line under the upper edge, 12 short of either side to keep clear of the rounding; with
  // the face darker at the top it makes the field look hollow.
  scratch(pen, svg(`M12 5.5 L${width - 12} 5.5`), 2, "rgba(120,75,35,.18)");
};

/** What somebody says; the tip points at his portrait beside it. */
const bubble =
  (right: boolean): Sketch =>
  (pen, width, height) => {
    // Drawn for the left side. Its root at 16 reaches 5 into the body, which begins at 11, so no
    // gap can open between them.
    const tail = svg("M16 13 Q10 19 3 20 Q9 27 16 29 Z");
    // The body leaves 11 free on the side of the tail and 3 on the other, and is equally wide both
    // ways.
    const body = rounded(right ? 3 : 11, 3, width - 14, height - 8, 16);
    const both = [body, right ? mirrored(tail, width / 2) : tail];
    raised(pen, 2, 3, 0.3, () => {
      // Both outlines are stroked before either part is filled. The fills then cover the line
      // where tail and body meet, and the two read as one shape.
      for (const part of both) scratch(pen, part, 4, "#8a5a38");
    });
    for (const part of both) flat(pen, part, "#fffaec");
    inside(pen, body, () => scratch(pen, rounded(right ? 5 : 13, 5, width - 18, height - 12, 14), 2, "#f2dcb2"));
  };

/** Cloth of a ribbon between two heights. */
const cloth = (pen: Pen, y0: number, y1: number) => downwards(pen, y0, y1, "#f8603f", "#dd3826", "#ab1f1c");

/**
 * Takes no height: the vertical measures are fixed and reach down to 80, and only the width
 * stretches. The face runs from 46 to width - 46, so it needs more than 92.
 */
const ribbon: Sketch = (pen, width) => {
  const end = svg("M4 20 L60 20 L60 76 L4 76 L20 48 Z");
  const fold = svg("M46 70 L78 70 L78 80 Z");
  for (const part of [end, mirrored(end, width / 2)]) {
    solid(pen, part, ["#cf3323", "#8d1918"], { line: 2, lineColor: "#541310", depth: 0 });
    // The clip removes the outer half of a stroke. Of the 7 there remain 3.5 of gold, and the 3
    // painted next darkens the outermost 1.5, which leaves a golden seam of 2.
    inside(pen, part, () => scratch(pen, moved(part, 0, 0), 7, "#f3b455"));
    inside(pen, part, () => scratch(pen, moved(part, 0, 0), 3, "#541310"));
  }
  // These dark triangles join the face's lower edge to the ends behind it; the face must come
  // after them to cover their tops.
  for (const part of [fold, mirrored(fold, width / 2)]) flat(pen, part, "#4a0f10");
  const face = svg(`M46 5 Q${width / 2} 1 ${width - 46} 5 L${width - 46} 71 Q${width / 2} 67 46 71 Z`);
  raised(pen, 3, 5, 0.45, () => scratch(pen, face, 4, "#541310"));
  flat(pen, face, cloth(pen, 3, 71));
  inside(pen, face, () => {
    flat(
      pen,
      rounded(40, 0, width - 80, 26, 0),
      linear(pen, [0, 3, 0, 28], "rgba(255,225,180,.42)", "rgba(255,225,180,0)"),
    );
    scratch(pen, svg(`M40 12.5 Q${width / 2} 8.5 ${width - 40} 12.5`), 2.6, "#ffd67a");
    scratch(pen, svg(`M40 63.5 Q${width / 2} 59.5 ${width - 40} 63.5`), 2.6, "#f0aa48");
  });
  const cloud = svg("M66 38 q0 -9 9 -9 q8 0 8 7 q0 5 -5 5 q-4 0 -4 -4 M66 38 q0 9 9 9 q14 0 22 -9");
  for (const part of [cloud, mirrored(cloud, width / 2)]) scratch(pen, part, 2.6, "#ffcf72");
  // the knots that pin the cloth
  for (const x of [46, width - 46]) {
    const knot = svg(`M${x} 26 L${x + 11} 38 L${x} 50 L${x - 11} 38 Z`);
    solid(pen, knot, [gold.bright, gold.main], { line: 2, lineColor: "#541310", depth: 2 });
    solid(pen, disc(x, 38, 3.4), ["#8ff0d2", "#1f9a7c"], { line: 1, lineColor: "#541310", depth: 0 });
  }
};

const heading: Sketch = (pen, width, height) => {
  const middle = height / 2;
  const wing = svg(`M8 ${middle} L76 ${middle}`);
  const curl = svg(
    `M104 ${middle} q-2 -9 -11 -9 q-8 0 -8 7 q0 5 5 5 q4 0 4 -4 M104 ${middle} q-2 9 -11 9 q-9 0 -17 -9`,
  );
  for (const flip of [false, true]) {
    const turn = (path: ReturnType<typeof svg>) => (flip ? mirrored(path, width / 2) : path);
    // Mirroring a path does not mirror a gradient, so its ends are swapped by hand: at a width of
    // 400, 8 to 84 becomes 392 to 316. Either way the line fades towards the outside.
    const [x0, x1] = flip ? [width - 8, width - 84] : [8, 84];
    pen.strokeStyle = linear(pen, [x0, 0, x1, 0], clear("#c58a45", 0), "#c58a45");
    pen.lineWidth = 2.4;
    pen.stroke(turn(wing));
    scratch(pen, turn(curl), 2.4, "#c58a45");
    solid(pen, turn(svg(`M112 ${middle} l-6 -6 l-6 6 l6 6 z`)), "#e2574a", {
      line: 1.2,
      lineColor: "#8a3a20",
      depth: 1,
    });
  }
};

const tag: Sketch = (pen, width, height) => {
  const body = svg(`M2 3 L${width - 22} 3 L${width - 3} ${height / 2} L${width - 22} ${height - 3} L2 ${height - 3} Z`);
  solid(pen, body, ["#e8654a", "#b52c22"], { line: 1.5, lineColor: "#6f2016", depth: 2 });
  // The path is left unclosed on purpose of shape: the golden line follows top, tip and bottom,
  // and the flat left side stays without one.
  scratch(
    pen,
    svg(`M6 8 L${width - 24} 8 L${width - 11} ${height / 2} L${width - 24} ${height - 8} L6 ${height - 8}`),
    1.6,
    "#ffcd7a",
  );
};

const topBar: Sketch = (pen, width, height) => {
  flat(pen, rounded(0, 0, width, height - 8, 0), downwards(pen, 0, height, "#7c4a35", "#5d3228", "#4a2420"));
  flat(pen, rounded(0, height - 14, width, 3, 0), "rgba(255,220,150,.25)");
  // Starts one unit above the end of the wood, so no gap shows between them. The last 4 units are
  // the shadow that falls on whatever lies below the bar.
  flat(pen, rounded(0, height - 9, width, 5, 0), downwards(pen, height - 9, height - 4, gold.light, gold.deep));
  flat(
    pen,
    rounded(0, height - 4, width, 4, 0),
    downwards(pen, height - 4, height, "rgba(40,15,15,.5)", "rgba(40,15,15,0)"),
  );
};

const bottomBar: Sketch = (pen, width, height) => {
  // The first 8 units are a shadow above the bar, growing darker towards it; the wood itself
  // begins at 8.
  flat(pen, rounded(0, 0, width, 8, 0), downwards(pen, 0, 8, "rgba(40,15,15,0)", "rgba(40,15,15,.5)"));
  flat(pen, rounded(0, 8, width, height - 8, 0), downwards(pen, 8, height, "#8a5640", "#6b3d2e", "#4a2622"));
  flat(pen, rounded(0, 8, width, 6, 0), downwards(pen, 8, 14, gold.bright, gold.main, gold.deep));
  flat(pen, rounded(0, 14, width, 2, 0), "#3c1b18");
  flat(pen, rounded(0, 18, width, 1.5, 0), "rgba(255,220,150,.22)");
};

const purse: Sketch = (pen, width, height) => {
  const body = rounded(1, 1, width - 2, height - 3, height / 2);
  flat(pen, moved(body, 0, 1.5), "rgba(255,225,170,.35)");
  flat(pen, body, "rgba(44,22,30,.78)");
  // The outline is moved 2 down and stroked 4 wide, so within the clip it darkens 1 to 5 at the
  // top, while at the bottom it begins just where the body ends. Only the upper edge is shaded.
  inside(pen, body, () => scratch(pen, moved(body, 0, 2), 4, "rgba(15,5,12,.45)"));
  scratch(pen, rounded(2, 2, width - 4, height - 5, height / 2), 1.4, "rgba(214,160,90,.75)");
};

const line: Sketch = (pen, width, height) => {
  // The ends fade to the same colour without opacity. Canvas blends colour and opacity separately,
  // so fading to transparent black would leave grey ends, most of all on the white line below.
  pen.fillStyle = linear(pen, [0, 0, width, 0], clear("#c99a5c", 0), "#c99a5c", "#c99a5c", clear("#c99a5c", 0));
  pen.fillRect(0, height / 2 - 1, width, 2);
  pen.fillStyle = linear(pen, [0, 0, width, 0], clear("#ffffff", 0), "#ffffff", "#ffffff", clear("#ffffff", 0));
  pen.fillRect(0, height / 2 + 1, width, 1);
};

/** One look of a tab: lit like a candy button when it is chosen, sunk wood otherwise. */
function tabLook(pen: Pen, x: number, y: number, width: number, height: number, radii: number[], on: boolean): void {
  const [edge, top, bottom] = on ? ["#9c4217", "#ffd873", "#ef8f30"] : ["#8a6547", "#e2cca6", "#ccb084"];
  // A tab that is not chosen begins 3 lower and keeps its bottom edge, so it is shorter and seems
  // pushed back.
  const drop = on ? 0 : 3;
  flat(pen, rounded(x, y + drop, width, height - drop, radii), edge);
  // Each corner is reduced by the border of 2.5 but not below 1: 17, 17, 3, 3 becomes 14.5, 14.5,
  // 1, 1.
  const face = rounded(
    x + 2.5,
    y + drop + 2.5,
    width - 5,
    height - drop - 4,
    radii.map(radius => Math.max(1, radius - 2.5)),
  );
  flat(pen, face, downwards(pen, y, y + height, top, bottom));
  inside(pen, face, () => {
    flat(pen, rounded(x, y + drop, width, height * 0.42, 0), clear("#ffffff", on ? 0.26 : 0.14));
    scratch(pen, face, 3, clear("#fff6cf", on ? 0.8 : 0.35));
  });
}

const tabTop: Sketch = (pen, width, height) => {
  // The upper half shows the tab at rest and the lower half the chosen one. Each look ends within
  // its own half, at 60 and 120 for a height of 120, so cutting at the middle takes nothing from
  // the other.
  const half = height / 2;
  tabLook(pen, 1, 1, width - 2, half - 1, [17, 17, 3, 3], false);
  tabLook(pen, 1, half + 1, width - 2, half - 1, [17, 17, 3, 3], true);
};

const tabPill: Sketch = (pen, width, height) => {
  const half = height / 2;
  // Half of the visible height, which gives fully round ends: halves of 60 leave a pill 56 high
  // and a radius of 28.
  const radius = (half - 4) / 2;
  // Starts at -1 because `tabLook` lowers this state by 3. The pill is then seen from 2 to half -
  // 2, the same place within its half as the chosen one below.
  tabLook(pen, 1, -1, width - 2, half - 1, Array(4).fill(radius), false);
  tabLook(pen, 1, half + 2, width - 2, half - 4, Array(4).fill(radius), true);
};

const tabBottom: Sketch = (pen, width, height) => {
  const half = height / 2;
  // At rest there is no plate, just a thin line at the right edge that parts neighbours; it stops
  // 18 short of the top and bottom of its half.
  flat(pen, rounded(width - 2, 18, 1.5, half - 36, 0), "rgba(255,215,150,.25)");
  // The chosen plate lies wholly in the lower half, from half + 4 to height - 6.
  const face = rounded(6, half + 4, width - 12, half - 10, 18);
  raised(pen, 2, 5, 0.5, () => flat(pen, face, "#8b3b17"));
  flat(
    pen,
    rounded(9, half + 7, width - 18, half - 16, 15),
    downwards(pen, half, height, "#ffdb7c", "#f6a640", "#e07a26"),
  );
  flat(pen, rounded(14, half + 10, width - 28, 22, 12), "rgba(255,255,255,.28)");
};

/** Plates and frames that hold everything else. */
export const frameSketches: Record<string, Sketch> = {
  kuang_dialog: dialog,
  kuang_panel: panel,
  kuang_tray: tray,
  kuang_row: row(false),
  kuang_row_on: row(true),
  kuang_tip: tip,
  kuang_shade: shade,
  kuang_band: band,
  img_srk: input,
  duihuakuang: bubble(false),
  duihuakuang1: bubble(true),
  di_ribbon: ribbon,
  di_heading: heading,
  di_tag: tag,
  di_top: topBar,
  di_bottom: bottomBar,
  di_purse: purse,
  img_line: line,
  tab_top: tabTop,
  tab_pill: tabPill,
  tab_bottom: tabBottom,
};
