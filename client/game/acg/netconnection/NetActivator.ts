/*
 * Adds a NetConnectLeader to the context at the first start and removes its event listeners at the
 * stop.
 */
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { NetConnectLeader } from "./NetConnectLeader";

const LEADER_LEVEL = 10;

/** Starts the bundle that connects the game with its servers. */
export class NetActivator implements IBundleActivator {
  private _leader?: NetConnectLeader;

  start(context: BundleContext): void {
    // The right side runs only while there is no leader, so a second start adds none.
    this._leader ??= context.addBundle(create(NetConnectLeader, context, LEADER_LEVEL));
  }

  stop(): void {
    this._leader?.removeEventListeners();
  }
}
