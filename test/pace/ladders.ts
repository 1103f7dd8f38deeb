/** Battles that follow each other, and when players should come to them. */
export interface Ladder {
  name: string;
  table: string;
  /** The columns with the number of the battle and with its place on the ladder. */
  battle: string;
  step: string;
  /** The column that tells players how strong they should be. */
  power?: string;
  /** At which age, in hours, somebody should come to a step; the others lie evenly between them. */
  ages: readonly (readonly [step: number, hours: number])[];
  /** How strong the monsters are, as a part of those who would beat him every other time. */
  strength(step: number): number;
}

const minutes = (count: number): number => count / 60;
const days = (count: number): number => count * 24;

export const adventure: Ladder = {
  name: "adventure",
  table: "mydb_maoxianfuben_tbl",
  battle: "副本编号",
  step: "序号",
  // the guide leads through the first three; later a chapter ends with each of these
  ages: [
    [3, minutes(2)],
    [12, minutes(15)],
    [24, minutes(60)],
    [36, days(2)],
    [48, days(6)],
    [60, days(14)],
  ],
  // The guide leads everybody through the first three, and nobody is held up before there is something else to do. Later
  // the bosses are hard, and the last of a chapter harder; and who comes back every day tries so often that he wins one day
  // against the odds.
  strength(stage) {
    if (stage < 12) return stage < 8 ? 0.45 : stage < 10 ? 0.7 : 0.85;
    const hard = stage % 12 === 0 ? 0.06 : stage % 4 === 0 ? 0.03 : 0;
    return hard + (stage <= 12 ? 0.88 : stage <= 24 ? 0.95 : stage <= 36 ? 1 : stage <= 48 ? 1.07 : 1.1);
  },
};

/** All battles that a player comes to one after the other. */
export const ladders: readonly Ladder[] = [
  adventure,
  {
    name: "tower",
    table: "mydb_shilianzhitajiangli_tbl",
    battle: "副本编号",
    step: "索引",
    power: "推荐战力",
    ages: [
      [1, minutes(16)],
      [12, minutes(60)],
      [20, days(1)],
      [60, days(14)],
    ],
    strength: floor => (floor % 10 === 0 ? 0.95 : 0.9),
  },
  {
    name: "instances",
    table: "mydb_richangfuben_tbl_utf8",
    battle: "副本id",
    step: "副本难度",
    power: "挑战需求战力",
    ages: [
      [1, minutes(50)],
      [3, days(1)],
      [6, days(5)],
      [10, days(13)],
    ],
    strength: () => 0.88,
  },
  {
    name: "challenge book",
    table: "mydb_GuoGuanZhanJiang_tbl",
    battle: "引用副本id",
    step: "序号",
    power: "副本推荐战力",
    // its volumes are open until the third, the seventh and the fifteenth day
    ages: [
      [1, minutes(8)],
      [4, minutes(40)],
      [9, days(2.2)],
      [10, days(3)],
      [18, days(6.2)],
      [19, days(7)],
      [26, days(13)],
    ],
    strength: () => 0.92,
  },
  {
    name: "endless trial",
    table: "mydb_wujinshilian_tbl",
    battle: "副本id",
    step: "波数",
    ages: [
      [10, days(2)],
      [30, days(5)],
      [60, days(14)],
    ],
    strength: () => 0.6,
  },
  {
    name: "camp towers",
    table: "mydb_zhongzuta_tbl",
    battle: "关卡id",
    step: "序号",
    power: "推荐战力",
    ages: [
      [1, days(7)],
      [20, days(14)],
    ],
    strength: () => 0.7,
  },
  {
    name: "peach garden",
    table: "mydb_pantaoyuan_tbl",
    battle: "副本ID",
    step: "索引",
    // five a day
    ages: [
      [1, days(6.4)],
      [100, days(26.4)],
    ],
    strength: peach => [0.96, 0.7, 0.78, 0.84, 0.9][peach % 5],
  },
  {
    name: "gem dungeon",
    table: "mydb_gemFB_tbl",
    battle: "副本id",
    step: "主键",
    power: "推荐战力",
    // three a day; its stars ask for other teams than the strongest
    ages: [
      [1, days(7.4)],
      [60, days(27.4)],
    ],
    strength: stage => (stage % 6 ? 0.72 + 0.02 * ((stage - 1) % 6) : 0.86),
  },
];
