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

/** Shows on an entrance when its function opens; tells whether that is open. */
export function showLock(entrance: Container, functionId: number): boolean {
  const isOpen = SysRef.funcopenManager.sysAvailable(functionId);
  setLock(entrance, !isOpen, isOpen ? "" : SysRef.funcopenManager.panelOpenDesc(functionId));
  return isOpen;
}
