/*
 * Paints the single pieces of a landscape, from clouds, peaks and dunes to water, plants and
 * drifting petals. Callers choose place, size and colours, and the dice passed in vary the
 * details, so the order of rolls belongs to the result. The functions keep no state of their own,
 * but they leave the pen's fill style changed, so a caller sets its own before filling. Clips,
 * blur and alpha are set between save and restore. Most pieces only add paint; the water also
 * reads the canvas and needs the scene above it finished.
 */
import { Path2D } from "@napi-rs/canvas";
import {
  clear,
  type Dice,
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
  svg,
} from "../brush";

type Path = ReturnType<typeof svg>;

/** A bank of cloud: one body of many round heads, lit from above and fading below. */
export function cloudBank(
  pen: Pen,
  dice: Dice,
  x: number,
  y: number,
  width: number,
  color: string,
  alpha: number,
): void {
  const bottom = y + width * 0.11;
  const body = new Path2D();
  const heads: [number, number, number][] = [];
  const count = Math.max(5, Math.round(width / 46));
  for (let head = 0; head < count; head++) {
    const share = (head + dice.between(0.3, 0.7)) / count;
    // The lower limit of 0.78 slots makes neighbours overlap, since their centres are at most 1.4
    // slots apart sideways. The sine makes the heads in the middle larger than those at the ends.
    const radius = Math.max(
      (width / count) * 0.78,
      width * (0.05 + 0.085 * Math.sin(share * Math.PI)) * dice.between(0.8, 1.25),
    );
    heads.push([x + (share - 0.5) * width, bottom - radius * dice.between(0.55, 1), radius]);
  }
  // The heads are joined into one path and filled once. Filled one by one, the translucent colour
  // would add up wherever two overlap.
  for (const [px, py, radius] of heads) body.addPath(disc(px, py, radius));
  const top = Math.min(...heads.map(([, py, radius]) => py - radius));
  pen.fillStyle = downwards(
    pen,
    top,
    bottom,
    clear(lighter(color, 0.6), alpha),
    clear(color, alpha * 0.8),
    clear(color, 0),
  );
  pen.fill(body);
  pen.save();
  // Keeps the crowns inside the cloud, as their squares reach beyond the round heads.
  pen.clip(body);
  // each head has a light crown of its own
  for (const [px, py, radius] of heads) {
    pen.fillStyle = radial(
      pen,
      px - radius * 0.25,
      py - radius * 0.45,
      radius * 1.05,
      clear(lighter(color, 0.85), alpha * 0.6),
      clear(lighter(color, 0.6), alpha * 0.16),
      clear(color, 0),
    );
    pen.fillRect(px - radius, py - radius * 1.5, radius * 2, radius * 2);
  }
  pen.restore();
}

/** One steep hill, lit from one side, its foot in the mist. */
export function peak(
  pen: Pen,
  dice: Dice,
  x: number,
  foot: number,
  width: number,
  height: number,
  look: { lit: string; shaded: string; mist: string; leaves?: string },
): void {
  const points: [number, number][] = [];
  const lean = dice.between(-0.16, 0.16);
  const power = dice.between(1.7, 2.6);
  const steps = 26;
  for (let step = 0; step <= steps; step++) {
    const at = (step / steps) * 2 - 1;
    // 1 at the middle and 0 at both feet. A higher power gives a broader top: halfway out, a power
    // of 2 leaves 0.75 of the height.
    const rise = 1 - Math.abs(at) ** power;
    const rough = Math.sin(at * 9 + x) * 0.025 + dice.between(-0.018, 0.018);
    // The roughness fades towards the feet, and the limit at 0 keeps the outline from dipping
    // below `foot`. The lean shifts the summit most and the feet not at all.
    points.push([x + (at + lean * rise) * width * 0.5, foot - height * Math.max(0, rise + rough * (1 - Math.abs(at)))]);
  }
  // The body goes 40 below the foot, so that no gap opens under it before mist and nearer rows
  // cover it.
  const body = svg(
    `M${points.map(([px, py]) => `${px.toFixed(1)} ${py.toFixed(1)}`).join(" L")} L${x + width / 2} ${foot + 40} L${x - width / 2} ${foot + 40} Z`,
  );
  pen.fillStyle = linear(
    pen,
    [x - width * 0.45, 0, x + width * 0.45, 0],
    look.shaded,
    mix(look.lit, look.shaded, 0.4),
    look.lit,
  );
  pen.fill(body);
  pen.save();
  pen.clip(body);
  // clefts that run down the rock
  for (let cleft = 0; cleft < 5; cleft++) {
    const from = dice.between(-0.3, 0.3) * width + x;
    const top = foot - height * dice.between(0.55, 0.95);
    const path = svg(
      `M${from} ${top} q${dice.between(-14, 14)} ${height * 0.2} ${dice.between(-12, 16)} ${height * 0.5}`,
    );
    scratch(pen, path, width * 0.022, clear(look.shaded, 0.35));
    // The light edge of the cleft lies beside its dark one. The second translate has to undo this
    // one exactly, or each cleft would push the next further off.
    pen.translate(4, 2);
    scratch(pen, path, width * 0.012, clear(lighter(look.lit, 0.5), 0.3));
    pen.translate(-4, -2);
  }
  pen.fillStyle = downwards(
    pen,
    foot - height * 0.75,
    foot + 30,
    clear(look.mist, 0),
    clear(look.mist, 0.35),
    clear(look.mist, 0.95),
  );
  pen.fillRect(x - width, foot - height - 20, width * 2, height + 80);
  pen.restore();
  // Trees come after the restore because they rise above the outline, where the clip would cut
  // them off.
  if (!look.leaves) return;
  // Points 5 to 21 of 27 leave out the outer parts of both slopes, so no tree stands near the
  // foot.
  for (const [px, py] of points.slice(5, 22))
    if (dice.chance(0.6)) tree(pen, dice, px, py, width * dice.between(0.035, 0.075), look.leaves);
}

