/*
 * Paints three closing scenes: a supper round a stove, a traveller on a bridge at dawn, and a
 * group that looks at the player. The first two take their people from actor, which poses a
 * jointed figure and puts light on it. The last uses facing, which draws the pieces of heroParts
 * in a set order and can lift one arm with something in its hand. Later paint covers earlier
 * paint, so moving a call moves its subject to the front or the back.
 */
import { reach } from "../../models/figures/poses";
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
import type { Look } from "../heroes/Look";
import { type HeroPart, heroParts } from "../heroes/parts";
import { cloudBank, drift, pagoda, peak, skyLight } from "../landscapes/parts";
import type { Sketch } from "../pictures/Sketch";
import { dusk, edge } from "../town/dusk";
import { cherry } from "../town/plants";
import { type Actor, actor, type Light, lookOfActor } from "./actors";
import { garland, paperLantern } from "./lanterns";
import { canal, darkFoot, dwelling, nightSky, stoneBridge } from "./scenery";

/** A stove of clay with a fire in it and a great wok on top. */
function stove(pen: Pen, dice: Dice, x: number, y: number): void {
  flat(pen, disc(x, y, 210, 20), "rgba(20,8,40,.5)");
  solid(
    pen,
    svg(`M${x - 180} ${y} L${x - 164} ${y - 176} Q${x} ${y - 200} ${x + 164} ${y - 176} L${x + 180} ${y} Z`),
    ["#d98f6c", "#74405a"],
    { ...edge, depth: 12 },
  );
  // The corners stop at x + 120 because a brick is 36 wide; so the right end stays at 156, within
  // the wall, which is 164 from the middle at its narrowest.
  for (let brick = 0; brick < 26; brick++) {
    const [px, py] = [x + dice.between(-150, 120), y - dice.between(16, 160)];
    scratch(pen, rounded(px, py, 36, 15, 3), 2, clear(dusk.line, 0.25));
  }
  const mouth = svg(
    `M${x - 116} ${y - 4} L${x - 116} ${y - 66} Q${x - 62} ${y - 124} ${x - 8} ${y - 66} L${x - 8} ${y - 4} Z`,
  );
  solid(pen, mouth, "#3c1830", edge);
  // The clip is needed because the flames are wider than the opening: they spread from x - 122 to
  // x, while the opening goes from x - 116 to x - 8. The glow comes after the block, so that it
  // also falls on the clay.
  inside(pen, mouth, () => {
    pen.fillStyle = radial(pen, x - 62, y - 14, 112, "#fff8c8", "#ffc04a", "#f2602c", "#5c1a2c");
    pen.fillRect(x - 130, y - 130, 140, 130);
    for (let flame = 0; flame < 7; flame++) {
      const [px, tall] = [x - 108 + flame * 15, dice.between(46, 92)];
      flat(
        pen,
        svg(
          `M${px - 14} ${y} Q${px - 10} ${y - tall * 0.5} ${px + 4} ${y - tall} Q${px + 6} ${y - tall * 0.4} ${px + 18} ${y} Z`,
        ),
        clear(dice.pick(["#fff0a0", "#ffb23c", "#ff7a34"]), 0.8),
      );
    }
  });
  glow(pen, x - 62, y - 40, 260, "#ff9a3d", 0.55);
  solid(pen, svg(`M${x - 176} ${y - 196} Q${x} ${y - 90} ${x + 176} ${y - 196} Z`), ["#5f6488", "#2a2748"], edge);
  flat(pen, disc(x, y - 198, 176, 26), dusk.line);
  flat(pen, disc(x, y - 198, 168, 21), radial(pen, x, y - 198, 170, "#ffd27a", "#e8803c", "#7a3040"));
  for (let seed = 0; seed < 60; seed++) {
    const turn = dice.between(0, Math.PI * 2);
    // The root spreads the pieces evenly over the surface; the bare roll would crowd them in the
    // middle. A roll of 0.25 lands halfway out, at 75 of 150 pixels sideways.
    const far = Math.sqrt(dice.roll());
    flat(
      pen,
      disc(x + Math.cos(turn) * far * 150, y - 198 + Math.sin(turn) * far * 15, dice.between(5, 9)),
      dice.pick(["#ffe6a8", "#ff8a6c", "#f7b04a", "#fff4d4"]),
    );
  }
}

