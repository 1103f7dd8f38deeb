import type { ModelArray } from "#client/game/acg/logic/world";

/** What a creature is and looks like. Battles fill in the template and the models; the server sends all of it. */
export interface CretFeature {
  /** The id of its template. */
  dwCretTypeId?: number;
  /** Its kind, one of `CretType`. */
  btCretType?: number;
  /** The permanent id of a player. */
  i64OnlyId?: number;
  /** The player's own main role. */
  bMainRole?: boolean;
  dwLevel?: number;
  dwCurHP?: number;
  dwMaxHP?: number;
  dwCurMP?: number;
  dwMaxMP?: number;
  dwMoveSpeed?: number;
  btVipLev?: number;
  nTitleID?: number;
  dwGuildId?: number;
  szGuildName?: string;
  /** The temporary id of its owner. */
  dwMasterTmpID?: number;
  /** The privilege card. */
  nCardLev?: number;
  /** The portrait's id. */
  head?: number;
  /** The body's model. */
  model?: number;
  Feature: { sex?: number; job?: number; arModels?: ModelArray };
}

/** A role always has a portrait and a VIP level. */
export type RoleFeature = CretFeature & { head: number; btVipLev: number };
