/*
 * Paints the vault with its plate and its tokens, and writes the names of relics as pictures. The
 * first three leave as bare sketches without a size, while the name pictures bring their own,
 * reckoned from the length of the name. For these, named turns the table sheets into a map from
 * picture to words, relicDrawing looks a picture up there and chooses an upright or a flat layout,
 * and relicPictures turns the same keys into paths.
 */
import { fromTables } from "../../tables/sources";
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  linear,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The vault below the mountain where relics float: bronze and old jade, and one beam of light from far above.

const ink = { bronze: "#c99a4e", old: "#4f7d6a", deep: "#0a1f1f", line: "#0b1614", jade: "#8fe0b8", light: "#f4ffe2" };
const bronze: [string, string] = ["#d6ab62", "#4a3a28"];
const patina: [string, string] = ["#6fa890", "#1d3c38"];
/**
 * Columns, sleepers and name tablets share these settings, so a change here shows in the vault and
 * in the names alike.
 */
const edge = { line: 3, lineColor: ink.line, depth: 4, shade: 0.4, light: 0.3 };

/** Where the floor of the vault begins. Low phones show the picture from 291 on. */
const floor = 840;

/** A column with bands of thunder pattern. */
function column(pen: Pen, x: number, wide: number, top: number): void {
  // The shaft reaches from its top down to the floor line, so a column with a lower top is simply
  // shorter.
  solid(pen, rounded(x - wide / 2, top, wide, floor - top, 6), patina, edge);
  // Bands follow every 150 units and stop short of 780, to keep clear of the foot. A column from 0
  // gets five, at 60 to 660; one from 120 gets four, because 780 itself no longer counts.
  for (let y = top + 60; y < floor - 60; y += 150) {
    solid(pen, rounded(x - wide / 2 - 7, y, wide + 14, 44, 5), bronze, edge);
    // The pattern is a row of square spirals, each 17 wide. A column 74 wide has room for three
    // and one 44 wide for two; the last may pass the shaft but stays on the wider band.
    for (let at = x - wide / 2 + 6; at < x + wide / 2 - 10; at += 26)
      scratch(pen, svg(`M${at} ${y + 34} V${y + 11} H${at + 17} V${y + 27} H${at + 7} V${y + 19}`), 2.6, "#5e4326");
  }
  // The foot reaches 12 units below the floor line. In the vault the floor is painted later and
  // covers that part.
  solid(pen, rounded(x - wide / 2 - 16, floor - 34, wide + 32, 46, 6), bronze, edge);
}

function chain(pen: Pen, x: number, length: number): void {
  // Links come every 22 units but are 26 tall, so neighbours overlap by 4. Broad and narrow ones
  // alternate, as a chain shows its links from the front and from the edge in turn.
  for (let y = 0; y < length; y += 22) {
    const isSide = (y / 22) % 2 === 0;
    // The same oval is drawn twice, thick and dark and then thin and light, which leaves a dark
    // outline around the link.
    scratch(pen, disc(x, y + 10, isSide ? 7 : 2.5, 13), 4, "#0c1b1b");
    scratch(pen, disc(x, y + 10, isSide ? 7 : 2.5, 13), 2, "#7f8f6a");
  }
}

/** A bell, a tripod or a mirror that nobody has woken yet. */
function sleeper(pen: Pen, x: number, y: number, size: number, shape: string): void {
  // The shapes are drawn around the point 0, 0, so x and y give the middle of the thing and not
  // its corner.
  placed(pen, x, y, size, 0, () => {
    glow(pen, 0, 0, 70, ink.jade, 0.22);
    solid(pen, svg(shape), ["#4d7f70", "#162e2c"], edge);
  });
}
const bell = "M-26 30 Q-30 -20 -14 -34 H14 Q30 -20 26 30 Q0 20 -26 30 Z M-5 -34 V-44 H5 V-34 Z";
const tripod = "M-34 -22 H34 L30 14 Q26 20 20 16 L22 36 H12 L9 18 H-9 L-12 36 H-22 L-20 16 Q-26 20 -30 14 Z";

