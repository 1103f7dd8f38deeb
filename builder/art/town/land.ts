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
  mix,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, meadow, pagoda, peak } from "../landscapes/parts";
import type { Sketch } from "../pictures/Sketch";
import { dusk, edge, lampPost, lantern, roof, sky, window } from "./dusk";
import { cherry, pine, shrub } from "./plants";

// The land around the town, in layers that move at their own speeds.

const evening: Sketch = (pen, width, height) => {
  pen.fillStyle = downwards(pen, 0, height, ...sky);
  pen.fillRect(0, 0, width, height);
  const dice = new Dice("town stars");
  for (let star = 0; star < 150; star++) {
    const depth = dice.roll() ** 1.5;
    const [x, y, size] = [dice.between(0, width), depth * height * 0.55, dice.between(0.7, 2.4)];
    flat(pen, disc(x, y, size), clear("#fff4e0", (1 - depth) * dice.between(0.4, 1)));
    if (size > 2.2) glow(pen, x, y, 11, "#ffffff", 0.4 * (1 - depth));
  }
  const [x, y] = [width * 0.62, height * 0.6];
  glow(pen, x, y, 430, "#ffd9a0", 0.6);
  glow(pen, x, y, 170, "#fff0c4", 0.6);
  flat(pen, disc(x, y, 74), downwards(pen, y - 74, y + 74, "#fffbe6", "#ffe3a0", "#ffb87c"));
  for (let bank = 0; bank < 9; bank++) {
    const depth = bank / 8;
    const color = mix("#7a5aa8", "#ffc6a0", depth);
    cloudBank(
      pen,
      dice,
      dice.between(0, width),
      250 + depth * height * 0.42,
      dice.between(190, 430),
      color,
      0.3 + depth * 0.4,
    );
  }
};

/** Steep hills side by side; `near` 0 stands far off in the mist. */
function range(pen: Pen, dice: Dice, width: number, foot: number, height: number, count: number, near: number): void {
  const look = {
    lit: mix(dusk.mist, "#b0678c", 0.3 + near * 0.7),
    shaded: mix(dusk.mist, "#54397c", 0.32 + near * 0.68),
    mist: dusk.mist,
    leaves: near > 0.4 ? mix(dusk.mist, "#4d4478", 0.4 + near * 0.6) : undefined,
  };
  for (let hill = 0; hill < count; hill++) {
    const tall = height * dice.between(0.55, 1);
    const x = ((hill + dice.between(0.1, 0.9)) / count) * (width + 120) - 60;
    peak(pen, dice, x, foot, tall * dice.between(0.75, 1.05), tall, look);
  }
}

/** What stands at the foot of the hills is lost in the evening mist. */
function mist(pen: Pen, width: number, top: number, bottom: number, alpha = 0.85): void {
  pen.fillStyle = downwards(pen, top, bottom, clear(dusk.mist, 0), clear(dusk.mist, alpha));
  pen.fillRect(0, top, width, bottom - top);
}

const far: Sketch = (pen, width, height) => {
  const dice = new Dice("town far");
  range(pen, dice, width, height - 40, height * 0.8, 8, 0);
  range(pen, dice, width, height - 10, height * 0.56, 9, 0.34);
  pen.save();
  pen.globalCompositeOperation = "source-atop";
  mist(pen, width, height * 0.5, height);
  pen.restore();
  for (let bank = 0; bank < 6; bank++)
    cloudBank(
      pen,
      dice,
      (bank / 5) * width,
      height - 40 - dice.between(0, 40),
      dice.between(260, 420),
      "#ffd9b8",
      0.75,
    );
};

const hills: Sketch = (pen, width, height) => {
  const dice = new Dice("town hills");
  range(pen, dice, width, height - 30, height * 0.76, 7, 0.72);
  for (const [x, scale, tiers] of [
    [0.17, 1.15, 5],
    [0.47, 0.9, 4],
    [0.8, 1.25, 6],
  ])
    pagoda(pen, width * x, height - 46, scale, tiers, "#b5717c", "#6a2f4e", "#ffe08a");
  range(pen, dice, width, height + 10, height * 0.42, 11, 1);
  pen.save();
  pen.globalCompositeOperation = "source-atop";
  mist(pen, width, height * 0.62, height, 0.6);
  pen.restore();
};

