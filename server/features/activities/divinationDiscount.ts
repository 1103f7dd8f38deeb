import { constants } from "#client/gamePlay/rules/constants";
import type { World } from "#server/feature";
import { findRuns } from "./calendar";
import { activityKind, kindOf } from "./kinds";

/** While it runs, divinations cost less. */
const discount = activityKind({ tabs: [[20, 1]], reaches: () => false });

/** By how much: 0.8 makes them a fifth cheaper. */
export const divinationDiscount = (world: World): number =>
  findRuns(world).some(({ row }) => kindOf(row) === discount)
    ? world.tables.constant(constants.DIVINATION_SALE) / 10_000
    : 1;
