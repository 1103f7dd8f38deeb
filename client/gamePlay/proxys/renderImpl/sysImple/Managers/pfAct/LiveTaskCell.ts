import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { buttonSkins } from "../activity/GoalCell";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import { OneRequest } from "../Others/OneRequest";
import { OthersCmd } from "../Others/OthersCmd";
import { DailyTaskCmd } from "../task/DailyTaskCmd";
import type { TargetEntry } from "../task/TaskEntry";

interface Parts {
  labReqDesc: HtmlText;
  listItem: List;
  labProg: Label;
  btnOper: ScaleButton;
}

/** Something to do in a live stream. Its button claims the reward, leads to where it is done, or begins a stream first. */
export class LiveTaskCell extends ListCell<TargetEntry, Parts> {
  private _claim!: OneRequest;

  protected override prepare(): void {
    this._claim = new OneRequest(OthersCmd.TIP_OPER_RET);
    this.parts.btnOper.on("click", this, this.claimOrGo);
  }

  protected override render({ tpl, value, canGet, hasGet }: TargetEntry): void {
    const { labReqDesc, listItem, labProg, btnOper } = this.parts;
    labReqDesc.html = StrTools.formatHTML(tpl.name);
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
    labProg.text = `${Math.min(value, tpl.cnt4Cpl)}/${tpl.cnt4Cpl}`;
    btnOper.skin = canGet ? buttonSkins.claim : buttonSkins.go;
    btnOper.label = hasGet ? "已领取" : canGet ? "领取" : "前往";
    btnOper.disabled = hasGet;
  }

  private claimOrGo(): void {
    const { tpl, canGet } = this.dataSource!;
    if (canGet) this._claim.send(() => SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: tpl.index }));
    else if (SysRef.liveManager.isLive) GameAction.doAction(tpl.gameactionID);
    else SysRef.liveManager.startLive();
  }
}
