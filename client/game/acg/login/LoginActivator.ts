import type { BundleContext } from "#client/vudra/framework/BundleContext";
import type { IBundleActivator } from "#client/vudra/framework/IBundleActivator";
import { create } from "#engine/create";
import { LoginLeader } from "./LoginLeader";

/** Starts the bundle that takes the player from the platform's login into the game. */
export class LoginActivator implements IBundleActivator {
  private _loginLeader?: LoginLeader;

  start(context: BundleContext): void {
    this._loginLeader ??= context.addBundle(create(LoginLeader, context));
  }

  stop(): void {}
}
