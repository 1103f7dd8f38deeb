import type { Kind } from "#engine/load/Loader";
import type { ResType } from "./ResType";

/** How the resources of a type are addressed and loaded. */
export interface ResKind {
  /** The address; {0} stands for the id and {1} for the clip. */
  url: string;
  /** The framework property that holds the address, where it isn't named like the type. */
  property?: string;
  /** What the loader makes of them. Types without one have no load task. */
  load?: Kind;
  /** 0 to 4, lower first. */
  priority?: number;
  /** Whether files of this kind stay loaded, and somebody counts who uses them. */
  cached?: boolean;
}

export const resKinds: Record<ResType, ResKind> = {
  effect: { url: "effect/{0}/{1}", load: "atlas", priority: 4 },
  map: { url: "map/{0}/{1}", load: "image", priority: 0 },
  mapCfg: { url: "mapCfg/{0}", load: "arraybuffer", priority: 4 },
  avatar: { url: "avatar/{0}/{1}", load: "atlas", priority: 1 },
  template: { url: "template/{0}", load: "arraybuffer", priority: 4 },
  font: { url: "font/{0}", load: "ttf", priority: 4 },
  uiCfg: { url: "uiCfg/{0}", load: "json", priority: 0 },
  uiAtlas: { url: "res/atlas/ui/{0}/{1}", load: "atlas", priority: 0, cached: true },
  uiClip: { url: "ui/{0}/{1}", load: "image", priority: 3, cached: true },
  uiAtlasClip: { url: "ui/{0}/{1}", property: "uiAC", load: "image", priority: 3, cached: true },
  uiACBase: { url: "ui/baseUI/{0}", load: "image", priority: 3, cached: true },
  uiCommon: { url: "ui/common/{0}", load: "image", priority: 3, cached: true },
  skill: { url: "skill/{0}/{1}", load: "atlas", priority: 4 },
  icon: { url: "icon/{0}", load: "image", priority: 0, cached: true },
  sound: { url: "sound/{0}", load: "sound", priority: 0 },
  bitmapFont: { url: "bitmapFont/{0}.fnt" },
  resCfg: { url: "resCfg/{0}", load: "arraybuffer", priority: 4 },
  util: { url: "util/{0}" },
  js: { url: "js/{0}", load: "text", priority: 4 },
  prefab: { url: "prefab/{0}" },
};

/** The name of the framework property that holds a type's address. */
export const urlProperty = (type: string, { property = type }: ResKind): string => `resource.url.${property}`;
