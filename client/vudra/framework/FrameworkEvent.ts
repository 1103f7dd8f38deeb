/*
 * Carries a fixed `type`, which listeners compare to choose their reaction, plus optional details.
 */
import type { Bundle } from "./Bundle";

/** Something that happened to the framework as a whole. */
export class FrameworkEvent {
  /**
   * Sent before BUNDLE_LOADED, so that by then the totems' awaited bundles are listed and queued
   * work is suspended.
   */
  static readonly START = "frameworkStart";
  static readonly BUNDLE_LOADED = "frameworkBundleLoaded";
  static readonly ERROR = "frameworkError";
  static readonly PROGRESS = "frameworkProgress";
  static readonly AUTHENTICATION_ERROR = "authenticationError";

  bundle?: Bundle;
  error?: unknown;
  complete = 0;
  total = 0;

  constructor(readonly type: string) {}
}
