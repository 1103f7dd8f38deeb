/*
 * Paints three tall scenes of exchange with their titles, and enlarged single icons. The scenes
 * share the two positions in sides and the height in ground, to which plinths, scales and lights
 * are fixed, so moving one of these moves them in all three. Each scene has its own Dice, is built
 * from back to front, and ends with drifting lights and a dark foot. Icons take another way:
 * largeDrawing reads the wanted icon out of the name and wraps its sketch in a glow.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  linear,
  mix,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { iconDrawing } from "../icons/icon";
import { cloudBank, drift, peak, skyLight, water } from "../landscapes/parts";
import { darkFoot, nightSky } from "../story/scenery";
import { curioDrawing, lantern, shelves } from "./curios";
import { title } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where one thing is given for another: a spring of jade, the balance of an antique shop, and a shore between day and night.
// What is given stands on the left, what comes of it on the right.

const sides = [188, 562] as const;
/**
 * Things stand at this height, and everything near it is reckoned from it. The two sides lie 187
 * to the left and right of 375, the middle of a canvas 750 wide, so the scenes depend on that
 * width.
 */
const ground = 860;

/** A round stone to stand on, with a rim of metal. */
function plinth(pen: Pen, x: number, [top, foot, rim]: readonly [string, string, string], line: string): void {
  // The wide lower step goes first, so that the upper one covers its middle.
  for (const [radius, drop] of [
    [150, 34],
    [122, 0],
  ]) {
    // The circle seen from the side, squashed to 0.27 of its width: a radius of 122 gets a half
    // height of about 33. Moving it down by 30, 24 and 0 gives the outline, the side of the stone
    // and its top.
    const lying = (lower: number) => disc(x, ground + drop + lower, radius, radius * 0.27);
    flat(pen, lying(30), line);
    flat(pen, lying(24), foot);
    scratch(pen, lying(0), 6, line);
    flat(pen, lying(0), downwards(pen, ground + drop - 40, ground + drop + 40, darker(top, 0.2), top));
    scratch(pen, disc(x, ground + drop, radius - 11, (radius - 11) * 0.27), 4, rim);
  }
}

// ---- the spring of jade

const jade = { line: "#04201f", deep: "#0b3a38", main: "#1d7f6e", light: "#9affdc" };

/** Stone that has grown down from the roof of a cave, or up from its ground. */
function tooth(pen: Pen, x: number, y: number, wide: number, long: number, color: string): void {
  // Here wide is half the width at the root, and the point lies at y + long. The two flanks bend
  // at different heights, so that a tooth never looks turned on a lathe.
  const shape = svg(
    `M${x - wide} ${y} Q${x - wide * 0.3} ${y + long * 0.5} ${x} ${y + long} Q${x + wide * 0.4} ${y + long * 0.4} ${x + wide} ${y} Z`,
  );
  flat(pen, shape, linear(pen, [x - wide, y, x + wide, y], lighter(color, 0.22), color, darker(color, 0.45)));
}

const spring: Sketch = (pen, width, height) => {
  const dice = new Dice("spring of jade");
  pen.fillStyle = downwards(pen, 0, height, "#031816", "#0a3f3b", "#15695c", "#0c403b", "#041a1a");
  pen.fillRect(0, 0, width, height);
  glow(pen, 375, 560, 520, jade.light, 0.42);
  // it falls from somewhere above, behind the stones of the roof
  const fall = svg("M312 0 Q330 480 300 900 H450 Q420 480 438 0 Z");
  glow(pen, 375, 500, 300, "#e2fff4", 0.5);
  flat(pen, fall, linear(pen, [300, 0, 450, 0], clear(jade.light, 0.2), "#f2fffa", clear(jade.light, 0.25)));
  for (let line = 0; line < 16; line++) {
    const x = 316 + line * 8 + dice.between(-3, 3);
    // The streaks start between 316 and 436, give or take 3, and are pushed outwards at the foot
    // by 0.12 of their distance from the middle, like the fall itself: from 316 to about 309.
    scratch(
      pen,
      svg(`M${x + 4} 0 Q${x + 8} 520 ${x + (x - 375) * 0.12} 890`),
      2.4,
      clear("#ffffff", dice.between(0.25, 0.7)),
    );
  }
  // The palest row comes first and the darkest last, which makes the cave seem deep.
  for (const [depth, color] of [
    [0, mix(jade.main, "#d8fff0", 0.22)],
    [1, jade.main],
    [2, jade.deep],
  ] as const)
    for (let index = 0; index < 9; index++) {
      const x = (index / 8) * width + dice.between(-34, 34);
      // Zero in the middle and about one at the edges. Before the rolls a tooth is 120 long in the
      // middle and 540 at the edge, so an opening stays around the fall; in the front row,
      // shortened to 0.6, these become 72 and 324.
      const far = Math.abs(x - 375) / 375;
      tooth(
        pen,
        x,
        -10,
        dice.between(28, 54) + depth * 8,
        (120 + far * 420) * dice.between(0.7, 1.1) * (1 - depth * 0.2),
        color,
      );
    }
  // The water begins at 880 and is painted after the fall, which ends at 900, so it hides the
  // cut-off foot. The glows then lie on top as spray.
  water(pen, dice, 880, width, height - 880, "#1a7c70", "#eafff6", 375);
  for (const x of [330, 375, 424]) glow(pen, x, 892, 90, "#ffffff", 0.5);
  // Remainders of the index give the four crystals different outlines without a roll: the
  // shoulders stand at 700 or 790, the tips at 640, 710 or 780. Their feet reach 930, below the
  // waterline.
  for (const [index, x] of [22, 96, 655, 730].entries())
    solid(
      pen,
      svg(
        `M${x - 44} 930 L${x - 26} ${700 + (index % 2) * 90} L${x + 6} ${640 + (index % 3) * 70} L${x + 34} ${760} L${x + 48} 930 Z`,
      ),
      [mix(jade.light, "#ffffff", 0.25), jade.main],
      { line: 5, lineColor: jade.line, depth: 8 },
    );
  for (const x of sides) {
    glow(pen, x, ground - 60, 210, jade.light, 0.4);
    plinth(pen, x, ["#8fe0c4", "#17584f", "#ffe6a0"], jade.line);
  }
  drift(pen, dice, width, 1100, "#d8fff0", 90);
  darkFoot(pen, "#041917", 980);
};

