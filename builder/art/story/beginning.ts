/*
 * Paints three scenes of the opening story: a town full of lanterns, a paper girl near an unlit
 * one, and a giant face blowing at four people on a bridge. The sketches work from back to front,
 * from the sky to the figures, and later paint covers earlier paint, so the order of the calls is
 * the depth of the picture. One dice per scene feeds all the scattered parts, so an extra draw
 * shifts the numbers of whatever follows it. Positions are fixed for a width of 750.
 */
import { type Pose, reach } from "../../models/figures/poses";
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, drift, pagoda, peak, skyLight } from "../landscapes/parts";
import type { Sketch } from "../pictures/Sketch";
import { dusk, edge } from "../town/dusk";
import { actor, type Light } from "./actors";
import { garland, paperLantern, spark } from "./lanterns";
import { canal, darkFoot, dwelling, nightSky, stoneBridge } from "./scenery";

const night = "#1a1438";

/** A ferry with a light at its bow, its middle at x, y. */
function boat(pen: Pen, x: number, y: number, size: number): void {
  placed(pen, x, y, size, 0, () => {
    flat(pen, disc(0, 16, 118, 13), "rgba(20,12,50,.45)");
    solid(
      pen,
      svg("M-122 -18 Q-96 18 -60 20 L70 20 Q104 16 126 -24 Q70 -4 0 -4 Q-76 -4 -122 -18 Z"),
      ["#a8694c", "#55304a"],
      edge,
    );
    scratch(pen, svg("M-112 -12 Q-60 6 0 6 Q74 6 116 -16"), 3, "rgba(255,200,140,.55)");
  });
}

/** Evening over the town: every lantern burns, and each has a name on it. */
export const lanternTown: Sketch = pen => {
  const dice = new Dice("story lanterns");
  const horizon = 690;
  nightSky(pen, dice, horizon, ["#15133c", "#2b2664", "#5b4189", "#a85c8b", "#ef9170", "#ffcf93"]);
  glow(pen, 375, horizon, 400, "#ffd9a0", 0.5);
  for (let bank = 0; bank < 5; bank++)
    cloudBank(
      pen,
      dice,
      dice.between(0, 750),
      400 + bank * 46,
      dice.between(200, 420),
      bank < 2 ? "#8a5f9c" : "#f0a088",
      0.34,
    );
  for (let hill = 0; hill < 8; hill++) {
    const x = hill * 108 - 10;
    // The hills are lowest behind the pagoda at x 375 and rise to both sides: at x -10 the
    // distance adds 135 to 212 to the 60, at x 422 just 16 to 26.
    const tall = 60 + Math.abs(x - 375) * 0.5 * dice.between(0.7, 1.1);
    peak(pen, dice, x, horizon + 14, tall * 1.2 + 60, tall + 20, {
      lit: "#c97f96",
      shaded: "#6d4a86",
      mist: "#ffbf94",
    });
  }
  pagoda(pen, 375, horizon + 10, 1.25, 6, "#a8627a", "#5c2f54", "#ffe08a");
  flat(pen, rounded(0, horizon, 750, 1000, 0), downwards(pen, horizon, 1300, "#b5707c", "#6d4668", "#33244f", night));
  // Half the width of the canal at height y, by which houses and garlands keep to the banks. It
  // repeats the numbers given to canal below: 24 at the horizon and 274 at 620 beneath it, so both
  // have to change together. y mustn't lie above the horizon, since a negative number to the power
  // of 1.25 is NaN.
  const half = (y: number): number => 24 + 250 * ((y - horizon) / 620) ** 1.25;
  canal(pen, dice, {
    x: 375,
    top: horizon + 6,
    bottom: horizon + 626,
    near: 274,
    far: 24,
    colors: ["#f0a07c", "#a9608a", "#4d3a7c", "#231c50"],
    light: "#ffc067",
  });
  for (let row = 0; row < 6; row++) {
    // Runs from 0 to 1. The powers above 1 crowd the far rows together and spread the near ones:
    // the first row stands at y 712 with size 0.32, the last at 1112 with 1.52.
    const depth = row / 5;
    const y = horizon + 22 + depth ** 1.5 * 400;
    const size = 0.32 + depth ** 1.25 * 1.2;
    // Goes from the outermost house inwards, so that the one by the water covers its neighbours.
    // The farthest row has five on a side, the nearest two.
    for (const side of [-1, 1])
      for (let house = 4 - Math.round(depth * 3); house >= 0; house--)
        dwelling(
          pen,
          dice,
          375 + side * (half(y) + size * (82 + house * 128)),
          y - house * size * 12,
          size,
          0.1 * house * (1 - depth),
        );
    if (row < 2) continue;
    // Within this loop reach is a number, half the span of the garland, and hides the imported
    // function. The 30 carries the ends past the banks, towards the first houses, whose middle
    // lies at 82.
    const reach = half(y) + size * 30;
    garland(pen, [375 - reach, y - size * 112], [375 + reach, y - size * 118], size * 16, 3 + row, (px, py, index) =>
      paperLantern(pen, px, py + 4, size * 0.32, { blank: false, turn: index % 2 ? 3 : -3 }),
    );
  }
  for (let light = 0; light < 9; light++)
    spark(pen, 375 + dice.between(-90, 90), 830 + light * 26, dice.between(1.5, 3), "#ff9a4a");
  // The side is missing because it differs: those on the banks are lit from the middle of the
  // picture, those in the boat from outside. Side 1 puts the bright edge on the right, -1 on the
  // left.
  const lamps = { color: "#ffc98a", shade: "#2a1c54" } as const;
  boat(pen, 378, 1130, 1.4);
  // Painted before the ferryman, so that he stands in front of it. A dark line under a narrower
  // light one leaves an outline, here (10 - 5) / 2 = 2.5 pixels on both sides.
  scratch(pen, svg("M256 1180 L352 872"), 10, dusk.line);
  scratch(pen, svg("M256 1180 L352 872"), 5, "#c98f62");
  actor(pen, "healer", 446, 1130, 1.2, {
    turned: true,
    hidden: ["weapon"],
    mood: "shut",
    light: { ...lamps, side: 1 },
  });
  actor(pen, "ferryman", 304, 1130, 1.25, { hidden: ["weapon"], light: { ...lamps, side: -1 } });
  actor(pen, "pomegranate", 92, 1206, 1.5, { light: { ...lamps, side: 1 }, mood: "shout" });
  actor(pen, "ember", 668, 1206, 1.5, { turned: true, light: { ...lamps, side: -1 } });
  darkFoot(pen, night, 1140);
  // the nearest ones hang before the eye
  const owners = ["石榴", "归烬", "不语", "鹤舟"];
  // The 4 has to fit the four names and the four turns, which are looked up by index.
  garland(pen, [-30, 236], [780, 250], 34, 4, (px, py, index) =>
    paperLantern(pen, px, py + 22, index % 2 ? 1.35 : 1.6, { name: owners[index], turn: [-4, 3, -2, 5][index] }),
  );
  drift(pen, dice, 750, 1100, "#ffd08a", 30);
};

