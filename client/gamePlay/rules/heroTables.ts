// The columns of the hero tables that both sides reckon with. The client's row classes are made of them, and the server
// reads its tables by them, so that the rules in this folder get the same rows on both sides.
import { amounts, int, pairs, type RowFrom, shortName, text, texts } from "#client/game/resource/format/columns";

/** A hero at one of his stars. */
export const heroForm = {
  id: int("英雄ID"),
  /** The family: the same for every star of a hero. */
  sign: int("英雄标识"),
  rare: int("超稀有"),
  name: shortName("英雄名称"),
  icon: text("头像"),
  sceneModel: text("战斗模型"),
  uiModel: text("展示模型"),
  sound: text("语音资源"),
  sound2: text("展示音效"),
  quality: int("品质"),
  camp: int("阵营"),
  job: int("职业"),
  jobName: text("定位"),
  star: int("星级"),
  /** So many star-ups lead to this form. */
  starUp: int("升星次数"),
  /** The item that stands for the hero. */
  actID: int("激活道具ID"),
  upPreID: text("升星前置英雄"),
  upCost1: int("升星消耗英雄池1"),
  upCost2: int("升星消耗英雄池2"),
  upCost3: int("升星消耗英雄池3"),
  upCost4: int("升星消耗英雄池4"),
  lowID: int("低星英雄ID"),
  /** "skill_level_rank|...": the rank from which he has the skill. */
  skills: text("挂接技能"),
  showSkills: text("展示技能"),
  /** By how many hundred-thousandths his growth is multiplied. */
  starFixed: text("升星系数"),
  starFactors: pairs("升星系数"),
  skill: texts("推荐绝学", "|"),
  attrs: text("基础属性"),
  attrs2: pairs("基础属性"),
  canBeatDown: int("是否可以被击倒"),
  canEquipJewel: int("可佩带异宝"),
  pic: text("立绘资源"),
  pic2: text("图片资源"),
  title: text("英雄称号"),
  skillPort: text("技能底图资源"),
  /** The stage of his trial. */
  riseIns: int("渡劫关卡"),
  riseRwd: text("渡劫奖励"),
  canBack: int("能否献祭"),
  isFreeRecovery: int("是否免费回退"),
  /** The hero can be had at all. */
  putOut: int("是否投放"),
  conferAttr: text("封神属性"),
  resolveItem: text("拆分获得道具"),
};
export type HeroForm = RowFrom<typeof heroForm>;

/** What the heroes of a family gain with each level. */
export const heroFamily = {
  id: int("英雄标识"),
  attrs: text("成长属性"),
  growth: pairs("成长属性"),
  fujiang: pairs("副将类型"),
};
export type HeroFamily = RowFrom<typeof heroFamily>;

/** A level of heroes, and what it costs to reach it. */
export const heroLevel = {
  id: int("英雄等级"),
  insqua: int("升级所需阶数"),
  star: int("升级所需星级"),
  cost: amounts("升级消耗资源"),
  cost2: pairs("升级消耗资源"),
  /** 1 for a level that star tasks open: it takes a star less. */
  task: int("是否挂接任务"),
  totalCost: text("消耗总计"),
};
export type HeroLevel = RowFrom<typeof heroLevel>;

/** A rank of heroes, and what it costs to reach it. */
export const heroRank = {
  id: int("英雄阶数"),
  level: int("进阶所需等级"),
  star: int("进阶所需星数"),
  costWealth: text("升级消耗阅历"),
  costItem: text("升级消耗进阶丹"),
  totalCostWealth: text("消耗阅历总计"),
  totalCostItem: text("消耗进阶丹总计"),
};
export type HeroRank = RowFrom<typeof heroRank>;

/** How a form becomes the next one. */
export const heroStarUp = {
  id: int("英雄ID"),
  way: int("升星方式"),
  newID: int("升星英雄"),
  /** Heroes by template: "hero_count|...". */
  cost1: text("升星消耗英雄池1"),
  /** Heroes by camp and star: "camp_star_count|...". */
  cost2: text("升星消耗英雄池2"),
  srcCost: text("消耗材料"),
  /** "0", or the star tasks that lead there; each has a bit in the hero's record. */
  task: text("挂接升星任务"),
  lev: int("水晶等级要求"),
};
export type HeroStarUp = RowFrom<typeof heroStarUp>;

export const starTask = {
  id: int("任务ID"),
  selfCnt: int("消耗本体"),
  itemCost1: text("道具目标1"),
  itemCost2: text("道具目标2"),
  /** Items of which the player chooses, and how many it takes in all. */
  itemCost3: text("道具目标3"),
  itemCost3Num: int("道具目标3数量"),
  /** Heroes by template: "hero_count|...". */
  cardCost1: text("英雄目标1"),
  /** Heroes by camp and star: "camp_star_count". */
  cardCost2: text("英雄目标2"),
  rwd1: text("奖励1"),
  rwd2: text("奖励2"),
  attr: text("任务属性"),
  /** So many levels it opens. */
  levMax: text("英雄等级上限"),
  desc: text("升星任务说明"),
  riseSkill: text("仙术技能"),
  riseAttr: text("仙术属性"),
  fixAttr: text("任务固定属性"),
};
export type StarTask = RowFrom<typeof starTask>;

/** An item that stands for any hero of a camp and star. */
export const starCard = {
  id: int("道具id"),
  star: int("星级"),
  camp: int("阵营"),
  name: text("英雄名称"),
};
export type StarCard = RowFrom<typeof starCard>;

/** A level of a skill that heroes learn. */
export const learnedSkill = {
  index: int("索引"),
  id: int("技能ID"),
  quality: int("技能品质"),
  lev: int("技能等级"),
  itemCost: pairs("升级消耗道具"),
  srcCost: texts("重置消耗资源", "_"),
  itemReturn: pairs("重置返还道具"),
  itemRecovery: pairs("回退返还"),
};
export type LearnedSkill = RowFrom<typeof learnedSkill>;

/** What heroes of a star give when they are sacrificed. */
export const sacrifice = {
  id: int("索引"),
  star: int("英雄星级"),
  cost1: text("奖励1"),
  cost2: text("奖励2"),
};
export type Sacrifice = RowFrom<typeof sacrifice>;

/** What a hero of a star gives when he is turned back; chaos heroes have rows of their own. */
export const rollBack = {
  star: int("星数"),
  specialCamp: int("特殊回退"),
  /** Stars and counts of heroes: of his family, of his camp, of any. */
  oneSelfCard: pairs("返还本体英雄"),
  zoneCard: pairs("返还同阵营英雄卡"),
  commonCard: pairs("返还通用英雄卡"),
  recoveryItem: pairs("返还道具"),
  needItem: pairs("消耗道具"),
};
export type RollBack = RowFrom<typeof rollBack>;

/** The same during an activity. */
export const limitedRollBack = {
  star: int("星级"),
  specialCamp: int("特殊回退"),
  /** Stars and counts of cards of the hero's camp. */
  zoneCommonCard: pairs("回退返还同阵营通用卡"),
  recoveryItem: pairs("回退返还道具"),
  needItem: pairs("消耗道具"),
};
export type LimitedRollBack = RowFrom<typeof limitedRollBack>;

/** A purchase of hero cells. */
export const heroCells = {
  id: int("元宝开启次数"),
  grid: int("开启格子"),
  cost: int("元宝消耗"),
};
