/*
 * Paints the pictures of a spring festival: a night feast, red packets in several states, a heap
 * of coins, a small speech bubble and golden lettering. A sketch receives a pen and the width and
 * height of its canvas, and the table at the end ties a name to a sketch and its size. Helpers for
 * packet fronts, corner clouds and letters are shared between the sketches. Paint covers what is
 * already there, so the order of calls is the order of layers, from back to front. A sketch that
 * needs chance makes one dice of its own.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  linear,
  type Pen,
  placed,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { cloudBank, pagoda } from "../landscapes/parts";
import { paperLantern, spark } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The spring festival: fireworks over the town, and red packets with cash in them.

const gold = ["#fffbe0", "#ffd25e", "#d98a2c"] as const;
/**
 * Serves as the dark rim of the packets: a shape is filled with it first, then a slightly smaller
 * one is laid on top.
 */
const edge = "#6a0f12";

/**
 * Top and bottom are heights on the canvas, not in the shape, so a caller passes the span of what
 * it fills, as `seal` does with `y - radius` and `y + radius`.
 */
const golden = (pen: Pen, top: number, bottom: number) => downwards(pen, top, bottom, ...gold);

/** A burst of sparks, bright where they have flown to. */
export function firework(pen: Pen, dice: Dice, x: number, y: number, size: number, color: string): void {
  // The glow comes before the rays so that it lies behind them.
  glow(pen, x, y, size * 1.25, color, 0.42);
  // Bigger bursts get more rays: a size of 118 gives 31, a size of 62 gives 23.
  const rays = Math.round(14 + size / 7);
  for (const [reach, width] of [
    [1, 2.6],
    [0.62, 2],
  ])
    for (let ray = 0; ray < rays; ray++) {
      // Adding `reach` turns the inner ring against the outer one. A reach of 1 is a whole step
      // and changes nothing, while 0.62 puts the short rays between the long ones.
      const angle = ((ray + reach) / rays) * Math.PI * 2;
      const long = size * reach * dice.between(0.84, 1.06);
      // Height grows downwards, so the added 7% of the length lets the tips sink a little, as if
      // the sparks were falling.
      const [ex, ey] = [x + Math.cos(angle) * long, y + Math.sin(angle) * long + long * 0.07];
      pen.strokeStyle = linear(pen, [x, y, ex, ey], clear(color, 0), clear(color, 0.35), lighter(color, 0.55));
      pen.lineWidth = width;
      // The stroke starts a fifth of the way out, which leaves the middle free for the star. Its
      // control point is lifted by 4% of the length, so the ray bows upwards.
      pen.stroke(
        svg(`M${x + (ex - x) * 0.2} ${y + (ey - y) * 0.2} Q${(x + ex) / 2} ${(y + ey) / 2 - long * 0.04} ${ex} ${ey}`),
      );
      flat(pen, disc(ex, ey, width * 0.95), "#fffbe6");
    }
  flat(pen, star(x, y, size * 0.13, size * 0.03, 4), "#fffbe6");
}

