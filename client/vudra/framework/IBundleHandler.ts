import type { BundleEvent } from "./BundleEvent";

/** Hears what happens to a bundle. */
export interface IBundleHandler {
  handle(event: BundleEvent): void;
}
