import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  linear,
  polygon,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { viewFor } from "./scenery";

type Colors = readonly [top: string, bottom: string];

/** The dark plate under the bars over a fighter's head. */
const barPlate: Sketch = (pen, width, height) => {
  flat(pen, rounded(0, 0, width, height, 6), "rgba(30,14,22,.85)");
  scratch(pen, rounded(1, 1, width - 2, height - 2, 5), 1.4, "rgba(255,226,170,.7)");
};

/** What a thin bar is filled with. */
const thinFill =
  ([top, bottom]: Colors): Sketch =>
  (pen, width, height) => {
    flat(pen, rounded(0, 0, width, height, 3), downwards(pen, 0, height, top, bottom));
    flat(pen, rounded(1, 1, width - 2, height * 0.35, 2), "rgba(255,255,255,.45)");
  };

const nothing: Sketch = () => {};

/** Bars without a trough of their own, by name and colours. */
const thinBars = Object.fromEntries(
  Object.entries({
    pro_xue: ["#b6f56a", "#3fae32"],
    pro_xue_shi: ["#ffb08a", "#d8321f"],
    pro_dun: ["#ffffff", "#c8d6ea"],
    pro_xsdun: ["#e6c4ff", "#a05ae0"],
    pro_nuqi: ["#fff2a0", "#f0a020"],
  } satisfies Record<string, Colors>).flatMap(([name, colors]) => [
    [name, nothing],
    [`${name}$bar`, thinFill(colors)],
  ]),
);

/** A plate that fades out at one end; the other lies at the edge of the screen. */
const banner =
  (color: string, right: boolean): Sketch =>
  (pen, width, height) => {
    const [from, to] = right ? [width, 0] : [0, width];
    const shape = right
      ? polygon(width, 0, 30, 0, 0, height, width, height)
      : polygon(0, 0, width - 30, 0, width, height, 0, height);
    flat(pen, shape, linear(pen, [from, 0, to, 0], clear(color, 0.95), clear(color, 0.85), clear(color, 0)));
    for (const y of [2, height - 2])
      flat(pen, rounded(0, y - 1.5, width, 3, 1), linear(pen, [from, 0, to, 0], "#ffe29a", clear("#ffe29a", 0)));
  };

/** A speech bubble. The speaker is at the lower left; the borders of its picture keep the tip as it is. */
const bubble: Sketch = (pen, width, height) => {
  const [foot, edge] = [height - 18, 12];
  const shape = svg(
    `M${edge} 2 H${width - edge} Q${width - 2} 2 ${width - 2} ${edge} V${foot - 10} Q${width - 2} ${foot} ${width - edge} ${foot} H36 L24 ${height - 4} L20 ${foot} H${edge} Q2 ${foot} 2 ${foot - 10} V${edge} Q2 2 ${edge} 2 Z`,
  );
  solid(pen, shape, ["#fffdf2", "#ffeecb"], { line: 3, lineColor: "#7a4a2a", depth: 0 });
};

/** A dark ribbon with soft ends, under the round counter. */
const darkRibbon: Sketch = (pen, width, height) =>
  flat(
    pen,
    rounded(0, 0, width, height, height / 2),
    linear(pen, [0, 0, width, 0], clear("#2a1220", 0), "rgba(42,18,32,.85)", clear("#2a1220", 0)),
  );

/** The sign between the two sides. */
const versus: Sketch = (pen, width, height) => {
  glow(pen, width / 2, height / 2, height * 0.6, "#ffb03a", 0.7);
  const color = downwards(pen, 8, height - 8, "#fffbe0", "#ffc23f", "#f0622a");
  raised(pen, 2, 4, 0.5, () =>
    letter(pen, "VS", width / 2, height / 2, height * 0.72, { color, outline: "#7a1f10", outlineWidth: 6 }),
  );
};

const pip: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  solid(pen, star(x, y, x - 1, x * 0.5, 4), ["#fff6b0", "#ff9a2a"], { line: 1.5, lineColor: "#7a3010", depth: 0 });
};

/** A warrior's view of the land, for the time of loading. */
const loadingView = (number: number): Drawing => {
  const { width, height, sketch } = viewFor(`loading ${number}`);
  return sized(width, height, pen => {
    sketch(pen, width, height);
    pen.fillStyle = downwards(pen, 0, height, "rgba(20,8,30,.35)", "rgba(20,8,30,0)", "rgba(20,8,30,.75)");
    pen.fillRect(0, 0, width, height);
  });
};

/** A badge for battles in which both sides have the same strength. */
const balance: Sketch = (pen, width, height) => {
  solid(pen, rounded(2, 2, width - 4, height - 6, 12), ["#9bccf6", "#3766b4"], {
    line: 3,
    lineColor: darker("#3766b4", 0.5),
    depth: 3,
  });
  letter(pen, "天平模式", width / 2, height / 2 - 2, height * 0.5, { outline: "#234a86", outlineWidth: 3 });
};

/** A round pedestal of light on which a relic floats. */
const pedestal: Sketch = (pen, width, height) => {
  flat(pen, disc(width / 2, height / 2, width / 2 - 2, height / 2 - 2), "rgba(30,14,40,.45)");
  scratch(pen, disc(width / 2, height / 2, width / 2 - 4, height / 2 - 4), 2, "rgba(255,220,140,.8)");
};

/** What the battle screen is made of besides the kit. */
export const battleSketches: Record<string, Sketch> = {
  ...thinBars,
  jindudi_blood1: barPlate,
  jindudi_blood2: barPlate,
  di_jineng_zuo: banner("#8a2a1c", false),
  di_jineng_you: banner("#26408a", true),
  di_huihe: darkRibbon,
  img_vs: versus,
  img_nengliang: pip,
  img_tianping: balance,
  di_fabao: pedestal,
  bubble1: bubble,
};

/** Pictures that cover the screen while a battle loads. */
export const battleViews: Record<string, Drawing> = Object.fromEntries(
  [1, 2, 3, 4].map(number => [`img_jiazairenwu${number}`, loadingView(number)]),
);
