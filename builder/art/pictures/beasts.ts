/*
 * Paints seven beasts as square portraits and one wide landscape for them. A beast is a function
 * that only gets a pen and paints in fixed coordinates; portrait turns it into a sketch by scaling
 * and adding a shadow. What a beast has behind it is painted first, then the body, the head, and
 * the face on top, since a later part covers the joins of an earlier one. Five beasts share the
 * sitting body and the round head, while the first and the last build their own. The landscape
 * works the same way, from the sky to the motes in front.
 */
import {
  apart,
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
  rounded,
  type Solid,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, peak } from "../landscapes/parts";
import { lantern } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The sacred beasts of the seven camps, and the hollow where people bring them food. Each sits in a square of 200, with its
// middle at 100.

type Path = ReturnType<typeof svg>;

const line = "#3a1f3c";
/**
 * Outline and shading for large parts; thin takes them over for small parts with a finer line.
 * Beasts spread these into new objects when one value must differ, so the shared ones stay as they
 * are.
 */
const thick: Solid = { line: 3.2, lineColor: line, depth: 5, shade: 0.22 };
const thin: Solid = { ...thick, line: 2.4, depth: 3 };
const middle = 100;

/** Draws a part and its mirror image. */
function both(path: Path, draw: (part: Path) => void): void {
  // The mirror stands at x = 100, so a point at 62 appears again at 138. The callback runs twice
  // and must paint the part it is given: anything else in it would land twice on the same spot.
  draw(path);
  draw(mirrored(path, middle));
}

/**
 * The colours of one beast, handed to sitting and round. The eyes are passed on separately,
 * because their height and distance differ.
 */
interface Coat {
  fur: string;
  /** Belly and muzzle. */
  pale: string;
  eyes: string;
}

/** Two large eyes that look at whoever comes. */
function eyes(pen: Pen, y: number, apartBy: number, color: string, size = 11): void {
  for (const side of [-1, 1]) {
    const x = middle + side * apartBy;
    flat(pen, disc(x, y, size, size * 1.16), line);
    flat(
      pen,
      disc(x, y + size * 0.14, size * 0.78, size * 0.92),
      downwards(pen, y - size, y + size, darker(color, 0.55), color),
    );
    // The highlights are not multiplied by side: they lie up and to the left in both eyes, as from
    // a single light. With a distance of 27 and size 11, the eyes are at 73 and 127 and the large
    // highlights at about 70 and 124.
    flat(pen, disc(x - size * 0.26, y - size * 0.4, size * 0.34), "#ffffff");
    flat(pen, disc(x + size * 0.32, y + size * 0.42, size * 0.17), clear("#ffffff", 0.85));
  }
}

/** A small mouth below a nose, and warm cheeks. */
function face(pen: Pen, y: number, nose: string): void {
  // y is the height of the nose, and cheeks and mouth hang from it. At 104 the cheeks lie at 106
  // and the mouth begins at 110, which still fits on a head that ends near 124.
  for (const side of [-1, 1]) flat(pen, disc(middle + side * 30, y + 2, 8, 5), "rgba(255,110,120,.42)");
  solid(
    pen,
    svg(
      `M${middle - 6} ${y - 5} Q${middle} ${y - 9} ${middle + 6} ${y - 5} Q${middle + 3} ${y + 2} ${middle} ${y + 2} Q${middle - 3} ${y + 2} ${middle - 6} ${y - 5} Z`,
    ),
    nose,
    { ...thin, line: 1.6, depth: 1.5 },
  );
  scratch(
    pen,
    svg(
      `M${middle - 9} ${y + 6} Q${middle - 4} ${y + 11} ${middle} ${y + 4} Q${middle + 4} ${y + 11} ${middle + 9} ${y + 6}`,
    ),
    2.4,
    line,
  );
}

