/*
 * Shows one battle of a finished fight with its time, its rounds and both opponents. describe
 * turns each side of the message into the VideoPlayer that the grids draw, completing robots from
 * their table. Both buttons replay the same battle through the video manager and differ just in
 * the operation type.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";
import type { VideoPlayer } from "../video/VideoPlayerBox";
import { findRobot } from "./people";
import type { TeamArenaRecordDetailFmtGrid } from "./TeamArenaRecordDetailFmtGrid";

interface Parts {
  btnLook: Container;
  btnData: Container;
  time: Label;
  round: Label;
  boxLeft: TeamArenaRecordDetailFmtGrid;
  boxRight: TeamArenaRecordDetailFmtGrid;
}

const RIGHT = 1;
const MOST_ROUNDS = 15;

/** A battle of a fight that is over: it can be watched again. */
export class TeamArenaRecordDetailBox extends ListCell<netData.stTeamRaceRecordDetail, Parts> {
  protected override prepare(): void {
    const { btnLook, btnData } = this.parts;
    btnLook.on("click", this, () => this.replay(OperType.TEAM_ARENA));
    btnData.on("click", this, () => this.replay(OperType.STATUS));
  }

  private replay(operType: number): void {
    SysRef.videoManager.replay(FightType.TEAM_ARENA, this.dataSource!.fightId, operType);
  }

  protected override render(battle: netData.stTeamRaceRecordDetail): void {
    const { time, round, boxLeft, boxRight } = this.parts;
    const { doTime, roundVal, winSide, leftInfo, rightInfo } = battle;
    time.text = doTime ? formatDate(doTime) : "";
    round.text = `${roundVal}/${MOST_ROUNDS}回合`;
    // The left side counts as the winner for every winSide other than 1, so exactly one of the two
    // is marked.
    boxLeft.dataSource = describe(leftInfo, true, winSide !== RIGHT);
    boxRight.dataSource = describe(rightInfo, false, winSide === RIGHT);
  }
}

/** Somebody as he has fought; of a robot the table knows what the message leaves out. */
function describe(info: netData.pbFightBriefingPlayer | null, left: boolean, win: boolean): VideoPlayer | undefined {
  if (!info) return undefined;
  const player = { ...info, left, win, arena: false };
  // Robots carry ids below 0 here, and findRobot drops the sign: -12 looks up row 12. Without a
  // row the message's own data are shown.
  const row = info.onlyid < 0 ? findRobot(info.onlyid) : undefined;
  if (!row) return player;
  // "1019001_0|1019005_1" gives card 1019001 at position 0 and card 1019005 at position 1. The
  // table's text holds nothing more about a card, so the other two fields are filled with 0.
  const fightobjs = readPairs(row.fmt).map(({ type: cardid, value: fightpos }) => {
    return { cardid, fightpos, cardlev: 0, iscrystalslothero: 0 };
  });
  // The table's values come after the spread, so that they replace those of the message.
  return { ...player, name: row.name, level: row.level, fightscore: row.cp, fightobjs };
}
