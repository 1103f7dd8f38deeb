import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import { RankType } from "../../rank/RankType";

/** Shows the medal of a rank on a picture, if there is a picture and a medal; tells whether. */
export function showMedal(picture: Picture | undefined, rank: number): boolean {
  const medal = RankType.getRankIcon(rank);
  if (picture) picture.skin = medal && getFullResUrl("uiACBase", medal);
  return picture !== undefined && medal !== undefined;
}
