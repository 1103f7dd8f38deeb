/*
 * Gives screens the player's values through static getters that look them up in `world` at each
 * call, so an answer is as new as the data behind it. The name comes from the login instead, and
 * the combat power from the `Ability` record kept here. The getters on the role and the wallet
 * expect a player to be there; those after the first divider ask `hasData` and may be called
 * earlier.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import type { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import type { RoleFeature } from "#client/gamePlay/proxys/logicImpl/materias/CretFeature";
import type { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import { isSameName } from "./names";

/** The screens' short ways to the player's data. */
export class MyLogicData {
  /** The main role's last ability record. */
  static Ability: { FightScore: number; Ability?: netData.stAbility | null } = { FightScore: 0 };

  static get data(): Data {
    return world.data;
  }

  static get role(): Role {
    return world.data.mainRole;
  }

  /**
   * Readers use `?.` on it, so a role that has no feature yet gives 0 or an empty text.
   */
  private static get feature(): RoleFeature & { wPKValue?: number } {
    return MyLogicData.role.feature;
  }

  static get name(): string {
    return LoginInfo.loginRole;
  }

  /** Whether a name is the player's own, whichever server writes it. */
  static isMe(name: string | undefined): boolean {
    return isSameName(name, MyLogicData.name);
  }

  static get VipLev(): number {
    return MyLogicData.feature?.btVipLev ?? 0;
  }

  static get sex(): number {
    return MyLogicData.feature?.Feature.sex ?? 0;
  }

  static get guildName(): string {
    return MyLogicData.feature?.szGuildName ?? "";
  }

  static get pkValue(): number {
    return MyLogicData.feature?.wPKValue ?? 0;
  }

  static get MyGold(): number {
    return world.data.wealth.gold;
  }

  /** Ingots, the currency that is bought. */
  static get MyYB(): number {
    return world.data.wealth.yb;
  }

  // ---- 0 before there is a player

  static totalYB(): number {
    return world.hasData ? world.data.wealth.yb : 0;
  }

  static getLevel(): number {
    return world.hasData ? world.data.wealth.level : 0;
  }

  static getLevStr(): string {
    return `${MyLogicData.getLevel()}级`;
  }

  /**
   * Without data, without a map or with a map id of 0 the answer is 0.
   */
  static getMapId(): number {
    return (world.hasData && world.data.map?.dwBaseId) || 0;
  }

  // ---- combat power

  static getCP(): number {
    return MyLogicData.Ability.FightScore;
  }

  static getTotalCP(): number {
    return 0;
  }
}
