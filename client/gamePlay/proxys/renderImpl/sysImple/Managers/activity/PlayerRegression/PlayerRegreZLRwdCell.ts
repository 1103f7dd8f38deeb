import { PassRewardCell } from "../../reward/PassRewardCell";

/** A row of the pass for returned players. */
export class PlayerRegreZLRwdCell extends PassRewardCell {}
