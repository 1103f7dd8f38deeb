import type { BundleContext } from "./BundleContext";

/** Brings a bundle to life: `start` creates its leader and adds it through the context. */
export interface IBundleActivator {
  start(context: BundleContext): void;
  stop(): void;
}
