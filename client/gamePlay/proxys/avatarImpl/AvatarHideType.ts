/** What the player can hide on the world map. */
export class AvatarHideType {
  static readonly HIDE_DRAMA = 1;
  static readonly HIDE_GUILD_SAME = 2;
  static readonly HIDE_GUILD_OTHER = 3;
  static readonly HIDE_BEAUTY = 4;
  static readonly HIDE_SKILL = 5;
}
