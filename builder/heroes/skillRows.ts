/*
 * Turns a skill at one level into two table rows, one for the client and one for the server. For
 * the client's row, weapon style, aim and kind select a motion, and the timing of that motion
 * decides when missiles, blasts and damage start. Whether the skill does damage then picks effects
 * and sounds. Both rows scale their numbers by strengthOf, so a level means the same in each.
 */
import type { Look } from "../art/heroes/Look";
import { campPictures } from "../art/icons/subjects";
import { bodyMiddle, fightEffect } from "../models/effects/numbered";
import { fightingActs, strikeTime } from "../models/figures/fights";
import { holdOf, type Style } from "../models/figures/weapons";
import type { Family } from "./families";
import { kinds, type Skill, type SkillKind } from "./skills";
import { effectText, shortText } from "./skillTexts";
import { strengthOf } from "./statuses";
import type { Cells } from "./tableText";
import { camps, jobs, powers, scaled, toCell } from "./words";

/** What a fighter of each style does for a skill: against one, against several, and for friends. */
const blows = { basic: "attack", side: "attack2", main: "skill", passive: "attack1_1" } as const;
const spells = { basic: "attack", side: "cast1", main: "cast2", passive: "attack1_1" } as const;
/**
 * Used for every weapon style when the aim is the caster's own side. It has no basic entry, so a
 * basic skill aimed at friends would have no motion.
 */
const helps = { side: "cast3", main: "cast4", passive: "cast1", realm: "cast4" } as const;

/**
 * Undefined when the skill has no aim or its kind isn't in the chosen table, as with an art;
 * timing then returns zeros.
 */
const motionOf = ({ kind, aim }: Skill, style: Style): string | undefined => {
  const motions: Partial<Record<SkillKind, string>> = aim?.own ? helps : style === "cast" ? spells : blows;
  return aim && motions[kind];
};

const sounds: Readonly<Record<Style, string>> = {
  slash: "hit_blade.mp3",
  thrust: "hit_blade.mp3",
  shoot: "hit_arrow.mp3",
  cast: "hit_magic.mp3",
};

const flightTime = 320;
const betweenBlows = 140;
/**
 * The damage of a cast in ten-thousandths; the shares of its blows have to add up to this.
 */
const whole = 10_000;
const layers = { underFighters: 0, behindModel: 1, onModel: 2, aboveAll: 3 } as const;

const placed = (effect: number, layer: keyof typeof layers): string => `${effect}_0_${bodyMiddle}_${layers[layer]}`;

/** How a skill is played: its motion, and when and in how many parts the damage falls. */
function timing(skill: Skill, style: Style, isRange: boolean) {
  const { aim, blows, damage } = skill;
  const motion = motionOf(skill, style);
  if (!motion) return { motion: 0, strike: 0, flies: false, delays: 0, shares: 0 };
  // The motion's name must be a key of this style's acts, since the duration is read from the
  // result without a check.
  const act = fightingActs[style][motion];
  const share = Math.floor(whole / blows);
  // Blow 0 takes what rounding down leaves over, and the reversal puts it last: three blows give
  // 3333, 3333 and 3334, with delays of 0, 140 and 140.
  const shares = Array.from({ length: blows }, (_, blow) => (blow ? share : whole - share * (blows - 1))).reverse();
  return {
    motion,
    /** From the end of the motion back to the blow. */
    strike: strikeTime(act) - act.duration,
    flies: isRange && damage > 0 && aim?.area === 0,
    delays: shares.map((_, blow) => (blow ? betweenBlows : 0)).join("|"),
    shares: blows > 1 ? shares.join("|") : "0",
  };
}

/**
 * A status takes the level of the skill that gives it: status 7 from a skill of level 3 becomes
 * 7_3.
 */
const giftCell = (gift: Skill["status"], level: number): string => (gift ? `${gift.status.id}_${level}` : "0");

/** Who a skill belongs to, as far as it matters for what it looks like. */
export type Wielder = Pick<Family, "look" | "campWord" | "job" | "last">;

