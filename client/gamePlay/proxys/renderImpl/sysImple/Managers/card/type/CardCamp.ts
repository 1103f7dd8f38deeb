import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { camps } from "#client/gamePlay/rules/camps";

/** A column by camp: any camp, the seven camps, then the groups of camps. */
const byCamp =
  (...values: readonly string[]) =>
  (camp: number): string =>
    values[camp + 1] ?? "";

const pictures = (name: string, ...numbers: readonly number[]) => numbers.map(number => `${name}${number}.png`);

const titleOf = byCamp("全系", "火系", "水系", "风系", "雷系", "阴系", "阳系", "混沌");

/** The row of a formation array. */
const arrayRow = (type: number) => QueryTools.getTplList("mydb_zhenfaact_tbl")?.find(row => row.type === type);
const baseUrl = (file: string): string => getFullResUrl("uiACBase", file);

/** The numbers of the camps and of their groups: `CardCamp.FIRE` is 0. */
const Camps = Object.assign(class {}, camps);

/** The camps of heroes, the orders in which screens list them, and their names and pictures. */
export class CardCamp extends Camps {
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

  static readonly getName2 = byCamp("任意", "火", "水", "风", "雷", "阴", "阳", "混沌");

  static getNameTitle(camp: number, inBrackets = true): string {
    return inBrackets ? `[${titleOf(camp)}]` : titleOf(camp);
  }

  /** The bonus that a line-up of the camp has. */
  static readonly getFmtName = byCamp(
    "融会贯通",
    "烽火连天",
    "滴水穿石",
    "风起云涌",
    "雷霆万钧",
    "万劫不朽",
    "光芒万丈",
    "吞噬天地",
  );

  // ---- pictures of the base atlas

  static readonly getFlagRes = byCamp("", ...pictures("img_job", 0, 1, 2, 3, 5, 4, 9, 6, 8, 7));

  /** The flag on icon cells. */
  static readonly getGridFlagRes = byCamp(...pictures("head_job", 5, 0, 1, 2, 3, 5, 4, 9, 6, 7, 8));

  /** The plate under a flag. */
  static readonly getCampFlag = byCamp("", ...pictures("di_job", 0, 1, 2, 3, 5, 4, 6));

  static readonly getBgRes = byCamp(
    "bg_yin.jpg",
    "bg_huo.jpg",
    "bg_shui.jpg",
    "bg_feng.jpg",
    "bg_lei.jpg",
    "bg_yin.jpg",
    "bg_yang.jpg",
    "bg_hundun.jpg",
    "bg_yinyang.jpg",
    "bg_sixiang.png",
  );

  static getResByStar(star: number): string {
    if (star <= 5) return "img_star.png";
    if (star <= 10) return "img_star1.png";
    return star <= 15 ? "img_star2.png" : "img_moon.png";
  }

  /** The buff of ascended heroes; groups of camps have none. */
  static getRisingBuffID(camp: number): number {
    return camp >= 0 && camp < CardCamp.CAMP_NUM ? 700_000 + 10_000 * camp : 0;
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