// ---- the town's own ground

/** Where the streets run, from the back to the front, as heights of the ground's picture. */
const streets = [206, 388, 568];

const ridge = (x: number): number => 52 + 16 * Math.sin(x / 230 + 0.6) + 7 * Math.sin(x / 71);
const bend = (street: number, x: number): number =>
  streets[street] + 15 * Math.sin(x / (170 + street * 40) + street * 2);
/** The canal's middle at a height, and how wide it is there. */
const canal = (y: number): number => 880 + 70 * Math.sin(y / 150 + 0.4);
const canalWidth = (y: number): number => 44 + y * 0.09;

const line = (from: number, to: number, step: number, at: (place: number) => [number, number]): string => {
  const points: string[] = [];
  for (let place = from; place <= to; place += step)
    points.push(
      at(place)
        .map(value => value.toFixed(1))
        .join(" "),
    );
  return points.join(" L");
};

/** The lake behind the town, from which the canal comes. */
function lake(pen: Pen, dice: Dice): void {
  const x = canal(70);
  const shore = svg(
    `M${x - 250} 72 Q${x - 120} 44 ${x} 50 Q${x + 150} 42 ${x + 270} 76 Q${x + 110} 104 ${x} 100 Q${x - 130} 106 ${x - 250} 72 Z`,
  );
  scratch(pen, shore, 9, "#8f6a86");
  flat(pen, shore, downwards(pen, 44, 104, "#ffe2b0", "#ffb890", "#e08c92"));
  inside(pen, shore, () => {
    for (let ripple = 0; ripple < 46; ripple++) {
      const [px, py] = [x + dice.between(-240, 240), dice.between(50, 102)];
      const long = dice.between(8, 30);
      scratch(
        pen,
        svg(`M${px - long} ${py} q${long} -2 ${long * 2} 0`),
        1.8,
        clear("#fff6dc", dice.between(0.2, 0.75)),
      );
    }
  });
}

function water(pen: Pen, dice: Dice, height: number): void {
  const side =
    (way: number, more: number) =>
    (y: number): [number, number] => [canal(y) + way * (canalWidth(y) / 2 + more), y];
  const body = (more: number) => {
    const left = line(88, height, 14, side(-1, more));
    const right = line(88, height, 14, side(1, more)).split(" L").reverse().join(" L");
    return svg(`M${left} L${right} Z`);
  };
  flat(pen, body(13), dusk.line);
  flat(pen, body(10), downwards(pen, 0, height, "#c99a9c", "#7d6488"));
  flat(pen, body(2), dusk.line);
  flat(pen, body(0), downwards(pen, 88, height, "#e59492", "#c0748f", "#6a558f", "#43407a"));
  inside(pen, body(0), () => {
    for (let ripple = 0; ripple < 120; ripple++) {
      const y = dice.between(30, height);
      const x = canal(y) + dice.between(-0.5, 0.5) * canalWidth(y);
      const long = dice.between(6, 22);
      scratch(
        pen,
        svg(`M${x - long} ${y} q${long} -2.5 ${long * 2} 0`),
        dice.between(1, 2.4),
        clear("#ffe6c0", dice.between(0.12, 0.55)),
      );
    }
    for (let leaf = 0; leaf < 16; leaf++) {
      const y = dice.between(80, height);
      const x = canal(y) + dice.pick([-1, 1]) * canalWidth(y) * dice.between(0.24, 0.42);
      flat(pen, disc(x, y, 9, 4), "#4a7a72");
      if (dice.chance(0.4)) flat(pen, disc(x, y - 4, 4), "#ffb0c8");
    }
  });
}

