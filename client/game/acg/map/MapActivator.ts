/*
 * Creates the ACGMap leader at the start of the bundle and adds it to the context. If the property
 * system.debug.bundle names this bundle, the activator also registers itself as the leader's
 * listener.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import type { ILeaderHandler } from "#client/vudra/framework/ILeaderHandler";
import { create } from "#engine/create";
import { ACGMap } from "./ACGMap";

/** Starts the bundle of the world map. */
export class MapActivator implements IBundleActivator, ILeaderHandler {
  start(context: BundleContext): void {
    const leader = context.addBundle(create(ACGMap, context));
    if (context.getProperty("system.debug.bundle") === "game.acg.map") leader.addLeaderListener(this);
  }

  stop(): void {}

  /** A place for a breakpoint. */
  leaderHandle(): void {}
}