/** The circle on the floor above which the relics float. */
function circle(pen: Pen, x: number, y: number, radius: number): void {
  // Heights are pressed to about a quarter so that the circle seems to lie on the floor: a radius
  // of 250 across becomes 60 up and down. Rings and marks must share this value or they drift
  // apart.
  const flatness = 0.24;
  for (const [share, line, alpha] of [
    [1, 5, 0.75],
    [0.93, 2, 0.6],
    [0.7, 3, 0.6],
    [0.42, 2, 0.7],
  ])
    scratch(pen, disc(x, y, radius * share, radius * share * flatness), line, clear(ink.jade, alpha));
  for (let mark = 0; mark < 32; mark++) {
    const turn = (mark * Math.PI) / 16;
    // Every fourth mark, beginning with the first, is long and runs from 0.72 to 0.92 of the
    // radius; the others begin at 0.86. All of them thus stay between the rings at 0.7 and 0.93.
    const [near, far] = mark % 4 ? [0.86, 0.92] : [0.72, 0.92];
    const at = (share: number) =>
      `${x + Math.cos(turn) * radius * share} ${y + Math.sin(turn) * radius * share * flatness}`;
    scratch(pen, svg(`M${at(near)} L${at(far)}`), mark % 4 ? 2 : 3.4, clear(ink.light, 0.5));
  }
}

/**
 * The painting goes from back to front: wall, gate, columns, chains, beam, floor, circle and
 * motes. Columns and chains stand at fixed places that mirror each other around 375, while the
 * gate follows the width, so the two agree only on a picture 750 wide.
 */
