import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Scene } from "#engine/scene/Scene";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { DreamPanel } from "./DreamPanel";

/** An item, and the constants that say how often a day it can be used and how many there are. */
interface Potion {
  item: number;
  uses: number;
  potions: number;
}

type PotionUI = Scene & { labName: Label; imgCtn: Container; labDesc: HtmlText };

/** What can be done with one of the dreamland's potions. */
export abstract class PotionPanel<UI extends PotionUI> extends DreamPanel<UI> {
  protected _usedNum = 0;
  /** How many there are more than at the beginning of the day. */
  protected _bonusNum = 0;

  protected abstract readonly potion: Potion;

  protected get item() {
    return QueryTools.readItemTemplate({ dwBaseId: this.potion.item, dwCount: 1 });
  }

  getRestPotNum(): number {
    return QueryTools.getConstant(this.potion.potions) + this._bonusNum - this._usedNum;
  }

  protected updateSupply(used: number, more: number): void {
    this._usedNum = used;
    this._bonusNum = more;
    if (this._ui) this.renderPotion();
  }

  override initPanel(): void {
    super.initPanel();
    const { labName, imgCtn, labDesc } = this._ui;
    labName.text = this.item.baseInfo.name;
    UITools.showItem(imgCtn, this.item);
    labDesc.leading = 3;
    this.renderPotion();
  }

  protected renderPotion(): void {
    const { name, descLight } = this.item.baseInfo;
    const uses = QueryTools.getConstant(this.potion.uses) - this._usedNum;
    const line = (text: string, count: number): string =>
      `<br/>${RTTool.cStr(text, "#87655e")}${RTTool.cStr(count, "#493333")}`;
    this._ui.labDesc.html =
      StrTools.formatHTML(descLight) + line("本轮剩余使用次数：", uses) + line(`${name}剩余：`, this.getRestPotNum());
  }
}
