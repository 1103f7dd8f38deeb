import type { World } from "#server/feature";
import { findRuns } from "./calendar";
import { activityKind, kindOf } from "./kinds";

/** The constant by which prices change, in ten thousandths. */
const PRICE = 411;

/** While it runs, divinations cost less. */
const discount = activityKind({ tabs: [[20, 1]], reaches: () => false });

/** By how much: 0.8 makes them a fifth cheaper. */
export const divinationDiscount = (world: World): number =>
  findRuns(world).some(({ row }) => kindOf(row) === discount) ? world.tables.constant(PRICE) / 10_000 : 1;
