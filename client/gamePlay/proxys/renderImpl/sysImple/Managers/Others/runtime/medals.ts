import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";

const medals = ["1st.png", "2nd.png", "3rd.png"];

/** Shows the medal of a rank on a picture, if there is a picture and a medal; tells whether. */
export function showMedal(picture: Picture | undefined, rank: number): boolean {
  const medal = medals[rank - 1];
  if (picture) picture.skin = medal && getFullResUrl("uiACBase", medal);
  return picture !== undefined && medal !== undefined;
}
