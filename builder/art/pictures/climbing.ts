/*
 * Paints a single tall background, a mountain with a stair that winds up to its summit. The sketch
 * way works from back to front: landscape, far clouds, mountain, glow and rays, pagoda, steps,
 * climber, near clouds and sparks. The places in summit and turns are fixed points of the 750 by
 * 1625 picture, and the slope's outline has numbers of its own, so moving one means adjusting the
 * others. One dice serves clouds, mountain and sparks in turn, so another draw early on changes
 * what follows.
 */
import { clear, Dice, darker, disc, flat, glow, lighter, type Pen, placed, scratch, solid, star, svg } from "../brush";
import { landscape } from "../landscapes/landscape";
import { cloudBank, pagoda } from "../landscapes/parts";
import { actor } from "../story/actors";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The climbing plan: a mountain with a flight of steps that winds up to the pavilion on its summit.

const summit = { x: 375, y: 634 };
/** Where the way turns, from the summit down. */
const turns = [
  [375, 650],
  [300, 682],
  [460, 728],
  [230, 806],
  [540, 906],
  [170, 1036],
  [600, 1196],
  [120, 1404],
] as const;

function mountain(pen: Pen, dice: Dice, height: number): void {
  // The outline runs from the summit down the right side, under the picture and up the left. It
  // passes the edges, to 820, -80 and height + 60, so that its sides and base lie out of sight.
  const outline = `M${summit.x - 60} ${summit.y + 8} L${summit.x + 60} ${summit.y + 8} Q480 720 530 790 T650 1000 T820 1300 V${height + 60} H-80 V1300 Q90 1120 130 980 T240 760 T${summit.x - 60} ${summit.y + 8} Z`;
  const body = svg(outline);
  solid(pen, body, ["#a9d18e", "#3f7f6c"], { line: 0, depth: 16, shade: 0.25, light: 0.4 });
  for (let ridge = 0; ridge < 46; ridge++) {
    const y = dice.between(700, 1500);
    // Half the width that marks may use grows downwards with the slope: 48 at a y of 700, 400 at
    // 1500.
    const reach = (y - 590) * 0.44;
    const x = 375 + dice.between(-reach, reach);
    scratch(pen, svg(`M${x} ${y} q${dice.between(-10, 10)} 30 ${dice.between(-30, 30)} 62`), 3, clear("#2a5a50", 0.28));
  }
  for (let tree = 0; tree < 70; tree++) {
    // Trees go evenly from top to bottom, so nearer ones cover those behind. They alternate
    // between the sides and keep at least 35 percent of the reach away from the middle. Their size
    // grows from about 13 to 35.
    const y = 700 + (tree / 70) * 800;
    const reach = (y - 590) * 0.48;
    const x = 375 + (tree % 2 ? 1 : -1) * dice.between(reach * 0.35, reach);
    const size = 10 + (y - 600) / 36;
    const color = dice.pick(["#2f7a5a", "#4b9a62", "#e88a9c", "#3f8a6a"]);
    flat(pen, disc(x, y, size, size * 0.85), darker(color, 0.2));
    flat(pen, disc(x - size * 0.2, y - size * 0.25, size * 0.8, size * 0.66), lighter(color, 0.18));
  }
}

/** The nearer a flight of steps, the wider. */
function steps(pen: Pen): void {
  for (const [index, [x, y]] of turns.entries()) {
    // The last turn has nowhere to lead, so eight turns make seven flights. Their width grows from
    // 13 to 49.
    const next = turns[index + 1];
    if (!next) break;
    const wide = 13 + index * 6;
    // The curve bends towards the middle between both turns, moved 20 right and 12 up. The same
    // point is worked out again for the treads below, and both must agree.
    const way = svg(`M${x} ${y} Q${(x + next[0]) / 2 + 20} ${(y + next[1]) / 2 - 12} ${next[0]} ${next[1]}`);
    scratch(pen, way, wide + 8, "#5c4634");
    scratch(pen, way, wide, "#f7e6c4");
    const count = 7 + index * 2;
    for (let step = 1; step < count; step++) {
      const share = step / count;
      // This is the formula of a quadratic curve, which keeps the treads on the path. Halfway
      // along the first flight, from (375, 650) to (300, 682) with the bend at (357.5, 654), it
      // gives (347.5, 660).
      const [px, py] = [
        (1 - share) ** 2 * x + 2 * share * (1 - share) * ((x + next[0]) / 2 + 20) + share ** 2 * next[0],
        (1 - share) ** 2 * y + 2 * share * (1 - share) * ((y + next[1]) / 2 - 12) + share ** 2 * next[1],
      ];
      scratch(pen, svg(`M${px} ${py - wide / 2} V${py + wide / 2}`), 2.4, clear("#8a6a48", 0.7));
    }
  }
  // Flags need a loop of their own, so that no later flight is painted over them. The first turn
  // gets none, as the pagoda stands there.
  for (const [index, [x, y]] of turns.entries()) {
    if (!index) continue;
    placed(pen, x, y, 0.5 + index * 0.14, 0, () => {
      scratch(pen, svg("M0 0 V-64"), 6, "#5c3a28");
      solid(pen, svg("M2 -64 L46 -52 L2 -38 Z"), index % 2 ? "#e8483c" : "#ffb63a", {
        line: 3,
        lineColor: "#5c2a20",
        depth: 3,
      });
    });
  }
}

const way: Sketch = (pen, width, height) => {
  const dice = new Dice("climbing plan");
  landscape("morning", "climbing")(pen, width, height);
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(600, 800), dice.between(240, 460), "#ffffff", 0.6);
  mountain(pen, dice, height);
  glow(pen, summit.x, summit.y - 70, 260, "#fff2b0", 0.9);
  for (let ray = 0; ray < 14; ray++) {
    const angle = (ray / 14) * Math.PI * 2;
    const [x, y] = [summit.x + Math.cos(angle) * 250, summit.y - 80 + Math.sin(angle) * 250];
    scratch(pen, svg(`M${summit.x} ${summit.y - 80} L${x} ${y}`), 9, clear("#fffbe0", 0.16));
  }
  pagoda(pen, summit.x, summit.y + 10, 1.35, 3, "#f2c98a", "#c8433a", "#ffe59a");
  steps(pen);
  // The climber stands close to the third turn, at (460, 728), and is drawn after the steps to be
  // in front of them.
  actor(pen, "ember", 452, 724, 0.36, { turned: true, mood: "calm", wind: 12 });
  // These clouds lie over mountain and steps, but are centred near the left or right edge, which
  // keeps much of the way in view.
  for (let bank = 0; bank < 5; bank++)
    cloudBank(pen, dice, dice.pick([60, 690]), 700 + bank * 90, dice.between(200, 320), "#ffffff", 0.7);
  for (let light = 0; light < 22; light++) {
    const size = dice.between(3, 9);
    flat(
      pen,
      star(summit.x + dice.between(-200, 200), summit.y + dice.between(-220, 40), size, size * 0.2, 4),
      "#ffffff",
    );
  }
};

export const climbingDrawings: Record<string, Drawing> = { bg_pansheng: sized(750, 1625, way) };
