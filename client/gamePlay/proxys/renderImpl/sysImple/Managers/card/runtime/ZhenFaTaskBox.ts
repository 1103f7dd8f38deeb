import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import { OneRequest } from "../../Others/OneRequest";
import { OthersCmd } from "../../Others/OthersCmd";
import { DailyTaskCmd } from "../../task/DailyTaskCmd";
import { type ArrayTask, achievementOf } from "../zhenfa/FormationArrays";

interface Parts {
  desc: Label;
  /** Holds the reward. */
  ctn: Container;
  get: Button;
  tip: Container;
}

/** What the button says to a task that is claimed, done, or still to be done. */
const looks = {
  claimed: { label: "已完成", skin: "sbtn_red.png" },
  done: { label: "领取", skin: "sbtn_red.png" },
  open: { label: "前往", skin: "sbtn_blue.png" },
};

/** A task of a formation array: an achievement. */
export class ZhenFaTaskBox extends ListCell<ArrayTask, Parts> {
  private readonly _claim = new OneRequest(OthersCmd.TIP_OPER_RET);

  protected override prepare(): void {
    this.parts.get.on("click", this, this.goOn);
  }

  protected override render({ id, done, count, claimed, tip }: ArrayTask): void {
    const { desc, ctn, get } = this.parts;
    const row = achievementOf(id);
    const { label, skin } = claimed ? looks.claimed : tip ? looks.done : looks.open;
    desc.text = `${row?.name} ${done}/${count}`;
    get.label = label;
    get.skin = getFullResUrl("uiACBase", skin);
    get.disabled = claimed;
    const [reward] = ItemTool.splitAsItems(row?.rwd);
    if (reward) UITools.showItem(ctn, reward);
  }

  /** Claims the reward, or leads to where the task is done. */
  private goOn(): void {
    const { id, tip } = this.dataSource!;
    if (tip) this._claim.send(() => SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_ACH, { nIndex: id }));
    else GameAction.doAction(achievementOf(id)?.gameactionID ?? 0);
  }
}
