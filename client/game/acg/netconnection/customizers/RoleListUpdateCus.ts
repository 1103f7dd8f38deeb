import type { ICmdCustomizer } from "../business/ICmdCustomizer";
import { LoginRetCus, type RoleSummary } from "./LoginRetCus";

/** The account's roles after a change. */
export interface RoleListUpdate {
  dwSelectedIndex: number;
  arRoles: RoleSummary[];
}

/** Gives "1.13" the shape that the login road reads. */
export class RoleListUpdateCus implements ICmdCustomizer {
  customizeBody({ nCurrSelPlayer, players }: netData.stUpdateUserList): RoleListUpdate {
    return {
      dwSelectedIndex: nCurrSelPlayer,
      arRoles: players.map(player => LoginRetCus.customizeSelectRole(player)),
    };
  }
}
