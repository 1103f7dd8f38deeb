import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { followOwned } from "../../Others/followOwned";
import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";
import { ItemTool, type KnownItem } from "../ItemTool";
import { QualityType } from "../QualityType";

/** An item of which some expire soon. */
interface ExpiringItem extends ClickableItem {
  /** When, in seconds of the server's clock. */
  endtick?: number;
  /** How many. */
  num?: number;
}

interface Parts {
  desc?: HtmlText;
  /** How many the player has. */
  num?: Label;
  /** The level that it takes, and its caption. */
  req?: Container;
  reqLev?: Label;
  time?: HtmlText;
}

const LINE = 30;
const GAP = 3;

/** The part of a tip that tells what an item is. It is as high as its texts need. */
export class ItemInfoBox extends IconGridNameCellL<ExpiringItem, Parts> {
  /** Its height in the scene, which it keeps when the texts are short. */
  private _leastHeight?: number;

  protected override prepare(): void {
    followOwned(this, () => this.dataSource && this.showOwned(this.dataSource));
  }

  protected override render(data: ExpiringItem): void {
    const item = (data.baseInfo ? data : QueryTools.readItemTemplate(data)) as KnownItem & ExpiringItem;
    super.render(item);
    this._leastHeight ??= this.height;
    const { ctn, name } = this.parts;
    ctn.mouseEnabled = false;
    // lists cut long names; here the player reads what it is
    if (name) Object.assign(name, { text: item.baseInfo.name, color: QualityType.getColor(item.baseInfo.quality) });
    this.showOwned(item);
    this.showLevel(item.baseInfo.reqLev);
    this.showTexts(item);
  }

  private showOwned({ dwBaseId }: ExpiringItem): void {
    const count = world.data.bag.getItemCountByBaseId(dwBaseId);
    const { num } = this.parts;
    if (num) num.text = count ? `拥有${count}个` : "";
  }

  private showLevel(level: number): void {
    const { req, reqLev } = this.parts;
    if (!req || !reqLev) return;
    req.visible = reqLev.visible = level > 1;
    reqLev.text = level;
    reqLev.color = world.data.wealth.level >= level ? "#15d334" : "#fa5050";
  }

  /** The description, and below it when how many expire. */
  private showTexts({ baseInfo, endtick, num }: KnownItem & ExpiringItem): void {
    const { desc, time } = this.parts;
    if (desc) desc.lineHeight = LINE;
    if (desc) desc.html = StrTools.formatHTML(baseInfo.desc, "#6d4226");
    let bottom = desc ? desc.y + desc.textHeight : 0;
    if (time) time.visible = Boolean(endtick);
    if (time && endtick) {
      time.y = bottom + GAP;
      time.html = num ? expiryText(num, endtick - world.data.srvSysSec) : "";
      bottom = time.y + time.textHeight;
    }
    this.height = Math.max(bottom, this._leastHeight!);
  }
}

function expiryText(count: number, seconds: number): string {
  const left = ItemTool.tellRest(seconds);
  const plain = (text: string): string => RTTool.cStr(text, "#c5c5c5", 24);
  return plain(`注：${count}个物品将于`) + RTTool.cStr(left, "#fa5050", 24) + plain("后过期");
}
