import { PassRewardCell } from "./PassRewardCell";

/** A row of a hero pass. */
export class CardRewardRwdCell extends PassRewardCell {}
