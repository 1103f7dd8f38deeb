import { PassRewardCell } from "../reward/PassRewardCell";

/** A row of a pass that runs for some days. */
export class ZLRwdCell extends PassRewardCell {}