const vault: Sketch = (pen, width, height) => {
  const dice = new Dice("vault");
  const middle = width / 2;
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#0a1a1e", "#12343a", "#1d5450", "#2c6c5c", "#143630", "#081716"),
  );
  // the wall behind, block by block
  for (let y = 20; y < floor; y += 62)
    for (let x = (Math.round(y / 62) % 2) * -60; x < width; x += 120) {
      // Blocks repeat every 120 by 62 units and are drawn 4 smaller both ways, which leaves the
      // joints. Odd rows start at -60, so their joints fall in the middle of the blocks above and
      // below.
      flat(pen, rounded(x + 2, y + 2, 116, 58, 4), clear("#06110f", dice.between(0.12, 0.4)));
      scratch(pen, svg(`M${x + 4} ${y + 4} H${x + 114}`), 1.5, clear(ink.jade, 0.14));
    }
  // a round gate with a moon of jade in it
  glow(pen, middle, 600, 400, "#9df5cd", 0.55);
  flat(pen, disc(middle, 610, 252), "#071514");
  scratch(pen, disc(middle, 610, 240), 22, "#3a2f20");
  // This stroke covers the middle of the wider dark one before it, leaving 3.5 units of shadow on
  // both edges of the ring.
  scratch(pen, disc(middle, 610, 240), 15, ink.bronze);
  // Twenty-four steps of 15 degrees make the full turn. The stud is drawn straight above the
  // centre and the turned frame carries it around the ring.
  for (let stud = 0; stud < 24; stud++)
    placed(pen, middle, 610, 1, stud * 15, () => flat(pen, disc(0, -240, 4.5), "#ffe6a8"));
  flat(pen, disc(middle, 610, 226), radial(pen, middle, 590, 230, "#eafff0", "#9fe8c6", "#3f9a82", "#14504c"));
  for (const [x, wide, top] of [
    [46, 74, 0],
    [704, 74, 0],
    [148, 44, 120],
    [602, 44, 120],
  ])
    column(pen, x, wide, top);
  for (const [x, length] of [
    [212, 330],
    [538, 300],
    [258, 190],
    [498, 210],
  ])
    chain(pen, x, length);
  // The chain of length 330 at the same x ends at 331, and the loop of the bell, at 0.9 of its
  // size, begins at about 332. Move or resize both together.
  sleeper(pen, 212, 372, 0.9, bell);
  sleeper(pen, 538, 340, 0.9, tripod);
  // the beam
  flat(
    pen,
    polygon(middle - 70, 0, middle + 70, 0, middle + 210, floor + 60, middle - 210, floor + 60),
    downwards(pen, 0, floor + 60, clear(ink.light, 0.34), clear(ink.light, 0.16), clear(ink.light, 0.05)),
  );
  // the floor
  flat(pen, rounded(-10, floor, width + 20, height - floor + 10, 0), "#071312");
  // This fill starts 6 units below the floor line, so a strip of the darker ground shows as the
  // edge of the floor.
  flat(
    pen,
    svg(`M-10 ${floor + 6} H${width + 10} V${height + 10} H-10 Z`),
    downwards(pen, floor, height, "#3b7a68", "#1f4a42", "#102a28", "#071413"),
  );
  // The joints are 48 apart at the back and 190 at the front, which gives the floor its depth. On
  // a picture 750 wide the outermost start at 384 from the middle, just past the side.
  for (let line = -8; line <= 8; line++)
    scratch(
      pen,
      svg(`M${middle + line * 48} ${floor + 6} L${middle + line * 190} ${height}`),
      2,
      clear("#04100e", 0.5),
    );
  // The gaps widen towards the viewer: 56, 94, 150, then 220.
  for (const y of [floor + 40, floor + 96, floor + 190, floor + 340, floor + 560])
    scratch(pen, svg(`M0 ${y} H${width}`), 2, clear("#04100e", 0.5));
  glow(pen, middle, floor + 60, 300, "#a8ffd2", 0.4);
  circle(pen, middle, floor + 62, 250);
  for (let mote = 0; mote < 90; mote++) {
    const [x, y, size] = [middle + dice.between(-190, 190), dice.between(60, floor), dice.between(0.8, 2.8)];
    flat(pen, disc(x, y, size), clear(ink.light, dice.between(0.25, 0.85)));
    // Six of the ninety motes, numbers 0 to 75 in steps of 15, also get a star at the same spot
    // with arms five times their size.
    if (mote % 15 === 0) flat(pen, star(x, y, size * 5, size, 4), clear(ink.light, 0.8));
  }
};

/** A plate of dark bronze with a rim, for what lies in the vault. */
const plate: Sketch = (pen, width, height) => {
  flat(pen, rounded(1, 3, width - 2, height - 4, 12), "rgba(2,10,9,.6)");
  flat(pen, rounded(1, 1, width - 2, height - 4, 12), "#2a2113");
  // The face laid on next begins at 6, so 3.5 units of this gilding stay visible as the rim.
  flat(pen, rounded(2.5, 2.5, width - 5, height - 7, 11), downwards(pen, 0, height, "#e9c887", "#7d5c30"));
  flat(pen, rounded(6, 6, width - 12, height - 14, 8), downwards(pen, 0, height, "#1c403b", "#0e2624"));
  scratch(pen, rounded(10, 10, width - 20, height - 22, 5), 1.4, clear(ink.jade, 0.4));
  for (const [x, y] of [
    [14, 14],
    [width - 14, 14],
    [14, height - 16],
    [width - 14, height - 16],
  ])
    flat(pen, disc(x, y, 3.2), "#ffe2a0");
};

