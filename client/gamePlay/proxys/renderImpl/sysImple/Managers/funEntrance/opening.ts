import { timer } from "#engine/Timer";
import type { ManagerBase } from "../ManagerBase";

/** The login screen comes first; what lies behind it is made while the player looks at it. */
const LOGIN_FIRST = 1500;

/** Opens a part of the home screen soon, unless somebody hides it by then. */
export function openSoon(manager: ManagerBase): void {
  timer.once(LOGIN_FIRST, manager, manager.hideByCmder, [undefined, false]);
}

/** The player is there already: opens now what was still to come. */
export function openNow(manager: ManagerBase): void {
  if (!timer.has(manager, manager.hideByCmder)) return;
  timer.clear(manager, manager.hideByCmder);
  manager.hideByCmder(undefined, false);
}