/** What jumps out of the wok. */
function pops(pen: Pen, dice: Dice, x: number, y: number): void {
  for (let pop = 0; pop < 28; pop++) {
    // Angles are in radians and y grows downwards, so negative ones point up. Straight up is about
    // -1.57, which means that nearly all fly to the left: -2.5 gives a cosine of -0.8, -1.45 one
    // of 0.12.
    const turn = dice.between(-2.5, -1.45);
    const far = dice.between(60, 300);
    const [px, py, size] = [x + Math.cos(turn) * far * 0.9, y + Math.sin(turn) * far, dice.between(5, 11)];
    // The streak runs back against the flight, towards the wok, and is painted first so that the
    // popped grain covers its near end.
    scratch(
      pen,
      svg(`M${px} ${py} l${-Math.cos(turn) * size * 2.4} ${-Math.sin(turn) * size * 2.4}`),
      3,
      "rgba(255,236,190,.4)",
    );
    for (const [dx, dy] of [
      [-0.6, 0],
      [0.6, -0.1],
      [0, -0.7],
      [0, 0.4],
    ])
      flat(pen, disc(px + dx * size, py + dy * size, size * 0.74), dice.pick(["#fffaf0", "#ffe9c0", "#ffd3b0"]));
    flat(pen, disc(px, py, size * 0.32), "#f07a4a");
  }
}

/** All lanterns burn again, and he who blew them out has found work that suits him. */
export const supper: Sketch = pen => {
  const dice = new Dice("story supper");
  nightSky(pen, dice, 760, ["#1a1440", "#33286b", "#6b3f82", "#b8607f", "#f0976c"], 90);
  glow(pen, 375, 760, 520, "#ffb56a", 0.5);
  for (let row = 0; row < 4; row++)
    for (let house = 0; house < 8 - row; house++)
      dwelling(pen, dice, house * (112 + row * 26) - 10 + row * 18, 730 + row * 62, 0.62 + row * 0.22, 0.12);
  flat(pen, rounded(0, 900, 750, 725, 0), downwards(pen, 900, 1300, "#9a5568", "#5a3258", "#2a1840"));
  for (let stone = 0; stone < 130; stone++) {
    // The power of 1.3 draws more stones to the far edge. Their size grows with y, from 10.7 at
    // 910 to 33.8 at 1240, which makes the ground recede.
    const y = 910 + dice.roll() ** 1.3 * 330;
    const size = 10 + (y - 900) * 0.07;
    flat(pen, disc(dice.between(0, 750), y, size, size * 0.36), clear(dice.pick(["#ffc89a", "#6a3c60"]), 0.16));
  }
  // Each figure adds the side on which the stove, at x 430, lies: 1 for those left of it, -1 for
  // those right of it. Whoever crosses the stove needs the other sign.
  const fire = { color: "#ffb45e", shade: "#33164a", edge: 4 } as const;
  actor(pen, "ferryman", 118, 1012, 1.45, { hidden: ["weapon"], light: { ...fire, side: 1 } });
  actor(pen, "healer", 246, 992, 1.4, { hidden: ["weapon"], mood: "shut", light: { ...fire, side: 1 } });
  actor(pen, "ember", 668, 1050, 1.55, {
    turned: true,
    hidden: ["weapon"],
    mood: "shut",
    light: { ...fire, side: -1 },
  });
  actor(pen, "pomegranate", 540, 1016, 1.75, {
    turned: true,
    mood: "shout",
    look: { weapon: "ladle" },
    pose: { ...reach(-70, -130, 30), body: [-6], head: [-6], backArm: [96], backHand: [40] },
    light: { ...fire, side: -1 },
  });
  stove(pen, dice, 430, 1186);
  pops(pen, dice, 430, 980);
  actor(pen, "king", 160, 1222, 1.8, {
    mood: "hurt",
    hidden: ["weapon"],
    pose: {
      hip: [0, 0, 18],
      body: [20],
      head: [-8],
      ...reach(-78, -104, 96),
      backArm: [-60],
      backHand: [-60],
      leg: [40, 0, -10],
      foot: [-30],
      farLeg: [-40, 0, -10],
      farFoot: [46],
    },
    light: { ...fire, side: 1 },
  });
  // Ends at (342, 1126), inside the opening of the stove, and is painted after both stove and king
  // to lie in front of them. Its points are fixed, so it has to be moved by hand along with
  // either.
  const tube = svg("M216 1064 L342 1126");
  scratch(pen, tube, 24, dusk.line);
  scratch(pen, tube, 16, "#9cc46a");
  // The rings sit at 30 and 65 percent of the tube; 126 and 62 are its width and height. The 26 is
  // its slope in degrees, from 62 / 126, and sets the narrow discs across it.
  for (const share of [0.3, 0.65]) flat(pen, disc(216 + 126 * share, 1064 + 62 * share, 4, 10, 26), "#5f8a48");
  garland(pen, [-30, 210], [790, 236], 60, 5, (px, py, index) =>
    paperLantern(pen, px, py + 10, [1.3, 1.15, 1.7, 1.1, 1.35][index], {
      name: ["石榴", "阿纸", "大王", "归烬", "鹤舟"][index],
      turn: [4, -3, 0, 3, -5][index],
    }),
  );
  darkFoot(pen, "#201238", 1170);
  drift(pen, dice, 750, 1100, "#ffc98a", 34);
};