/** A body that sits, with its paws in front. */
function sitting(pen: Pen, { fur, pale }: Coat): void {
  // The haunches come first so that the trunk covers their inner edges, and the paws come last, in
  // front of it. Call this before the head: the trunk begins at 112 and the chin has to lie over
  // it.
  both(svg("M62 176 Q40 172 44 148 Q50 128 72 134 L82 178 Z"), part => solid(pen, part, fur, thick));
  solid(pen, svg("M60 184 Q50 120 100 112 Q150 120 140 184 Q100 194 60 184 Z"), fur, thick);
  flat(pen, svg("M76 184 Q70 138 100 132 Q130 138 124 184 Q100 190 76 184 Z"), clear(pale, 0.95));
  both(svg("M72 188 Q64 172 78 166 Q94 164 96 180 Q96 190 84 190 Z"), part =>
    solid(pen, part, lighter(fur, 0.25), thin),
  );
  for (const x of [78, 85, 116, 123]) scratch(pen, svg(`M${x} 180 V188`), 1.8, line);
}

/**
 * One outline for several beasts, used both to paint the head and to clip what lies on it. It
 * spans about 42 to 158 across and 36 to 124 down; another shape would also shift the fit of ears,
 * crests and horns.
 */
const head = svg("M42 82 Q40 38 100 36 Q160 38 158 82 Q156 122 100 124 Q44 122 42 82 Z");

function round(pen: Pen, { fur, pale }: Coat): void {
  solid(pen, head, fur, thick);
  // The muzzle is an oval from 94 to 150, much lower than the chin. The clip leaves only its upper
  // part, which then follows the edge of the head.
  inside(pen, head, () => flat(pen, disc(middle, 122, 40, 28), clear(pale, 0.95)));
}

/** Tongues of flame, water or light along an arc behind a body. */
function rays(
  pen: Pen,
  count: number,
  long: number,
  from: number,
  to: number,
  color: [string, string],
  path: string,
): void {
  for (let index = 0; index < count; index++) {
    // Both ends of the arc get a ray: 7 rays from -78 to 78 stand 26 degrees apart. There must be
    // at least two, as a count of 1 divides zero by zero and gives no usable angle.
    const turn = from + ((to - from) * index) / (count - 1);
    placed(pen, middle, 92, 1, turn, () => {
      // Moving after the turn pushes the shape outwards along its own ray. With a length of 78,
      // the tip of a plume is 104 from (100, 92), so the upright one rises to y = -12; the margin
      // in portrait takes that up.
      pen.translate(0, -long);
      solid(pen, svg(path), color, thin);
    });
  }
}

/**
 * Drawn around the origin with its tip upwards, because rays turns and moves it from there.
 */
const plume = "M0 -26 Q16 -6 12 16 Q6 34 0 40 Q-6 34 -12 16 Q-16 -6 0 -26 Z";

const phoenix = (pen: Pen): void => {
  const coat: Coat = { fur: "#ee5a3c", pale: "#ffe2a6", eyes: "#c9542a" };
  // The fan has to come first: the roots of the plumes begin only 38 from the centre and vanish
  // behind body and head.
  rays(pen, 7, 78, -78, 78, ["#ffd466", "#e0492c"], plume);
  both(svg("M58 128 Q20 118 12 88 Q30 92 34 84 Q20 70 22 54 Q44 62 60 92 Z"), part =>
    solid(pen, part, ["#ff9a4a", "#d23c2c"], thick),
  );
  solid(pen, svg("M58 182 Q46 124 100 114 Q154 124 142 182 Q100 196 58 182 Z"), coat.fur, thick);
  flat(pen, svg("M76 184 Q70 140 100 134 Q130 140 124 184 Q100 190 76 184 Z"), coat.pale);
  for (const [x, y] of [
    [90, 150],
    [110, 150],
    [100, 162],
    [88, 172],
    [112, 172],
  ])
    scratch(pen, svg(`M${x - 5} ${y} Q${x} ${y + 6} ${x + 5} ${y}`), 2, clear("#e0803a", 0.8));
  // The side feathers come first and the tall middle one over them. Their roots reach below y =
  // 44, where the head, painted next, hides them.
  for (const [turn, tall] of [
    [-24, 0.8],
    [22, 0.8],
    [0, 1.05],
  ])
    placed(pen, middle, 44, tall, turn, () =>
      solid(pen, svg("M0 6 Q-14 -14 0 -40 Q14 -14 0 6 Z"), ["#ffe08a", "#f0642c"], thin),
    );
  solid(pen, head, coat.fur, thick);
  // Two ovals instead of the usual muzzle, for a pale patch around either eye. They overhang the
  // cheeks and are cut by the outline of the head.
  inside(pen, head, () => both(disc(76, 88, 26, 28), part => flat(pen, part, clear(coat.pale, 0.95))));
  eyes(pen, 84, 25, coat.eyes, 12);
  for (const side of [-1, 1]) flat(pen, disc(middle + side * 43, 102, 8, 5), "rgba(255,110,90,.5)");
  // The beak takes the place of nose and mouth, so face is not called, and the cheeks above are
  // painted here by hand.
  solid(pen, svg("M88 94 Q100 84 112 94 Q108 112 100 116 Q92 112 88 94 Z"), ["#ffe08a", "#f0932c"], thin);
  scratch(pen, svg("M89 98 Q100 104 111 98"), 2, line);
  both(svg("M74 188 L70 196 M80 189 L80 198 M86 189 L90 196"), part => scratch(pen, part, 5, "#d9822c"));
};

