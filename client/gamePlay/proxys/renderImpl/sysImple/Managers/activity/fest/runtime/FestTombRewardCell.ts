import { RewardChest } from "../../RewardChest";

/** A chest for what was spent during a festival. */
export class FestTombRewardCell extends RewardChest {}
