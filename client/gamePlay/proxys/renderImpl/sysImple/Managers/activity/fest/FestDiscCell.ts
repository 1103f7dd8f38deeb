import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { GRAND } from "#client/gamePlay/rules/festival";
import type { Container } from "#engine/Container";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** A slot of the wheel: the tier that belongs there, and the prize once the player has chosen it. */
export interface WheelSlot {
  readonly tier: number;
  readonly prize?: netData.stZixuanLotteryPool;
}

interface Parts {
  ctn: Container;
  /** What stands in an empty slot, and the sign that something is to be put there. */
  imgK: Image;
  imgtip: Container;
  /** The frames of the two upper tiers. */
  imgJianB: Image;
  imgJianS: Image;
}

const SECOND = 2;
/** From this quality on a prize has the brighter frame. */
const FINE = 4;
const frames = { grand: ["img_select4.png", "img_select1.png"], second: ["img_select5.png", "img_select3.png"] };

const picture = (name: string): string => getFullResUrl("uiACBase", name);

export class FestDiscCell extends ListCell<WheelSlot, Parts> {
  protected override render({ tier, prize }: WheelSlot): void {
    const { ctn, imgK, imgtip, imgJianB, imgJianS } = this.parts;
    const [item] = ItemTool.querySrvItems(prize ? [prize] : []);
    ctn.visible = Boolean(prize);
    imgK.visible = imgtip.visible = !prize;
    imgK.skin = picture(tier > SECOND ? "icon.png" : "icon5.png");
    const isFine = Number(!item || item.baseInfo.quality >= FINE);
    imgJianB.visible = tier === GRAND;
    imgJianB.skin = picture(frames.grand[isFine]);
    imgJianS.visible = tier === SECOND;
    imgJianS.skin = picture(frames.second[isFine]);
    this.gray = prize?.exist ?? false;
    if (item) UITools.showItem(ctn, item);
  }
}