const otter = (pen: Pen): void => {
  const coat: Coat = { fur: "#3f93d2", pale: "#e9f8ff", eyes: "#2a6fb0" };
  // The tail goes behind the body, and its fin is laid over the end of the tail to hide the join.
  solid(pen, svg("M136 178 Q186 178 176 130 Q172 108 186 96 Q150 84 148 118 Q150 146 126 152 Z"), coat.fur, thick);
  solid(
    pen,
    svg("M186 98 Q168 92 160 68 Q178 72 186 64 Q192 74 198 66 Q204 88 186 98 Z"),
    ["#c9f6ff", "#4fb4d8"],
    thick,
  );
  both(svg("M46 92 Q20 92 12 70 Q26 74 28 64 Q14 56 20 42 Q44 48 54 74 Z"), part =>
    solid(pen, part, ["#c9f6ff", "#55b9dc"], thick),
  );
  sitting(pen, coat);
  // Painted between body and head, so that the head covers the lower half of the ears. The crest
  // further down comes after the head instead, since it grows from the forehead.
  both(disc(62, 46, 12), part => solid(pen, part, coat.fur, thin));
  round(pen, coat);
  solid(pen, svg("M82 42 Q92 20 100 8 Q108 20 118 42 Q100 54 82 42 Z"), ["#d9fbff", "#4aa6d6"], thin);
  eyes(pen, 84, 27, coat.eyes);
  face(pen, 104, "#27486e");
  // The last term spreads the whiskers: the upper one goes from 102 to 99, the lower one from 110
  // to 115.
  for (const y of [102, 110]) both(svg(`M64 ${y} L40 ${y - 3 + (y - 102)}`), part => scratch(pen, part, 1.8, line));
  flat(pen, svg("M100 146 Q112 160 110 168 Q108 178 100 178 Q92 178 90 168 Q88 160 100 146 Z"), "#7fd4ee");
  scratch(pen, svg("M95 166 Q96 172 101 173"), 2.4, "#ffffff");
};

