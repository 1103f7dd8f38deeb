import type { Player } from "./Player";
import { RankKind, rank } from "./ranks";
import { record } from "./records";

declare global {
  interface Deeds {
    /** The player has risen by so many levels, to this one. */
    levelUp: { level: number };
    /** So much was spent of a currency, by its number in the wallet, or of an item, by its id. */
    spent: { thing: number };
    /** So much contribution came to the player, which his guild counts. */
    contributed: object;
  }
}

/** The numbers of a player's currencies and values, by the names that the client gives them. */
export const WealthType = {
  CUR_EXP: 1,
  GOLD: 3,
  VAULT_GOLD: 4,
  YB: 5,
  LEVEL: 6,
  HERO_EXP: 7,
  FMT_ACTIVE_STATE: 8,
  FRIEND_POINT: 9,
  HERO_EXPD_POINT: 10,
  JJ_POINTS: 11,
  LADDER_SCORE: 12,
  FELLOW_SPIRIT: 13,
  EXPERIENCE: 15,
  FUND_CHAP: 16,
  FUND_WING: 17,
  FUND_BEAM: 18,
  RUNE_SCORE: 19,
  PREST: 20,
  DOMAIN: 21,
  CARD_SOUL: 22,
  ORDER_ENERGY: 23,
  DAILY_SCORE: 24,
  WAR_SROCE: 25,
  AFK_COIN1: 26,
  AFK_COIN2: 27,
  AFK_COIN3: 28,
  VIDEO_LIKE: 29,
  WISH_POINT: 30,
  VCT_DWR: 31,
  KR_RANK: 32,
  TURNTABLE: 33,
  TIME_ZL_POINT: 34,
  REBORN_TIMES: 35,
  CHARTACH_AWARD_DOT: 36,
  CONTRIBUTE: 37,
  AFK_COIN4: 38,
  GOLDEGG: 39,
  SLBOSS: 44,
  CARD_SCORE: 45,
  CARD_SCORE2: 46,
  TIME_ZL_POINT1: 47,
  WELFARE: 48,
  CS_CHAPION: 49,
  PLAYER_ZL: 50,
  OP_REWARD: 51,
  MATCH_STARS: 52,
  CLAN_GONGXUN: 53,
  CLAN_CTDAYTIMES: 54,
} as const;

/** With what a new player begins. */
const amounts = record(
  "wallet",
  () => ({ [WealthType.LEVEL]: 1, [WealthType.GOLD]: 10_000 }) as Record<number, number>,
);

/** A player's currencies and level. The client learns every change at once. */
export class Wallet {
  constructor(private readonly _player: Player) {}

  get(type: number): number {
    return amounts.seenOf(this._player)[type] ?? 0;
  }

  add(type: number, amount: number): void {
    checkAmount(amount);
    if (type === WealthType.CUR_EXP) this.learn(amount);
    else this.set(type, this.get(type) + amount);
    if (type === WealthType.CONTRIBUTE) this._player.did("contributed", amount);
  }

  /**
   * Takes what something costs, or nothing at all when there is too little. Whoever may give it back says that it is a
   * `pledge`, and reports the deed `spent` himself when it is gone for good.
   */
  spend(type: number, amount: number, pledge = false): boolean {
    checkAmount(amount);
    const left = this.get(type) - amount;
    if (left < 0) return false;
    this.set(type, left);
    if (amount && !pledge) this._player.did("spent", amount, { thing: type });
    return true;
  }

  /** For values that count something else than what was earned and spent. */
  set(type: number, finalValue: number): void {
    const changed = finalValue - this.get(type);
    if (!changed) return;
    amounts.of(this._player)[type] = finalValue;
    this._player.send("2.2", { type, changed, finalValue });
    if (type !== WealthType.LEVEL) return;
    rank(this._player, RankKind.LEVEL, finalValue);
    if (changed > 0) this._player.did("levelUp", changed, { level: finalValue });
  }

  /** What the next level asks for; 0 at the last level. */
  get expOfLevel(): number {
    return this.expAt(this.get(WealthType.LEVEL));
  }

  private expAt(level: number): number {
    const levels = this._player.world.tables.get("mydb_exp_tbl");
    return levels.find(level + 1) ? (levels.find(level)?.number("升级所需经验") ?? 0) : 0;
  }

  /** Every level uses its experience up. Several levels at once are one rise. */
  private learn(amount: number): void {
    let exp = this.get(WealthType.CUR_EXP) + amount;
    let level = this.get(WealthType.LEVEL);
    for (let needed = this.expAt(level); needed > 0 && exp >= needed; needed = this.expAt(level)) {
      exp -= needed;
      level += 1;
    }
    this.set(WealthType.CUR_EXP, exp);
    this.set(WealthType.LEVEL, level);
  }
}

/** A cell that is no number, or a count below 0 from a client, must never become money. */
export function checkAmount(amount: number): void {
  if (!Number.isSafeInteger(amount) || amount < 0) throw new RangeError(`${amount} is no amount`);
}
