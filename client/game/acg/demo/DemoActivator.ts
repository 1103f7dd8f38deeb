/*
 * Creates the demo leader with the bundle's context and adds it there when the bundle starts.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { ACGDemo } from "./ACGDemo";

/** Starts the last of the bundles, which begins the game. */
export class DemoActivator implements IBundleActivator {
  context?: BundleContext;

  start(context: BundleContext): void {
    this.context = context;
    context.addBundle(create(ACGDemo, context));
    if (!context.framework.isDebug) return;
    // The names are read after the demo bundle has been added, and only in debug mode.
    const names = context.getBundles().map(bundle => bundle.getSymbolicName());
    context.logger.info(`模块：\n${names.join("\n")}`);
  }

  stop(): void {}
}
