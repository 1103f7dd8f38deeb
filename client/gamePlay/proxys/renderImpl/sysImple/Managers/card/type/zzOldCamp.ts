import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

interface Camp {
  name: string;
  title: string;
  /** The bonus that a line-up of the camp has. */
  bonus: string;
  flag: string;
  /** The flag on icon cells. */
  gridFlag: string;
  plate: string;
  background: string;
  /** The buff of ascended heroes. */
  buff: number;
}

const words = (name: string, title: string, bonus: string) => ({ name, title, bonus });
const pictures = (flag: string, gridFlag: string, plate: string, background: string) => ({
  flag,
  gridFlag,
  plate,
  background,
});
const noWords = words("", "", "");

/** By camp, the groups of camps last. */
const camps = new Map<number, Camp>([
  [-1, { ...words("任意", "全系", "融会贯通"), ...pictures("", "head_job5.png", "", "bg_yin.jpg"), buff: 0 }],
  [
    0,
    {
      ...words("火", "火系", "烽火连天"),
      ...pictures("img_job0.png", "head_job0.png", "di_job0.png", "bg_huo.jpg"),
      buff: 700000,
    },
  ],
  [
    1,
    {
      ...words("水", "水系", "滴水穿石"),
      ...pictures("img_job1.png", "head_job1.png", "di_job1.png", "bg_shui.jpg"),
      buff: 710000,
    },
  ],
  [
    2,
    {
      ...words("风", "风系", "风起云涌"),
      ...pictures("img_job2.png", "head_job2.png", "di_job2.png", "bg_feng.jpg"),
      buff: 720000,
    },
  ],
  [
    3,
    {
      ...words("雷", "雷系", "雷霆万钧"),
      ...pictures("img_job3.png", "head_job3.png", "di_job3.png", "bg_lei.jpg"),
      buff: 730000,
    },
  ],
  [
    4,
    {
      ...words("阴", "阴系", "万劫不朽"),
      ...pictures("img_job5.png", "head_job5.png", "di_job5.png", "bg_yin.jpg"),
      buff: 740000,
    },
  ],
  [
    5,
    {
      ...words("阳", "阳系", "光芒万丈"),
      ...pictures("img_job4.png", "head_job4.png", "di_job4.png", "bg_yang.jpg"),
      buff: 750000,
    },
  ],
  [
    6,
    {
      ...words("混沌", "混沌", "吞噬天地"),
      ...pictures("img_job9.png", "head_job9.png", "di_job6.png", "bg_hundun.jpg"),
      buff: 760000,
    },
  ],
  [7, { ...noWords, ...pictures("img_job6.png", "head_job6.png", "", "bg_yinyang.jpg"), buff: 0 }],
  [8, { ...noWords, ...pictures("img_job8.png", "head_job7.png", "", "bg_sixiang.png"), buff: 0 }],
  [9, { ...noWords, ...pictures("img_job7.png", "head_job8.png", "", ""), buff: 0 }],
]);

/** The row of a formation array. */
const arrayRow = (type: number) => QueryTools.getTplList("mydb_zhenfaact_tbl")?.find(row => row.type === type);
const baseUrl = (file: string): string => getFullResUrl("uiACBase", file);

/** The camps of heroes, the orders in which screens list them, and their names and pictures. */
export class CardCamp {
  /** Any camp. */
  static readonly ALL = -1;
  static readonly FIRE = 0;
  static readonly WATER = 1;
  static readonly WIND = 2;
  static readonly RAIDEN = 3;
  static readonly MOON = 4;
  static readonly SUN = 5;
  static readonly CHAOS = 6;
  static readonly NUM = 7;
  static readonly CAMP_NUM = 7;
  // groups
  static readonly YINYANG = 7;
  static readonly NORMAL = 8;
  static readonly ALLCAMP = 9;

  static readonly YINYANGS: readonly number[] = [5, 4];
  static readonly NORMALS: readonly number[] = [1, 0, 2, 3];
  /** On tab bars, behind the tab for all. */
  static readonly campArr: readonly number[] = [1, 0, 2, 3, 5, 4, 6];
  static readonly allCampArr: readonly number[] = [-1, 1, 0, 2, 3, 5, 4, 6];
  /** Which of two tied camps a chaos hero joins. */
  static readonly campSortArr: readonly number[] = [4, 5, 1, 0, 2, 3];
  static readonly specialCamp: readonly number[] = [6];
  /** The places of a line-up as screens list them. */
  static readonly NORMAL_POS: readonly number[] = [4, 1, 3, 0, 5, 2];

  static getName2(camp: number): string {
    return camps.get(camp)?.name ?? "";
  }

  static getNameTitle(camp: number, inBrackets = true): string {
    const title = camps.get(camp)?.title ?? "";
    return inBrackets ? `[${title}]` : title;
  }

  static getFmtName(camp: number): string {
    return camps.get(camp)?.bonus ?? "";
  }

  // ---- pictures of the base atlas

  static getFlagRes(camp: number): string {
    return camps.get(camp)?.flag ?? "";
  }

  /** The flag on icon cells. */
  static getGridFlagRes(camp: number): string {
    return camps.get(camp)?.gridFlag ?? "";
  }

  static getCampFlag(camp: number): string {
    return camps.get(camp)?.plate ?? "";
  }

  static getBgRes(camp: number): string {
    return camps.get(camp)?.background ?? "";
  }

  static getResByStar(star: number): string {
    if (star <= 5) return "img_star.png";
    if (star <= 10) return "img_star1.png";
    return star <= 15 ? "img_star2.png" : "img_moon.png";
  }

  static getRisingBuffID(camp: number): number {
    return camps.get(camp)?.buff ?? 0;
  }

  // ---- formation arrays: the address of a picture, or the name

  static getWordRes(type: number, asName = false): string {
    const row = arrayRow(type);
    return (asName && row?.name) || baseUrl(row?.wordRes ?? "bq_wzf.png");
  }

  static getBigRes(type: number, asName = false): string {
    const row = arrayRow(type);
    return row ? (asName ? row.name : baseUrl(row.bigRes)) : "";
  }

  static getZhenfaRes(type: number, asName = false): string {
    const row = arrayRow(type);
    return row ? (asName ? row.name : baseUrl(row.res)) : "";
  }
}
