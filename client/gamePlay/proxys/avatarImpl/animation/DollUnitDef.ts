const DIRECTIONS = 8;
const IN_FRONT = 999;
/** Parts that don't hang in front of everything, from the back. */
const layers: { readonly [partType: number]: number } = { 2: 0, 1: 1, 0: 2, 5: 3 };

/** Which part of a figure covers which. */
export class DollUnitDef {
  /** The layer of a part in each direction; parts with higher ones cover the others. */
  static getIndicesByType(partType: number): readonly number[] {
    return new Array<number>(DIRECTIONS).fill(layers[partType] ?? IN_FRONT);
  }
}
