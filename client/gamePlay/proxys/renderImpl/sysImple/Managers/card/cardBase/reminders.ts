import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { storage } from "#engine/host/storage";

/** A reminder that the player sees once a day; `time` is the server's, in milliseconds. */
interface Reminder {
  tip: boolean;
  time: number;
}

const keyOf = (name: string): string => `${LoginInfo.loginOnlyID}-${name}`;
const now = (): number => world.data.srvSysSec * 1000;

/** Keeps whether a reminder shows; false once the player has seen it. */
export function saveLocalTip(name: string, tip: boolean): void {
  storage.setJson(keyOf(name), { tip, time: now() } satisfies Reminder);
}

/** Whether the reminder shows: it comes back the next day. */
export function getLocalTip(name: string): boolean {
  const kept = storage.getJson<Reminder>(keyOf(name));
  if (!kept || kept.tip) return true;
  if (now() < new Date(kept.time).setHours(24, 0, 0, 0)) return false;
  saveLocalTip(name, true);
  return true;
}
