import type { FrameworkEvent } from "./FrameworkEvent";

/** Hears what happens to the framework. */
export interface IFrameworkHandler {
  frameworkHandle(event: FrameworkEvent): void;
}
