/** The four pieces that every hero wears: name and picture by slot. */
const basic = [
  { name: "武器", icon: "wuqi.png" },
  { name: "盔甲", icon: "yifu.png" },
  { name: "靴子", icon: "xiezi.png" },
  { name: "头盔", icon: "toukui.png" },
];

/** The class that everybody belongs to. */
const EVERY_CLASS = 3;

/** The slots of equipment, by the column `index`. */
export class EquipType {
  static readonly WEP = 0;
  static readonly ARMOR = 1;
  static readonly BOOTS = 2;
  static readonly HELM = 3;
  static readonly JEWEL = 4;
  static readonly FAIRY = 5;
  // the divine gear
  static readonly SZ_JJ = 6;
  static readonly SZ_NECK = 7;
  static readonly SZ_HW = 8;
  static readonly SZ_RING = 9;
  // the divine stones
  static readonly RUNE = 66;
  static readonly RUNE2 = 67;

  static readonly TYPE_NUM = 6;
  /** The basic slots as screens list them. */
  static readonly equipEnum: readonly number[] = [0, 1, 3, 2];

  /** Whether something for one class fits the other. */
  static jobEquals(job: number, other: number): boolean {
    return job === other || job === EVERY_CLASS || other === EVERY_CLASS;
  }

  /** The name of a basic slot. */
  static getEquipType(slot: number): string | undefined {
    return basic[slot]?.name;
  }

  static getTypeIcon(slot: number): string {
    return basic[slot]?.icon ?? "";
  }
}
