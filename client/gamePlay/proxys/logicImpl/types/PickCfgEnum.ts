/** Bits of the player's pick-up settings, asked with `pickEnumSet` of the player data. */
export class PickCfgEnum {
  static readonly WHITE_EQUIP = 1;
  static readonly BLUE_EQUIP = 2;
  static readonly ORANGE_EQUIP = 4;
  static readonly GOLD_EQUIP = 8;
  static readonly GREEN_EQUIP = 16;
  static readonly POTION = 32;
  static readonly GOLD = 64;
  static readonly OTHER_ITEM = 128;
  /** Pick up items at all. */
  static readonly ITEMS = 256;
  static readonly EQUIPS = 512;
  static readonly MATERIAL = 1024;
  static readonly SKILL_BOOK = 2048;
  static readonly EQUIP_FILTER_LEVEL = 16777216;
  static readonly EIGHT_WINE = 268435456;
  static readonly SKILL_DUZHOU = 536870912;
  static readonly EQUIP_FILTER = 0;
  static readonly EQUIP_FILTER_GRADE = 0;

  /** One bit for each of the twelve grades of equipment. */
  static readonly EQUIP_GRADES = [
    4096, 8192, 16384, 32768, 65536, 131072, 262144, 524288, 1048576, 2097152, 4194304, 8388608,
  ];
  static readonly AUTO_SKILLS = [33554432, 67108864, 134217728];
}
