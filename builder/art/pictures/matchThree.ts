/*
 * Paints the lamps of the match-3 boards and the road that links their stages. A sketch draws with
 * a pen on a surface of given width and height, and sized ties it to the size of its picture.
 * Board tiles are found by address through tileDrawing, while backgrounds and road marks are
 * exported under plain names. A road view is layered from back to front: sky, ground, the place's
 * own scenery, the road, and a darkened lower edge. The chapter number indexes both places and
 * stagePlaces, so the two must keep the same order.
 */
import { stagePlaces } from "../../matchThree/places";
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  mirrored,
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
import { cloudBank, pagoda, water } from "../landscapes/parts";
import { garland, paperLantern } from "../story/lanterns";
import { dwelling, nightSky, stoneBridge } from "../story/scenery";
import { camps } from "./camps";
import { stall } from "./nightFair";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The match-3 event: a road of lamps from the first light to the morning, and the lamps that are matched on its boards.

const line = "#2a1038";

// ---- the lamps of the boards: each element has a colour and a shape of its own

const bodies = [
  // a round lantern, a drop, a leaf, a cut stone
  svg("M50 13 C76 13 88 30 88 51 C88 73 74 87 50 87 C26 87 12 73 12 51 C12 30 24 13 50 13 Z"),
  svg("M50 9 C58 25 87 41 87 62 C87 79 70 89 50 89 C30 89 13 79 13 62 C13 41 42 25 50 9 Z"),
  svg("M20 14 H64 C78 14 86 22 86 36 V80 Q86 86 80 86 H36 C22 86 14 78 14 64 V20 Q14 14 20 14 Z"),
  polygon(50, 9, 80, 21, 91, 50, 80, 79, 50, 91, 20, 79, 9, 50, 20, 21),
];

/**
 * The kind picks the camp's colours and sign as well as the body at the same position, so bodies
 * and camps must keep one order. There are four bodies, hence kinds 0 to 3. The drawing is made
 * for 100 units and shrunk to 78, which leaves 11 on each side for the cast shadow.
 */
const lamp =
  (kind: number): Sketch =>
  pen => {
    const { light, main, dark, sign } = camps[kind];
    const body = bodies[kind];
    placed(pen, 11, 11, 0.78, 0, () => {
      raised(pen, 3, 5, 0.45, () => flat(pen, body, line));
      solid(pen, body, [light, main], { line: 3.5, lineColor: darker(dark, 0.35), depth: 7, shade: 0.28, light: 0.6 });
      inside(pen, body, () => {
        glow(pen, 50, 56, 44, lighter(light, 0.5), 0.65);
        flat(pen, disc(36, 24, 20, 8, -26), "rgba(255,255,255,.5)");
      });
      // Set only after body and glints are painted, so that they don't cast this shadow too. A
      // canvas doesn't scale shadow blur and offset with its transform, so 4 and 2 are not shrunk
      // by the 0.78 and 0.52 around them.
      pen.shadowColor = clear(dark, 0.9);
      pen.shadowBlur = 4;
      pen.shadowOffsetY = 2;
      placed(pen, 24, 26, 0.52, 0, () => sign(pen));
    });
  };

/** The lamp that shines in all colours. */
const magic: Sketch = pen =>
  placed(pen, 11, 11, 0.78, 0, () => {
    glow(pen, 50, 50, 50, "#fff2b0", 0.9);
    raised(pen, 3, 5, 0.45, () => flat(pen, star(50, 50, 47, 33, 8), line));
    solid(pen, star(50, 50, 46, 32, 8), ["#fffbe0", "#f3b23c"], { line: 3.5, lineColor: "#7a3a18", depth: 6 });
    // Four quarter slices make the round middle. Each runs from the centre to (-19, -19) and (19,
    // -19), about 27 away, and is turned by 0, 90, 180 or 270 degrees. The ring of radius 27 has
    // to follow, as it covers their outer edge.
    for (const [index, { main, light }] of camps.slice(0, 4).entries())
      placed(pen, 50, 50, 1, index * 90, () =>
        flat(pen, svg("M0 0 L-19 -19 A27 27 0 0 1 19 -19 Z"), radial(pen, 0, 0, 30, light, main)),
      );
    scratch(pen, disc(50, 50, 27), 3.5, "#7a3a18");
    flat(pen, star(50, 50, 17, 6, 4), "#fffdf0");
    flat(pen, disc(40, 32, 9, 4, -26), "rgba(255,255,255,.7)");
  });

