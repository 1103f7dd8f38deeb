// Divine stones: their kinds, what a hero gains by those that he wears, and how they grow.
import { column, int, ints, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { sumAttributes } from "./combatPower";

const WHOLE = 10_000;

/** A value that the last grade can bring. */
export interface Refinement extends Pair {
  /** How near it comes to the best one, as players read it. */
  per: string;
}

const refinements = (heading: string) =>
  column(heading, (cell): Refinement[] =>
    cell === "0"
      ? []
      : cell.split("|").map(entry => {
          const [type, value, , near] = entry.split("_").map(Number);
          return { type, value, per: near === WHOLE ? "Max" : `(${near / 100}%)` };
        }),
  );

/** A kind of stone: each quality and each grade is one. */
export const stoneKind = {
  id: int("符文ID"),
  name: text("符文名称"),
  icon: text("符文图标"),
  score: int("评分"),
  /** The tier, by which re-rolls are counted. */
  lev: int("符文等阶"),
  quality: int("符文品质"),
  srcCost: ints("洗练消耗资源"),
  itemCost: ints("洗练消耗道具"),
  upSrcCost: ints("突破消耗资源"),
  /** "0" for none. */
  upGradeItemCost: text("进阶消耗道具"),
  upGradeSrcCost: ints("进阶消耗资源"),
  attrSrcCost: ints("属性洗练消耗资源"),
  attrItemCost: ints("属性洗练消耗道具"),
  failItems: text("合成失败材料_数量"),
  /** What a stone that grows into this kind gains of each attribute that it has, in ten thousandths. */
  addAttr: pairs("增加固定属性"),
  attr1: text("属性1"),
  attr2: text("属性2"),
  attr3: text("属性3"),
  skill1: text("技能1"),
  skill2: text("技能2"),
  superitem: text("超级重铸道具"),
  superCnt: int("超级洗练次数"),
  dwBaseId: int("道具ID"),
  canInten: int("是否可强化"),
  breakId: int("突破后ID"),
  upGradeId: int("进阶后ID"),
  /** The grade, up to 5. */
  star: int("神石星数"),
  /** The stone's worth as fodder, beside its own experience. */
  exp: int("增加经验"),
  upSkill1: int("技能1是否增加"),
  upSkill2: int("技能2是否增加"),
  broke: int("是否已突破"),
  isExp: int("是否经验神石"),
  refineArr: refinements("仙术属性"),
  magicArr: refinements("元素属性"),
};
export type StoneKind = RowFrom<typeof stoneKind>;

/** A level to which stones are intensified. */
export const stoneLevel = {
  lev: int("强化等级"),
  /** The gain for each attribute that the stone has. */
  attr: pairs("增加属性"),
  /** The experience with which a stone has it. */
  reqExp: int("需要经验"),
};
export type StoneLevel = RowFrom<typeof stoneLevel>;

export const lastGrade = 5;
/** Each grade asks for so many levels more. */
export const levelsForGrade = 10;

/** What can stand in each place for an attribute; a stone has one of each list. */
export const attributePools = ({ attr1, attr2, attr3 }: StoneKind): Pair[][] =>
  [attr1, attr2, attr3].filter(cell => cell !== "0").map(cell => readPairs(cell));

/** The same for its skills, with their levels. */
export const skillPools = ({ skill1, skill2 }: StoneKind): Pair[][] =>
  [skill1, skill2].filter(cell => cell !== "0").map(cell => readPairs(cell));

/** What a stone has now. */
export interface StoneState {
  lev: number;
  attrs: readonly Pair[];
  refine: readonly Pair[];
}

/** What these stones give to a hero. A level counts for the attributes that the stone has by itself. */
export const stoneAttributes = (
  stones: readonly StoneState[],
  levelOf: (level: number) => StoneLevel | undefined,
): Pair[] =>
  sumAttributes(...stones.flatMap(({ lev, attrs, refine }) => [attrs, refine, gainsAt(levelOf(lev), attrs)]));

/** What a level adds to the attributes of a stone. */
export const gainsAt = (level: StoneLevel | undefined, attrs: readonly Pair[]): Pair[] =>
  (level?.attr ?? []).filter(({ type }) => attrs.some(own => own.type === type));

/** The attributes of a stone that grows into a kind. */
export const grownAttributes = (attrs: readonly Pair[], { addAttr }: StoneKind): Pair[] =>
  attrs.map(({ type, value }) => {
    const share = addAttr.reduce((sum, one) => (one.type === type ? sum + one.value : sum), 0);
    return { type, value: Math.floor(value * (1 + share / WHOLE)) };
  });

/** How much essence a roll takes; while the race for stones runs, a tenth less. */
export const essenceFor = (essence: number, isRace: boolean): number => Math.floor(essence * (isRace ? 0.9 : 1));

/** The level that a stone has with so much experience. */
export const stoneLevelWith = (levels: readonly StoneLevel[], experience: number): number =>
  levels.findLast(({ reqExp }) => reqExp <= experience)?.lev ?? 0;
