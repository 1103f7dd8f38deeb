import { clear, flat, glow, radial, star } from "../../art/brush";
import { qualities } from "../../art/palette";
import { living, swell } from "../keys";
import { type Moves, makePiece, type Rig } from "../Rig";

type QualityId = keyof typeof qualities;

/** From this quality on a hero shines. */
const shining = 3;
/** Where the sparks rise: beside the figure, and the share of the time by which each is ahead. */
const sparks = [
  { x: -58, ahead: 0 },
  { x: 52, ahead: 0.35 },
  { x: -34, ahead: 0.62 },
  { x: 66, ahead: 0.85 },
] as const;

/** The light around heroes of high quality, while they stand and move. */
export class Splendour {
  private readonly _color?: string;

  constructor(quality: number) {
    if (quality >= shining) this._color = qualities[Math.min(quality, 4) as QualityId].main;
  }

  hangBehind(rig: Rig): void {
    const color = this._color;
    if (!color) return;
    rig.bone("aura", "ground", 0, -86, { alpha: 0 });
    const aura = makePiece(
      [-110, -120, 110, 120],
      pen => {
        pen.scale(1, 1.1);
        pen.fillStyle = radial(
          pen,
          0,
          0,
          104,
          clear("#fff6d8", 0.75),
          clear(color, 0.55),
          clear(color, 0.2),
          clear(color, 0),
        );
        pen.fillRect(-110, -110, 220, 220);
      },
      0.25,
    );
    rig.hang("aura", aura);
  }

  hangBefore(rig: Rig): void {
    const color = this._color;
    if (!color) return;
    const spark = makePiece([-12, -12, 12, 12], pen => {
      glow(pen, 0, 0, 12, color, 0.8);
      flat(pen, star(0, 0, 11, 2.6, 4), "#fffbe6");
    });
    for (const [index, { x }] of sparks.entries()) {
      rig.bone(`spark${index}`, "ground", x, -20, { alpha: 0 });
      rig.hang(`spark${index}`, spark);
    }
  }

  /** Sparks rise from the ground and fade; the light breathes. */
  moves(duration: number): Moves {
    if (!this._color) return {};
    const half = duration / 2;
    const aura = { alpha: [0, 0.6, half, 0.85, duration, 0.6], scaleX: [0, 1, half, 1.06, duration, 1] };
    const rising = sparks.map(({ ahead }, index) => [
      `spark${index}`,
      { y: living(duration, ahead, life => -150 * life), alpha: living(duration, ahead, swell, 8) },
    ]);
    return { aura, ...Object.fromEntries(rising) };
  }
}
