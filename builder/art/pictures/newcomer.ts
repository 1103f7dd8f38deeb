import { disc, flat, letter, type Pen, placed, rounded, scratch, solid, svg } from "../brush";
import { figure } from "../heroes/portrait";
import { inSquare, markSketches } from "./marks";
import { type Drawing, type Sketch, sized } from "./Sketch";

const pips: [number, number][] = [
  [30, 30],
  [70, 30],
  [50, 50],
  [30, 70],
  [70, 70],
];

/** A die that has just fallen. */
const die = (pen: Pen): void =>
  placed(pen, 50, 50, 1, 0, () => {
    pen.rotate(-0.2);
    pen.translate(-50, -50);
    solid(pen, rounded(12, 12, 76, 76, 20), ["#fffdf2", "#f3d9a4"], { line: 7, lineColor: "#8b4a1c", depth: 8 });
    for (const [x, y] of pips) flat(pen, disc(x, y, 7.5), x === 50 ? "#d8412e" : "#6d4226");
  });

const cross = (pen: Pen): void => {
  scratch(pen, svg("M24 24 L76 76 M76 24 L24 76"), 26, "#6f2609");
  scratch(pen, svg("M24 24 L76 76 M76 24 L24 76"), 14, "#ff7a5c");
};

/** A tick for what will do, and below it a cross for what won't. */
const verdict: Sketch = (pen, width, height) => {
  markSketches.img_gou(pen, width, height / 2);
  pen.translate(0, height / 2);
  inSquare(cross)(pen, width, height / 2);
};

/** From which age on one may play. */
const age: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 10, 12), ["#fffdf6", "#e6eefb"], {
    line: 3,
    lineColor: "#285a8d",
    depth: 4,
  });
  letter(pen, "12+", width / 2, height * 0.38, 34, { color: "#4484ca" });
  letter(pen, "适龄提示", width / 2, height * 0.72, 15, { font: "Body", color: "#285a8d" });
};

/** What the player meets before the game: the agreement's tick, and himself while he looks for a name. */
export const newcomerDrawings: Record<string, Drawing> = {
  img_year: sized(78, 92, age),
  check_tip: sized(40, 80, verdict),
  btn_gouxuan5: sized(36, 72, markSketches.check),
  sbtn_qm: sized(72, 72, inSquare(die)),
  role_man: sized(400, 480, figure("man")),
  role_woman: sized(400, 480, figure("woman")),
};
