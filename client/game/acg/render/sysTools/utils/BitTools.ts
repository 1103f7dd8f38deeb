/** Bit sets, in which the server tells what is claimed, open or chosen: bit 0, the lowest, stands for the first. */
export class BitTools {
  /** 1 when the bit is set, else 0, so that results can be added up. */
  static getBit(set: number, index: number): number {
    return Math.floor(set / 2 ** index) & 1;
  }

  /** The set with that bit made 0 or 1. */
  static setBit(set: number, index: number, bit: number): number {
    return set + (bit - BitTools.getBit(set, index)) * 2 ** index;
  }

  static isIndexSet(set: number, index: number): boolean {
    return BitTools.getBit(set, index) === 1;
  }

  static isSet(set: number, mask: number): boolean {
    return (set & mask) !== 0;
  }

  /** How many of the 32 lowest bits are set. */
  static getOneNum(set: number): number {
    let count = 0;
    for (let rest = set >>> 0; rest; rest &= rest - 1) count += 1;
    return count;
  }

  /** How many binary digits a number has. */
  static getCount(value: number): number {
    return value ? value.toString(2).length : 0;
  }
}
