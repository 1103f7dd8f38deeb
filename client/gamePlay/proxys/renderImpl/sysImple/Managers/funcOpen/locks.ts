import type { Container } from "#engine/Container";
import { guard } from "#engine/report";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";

/** Shows the lock on an entrance with the reason why it is closed, or takes it away. */
export function setLock(entrance: Container, isClosed: boolean, reason = ""): void {
  const lock = entrance.getChildByName("lock");
  if (!lock) return;
  lock.visible = isClosed;
  const label = lock.getChildByName<Label>("desc");
  if (label) label.text = reason;
}

/** Parts of screens that depend on functions, and what shows them as they are. */
const followers = new Map<Container, () => void>();

/** Shows a part now, and again whenever functions open: that happens while the player looks at it, too. */
export function followFunctions(part: Container, show: () => void): void {
  followers.set(part, show);
  show();
}

/** Shows a part of a screen as soon as its function is open. */
export function showWhenOpen(part: Container, functionId: number): void {
  followFunctions(part, () => {
    part.visible = SysRef.funcopenManager?.sysAvailable(functionId) === true;
  });
}

/** Makes an entrance grey until its function opens. */
export function greyUntilOpen(entrance: Container, functionId: number): void {
  followFunctions(entrance, () => {
    entrance.gray = !SysRef.funcopenManager.sysAvailable(functionId);
  });
}

/** Shows on an entrance when its function opens; tells whether it is open. */
export function showLock(entrance: Container, functionId: number): boolean {
  const isOpen = (): boolean => SysRef.funcopenManager.sysAvailable(functionId);
  followFunctions(entrance, () => {
    setLock(entrance, !isOpen(), isOpen() ? "" : SysRef.funcopenManager.panelOpenDesc(functionId));
  });
  return isOpen();
}

/** Something has opened. */
export function showOpened(): void {
  for (const [part, show] of followers)
    if (part.destroyed) followers.delete(part);
    else guard(part, show);
}
