import type { BundleHeader } from "./BundleHeader";

/** A bundle of the environment, known by its symbolic name. */
export class BundleSymbolic {
  readonly totem: string;
  readonly requireBundles: readonly string[];

  constructor(
    readonly symbolicName: string,
    readonly path: string,
    readonly header: BundleHeader,
  ) {
    this.totem = header.Totem ?? "";
    this.requireBundles = (header.RequireBundles ?? []).filter(name => name !== "");
  }
}