/** Towards morning somebody comes over the bridge. */
export const traveller: Sketch = pen => {
  const dice = new Dice("story traveller");
  nightSky(pen, dice, 960, ["#3b4a92", "#6a69b4", "#b083b8", "#ee9fa6", "#ffc79c", "#fff0c6"], 40);
  skyLight(pen, 270, 850, 92, "#fffbe0", 460, false);
  for (let bank = 0; bank < 8; bank++)
    cloudBank(
      pen,
      dice,
      dice.between(0, 750),
      320 + bank * 66,
      dice.between(220, 460),
      bank < 4 ? "#c795c4" : "#ffd0b0",
      0.5,
    );
  // The hills are lowest by the sun at x 270 and rise away from it: before the dice add up to 50,
  // the first is 81 high and the last about 202.
  for (let hill = 0; hill < 8; hill++)
    peak(pen, dice, hill * 106, 958, 190, 60 + Math.abs(hill * 106 - 270) * 0.3 + dice.between(0, 50), {
      lit: "#f0a8a0",
      shaded: "#8d7ab4",
      mist: "#ffdcbc",
    });
  pagoda(pen, 560, 958, 1.3, 5, "#b98aa4", "#7a5a8c", "#ffe9a8");
  for (let house = 0; house < 9; house++)
    dwelling(pen, dice, house * 96 - 12, 976 + (house % 2) * 8, 0.52, 0.16, house % 3 > 0);
  canal(pen, dice, {
    x: 375,
    top: 968,
    bottom: 1625,
    near: 760,
    far: 520,
    colors: ["#ffd2ae", "#c98fb0", "#7c6cac", "#3c3c78"],
    light: "#fff0c4",
  });
  const way = stoneBridge(pen, dice, {
    left: -120,
    right: 870,
    foot: 1236,
    rise: 190,
    thick: 130,
    colors: ["#c9a3b4", "#6a5488"],
  });
  // With against the shade has the same strength of 0.93 all over, so the figure is almost a
  // silhouette. side then decides just where the bright edge runs, here on the left.
  const dawn: Light = { side: -1, color: "#fff0c0", shade: "#463470", depth: 0.93, edge: 5, against: true };
  const post = 566;
  const pole = svg(`M${post} ${way(post)} L${post} 690 Q${post} 654 ${post - 40} 654 L${post - 76} 654`);
  scratch(pen, pole, 21, dusk.line);
  scratch(pen, pole, 13, "#8a6480");
  paperLantern(pen, post - 74, 668, 2, { blank: true, turn: 3 });
  glow(pen, post - 74, 770, 250, "#ffe09a", 0.5);
  const x = 252;
  // what he owns hangs on a stick over his shoulder
  const stick = svg(`M${x + 60} ${way(x) - 122} L${x - 168} ${way(x) - 236}`);
  // Stick and bundle come before the figure, so that he covers the stick where it crosses him.
  // They are measured from way(x), as his feet are, and keep their place on him if the bridge
  // changes.
  scratch(pen, stick, 13, "#3c2a56");
  scratch(pen, stick, 6, "#c99a8c");
  solid(pen, disc(x - 160, way(x) - 180, 44, 40), ["#b07a98", "#4d3a70"], edge);
  solid(
    pen,
    svg(`M${x - 186} ${way(x) - 214} q26 12 52 0 l12 -20 l-24 8 l-14 -16 l-14 16 l-24 -8 Z`),
    ["#b07a98", "#6a4a80"],
    { ...edge, depth: 2 },
  );
  // The look is laid over that of ember, so whatever isn't named here stays as ember has it.
  actor(pen, "ember", x, way(x) + 6, 1.9, {
    look: {
      hat: "straw",
      hairColor: "#4a3440",
      back: "short",
      outfit: "cape",
      cloth: "#7a6aa8",
      beard: "none",
      mark: "none",
      eyes: "round",
      mouth: "smile",
    },
    pose: {
      hip: [0, 0, -2],
      body: [5],
      head: [-10],
      leg: [24],
      foot: [10],
      farLeg: [-22],
      farFoot: [26],
      backArm: [-36],
      ...reach(-70, -150, 0),
    },
    wind: 6,
    hidden: ["weapon"],
    light: dawn,
  });
  cherry(pen, dice, 690, way(690) - 8, 2.6, "#ff9fbb");
  darkFoot(pen, "#2c2458", 1150);
  drift(pen, dice, 750, 1200, "#ffd0dc", 60);
};

