import type { Picture } from "#engine/Picture";
import { showBasePicture } from "../grid/basePicture";

const medals = ["1st.png", "2nd.png", "3rd.png", "4th.png"];

/** Shows the medal of one of the first places; false for a place that has none. */
export function showMedal(picture: Picture, place: number, count = medals.length): boolean {
  const medal = place <= count ? medals[place - 1] : undefined;
  showBasePicture(picture, medal ?? "");
  return medal !== undefined;
}
