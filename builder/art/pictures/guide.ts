import { apart, rounded, solid, svg } from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

const EDGE = 14;
const RADIUS = 18;

/** Darkness with a clear middle and a soft edge, which lies over what a guide points at. */
const gap: Sketch = (pen, width, height) => {
  pen.fillStyle = "rgba(24,23,27,.7)";
  pen.fillRect(0, 0, width, height);
  apart(pen, () => {
    pen.globalCompositeOperation = "destination-out";
    for (let step = 1; step <= EDGE; step++) {
      pen.fillStyle = `rgba(0,0,0,${step / EDGE})`;
      pen.fill(rounded(step - 1, step - 1, width - 2 * step + 2, height - 2 * step + 2, RADIUS - step / 2));
    }
  });
};

const sheet: Sketch = (pen, width, height) =>
  solid(pen, rounded(1, 1, width - 2, height - 2, 5), "#fffdf2", { line: 2, lineColor: "#8b4a1c", depth: 0 });

/** Points downwards. */
const pointer: Sketch = pen =>
  solid(pen, svg("M1 0 L23 0 L12 13 Z"), "#fffdf2", { line: 2, lineColor: "#8b4a1c", depth: 0 });

/** What guides and hints show, besides the finger. */
export const guideDrawings: Record<string, Drawing> = {
  img_zhezhao: sized(72, 72, gap),
  jiugongdi1: sized(24, 24, sheet),
  jiugongtou1: sized(24, 16, pointer),
};