function paving(pen: Pen, dice: Dice, width: number): void {
  for (const [street, at] of streets.entries()) {
    const wide = 48 + street * 8;
    const path = svg(`M${line(-20, width + 20, 24, x => [x, bend(street, x)])}`);
    scratch(pen, path, wide + 9, "rgba(45,25,70,.4)");
    scratch(
      pen,
      path,
      wide,
      downwards(pen, at - wide / 2, at + wide / 2, "#e8b08f", "#b98291", "#95708d") as unknown as string,
    );
    for (let stone = 0; stone < width / 9; stone++) {
      const x = dice.between(0, width);
      const y = bend(street, x) + dice.between(-0.42, 0.42) * wide;
      const size = dice.between(5, 11);
      flat(pen, disc(x, y, size, size * 0.42), clear(dice.pick(["#ffd9b0", "#7c5a80", "#f0b8a0"]), 0.3));
    }
  }
  const lanes: [number, number, number][] = [
    [250, 0, 1],
    [560, 1, 2],
    [1190, 0, 1],
    [1450, 1, 2],
  ];
  for (const [x, from, to] of lanes) {
    const path = svg(
      `M${x} ${bend(from, x) + 10} Q${x - 34} ${(streets[from] + streets[to]) / 2} ${x + 16} ${bend(to, x) - 8}`,
    );
    scratch(pen, path, 40, "rgba(45,25,70,.34)");
    scratch(pen, path, 33, "#c08a90");
  }
}

/** A bridge of stone where a street crosses the canal. */
function bridge(pen: Pen, street: number): void {
  const y = streets[street];
  const half = canalWidth(y) / 2 + 40;
  const thick = 44 + street * 8;
  placed(pen, canal(y), bend(street, canal(y)), 1, 0, () => {
    const deck = svg(
      `M${-half} ${thick / 2} Q0 ${-thick * 0.5} ${half} ${thick / 2} L${half} ${-thick / 2} Q0 ${-thick * 1.5} ${-half} ${-thick / 2} Z`,
    );
    const wall = svg(
      `M${-half} ${thick / 2} Q0 ${-thick * 0.5} ${half} ${thick / 2} L${half} ${thick / 2 + 15} Q0 ${-thick * 0.1 + 4} ${-half} ${thick / 2 + 15} Z`,
    );
    solid(pen, wall, "#a37d94", edge);
    solid(pen, deck, ["#f0bf9d", "#b58596"], edge);
    for (const [lift, front] of [
      [-thick / 2, false],
      [thick / 2, true],
    ] as const) {
      const rail = svg(`M${-half} ${lift - 13} Q0 ${lift - thick - 13} ${half} ${lift - 13}`);
      for (let post = -3; post <= 3; post++) {
        const x = (post / 3) * half;
        const at = lift - thick * 0.5 * (1 - (post / 3) ** 2);
        scratch(pen, svg(`M${x} ${at} v-15`), 7, dusk.line);
        scratch(pen, svg(`M${x} ${at} v-15`), 3.4, "#d8604a");
      }
      scratch(pen, rail, 8, dusk.line);
      scratch(pen, rail, 4, front ? "#ee7352" : "#c9503f");
    }
  });
}

/** One of the small houses where the townspeople live. */
function cottage(pen: Pen, dice: Dice, x: number, y: number, size: number): void {
  placed(pen, x, y, size, 0, () => {
    const width = dice.between(62, 84);
    flat(pen, disc(0, 0, width * 0.66, 8), "rgba(35,20,60,.3)");
    solid(pen, rounded(-width / 2, -38, width, 40, 2), dice.pick(["#e6b9a0", "#dcae9a", "#f0c8a4"]), {
      ...edge,
      line: 2,
    });
    for (const side of [-0.26, 0.26]) window(pen, side * width, -19, 13, 15);
    roof(pen, 0, -36, width * 1.16, dice.pick(["#7a4f7e", "#8a4a60", "#57608f"]), 30);
  });
}

