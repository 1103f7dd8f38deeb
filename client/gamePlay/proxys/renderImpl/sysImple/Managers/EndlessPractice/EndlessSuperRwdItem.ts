import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import { RwdPanel } from "./RwdPanel";

/** What a floor brings when the player comes there for the first time. */
export interface SuperReward {
  /** The floor, and the highest one where he has been. */
  index: number;
  curWave: number;
  rwd: readonly ItemInfo[];
  hasGet: boolean;
  canGet: boolean;
}

interface Parts {
  listRwd: List;
  labDesc: Label;
  labDesc2: Label;
  prog: ProgressBar;
  btnGo: Button;
  btnGo1: Container;
  imgTip: Container;
}

/** A reward for coming to a floor, with the button that claims it or leads back to the trial. */
export class EndlessSuperRwdItem extends ListCell<SuperReward, Parts> {
  protected override prepare(): void {
    const { btnGo, btnGo1 } = this.parts;
    btnGo.on("click", this, this.claim);
    btnGo1.on("click", this, () => RwdPanel.getMe().closeMe());
  }

  protected override render({ index, curWave, rwd, hasGet, canGet }: SuperReward): void {
    const { listRwd, labDesc, labDesc2, prog, btnGo, btnGo1, imgTip } = this.parts;
    listRwd.array = rwd;
    labDesc.text = `${curWave}/${index}`;
    labDesc2.text = `通关${index}关`;
    prog.value = Math.min(1, curWave / index);
    btnGo.visible = canGet;
    btnGo1.visible = !canGet;
    showClaim(btnGo, imgTip, claimState(canGet, hasGet));
  }

  private claim(): void {
    const { index, canGet, hasGet } = this.dataSource!;
    if (canGet && !hasGet) RwdPanel.getMe().claim(index);
  }
}