const deer = (pen: Pen): void => {
  const coat: Coat = { fur: "#63b07c", pale: "#f3fbdc", eyes: "#2f7f5c" };
  // Stroking the same branches twice, 12 wide in the dark colour and then 6.5 in brown, leaves an
  // outline of 2.75 on both sides.
  both(svg("M74 42 Q60 20 66 0 M68 20 Q52 18 46 4 M65 12 Q76 6 78 -6"), part => {
    scratch(pen, part, 12, line);
    scratch(pen, part, 6.5, "#b98a52");
  });
  // Leaves near the tips of the antlers. They are placed as points, not as paths, so the right
  // half is written out by hand: x becomes 200 - x and the turn changes its sign. Change them in
  // pairs.
  for (const [x, y, turn] of [
    [46, 2, -40],
    [66, -3, 0],
    [78, -8, 30],
    [154, 2, 40],
    [134, -3, 0],
    [122, -8, -30],
  ])
    placed(pen, x, y, 1, turn, () =>
      solid(pen, svg("M0 6 Q-9 -4 0 -15 Q9 -4 0 6 Z"), ["#e4f7a0", "#79b84c"], { ...thin, line: 1.8 }),
    );
  sitting(pen, coat);
  both(svg("M50 66 Q18 62 10 44 Q36 34 58 52 Z"), part => solid(pen, part, coat.fur, thick));
  both(svg("M46 60 Q28 58 22 48 Q38 44 52 54 Z"), part => flat(pen, part, "#f9cfc0"));
  round(pen, coat);
  eyes(pen, 84, 27, coat.eyes);
  face(pen, 105, "#4a3440");
  for (const [x, y] of [
    [62, 58],
    [138, 58],
    [74, 50],
    [126, 50],
  ])
    flat(pen, disc(x, y, 4), clear(coat.pale, 0.9));
  scratch(
    pen,
    svg("M30 150 Q10 146 12 132 Q16 122 26 128 M170 160 Q194 158 192 142 Q188 132 178 138"),
    4,
    clear("#d5f59a", 0.95),
  );
  // The collar comes after the head and covers the chin's edge at 124, where head and chest meet.
  solid(pen, svg("M68 124 Q100 144 132 124 L128 136 Q100 154 72 136 Z"), ["#f7dc7a", "#cf9a3a"], thin);
  solid(pen, disc(100, 148, 7), ["#fff3c0", "#e0a83a"], thin);
};

const ram = (pen: Pen): void => {
  const coat: Coat = { fur: "#8d6fc9", pale: "#f1e8ff", eyes: "#7a3fd0" };
  // Drawn around the origin, so the same shape can serve behind the body and as the mark on the
  // forehead.
  const bolt = polygon(6, -28, -14, 4, -2, 5, -10, 30, 14, -6, 2, -7, 12, -28);
  for (const [x, y, turn, size] of [
    [22, 44, -24, 0.9],
    [178, 44, 24, 0.9],
    [14, 120, -40, 0.66],
    [186, 120, 40, 0.66],
  ])
    placed(pen, x, y, size, turn, () => solid(pen, bolt, ["#fff3a0", "#f5a623"], thin));
  sitting(pen, coat);
  // This wool lies on the chest and must come before the head; the second group of curls comes
  // after it and falls over the forehead. The horns then cover the outer curls.
  for (const [x, y, radius] of [
    [70, 132, 15],
    [130, 132, 15],
    [86, 142, 14],
    [114, 142, 14],
    [100, 146, 14],
  ])
    solid(pen, disc(x, y, radius), ["#ffffff", "#d8c9f5"], thin);
  round(pen, coat);
  for (const [x, y, radius] of [
    [66, 46, 16],
    [134, 46, 16],
    [84, 36, 17],
    [116, 36, 17],
    [100, 42, 17],
  ])
    solid(pen, disc(x, y, radius), ["#ffffff", "#dccff7"], thin);
  both(svg("M56 54 Q22 40 16 72 Q14 100 40 100 Q54 98 50 84 Q44 76 38 84 Q28 84 32 70 Q38 60 54 70 Z"), part =>
    solid(pen, part, ["#ffe7a8", "#b9772e"], thick),
  );
  eyes(pen, 86, 26, coat.eyes);
  face(pen, 106, "#4a2a5c");
  // Scaling shrinks the outline as well: at 0.42 a line of 4 ends up about 1.7 wide, whereas the
  // usual 2.4 would be only 1.
  placed(pen, middle, 60, 0.42, 8, () => solid(pen, bolt, ["#fff3a0", "#f5a623"], { ...thin, line: 4 }));
};

