import { type VideoPlayer, VideoPlayerBox } from "../video/VideoPlayerBox";

/** One of the two who have met in a battle of teams, with his heroes. */
export class TeamArenaRecordDetailFmtGrid extends VideoPlayerBox {
  protected override tellRank({ racerank }: VideoPlayer): string {
    return racerank ? `排名：${racerank}` : "";
  }
}
