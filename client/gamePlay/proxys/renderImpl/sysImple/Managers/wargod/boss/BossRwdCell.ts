import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { ItemInfo } from "../../item/ItemInfo";
import { IconBox } from "../../Others/runtime/IconBox";

/** A reward of the challenge; what a pursuit brings has no tag. */
export interface BossReward extends ItemInfo {
  /** Each fight brings it, or only a victory. */
  isRwd?: boolean;
  isKillRwd?: boolean;
}

const tags = {
  fight: getFullResUrl("uiACBase", "img_tzjb.png"),
  victory: getFullResUrl("uiACBase", "img_jsjb.png"),
};

/** A reward of the challenge of Chiyou, with a tag that tells what it is for. */
export class BossRwdCell extends IconBox<BossReward, { ctn: Container; type: Picture }> {
  protected override render({ isRwd, isKillRwd }: BossReward): void {
    const { ctn, type } = this.parts;
    this.checkRemove(ctn);
    type.skin = isRwd ? tags.fight : isKillRwd ? tags.victory : "";
  }
}
