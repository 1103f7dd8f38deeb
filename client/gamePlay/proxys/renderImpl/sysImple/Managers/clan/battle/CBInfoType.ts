/** The screens of the guild war, as the server is asked for them. */
export class CBInfoType {
  static readonly SUMMARY = 1;
  static readonly CLAN_RANK = 2;
  static readonly PLAYER_RANK = 3;
  static readonly BATTLE = 4;
  static readonly FOE_PLAYER = 5;
  /** A bow before a past champion. */
  static readonly LIKE_CLAN = 6;
  static readonly BF_RWD = 7;
  static readonly TOP_LIST = 8;
  static readonly CHLG_RCD = 9;
}