/** The night of the feast over the roofs of the town; the lower half is calm, since a page's panels lie there. */
const feast: Sketch = (pen, width, height) => {
  // The fireworks, clouds, silk and confetti draw from this one dice in turn, so an extra draw in
  // an early step also shifts what the later steps get.
  const dice = new Dice("feast");
  const town = 760;
  pen.fillStyle = downwards(pen, 0, town, "#2c0a2c", "#5c1230", "#a3202c", "#e2552f", "#ffb65a");
  // The sky goes 30 below the town line because the silk's upper edge waves down to about 16 below
  // it; a shorter sky would leave a bare strip there.
  pen.fillRect(0, 0, width, town + 30);
  for (let count = 0; count < 90; count++)
    flat(pen, disc(dice.between(0, width), dice.between(0, 460), dice.between(0.6, 1.9)), clear("#fff1c8", 0.7));
  glow(pen, 375, 470, 460, "#ffcf6a", 0.6);
  for (const [x, y, size, color] of [
    [118, 300, 118, "#ffc04a"],
    [632, 262, 132, "#ff8a5c"],
    [392, 380, 84, "#ffe28a"],
    [238, 478, 62, "#ff9db4"],
    [560, 482, 74, "#ffd76a"],
  ] as const)
    firework(pen, dice, x, y, size, color);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(520, 690), dice.between(220, 430), "#f58a4e", 0.4);
  // The feet stand 20 to 26 below the town line, lower than the silk's edge, so the silk painted
  // next covers them.
  for (const [x, foot, size, tiers] of [
    [60, town + 20, 1.5, 5],
    [196, town + 24, 1, 3],
    [330, town + 26, 0.8, 2],
    [470, town + 26, 0.85, 3],
    [584, town + 24, 1.1, 3],
    [704, town + 20, 1.6, 5],
  ])
    pagoda(pen, x, foot, size, tiers, "#a3382e", "#6b1626", "#ffe08a");
  silk(pen, dice, town, width, height);
  // the title has its place between them
  for (const [x, y, size, name] of [
    [38, 176, 1.15, "福"],
    [112, 66, 0.8, undefined],
    [638, 66, 0.8, undefined],
    [712, 176, 1.15, "春"],
  ] as const) {
    // The string is drawn before its lantern, so the lantern covers the lower end.
    scratch(pen, svg(`M${x} 0 V${y}`), 2.4, "#40243f");
    paperLantern(pen, x, y, size, { name });
  }
  // Confetti comes last and falls over the lanterns and the silk alike.
  for (let piece = 0; piece < 80; piece++) {
    const [x, y] = [dice.between(0, width), dice.between(120, height)];
    placed(pen, x, y, dice.between(0.5, 1.3), dice.between(0, 180), () =>
      flat(pen, rounded(-4, -2, 8, 4, 1), clear(dice.pick(["#ffd76a", "#ff8a5c", "#fff3c4"]), 0.75)),
    );
  }
};

/** Red silk with clouds of golden thread below the town. */
function silk(pen: Pen, dice: Dice, top: number, width: number, height: number): void {
  // `T` mirrors the first curve's control point, so the edge rises in the left half and dips in
  // the right one. The same curve is stroked again below as a golden hem; change both together.
  const cloth = svg(
    `M0 ${top + 8} Q${width * 0.25} ${top - 16} ${width / 2} ${top + 6} T${width} ${top + 2} V${height} H0 Z`,
  );
  flat(pen, cloth, downwards(pen, top, height, "#c92f27", "#a51d20", "#8a1519", "#5e0d14"));
  inside(pen, cloth, () => {
    // Odd rows are shifted by 95, half the spacing of 190, like bricks. Columns start at -1 so
    // that the pattern also reaches the left edge: that column lies at -150 or -55.
    for (let row = 0; row < 9; row++)
      for (let column = -1; column < 5; column++)
        placed(pen, column * 190 + (row % 2) * 95 + 40, top + 70 + row * 104, 1.25, 0, () =>
          scratch(pen, cloudMark, 3, "rgba(255,190,90,.16)"),
        );
  });
  // Only the upper edge gets the hem, so this path leaves out the sides and the bottom of the
  // cloth.
  scratch(
    pen,
    svg(`M0 ${top + 8} Q${width * 0.25} ${top - 16} ${width / 2} ${top + 6} T${width} ${top + 2}`),
    5,
    "#ffcf6a",
  );
  for (let light = 0; light < 26; light++)
    spark(pen, dice.between(0, width), dice.between(top + 30, height), dice.between(0.8, 2), "#ffcf6a");
}

/** A lucky cloud in one line, about 90 wide, its middle at 0. */
const cloudMark = svg(
  "M-44 14 H40 q12 0 12 -12 q0 -11 -11 -11 q-9 0 -9 8 M40 -6 q-4 -18 -22 -18 q-17 0 -20 16 q-2 12 9 12 q9 0 8 -8 M-2 -10 q-8 -9 -19 -5 q-11 4 -9 14 q2 8 9 6",
);

// ---- red packets

const lacquer = (pen: Pen, top: number, bottom: number) =>
  downwards(pen, top, bottom, "#f4553c", "#dc342a", "#b81f20", "#99151a");

