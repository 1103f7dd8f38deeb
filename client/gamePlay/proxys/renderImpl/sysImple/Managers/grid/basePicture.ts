import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";

/** A picture of the base atlas, which is there before the first screen; with a size, the picture is stretched to it. */
export function basePicture(file = "", width?: number, height?: number): Image {
  const picture = new Image();
  picture.width = width;
  picture.height = height;
  showBasePicture(picture, file);
  return picture;
}

export function showBasePicture(picture: Picture, file: string): void {
  picture.skin = file && getFullResUrl("uiACBase", file);
}
