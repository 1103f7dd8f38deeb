import { RewardChest } from "../RewardChest";

/** A chest for the activity points of a returned player. */
export class PlayerRegreHYCell extends RewardChest {}
