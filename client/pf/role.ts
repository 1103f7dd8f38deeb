import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { findClass } from "#client/vudra/tools/classes";

/** Whom a report is about, when it isn't the role that plays. */
export interface OtherRole {
  roleid: number | string;
  rolename: string;
  /** In seconds. */
  rolecreatetime?: number;
}

/** The main role's level; 0 before there is one. */
export const roleLevel = (): number => (world.hasData ? world.data.mainRole.level : 0);

export const vipLevel = (): number => (world.hasData ? MyLogicData.VipLev : 0);

/** What the player has paid so far, in ingots. */
export const paidTotal = (): number => {
  const totals = findClass("gamePlay.proxys.renderImpl.sysImple.Managers.recharge.ReChargeData");
  return (totals as { Total?: number } | undefined)?.Total ?? 0;
};

/** The player's role in the words of the platform's services. */
export const describeRole = (other?: OtherRole) => ({
  openid: LoginInfo.qid,
  serverid: LoginInfo.sid,
  servername: LoginInfo.srvName,
  roleid: other?.roleid ?? LoginInfo.loginOnlyID,
  rolename: other?.rolename ?? LoginInfo.loginRole,
  rolelevel: roleLevel(),
  fightvalue: MyLogicData.getCP(),
  rolecreatetime: other?.rolecreatetime || LoginInfo.loginRoleCT,
});

/** The same record with every value as a text. */
export const asTexts = (record: object): { [field: string]: string } =>
  Object.fromEntries(Object.entries(record).map(([field, value]) => [field, String(value)]));