// ---- the shop of the antiquary

const shop = { line: "#2a0f0a", brass: ["#ffe9a8", "#c4822f"] as [string, string] };

/** A balance as high as a man. Whoever comes here puts something into one of its scales. */
function balance(pen: Pen): void {
  const look = { line: 5, lineColor: shop.line, depth: 6 };
  solid(pen, rounded(360, 440, 30, 530, 10), shop.brass, look);
  solid(pen, svg("M318 1004 Q334 952 375 952 Q416 952 432 1004 Z"), shop.brass, look);
  for (const x of sides) {
    // Is -1 on the left and 1 on the right, and so mirrors the bend of the arm.
    const side = Math.sign(x - 375);
    // Both dark cords are drawn before the light ones. In a single loop the outline of the second
    // cord would cut across the first where they meet at the top.
    for (const spread of [-118, 118]) scratch(pen, svg(`M${x} 462 L${x + spread} ${ground}`), 6, shop.line);
    for (const spread of [-118, 118]) scratch(pen, svg(`M${x} 462 L${x + spread} ${ground}`), 3, "#ffdf9a");
    solid(pen, svg(`M375 438 Q${375 + side * 90} 390 ${x} 452 Q${375 + side * 100} 426 375 466 Z`), shop.brass, look);
    solid(pen, disc(x, 458, 13), shop.brass, look);
    solid(
      pen,
      svg(
        `M${x - 132} ${ground} Q${x - 104} ${ground + 72} ${x} ${ground + 76} Q${x + 104} ${ground + 72} ${x + 132} ${ground} Z`,
      ),
      shop.brass,
      look,
    );
    // The dish comes after the bowl and covers its straight upper edge; both are 132 wide to
    // either side.
    flat(pen, disc(x, ground, 132, 30), shop.line);
    flat(pen, disc(x, ground, 126, 26), radial(pen, x, ground, 126, "#b8452f", "#7d2418", "#4d130e"));
    scratch(pen, disc(x, ground, 112, 22), 3, "#ffdf9a");
  }
  // The hub comes last because it hides the joint of the two arms and the post.
  solid(pen, disc(375, 428, 34), shop.brass, look);
  solid(pen, disc(375, 428, 15), ["#ff9a7a", "#b3281c"], { line: 3, lineColor: shop.line, depth: 3 });
}

const antiquary: Sketch = (pen, width, height) => {
  const dice = new Dice("antiquary");
  pen.fillStyle = downwards(pen, 0, height, "#4a2a14", "#8a5426", "#a8682f", "#5a2f18", "#2a140e");
  pen.fillRect(0, 0, width, height);
  shelves(pen, dice, 20, 250, 7, 6);
  // the back of the shop lies in the dusk of its lamps
  pen.fillStyle = "rgba(88,42,16,.5)";
  // The veil must lie over the shelves but under the glow and the lanterns, which would lose their
  // light. It ends at 1010, behind the counter that starts at 990.
  pen.fillRect(0, 0, width, 1010);
  glow(pen, 375, 620, 480, "#ffd48a", 0.5);
  for (const x of [70, 680]) lantern(pen, x, 190);
  solid(pen, rounded(-20, 990, width + 40, 60, 6), ["#c98a4c", "#7a4220"], { line: 5, lineColor: shop.line, depth: 6 });
  pen.fillStyle = downwards(pen, 1050, height, "#6b381c", "#35190f", "#1f0e0a");
  pen.fillRect(0, 1050, width, height - 1050);
  // Four panels of 168 with gaps of 14 leave 18 free on both sides: 18 + 3 * 182 + 168 = 732.
  for (let panel = 0; panel < 4; panel++)
    scratch(pen, rounded(18 + panel * 182, 1076, 168, 230, 8), 4, "rgba(255,205,140,.22)");
  balance(pen);
  for (const x of sides) glow(pen, x, ground - 110, 190, "#fff0b8", 0.45);
  drift(pen, dice, width, 1000, "#ffe8b0", 60);
  darkFoot(pen, "#1c0c08", 1060);
};

