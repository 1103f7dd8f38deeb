import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";

/** The key in the device's storage for what holds for this player until the server's day ends. */
export function dayKey(name: string): string {
  const { OnlyId, srvSysSec } = world.data;
  const date = new Date(srvSysSec * 1000);
  const day = [date.getFullYear(), date.getMonth(), date.getDate()];
  return `${[LoginInfo.sid, LoginInfo.qid, OnlyId, ...day].join("")}.${name}`;
}
