import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

export interface SignInDay {
  /** Its number; after a week the days begin with the first again. */
  readonly number: number;
  readonly rewards: readonly KnownItem[];
  readonly canGet: boolean;
  readonly hasGet: boolean;
  /** Whether the player has looked at a day, which doesn't call him any more then. */
  isSeen(day: number): boolean;
}

interface Parts {
  ctn: Container;
  icon: EditorImg;
  day: Image;
  tip: Container;
  gotted: Container;
}

const WEEK = 7;

/** A day with the first of its rewards. */
export class HefuSignInBox extends ListCell<SignInDay, Parts> {
  protected override render({ number, rewards, canGet, hasGet, isSeen }: SignInDay): void {
    const { ctn, icon, day, tip, gotted } = this.parts;
    icon.resID = `${rewards[0].baseInfo.icon}.png`;
    day.skin = getFullResUrl("uiAtlasClip", "huodong", `img_day${number % WEEK || WEEK}_1.png`);
    tip.visible = canGet && !hasGet && !isSeen(number);
    gotted.visible = hasGet;
    ctn.gray = icon.gray = hasGet;
  }
}
