/*
 * Paints a hero's face from a Look in fixed coordinates, layer upon layer, so that each step may
 * cover the ones before. drawFace goes from ears and head to shade, cheeks and mark, then eyes,
 * mouth and beard; a beast leaves that path after the eyes and gets a muzzle. Eyes, mouths, marks
 * and beards are tables keyed by the words of the Look, and their types demand an entry for each
 * new word. Most paired parts are written for one side and mirrored.
 */
import { clear, darker, disc, flat, inside, lighter, linear, mirrored, type Pen, scratch, solid, svg } from "../brush";
import type { Look } from "./Look";

// Heroes are drawn in a space 200 wide; the face's middle stands at 100, 96.

export const outline = "#4a2c33";
/**
 * The axis for mirrored parts: x 66 on one side answers to x 134 on the other.
 */
const middle = 100;

/**
 * Reaches from x 50 to 150 and from y 42 to 144. Ears, forehead shade and features are placed by
 * these numbers, so a new outline means moving them as well.
 */
const head = svg(
  "M50 88 Q50 42 100 42 Q150 42 150 88 Q150 120 126 136 Q112 144 100 144 Q88 144 74 136 Q50 120 50 88 Z",
);

/**
 * Shapes of the eye on the left of the picture. The white is a closed path, as it also serves as a
 * clip, while lash and brow are open strokes. "smiling" has no entry because eye draws it with
 * lines alone.
 */
const eyeShapes: Record<Exclude<Look["eyes"], "smiling">, { white: string; lash: string; brow: string }> = {
  round: {
    white: "M66 102 Q66 86 79 86 Q92 86 92 102 Q92 115 79 115 Q66 115 66 102 Z",
    lash: "M63 98 Q68 84 80 84 Q90 84 94 96",
    brow: "M67 76 Q78 70 90 75",
  },
  sharp: {
    white: "M64 96 Q72 88 84 91 Q93 95 93 106 Q88 113 79 112 Q68 110 64 96 Z",
    lash: "M60 92 Q74 84 86 89 Q93 93 95 101",
    brow: "M62 74 Q78 74 92 83",
  },
  gentle: {
    white: "M66 103 Q68 89 80 88 Q92 89 92 102 Q91 114 79 114 Q67 114 66 103 Z",
    lash: "M61 104 Q66 86 80 86 Q90 86 94 95",
    brow: "M66 80 Q76 71 89 73",
  },
  proud: {
    white: "M65 98 L93 98 Q93 113 80 114 Q67 113 65 98 Z",
    lash: "M61 95 L95 98",
    brow: "M64 82 Q78 76 92 85",
  },
};

/** One eye; the other one is its mirror picture, with the light on the same side. */
function eye(pen: Pen, look: Look, flip: boolean): void {
  // Only paths are turned by this; iris and lights are placed by x below, which is what keeps the
  // light on the same side.
  const turn = (path: string) => (flip ? mirrored(svg(path), middle) : svg(path));
  const browColor = darker(look.hairColor, 0.25);
  // Leaving here also narrows the type, so that the remaining words can index eyeShapes.
  if (look.eyes === "smiling") {
    scratch(pen, turn("M65 104 Q79 88 93 104"), 5.5, outline);
    scratch(pen, turn("M66 80 Q78 73 90 77"), 4.4, browColor);
    return;
  }
  const shape = eyeShapes[look.eyes];
  const white = turn(shape.white);
  flat(pen, white, "#fffdfa");
  // Both centres lie 20 from the axis. The large light sits at x - 4, thus at 76 and 116, to the
  // left in both eyes.
  const x = flip ? 120 : 80;
  // The clip lets the lids cut the iris, which spans y 88.5 to 115.5: the "proud" white has its
  // straight upper edge at 98, so the top of the iris disappears. The lash's soft shadow is held
  // inside the white in the same way.
  inside(pen, white, () => {
    pen.fillStyle = linear(
      pen,
      [0, 86, 0, 116],
      darker(look.eyeColor, 0.62),
      look.eyeColor,
      lighter(look.eyeColor, 0.5),
    );
    pen.fill(disc(x, 102, 10.5, 13.5));
    flat(pen, disc(x, 101, 5, 7), darker(look.eyeColor, 0.8));
    flat(pen, disc(x - 4, 95, 4, 4.6), "#ffffff");
    flat(pen, disc(x + 4, 109, 2.4), "rgba(255,255,255,.8)");
    scratch(pen, turn(shape.lash), 7, "rgba(70,35,60,.3)");
  });
  // Drawn after the clip has ended, so the lash keeps its full width over the edge of the white.
  scratch(pen, turn(shape.lash), look.woman ? 5 : 4.4, outline);
  if (look.woman) scratch(pen, turn("M63 97 L57 92"), 3.4, outline);
  scratch(pen, turn(shape.brow), look.woman ? 3.4 : 5.4, browColor);
}

