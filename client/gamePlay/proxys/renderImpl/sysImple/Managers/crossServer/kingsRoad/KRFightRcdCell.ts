/*
 * Shows one recorded battle as a row, with its time, its rounds and both sides, and replays it at
 * a tap. The click handler reads the row's data when tapped, not when bound, so it follows
 * whatever record the cell shows by then.
 */
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { FightType } from "../../video/FightType";
import { OperType } from "../../video/OperType";
import type { KRFightRcdPlayerCell } from "./KRFightRcdPlayerCell";

interface Parts {
  labChlgT: Label;
  labRound: Label;
  labStatistics: Label;
  btnFightRcd: Container;
  boxLeft: KRFightRcdPlayerCell;
  boxRight: KRFightRcdPlayerCell;
}

/** A fight that can be watched again, with the heroes of both sides. */
export class KRFightRcdCell extends ListCell<netData.stReturnDuanweiBattleBriefing, Parts> {
  protected override prepare(): void {
    const { btnFightRcd, labStatistics } = this.parts;
    labStatistics.visible = false;
    btnFightRcd.on("click", this, () => {
      const fight = this.dataSource?.briefinginfo;
      if (fight) SysRef.videoManager.replay(FightType.KINGS_ROAD, fight.fightindex, OperType.KINGROAD);
    });
  }

  protected override render({ briefinginfo }: netData.stReturnDuanweiBattleBriefing): void {
    if (!briefinginfo) return;
    const { timetick, rounds, roundsmax, winside, leftPlayer, rightPlayer } = briefinginfo;
    const { labChlgT, labRound, boxLeft, boxRight } = this.parts;
    labChlgT.text = formatDate(timetick, "[yy]-[momo]-[dd] [hh]:[mm]");
    labRound.text = `${rounds}/${roundsmax}回合`;
    // A winside of 0 is a win for the left side: it gets bWin true and the right one false. With 1
    // it is the other way round. A side without a player gets no data at all.
    boxLeft.dataSource = leftPlayer ? { ...leftPlayer, bWin: !winside } : undefined;
    boxRight.dataSource = rightPlayer ? { ...rightPlayer, bWin: winside !== 0 } : undefined;
  }
}
