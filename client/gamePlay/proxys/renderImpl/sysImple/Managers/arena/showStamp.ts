import type { Picture } from "#engine/Picture";
import { showBasePicture } from "../grid/basePicture";

/** Stamps a side with its victory or its defeat. */
export const showStamp = (picture: Picture, hasWon: boolean): void =>
  showBasePicture(picture, hasWon ? "img_sheng.png" : "img_bai.png");