/** A crooked pine: flat cushions of needles on a bent stem. */
function tree(pen: Pen, dice: Dice, x: number, y: number, size: number, color: string): void {
  scratch(
    pen,
    svg(`M${x} ${y + size * 0.5} q${size * 0.3} -${size * 0.8} 0 -${size * 1.4}`),
    size * 0.16,
    darker(color, 0.55),
  );
  // Offset sideways, offset upwards and half width, in tree sizes, from the lowest cushion to the
  // highest. With a size of 10 the first lies 5.5 above y and is 9.5 wide to each side.
  for (const [dx, dy, wide] of [
    [-0.35, -0.55, 0.95],
    [0.4, -0.95, 0.85],
    [-0.05, -1.45, 0.7],
  ]) {
    const [px, py, radius] = [x + dx * size * dice.between(0.7, 1.2), y + dy * size, wide * size];
    flat(pen, disc(px, py, radius, radius * 0.42), darker(color, 0.1));
    flat(
      pen,
      disc(px + radius * 0.12, py - radius * 0.12, radius * 0.75, radius * 0.22),
      clear(lighter(color, 0.35), 0.75),
    );
  }
}

/** Long soft dunes with their backs in the shade. */
export function dune(
  pen: Pen,
  dice: Dice,
  width: number,
  y: number,
  height: number,
  lit: string,
  shaded: string,
): void {
  const top = dice.between(0.2, 0.8) * width;
  // Two curves meet at the highest point, `top` and y. The shaded back below runs along the second
  // one with the same control point, so change both together.
  const crest = `M-60 ${y + height} Q${top * 0.5} ${y + height * 0.6} ${top} ${y} Q${(top + width) * 0.55} ${y + height * 0.9} ${width + 60} ${y + height * 0.8}`;
  pen.fillStyle = downwards(pen, y, y + height * 3.4, lighter(lit, 0.15), lit, shaded);
  // Filled 900 downwards to cover whatever lies behind; the next dune then covers most of this.
  pen.fill(svg(`${crest} L${width + 60} ${y + 900} L-60 ${y + 900} Z`));
  const back = svg(
    `M${top} ${y} Q${top + height * 0.5} ${y + height * 0.9} ${top - height * 0.3} ${y + height * 1.7} Q${top - height * 0.8} ${y + height * 2.5} ${top + height * 0.6} ${y + height * 3.3} L${width + 60} ${y + height * 3.3} L${width + 60} ${y + height * 0.8} Q${(top + width) * 0.55} ${y + height * 0.9} ${top} ${y} Z`,
  );
  pen.fillStyle = downwards(pen, y, y + height * 3.2, clear(darker(shaded, 0.15), 0.5), clear(shaded, 0));
  pen.fill(back);
  scratch(pen, svg(crest), 2.5, clear(lighter(lit, 0.7), 0.6));
}

