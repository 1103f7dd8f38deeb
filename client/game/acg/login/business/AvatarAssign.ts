import type { RoleSummary } from "../../netconnection/customizers/LoginRetCus";
import { AvatarLoginVO } from "./vo/AvatarLoginVO";

/** The account's roles, and what the chosen one needs to enter the game server. */
export class AvatarAssign {
  roles: readonly RoleSummary[] = [];
  readonly avatarLoginVO = new AvatarLoginVO();
  curChosenIndex = 0;

  setCanSelectAvatarList(list: readonly RoleSummary[]): void {
    this.roles = list;
  }
}
