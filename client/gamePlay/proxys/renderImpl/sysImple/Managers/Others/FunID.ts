import { functions } from "#client/gamePlay/rules/functions";

/** The functions of the game by name: `FunID.JEWEL`. */
export class FunID extends Object.assign(class {}, functions) {}
