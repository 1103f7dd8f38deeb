import { SysRef } from "#sys/SysRef";
import { LadderReportBox, type Report } from "../../ladder/LadderReportBox";
import { FightType } from "../../video/FightType";
import { OperType } from "../../video/OperType";

/** A fight of the guild war, the winner at the left. */
export class CBChlgRcdCell extends LadderReportBox {
  protected override replayReq({ recordid }: Report): void {
    SysRef.videoManager.replay(FightType.CLAN_BATTLE, recordid, OperType.CLAN_BATTLE);
  }
}
