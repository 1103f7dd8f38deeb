/*
 * Paints the five flashes of a fight in the colours of a look's camp. Each is drawn around 0, 0,
 * the place of its bone, because flashLights swells it from there, from 0.7 to 1.12 of its size.
 * The rooms must hold the halos as well as the shapes, or their edges would be cut off.
 */
import { clear, disc, flat, glow, lighter, linear, scratch, star, svg } from "../../art/brush";
import type { Look } from "../../art/heroes/Look";
import { makePiece, type Piece } from "../Rig";
import type { Light } from "./poses";

/** Soft things need no sharp pixels. */
const density = 1;

const trace = ({ camp }: Look, up: 1 | -1): Piece =>
  makePiece(
    [-40, -130, 130, 130],
    pen => {
      // With -1 the same curve and its gradient are mirrored, so a falling stroke becomes a rising
      // one. The room reaches 130 both ways to hold either.
      pen.scale(1, up);
      const path = svg("M-30 -104 Q66 -128 104 -48 Q128 28 62 108 Q88 26 66 -26 Q42 -80 -30 -104 Z");
      pen.shadowColor = camp.main;
      pen.shadowBlur = 10;
      const end = clear(camp.light, 0);
      flat(pen, path, linear(pen, [-20, -100, 62, 100], end, clear(camp.light, 0.85), "#ffffff", "#ffffff"));
    },
    density,
  );

/** Each light in the colours of the hero's camp, around the bone of its name. */
export const drawLights: Record<Light, (look: Look) => Piece> = {
  cut: look => trace(look, 1),
  rise: look => trace(look, -1),
  jab: ({ camp }) =>
    makePiece(
      [-10, -34, 150, 34],
      pen => {
        pen.shadowColor = camp.main;
        pen.shadowBlur = 10;
        const colors = [clear(camp.light, 0), clear(camp.light, 0.9), "#ffffff"];
        flat(pen, svg("M0 0 Q70 -10 138 0 Q70 10 0 0 Z"), linear(pen, [0, 0, 130, 0], ...colors));
        // Two side streaks run inwards: the one at 16 ends at 8, the other goes from -16 to -8.
        for (const y of [-16, 16])
          flat(pen, svg(`M40 ${y} Q80 ${y - 4} 112 ${y * 0.5} Q80 ${y + 4} 40 ${y} Z`), colors[1]);
      },
      density,
    ),
  glow: ({ camp }) =>
    makePiece(
      [-60, -60, 60, 60],
      pen => {
        glow(pen, 0, 0, 58, camp.main, 0.9);
        glow(pen, 0, 0, 26, "#ffffff", 1);
        flat(pen, star(0, 0, 54, 5, 4), clear(lighter(camp.light, 0.6), 0.9));
        flat(pen, star(0, 0, 30, 4, 4, 45), clear(lighter(camp.light, 0.6), 0.9));
      },
      density,
    ),
  circle: ({ camp }) =>
    makePiece(
      [-100, -40, 100, 40],
      pen => {
        // Flattens the circle to lie on the ground: the glow's radius of 96 becomes about 33 in
        // height, within the room's 40.
        pen.scale(1, 0.34);
        glow(pen, 0, 0, 96, camp.main, 0.75);
        const ink = lighter(camp.light, 0.5);
        for (const [radius, width] of [
          [84, 5],
          [70, 2.4],
          [40, 3],
        ])
          scratch(pen, disc(0, 0, radius), width, ink);
        scratch(pen, star(0, 0, 70, 40, 6), 3, ink);
        // Twelve dots, 30 degrees apart, at 77, midway between the rings of 84 and 70.
        for (let mark = 0; mark < 12; mark++) {
          const angle = (mark * Math.PI) / 6;
          flat(pen, disc(Math.cos(angle) * 77, Math.sin(angle) * 77, 4), "#ffffff");
        }
      },
      density,
    ),
};