const fox = (pen: Pen): void => {
  const coat: Coat = { fur: "#7f86c9", pale: "#f6f3ff", eyes: "#5d63c8" };
  apart(pen, () => {
    glow(pen, middle, 64, 92, "#dfe4ff", 0.55);
    // Two arcs between the same ends, out with radius 74 and back with 62, leave a crescent open
    // at the top. Its thickest part lies at the bottom behind the beast, so mostly the two horns
    // are seen.
    const moon = svg("M150 12 A74 74 0 1 1 44 14 A62 62 0 1 0 150 12 Z");
    solid(pen, moon, ["#fffbe0", "#f0d48a"], { ...thin, lineColor: "#7a6fb0" });
  });
  // The outer tails come first and the inner ones overlap them. They turn around their common root
  // at (100, 172), which the body hides afterwards; the pale tip is painted in the same placement
  // and so turns along.
  for (const [turn, color] of [
    [-64, "#6f76b8"],
    [64, "#6f76b8"],
    [-36, "#8d94d4"],
    [36, "#8d94d4"],
  ] as const)
    placed(pen, middle, 172, 1, turn, () => {
      solid(pen, svg("M-12 0 Q-34 -50 -14 -84 Q0 -100 14 -84 Q34 -50 12 0 Z"), color, thick);
      flat(pen, svg("M-17 -66 Q-12 -90 0 -93 Q12 -90 17 -66 Q8 -76 0 -68 Q-8 -76 -17 -66 Z"), coat.pale);
    });
  sitting(pen, coat);
  both(svg("M50 62 Q36 26 46 2 Q74 12 86 42 Z"), part => solid(pen, part, coat.fur, thick));
  both(svg("M56 50 Q46 28 52 14 Q68 24 76 42 Z"), part => flat(pen, part, "#f2c9dc"));
  round(pen, coat);
  // The cheek patches reach out to x = 30 and down to 132, beyond the head, and get their outer
  // edge from the clip.
  inside(pen, head, () => both(svg("M30 92 Q66 84 84 124 L40 132 Z"), part => flat(pen, part, coat.pale)));
  eyes(pen, 84, 27, coat.eyes);
  face(pen, 104, "#3b3350");
  flat(pen, svg("M106 48 A12 12 0 1 1 92 50 A9 9 0 1 0 106 48 Z"), "#fff3c0");
};

const lion = (pen: Pen): void => {
  const coat: Coat = { fur: "#f5b04c", pale: "#fff3d6", eyes: "#b06a2c" };
  solid(pen, svg("M140 172 Q180 176 182 140 Q182 126 174 120 L166 126 Q172 156 134 154 Z"), coat.fur, thick);
  solid(pen, svg("M170 126 Q156 110 172 92 Q182 100 190 92 Q196 114 184 128 Z"), ["#ff9a4a", "#c9452c"], thin);
  sitting(pen, coat);
  const mane = "M0 -20 Q19 -6 15 20 Q0 30 -15 20 Q-19 -6 0 -20 Z";
  // The mane lies over the body but under ears and head. The longer, darker ring comes first and
  // the shorter, lighter one on top. Stopping at 150 and 132 degrees leaves the space under the
  // chin free, so the chest stays visible.
  rays(pen, 13, 62, -150, 150, ["#ff9a4a", "#cf4a2c"], mane);
  rays(pen, 11, 48, -132, 132, ["#ffd466", "#ee8a35"], mane);
  both(disc(58, 46, 15), part => solid(pen, part, coat.fur, thick));
  both(disc(59, 48, 7), part => flat(pen, part, "#f9c9a0"));
  round(pen, coat);
  eyes(pen, 84, 26, coat.eyes);
  face(pen, 104, "#7a3a2c");
  solid(pen, disc(middle, 55, 8), ["#fff3a0", "#f0642c"], thin);
  // The rays start 10.5 from the centre, a little outside the disc of radius 8, and end at 17.
  for (let ray = 0; ray < 8; ray++)
    placed(pen, middle, 55, 1, ray * 45, () => flat(pen, polygon(-2.6, -10.5, 0, -17, 2.6, -10.5), "#e8503c"));
};

