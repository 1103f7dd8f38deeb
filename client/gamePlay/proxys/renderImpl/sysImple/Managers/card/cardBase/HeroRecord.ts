import type { HeroSupport } from "../../obs/DisInfoCus";

/** What is known of a hero whom somebody shows: another player's, or one for hire. */
export interface DisplayRecord extends Partial<Omit<netData.pbDisPlayFormationSingle, "equips">>, Partial<HeroSupport> {
  equips?: readonly object[];
  /** The combat power that his player told. */
  hireScoreVal?: number;
}

/**
 * What a hero is made of: the server's record of one that the player owns, or as little as a template id. Heroes of others
 * have a display record besides, from which their attributes come.
 */
export interface HeroRecord extends Partial<netData.stSingleCardInfo> {
  /** The level, where there is no `lev`. */
  cardlev?: number;
  disInfo?: DisplayRecord;
  /** 1 for one who has his level of the crystal. */
  iscrystalslothero?: number;
  /** The hero defends a territory; its line-up screen marks him. */
  fighting?: boolean;
}