/** A little paper girl fills the one lantern that has no name yet, as far from the flame as she can. */
export const nameless: Sketch = pen => {
  const dice = new Dice("story nameless");
  nightSky(pen, dice, 1010, ["#0f1238", "#1b2257", "#33407f", "#5f6cab", "#9a94c4"], 170);
  skyLight(pen, 500, 560, 168, "#fdf3cf", 460, true);
  for (let bank = 0; bank < 6; bank++)
    cloudBank(pen, dice, dice.between(0, 750), 500 + bank * 74, dice.between(220, 430), "#7d86c2", 0.4);
  for (let hill = 0; hill < 7; hill++)
    peak(pen, dice, hill * 125, 960, 210, dice.between(90, 190), {
      lit: "#6f78b4",
      shaded: "#39427f",
      mist: "#8f95cc",
    });
  for (let lamp = 0; lamp < 60; lamp++)
    spark(
      pen,
      dice.between(0, 750),
      905 + dice.between(-36, 40),
      dice.between(1.2, 2.8),
      dice.pick(["#ffb35a", "#ffd27a"]),
    );
  canal(pen, dice, {
    x: 375,
    top: 944,
    bottom: 1625,
    near: 700,
    far: 520,
    colors: ["#7f86c0", "#3c478c", "#1a1f52"],
    light: "#ffd69a",
  });
  // Gives back a function from x to the height of the roadway. The foot of the post and the girl's
  // pile take their footing from it and follow a change of the bridge; the top of the post and the
  // lantern have fixed heights and don't.
  const way = stoneBridge(pen, dice, {
    left: -340,
    right: 1010,
    foot: 1230,
    rise: 150,
    thick: 130,
    colors: ["#a6a3cc", "#4f4c82"],
  });
  const moon: Light = { side: 1, color: "#fff0c0", shade: "#1b2060", depth: 0.42, edge: 5 };
  // the post of the bridge's head
  const post = 596;
  scratch(
    pen,
    svg(`M${post} ${way(post)} L${post} 560 Q${post} 520 ${post - 46} 520 L${post - 92} 520`),
    25,
    dusk.line,
  );
  scratch(
    pen,
    svg(`M${post} ${way(post)} L${post} 560 Q${post} 520 ${post - 46} 520 L${post - 92} 520`),
    16,
    "#7a5a6e",
  );
  scratch(pen, svg(`M${post + 4} ${way(post)} L${post + 4} 566`), 3, "rgba(255,240,200,.6)");
  // whatever she could find to stand on
  const [x, foot] = [206, way(206) + 4];
  for (const side of [-1, 1]) solid(pen, rounded(x + side * 42 - 7, foot - 66, 14, 66, 2), "#70443c", edge);
  solid(pen, rounded(x - 62, foot - 74, 124, 16, 5), "#b5714e", edge);
  placed(pen, x - 6, foot - 74, 1, -3, () => {
    solid(pen, rounded(-52, -44, 104, 44, 6), ["#e6bd84", "#a5764e"], edge);
    for (const band of [-34, -12]) scratch(pen, svg(`M-52 ${band} L52 ${band}`), 3, clear(dusk.line, 0.5));
  });
  placed(pen, x + 4, foot - 120, 1, 4, () => {
    for (const [lift, color] of [
      [0, "#8a4a60"],
      [-15, "#4f6a9c"],
      [-30, "#c08a4a"],
    ] as const)
      solid(pen, rounded(-40 + lift * 0.3, lift - 14, 84, 14, 3), color, { ...edge, depth: 2 });
  });
  actor(pen, "paper", x + 4, foot - 158, 2.5, {
    mood: "hurt",
    light: moon,
    wind: 5,
    look: { weapon: "ladle" },
    pose: {
      ...reach(-104, -96, 84),
      body: [-13, -3],
      head: [-16, -2],
      backArm: [84],
      backHand: [-20],
      leg: [-10],
      farLeg: [10],
    },
  });
  paperLantern(pen, post - 90, 536, 2.35, { blank: true, light: 0, turn: 4 });
  darkFoot(pen, "#10123a", 1130);
  drift(pen, dice, 750, 1100, "#fff2c4", 26);
};