const glutton = (pen: Pen): void => {
  const coat: Coat = { fur: "#a8569c", pale: "#f7d3ea", eyes: "#e8a21c" };
  for (const [x, y, size] of [
    [20, 60, 8],
    [182, 52, 10],
    [14, 120, 5],
    [188, 118, 6],
    [34, 24, 5],
  ]) {
    glow(pen, x, y, size * 3, "#f3a9d8", 0.6);
    flat(pen, star(x, y, size, size * 0.3, 4), "#ffe9f6");
  }
  both(svg("M60 62 Q26 50 30 20 Q48 6 54 24 Q44 30 54 40 Q64 46 74 44 Z"), part =>
    solid(pen, part, ["#fff0d0", "#c98a5c"], thick),
  );
  both(svg("M40 166 Q18 162 18 142 Q24 130 40 138 Z"), part => solid(pen, part, coat.fur, thick));
  // Head and body are one shape here, which is why sitting, round and face are not used and the
  // cheeks are painted separately.
  const body = svg("M28 122 Q26 42 100 40 Q174 42 172 122 Q174 190 100 190 Q26 190 28 122 Z");
  solid(pen, body, ["#cf7fc0", "#7a3f98"], thick);
  inside(pen, body, () => {
    scratch(pen, svg("M100 60 q8 -10 16 0 q6 16 -14 20 q-24 0 -22 -22 q4 -24 30 -20"), 5, clear("#f3c2e6", 0.55));
    flat(pen, disc(middle, 196, 62, 40), clear(coat.pale, 0.35));
  });
  eyes(pen, 96, 31, coat.eyes, 13);
  for (const side of [-1, 1]) flat(pen, disc(middle + side * 52, 116, 10, 6), "rgba(255,120,160,.5)");
  const mouth = svg("M58 124 Q100 140 142 124 Q142 172 100 174 Q58 172 58 124 Z");
  solid(pen, mouth, ["#5a1a3c", "#3a0f2c"], { ...thick, depth: 0 });
  // Tongue and teeth are larger than the opening. The teeth begin at 122, above the lip, and the
  // clip gives them its curve: the middle one shows from about 132 to 142, those nearer the
  // corners a little more.
  inside(pen, mouth, () => {
    flat(pen, disc(middle, 176, 28, 18), "#f0697c");
    for (const x of [70, 84, 100, 116, 130]) flat(pen, svg(`M${x - 8} 122 L${x} 142 L${x + 8} 122 Z`), "#fffaf0");
  });
  // Painted last, so that the paws stand in front of the belly.
  both(svg("M64 188 Q54 176 68 170 Q86 170 86 184 Q82 194 70 192 Z"), part => solid(pen, part, "#b96fb0", thin));
};

/** By the number of their camps. */
const beasts = [phoenix, otter, deer, ram, fox, lion, glutton];

const portrait =
  (draw: (pen: Pen) => void): Sketch =>
  (pen, width) => {
    // The square of 200 sits in one of 230, with 15 free on the left and right, 24 above and 6
    // below. The larger space above holds crests and antlers with negative y. At 400 the scale is
    // about 1.74.
    const scale = width / 230;
    // The shadow uses the coordinates of the whole picture, not of the beast: at 400 it is centred
    // on (200, 382). The height is not read, so the picture has to be square.
    flat(pen, disc(width / 2, width * 0.955, width * 0.3, width * 0.035), "rgba(20,12,40,.35)");
    placed(pen, 15 * scale, 24 * scale, scale, 0, () => draw(pen));
  };

// ---- their hollow

const ground = 720;

/** An old stone with a light in it. */
function stone(pen: Pen, x: number, foot: number, size: number, color: string): void {
  // The middle of the foot is the origin, so size lets the stone grow upwards from where it
  // stands. The moss is painted last to cover the straight lower edge.
  placed(pen, x, foot, size, 0, () => {
    solid(pen, svg("M-30 0 L-26 -74 Q-22 -96 0 -98 Q22 -96 26 -74 L30 0 Z"), ["#8f9a94", "#4a5a58"], {
      line: 3,
      lineColor: "#1d2a30",
      depth: 5,
    });
    glow(pen, 0, -56, 34, color, 0.7);
    scratch(pen, disc(0, -56, 13), 4, lighter(color, 0.4));
    flat(pen, star(0, -56, 9, 3, 4), "#ffffff");
    flat(pen, svg("M-30 0 Q-20 -16 -4 -8 Q10 -18 30 0 Z"), "#5f8f4c");
  });
}

