/*
 * Makes the leader of the screens with the context given at the start and adds it to that same
 * context; stopping does nothing.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { ACGRender } from "./ACGRender";

/** Starts the render bundle. */
export class RenderActivator implements IBundleActivator {
  render?: ACGRender;

  start(context: BundleContext): void {
    this.render = create(ACGRender, context);
    context.addBundle(this.render);
  }

  stop(): void {}
}
