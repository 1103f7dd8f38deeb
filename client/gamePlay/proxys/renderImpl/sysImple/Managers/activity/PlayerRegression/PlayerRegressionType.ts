import { returningPages } from "#client/gamePlay/rules/returning";

/** The pages for returning players by name: `PlayerRegressionType.LOGIN`. */
export class PlayerRegressionType extends Object.assign(class {}, returningPages) {}
