import type { Leader } from "./Leader";

/** A leader's start or end, or a change among its followers. */
export class LeaderEvent {
  static readonly ACTIVED = "ACTIVED";
  static readonly DIEING = "DIEING";
  static readonly FOLLOWER_ADDED = "FOLLOWER_ADDED";
  static readonly FOLLOWER_REMOVED = "FOLLOWER_REMOVED";
  static readonly UPDATE = "UPDATE";

  constructor(
    readonly type: string,
    readonly leader: Leader,
  ) {}
}