/** Lines of air that run from one point to another, with a curl at their ends. */
function gust(
  pen: Pen,
  dice: Dice,
  from: readonly [number, number],
  to: readonly [number, number],
  spread: number,
): void {
  for (let line = 0; line < 46; line++) {
    const off = dice.between(-1, 1);
    const end = dice.between(0.45, 1.08);
    // Some lines stop halfway and some shoot past the target, as end goes from 0.45 to 1.08. The
    // offset grows with end, which opens the lines into a fan. From (500, 670) to (-40, 960) with
    // spread 190, end 0.5 and off 1, the line ends at x 500 - 270 = 230 and y 670 + 145 + 95 =
    // 910.
    const [x, y] = [from[0] + (to[0] - from[0]) * end, from[1] + (to[1] - from[1]) * end + off * spread * end];
    const bend = dice.between(-60, 60);
    const start = dice.between(0, 0.3);
    const [sx, sy] = [from[0] + (x - from[0]) * start, from[1] + (y - from[1]) * start];
    const path = svg(`M${sx} ${sy} Q${(sx + x) / 2} ${(sy + y) / 2 + bend} ${x} ${y}`);
    scratch(pen, path, dice.between(1.5, 7), clear(dice.chance(0.3) ? "#ffffff" : "#bfe9ff", dice.between(0.12, 0.5)));
    if (line % 6) continue;
    const curl = dice.between(16, 34);
    scratch(
      pen,
      svg(
        `M${x + curl} ${y - 2} Q${x - curl} ${y} ${x - curl} ${y + curl} Q${x - curl * 0.6} ${y + curl * 1.8} ${x} ${y + curl * 1.3} Q${x + curl * 0.3} ${y + curl * 0.7} ${x - curl * 0.3} ${y + curl * 0.7}`,
      ),
      4,
      "rgba(220,246,255,.75)",
    );
  }
}

