import { FightType } from "./FightType";

/** Parts of a filter: everything, a number, or the ends of a range. */
export const ALL = "0";

const ranged =
  (unit: string, onwards: string) =>
  (from: string, to?: string): string =>
    to ? `${from}-${to}${unit}` : `${from}${unit}${onwards}`;

/** What the filters of a kind say, and the picture of the kind. */
const kinds: { readonly [kind: number]: { tell(from: string, to?: string): string; picture?: string } | undefined } = {
  [FightType.HOT]: { tell: () => "" },
  [FightType.ARENA]: { tell: ranged("名", "以后"), picture: "ui/vedio/tx_jjc.png" },
  [FightType.CHAPION]: { tell: stage => VideoOperType.getChapionDesc(Number(stage)), picture: "ui/vedio/tx_gjs.png" },
  [FightType.FIGHT]: { tell: ranged("级", "以上"), picture: "ui/vedio/tx_qc.png" },
  [FightType.LADDER]: { tell: () => "全部", picture: "ui/vedio/tx_tt.png" },
};

/** What is done with a fight. */
export class VideoOperType {
  static readonly REQ_INFO = 0;
  static readonly REQ_REPLAY = 1;
  static readonly REQ_LIKE = 2;
  static readonly REQ_SHARE = 3;
  static readonly REQ_COLLECT = 4;
  static readonly REQ_CANCEL = 5;

  /** What a part of a kind's filter says. */
  static getDesc(kind: number, part: string): string {
    const words = kinds[kind];
    if (!words) return "";
    const [from, to] = part.split("_");
    return part === ALL ? "全部" : words.tell(from, to);
  }

  /** The picture with the name of a kind. */
  static getPicture(kind: number): string | undefined {
    return kinds[kind]?.picture;
  }

  /** A stage of the championship, counted from its end. */
  static getChapionDesc(stage: number): string {
    return ["", "4强赛", "32强赛"][stage] ?? "";
  }
}
