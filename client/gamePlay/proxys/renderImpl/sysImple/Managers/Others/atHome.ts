import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { inSeconds } from "#client/game/resource/format/times";
import { storage } from "#engine/host/storage";
import { pointer } from "#engine/Pointer";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { dayKey } from "./dayKey";

/** What wants to open by itself, by names that hold for a day; the oldest first. */
const waiting = new Map<string, () => unknown>();
/** A good moment is looked for this often. */
const PERIOD = 2000;
/** Whoever has been told something is left in peace for so many seconds. */
const PEACE = 5 * inSeconds.minute;
/** The name under which the device keeps until when. */
const PEACE_END = "peaceEnd";

/** The player is in the town and does nothing else: nothing asks him, and no finger is on its way. */
const isAtRest = (): boolean =>
  Boolean(SysRef.actEntranceManager?.isOpen) &&
  !SysRef.guideManager?.curGuide &&
  !UIStage.getInstance().hasFloatUI() &&
  ![ACGRender.myTips, ACGRender.myAlert].some(layer => UIStage.getInstance().hasWindow(layer)) &&
  !pointer.isBusy;

function look(): void {
  if (isAtRest() && world.data.srvSysSec >= Number(storage.get(dayKey(PEACE_END)) ?? 0))
    SysRef.funEntranceManager.offerNews();
  else offerAtHome();
}

/** Something wants to open by itself: the bar asks what, as soon as the player rests at home. */
export function offerAtHome(): void {
  if (!timer.has(waiting, look)) timer.once(PERIOD, waiting, look);
}

/** Something has opened by itself; the next waits. */
export function keepPeace(): void {
  storage.set(dayKey(PEACE_END), world.data.srvSysSec + PEACE);
}

/** Opens some news by itself when the player rests at home; once a day by its name. Newer ones of a name replace it. */
export function tellAtHome(name: string, open: () => unknown): void {
  if (storage.get(dayKey(name))) return;
  waiting.set(name, open);
  offerAtHome();
}

/** Opens the oldest news that still matter, and says whether there were any. What opens nothing gives false. */
export function openNews(): boolean {
  for (const [name, open] of waiting) {
    waiting.delete(name);
    if (open() === false) continue;
    storage.set(dayKey(name), true);
    return true;
  }
  return false;
}
