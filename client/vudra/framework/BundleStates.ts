/**
 * Names the states a bundle can be in and derives from them the union type that Bundle stores.
 */
export class BundleStates {
  static readonly INSTALLED = "INSTALLED";
  static readonly STARTING = "STARTING";
  static readonly ACTIVE = "ACTIVE";
  static readonly STOPPING = "STOPPING";
  static readonly DEAD = "DEAD";
  static readonly RESOLVED = "RESOLVED";
  static readonly UNINSTALLED = "UNINSTALLED";
}

/**
 * Built from the keys, so each constant above must have its own name as its value; prototype is a
 * key that classes bring along.
 */
export type BundleState = Exclude<keyof typeof BundleStates, "prototype">;
