import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";

/** An item that is given for something. */
export interface RewardItem extends ItemInfo {
  count?: number;
  /** Only the first success brings it. */
  first?: boolean;
  lock?: boolean;
  /** The player has taken it. */
  hasGet?: boolean;
}

interface Parts {
  imgIcon: Container;
  labName?: Label;
  imgBG?: Container;
  labCnt?: Label;
  imgState?: Container;
  lock?: Container;
  act?: Container;
}

/** A reward in a mail or a list: the icon, and the name in the colour of its quality. */
export class RwdItem extends ListCell<RewardItem, Parts> {
  protected override render(item: RewardItem): void {
    const { imgIcon, labName, imgBG, labCnt, imgState } = this.parts;
    const { name, quality } = (item.baseInfo ?? QueryTools.readItemTemplate(item).baseInfo)!;
    UITools.showItem(imgIcon, item);
    if (labName) Object.assign(labName, { text: StrTools.getSimpleName(name), color: QualityType.getColor(quality) });
    if (imgBG) imgBG.visible = item.count !== 1;
    // the icon tells the count
    if (labCnt) labCnt.text = "";
    if (imgState) imgState.visible = Boolean(item.first);
    this.showState(item);
  }

  private showState({ lock: isLocked, hasGet }: RewardItem): void {
    const { imgIcon, lock, act } = this.parts;
    if (!lock) return;
    lock.visible = Boolean(isLocked);
    imgIcon.gray = Boolean(hasGet);
    if (act) act.visible = Boolean(hasGet);
  }
}
