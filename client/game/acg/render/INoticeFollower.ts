import type { TotemNotice } from "#client/vudra/framework/TotemNotice";

/** Takes the notices and calls that it has listed. */
export interface INoticeFollower {
  exeNotice(notice: TotemNotice): void;
}