const cell: Sketch = (pen, width, height) => {
  const body = rounded(1.5, 1.5, width - 3, height - 3, 12);
  flat(pen, body, downwards(pen, 0, height, "rgba(64,38,104,.86)", "rgba(38,20,72,.9)"));
  inside(pen, body, () => scratch(pen, body, 4, "rgba(178,148,232,.34)"));
};

/** Ice over a lamp: the more of it, the less one sees. */
const ice =
  (layers: number): Sketch =>
  (pen, width, height) => {
    const body = rounded(1, 1, width - 2, height - 2, 12);
    const thick = layers > 1;
    flat(
      pen,
      body,
      downwards(pen, 0, height, clear("#e9fbff", thick ? 0.5 : 0.3), clear("#7cc8f0", thick ? 0.46 : 0.26)),
    );
    // The clip cuts off the outer half of the rim stroke, so 15 leaves 7.5 of frost and 8 leaves
    // 4. The shards follow width and height, but the cracks are fixed numbers that suit the 78
    // square of the locks.
    inside(pen, body, () => {
      scratch(pen, body, thick ? 15 : 8, clear("#f4fdff", 0.85));
      for (const corner of [
        `M0 0 H${thick ? 46 : 30} L${thick ? 20 : 13} ${thick ? 15 : 10} L0 ${thick ? 44 : 28} Z`,
        `M${width} ${height} H${width - (thick ? 42 : 28)} L${width - 15} ${height - 13} L${width} ${height - (thick ? 46 : 30)} Z`,
      ])
        flat(pen, svg(corner), clear("#ffffff", 0.75));
      scratch(pen, svg("M14 58 L30 44 L26 32 M30 44 L44 48"), 2.4, clear("#ffffff", 0.9));
      if (thick)
        scratch(pen, svg("M66 12 L52 28 L60 40 M52 28 L38 24 M50 70 L58 56 L70 58"), 2.8, clear("#4a9ad0", 0.75));
    });
    scratch(pen, body, 2, clear("#3f8ac4", 0.8));
  };

const chosen =
  (color: string): Sketch =>
  (pen, width, height) => {
    // Strokes on one path from wide to narrow give nested bands, reaching 4.5, 2.5 and 1 to each
    // side. With the frame 5 from the border, the widest stays half a unit inside the picture. In
    // another order the cream stroke would hide the coloured core.
    const frame = rounded(5, 5, width - 10, height - 10, 15);
    scratch(pen, frame, 9, clear(color, 0.5));
    scratch(pen, frame, 5, "#fff6c8");
    scratch(pen, frame, 2, color);
  };

const prize: Sketch = (pen, width) =>
  placed(pen, 0, 0, width / 100, 0, () => {
    raised(pen, 2, 4, 0.4, () => flat(pen, star(50, 53, 46, 23), line));
    solid(pen, star(50, 53, 43, 22), ["#fff6b0", "#ffab2e"], { line: 4, lineColor: "#8a4214", depth: 6, light: 0.7 });
    flat(pen, disc(40, 36, 10, 5, -30), "rgba(255,255,255,.7)");
  });

/** What the boards show, which have names that other screens use too. */
const tiles = new Map<string, Drawing>([
  ...[0, 1, 2, 3].map(kind => [`img_job${kind}`, sized(100, 100, lamp(kind))] as const),
  ["img_job4", sized(100, 100, magic)],
  ["img_lock1", sized(78, 78, ice(2))],
  ["img_lock2", sized(78, 78, ice(1))],
  ...[0, 1, 2, 3].map(kind => [`img_select${kind}`, sized(88, 88, chosen(camps[kind].main))] as const),
  ["img_select5", sized(88, 88, chosen("#f3b23c"))],
  ["img_xing", sized(130, 130, prize)],
  ["img_gezi", sized(78, 78, cell)],
]);

/**
 * For ui/xiaoxiaole/img_lock1.png this looks up img_lock1. Another folder, a deeper path or an
 * unlisted name gives undefined. The locks count down: img_lock1 is ice of two layers, img_lock2
 * of one.
 */
export const tileDrawing = (address: string): Drawing | undefined =>
  tiles.get(/^ui\/xiaoxiaole\/(\w+)\.png$/.exec(address)?.[1] ?? "");

