/*
 * Describes the program's bundles as plain data: how each is named, and which others must be
 * active before it. The requirements, not the order of the list, decide when a bundle starts:
 * avatar is listed first but waits for bootstrap, which waits for display and resource. The
 * longest chain runs on from avatar through map, render and logic to demo, which requires all the
 * others and so starts last. A circle among the requirements would keep its members waiting for
 * each other.
 */
import type { BundleEntry } from "#client/vudra/framework/BundleHeader";

/**
 * Derives the activator's path from the symbolic name: game.acg.map gives game.acg.map.Activator.
 * The activators table below uses the same symbolic names as keys, so a renamed bundle must change
 * there and in the requirements of the others too.
 */
const bundle = (symbolicName: string, name: string, totem: string, requireBundles: string[]): BundleEntry => ({
  activator: `${symbolicName}.Activator`,
  name,
  symbolicName,
  totem,
  requireBundles,
});

/** The ten bundles of the program. They are installed in this order; each starts once all that it requires are active. */
export const environment = {
  type: "env",
  first: "demo",
  bundles: [
    bundle("game.acg.avatar", "ACG_AVATAR", "avatar", ["game.acg.bootstrap"]),
    bundle("game.acg.bootstrap", "ACG_Bootstrap", "boot", ["game.display.master", "game.resource.loader"]),
    bundle("game.acg.demo", "ACG_DEMO", "demo", [
      "game.acg.avatar",
      "game.acg.bootstrap",
      "game.acg.logic",
      "game.acg.map",
      "game.acg.login",
      "game.acg.netconnection",
      "game.acg.render",
      "game.display.master",
      "game.resource.loader",
    ]),
    bundle("game.acg.logic", "game.acg.logic", "logic", [
      "game.acg.render",
      "game.acg.map",
      "game.acg.bootstrap",
      "game.acg.avatar",
      "game.display.master",
      "game.resource.loader",
      "game.acg.netconnection",
    ]),
    bundle("game.acg.login", "game.acg.login", "login", ["game.acg.netconnection"]),
    bundle("game.acg.map", "ACG_Map", "map", [
      "game.display.master",
      "game.resource.loader",
      "game.acg.bootstrap",
      "game.acg.avatar",
    ]),
    bundle("game.acg.netconnection", "game.acg.netconnection", "netconnection", []),
    bundle("game.acg.render", "render", "Render", [
      "game.acg.avatar",
      "game.acg.bootstrap",
      "game.display.master",
      "game.resource.loader",
      "game.acg.map",
    ]),
    bundle("game.display.master", "Display_Master", "display", []),
    bundle("game.resource.loader", "Resource_Loader", "resource", []),
  ],
  /** The class of each bundle's activator, in the bundle's own package. */
  activators: {
    "game.acg.avatar": "AvatarActivator",
    "game.acg.bootstrap": "BootActivator",
    "game.acg.demo": "DemoActivator",
    "game.acg.logic": "LogicActivator",
    "game.acg.login": "LoginActivator",
    "game.acg.map": "MapActivator",
    "game.acg.netconnection": "NetActivator",
    "game.acg.render": "RenderActivator",
    "game.display.master": "DisplayActivator",
    "game.resource.loader": "ResActivator",
  },
};