/** A number that one can press, like a token of jade. */
const token =
  (isOn: boolean): Sketch =>
  (pen, width, height) => {
    // The shorter side sets the radius, so the token stays round on an oblong picture. The centre
    // sits 1 unit high to make room for the shadow, which lies 3 lower than the disc.
    const [x, y, radius] = [width / 2, height / 2 - 1, Math.min(width, height) / 2 - 3];
    flat(pen, disc(x, y + 3, radius), "rgba(0,10,8,.55)");
    flat(pen, disc(x, y, radius), "#2a2113");
    flat(pen, disc(x, y, radius - 2), downwards(pen, 0, height, "#ffe2a0", "#8d6a38"));
    const inner = disc(x, y, radius - 7);
    flat(
      pen,
      inner,
      isOn
        ? radial(pen, x, y - 6, radius, "#fff6c8", "#ffc65a", "#c9772a")
        : downwards(pen, 0, height, "#6fb598", "#1f4d47"),
    );
    scratch(
      pen,
      svg(
        `M${x - radius * 0.5} ${y - radius * 0.45} Q${x} ${y - radius * 0.8} ${x + radius * 0.5} ${y - radius * 0.45}`,
      ),
      2.5,
      clear("#ffffff", 0.5),
    );
  };

export const relicSketches: Record<string, Sketch> = {
  bg_baoku: vault,
  di_tongban: plate,
  img_yupai: token(false),
  img_yupai1: token(true),
};

// ---- names

/** A name that goes down a tablet of bronze. */
const tablet = (name: string): Drawing => {
  // A sign takes 54 units of height on top of 46 for the two ends: a name of three makes a tablet
  // 208 high, with signs at 50, 104 and 158.
  const step = 54;
  const [width, height] = [84, 46 + name.length * step];
  return sized(width, height, pen => {
    solid(pen, svg(`M10 20 Q42 -8 74 20 V${height - 10} Q42 ${height + 2} 10 ${height - 10} Z`), bronze, edge);
    flat(
      pen,
      svg(`M18 28 Q42 8 66 28 V${height - 20} H18 Z`),
      linear(pen, [0, 0, width, height], "#1f4a42", "#0e2624"),
    );
    for (const [place, sign] of [...name].entries())
      letter(pen, sign, 42, 50 + place * step, 42, { color: "#fff0c0", outline: "#3d2a12", outlineWidth: 4 });
  });
};

/** The same in one line, for small places. */
const line = (name: string): Drawing => {
  // The picture grows with the name, 30 units for a sign and 10 spare at either end, so four signs
  // give 140.
  const size = 30;
  return sized(name.length * size + 20, 44, (pen, width) =>
    letter(pen, name, width / 2, 21, size, { color: "#ffe9a8", outline: "#3d2a12", outlineWidth: 4 }),
  );
};

/** What the names of relics and their skins say, by the pictures that the tables call for. */
const named = fromTables((sheets): ReadonlyMap<string, string> => {
  const names = new Map<string, string>();
  for (const { name, headings, rows } of sheets) {
    if (name !== "mydb_shenqi_tbl" && name !== "mydb_shenqipifu_tbl") continue;
    const nameAt = headings.indexOf("神器名称");
    // Several columns may hold pictures, so the positions of all matching headings are kept, and
    // one row can enter its name under more than one picture.
    const pictures = headings.flatMap((heading, at) => (/名称资源|大图/.test(heading) ? [at] : []));
    // A cell of "0" is passed over as no picture. The file ending is cut off, so "img_a.png" is
    // stored as "img_a", and a later row with the same picture replaces the earlier name.
    for (const { cells } of rows)
      for (const at of pictures) if (cells[at] !== "0") names.set(cells[at].replace(/\.\w+$/, ""), cells[nameAt]);
  }
  return names;
});

/**
 * Answers undefined when the tables do not know the picture or give it an empty name. Lookups go
 * without a file ending, because the keys are stored that way.
 */
export function relicDrawing(picture: string): Drawing | undefined {
  const name = named().get(picture);
  if (!name) return undefined;
  return picture.startsWith("img") ? tablet(name) : line(name);
}

/** The relics' own names also stand among the base pictures, where line-ups show them. */
export const relicPictures = (): string[] =>
  [...named().keys()].flatMap(name => [
    `ui/shenqi/${name}.png`,
    ...(/^tx_sq\d/.test(name) ? [`ui/baseUI/${name}.png`] : []),
  ]);
