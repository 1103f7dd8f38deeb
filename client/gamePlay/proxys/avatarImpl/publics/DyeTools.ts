/*
 * Maps the number of a state to a colour filter, made once and shared by all who wear it. Dyeing
 * replaces the target's whole list of filters, so tints never add up.
 */
import type { Container } from "#engine/Container";
import { ColorFilter } from "#engine/filters";

const grey = [0.3086, 0.6094, 0.082, 0, 0];
const opaque = [0, 0, 0, 1, 0];

/** Colours whole figures by the state they are in. */
export class DyeTools {
  static readonly DYEING_TYPE0 = 0;
  static readonly DYEING_TYPE1 = 1;
  static readonly DYEING_TYPE2 = 2;
  static readonly DYEING_TYPE3 = 3;
  static readonly DYEING_TYPE4 = 4;
  static readonly DYEING_DIE = -1;
  static readonly DYEING_PLAGUE = 5;

  /**
   * Rows for red, green, blue and alpha, each with four factors and an amount to add: type 1 turns
   * red 100 into 80 and green 100 into 170. The numbers above must stand first, as static fields
   * are set in order.
   */
  private static readonly _filters: { readonly [type: number]: ColorFilter } = {
    [DyeTools.DYEING_TYPE1]: new ColorFilter([0.8, 0, 0, 0, 0, 0, 1.5, 0, 0, 20, 0, 0, 0.8, 0, 0, ...opaque]),
    [DyeTools.DYEING_TYPE2]: new ColorFilter([0.9, 0, 0, 0, 0, 0, 1.5, 0, 0, 0, 0, 0, 1.5, 0, 100, ...opaque]),
    [DyeTools.DYEING_TYPE3]: new ColorFilter([1.5, 0, 0, 0, 50, 0, 0.9, 0, 0, 0, 0, 0, 0.9, 0, 0, ...opaque]),
    [DyeTools.DYEING_TYPE4]: new ColorFilter([...grey, ...grey, ...grey, ...opaque]),
    [DyeTools.DYEING_DIE]: new ColorFilter([...grey, ...grey, ...grey, ...opaque]),
    [DyeTools.DYEING_PLAGUE]: new ColorFilter([1.3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1.2, 0, 0, 0, 0, ...opaque]),
  };

  /** Gives something the tint of a type in the place of all its filters. */
  static dye(target: Pick<Container, "filters">, type: number = DyeTools.DYEING_TYPE0): void {
    const filter = DyeTools.getColorFilter(type);
    // Type 0 has no filter, so it takes the tint away.
    target.filters = filter ? [filter] : [];
  }

  static getColorFilter(type: number): ColorFilter | undefined {
    return DyeTools._filters[type];
  }
}
