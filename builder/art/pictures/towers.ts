/*
 * Draws towers from outside and the storeys of one from inside. view sets a tower into a landscape
 * behind a golden frame, while storey and clouds make strips of the same size, 690 by 230, so that
 * one can take another's place. view and storey take their settings first and return the Sketch
 * that paints later. Saved pen states and clips are nested, so each has to be closed before the
 * next layer is painted.
 */
import {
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
  mix,
  type Pen,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { landscape } from "../landscapes/landscape";
import type { MoodName } from "../landscapes/Mood";
import { cloudBank } from "../landscapes/parts";
import { dusk, edge, lantern, roof, window } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The trial tower from inside, storey by storey, and all towers as they are seen from afar.

const thin = { ...edge, line: 2, depth: 2 };

/** A tower with its foot at x, y; each storey is narrower than the one below. */
export function tower(pen: Pen, x: number, y: number, storeys: number, scale: number, color: string): void {
  // From here to restore the units are the tower's own, with 0, 0 at its foot and up being
  // negative.
  pen.save();
  pen.translate(x, y);
  pen.scale(scale, scale);
  solid(pen, rounded(-88, -14, 176, 22, 4), ["#cdbfca", "#8f7f96"], edge);
  for (let storey = 0; storey < storeys; storey++) {
    // The whole narrowing of 74 is shared among the storeys: with 3 the widths are 124, 99.3 and
    // 74.7, with 5 they go down to 64.8. The top one thus stays wider than 50 however many there
    // are.
    const width = 124 - storey * (74 / storeys);
    // Storeys are 52 apart and a wall rises 34 above its foot, which leaves 18 for the roof
    // between two of them.
    const foot = -14 - storey * 52;
    solid(pen, rounded(-width / 2, foot - 34, width, 36, 2), ["#fbe0b4", "#c98f68"], edge);
    // Storey 0 is the ground floor and gets a third window in the middle.
    for (const side of storey ? [-1, 1] : [-1, 0, 1]) window(pen, side * width * 0.27, foot - 16, 15, 18);
    roof(pen, 0, foot - 32, width + 34, color, 26);
    for (const side of [-1, 1]) lantern(pen, side * (width / 2 + 17), foot - 31, 0.55, 0.4);
  }
  const top = -14 - storeys * 52;
  // The same line twice, 7 dark and then 3 gold, leaves an outline of 2 on each side.
  scratch(pen, svg(`M0 ${top + 4} V${top - 26}`), 7, edge.lineColor);
  scratch(pen, svg(`M0 ${top + 4} V${top - 26}`), 3, dusk.gold);
  glow(pen, 0, top - 28, 34, "#fff3b8", 0.9);
  solid(pen, disc(0, top - 28, 8), dusk.gold, thin);
  pen.restore();
}

interface Place {
  name: string;
  mood: MoodName;
  /** Of the roofs. */
  color: string;
  storeys: number;
}

/** A tower in its land behind a golden edge; texts stand at the left. */
const view =
  ({ name, mood, color, storeys }: Place): Sketch =>
  (pen, width, height) => {
    const field = rounded(4, 4, width - 8, height - 10, 20);
    raised(pen, 3, 5, 0.4, () => flat(pen, rounded(0, 0, width, height - 4, 24), "#6a3a1e"));
    flat(pen, rounded(1, 1, width - 2, height - 7, 23), downwards(pen, 0, height, "#fff6cf", "#ffcf5e", "#c27a2a"));
    inside(pen, field, () => {
      pen.save();
      // The first shift is in pixels of the picture, the second, after scale, in units of the
      // landscape. At 690 by 230 the scale is 0.92, and the frame shows the landscape from about
      // 665 to 915 of its 1625.
      pen.translate(0, -height * 0.42);
      pen.scale(width / 750, width / 750);
      pen.translate(0, -(width > 400 ? 560 : 360));
      // The name also goes into the landscape's seed, so renaming a tower can change the scenery
      // behind it.
      landscape(mood, `tower ${name}`)(pen, 750, 1625);
      pen.restore();
      const x = width - height * 0.46;
      glow(pen, x, height * 0.45, height * 0.7, "#fff6d6", 0.7);
      flat(pen, disc(x, height + 4, height * 0.62, 30), darker(color, 0.45));
      // The divisor is close to the tower's full height, so towers fill the frame alike whatever
      // their storeys. With 5 in a height of 230 the scale is 178 / 304 = 0.59, and the ball on
      // top ends about 30 below the upper edge; with 3 in 220 it is 168 / 200 = 0.84, ending at
      // about 29.
      tower(pen, x, height - 18, storeys, (height - 52) / (storeys * 52 + 44), color);
      // This shade lies over landscape and tower but under the name, which needs a dark ground to
      // be read. In the wide picture it ends at 497, left of the tower's base.
      flat(
        pen,
        field,
        linear(pen, [0, 0, width * 0.72, 0], "rgba(34,18,48,.7)", "rgba(34,18,48,.45)", "rgba(34,18,48,0)"),
      );
      const size = width > 400 ? 46 : 32;
      letter(pen, name, 22, 22 + size / 2, size, {
        align: "left",
        color: downwards(pen, 22, 22 + size, "#fffdf0", "#ffe07a", "#f79a2e"),
        outline: "#6f2609",
        outlineWidth: size / 9,
      });
    });
  };

/** A storey from inside, as broad as the screen: its eaves, a wall between two pillars, and the floor. */
const storey =
  (isLit: boolean): Sketch =>
  (pen, width, height) => {
    // An unlit storey has the same shapes with its colours drawn towards blue, so swapping it for
    // the lit one moves nothing.
    const shade = (color: string): string => (isLit ? color : mix(color, "#3d4c93", 0.46));
    const [wall, foot] = [44, height - 34];
    flat(pen, rounded(14, 20, width - 28, height - 20, 4), edge.lineColor);
    const room = rounded(18, wall - 10, width - 36, foot - wall + 14, 0);
    flat(pen, room, downwards(pen, wall, foot, ...["#c98a5c", "#f4cf97", "#e9b67c"].map(shade)));
    inside(pen, room, () => {
      for (let panel = 0; panel < 6; panel++) {
        const left = 52 + panel * ((width - 104) / 6);
        const frame = rounded(left + 6, wall + 14, (width - 104) / 6 - 12, foot - wall - 34, 6);
        scratch(pen, frame, 3, shade("rgba(150,84,52,.32)"));
      }
      if (isLit) glow(pen, width / 2, foot - 30, 260, "#fff1bf", 0.75);
      flat(
        pen,
        rounded(18, wall - 10, width - 36, 40, 0),
        downwards(pen, wall, wall + 30, "rgba(60,20,50,.5)", "rgba(60,20,50,0)"),
      );
    });
    // the floor's boards, seen from a little above
    const floor = svg(`M18 ${foot - 16} H${width - 18} L${width - 6} ${height - 6} H6 Z`);
    solid(pen, floor, [shade("#d98f5c"), shade("#a4603f")], { ...edge, depth: 3 });
    inside(pen, floor, () => {
      for (let board = 1; board < 14; board++) {
        // Runs from -0.86 to 0.86 with 0 in the middle. The lower ends are spread by 341 and the
        // upper ones by 327 at a width of 690, so the joints fan out towards the viewer.
        const at = (board / 14) * 2 - 1;
        const [top, bottom] = [width / 2 + at * (width / 2 - 18), width / 2 + at * (width / 2 - 4)];
        scratch(pen, svg(`M${top} ${foot - 16} L${bottom} ${height}`), 2, "rgba(70,25,40,.28)");
      }
    });
    for (const side of [0, 1]) {
      const left = side ? width - 42 : 20;
      solid(pen, rounded(left, wall - 6, 22, foot - wall + 14, 3), [shade("#e0614a"), shade("#9c3330")], edge);
      solid(pen, rounded(left - 5, foot - 2, 32, 13, 4), [shade("#d8cbd0"), shade("#94849a")], thin);
    }
    // Comes after the pillars, whose tops at 38 have to vanish under the eaves, which reach down
    // to 46.
    eaves(pen, width, shade("#3f6f9e"), shade(dusk.gold));
    if (isLit) for (const x of [74, width - 74]) lantern(pen, x, wall + 8, 1.05);
  };

/** Tiles over the whole width, bent upwards at both ends. */
function eaves(pen: Pen, width: number, color: string, rim: string): void {
  const path = svg(
    `M30 6 H${width - 30} Q${width - 22} 26 ${width - 4} 24 Q${width - 10} 46 ${width - 40} 46 H40 Q10 46 4 24 Q22 26 30 6 Z`,
  );
  solid(pen, path, [lighter(color, 0.25), darker(color, 0.15)], { ...edge, depth: 4 });
  inside(pen, path, () => {
    for (let tile = 1; tile < 36; tile++) {
      const x = (tile / 36) * width;
      scratch(pen, svg(`M${x} 4 Q${x + 3} 24 ${x} 48`), 3, "rgba(30,20,60,.3)");
    }
  });
  solid(pen, rounded(34, 1, width - 68, 9, 4), rim, thin);
}

/** Clouds that hide a storey, thinner towards the sides. */
const clouds: Sketch = (pen, width, height) => {
  const dice = new Dice("tower clouds");
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, "#5468b0e0", "#7f95d8e8", "#5468b0e0"));
  for (let row = 0; row < 4; row++)
    for (let bank = 0; bank < 3; bank++) {
      // Odd rows are moved by half a step: at a width of 690 the banks of even rows stand at 69,
      // 345 and 621, those of odd rows at 207, 483 and 759.
      const x = width * (bank + (row % 2 ? 0.75 : 0.25)) * 0.4;
      cloudBank(pen, dice, x, 40 + row * 52, dice.between(330, 430), "#a9bcec", 0.34);
    }
  // From here on a fill adds no colour: it keeps what is already there according to its own
  // opacity. The black therefore stays unseen and the clear ends fade the clouds out. This has to
  // be the last step, since later painting would erase instead of add.
  pen.globalCompositeOperation = "destination-in";
  const faded = ["rgba(0,0,0,0)", ...Array<string>(8).fill("#000000"), "rgba(0,0,0,0)"];
  flat(pen, rounded(0, 0, width, height, 0), linear(pen, [0, 0, width, 0], ...faded));
};

/**
 * The position in this list becomes the number in the name, zhongzuta_0 to zhongzuta_5, so a new
 * order would give factions each other's towers.
 */
const factions: readonly Place[] = [
  { name: "火之塔", mood: "fire", color: "#d8452f", storeys: 3 },
  { name: "水之塔", mood: "morning", color: "#3b82d0", storeys: 3 },
  { name: "风之塔", mood: "forest", color: "#3f9a58", storeys: 3 },
  { name: "雷之塔", mood: "evening", color: "#8a55c4", storeys: 3 },
  { name: "阴之塔", mood: "night", color: "#5a5fa8", storeys: 3 },
  { name: "阳之塔", mood: "desert", color: "#e8962c", storeys: 3 },
];

export const towerDrawings: Readonly<Record<string, Drawing>> = {
  ta_shilian: sized(690, 230, view({ name: "试炼塔", mood: "night", color: "#a8453f", storeys: 5 })),
  ta_ceng: sized(690, 230, storey(false)),
  ta_cengliang: sized(690, 230, storey(true)),
  ta_yun: sized(690, 230, clouds),
  // by the number of the faction
  ...Object.fromEntries(factions.map((place, race) => [`zhongzuta_${race}`, sized(330, 220, view(place))])),
};