/** A golden coin with a word on it, which holds a packet shut. */
function seal(pen: Pen, x: number, y: number, radius: number, word: string): void {
  // Discs of shrinking radius make the rims. For a radius of 62 they measure 62, 59.5 and 49.6, so
  // 2.5 of dark brown and then about 10 of gold stay visible.
  raised(pen, 4, 7, 0.5, () => flat(pen, disc(x, y, radius), "#8a3f14"));
  flat(pen, disc(x, y, radius), "#8a3f14");
  flat(pen, disc(x, y, radius - 2.5), golden(pen, y - radius, y + radius));
  // The centre of the light is moved up and to the left, which makes the coin look domed.
  flat(
    pen,
    disc(x, y, radius * 0.8),
    radial(pen, x - radius * 0.2, y - radius * 0.3, radius, "#ffe9a0", "#f7b548", "#e08a2a"),
  );
  scratch(pen, disc(x, y, radius * 0.8), 2.2, "#b4611e");
  letter(pen, word, x, y, radius * 0.98, { color: "#a8231b", outline: "#ffe9a8", outlineWidth: 1.6 });
}

/** Two lucky clouds of golden thread in the lower corners. */
function cornerClouds(pen: Pen, width: number, height: number, scale: number): void {
  // A side of 1 is the left corner and -1 the right one. At a scale of 1.4 the cloud's middle lies
  // 92.4 from its side and 61.6 above the bottom.
  for (const side of [1, -1])
    placed(pen, side > 0 ? 66 * scale : width - 66 * scale, height - 44 * scale, scale, 0, () => {
      // The flip happens after the move to the corner, so the cloud is mirrored about its own
      // middle and stays in place.
      if (side < 0) pen.scale(-1, 1);
      // The wider dark line goes first and shows 0.9 on either side of the golden one.
      scratch(pen, cloudMark, 4.4, clear("#781410", 0.55));
      scratch(pen, cloudMark, 2.6, "#f7b548");
    });
}

/** The front of a packet with its golden rim. */
function front(
  pen: Pen,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
): ReturnType<typeof rounded> {
  // Three nested shapes make the rim: 2.5 of dark edge, 4.5 of gold, then the red face. The corner
  // radius shrinks with them, so it must be at least 6; the callers pass 26 and 30. The face is
  // returned so that a caller can keep its flap and clouds within it.
  const body = rounded(x, y, width, height, radius);
  raised(pen, 8, 16, 0.5, () => flat(pen, body, edge));
  flat(pen, body, edge);
  flat(pen, rounded(x + 2.5, y + 2.5, width - 5, height - 5, radius - 2), golden(pen, y, y + height));
  const face = rounded(x + 7, y + 7, width - 14, height - 14, radius - 6);
  flat(pen, face, lacquer(pen, y, y + height));
  return face;
}

/** A broad packet that lies on the page and holds what is told of the player's money. */
const board: Sketch = (pen, width, height) => {
  const [w, h] = [width - 12, height - 16];
  const face = front(pen, 6, 3, w, h, 26);
  inside(pen, face, () => {
    // The flap spans the whole canvas and is cut to shape by the face. The curve's control point
    // is at 128, but its lowest point is halfway between 52 and 128, at 90.
    const flap = svg(`M0 0 H${width} V52 Q${width / 2} 128 0 52 Z`);
    raised(pen, 5, 10, 0.5, () => flat(pen, flap, "#c02420"));
    flat(pen, flap, downwards(pen, 0, 100, "#ff7a52", "#ea4230", "#d02a24"));
    scratch(pen, svg(`M0 52 Q${width / 2} 128 ${width} 52`), 4, "#ffd25e");
    scratch(pen, svg(`M0 44 Q${width / 2} 119 ${width} 44`), 1.4, "rgba(255,220,140,.6)");
  });
};

