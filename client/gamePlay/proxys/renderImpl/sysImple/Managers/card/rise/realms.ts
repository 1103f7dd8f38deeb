import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { FIRST_REALM } from "../../grid/starRules";

/** The titles of the realms of ascended heroes, and how many layers of one are done: 0 to 9. */
export const realmTitles = [
  ...["img_lingdong.png", "img_shenpo.png", "img_lunhui.png"],
  ...["img_zhizun.png", "img_zhuzhai.png"],
];
export const realmLayers = [
  ...["img_fschu.png", "img_fsyi.png", "img_fser.png", "img_fssan.png", "img_fs4.png"],
  ...["img_fswu.png", "img_fsliu.png", "img_fsqi.png", "img_fsba.png", "img_fsjiu.png"],
];

/** The layers of his realm that a hero has behind him: he has a bit for each. */
export const layersDone = (task: number): number => task.toString(2).replaceAll("0", "").length;

const FIRST_LIGHT = 1077;
/** The effect with which a layer shines, from the second on; the first has the skill of its realm. */
export const lightOf = (layer: number): string => (layer > 1 ? String(FIRST_LIGHT + layer - 2) : "");

const picture = (file = ""): string => file && getFullResUrl("uiAtlasClip", "yingxiong", file);

/** The address of the title that goes with a star, from the thirteenth on. */
export const realmPicture = (star: number): string => picture(realmTitles[star - FIRST_REALM]);
export const layerPicture = (layers: number): string => picture(realmLayers[layers]);
