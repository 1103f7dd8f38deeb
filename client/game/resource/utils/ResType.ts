/** The types of resources. A type and an id name a resource; for some types it is one file, the clip, in the id's folder. */
export const ResType = {
  EFFECT: "effect",
  MAP: "map",
  MAP_CFG: "mapCfg",
  AVATAR: "avatar",
  TEMPLATE: "template",
  FONT: "font",
  UI_CFG: "uiCfg",
  UI_ATLAS: "uiAtlas",
  UI_CLIP: "uiClip",
  UI_AC: "uiAtlasClip",
  UI_AC_BASE: "uiACBase",
  UI_CLIP_COMMON: "uiCommon",
  SKILL: "skill",
  ICON: "icon",
  SOUND: "sound",
  BITMAP_FONT: "bitmapFont",
  RES_CFG: "resCfg",
  UTIL: "util",
  JS: "js",
  PREFAB: "prefab",
} as const;

export type ResType = (typeof ResType)[keyof typeof ResType];