/** A closed packet, as one gets it. */
const closed: Sketch = (pen, width, height) => {
  const [w, h] = [width - 40, height - 40];
  const face = front(pen, 20, 12, w, h, 30);
  inside(pen, face, () => {
    // The tip of this flap lies at (210 + 356) / 2 = 283, and the seal is set at 284 to sit on it.
    // Move one and the other has to follow.
    const flap = svg(`M20 0 H${width - 20} V210 Q${width / 2} 356 20 210 Z`);
    raised(pen, 7, 14, 0.5, () => flat(pen, flap, "#c02420"));
    flat(pen, flap, downwards(pen, 0, 290, "#ff7a52", "#ea4230", "#cf2a24"));
    scratch(pen, svg(`M20 210 Q${width / 2} 356 ${width - 20} 210`), 6, "#ffd25e");
    scratch(pen, svg(`M20 198 Q${width / 2} 342 ${width - 20} 198`), 1.8, "rgba(255,220,140,.6)");
    // The clouds are measured from the packet's left side, which is 20 into the canvas. The flap
    // above uses canvas coordinates, so the shift has to come after it.
    pen.translate(20, 0);
    cornerClouds(pen, w, h, 1.4);
  });
  // Painted outside the shifted block, in plain canvas coordinates, and last, so that it covers
  // the flap's tip.
  seal(pen, width / 2, 284, 62, "福");
};

/** An open packet from which a slip of paper comes, with room for what is told. */
const opened: Sketch = (pen, width, height) => {
  const middle = width / 2;
  // Lid and front are both measured from this height, 425.6 on a canvas of 760. The order is lid,
  // slip, front, which is what makes the slip seem to come out of the packet.
  const mouth = height * 0.56;
  const lid = svg(
    `M22 ${mouth} L52 ${mouth - 216} Q${middle} ${mouth - 330} ${width - 52} ${mouth - 216} L${width - 22} ${mouth} Z`,
  );
  raised(pen, 6, 12, 0.4, () => flat(pen, lid, edge));
  flat(pen, lid, downwards(pen, mouth - 160, mouth, "#b52420", "#7c1216"));
  scratch(pen, lid, 5, "#ffd25e");
  const slip = rounded(84, 14, width - 168, height * 0.7, 20);
  raised(pen, 4, 12, 0.45, () => flat(pen, slip, "#b9772c"));
  flat(pen, slip, golden(pen, 14, height * 0.7));
  flat(
    pen,
    rounded(91, 21, width - 182, height * 0.7 - 14, 15),
    downwards(pen, 20, height * 0.6, "#fffdf2", "#fff3cf", "#ffe2a0"),
  );
  scratch(pen, rounded(100, 30, width - 200, height * 0.7 - 32, 10), 1.8, "rgba(214,140,60,.6)");
  // The upper edge sags to `mouth + 44` in the middle, about 470, while the slip reaches down to
  // 546, so the front hides the slip's lower end.
  const face = svg(
    `M20 ${mouth - 22} Q20 ${mouth - 34} 34 ${mouth - 30} Q${middle} ${mouth + 118} ${width - 34} ${mouth - 30} Q${width - 20} ${mouth - 34} ${width - 20} ${mouth - 22} V${height - 56} Q${width - 20} ${height - 28} ${width - 48} ${height - 28} H48 Q20 ${height - 28} 20 ${height - 56} Z`,
  );
  raised(pen, -3, 14, 0.4, () => flat(pen, face, edge));
  flat(pen, face, lacquer(pen, mouth - 20, height));
  inside(pen, face, () => {
    // Both lines follow the outline and their outer halves are cut off: 6.5 of the wide one
    // remains, with 2 of dark over its outermost part.
    scratch(pen, face, 13, "#ffd25e");
    scratch(pen, face, 4, edge);
    pen.translate(20, 0);
    cornerClouds(pen, width - 40, height - 36, 1.3);
  });
};

/** Coins and ingots that have poured out, for the foot of a packet. */
const heap: Sketch = (pen, width, height) => {
  const dice = new Dice("heap");
  // The longest row has 10 things and so spans 9 steps, 480 of 560, which leaves 40 on either side
  // for the things' own breadth.
  const step = width / 10.5;
  for (const [row, count] of [3, 6, 8, 10].entries())
    for (let thing = 0; thing < count; thing++) {
      // Centres a row: 3 things stand at -1, 0 and 1 steps from the middle, 6 things at -2.5 to
      // 2.5. Lower rows are longer and are painted over the upper ones.
      const x = width / 2 + (thing - (count - 1) / 2) * step;
      const y = 34 + (row * (height - 72)) / 3 + dice.between(-5, 5);
      placed(pen, x, y, 0.66, dice.between(-14, 14), () => {
        // Puts the glyph's point (50, 50) where the thing stands, so that it tilts about that
        // point.
        pen.translate(-50, -50);
        glyphs[dice.chance(0.4) ? "ingot" : "coin"](pen, tints[4]);
      });
    }
  for (const [x, y] of [
    [0.3, 0.42],
    [0.54, 0.12],
    [0.8, 0.6],
  ])
    sparkle(pen, width * x, height * y, 15);
};

