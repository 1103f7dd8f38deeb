import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { type RewardItem, RwdItem } from "../../mail/RwdItem";

const ENOUGH = "#87655e";
const SHORT = "#bc3131";

/** An item that a skill takes: how many the player has, and how many are needed. */
export class SkillLearnCost extends RwdItem {
  protected override readonly showsOwned = true;

  protected override render(item: RewardItem): void {
    super.render(item);
    const { dwBaseId, count = 0 } = item;
    const held = world.data.bag.getItemCountByBaseId(dwBaseId);
    const { labName, labCnt } = this.parts;
    labName!.color = ENOUGH;
    labCnt!.text = `${StrTools.getCurrencyStr(held)}/${count}`;
    labCnt!.color = held < count ? SHORT : ENOUGH;
  }
}
