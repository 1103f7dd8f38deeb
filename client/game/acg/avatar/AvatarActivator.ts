import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { ACGAvatar } from "./ACGAvatar";

/** Starts the bundle that draws heroes, monsters and effects. */
export class AvatarActivator implements IBundleActivator {
  start(context: BundleContext): void {
    context.addBundle(create(ACGAvatar, context));
  }

  stop(): void {}
}
