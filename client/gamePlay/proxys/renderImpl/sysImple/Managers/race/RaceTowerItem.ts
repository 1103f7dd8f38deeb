/*
 * Draws one stage of a faction's tower and hands a click on its button to SysRef.raceTower.enter.
 * The com flag chooses the look here and the action there, so the label and what happens agree: a
 * cleared stage shows its sweep rewards, another its first rewards and the power it asks for.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { CardCamp } from "../card/type/CardCamp";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import type { StageState } from "./RaceTowerManager";

interface Parts {
  rwd: List;
  reqCP: Label;
  btnChlg: Button;
  floor: Label;
  desc: HtmlText;
  imgFirstChlg: Container;
}

const SIZE = 24;
const TEXT = "#87655e";

/** A stage of a faction's tower. */
export class RaceTowerItem extends ListCell<StageState, Parts> {
  protected override prepare(): void {
    // Bound once but reads dataSource at the click, so it acts on the stage the cell holds then.
    this.parts.btnChlg.on("click", this, () => SysRef.raceTower.enter(this.dataSource!));
  }

  protected override render({ tpl, com, lock }: StageState): void {
    const { rwd, reqCP, btnChlg, floor, desc, imgFirstChlg } = this.parts;
    const plain = (text: string): string => RTTool.cStr(text, TEXT, SIZE);
    desc.html =
      plain("本关需上阵") + RTTool.cStr(tpl.reqCamp, "#3b9063", SIZE) + plain(`位${CardCamp.getName2(tpl.race)}英雄`);
    floor.text = `【第${tpl.order}关】`;
    rwd.array = ItemTool.splitAsItems(com ? tpl.wipeRwd : tpl.rwd);
    reqCP.text = com ? "" : `战力：${tpl.recCp}`;
    btnChlg.label = com ? "扫荡" : "挑战";
    // With four stages cleared, the first four can be swept, the fifth challenged, and the sixth
    // is disabled.
    btnChlg.disabled = !com && lock;
    imgFirstChlg.visible = !com;
  }
}
