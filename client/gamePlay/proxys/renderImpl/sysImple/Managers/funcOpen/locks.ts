import type { Container } from "#engine/Container";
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

/** What shows a lock, and the function behind it: that may open while the player looks at it. */
const locked = new Map<Container, number>();

/** Shows on an entrance when its function opens, also when that happens; tells whether it is open. */
export function showLock(entrance: Container, functionId: number): boolean {
  const isOpen = SysRef.funcopenManager.sysAvailable(functionId);
  if (isOpen) locked.delete(entrance);
  else locked.set(entrance, functionId);
  setLock(entrance, !isOpen, isOpen ? "" : SysRef.funcopenManager.panelOpenDesc(functionId));
  return isOpen;
}

/** Something has opened. */
export function renewLocks(): void {
  for (const [entrance, functionId] of locked)
    if (entrance.destroyed) locked.delete(entrance);
    else showLock(entrance, functionId);
}
