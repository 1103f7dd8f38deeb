/*
 * Paints a sea of lanterns under a large moon and the pieces laid over such a chapter screen:
 * dotted paths, islands, an arrow, a halo, ribbons and plates. The sea is built from the sky down
 * to the water and then forward to the nearest lanterns, with one dice serving all the scattered
 * parts. The paths take their ends from one table of stage places, which must stay in step with
 * whatever is put on those places. Some sketches are made by functions that first take a count, a
 * text or colours and return the sketch for the exported record.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  mix,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, peak } from "../landscapes/parts";
import { paperLantern, spark } from "../story/lanterns";
import { nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The sea of lanterns at the end of the world, where a new hero comes from.

const line = "#101c3a";

/** A lantern that swims, with its light on the water. */
function floating(pen: Pen, x: number, y: number, size: number): void {
  // Painted before the scaled block, so the offset and radius carry the size themselves, and the
  // light lies behind the lantern.
  glow(pen, x, y + 10 * size, 70 * size, "#ffb45a", 0.55);
  placed(pen, x, y, size, 0, () => {
    // Three strokes of reflected light get shorter and fainter downwards: half widths 26, 18 and
    // 10 at y 22, 31 and 40, with opacity 0.5, 0.36 and 0.22.
    for (const [index, wide] of [26, 18, 10].entries())
      scratch(pen, svg(`M${-wide} ${22 + index * 9} H${wide}`), 3, clear("#ffd98a", 0.5 - index * 0.14));
    solid(pen, svg("M-24 8 H24 L16 20 H-16 Z"), ["#e0707a", "#8a2f52"], { line: 2.5, lineColor: line, depth: 2 });
    solid(pen, rounded(-14, -20, 28, 30, 4), ["#fff2b8", "#ffa04a"], { line: 2.5, lineColor: line, depth: 2 });
  });
}

const sea: Sketch = (pen, width, height) => {
  const dice = new Dice("lantern sea");
  const horizon = 560;
  nightSky(pen, dice, horizon, ["#0d1638", "#1c2c66", "#3f4a9a", "#8a6ab8", "#f0a88a"], 170);
  // the moon is the lantern of the world's end
  glow(pen, 375, 330, 420, "#ffe0a0", 0.55);
  // The gradient starts from 340, 290 instead of the disc's centre, so the bright spot sits to the
  // upper left.
  flat(pen, disc(375, 330, 150), radial(pen, 340, 290, 210, "#fffbe0", "#ffe39a", "#f0a860"));
  scratch(pen, disc(375, 330, 150), 5, clear("#fff6cf", 0.8));
  for (const radius of [186, 224]) scratch(pen, disc(375, 330, radius), 2.5, clear("#ffe9a8", 0.3));
  // The feet lie 6 below the horizon and the cloud banks reach down to 16 below it. The water is
  // painted afterwards and cuts both off in a clean line, so it has to stay behind them in this
  // order.
  for (const [x, wide, tall] of [
    [20, 240, 250],
    [735, 260, 280],
    [150, 150, 130],
    [620, 150, 150],
  ])
    peak(pen, dice, x, horizon + 6, wide, tall, {
      lit: "#5a62a8",
      shaded: "#28336e",
      mist: "#a88ac0",
      leaves: "#3a4a8a",
    });
  for (let bank = 0; bank < 7; bank++)
    cloudBank(
      pen,
      dice,
      dice.between(-20, width + 20),
      horizon - 20 + bank * 6,
      dice.between(240, 420),
      "#d8a8c0",
      0.35,
    );
  flat(
    pen,
    rounded(0, horizon, width, height - horizon, 0),
    downwards(pen, horizon, height, "#d88a8a", "#5a4a94", "#26336e", "#141f48", "#0c1432"),
  );
  // A power below 1 moves the rolls towards the near end. A roll of 0.25 gives depth 0.38, which
  // at height 1625 means y about 968, a spread of 174 and a stroke 1.8 thick. Ripples thus grow
  // longer and thicker towards the viewer.
  for (let ripple = 0; ripple < 420; ripple++) {
    const depth = dice.roll() ** 0.7;
    const y = horizon + 4 + depth * (height - horizon);
    const spread = 60 + depth * 300;
    // About half of the ripples gather under the moon's x of 375 in a path that widens with depth;
    // the others fall anywhere across the width.
    const x = dice.chance(0.5) ? 375 + dice.between(-spread, spread) : dice.between(0, width);
    const long = dice.between(4, 16) * (0.4 + depth * 1.8);
    scratch(
      pen,
      svg(`M${x - long} ${y} q${long} -3 ${long * 2} 0`),
      1 + depth * 2,
      clear("#ffe0a8", dice.between(0.06, 0.34)),
    );
  }
  // Here the power is above 1 and crowds the sparks at the horizon: a roll of 0.25 gives depth
  // 0.11, only 16 pixels below the start of the band.
  for (let far = 0; far < 60; far++) {
    const depth = dice.roll() ** 1.6;
    spark(pen, dice.between(10, width - 10), horizon + 12 + depth * 150, 1.4 + depth * 2.4, "#ffb45a");
  }
  // Listed by growing y, so that nearer lanterns are painted over farther ones.
  for (const [x, y, size] of [
    [62, 720, 0.6],
    [690, 742, 0.66],
    [40, 1080, 1],
    [706, 1110, 1.05],
    [250, 1150, 0.9],
    [540, 1190, 1],
    [110, 1330, 1.3],
    [640, 1400, 1.4],
    [360, 1480, 1.5],
  ])
    floating(pen, x, y, size);
  for (const [x, y, size, turn] of [
    [70, 90, 0.9, -6],
    [676, 60, 1, 7],
    [150, 250, 0.5, 5],
    [600, 230, 0.55, -5],
    [230, 120, 0.4, 3],
    [520, 110, 0.36, -4],
  ])
    paperLantern(pen, x, y, size, { turn });
};