const mouths: Record<Look["mouth"], (pen: Pen) => void> = {
  smile: pen => scratch(pen, svg("M91 125 Q100 133 109 125"), 3.4, "#8c3a3c"),
  calm: pen => scratch(pen, svg("M93 127 L107 127"), 3.2, "#8c3a3c"),
  pout: pen => scratch(pen, svg("M94 129 Q100 124 106 129"), 3.4, "#8c3a3c"),
  open: pen => {
    const path = svg("M89 122 Q100 126 111 122 Q110 137 100 138 Q90 137 89 122 Z");
    solid(pen, path, "#a33a40", { line: 1.6, lineColor: "#6d2630", depth: 0 });
    // The tongue's disc reaches down to y 143 but the mouth only to 138; the clip cuts off the
    // rest.
    inside(pen, path, () => flat(pen, disc(100, 138, 8, 5), "#f58a86"));
  },
  grin: pen => {
    const path = svg("M87 123 Q100 128 113 122 Q110 134 99 134 Q90 133 87 123 Z");
    solid(pen, path, "#fffdf8", { line: 1.8, lineColor: "#6d2630", depth: 0 });
  },
};

const marks: Record<Look["mark"], (pen: Pen, look: Look) => void> = {
  // An empty function, so that drawFace can call the entry without testing for it; beards does the
  // same.
  none: () => {},
  dot: pen => flat(pen, svg("M100 62 Q105 69 100 77 Q95 69 100 62 Z"), "#e2402f"),
  stripes: (pen, { camp }) => {
    for (const path of ["M56 112 L70 109", "M57 119 L71 116"])
      for (const part of [svg(path), mirrored(svg(path), middle)]) scratch(pen, part, 3.6, clear(camp.main, 0.85));
  },
  scar: pen => scratch(pen, svg("M122 74 L130 118"), 3, "rgba(190,80,70,.75)"),
  tear: (pen, { camp }) => flat(pen, svg("M124 117 Q129 124 124 128 Q119 124 124 117 Z"), camp.main),
};

const beards: Record<Look["beard"], (pen: Pen, color: string) => void> = {
  none: () => {},
  stubble: pen => {
    flat(pen, svg("M74 122 Q100 134 126 122 Q122 138 100 144 Q78 138 74 122 Z"), "rgba(90,60,70,.16)");
  },
  moustache: (pen, color) => {
    // One half that starts on the axis at x 100, so that it meets its mirror picture there.
    const half = svg("M100 116 Q88 112 82 120 Q76 126 70 122 Q78 132 90 127 Q97 124 100 120 Z");
    for (const part of [half, mirrored(half, middle)])
      solid(pen, part, color, { line: 2, lineColor: outline, depth: 1.5 });
  },
  goatee: (pen, color) => {
    solid(pen, svg("M90 134 Q100 140 110 134 Q112 160 100 176 Q88 160 90 134 Z"), color, {
      line: 2.4,
      lineColor: outline,
      depth: 3,
    });
    // Laid over the chin's beard; the call works because the table is complete by the time a face
    // is drawn.
    beards.moustache(pen, color);
  },
  full: (pen, color) => {
    solid(
      pen,
      svg(
        "M56 100 Q62 118 84 117 Q100 112 116 117 Q138 118 144 100 Q150 132 134 150 Q126 168 116 162 Q108 178 100 168 Q92 178 84 162 Q74 168 66 150 Q50 132 56 100 Z",
      ),
      color,
      { line: 2.6, lineColor: outline, depth: 5 },
    );
    // This beard covers the place of the mouth and brings its own, so drawFace leaves out the
    // usual one.
    flat(pen, svg("M88 124 Q100 120 112 124 Q108 132 100 132 Q92 132 88 124 Z"), "#8c3a3c");
  },
};

