import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { countDown, fromNow } from "../Others/countDown";
import { ListCell } from "../Others/ListCell";
import { SummonType } from "./SummonType";

/** The pictures of the pools; another one ends in 2 for the pool that is chosen. */
const titles: { readonly [type: number]: string } = {
  [SummonType.ADVANCE]: "sbtn_gjzh",
  [SummonType.BASE]: "sbtn_jczh",
  [SummonType.FRIENDSHIP]: "sbtn_yqzh",
};

/** The title of a pool, as the screen shows the chosen one. */
export const titleOf = (type: number, selected = true): string =>
  getFullResUrl("uiAtlasClip", "zhaohuan", `${titles[type]}${selected ? 2 : 1}.png`);

/** The card of a pool. */
export class SummonBox extends ListCell<{ type: number }, { imgPic: Picture }> {
  private get tip(): Container {
    return this.parts.imgPic.getChildByName("imgTip")!;
  }

  refreshSrc(type: number, selected: boolean): void {
    this.parts.imgPic.skin = titleOf(type, selected);
  }

  refreshTip(on: boolean): void {
    this.tip.visible = on;
  }

  /** The dot comes when so many seconds have passed. */
  refreshTime(seconds: number): void {
    if (seconds > 0)
      countDown(
        this.tip,
        fromNow(seconds),
        () => {},
        () => this.refreshTip(true),
      );
  }
}