// ---- the road

/** A post with a lamp, where a stage begins. */
const post: Sketch = pen => {
  // The pole starts at 62 and the lamp box ends at 76, so the box is painted later to hide the
  // pole's upper end.
  glow(pen, 60, 50, 60, "#ffd27a", 0.55);
  solid(pen, disc(60, 102, 46, 13), ["#c9b6d8", "#6a5488"], { line: 3, lineColor: line, depth: 4 });
  solid(pen, rounded(55, 62, 10, 40, 4), "#8a5a3c", { line: 3, lineColor: line, depth: 2 });
  solid(pen, svg("M34 26 H86 L94 36 H26 Z"), "#d8503f", { line: 3, lineColor: line, depth: 3 });
  solid(pen, rounded(34, 36, 52, 40, 9), ["#fff6cc", "#ffb64a"], { line: 3, lineColor: line, depth: 4 });
  scratch(pen, svg("M51 37 V75 M69 37 V75 M35 56 H85"), 2.4, clear("#8a3f1c", 0.65));
  solid(pen, disc(60, 22, 6), "#ffd75e", { line: 2.5, lineColor: line, depth: 2 });
};

/** Points at the stage that comes next. */
const pointer: Sketch = pen => {
  glow(pen, 30, 30, 30, "#ffe28a", 0.8);
  const arrow = svg("M30 54 L10 28 H21 V8 H39 V28 H50 Z");
  solid(pen, arrow, ["#fff3a8", "#ff9a3a"], { line: 3.5, lineColor: "#7a2f14", depth: 4 });
};

/** How far the pictures reach above a page of the usual height. */
const above = 145;

/** The way past the stages, from the lower edge to the horizon. */
function road(pen: Pen, chapter: number, [edge, stone, light]: readonly string[]): void {
  // Stage places don't count the strip above the page, so a stage at 900 is painted at 1045. At
  // least one stage is needed, since the first and the last are read unchecked.
  const stages = stagePlaces[chapter].map(([x, y]) => [x, y + above] as const);
  const [first, last] = [stages[0], stages[stages.length - 1]];
  // The road enters from the side nearer to the first stage, 90 below it, at -60 or 810 on a
  // picture 750 wide. That is further out than half the widest stroke, 37, so its beginning stays
  // out of sight.
  const points = [[first[0] < 375 ? -60 : 810, first[1] + 90], ...stages, [375, horizon + 10]] as const;
  // each bend begins in the direction in which the one before has ended
  const turn = (index: number, axis: 0 | 1): number => {
    // At either end the point itself stands in for the neighbour it lacks. With neighbours at x
    // 100 and 500 the result is 80, so a point at 300 gets handles at 220 and 380, on one line
    // through it, and the road has no corner there.
    const [before, next] = [points[Math.max(0, index - 1)], points[Math.min(points.length - 1, index + 1)]];
    return (next[axis] - before[axis]) / 5;
  };
  const curve = points.slice(1).map(([x, y], index) => {
    const [fromX, fromY] = points[index];
    const [leaves, comes] = [
      [fromX + turn(index, 0), fromY + turn(index, 1)],
      [x - turn(index + 1, 0), y - turn(index + 1, 1)],
    ];
    return `C${leaves.join(" ")} ${comes.join(" ")} ${x} ${y}`;
  });
  const path = svg(`M${points[0].join(" ")} ${curve.join(" ")}`);
  // The last bend, from the last stage to the horizon, is kept apart so that it can be drawn
  // narrower: 24 against the 60 of the bends before it.
  const near = svg(`M${points[0].join(" ")} ${curve.slice(0, -1).join(" ")}`);
  const far = svg(`M${last.join(" ")} ${curve[curve.length - 1]}`);
  // Both edges come before both stones, or the dark edge of one part would cross the stone of the
  // other where they meet. What remains of the edge is 5 on each side far off and 7 near by.
  scratch(pen, far, 34, clear(edge, 0.5));
  scratch(pen, near, 74, clear(edge, 0.55));
  scratch(pen, far, 24, stone);
  scratch(pen, near, 60, stone);
  scratch(pen, path, 14, clear(light, 0.25));
  scratch(pen, near, 38, clear(light, 0.22));
}

