/** Where a replay was asked for; it decides what is done with the record, and where the player comes back to. */
export class OperType {
  static readonly STATUS = 0;
  static readonly VIDEO = 1;
  static readonly CHAT = 2;
  static readonly ARENA = 3;
  static readonly KINGROAD = 4;
  static readonly CHLGBOOK = 5;
  static readonly LADDER = 6;
  static readonly CLAN_BATTLE = 7;
  static readonly BOSS = 8;
  static readonly WARGOD_BATTLE = 9;
  static readonly CS_CHAPION = 10;
  static readonly ZHUWANG = 11;
  static readonly TEAM_ARENA = 12;
}
