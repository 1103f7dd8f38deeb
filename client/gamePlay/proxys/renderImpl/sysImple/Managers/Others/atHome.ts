import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { dayKey } from "./dayKey";

/** What wants to open by itself, by names that hold for a day; the oldest first. */
const waiting = new Map<string, () => void>();
/** While something waits, it is looked for a good moment this often. */
const PERIOD = 2000;

/** The player is in the town and does nothing else. */
export const isAtHome = (): boolean =>
  Boolean(SysRef.actEntranceManager?.isOpen) && !SysRef.guideManager?.curGuide && !UIStage.getInstance().hasFloatUI();

function look(): void {
  if (isAtHome()) SysRef.funEntranceManager.tellNews();
  if (waiting.size) timer.once(PERIOD, waiting, look);
}

/** Opens some news by itself when the player is at home and does nothing else; once a day by its name. */
export function tellAtHome(name: string, open: () => void): void {
  if (storage.get(dayKey(name))) return;
  waiting.set(name, open);
  timer.once(PERIOD, waiting, look);
}

/** Opens the oldest news, if there is any. */
export function openNews(): void {
  const [first] = waiting;
  if (!first) return;
  const [name, open] = first;
  waiting.delete(name);
  storage.set(dayKey(name), true);
  open();
}
