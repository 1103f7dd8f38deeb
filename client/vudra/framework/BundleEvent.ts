/*
 * Holds the message that Bundle.setState builds for a real change of state: the bundle and a type
 * string, in which ACTIVE is told as STARTED and DEAD as STOPPED.
 */
import type { Bundle } from "./Bundle";

/** A bundle's change from one state to another. */
export class BundleEvent {
  static readonly INSTALLED = "INSTALLED";
  static readonly LOADING = "LOADING";
  static readonly RESOLVED = "RESOLVED";
  static readonly STARTED = "STARTED";
  static readonly STARTING = "STARTING";
  static readonly STOPPED = "STOPPED";
  static readonly STOPPING = "STOPPING";
  static readonly UNINSTALLED = "UNINSTALLED";
  static readonly UNRESOLVED = "UNRESOLVED";
  static readonly UPDATED = "UPDATED";

  bytesLoaded = 0;
  bytesTotal = 0;

  constructor(
    readonly type: string,
    readonly bundle: Bundle,
  ) {}
}
