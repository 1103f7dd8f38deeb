/*
 * Shows one fight of the record list: time, names, summed power, result, points and up to three
 * members on each side. The member boxes draw themselves once they get their data, and fighterOf
 * supplies names and power for players and robots alike. A click on the statistics button asks the
 * server for the single battles of this fight.
 */
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";
import { TeamArenaCmd } from "./TeamArenaCmd";
import { TeamArenaQueryType } from "./TeamArenaQueryType";
import { fighterOf, type TeamArenaRecordPlayerBox } from "./TeamArenaRecordPlayerBox";

type Fight = netData.stTeamRaceRecord;
type Member = netData.stTeamRaceRecordSingleMember;

interface Parts extends Record<`box${1 | 2 | 3 | 4 | 5 | 6}`, TeamArenaRecordPlayerBox> {
  btnStatistics: Container;
  labLeftName: Label;
  labRightName: Label;
  imgWin: Picture;
  labLeftCP: Label;
  labRightCP: Label;
  labPoint: Label;
  labRank: Label;
  /** By how much the points have changed. */
  labAddPoint: Label;
  labAddRank: Label;
  labTime: Label;
}

const WON = "#3b9063";
const LOST = "#bc3131";
const GAP = 5;
/** Where the first two of the right side stand, so that a smaller team keeps to the right. */
const places = { whole: [384, 463], smaller: [463, 544] };
const TEAM = 3;

/**
 * The power of a robot comes from its table row; a robot without a row adds 0, so the sum stays a
 * number.
 */
const powerOf = (members: readonly Member[]): number =>
  members.reduce((sum, member) => sum + (fighterOf(member)?.power ?? 0), 0);

/** A fight of the player's team. */
export class TeamArenaRecordBox extends ListCell<Fight, Parts> {
  protected override prepare(): void {
    this.parts.btnStatistics.on("click", this, () => {
      // The fight is read at the click and not in prepare, because the cell may be given another
      // one after the handler is set.
      const { teamId: parm1, nIndex: parm2 } = this.dataSource!;
      const eType = TeamArenaQueryType.ET_DETAIL;
      SysRef.sendRpcNotice(TeamArenaCmd.REQ_TEAMARENA_INFO, { eType, parm1, parm2 });
    });
  }

  protected override render(fight: Fight): void {
    const { parts } = this;
    const { doTime, leftInfos, rightInfos, bWin: hasWon } = fight;
    parts.labTime.text = doTime ? formatDate(doTime) : "";
    // The left team is named after the member marked as initiator, the right one after its first
    // member.
    parts.labLeftName.text = leftInfos.find(({ initiator }) => initiator)?.szname;
    parts.labRightName.text = rightInfos[0] && fighterOf(rightInfos[0])?.name;
    parts.labLeftCP.text = `战力：${powerOf(leftInfos)}`;
    parts.labRightCP.text = `战力：${powerOf(rightInfos)}`;
    showBasePicture(parts.imgWin, hasWon ? "tx_jgsl.png" : "tx_jgsb.png");
    this.showPoints(fight);
    this.showMembers(fight);
  }

  private showPoints({ playVal, pVal, bWin: hasWon }: Fight): void {
    const { labPoint, labRank, labAddPoint, labAddRank } = this.parts;
    labPoint.text = `积分：${playVal}`;
    labRank.text = `段位：${SysRef.teamArenaManager.getTeamArenaLevelArrByPoint(playVal).name}`;
    // pVal holds the points before the fight and playVal those after it. Going from 1000 to 1015
    // by a win gives "+15", from 1000 to 990 by a defeat "-10".
    labAddPoint.text = hasWon ? `+${playVal - pVal}` : `-${pVal - playVal}`;
    labAddPoint.color = hasWon ? WON : LOST;
    // Has to follow the new text of labPoint, as its width decides where the change begins.
    labAddPoint.x = labPoint.x + labPoint.textWidth + GAP;
    labAddRank.visible = false;
  }

  private showMembers({ leftInfos, rightInfos }: Fight): void {
    const { box1, box2, box3, box4, box5, box6 } = this.parts;
    // For a smaller team the missing places give undefined, on which TeamArenaRecordPlayerBox
    // hides itself.
    [box1, box2, box3].forEach((box, place) => void (box.dataSource = leftInfos[place]));
    [box4, box5, box6].forEach((box, place) => void (box.dataSource = rightInfos[place]));
    // Three on the right start at 384 and 463, two stand at 463 and 544. Both positions are set on
    // each render, since the cell may have shown a team of another size before.
    [box4.x, box5.x] = rightInfos.length < TEAM ? places.smaller : places.whole;
  }
}
