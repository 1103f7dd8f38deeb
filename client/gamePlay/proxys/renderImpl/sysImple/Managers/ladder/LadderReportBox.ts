import { world } from "#client/game/acg/logic/world";
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";
import type { Fought } from "./FightSide";

interface Parts {
  /** Boxes of a class that derives from `FightSide`. */
  boxLeft: Container & { dataSource?: unknown };
  boxRight: Container & { dataSource?: unknown };
  labTime: Label;
  btnLook: Container;
}

/** A fight that can be watched again. */
export interface Report extends netData.pbTiantiRecords {
  self?: boolean;
}

/** A fight with both sides: the player at the left if it was his own, else the winner. Features replay theirs. */
export class LadderReportBox<Data extends Report = Report> extends ListCell<Data, Parts> {
  protected override prepare(): void {
    this.parts.btnLook.on("click", this, () => this.dataSource && this.replayReq(this.dataSource));
  }

  protected override render({ attacker, target, attackerwin, thetime, self }: Data): void {
    const { boxLeft, boxRight, labTime } = this.parts;
    const sides = [
      { ...attacker, win: attackerwin, self },
      { ...target, win: !attackerwin, self },
    ] as Fought[];
    const isFirst = self ? sides[0].onlyid === world.data.OnlyId : attackerwin;
    [boxLeft.dataSource, boxRight.dataSource] = isFirst ? sides : sides.toReversed();
    labTime.text = formatDate(thetime);
  }

  protected replayReq({ recordid }: Data): void {
    SysRef.videoManager.replay(FightType.LADDER, recordid, OperType.LADDER);
  }
}
