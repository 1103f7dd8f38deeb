import { RewardChest } from "../RewardChest";

/** A chest for many tasks. */
export class AstrologyTaskRwdCell extends RewardChest {}
