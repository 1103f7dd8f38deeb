import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ROSE } from "#client/gamePlay/rules/roses";

/** The item that a rose is. */
export const roseItem = (): number => QueryTools.getConstant(ROSE);

/** How many roses the player has. */
export const countRoses = (): number => world.data.bag.getItemCountByBaseId(roseItem());
