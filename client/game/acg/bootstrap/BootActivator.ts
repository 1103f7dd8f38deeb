/*
 * Makes the ACGBootstrap leader on start and adds it to the context it was given; stopping leaves
 * everything as it is.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { ACGBootstrap } from "./ACGBootstrap";

/** Starts the bundle of the loading screen. */
export class BootActivator implements IBundleActivator {
  start(context: BundleContext): void {
    context.addBundle(create(ACGBootstrap, context));
  }

  stop(): void {}
}
