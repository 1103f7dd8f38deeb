import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { FightType } from "../video/FightType";
import { OperType } from "../video/OperType";

/** A victory over a stage, and what it is known for. */
export interface ClearRecord {
  log: netData.stGuoguanzhanjiangBattleLog;
  /** No other was shorter. */
  fast: boolean;
  /** No other line-up was weaker. */
  min: boolean;
}

interface Parts {
  boxHead: EditorImg;
  name: Label;
  cp: Label;
  lev: Label;
  btn: Button;
  fast: Container;
  min: Container;
}

/** A victory of another player, which can be watched. */
export class RecBox extends ListCell<ClearRecord, Parts> {
  protected override prepare(): void {
    this.parts.btn.on("click", this, this.watch);
  }

  protected override render({ log }: ClearRecord): void {
    const { boxHead, name, cp, lev, btn } = this.parts;
    boxHead.resID = FeatureTool.getIcon(log.headId);
    name.text = log.szName;
    cp.text = log.scoreVal;
    lev.text = log.lev;
    btn.disabled = log.fightId === 0;
  }

  private watch(): void {
    SysRef.videoManager.replay(FightType.CHLG_BOOK, this.dataSource!.log.fightId, OperType.CHLGBOOK);
  }
}