/** Roofs one above the other, with lit windows. */
export function pagoda(
  pen: Pen,
  x: number,
  foot: number,
  scale: number,
  tiers: number,
  wall: string,
  roof: string,
  lamp: string,
): void {
  // Inside, the foot of the tower is the origin and up is negative, so sizes are given before
  // scaling.
  placed(pen, x, foot, scale, 0, () => {
    for (let tier = 0; tier < tiers; tier++) {
      // Each storey is narrower by an equal step: with 4 tiers the widths are 64, 53, 42 and 31.
      const width = 64 - tier * (44 / tiers);
      // Storeys are painted from the bottom up, and each wall covers the ridge of the roof below
      // it.
      const y = -tier * 34;
      pen.fillStyle = linear(pen, [-width / 2, 0, width / 2, 0], darker(wall, 0.3), wall, lighter(wall, 0.15));
      pen.fill(rounded(-width / 2, y - 26, width, 28, 1));
      for (let window = -1; window <= 1; window++) {
        const at = window * width * 0.28;
        flat(pen, rounded(at - 4, y - 19, 8, 13, 3), lamp);
        glow(pen, at, y - 12, 13, lamp, 0.45);
      }
      // The eaves reach 17 beyond the wall, and their tips curl 7 further out and 10 up.
      const edge = width / 2 + 17;
      const path = svg(
        `M${-edge} ${y - 28} Q${-width * 0.36} ${y - 27} ${-width * 0.26} ${y - 42} L${width * 0.26} ${y - 42} Q${width * 0.36} ${y - 27} ${edge} ${y - 28} Q${edge + 5} ${y - 31} ${edge + 7} ${y - 38} Q${edge + 4} ${y - 20} ${width * 0.4} ${y - 21} L${-width * 0.4} ${y - 21} Q${-edge - 4} ${y - 20} ${-edge - 7} ${y - 38} Q${-edge - 5} ${y - 31} ${-edge} ${y - 28} Z`,
      );
      flat(pen, path, downwards(pen, y - 42, y - 20, lighter(roof, 0.25), darker(roof, 0.25)));
      scratch(pen, svg(`M${-width * 0.26} ${y - 42} L${width * 0.26} ${y - 42}`), 2, clear(lighter(roof, 0.7), 0.8));
    }
    // Just below the topmost ridge, so that the spire stands on it without a gap: with 3 tiers
    // this is -108 and the ridge -110.
    const top = -tiers * 34 - 6;
    flat(pen, svg(`M-3 ${top + 2} L0 ${top - 26} L3 ${top + 2} Z`), lighter(roof, 0.5));
    flat(pen, disc(0, top - 10, 5), lamp);
  });
}

/** A branch with blossoms that reaches into the picture. */
export function branch(pen: Pen, dice: Dice, wood: string, blossom: string): void {
  const twigs = [
    "M-10 40 Q80 70 140 58 Q230 44 300 92",
    "M60 62 Q100 120 92 170 Q90 200 110 226",
    "M150 56 Q190 96 246 112",
    "M220 60 Q250 30 300 30",
    "M20 48 Q40 100 26 150",
  ].map(svg);
  // Index 0 is the bough, drawn at 13; the twigs get 6.
  for (const [index, path] of twigs.entries()) scratch(pen, path, index ? 6 : 13, wood);
  scratch(pen, twigs[0], 3, clear(lighter(wood, 0.4), 0.5));
  // These points lie at the ends of the twigs and along them. If a twig changes, its blossoms have
  // to move with it.
  const spots: [number, number][] = [
    [300, 92],
    [262, 74],
    [226, 58],
    [110, 226],
    [94, 186],
    [92, 140],
    [246, 112],
    [206, 100],
    [300, 30],
    [266, 38],
    [26, 150],
    [30, 110],
    [150, 56],
    [180, 52],
    [70, 66],
    [40, 54],
  ];
  for (const [x, y] of spots)
    for (let flower = 0; flower < 3; flower++) {
      const [fx, fy, size] = [x + dice.between(-17, 17), y + dice.between(-15, 15), dice.between(6, 11.5)];
      for (let petal = 0; petal < 5; petal++) {
        // Petals stand 72 degrees apart. Adding `flower` turns each of the three by another
        // radian, so they don't look stamped.
        const angle = (petal * Math.PI * 2) / 5 + flower;
        const shade = petal % 2 ? blossom : lighter(blossom, 0.35);
        flat(pen, disc(fx + Math.cos(angle) * size * 0.6, fy + Math.sin(angle) * size * 0.6, size * 0.55), shade);
      }
      flat(pen, disc(fx, fy, size * 0.28), lighter(blossom, 0.8));
    }
}

