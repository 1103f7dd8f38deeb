import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { storage } from "#engine/host/storage";
import { SysRef } from "#sys/SysRef";
import { dayKey } from "./dayKey";

/** What wants to open by itself, by names that hold for a day; the oldest first. */
const waiting = new Map<string, () => void>();

/** The player is in the town and does nothing else. */
const isIdle = (): boolean =>
  Boolean(SysRef.actEntranceManager?.isOpen) && !SysRef.guideManager?.curGuide && !UIStage.getInstance().hasFloatUI();

/**
 * Opens some news by itself, once a day by its name: at once when the player has nothing else to do, otherwise as soon as he
 * comes home.
 */
export function tellAtHome(name: string, open: () => void): void {
  if (storage.get(dayKey(name))) return;
  waiting.set(name, open);
  if (isIdle()) tellNews();
}

/** Opens the oldest news; the player has come home. */
export function tellNews(): void {
  const [first] = waiting;
  if (!first) return;
  const [name, open] = first;
  waiting.delete(name);
  storage.set(dayKey(name), true);
  open();
}