const hollow: Sketch = (pen, width, height) => {
  // Peaks, clouds and motes take their chances from these dice in turn. The stones and lanterns
  // have fixed places made for a width of 750: 44 and 706 lie equally far from 375.
  const dice = new Dice("hollow");
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#16324a", "#2c6a72", "#74b08a", "#3f7a5c", "#1f4a3c", "#10281f"),
  );
  glow(pen, width / 2, 400, 380, "#ffefb0", 0.55);
  const look = { lit: "#5f9c8a", shaded: "#2f5f60", mist: "#9fd0b0", leaves: "#2f6a4c" };
  for (const [x, wide, tall] of [
    [70, 210, 330],
    [690, 220, 360],
    [210, 140, 190],
    [560, 140, 200],
  ])
    peak(pen, dice, x, ground - 60, wide, tall, look);
  // Banks 180 apart, shifted by up to 40, float at 610 in front of the peaks, whose feet stand at
  // 660.
  for (let bank = 0; bank < 5; bank++)
    cloudBank(pen, dice, bank * 180 + dice.between(-40, 40), ground - 110, 330, "#cfeac9", 0.4);
  // A dark copy of the hill, 8 higher than the green one that follows, remains visible as a line
  // along its crest.
  flat(
    pen,
    svg(`M-10 ${ground} Q${width / 2} ${ground - 60} ${width + 10} ${ground} V${height + 10} H-10 Z`),
    "#1d3a30",
  );
  flat(
    pen,
    svg(`M-10 ${ground + 8} Q${width / 2} ${ground - 52} ${width + 10} ${ground + 8} V${height + 10} H-10 Z`),
    downwards(pen, ground - 50, height, "#8cc06a", "#4f8f52", "#2b5f42", "#143126"),
  );
  const colors = ["#ee6a3c", "#5ab4f0", "#8fd07a", "#c08af0", "#a9b0f5", "#ffc85a"];
  // Stones further out stand lower and are larger, as if nearer: at a width of 750 the one at x =
  // 70 has its foot at about 719 and size 1.24, the one at 300 has 703 and 0.98. The index picks
  // the colour, so the list needs one for each place.
  for (const [index, x] of [70, 190, 300, 450, 560, 680].entries())
    stone(pen, x, ground - 22 + Math.abs(x - width / 2) * 0.07, 0.9 + Math.abs(x - width / 2) / 900, colors[index]);
  // the round seat in the middle
  solid(pen, disc(width / 2, ground + 62, 200, 46), ["#c9d0c0", "#6f7f78"], {
    line: 4,
    lineColor: "#1d3a30",
    depth: 8,
  });
  // The upper slab is smaller and lies 12 higher, so the lower one shows around it as a step.
  solid(pen, disc(width / 2, ground + 50, 178, 38), ["#eef0dc", "#a3b0a0"], {
    line: 3,
    lineColor: "#4a5a50",
    depth: 5,
  });
  scratch(pen, disc(width / 2, ground + 50, 146, 29), 3, clear("#8fae7a", 0.9));
  for (const x of [44, 706]) lantern(pen, x, ground - 150, 1.5, 0.85);
  for (let index = 0; index < 90; index++) {
    // Places are drawn before size and strength. Coming last, the motes float in front of stones
    // and seat.
    const [x, y] = [dice.between(0, width), dice.between(180, height)];
    glow(pen, x, y, dice.between(3, 8), "#fff6b0", dice.between(0.3, 0.8));
  }
};

export const beastSketches: Record<string, Sketch> = { bg_shengshou: hollow };

/**
 * The position in the list becomes the number in the name, from beast_0 for the phoenix to beast_6
 * for the glutton. Reordering the list would give the camps other beasts.
 */
export const beastDrawings: Record<string, Drawing> = Object.fromEntries(
  beasts.map((draw, camp) => [`beast_${camp}`, sized(400, 400, portrait(draw))]),
);
