/** The kinds of damage and healing: bits of an effect's mask, and what its number shows. */
export class DmgType {
  static readonly NORMAL = 1;
  static readonly DODGE = 2;
  static readonly CRIT = 4;
  static readonly CRIT_HEAL = 8;
  static readonly BLOCK = 16;
  static readonly LEECH = 32;
  static readonly REFLECT = 64;
  static readonly DICE_GOOD = 128;
  static readonly DICE_BAD = 256;
  /** The damage reaches its unit without a hit. */
  static readonly DIE_AFFECT = 512;
  static readonly RELIVE = 1024;
  static readonly KEEP_ALIVE = 2048;
  /** Done by a status. */
  static readonly BUFF = 1 << 20;
  static readonly ELE = 1 << 21;

  static hasType(mask: number, bit: number): boolean {
    return (mask & bit) !== 0;
  }

  /** Whether somebody was hit, rather than drained or hurt by his own blow. */
  static isDirect(mask: number): boolean {
    return !(mask & (DmgType.LEECH | DmgType.REFLECT | DmgType.BUFF));
  }

  static getReliveType(relive: number): number {
    return [0, DmgType.RELIVE, DmgType.KEEP_ALIVE][relive] ?? 0;
  }
}
