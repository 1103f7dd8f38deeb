/*
 * On start, puts a DisplayMaster into the bundles of the context and hands that same context to
 * its constructor; stopping does nothing.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { DisplayMaster } from "./DisplayMaster";

/** Starts the display bundle, before all others. */
export class DisplayActivator implements IBundleActivator {
  start(context: BundleContext): void {
    context.addBundle(create(DisplayMaster, context));
  }

  stop(): void {}
}
