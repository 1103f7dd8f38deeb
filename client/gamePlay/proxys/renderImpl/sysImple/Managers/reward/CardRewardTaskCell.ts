import { PassTaskCell } from "./PassTaskCell";

/** A task of a hero pass. */
export class CardRewardTaskCell extends PassTaskCell {}
