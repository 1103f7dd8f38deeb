import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { inSeconds } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";

export interface OnlineReward {
  row: TplRows["mydb_zaixianjiangli_tbl"];
  claimed: boolean;
  unlocked: boolean;
}

interface Parts {
  imgIcon: Container;
  /** The mark of what was claimed. */
  labState: Container;
  imgTip: Container;
  labTime: Label;
}

const EFFECT = "10002";

/** A reward for being online; a press on one that is unlocked claims it, on others it shows what it is. */
export class OnlineRwdBox extends ListCell<OnlineReward, Parts> {
  protected override prepare(): void {
    this.parts.imgIcon.on("click", this, this.claim);
  }

  private get canClaim(): boolean {
    return this.dataSource!.unlocked && !this.dataSource!.claimed;
  }

  protected override render({ row, claimed }: OnlineReward): void {
    const { imgIcon, labState, imgTip, labTime } = this.parts;
    const { canClaim } = this;
    // the press then reaches what the item stands on
    UITools.showItem(imgIcon, ItemTool.splitAsItems(row.rwd)[0]).mouseEnabled = !canClaim;
    labState.visible = claimed;
    imgTip.visible = canClaim;
    labTime.text = `${row.time / inSeconds.minute}分钟`;
    ResGetTools.showTipOperEff(imgIcon, canClaim, EFFECT);
  }

  private claim(): void {
    if (this.canClaim) SysRef.onlineManager.claim(this.dataSource!.row.id);
  }
}
