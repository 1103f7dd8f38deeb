import { create } from "#engine/create";
import { environment } from "./game/acg/environment";
import type { BundleContext } from "./vudra/framework/BundleContext";
import type { IBundleActivator } from "./vudra/framework/IBundleActivator";
import { Leader } from "./vudra/framework/Leader";
import { findClass, registerClass } from "./vudra/tools/classes";

/** Leads a bundle that isn't built yet: it takes no notice, but the bundles that require it can start. */
class UnbuiltLeader extends Leader {
  override initializeLeader(): void {
    this.logger.warn(`not built yet: ${this.getSymbolicName()}`);
    // the last bundle to start begins the loading
    if (this.getTotem() === environment.first) this.send("preLoading", { showStory: false });
  }
}

class UnbuiltActivator implements IBundleActivator {
  start(context: BundleContext): void {
    context.addBundle(create(UnbuiltLeader, context));
  }

  stop(): void {}
}

/** Gives every bundle of the program that has no activator yet one that keeps its place. */
export function fillUnbuilt(): void {
  for (const [bundle, activator] of Object.entries(environment.activators)) {
    const name = `${bundle}.${activator}`;
    if (!findClass(name)) registerClass(name, UnbuiltActivator);
  }
}
