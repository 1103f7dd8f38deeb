import { getFullResUrl } from "#client/game/resource/utils/resUrls";

/** The picture of a letter. */
export const envelopeOf = (isRead: boolean): string =>
  isRead ? getFullResUrl("uiAtlasClip", "youjian", "yidu.png") : getFullResUrl("uiAtlasClip", "youjian", "weidu.png");