// ---- words

const feastLetters = (pen: Pen, text: string, x: number, y: number, size: number): void => {
  // The word is lettered twice. The dark lower layer has an outline of a tenth of the size, the
  // golden upper one 0.065, so a dark rim stays around the red outline.
  raised(pen, 6, 8, 0.55, () =>
    letter(pen, text, x, y, size, {
      color: edge,
      outline: edge,
      outlineWidth: size * 0.1,
      halo: "#ffe9a8",
      haloWidth: 3,
    }),
  );
  letter(pen, text, x, y, size, {
    color: downwards(pen, y - size / 2, y + size / 2, "#fffef2", "#ffe37a", "#ff9f2e"),
    outline: "#a51d1b",
    outlineWidth: size * 0.065,
  });
};

/** The name of the event over what it is about. */
const title: Sketch = (pen, width) => {
  const middle = width / 2;
  feastLetters(pen, "新春送红包", middle, 62, 88);
  // A ribbon 42 high whose ends are notched inwards by 16 at half height.
  const plate = svg(`M${middle - 176} 118 h352 l-16 21 l16 21 h-352 l16 -21 Z`);
  solid(pen, plate, ["#ffe08a", "#f2a23a"], { line: 2.4, lineColor: edge, depth: 3 });
  letter(pen, "做任务领现金 满额随时提现", middle, 138, 25, { color: "#8f1a18" });
};

/**
 * `heap` above may use this although it is defined later, since a sketch runs only when it is
 * drawn, after the constants are set.
 */
const sparkle = (pen: Pen, x: number, y: number, size: number): void => {
  glow(pen, x, y, size * 1.7, "#fff3c0", 0.8);
  flat(pen, star(x, y, size, size * 0.2, 4), "#ffffff");
};

/** Tells that there is enough to be paid out. */
const ready: Sketch = (pen, width, height) => {
  const body = svg(
    `M10 2 H${width - 10} Q${width - 2} 2 ${width - 2} 10 V${height - 20} Q${width - 2} ${height - 12} ${width - 10} ${height - 12} H44 L32 ${height - 2} L30 ${height - 12} H10 Q2 ${height - 12} 2 ${height - 20} V10 Q2 2 10 2 Z`,
  );
  solid(pen, body, ["#fff6cf", "#ffd25e"], { line: 2, lineColor: edge, depth: 2 });
  // The bubble's tail takes up the lowest 10, so the text is centred on the body alone: at a
  // height of 46 that is 18, midway between 2 and 34.
  letter(pen, "可提现", width / 2, (height - 10) / 2, 21, { color: "#a51d1b" });
};

const word =
  (text: string): Sketch =>
  (pen, width, height) => {
    feastLetters(pen, text, width / 2, height / 2, height * 0.62);
    // One sparkle sits high on the left and one lower on the right, at heights of 28.8 and 59.5 on
    // a canvas of 96.
    for (const side of [0.09, 0.91]) sparkle(pen, width * side, height * (side < 0.5 ? 0.3 : 0.62), 13);
  };

/**
 * Many coordinates in the sketches are fixed numbers, such as the seal's height in `closed`, so a
 * new size here also calls for a look at the sketch.
 */
export const springDrawings: Readonly<Record<string, Drawing>> = {
  bg_xinchun: sized(750, 1625, feast),
  di_xinchun: sized(714, 304, board),
  img_xinchun: sized(560, 760, closed),
  img_xinchun1: sized(560, 760, opened),
  img_jinbidui: sized(560, 190, heap),
  img_ketixian: sized(92, 46, ready),
  tx_xinchun: sized(620, 172, title),
  tx_gongxi: sized(360, 96, word("恭喜发财")),
  tx_tixian: sized(360, 96, word("提现成功")),
};