type PartName = HeroPart["name"];

/** Somebody who looks at the player, with his feet at x, y; `raised` lifts his left arm, drawn last, and what it holds. */
export function facing(
  pen: Pen,
  who: Actor,
  x: number,
  y: number,
  size: number,
  look: Partial<Look>,
  raised?: (pen: Pen) => void,
): void {
  // A name that no part has is passed over without an error. look is laid over the actor's own, so
  // it needs to hold just the differences.
  const show = (name: PartName): void =>
    heroParts.find(part => part.name === name)?.draw(pen, { ...lookOfActor(who), ...look });
  placed(pen, x, y, size, 0, () => {
    // The parts have their feet at (100, 352) in their own coordinates; this brings that point to
    // x, y.
    pen.translate(-100, -352);
    for (const name of body) if (name !== "leftArm" || !raised) show(name);
    if (!raised) return;
    // Turns the arm by 108 degrees about the shoulder at (52, 166). Without the shift there and
    // back it would swing about the origin of the parts.
    pen.translate(52, 166);
    pen.rotate((108 * Math.PI) / 180);
    pen.translate(-52, -166);
    // Placed in the turned coordinates of the arm, so it moves along with it; its own -48 leaves a
    // tilt of 108 - 48 = 60 degrees. The arm is painted afterwards and closes over it.
    placed(pen, 30, 262, 0.62, -48, () => raised(pen));
    show("leftArm");
  });
}

/**
 * The order is from back to front. facing reads the list when it runs, so it mustn't be called
 * while the module is still loading above this line.
 */
const body = ["back", "leftLeg", "rightLeg", "leftArm", "rightArm", "torso", "head"] as const;

/** A writing brush, held at 0, 0. */
function brush(pen: Pen): void {
  // Moves the grip to the origin: the shaft goes from -190 to -58, so the hand holds it 72 below
  // its upper end, and the tip lies 120 beyond the hand.
  pen.translate(0, 118);
  solid(pen, rounded(-7, -190, 14, 132, 6), ["#d98a52", "#8a4a3c"], edge);
  solid(pen, rounded(-9, -66, 18, 14, 3), dusk.gold, { ...edge, depth: 2 });
  solid(pen, svg("M-11 -54 Q-17 -26 0 2 Q17 -26 11 -54 Z"), ["#fffaf0", "#d8c8c0"], edge);
  flat(pen, svg("M-12 -24 Q-8 -8 0 2 Q8 -8 12 -24 Q0 -14 -12 -24 Z"), "#33264a");
}

/** The lantern has burned for the player all the time. */
export const theBrush: Sketch = pen => {
  const dice = new Dice("story brush");
  nightSky(pen, dice, 1000, ["#5a6fc0", "#9a8fd0", "#f0a8b8", "#ffcf9c", "#fff3cf"], 0);
  glow(pen, 375, 760, 620, "#fff3c0", 0.8);
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(0, 750), 300 + bank * 70, dice.between(240, 460), "#ffe0cc", 0.55);
  flat(pen, rounded(0, 1000, 750, 625, 0), downwards(pen, 1000, 1300, "#d9a08c", "#6d4468"));
  cherry(pen, dice, 60, 1010, 3.4);
  cherry(pen, dice, 700, 1010, 3.2);
  const glad = { eyes: "smiling", mouth: "open" } as const;
  for (const [who, x, y, look] of [
    ["ember", 200, 966, { ...glad, mouth: "smile" }],
    ["pomegranate", 452, 966, glad],
    ["ferryman", 74, 1006, { mouth: "smile" }],
    ["king", 326, 996, { ...glad, mouth: "grin" }],
    ["healer", 684, 1006, glad],
  ] as const)
    facing(pen, who, x, y, 1.06, look);
  paperLantern(pen, 214, 770, 4.1, { blank: true });
  // The one call with something to raise. It comes after the lantern, so that arm and brush lie in
  // front of it.
  facing(pen, "paper", 548, 1440, 1.9, { mouth: "open", eyes: "round" }, brush);
  darkFoot(pen, "#3a2450", 1150);
  drift(pen, dice, 750, 1200, "#ffc0d0", 60);
};
