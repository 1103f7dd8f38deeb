/** Bits of one hit's result, as the battle reports it; the damage numbers take their style from them. */
export class BalanceType {
  static readonly DAMAGE = 1;
  static readonly HEAL = 2;
  static readonly MISS = 4;
  static readonly CRIT = 8;
  static readonly DODGE = 16;
  static readonly BUFF = 32;
  static readonly invincible = 64;
  static readonly DEATH_BLOW = 128;
  static readonly DETER = 256;
  static readonly RAGE = 512;
  static readonly POISON = 1024;
  static readonly REFLECT = 2048;
  static readonly BURN = 4096;
  static readonly LIFE_STEAL = 1073741824;

  /** True when both share a bit. */
  static isType(result: number, bits: number): boolean {
    return (result & bits) !== 0;
  }
}