/** Water from the horizon to the lower edge; what stands behind it is seen in its first waves only. */
function river(pen: Pen, dice: Dice, [top, middle, bottom]: readonly string[], light: string, x: number): void {
  water(pen, dice, horizon, 750, 1155, middle, light, x);
  // This veil covers 470 to 760 and the next one 760 to 1625. Both have the middle colour at 760,
  // so no seam shows. This one starts fully clear, which lets waves and buildings through near the
  // horizon.
  pen.fillStyle = downwards(pen, horizon, 760, clear(top, 0), clear(middle, 0.9), middle);
  pen.fillRect(0, horizon, 750, 290);
  pen.fillStyle = downwards(pen, 760, 1625, middle, bottom);
  pen.fillRect(0, 760, 750, 865);
  for (let ripple = 0; ripple < 70; ripple++) {
    const [left, y, long] = [dice.between(0, 750), dice.between(600, 1500), dice.between(14, 60)];
    scratch(pen, svg(`M${left} ${y} q${long / 2} -5 ${long} 0`), 2.6, clear(light, 0.22));
  }
}

/**
 * What sets one chapter apart. Sky and ground colours run from top to bottom, and river takes
 * three ground colours; stones are edge, surface and shine, in the order in which road unpacks
 * them.
 */
interface Place {
  sky: readonly string[];
  ground: readonly string[];
  stones: readonly string[];
  /** What stands there. */
  draw(pen: Pen, dice: Dice): void;
}

/**
 * The height at which the ground begins. The pagodas' foot of 470 and the 290 of the river's upper
 * veil repeat it as plain numbers, so they have to change with it.
 */
const horizon = 470;

const places: readonly Place[] = [
  {
    // the street where the first lamps are lit
    sky: ["#150b3a", "#3a1a66", "#8a2f72", "#e8695a"],
    ground: ["#7a3358", "#4a1f4c", "#241032"],
    stones: ["#1c0c2c", "#8a4a5e", "#ffd08a"],
    draw(pen, dice) {
      for (let index = 0; index < 8; index++)
        dwelling(pen, dice, index * 104 - 20, 430 + (index % 2) * 22, dice.between(0.95, 1.25), 0.35, true);
      garland(pen, [-20, 170], [770, 210], 90, 9, (x, y, index) =>
        paperLantern(pen, x, y + 12, 0.5 + (index % 3) * 0.1),
      );
    },
  },
  {
    // the ferry in the fog
    sky: ["#1d3a52", "#3f7288", "#8ab8b8", "#d8ecdc"],
    ground: ["#7fb4b4", "#3f7a88", "#1c4258"],
    stones: ["#1a3a48", "#8a7a62", "#f0e2b8"],
    draw(pen, dice) {
      // The order makes the depth: pagodas, then water over their feet, then fog over both. The
      // road follows later, so it isn't veiled by the fog.
      for (const [x, size] of [
        [90, 1.1],
        [640, 1.4],
      ])
        pagoda(pen, x, 470, size, 4, "#4a7a80", "#2a5560", "#e8f6d8");
      river(pen, dice, this.ground, "#f4ffe8", 375);
      for (let bank = 0; bank < 16; bank++)
        cloudBank(pen, dice, dice.between(-40, 790), dice.between(380, 1250), dice.between(150, 330), "#eefaf4", 0.4);
    },
  },
  {
    // the market that everybody has left
    sky: ["#2a1d2c", "#5a3a3c", "#a8684a", "#e8b070"],
    ground: ["#b08058", "#7a4f3e", "#3a2430"],
    stones: ["#3a2228", "#c09a70", "#ffe8b8"],
    draw(pen, dice) {
      for (const [x, foot, size] of [
        [70, 560, 0.9],
        [300, 520, 0.7],
        [480, 525, 0.72],
        [690, 570, 0.95],
      ])
        stall(pen, x, foot, size, ["#8a6a62", "#b8a08a"]);
      for (let index = 0; index < 60; index++)
        flat(pen, disc(dice.between(0, 750), dice.between(600, 1400), dice.between(2, 5), 2), clear("#ffe0a8", 0.35));
    },
  },
  {
    // the bridge of shadows
    sky: ["#0c1030", "#232a66", "#4a4a9a", "#8a7ac8"],
    ground: ["#3a3f82", "#1f2458", "#0e1030"],
    stones: ["#0a0c26", "#6a68a8", "#d8d0ff"],
    draw(pen, dice) {
      glow(pen, 560, 200, 210, "#e8e4ff", 0.8);
      flat(pen, disc(560, 200, 74), radial(pen, 540, 180, 110, "#ffffff", "#d8d4ff", "#a89ae8"));
      river(pen, dice, this.ground, "#e8e4ff", 560);
      stoneBridge(pen, dice, {
        ...{ left: -30, right: 780, foot: horizon + 20, rise: 70, thick: 60 },
        colors: ["#8a86c8", "#3a3c80"],
      });
    },
  },
  {
    // the end of the road, where it becomes day
    sky: ["#3a3a8a", "#b85a8a", "#ff9a6a", "#ffe8a0"],
    ground: ["#e8a070", "#a85a6a", "#4a2a58"],
    stones: ["#5a2a48", "#ffd0a0", "#fffbe0"],
    draw(pen, dice) {
      // The sun is centred on the horizon and the ground is already painted, so its lower half
      // lies over the land, down to 590. Clouds come next, between 440 and 640, and the road later
      // ends inside the sun, at 375, 480.
      glow(pen, 375, horizon, 420, "#fff2b0", 0.95);
      flat(pen, disc(375, horizon, 120), radial(pen, 375, horizon, 120, "#ffffff", "#fff2b0", "#ffc85a"));
      for (let bank = 0; bank < 14; bank++)
        cloudBank(
          pen,
          dice,
          dice.between(-40, 790),
          dice.between(horizon - 30, 640),
          dice.between(140, 300),
          "#fff0e0",
          0.75,
        );
      for (let index = 0; index < 14; index++)
        paperLantern(pen, dice.between(30, 720), dice.between(60, 380), dice.between(0.2, 0.5));
    },
  },
];