/** How the client shows and tells a skill of a level. */
export function skillRow({ look, campWord, job, last }: Wielder, skill: Skill, level: number): Cells {
  // Here own is the status that the caster gets, unlike aim.own, which says that the skill is for
  // the caster's side.
  const { kind, aim, damage, status, own } = skill;
  const { style } = holdOf(look as Look);
  const power = powers[campWord];
  // Skills for the own side count as ranged whatever the weapon. This has to be known before
  // timing, which lets a missile fly only for ranged skills with damage and area 0.
  const isRange = aim?.own || job >= jobs.法师 || style === "shoot" || style === "cast";
  // With a missile, strike delays its launch and the settling delay is 0; without one, strike
  // delays the settling itself.
  const { motion, strike, flies, delays, shares } = timing(skill, style, isRange);
  const text = effectText(skill, level);
  const isMain = kind === "main" || kind === "realm";
  const isArea = (aim?.area ?? 0) > 0;
  // Basic attacks and skills without an aim get no banner, cast effect or cast sound.
  const hasName = aim !== undefined && kind !== "basic";
  const banner = hasName ? `word${skill.id}.png` : 0;
  const castEffect = !hasName ? 0 : placed(fightEffect(power, "cast", isMain), "behindModel");
  // Matters only for skills without damage; the shield wins where a skill also heals.
  const help = skill.shield ? "shield" : "heal";
  return {
    技能id: skill.id,
    技能名称: skill.name,
    技能释放飘字: banner,
    技能图标: skill.icon
      ? `skill_${skill.icon}_${campPictures[camps[campWord]]}_${skill.id}.png`
      : `skill${skill.id}.png`,
    技能等级: level,
    基础类型: kinds[kind].type,
    类型描述: kinds[kind].name,
    触发类技能: Number(skill.trigger !== undefined),
    触发类型: skill.trigger?.code ?? 0,
    目标数目: aim?.count ?? 0,
    技能效果: text,
    技能说明: skill.note,
    技能效果概述: shortText(skill),
    激活条件: kinds[kind].rank ? `英雄进阶至${kinds[kind].rank}阶后解锁` : 0,
    优先级: kinds[kind].priority,
    属性: toCell(scaled(skill.changes, strengthOf(level))),
    施法动作: motion,
    施法特效: castEffect,
    敌对方释放特效: 0,
    飞行特效: flies ? `${fightEffect(power, "missile")}_0_0` : 0,
    飞行结束偏移长度: 20,
    飞行特效延迟: flies ? strike : 0,
    飞行速度: flightTime,
    被击特效: aim ? placed(fightEffect(power, damage ? "hit" : help, isMain && !isArea), "onModel") : 0,
    被击特效类型: 1,
    爆炸特效: isArea && damage ? placed(fightEffect(power, "blast", aim?.count === 6), "aboveAll") : 0,
    爆炸特效类型: 1,
    爆炸延时: isArea ? strike : 0,
    爆炸震屏: 0,
    爆炸音效: isArea && damage ? "hit_blast.mp3" : 0,
    增益技能: Number(aim?.own ?? false),
    多段伤害: 0,
    伤害多段拆分: shares,
    伤害延时: delays,
    结算延时: flies ? 0 : strike,
    技能名称图片: banner,
    特殊效果: Number(skill.purges ?? false),
    等级需求: 0,
    转生等级需求: 0,
    是否远程: Number(isRange),
    攻击范围类型: aim?.area ?? 0,
    爆炸数与目标数一致: 0,
    施法偏移: 0,
    释放音效: hasName ? `cast_${power}.mp3` : 0,
    技能释放喊话: 0,
    伤害音效: !aim ? 0 : damage ? sounds[style] : "heal.mp3",
    施法特效类型: 1,
    飞行特效类型: 1,
    附加状态: giftCell(status, level),
    额外给自己添加状态: giftCell(own, level),
    只播放一次释放动作和特效: 0,
    多段结算延时: 0,
    多段阶段被击特效: 0,
    释放特效翻转: 0,
    是否震屏: isMain && damage ? "90_8_240_0" : 0,
    额外战力: kind === "art" ? 150 * level : 0,
    对本方释放: Number(aim?.own ?? false),
    公式类型: damage || !aim ? 0 : skill.heal ? 1 : 2,
    对象条件: aim?.pick ?? 0,
    多段攻击死亡转移: 0,
    技能品质: last > 5 ? 3 : 1,
    技能结束偏移时间: 0,
    初始CD: skill.firstWait,
    技能CD: skill.wait,
    位移方式: 0,
    位移动作: 0,
    位移特效: 0,
    动作位移延迟: 0,
    是否击倒: Number(status?.status.name === "击倒"),
    是否遮罩: Number(isMain),
    神器技能释放表现: 0,
    状态效果:
      [status, own]
        .map(gift => giftCell(gift, level))
        .filter(cell => cell !== "0")
        .join("|") || 0,
    升级条件: 0,
    伤害类型: Number(job >= jobs.法师),
    加法修正值: 0,
  };
}

/** What a skill of a level does; only the server reads it. Passive skills have their attributes in the client's row. */
export function skillStrengthRow({ id, kind, damage, heal, shield, drain, status, own }: Skill, level: number): Cells {
  // A damage of 150 at level 3 becomes 150 × 1.16 = 174. Chances, drain and energy don't grow with
  // the level.
  const grown = (value: number): number => Math.round(value * strengthOf(level));
  return {
    技能id: id,
    技能等级: level,
    伤害: grown(damage),
    治疗: grown(heal),
    护盾: grown(shield),
    状态几率: status?.chance ?? 0,
    自身状态几率: own?.chance ?? 0,
    吸血: drain,
    能量: kinds[kind].energy,
  };
}
