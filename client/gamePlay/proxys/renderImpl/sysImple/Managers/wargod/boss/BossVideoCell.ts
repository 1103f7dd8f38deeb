/*
 * Shows one recorded fight with the player on the left and the boss on the right, its time and its
 * rounds, and replays it from two buttons. The buttons are bound once, but read the row's fight at
 * each click, so they follow whatever fight the row holds by then. Both go through one method and
 * differ in the kind of operation.
 */
import { formatDate } from "#client/game/resource/format/times";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { OperType } from "../../video/OperType";
import type { VideoPlayerBox } from "../../video/VideoPlayerBox";

type Fight = netData.pbFightBriefing;

/** As replays are numbered. */
export const BOSS_FIGHT = 29;
const BOSS_NAME = "蚩尤挑战";

interface Parts {
  boxLeft: VideoPlayerBox;
  boxRight: VideoPlayerBox;
  time: Label;
  round: Label;
  btnData: Button;
  btnLook: Button;
}

/** A fight against Chiyou that can be watched again. */
export class BossVideoCell extends ListCell<Fight, Parts> {
  protected override prepare(): void {
    const { btnData, btnLook } = this.parts;
    btnData.on("click", this, () => this.replay(OperType.STATUS));
    btnLook.on("click", this, () =>
      this.replay(this.dataSource?.resulttype === BOSS_FIGHT ? OperType.BOSS : OperType.VIDEO),
    );
  }

  private replay(operType: number): void {
    const fight = this.dataSource;
    if (fight) SysRef.videoManager.replay(fight.resulttype, fight.fightindex, operType);
  }

  protected override render({ leftPlayer, rightPlayer, winside, timetick, rounds, roundsmax }: Fight): void {
    const { boxLeft, boxRight, time, round } = this.parts;
    // Side 0 is the left one; any other value marks the boss as the winner.
    const won = winside === 0;
    boxLeft.dataSource = leftPlayer ? { ...leftPlayer, left: true, arena: false, win: won } : undefined;
    // Each side gets a copy with its own marks, which leaves the fight itself unchanged. The fixed
    // title comes after the spread and so replaces the name in the data.
    boxRight.dataSource = rightPlayer
      ? { ...rightPlayer, name: BOSS_NAME, left: false, arena: false, win: !won }
      : undefined;
    time.text = formatDate(timetick, "[yy]-[momo]-[dd] [hh]:[mm]");
    round.text = `${rounds}/${roundsmax}回合`;
  }
}
