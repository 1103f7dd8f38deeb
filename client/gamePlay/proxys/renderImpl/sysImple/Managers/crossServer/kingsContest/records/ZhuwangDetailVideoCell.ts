/*
 * Shows a fight of a finished match as a row: the two teams, the rounds, and buttons for its
 * statistics and its replay. The teams are handed on to two inner cells, each told which side it
 * is and whether it lost.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";
import { FightType } from "../../../video/FightType";
import { OperType } from "../../../video/OperType";
import type { ZhuwangDetaiPlayerCell } from "./ZhuwangDetaiPlayerCell";

type Fight = netData.stZhuwangzhengbaCampDetail;

interface Parts {
  /** The numbers of the teams. */
  cha: Label;
  def: Label;
  round: Label;
  boxLeft: ZhuwangDetaiPlayerCell;
  boxRight: ZhuwangDetaiPlayerCell;
  btnData: Container;
  btnLook: Container;
}

/** A fight of a match, team against team. */
export class ZhuwangDetailVideoCell extends ListCell<Fight, Parts> {
  protected override prepare(): void {
    // The fight is read at the click, not when the handler is made, so a cell that has since been
    // given another fight asks for the right one.
    const ask = (way: number) => () =>
      SysRef.videoManager.replay(FightType.KINGS_CONTEST, this.dataSource!.fightId, way);
    this.parts.btnData.on("click", this, ask(OperType.STATUS));
    this.parts.btnLook.on("click", this, ask(OperType.ZHUWANG));
  }

  protected override render({ leftInfo, rightinfo, round: rounds, winside }: Fight): void {
    const { cha, def, round, boxLeft, boxRight } = this.parts;
    cha.text = `队伍${leftInfo?.group}`;
    def.text = `队伍${rightinfo?.group}`;
    round.text = `${rounds}/15回合`;
    // A winside of 0 means that the left team won, so the right one has lost; 1 turns this round.
    // The spread makes a new object, which leaves the received message unchanged.
    boxLeft.dataSource = leftInfo ? { ...leftInfo, isRight: false, hasLost: winside !== 0 } : undefined;
    boxRight.dataSource = rightinfo ? { ...rightinfo, isRight: true, hasLost: !winside } : undefined;
  }
}
