import { Container } from "#engine/Container";

/** Carries the ground of the map and, above it, the creatures. It lies on whole pixels. */
export class MapLayer extends Container {
  override get x(): number {
    return super.x;
  }
  override set x(value: number) {
    super.x = Math.floor(value);
  }

  override get y(): number {
    return super.y;
  }
  override set y(value: number) {
    super.y = Math.floor(value);
  }
}