/** Still water: the far shore stands in it upside down, and the light has a road on it. */
export function water(
  pen: Pen,
  dice: Dice,
  y: number,
  width: number,
  height: number,
  color: string,
  light: string,
  x: number,
): void {
  pen.fillStyle = downwards(pen, y, y + height, lighter(color, 0.35), color, darker(color, 0.3));
  pen.fillRect(0, y, width, height);
  const { canvas } = pen;
  // drawImage reads its source in canvas pixels, whatever the pen's scale. On a canvas 1500 wide,
  // a view of 750 gives a factor of 2.
  const scale = canvas.width / width;
  pen.save();
  // The copy is translucent so that the water's own colour, painted first, shows through.
  pen.globalAlpha = 0.34;
  pen.translate(0, y);
  // The strip copied is 1.5 times the water's height and is squeezed to 0.62 of that: for a height
  // of 280, 420 of land fill about 260 of water.
  pen.scale(1, -0.62);
  pen.drawImage(
    canvas,
    0,
    (y - height * 1.5) * scale,
    canvas.width,
    height * 1.5 * scale,
    0,
    -height * 1.5 + height * 1.5,
    width,
    -height * 1.5,
  );
  pen.restore();
  for (let ripple = 0; ripple < 110; ripple++) {
    // The power gathers ripples near the far shore, as distance would: a roll of 0.5 becomes about
    // 0.38. Lower ones are longer and thicker.
    const depth = dice.roll() ** 1.4;
    const py = y + 8 + depth * height;
    const near = dice.chance(0.45);
    // Ripples in the light's colour stay around its x, in a road that widens from 26 to 116 on
    // each side.
    const px = near ? x + dice.between(-1, 1) * (26 + depth * 90) : dice.between(0, width);
    const long = dice.between(10, 40) * (0.5 + depth * 1.6);
    const path: Path = svg(`M${px - long} ${py} Q${px} ${py - 2 - depth * 3} ${px + long} ${py}`);
    scratch(pen, path, 1.4 + depth * 2.6, clear(near ? light : lighter(color, 0.5), near ? 0.5 : 0.2));
  }
}

/** Lotus leaves on the water, some with a flower. */
export function lotusPond(
  pen: Pen,
  dice: Dice,
  y: number,
  width: number,
  height: number,
  leaf: string,
  flower: string,
): void {
  // Leaves keep to the outer thirds, which leaves the middle of the water open.
  const places = Array.from({ length: 15 }, () => [
    dice.chance(0.5) ? dice.between(-20, width * 0.34) : dice.between(width * 0.66, width + 20),
    dice.roll(),
  ]);
  // Sorted far to near, so the larger leaves in front cover the smaller ones behind.
  places.sort(([, a], [, b]) => a - b);
  for (const [x, depth] of places) {
    const [py, radius] = [y + depth * height, 16 + depth * 34];
    flat(pen, disc(x, py + radius * 0.1, radius, radius * 0.32), clear(darker(leaf, 0.6), 0.45));
    flat(
      pen,
      disc(x, py, radius, radius * 0.3),
      linear(pen, [x - radius, 0, x + radius, 0], darker(leaf, 0.25), leaf, lighter(leaf, 0.3)),
    );
    scratch(
      pen,
      svg(
        `M${x} ${py} l${radius * 0.8} -${radius * 0.08} M${x} ${py} l-${radius * 0.7} -${radius * 0.12} M${x} ${py} l${radius * 0.2} ${radius * 0.26}`,
      ),
      1.2,
      clear(lighter(leaf, 0.6), 0.4),
    );
    if (dice.chance(0.4)) bloom(pen, x + radius * 0.2, py - radius * 0.1, radius * 0.62, flower);
  }
}

function bloom(pen: Pen, x: number, y: number, size: number, color: string): void {
  // Turn in degrees and brightness. The outer petals come first and the upright one last, so the
  // brightest lies in front.
  for (const [turn, shade] of [
    [-62, 0.1],
    [62, 0.1],
    [-34, 0.28],
    [34, 0.28],
    [0, 0.5],
  ]) {
    pen.save();
    pen.translate(x, y);
    pen.rotate((turn * Math.PI) / 180);
    const petal = svg(
      `M0 ${size * 0.1} Q${-size * 0.46} ${-size * 0.5} 0 ${-size * 1.15} Q${size * 0.46} ${-size * 0.5} 0 ${size * 0.1} Z`,
    );
    flat(pen, petal, downwards(pen, -size, size * 0.1, color, lighter(color, shade + 0.3)));
    pen.restore();
  }
}