/** Where the stages of a chapter lie; chapters with fewer of them leave out the last ones. */
const spots = [
  [170, 574],
  [404, 642],
  [626, 534],
  [512, 358],
  [270, 294],
  [470, 126],
] as const;

/** Stepping stones of light from stage to stage. */
const way =
  (count: number): Sketch =>
  pen => {
    // There is one path fewer than stages, and a count of 1 draws nothing. Six is the highest
    // count, as a seventh stage has no entry in spots and taking it apart would throw.
    for (let stage = 1; stage < count; stage++) {
      const [[x, y], [toX, toY]] = [spots[stage - 1], spots[stage]];
      // The sign alternates, so the first path sags downwards, the second arches upwards, and so
      // on.
      const bend = stage % 2 ? 34 : -34;
      // Steps 0, 1 and 10 are left out to keep the stones clear of the stages at both ends. On the
      // first path, step 2 has t 0.18 and lands near 212, 605, with 18 of that height coming from
      // the bend.
      for (let step = 2; step < 10; step++) {
        const t = step / 11;
        const [at, down] = [x + (toX - x) * t, y + (toY - y) * t + Math.sin(t * Math.PI) * bend];
        glow(pen, at, down, 20, "#ffd98a", 0.5);
        solid(pen, disc(at, down, 11, 7), ["#fff6d0", "#f0b060"], { line: 2.4, lineColor: line, depth: 2 });
      }
    }
  };

/** An island for a stage. */
const island: Sketch = (pen, width, height) => {
  // The hull is drawn with a flat upper edge, which the ellipse painted after it hides. At width
  // 148 the island runs from x 12 to 136 and leaves room for the outline.
  const [x, y] = [width / 2, height * 0.62];
  flat(pen, disc(x, y + 22, 64, 22), "rgba(6,12,34,.55)");
  solid(
    pen,
    svg(`M${x - 62} ${y} Q${x - 50} ${y + 38} ${x} ${y + 40} Q${x + 50} ${y + 38} ${x + 62} ${y} Z`),
    ["#7a7fb8", "#363f7c"],
    {
      line: 4,
      lineColor: line,
      depth: 5,
    },
  );
  solid(pen, disc(x, y, 62, 22), ["#c8c4e8", "#8a8cc4"], { line: 4, lineColor: line, depth: 3 });
  scratch(pen, disc(x, y, 46, 15), 2.5, clear("#fff2c4", 0.7));
};

/** The lantern that burns where a stage was cleared. */
const lit: Sketch = (pen, width) => paperLantern(pen, width / 2, 58, 0.86);

/** Marks the next stage: an arrow of light that points down. */
const arrow: Sketch = (pen, width, height) => {
  const x = width / 2;
  glow(pen, x, height * 0.45, width * 0.5, "#ffd97a", 0.7);
  // For 64 by 74 the shaft spans x 17 to 47, the head 5 to 59 at y 34, and the tip lies at y 66.
  // The 8 pixels below the tip leave room for the outline.
  solid(
    pen,
    svg(
      `M${x - 15} 6 H${x + 15} V${height * 0.46} H${x + 27} L${x} ${height - 8} L${x - 27} ${height * 0.46} H${x - 15} Z`,
    ),
    ["#fff6c8", "#ff9a3a"],
    {
      line: 4,
      lineColor: "#7a2f1a",
      depth: 4,
    },
  );
};

