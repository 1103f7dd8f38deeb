import type { Shape } from "#engine/Painter";

const toRadians = Math.PI / 180;

/** Draws what no picture file can hold. */
export class BmpTools {
  /**
   * Draws a sector, such as the rest of a cooldown. It is swept from the start angle, clockwise for a positive angle;
   * 270 is up. The colour may begin with its alpha, as in "#88000000".
   */
  static drawSector(
    sprite: { draw(shapes: readonly Shape[]): void },
    x = 200,
    y = 200,
    radius = 100,
    angle = 60,
    startFrom = 270,
    fillColor = "#ff0000",
  ): void {
    const [from, to] = [startFrom, startFrom + angle].sort((a, b) => a - b).map(degrees => degrees * toRadians);
    const color = `#${fillColor.slice(-6)}`;
    const alpha = fillColor.length > 7 ? Number.parseInt(fillColor.slice(1, 3), 16) / 255 : 1;
    sprite.draw([{ kind: "pie", x, y, radius, from, to, color, alpha }]);
  }
}
