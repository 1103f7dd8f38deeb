const pictures = ["img_gdgg1.png", "img_gdgg3.png", "img_gdgg2.png", "img_gdgg4.png"];

/** The shapes of curios, by the cells that they take. */
export class ChipType {
  static readonly SMALL = 0;
  static readonly TALL = 1;
  static readonly WIDE = 2;
  static readonly LARGE = 3;

  /** A picture of the base atlas. */
  static getGridIcon(shape: number): string {
    return pictures[shape] ?? "";
  }
}
