/*
 * Creates the logic leader with the bundle's context and adds it there when the bundle starts;
 * stop itself does nothing.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { LogicLeader } from "./LogicLeader";

/** Starts the bundle that owns the player's state. */
export class LogicActivator implements IBundleActivator {
  context?: BundleContext;

  start(context: BundleContext): void {
    this.context = context;
    context.addBundle(create(LogicLeader, context));
  }

  stop(): void {}
}
