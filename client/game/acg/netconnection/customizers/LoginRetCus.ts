import type { ICmdCustomizer } from "../business/ICmdCustomizer";

/** How many pieces of equipment change a role's looks. */
const MODELS = 6;

/** One role of the account. */
export interface RoleSummary {
  szName: string;
  dwLevel: number;
  dwMapID: number;
  dwSex: number;
  /** Always six places; those without a model are empty. */
  arModels: (number | undefined)[];
  i64OnlyID: number;
  dwDeleted: number;
  dwDeleteT: number;
  dwLastLoginT: number;
  /** Seconds until a deleted role is gone for good. */
  dwRestT4RealDel: number;
  /** The server on which the role was created, whatever it was merged with. */
  nOrigSvrID: number;
}

/** The answer to a login. */
export interface LoginRet {
  /** 0 for success; failures may be negative. */
  dwRet: number;
  dwAimSvrID: number;
  svrID: number;
  arRoles: RoleSummary[];
}

/** Gives "1.3" the shape that the login road reads. */
export class LoginRetCus implements ICmdCustomizer {
  static customizeSelectRole(player: netData.stSelectPlayerInfo): RoleSummary {
    return {
      szName: player.szName,
      dwLevel: player.nLevel,
      dwMapID: player.dwmapid,
      dwSex: player.sex,
      arModels: Array.from({ length: MODELS }, (_, i) => player.equipPart[i]),
      i64OnlyID: player.dwUserOnlyId,
      dwDeleted: player.btisdel,
      dwDeleteT: player.posdeltime,
      dwLastLoginT: player.lastlogintime,
      dwRestT4RealDel: player.remaindeltime,
      nOrigSvrID: player.oldzoneid,
    };
  }

  customizeBody({ nErrorCode, loginsvr_id_type, Zoneid, players }: netData.stUserLoginRet): LoginRet {
    return {
      // the message has no sign
      dwRet: nErrorCode | 0,
      dwAimSvrID: loginsvr_id_type,
      svrID: Zoneid,
      arRoles: players.map(player => LoginRetCus.customizeSelectRole(player)),
    };
  }
}
