/** Battles that follow each other, and when players should come to them. */
export interface Ladder {
  name: string;
  table: string;
  /** The columns with the number of the battle and with its place on the ladder. */
  battle: string;
  step: string;
  /** The column that tells players how strong they should be. */
  power?: string;
  /** How much stronger than those for whom it was made it asks players to be, where an even fight is often lost. */
  caution?: number;
  /** At which age, in hours, somebody should come to a step; the others lie evenly between them. */
  ages: readonly (readonly [step: number, hours: number])[];
  /** How strong the monsters are, as a part of those who would beat him every other time; nothing where they were set by hand. */
  strength(step: number): number | undefined;
}

const minutes = (count: number): number => count / 60;
const days = (count: number): number => count * 24;

export const adventure: Ladder = {
  name: "adventure",
  table: "mydb_maoxianfuben_tbl",
  battle: "副本编号",
  step: "序号",
  // the guide leads through the first three; later a chapter ends with each dozen
  ages: [
    [3, minutes(2)],
    [12, minutes(15)],
    [24, minutes(30)],
    [26, minutes(60)],
    [33, days(2)],
    [43, days(4.6)],
    [48, days(6.5)],
    [60, days(11)],
    [72, days(15.7)],
    [84, days(21)],
    [96, days(26.3)],
    [108, days(31.5)],
  ],
  // Nobody is held up in the first two chapters, where there is little else to do yet, and whoever follows the guides wins.
  // Then each visit has a boss: the next one is away for some hours. `bosses.ts` makes them strong.
  strength: () => undefined,
};

/** All battles that a player comes to one after the other. What he meets on his first day leads him on, so the fit leaves it. */
export const ladders: readonly Ladder[] = [
  adventure,
  {
    name: "tower",
    table: "mydb_shilianzhitajiangli_tbl",
    battle: "副本编号",
    step: "索引",
    power: "推荐战力",
    caution: 1.12,
    ages: [
      [1, minutes(16)],
      [12, minutes(60)],
      [20, days(1)],
      [42, days(9)],
      [60, days(16)],
      [100, days(27.4)],
    ],
    // later his power grows slowly, and chance decides when a floor falls
    strength: floor => (floor <= 20 ? undefined : (floor % 10 === 0 ? 0.98 : 0.96) + Math.max(0, floor - 60) / 1000),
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
      [8, days(12)],
      [10, days(24)],
    ],
    strength: difficulty => (difficulty <= 3 ? undefined : 0.88),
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
    strength: round => (round <= 9 ? undefined : 0.92),
  },
  {
    name: "endless trial",
    table: "mydb_wujinshilian_tbl",
    battle: "副本id",
    step: "波数",
    ages: [
      [10, days(2)],
      [30, days(6)],
      [60, days(26)],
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
      [1, days(6.4)],
      [20, days(26)],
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
