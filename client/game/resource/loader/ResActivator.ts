/*
 * Points the engine's loader at the resource folder and publishes each type's address as a
 * property of the context. Only then is the leader made, since its `initializeLeader` reads those
 * properties.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { loader } from "#engine/load/Loader";
import { resKinds, urlProperty } from "../utils/resKinds";
import { ResLoader } from "./ResLoader";

/** Starts the resource bundle: where the resources are, and how each type is addressed. */
export class ResActivator implements IBundleActivator {
  private _context?: BundleContext;

  start(context: BundleContext): void {
    // A second start changes nothing and adds no second leader.
    if (this._context) return;
    this._context = context;
    loader.basePath = String(context.getProperty("system.res") ?? "");
    for (const [type, kind] of Object.entries(resKinds)) context.setProperty(urlProperty(type, kind), kind.url);
    context.addBundle(create(ResLoader, context));
  }

  stop(): void {}
}
