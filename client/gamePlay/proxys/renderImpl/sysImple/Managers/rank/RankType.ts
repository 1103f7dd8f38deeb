import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { SysRef } from "#sys/SysRef";
import type { RankRow } from "./RankRow";

/** What is known of a kind of ranking. */
interface Ranking {
  name?: string;
  /** The caption of the column of values. */
  heading?: string;
  /** The kind of its milestones. */
  milestones?: number;
  /** The value of a place; the ranked number as it is when nothing else is said. */
  worth?: (row: RankRow) => string;
  /** The player's own value, for those who aren't listed. */
  myValue?: () => string;
}

const medals = ["1st.png", "2nd.png", "3rd.png"];
const medalOf = (place: number): string | undefined => medals[place - 1];

const ranked = ({ dwValue = 0 }: RankRow): string => String(dwValue);
const short = (amount = 0): string => StrTools.getCurrencyStr(amount);
const ofElement = (milestones: number): Ranking => ({ milestones });
const ofEvent = (heading: string): Ranking => ({ heading });
/** The kind is named like what it ranks. */
const ofTotal = (name: string): Ranking => ({ name, myValue: () => name });

/** The kinds of rankings, and what their screens say. */
export class RankType {
  static readonly CP = 1;
  static readonly LEVEL = 2;
  static readonly RECHARGE = 3;
  static readonly ENDLESS = 4;
  static readonly FOOD_RIFT = 5;
  static readonly STAGE = 6;
  // each player's best hero of an element
  static readonly FIRE = 7;
  static readonly WATER = 8;
  static readonly WIND = 9;
  static readonly THUNDER = 10;
  static readonly YIN = 11;
  static readonly YANG = 12;
  // events
  static readonly POING_GOLD = 13;
  static readonly OA_LOOP_ADVENTURE = 14;
  static readonly OA_LOOP_QUICK = 15;
  static readonly OA_LOOP_TAKEAWAY = 16;
  static readonly OA_LOOP_EXPEDITION = 17;
  static readonly OA_TAKEAWAY_REFRESH = 18;
  static readonly OA_RACE = 19;
  static readonly OA_DAILY_INS = 20;
  static readonly OA_DIVINE = 21;
  static readonly RACETOWER = 22;
  static readonly FATE = 22;
  static readonly ROSE = 23;
  static readonly COOK = 23;
  static readonly GLAMOUR = 24;
  // ranking races
  static readonly BS_FATE = 25;
  static readonly BS_GOD_STONE = 26;
  static readonly BS_WISH_RANK = 27;
  static readonly BS_YB_RANK = 28;
  static readonly BS_MOJIN_RANK = 30;
  static readonly BS_QIANKUN_RANK = 31;
  static readonly MIRROR = 32;
  // across servers
  static readonly CSSCORE = 124;
  static readonly CSCLAN = 125;
  static readonly CSLADDER = 126;
  /** The trial tower's milestones. */
  static readonly TOWER = 999;
  static readonly ARENA = 1000;

  /** What a kind is called. */
  static getRankName(kind: number): string {
    return rankings[kind]?.name ?? "";
  }

  /** The value of a place, as its kind writes it. */
  static getValStr(row: RankRow): string {
    return (rankings[row.type]?.worth ?? ranked)(row);
  }

  /** The same; rankings of heroes say what the value is. */
  static getValStr2(row: RankRow): string {
    return toldByUnit.has(row.type) ? RankType.getValStr(row) : `${elements[row.type] ?? ""}单英雄战力${ranked(row)}`;
  }

  /** The player's own value, for those who aren't listed. */
  static getRankValue(kind: number): string {
    return rankings[kind]?.myValue?.() ?? "";
  }

  /** The medals of the first three places; the second set has one for the fourth. */
  static readonly getRankIcon = medalOf;
  static readonly getRankBigIcon = medalOf;
  static getRankIcon2(place: number): string | undefined {
    return place === 4 ? "4th.png" : medalOf(place);
  }
  static getRankBigIcon2(place: number): string | undefined {
    return place === 4 ? "4th1.png" : medalOf(place);
  }

  /** The caption of the column of values. */
  static getRankImgDescByType(kind: number): string | undefined {
    return rankings[kind]?.heading;
  }

  /** The kind of milestones that belongs to a ranking; -1 for none. */
  static getAchTypeByRankType(kind: number): number {
    return rankings[kind]?.milestones ?? -1;
  }
}

/** The element that a ranking of heroes is about. */
const elements: { readonly [kind: number]: string } = {
  [RankType.FIRE]: "火系",
  [RankType.WATER]: "水系",
  [RankType.WIND]: "风系",
  [RankType.THUNDER]: "雷系",
  [RankType.YIN]: "阴系",
  [RankType.YANG]: "阳系",
};

/** Kinds whose values speak for themselves. */
const toldByUnit = new Set([RankType.CP, RankType.LEVEL, RankType.STAGE, RankType.ARENA]);

const rankings: { readonly [kind: number]: Ranking } = {
  [RankType.CP]: {
    name: "战力",
    heading: "img_phzhanli.png",
    milestones: 4,
    worth: ({ dwValue }) => short(dwValue),
    myValue: () => short(MyLogicData.getCP()),
  },
  [RankType.LEVEL]: {
    name: "等级",
    heading: "img_phdj.png",
    milestones: 3,
    worth: row => `${ranked(row)}级`,
    myValue: MyLogicData.getLevStr,
  },
  [RankType.ENDLESS]: { heading: "tx_phcs.png", worth: ({ record = 0 }) => `${record}层` },
  [RankType.STAGE]: {
    name: "冒险",
    heading: "tx_phjd.png",
    milestones: 0,
    worth: row => `${ranked(row)}关`,
    myValue: () => `${SysRef.stageRwdManager?.insInfo?.finishedroundindex ?? 0}关`,
  },
  [RankType.FIRE]: ofElement(6),
  [RankType.WATER]: ofElement(5),
  [RankType.WIND]: ofElement(7),
  [RankType.THUNDER]: ofElement(8),
  [RankType.YIN]: ofElement(9),
  [RankType.YANG]: ofElement(10),
  [RankType.POING_GOLD]: ofEvent("tx_xh1.png"),
  [RankType.OA_LOOP_ADVENTURE]: ofEvent("tx_xh8.png"),
  [RankType.OA_LOOP_QUICK]: ofEvent("tx_xh2.png"),
  [RankType.OA_LOOP_TAKEAWAY]: ofEvent("tx_xh3.png"),
  [RankType.OA_TAKEAWAY_REFRESH]: ofEvent("tx_xh4.png"),
  [RankType.OA_RACE]: ofEvent("tx_xh5.png"),
  [RankType.OA_DAILY_INS]: ofEvent("tx_xh6.png"),
  [RankType.OA_DIVINE]: ofEvent("tx_xh7.png"),
  [RankType.FATE]: ofTotal("运势总战力"),
  [RankType.COOK]: ofTotal("烹饪总战力"),
  [RankType.CSSCORE]: { worth: ({ val1 }) => short(val1) },
  [RankType.TOWER]: { milestones: 2 },
  [RankType.ARENA]: {
    heading: "img_phjf.png",
    milestones: 1,
    worth: ({ racepoint = 0 }) => `${racepoint}积分`,
  },
};
