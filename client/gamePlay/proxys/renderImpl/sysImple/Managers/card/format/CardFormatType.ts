import { PLACES } from "#client/gamePlay/rules/lineUps";

const DEFENCE = "跨服擂台防守";
const ATTACK = "跨服擂台进攻";

const names = [
  ...["冒险", "竞技场", "冠军赛", "天梯赛"],
  ...[DEFENCE, DEFENCE, DEFENCE, ATTACK, ATTACK, ATTACK],
  ...["跨服段位", "神兽神殿", "渡劫"],
];

/** The line-ups of a player: each kind of battle has its own. */
export class CardFormatType {
  /** The stages; its combat power is the player's. */
  static readonly HUNT = 0;
  static readonly ARENA = 1;
  static readonly CHAPION = 2;
  static readonly LADDER = 3;
  /** Three teams, up to 6. */
  static readonly CSARENA_DEF = 4;
  /** Three teams, up to 9. */
  static readonly CSARENA_ATK = 7;
  static readonly KINGS_ROAD = 10;
  static readonly RACETOWER = 11;
  static readonly RISE = 12;
  static readonly CS_CHAPION = 13;
  static readonly ZHUWANG = 14;
  static readonly TEAM_ARENA = 15;

  /** Places of a line-up. */
  static readonly MAX_NUM = PLACES;

  // line-ups that other messages bring
  static readonly ADV_ENDLESS_PRAC = 1;
  static readonly ADV_HERO_EXPD = 2;
  static readonly ADV_GOD_RIFT = 3;

  // the line-ups of three teams, as "7.20" numbers them
  static readonly MULTI_CS_ARENA_DEF = 0;
  static readonly MULTI_CS_ARENA_ATK = 1;

  /** The places that a trial shows one after the other, of the player and of his enemy. */
  static readonly FMTS: readonly number[] = [4, 1, 3, 0, 5, 2];
  static readonly FMTS2: readonly number[] = [1, 4, 0, 3, 2, 5];

  private static readonly _hideFmt: readonly number[] = [4, 5, 6];

  /** The line-up that the viewer of another player shows. */
  static CURTYPE = 0;

  static getFmtName(type: number): string {
    return names[type] ?? "战斗";
  }

  /** Whether the player can hide it from his opponents. */
  static needHide(type: number): boolean {
    return CardFormatType._hideFmt.includes(type);
  }
}
