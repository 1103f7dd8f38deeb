import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Picture } from "#engine/Picture";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";

/** A marked tier, with the next marked ones below and above it. */
export interface TierMark {
  tier: ContestTier;
  lower?: ContestTier;
  higher?: ContestTier;
}

/** The marks of the track, the highest first. */
export function marksOf(tiers: readonly ContestTier[]): TierMark[] {
  const marked = tiers.filter(({ isScroll }) => isScroll).toReversed();
  return marked.map((tier, place) => ({ tier, lower: marked[place + 1], higher: marked[place - 1] }));
}

interface Parts {
  icon: Picture;
  /** The player has reached the level. */
  imgAv: Container;
  /** Half of the way to the mark below, and to the one above. */
  imgUpBg: Container;
  imgUpProg: ProgressBar;
  imgDownBg: Container;
  imgDownProg: ProgressBar;
}

/** A mark on the track that shows how far the player has come. A tap leads to the island of its tier. */
export class ZhuwangPBarCell extends ListCell<TierMark, Parts> {
  protected override prepare(): void {
    this.parts.icon.on("click", this, () => SysRef.zhuwang.listScrollToById(this.dataSource!.tier.rankId));
  }

  protected override render({ tier, lower, higher }: TierMark): void {
    const { icon, imgAv, imgUpBg, imgUpProg, imgDownBg, imgDownProg } = this.parts;
    const { val } = SysRef.zhuwang.Player;
    const isReached = val >= tier.rankPoints;
    icon.skin = getFullResUrl("uiAtlasClip", "zhengba", tier.rankIcon);
    imgAv.visible = isReached;
    imgUpBg.visible = imgUpProg.visible = lower !== undefined;
    imgUpProg.value = Number(isReached);
    imgDownBg.visible = imgDownProg.visible = higher !== undefined;
    if (higher) imgDownProg.value = (val - tier.rankPoints) / ((higher.rankPoints - tier.rankPoints) / 2);
  }
}
