import { Picture } from "#engine/Picture";

/** One tile of the map's ground. */
export class MapClip extends Picture {
  /** Its number, column and row on the map. */
  index = 0;
  clipX = 0;
  clipY = 0;

  /** Forgets its picture, which nobody else shows. */
  clear(): void {
    this.texture?.drop();
    this.texture = undefined;
  }
}
