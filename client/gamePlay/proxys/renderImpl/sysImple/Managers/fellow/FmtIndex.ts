/*
 * Looks up what belongs to a hero class by its number. The number is a position in one private
 * table, on which the constants, the two screen orders and all the getters rely. An unknown number
 * throws nothing: it gives an empty text, or brown where a colour is asked for. Only the main
 * role's portrait comes from elsewhere, namely from the sex of the player in `world.data`.
 */
import { world } from "#client/game/acg/logic/world";

interface HeroClass {
  name: string;
  color: string;
  portrait: string;
  /** What the class does in a battle. */
  role: string;
  /** Pictures of the name: plain, and for other grounds. */
  nameRes: string;
  nameRes1: string;
  nameRes2: string;
  nameRes3: string;
  cardType: string;
}

/**
 * An entry's position is its class number, so the order here must match the constants of
 * `FmtIndex`: 食客 stands at 3, which is `TANK`. Moving an entry would give its texts and pictures
 * to another class.
 */
const classes: HeroClass[] = [
  {
    name: "厨灵",
    color: "#32bff9",
    portrait: "touxiang_sl.png",
    role: "fashi.png",
    nameRes: "shiling.png",
    nameRes1: "shiling1.png",
    nameRes2: "img_shiling.png",
    nameRes3: "shiling2.png",
    cardType: "tx_shiling.png",
  },
  {
    name: "厨神",
    color: "#fa5050",
    portrait: "touxiang_cs.png",
    role: "zhanshi.png",
    nameRes: "chushen.png",
    nameRes1: "chusheng1.png",
    nameRes2: "img_chushen.png",
    nameRes3: "chushen2.png",
    cardType: "tx_chushen.png",
  },
  {
    name: "",
    color: "#5d3518",
    portrait: "",
    role: "",
    nameRes: "zhujue.png",
    nameRes1: "zhujue1.png",
    nameRes2: "",
    nameRes3: "zhujue2.png",
    cardType: "",
  },
  {
    name: "食客",
    color: "#ffd16d",
    portrait: "touxiang_sk.png",
    role: "tank.png",
    nameRes: "shike.png",
    nameRes1: "shike1.png",
    nameRes2: "img_shike.png",
    nameRes3: "shike2.png",
    cardType: "tx_shike.png",
  },
  {
    name: "厨娘",
    color: "#15d334",
    portrait: "touxiang_cn.png",
    role: "fuzhu.png",
    nameRes: "chuniang.png",
    nameRes1: "chuniang1.png",
    nameRes2: "img_chuniang.png",
    nameRes3: "chuniang2.png",
    cardType: "tx_chuniang.png",
  },
  {
    name: "食神",
    color: "#b46be7",
    portrait: "touxiang_ss.png",
    role: "cike.png",
    nameRes: "shishen.png",
    nameRes1: "shishen1.png",
    nameRes2: "img_shishen.png",
    nameRes3: "shishen2.png",
    cardType: "tx_shishen.png",
  },
];

/** The classes of heroes, the orders in which screens list them, and their names, colours and pictures. */
export class FmtIndex {
  static readonly SOR = 0;
  static readonly WAR = 1;
  static readonly MAIN_ROLE = 2;
  static readonly TANK = 3;
  static readonly PRIEST = 4;
  static readonly SIN = 5;
  /**
   * One more than the highest class number, and so the length of the table; a new class has to
   * raise it.
   */
  static readonly MAX_NUM = 6;

  /** In a line-up, and when heroes are sorted by class. */
  static readonly troopsArr: readonly number[] = [2, 1, 0, 4, 3, 5];
  /** On the tabs of hero lists. */
  static readonly fellowArr: readonly number[] = [1, 0, 4, 3, 5];

  static getPortRes(type: number): string {
    // The main role's entry has no portrait, so it is chosen below. Just that case reads
    // `world.data.mainRole`; for the other classes the player needn't be there yet.
    if (type !== FmtIndex.MAIN_ROLE) return classes[type]?.portrait ?? "";
    return world.data.mainRole.feature.Feature.sex ? "touxiang_m.png" : "touxiang_f.png";
  }

  static getFuncRes(type: number): string {
    return classes[type]?.role ?? "";
  }

  static getNameRes(type: number): string {
    return classes[type]?.nameRes ?? "";
  }
  static toTypeIcon(type: number): string {
    return FmtIndex.getNameRes(type);
  }
  static getNameRes1(type: number): string {
    return classes[type]?.nameRes1 ?? "";
  }
  static getNameRes2(type: number): string {
    return classes[type]?.nameRes2 ?? "";
  }
  static getNameRes3(type: number): string {
    return classes[type]?.nameRes3 ?? "";
  }

  static getCardTypeRes(type: number): string {
    return classes[type]?.cardType ?? "";
  }

  static getNameByType(type: number): string {
    return classes[type]?.name ?? "";
  }

  /**
   * The fallback is the main role's own colour, so an unknown class looks the same as that one.
   */
  static getColor(type: number): string {
    return classes[type]?.color ?? "#5d3518";
  }
}
