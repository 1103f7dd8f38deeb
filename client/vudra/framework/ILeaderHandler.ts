import type { LeaderEvent } from "./LeaderEvent";

/** Hears what happens to a leader. */
export interface ILeaderHandler {
  leaderHandle(event: LeaderEvent): void;
}
