/*
 * Shows when a duel took place and passes each side to a player cell of its own. The button asks
 * the server for the details by fightId; the answer isn't handled here.
 */
import { formatDate } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import type { KRChlgRcdPlayerCell } from "./KRChlgRcdPlayerCell";
import { KROperType } from "./KROperType";

interface Parts {
  labChlgT: Label;
  btnDetail: Container;
  boxLeft: KRChlgRcdPlayerCell;
  boxRight: KRChlgRcdPlayerCell;
}

/** A duel in a list. */
export class KRChlgRcdCell extends ListCell<netData.stDwrBattleLogDetail, Parts> {
  protected override prepare(): void {
    // Reads the duel when tapped, not when the handler is set, so a cell reused for another duel
    // sends that one's fightId.
    this.parts.btnDetail.on("click", this, () =>
      SysRef.krManager.sendOper(KROperType.CHLG_SUM_INFO, this.dataSource!.fightId),
    );
  }

  protected override render({ dwTime, left, right }: netData.stDwrBattleLogDetail): void {
    const { labChlgT, boxLeft, boxRight } = this.parts;
    labChlgT.text = formatDate(dwTime, "[yy]-[momo]-[dd] [hh]:[mm]");
    boxLeft.dataSource = left ?? undefined;
    boxRight.dataSource = right ?? undefined;
  }
}
