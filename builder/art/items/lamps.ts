/*
 * Draws lanterns in fixed colours, whatever tint the caller passes. Several borrow a drawing from
 * `nature`, handing it a tint made up on the spot, and add light, cords or a bowl around it. Glows
 * and lights are laid down in painting order, so their place among the calls decides whether they
 * shine behind a part or over it.
 */
import { cord, disc, flat, glow, letter, mirrored, type Pen, placed, rounded, scratch, solid, svg } from "../brush";
import { type Glyph, inks } from "./Glyph";
import { nature } from "./nature";

/**
 * `x` and `y` are the middle of the flame, while `placed` wants a corner, hence the half size
 * taken off. For the lotus, size 44 at 50, 54 gives the corner 28, 32, the scale 0.44 and a glow
 * of 66.
 */
const flame = (pen: Pen, x: number, y: number, size: number): void => {
  glow(pen, x, y, size * 1.5, "#ffd76a", 0.9);
  placed(pen, x - size / 2, y - size / 2, size / 100, 0, () =>
    nature.flame(pen, { main: "#ff8f2e", second: "#fff0a0", metal: "" }),
  );
};

/** What a lamp hangs from. */
const hook = (pen: Pen, x = 50): void => cord(pen, svg(`M${x} 24 L${x} 2`), 4, inks.gold, 3);

const lotus: Glyph = pen => {
  nature.lotus(pen, { main: inks.pink, second: "", metal: "" });
  flame(pen, 50, 54, 44);
};

const carp: Glyph = pen => {
  hook(pen, 46);
  // Shrunk to 0.92 and moved down by 10, which leaves room above for the hook.
  placed(pen, 4, 10, 0.92, 0, () => nature.fish(pen, { main: "#f0442e", second: "", metal: "" }));
  scratch(pen, svg("M38 84 L36 98 M46 86 L46 100 M54 84 L56 98"), 4.5, "#f7b73f");
};

const rabbit: Glyph = pen => {
  const white: [string, string] = ["#ffffff", "#f3dfe2"];
  // Ears first: they reach down to about y 44, and the body, which starts at 34, covers their
  // roots.
  for (const [x, turn] of [
    [32, -14],
    [54, 12],
  ]) {
    solid(pen, disc(x, 22, 9, 22, turn), white, { depth: 3 });
    flat(pen, disc(x, 22, 3.6, 14, turn), "#f49ab2");
  }
  solid(pen, disc(90, 66, 9), white, { depth: 2 });
  solid(pen, svg("M42 34 Q70 34 86 56 Q96 88 50 90 Q8 90 12 60 Q16 36 42 34 Z"), white, { depth: 6 });
  flat(pen, disc(58, 70, 22, 14), "rgba(255,214,110,.75)");
  flat(pen, disc(30, 54, 5.5), "#e0364a");
  scratch(pen, svg("M17 65 q5 5 9 0"), 3, "#c2566c");
};

const bridge: Glyph = pen => {
  const bird = svg("M50 40 Q34 42 22 22 Q10 20 4 8 Q26 8 34 20 Q42 14 50 24 Z");
  for (const wing of [bird, mirrored(bird)]) solid(pen, wing, "#3d4a86", { depth: 3 });
  solid(pen, svg("M38 26 Q50 10 62 26 Q64 44 50 50 Q36 44 38 26 Z"), "#fff8ea", { depth: 2 });
  solid(pen, svg("M46 20 L50 30 L54 20 Z"), inks.gold, { line: 2, depth: 0 });
  solid(pen, svg("M2 92 Q50 22 98 92 L78 92 Q50 66 22 92 Z"), inks.teal, { depth: 4 });
  // The planks have to fit between the arch's curves. A control point is not on its curve: the
  // upper edge peaks at y 57, not 22, and the lower one at 79, so the middle plank runs from 59 to
  // 73.
  scratch(pen, svg("M18 78 L28 87 M34 64 L40 77 M50 59 L50 73 M66 64 L60 77 M82 78 L72 87"), 3, "#e9fff6");
};

/** The lantern rises into the sky with a wish. */
const wish: Glyph = pen => {
  glow(pen, 50, 78, 22, "#ffd76a", 0.9);
  const paper = svg("M22 16 Q50 -4 78 16 Q92 44 74 78 L26 78 Q8 44 22 16 Z");
  solid(pen, paper, ["#ffcf62", "#f0672c"], { depth: 6 });
  scratch(pen, svg("M34 10 Q24 44 36 78 M66 10 Q76 44 64 78"), 2.4, "rgba(140,40,20,.4)");
  letter(pen, "愿", 50, 42, 40, { color: "#fff6d2", outline: "#a3341a", outlineWidth: 3 });
  solid(pen, rounded(26, 74, 48, 7, 3), inks.wood, { line: 3, depth: 1 });
  // Centred below the rim and painted after it, so the flame, from y 76 to 98, stands in front of
  // the wood.
  flame(pen, 50, 87, 22);
};

/** A wick whose flame has wings. */
const bird: Glyph = pen => {
  glow(pen, 50, 42, 50, "#ffd76a", 0.8);
  const wing = svg("M46 58 Q20 62 2 26 Q18 34 22 26 Q18 16 24 8 Q30 26 48 34 Z");
  for (const part of [wing, mirrored(wing)]) solid(pen, part, "#e8402c", { depth: 3 });
  // Calls the drawing in `nature` directly, because the helper above would lay a second glow over
  // the wings. At 0.52 from x 24 it is centred on 50.
  placed(pen, 24, 2, 0.52, 0, () => nature.flame(pen, { main: "#ff7a26", second: "#fff0a0", metal: "" }));
  // The wick runs down to y 76, and the bowl, which begins at 74, hides its end.
  cord(pen, svg("M50 56 Q44 66 50 76"), 7, "#fff0d2", 3);
  solid(pen, svg("M22 74 L78 74 Q74 96 50 96 Q26 96 22 74 Z"), inks.gold, { depth: 4 });
};

export const lamps = { lotus, carp, rabbit, bridge, wish, bird } satisfies Record<string, Glyph>;