/** Somebody has come who blows out lanterns, and with them names. */
export const theWind: Sketch = pen => {
  const dice = new Dice("story wind");
  nightSky(pen, dice, 1000, ["#0b0f2f", "#152049", "#28386e", "#44598c", "#7d93b4"], 70);
  glow(pen, 540, 560, 480, "#8fd0e8", 0.55);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(200, 800), 250 + bank * 74, dice.between(300, 560), "#56739e", 0.5);
  const size = 4.4;
  // Puts the point 141 units above the feet at y 560, level with the glow. The feet land at 560 +
  // 141 * 4.4 = 1180.4, where clouds and ground are painted over them later.
  const [x, foot] = [588, 560 + 141 * size];
  actor(pen, "king", x, foot, size, {
    turned: true,
    wind: 10,
    hidden: ["weapon", "arm", "hand", "backArm", "backHand", "leg", "foot", "farLeg", "farFoot"],
    look: { mouth: "pout", eyes: "proud", kind: "demon" },
    light: { side: -1, color: "#dcf7ff", shade: "#16264f", depth: 0.42, edge: 7 },
  });
  // Turns a point in the figure's units, counted from its feet, into one of the picture. dx is
  // subtracted because the figure is turned; the two have to change together. at(20, -116) gives
  // 588 - 88 = 500 and 1180.4 - 510.4 = 670.
  const at = (dx: number, dy: number): [number, number] => [x - dx * size, foot + dy * size];
  puffedCheeks(pen, at, size);
  // below he is only weather
  for (let bank = 0; bank < 12; bank++)
    cloudBank(
      pen,
      dice,
      330 + (bank % 6) * 96,
      850 + Math.floor(bank / 6) * 60 + dice.between(-16, 24),
      dice.between(260, 420),
      bank < 6 ? "#6f8db6" : "#4d6894",
      0.85,
    );
  flat(pen, rounded(0, 1000, 750, 625, 0), downwards(pen, 1000, 1300, "#3a4a78", "#1b2450", "#0d1030"));
  for (let row = 0; row < 4; row++)
    for (let house = 0; house < 8; house++) {
      const px = house * 118 + row * 40 - 50;
      // The last argument is false at the left end, where the gust blows to: in the first row for
      // the houses at -50 and 68, but not for the one at 186. The limit moves left by 40 a row,
      // and in the fourth row no house falls below it.
      dwelling(pen, dice, px, 1010 + row * 62, 0.6 + row * 0.26, 0.2, px > 130 - row * 40);
    }
  gust(pen, dice, at(20, -116), [-40, 960], 190);
  garland(pen, [-20, 560], [300, 300], 40, 4, (px, py, index) =>
    paperLantern(pen, px, py, 1.05, { light: index < 2 ? 1 : 0, turn: 24 + index * 9 }),
  );
  for (const [px, py, turn, scale] of [
    [236, 800, 70, 0.9],
    [92, 770, 130, 0.75],
    [330, 910, 40, 0.7],
  ])
    paperLantern(pen, px, py, scale, { light: 0, turn });
  const way = stoneBridge(pen, dice, {
    left: -160,
    right: 900,
    foot: 1286,
    rise: 116,
    thick: 120,
    colors: ["#7f8db8", "#3a4474"],
  });
  const cold: Light = { side: 1, color: "#c9f0ff", shade: "#141c48", depth: 0.5, edge: 4 };
  const ready: Pose = {
    hip: [0, 0, 3],
    body: [9],
    head: [-8],
    leg: [16, -3],
    foot: [6],
    farLeg: [-18, 3],
    farFoot: [14],
    backArm: [30],
  };
  for (const [who, px, scale, pose] of [
    ["healer", 66, 1.36, { ...ready, body: [4] }],
    ["pomegranate", 196, 1.42, { ...ready, ...reach(-110, -140, 0) }],
    ["ferryman", 336, 1.42, ready],
    ["ember", 478, 1.52, { ...ready, ...reach(-84, -92, 60) }],
  ] as const)
    actor(pen, who, px, way(px) + 8, scale, {
      pose,
      wind: 16,
      mood: who === "pomegranate" ? "shout" : undefined,
      light: cold,
    });
  darkFoot(pen, "#0d1030", 1150);
  drift(pen, dice, 750, 1200, "#d6f0ff", 40);
};

/** A face that has taken a deep breath, and lets it go. */
function puffedCheeks(pen: Pen, at: (x: number, y: number) => [number, number], size: number): void {
  for (const side of [-1, 1]) {
    // The cheeks lie 19 units to either side of the mouth, whose middle is at 13. As at mirrors x,
    // side 1 gives at(-6, -116), the cheek on the right of the picture.
    const [x, y] = at(13 - side * 19, -116);
    const cheek = disc(x, y, 11.5 * size, 10.5 * size);
    pen.fillStyle = radial(pen, x + 10, y - 16, 15 * size, "#a6d2ee", "#7db0da", "#6496c6");
    pen.fill(cheek);
    // The clip leaves out the upper inner part, so the outline runs round the outside and below,
    // and the cheek passes into the face without a line. side mirrors the clip along with the
    // cheek.
    inside(pen, svg(`M${x} ${y - 80} h${side * 90} v180 h${-side * 130} v-60 Z`), () =>
      scratch(pen, cheek, 7, "#33304f"),
    );
    glow(pen, x, y + 6, 8 * size, "#ff8fae", 0.5);
  }
  const [x, y] = at(13, -113);
  flat(pen, disc(x, y, 6.4 * size, 7 * size), "#33304f");
  flat(pen, disc(x, y, 4.9 * size, 5.5 * size), "#8a3a58");
  flat(pen, disc(x, y + 4, 3 * size, 3.4 * size), "#4a1c3c");
}
