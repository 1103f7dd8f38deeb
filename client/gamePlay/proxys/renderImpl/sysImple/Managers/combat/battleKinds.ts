import { MapActType } from "../Others/MapActType";

/** How battles of a kind differ from others. */
interface BattleKind {
  /** What follows their end: the result is asked for, the player leaves, or a message of their own comes. */
  end: "ask" | "leave" | "wait";
  /** The player can give them up, and the server is told each time that he didn't. */
  canGiveUp: boolean;
  /** The screen is laid out anew with each record. */
  isLaidOutAnew: boolean;
  /** Many fight one boss together, and its life is told in percent. */
  sharesBoss: boolean;
  /** Fighters are named with their server; whoever fights there can skip, once he has fought enough. */
  isArena: boolean;
}

const usual: BattleKind = { end: "ask", canGiveUp: false, isLaidOutAnew: false, sharesBoss: false, isArena: false };

/** A new kind of battle has a line here if it isn't like most. */
const kinds: { readonly [mapActType: number]: Partial<BattleKind> | undefined } = {
  [MapActType.ARENA]: { isArena: true },
  [MapActType.LADDER]: { end: "leave" },
  [MapActType.DOMAIN]: { end: "wait" },
  [MapActType.CLAN_BATTLE]: { end: "wait" },
  [MapActType.STORY]: { end: "wait" },
  [MapActType.KINGS_ROAD]: { end: "wait" },
  [MapActType.ENDLESS_PRACTICE]: { canGiveUp: true, isLaidOutAnew: true },
  [MapActType.PRACTICE_TOWER]: { isLaidOutAnew: true },
  [MapActType.CLAN_BOSS]: { sharesBoss: true },
  [MapActType.CS_BOSS]: { end: "wait", sharesBoss: true },
  [MapActType.ZHUWANG]: { end: "wait" },
};

export const battleKind = (mapActType: number): BattleKind => ({ ...usual, ...kinds[mapActType] });