const view =
  (chapter: number): Sketch =>
  (pen, width, height) => {
    const place = places[chapter];
    const { sky, ground, stones } = place;
    const dice = new Dice(`road ${chapter}`);
    // The sky is asked to reach 60 below the horizon, and the ground then covers that overlap, so
    // no gap opens between them.
    nightSky(pen, dice, horizon + 60, [...sky], chapter === 1 || chapter === 2 ? 0 : 90);
    pen.fillStyle = downwards(pen, horizon, height, ...ground);
    pen.fillRect(0, horizon, width, height - horizon);
    // Has to be called on the place itself, because some of the draw methods read this.ground.
    place.draw(pen, dice);
    road(pen, chapter, stones);
    pen.fillStyle = downwards(pen, 1150, height, clear(stones[0], 0), clear(stones[0], 0.85));
    pen.fillRect(0, 1150, width, height - 1150);
  };

/** Behind the boards: a dark room, so that the lamps shine. */
const room: Sketch = (pen, width, height) => {
  const dice = new Dice("lamp room");
  nightSky(pen, dice, height, ["#140a34", "#2c1658", "#4a1f6a", "#2a1250", "#120828"], 200);
  for (const [x, y, size, color] of [
    [120, 330, 330, "#ff9a5a"],
    [650, 260, 300, "#8a6aff"],
    [380, 1240, 420, "#ff6a9a"],
  ] as const)
    glow(pen, x, y, size, color, 0.32);
  // The outline runs to -10, so the golden hem along the top and the outer side falls outside the
  // picture and only the hanging edge shows it. The other curtain is the same shape mirrored about
  // the middle.
  const curtain = svg("M-10 -10 H150 C150 90 120 180 40 260 C20 280 0 290 -10 292 Z");
  for (const side of [curtain, mirrored(curtain, width / 2)]) {
    flat(pen, side, downwards(pen, 0, 290, "#a8304a", "#5a1638"));
    scratch(pen, side, 6, "#ffca6a");
  }
  for (let index = 0; index < 40; index++) {
    const [x, y] = [dice.between(0, width), dice.between(0, height)];
    glow(pen, x, y, dice.between(6, 20), "#ffe0a0", 0.35);
  }
};

export const matchThreeDrawings: Record<string, Drawing> = {
  ...Object.fromEntries(places.map((_, chapter) => [`bg_xxl${chapter + 1}`, sized(750, 1625, view(chapter))])),
  bg_xxlqipan: sized(750, 1625, room),
  img_xxldeng: sized(120, 120, post),
  img_xxljian: sized(60, 60, pointer),
};