const ground: Sketch = (pen, width, height) => {
  const dice = new Dice("town ground");
  const land = svg(`M${line(0, width, 12, x => [x, ridge(x)])} L${width} ${height} L0 ${height} Z`);
  flat(pen, land, downwards(pen, 30, height, "#d69a7c", "#8d8474", "#5c7070", "#435a6c", "#363c63"));
  pen.save();
  pen.clip(land);
  for (let patch = 0; patch < 90; patch++) {
    const [x, depth] = [dice.between(0, width), dice.roll()];
    const color = mix("#b79a72", "#46627a", depth);
    flat(
      pen,
      disc(x, 60 + depth * height, 60 + depth * 60, 12 + depth * 16),
      clear(dice.chance(0.5) ? lighter(color, 0.16) : darker(color, 0.2), 0.2),
    );
  }
  pen.restore();
  scratch(pen, svg(`M${line(0, width, 12, x => [x, ridge(x)])}`), 4, clear("#ffe0b0", 0.7));
  meadow(pen, dice, ridge, width, height - 90, "#6f8f74", "#ffc7cf");
  for (let at = 0; at < 12; at++) {
    const x = 60 + at * 152 + dice.between(-34, 34);
    if (Math.abs(x - canal(90)) > 290) cottage(pen, dice, x, ridge(x) + dice.between(24, 46), dice.between(0.66, 0.86));
  }
  water(pen, dice, height);
  lake(pen, dice);
  paving(pen, dice, width);
  for (const street of streets.keys()) bridge(pen, street);
  furnish(pen, dice, width);
  // the west glows on the back of the town, and night gathers before it
  pen.save();
  pen.globalCompositeOperation = "source-atop";
  pen.fillStyle = downwards(pen, 0, 260, clear("#ffb27a", 0.34), clear("#ffb27a", 0));
  pen.fillRect(0, 0, width, 260);
  pen.fillStyle = downwards(pen, height - 380, height, clear("#231a4a", 0), clear("#231a4a", 0.62));
  pen.fillRect(0, height - 380, width, 380);
  pen.restore();
};

/** Trees, bushes and lamps in the gaps between the streets, from the back to the front. */
function furnish(pen: Pen, dice: Dice, width: number): void {
  for (const [street, at] of [...streets, 745].entries()) {
    for (let x = 20; x < width; x += 92) {
      const [px, y] = [x + dice.between(-30, 30), at - 56 + dice.between(-16, 10)];
      if (Math.abs(px - canal(y)) < canalWidth(y) / 2 + 46) continue;
      const size = 0.62 + street * 0.1;
      const kind = dice.roll();
      if (kind < 0.24) cherry(pen, dice, px, y, size);
      else if (kind < 0.42) pine(pen, dice, px, y, size);
      else if (kind < 0.8) shrub(pen, dice, px, y, 15 + street * 4);
    }
    if (street === streets.length) continue;
    for (let x = 96; x < width; x += 236)
      if (Math.abs(x - canal(at)) > 110) lampPost(pen, x, bend(street, x) + 26 + street * 4, 0.8 + street * 0.1);
  }
}

/** Leaves and lanterns that pass close before the eye. */
const front: Sketch = (pen, width, height) => {
  const dice = new Dice("town front");
  for (const depth of [0, 1])
    for (let bush = 0; bush < width / 62; bush++) {
      const rise = 34 * Math.sin(bush / 2.3 + depth) + dice.between(-12, 12);
      shrub(
        pen,
        dice,
        bush * 64 + dice.between(-16, 16),
        height * 0.52 + depth * 70 + rise,
        dice.between(34, 48),
        0.34 + depth * 0.16,
      );
    }
  pen.fillStyle = downwards(pen, height * 0.5, height * 0.78, clear(dusk.night, 0), "#241a46", dusk.night);
  pen.fillRect(0, height * 0.5, width, height * 0.5);
  for (let x = 130; x < width; x += 420) {
    const stem = svg(`M${x} ${height} Q${x - 8} ${height * 0.6} ${x + 4} ${height * 0.2}`);
    scratch(pen, stem, 9, "#2a1838");
    lantern(pen, x + 4, height * 0.2, 1.5);
  }
};

export const landSketches: Record<string, Sketch> = {
  town_sky: evening,
  town_far: far,
  town_hills: hills,
  town_ground: ground,
  town_front: front,
};