/** Behind a day's reward that waits. */
const halo: Sketch = (pen, width, height) => {
  glow(pen, width / 2, height / 2, width / 2, "#ffd35a", 0.95);
  // Each ray is drawn upwards and turned by another 30 degrees about the centre. Its length of
  // 0.48 of the height keeps it just inside a square picture.
  for (let ray = 0; ray < 12; ray++)
    placed(pen, width / 2, height / 2, 1, ray * 30, () =>
      flat(pen, svg(`M0 0 L-9 ${-height * 0.48} L9 ${-height * 0.48} Z`), clear("#fff6c8", 0.3)),
    );
};

const ribbon =
  (text: string): Sketch =>
  (pen, width) => {
    // Both ends are notched: at width 92 the tips lie at x 2 and 90, and the notches cut in to 10
    // and 82 at half height.
    const body = svg(`M2 3 H${width - 2} L${width - 10} 16 L${width - 2} 30 H2 L10 16 Z`);
    solid(pen, body, ["#6a78d0", "#343f8c"], { line: 1.8, lineColor: line, depth: 3 });
    scratch(pen, svg(`M12 6 H${width - 12} M12 27 H${width - 12}`), 1.3, clear("#ffe9a8", 0.8));
    letter(pen, text, width / 2, 16, 19, { color: "#fff6d4", outline: line, outlineWidth: 2.2 });
  };

/** The ground of a day, by night or in gold for the last one. */
const dayPlate =
  (light: string, dark: string): Sketch =>
  (pen, width, height) => {
    // The plate starts 3 from the top but ends 6 above the bottom, which leaves space for the
    // depth of 6. For 116 by 152 it is 110 by 143.
    const plate = rounded(3, 3, width - 6, height - 9, 16);
    solid(pen, plate, [light, dark], { line: 4, lineColor: line, depth: 6 });
    scratch(pen, rounded(8, 8, width - 16, height - 19, 12), 2.4, "#ffd98a");
    // The glow is mixed from the plate's own light colour, so the blue and the golden plate both
    // get a fitting one without another parameter.
    glow(pen, width / 2, height * 0.42, width * 0.5, lighter(mix(light, "#fff6cf", 0.5), 0.2), 0.6);
    for (const [x, y, size] of [
      [0.14, 0.12, 7],
      [0.86, 0.16, 5],
      [0.8, 0.74, 6],
    ])
      flat(pen, star(x * width, y * height, size, size * 0.25, 4), "#fff6d0");
  };

/** The face of a card in the flip-card shop. */
const cardFace: Sketch = (pen, width, height) => {
  const plate = rounded(3, 3, width - 6, height - 9, 20);
  solid(pen, plate, ["#fff6dc", "#e8b97a"], { line: 4, lineColor: "#5a2a1c", depth: 6 });
  scratch(pen, rounded(10, 10, width - 20, height - 23, 15), 3, "#d98f3a");
  glow(pen, width / 2, height * 0.36, width * 0.48, "#fffbe8", 0.9);
};

/**
 * The last entries come from the string of seven numerals, which spreading splits into characters.
 * Index 0 gives img_day1_2 with the text 第一天, and so on up to img_day7_2. The three way drawings
 * have the same size because they share the coordinates in spots.
 */
export const launchDrawings: Readonly<Record<string, Drawing>> = {
  di_fanpai: sized(216, 330, cardFace),
  bg_denghai: sized(750, 1625, sea),
  img_denglu6: sized(750, 720, way(6)),
  img_denglu5: sized(750, 720, way(5)),
  img_denglu4: sized(750, 720, way(4)),
  img_dengdao: sized(148, 148, island),
  img_dengliang: sized(220, 220, lit),
  img_dengjian: sized(64, 74, arrow),
  img_dengguang: sized(150, 150, halo),
  di_dengri: sized(116, 152, dayPlate("#7f8ee0", "#3a4494")),
  di_dengri7: sized(154, 212, dayPlate("#ffdf9a", "#e0803a")),
  ...Object.fromEntries(
    [..."一二三四五六七"].map((text, index) => [`img_day${index + 1}_2`, sized(92, 34, ribbon(`第${text}天`))]),
  ),
};