/** Grass, flowers and stones on the near bank; `ridge` tells its height at x. */
export function meadow(
  pen: Pen,
  dice: Dice,
  ridge: (x: number) => number,
  width: number,
  height: number,
  leaf: string,
  flower: string,
): void {
  // A close row of grass hides the hard edge of the bank; the clumps below are scattered and grow
  // larger the lower they stand.
  for (let x = -6; x < width + 6; x += 5)
    blades(pen, dice, x, ridge(x) + 4, dice.between(9, 20), clear(lighter(leaf, 0.15), 0.9));
  for (let clump = 0; clump < 60; clump++) {
    const depth = dice.roll();
    const x = dice.between(0, width);
    const y = ridge(x) + 26 + depth * height;
    const size = 8 + depth * 22;
    for (let blade = -2; blade <= 2; blade++)
      blades(pen, dice, x + blade * size * 0.28, y, size * dice.between(0.7, 1.2), clear(lighter(leaf, 0.12), 0.42));
    if (!dice.chance(0.5)) continue;
    for (let petal = 0; petal < 5; petal++) {
      const angle = (petal * Math.PI * 2) / 5;
      flat(
        pen,
        disc(x + Math.cos(angle) * size * 0.2, y - size + Math.sin(angle) * size * 0.13, size * 0.17),
        clear(flower, 0.85),
      );
    }
    flat(pen, disc(x, y - size, size * 0.1), "#fff3b0");
  }
}

/**
 * `size` has to be positive: it is written after a minus sign, and a negative one would give a
 * double minus that breaks the path. Small blades keep a width of 1.6; one of size 20 gets 2.6.
 */
const blades = (pen: Pen, dice: Dice, x: number, y: number, size: number, color: string): void =>
  scratch(
    pen,
    svg(`M${x} ${y} q${dice.between(-2, 2)} -${size * 0.6} ${dice.between(-0.5, 0.5) * size} -${size}`),
    Math.max(1.6, size * 0.13),
    color,
  );

/** Great leaves in the lower corners, out of focus: they frame the view. */
export function frameLeaves(pen: Pen, dice: Dice, width: number, height: number, color: string): void {
  pen.save();
  // Set after the save, so the last restore takes the blur away again and later painting stays
  // sharp.
  pen.filter = "blur(2.5px)";
  for (const side of [0, 1])
    for (let leaf = 0; leaf < 8; leaf++) {
      pen.save();
      pen.translate(side ? width + 24 : -24, height + 16 - leaf * 26);
      // Leaves point up before the turn; the sign tips those on the left to the right and those on
      // the right to the left, both into the view.
      pen.rotate((side ? -1 : 1) * dice.between(0.15, 1.25));
      const long = dice.between(150, 270);
      pen.fillStyle = downwards(pen, -long, 0, lighter(color, 0.12), color);
      pen.fill(svg(`M0 0 Q${-long * 0.17} ${-long * 0.5} 0 ${-long} Q${long * 0.17} ${-long * 0.5} 0 0 Z`));
      pen.restore();
    }
  pen.restore();
}

/** Things that fall or rise in the air: petals, snow, sparks. */
export function drift(pen: Pen, dice: Dice, width: number, height: number, color: string, count: number): void {
  for (let piece = 0; piece < count; piece++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(2, 7)];
    pen.save();
    pen.translate(x, y);
    pen.rotate(dice.between(0, 3));
    pen.fillStyle = clear(color, dice.between(0.35, 0.9));
    // Flattened to 0.6 of its width, so that the random turn shows.
    pen.fill(disc(0, 0, size, size * 0.6));
    pen.restore();
  }
}

export const skyLight = (
  pen: Pen,
  x: number,
  y: number,
  size: number,
  color: string,
  reach: number,
  moon: boolean,
): void => {
  // Two halos, a wide faint one and a tight one at 1.9 times the disc, are painted before the disc
  // so that its edge stays crisp.
  glow(pen, x, y, reach, color, 0.55);
  glow(pen, x, y, size * 1.9, color, 0.5);
  flat(pen, disc(x, y, size), radial(pen, x - size * 0.2, y - size * 0.2, size * 1.2, "#ffffff", color, color));
  if (!moon) return;
  // Offsets and radii are shares of the disc's radius and stay well inside it. For a size of 96
  // the first spot lies 28.8 to the left with a radius of 19.2.
  for (const [dx, dy, radius] of [
    [-0.3, -0.1, 0.2],
    [0.25, 0.3, 0.26],
    [0.3, -0.35, 0.13],
    [-0.15, 0.45, 0.12],
  ])
    flat(pen, disc(x + dx * size, y + dy * size, radius * size), "rgba(190,170,130,.2)");
};