/** Snout, nose and fangs of a beast. */
function muzzle(pen: Pen, { skin }: Look): void {
  solid(pen, disc(100, 126, 27, 17), lighter(skin, 0.72), { line: 2.4, lineColor: outline, depth: 3, shade: 0.1 });
  solid(pen, svg("M90 112 Q100 107 110 112 Q108 122 100 123 Q92 122 90 112 Z"), "#4a2c33", {
    line: 0,
    depth: 2,
    light: 0.4,
  });
  scratch(pen, svg("M100 122 L100 128 M86 130 Q94 137 100 128 Q106 137 114 130"), 3.2, outline);
  for (const x of [88, 108]) flat(pen, svg(`M${x} 133 l5 0 l-2.5 7 Z`), "#ffffff");
  for (const path of ["M64 118 L44 113 M64 124 L43 126"])
    for (const part of [svg(path), mirrored(svg(path), middle)]) scratch(pen, part, 2.4, clear(outline, 0.7));
}

const fangs = (pen: Pen): void => {
  for (const x of [90, 106])
    solid(pen, svg(`M${x} 124 l5 0 l-2.5 9 Z`), "#ffffff", { line: 1.4, lineColor: outline, depth: 0 });
};

export function drawFace(pen: Pen, look: Look): void {
  const { skin, kind } = look;
  const ear = kind === "demon" ? svg("M56 92 Q34 78 26 82 Q34 108 56 112 Z") : disc(50, 100, 9, 12);
  // Ears go before the head, which hides their inner ends: the round ear spans x 41 to 59, and the
  // head begins at 50.
  if (kind !== "beast")
    for (const part of [ear, mirrored(ear, middle)]) solid(pen, part, skin, { line: 3, lineColor: outline, depth: 2 });
  solid(pen, head, [lighter(skin, 0.25), skin], { line: 3.4, lineColor: outline, depth: 5, shade: 0.1, light: 0.2 });
  // the hair throws its shade on the forehead
  inside(pen, head, () => flat(pen, svg("M40 40 L160 40 L160 78 Q100 92 40 78 Z"), clear(darker(skin, 0.4), 0.22)));
  // The cheeks' blush is for young humans only, and it lies under mark and eyes.
  if (!look.old && kind === "human") for (const x of [66, 134]) flat(pen, disc(x, 118, 10, 6), "rgba(255,110,110,.33)");
  // Before the eyes, so that they cover it: the scar runs from y 74 to 118 straight through the
  // place of one eye.
  marks[look.mark](pen, look);
  eye(pen, look, false);
  eye(pen, look, true);
  // The muzzle brings nose, mouth and fangs, so a beast skips all that follows, its beard
  // included.
  if (kind === "beast") return muzzle(pen, look);
  scratch(pen, svg("M99 113 L101 116"), 3, clear(darker(skin, 0.5), 0.8));
  if (look.beard !== "full") mouths[look.mouth](pen);
  if (kind === "demon") fangs(pen);
  // Comes last to lie over mouth and fangs, and takes the hair's colour, so an old man's beard is
  // as pale as his hair.
  beards[look.beard](pen, look.hairColor);
}