// ---- the shore between day and night

const shore: Sketch = (pen, width, height) => {
  const dice = new Dice("between day and night");
  const horizon = 740;
  nightSky(pen, dice, horizon, ["#141a4a", "#3a3f8e", "#8a78c0", "#d8b8d8"], 150);
  // the evening comes from the left, and fades before it reaches the moon
  pen.fillStyle = radial(pen, 60, 640, 760, "#ffe0a0", "#ff9a58", "rgba(255,130,90,.55)", "rgba(230,120,140,0)");
  pen.fillRect(0, 0, width, horizon);
  // Both lights take their place across from sides, so each hangs above its own stone.
  skyLight(pen, sides[0], 540, 92, "#fff0b0", 320, false);
  skyLight(pen, sides[1], 450, 74, "#eef2ff", 280, true);
  for (const [x, wide, tall, lit, shaded] of [
    [20, 230, 210, "#ffb27a", "#a8485a"],
    [340, 260, 120, "#d8a0b8", "#6a4a88"],
    [725, 250, 260, "#9aa0e8", "#33367a"],
  ] as const)
    peak(pen, dice, x, horizon + 8, wide, tall, { lit, shaded, mist: "#f0d0d8", leaves: shaded });
  // Banks 0 to 2 take the warm color of the evening and 3 to 6 the cool one of the night. The
  // water painted afterwards covers the feet of the peaks, which reach 8 below the horizon.
  for (let bank = 0; bank < 7; bank++)
    cloudBank(
      pen,
      dice,
      (bank / 6) * width,
      horizon - 30 + (bank % 2) * 16,
      dice.between(200, 330),
      bank < 3 ? "#ffd0b0" : "#b8b4ec",
      0.6,
    );
  water(pen, dice, horizon, width, height - horizon, "#5a4f94", "#fff0c8", sides[0]);
  // The index of the color chooses the side, here and for the stones below, so the warm entry has
  // to stay first in both lists.
  for (const [side, color] of ["#ffb070", "#a8b4ff"].entries()) glow(pen, sides[side], ground, 300, color, 0.5);
  const stones = [
    ["#ffe2a0", "#a8562f", "#fff6d8"],
    ["#c4ccff", "#3c4290", "#ffffff"],
  ] as const;
  for (const [side, stone] of stones.entries()) plinth(pen, sides[side], stone, "#1c1640");
  drift(pen, dice, width, 1000, "#fff2e0", 70);
  darkFoot(pen, "#171238", 1000);
};

// ---- things that stand there

/** An icon as large as the thing deserves, in a light of its own: "large_716104". */
export function largeDrawing(name: string): Drawing | undefined {
  // A name that does not fit gives null, which the empty list turns into an undefined icon; the
  // caller then gets undefined instead of an error.
  const [, icon] = /^large_(\w+)$/.exec(name) ?? [];
  if (!icon) return undefined;
  // Curios are asked first, so a curio wins over an icon of the same name. Only the sketch is
  // taken; the size that belongs to the drawing is dropped.
  const { sketch } = curioDrawing(icon) ?? iconDrawing(icon);
  return sized(240, 240, (pen, width) => {
    glow(pen, width / 2, width / 2, width / 2, "#fff6d0", 0.75);
    // The sketch is told its larger size rather than being scaled: 240 - 56 = 184, with a margin
    // of 28 all around for the glow.
    placed(pen, 28, 28, 1, 0, () => sketch(pen, width - 56, width - 56));
  });
}

export const exchangeDrawings: Readonly<Record<string, Drawing>> = {
  bg_yusui: sized(750, 1625, spring),
  tx_yusui: sized(500, 120, title("异宝置换", "玉髓为引 换骨脱胎", "#06302c")),
  tx_chuancheng: sized(500, 120, title("异宝传承", "灯火相传 功力不散", "#06302c")),
  bg_gudongpu: sized(750, 1625, antiquary),
  tx_gudongpu: sized(500, 120, title("古董铺", "旧物新缘 一眼千年", "#4a1c0c")),
  bg_rizhao: sized(750, 1625, shore),
  tx_rizhao: sized(500, 120, title("阴阳转换", "日月轮转 阴阳相生", "#241c50")),
};
