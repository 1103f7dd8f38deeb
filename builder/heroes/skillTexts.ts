/*
 * Words a skill in Chinese, in full for a level or briefly without numbers. The full text puts
 * lasting attributes first, then the deeds of a cast, which are left out when the skill has no
 * aim.
 */
import { type Aim, type Gift, type Skill, triggers } from "./skills";
import { strengthOf } from "./statuses";
import { mark, scaled, toText } from "./words";

/**
 * Rounded just as in the server's row, so that both show the same number: 120 at level 2 gives
 * 129.6, told as 130%.
 */
const percent = (value: number, level: number): string => mark(`${Math.round(value * strengthOf(level))}%`);

const giftText = ({ status, chance }: Gift): string =>
  `${chance < 100 ? `有${mark(`${chance}%`)}几率` : ""}${status.good ? "使其获得" : "令其"}【${status.name}】`;

/** What a cast does. */
function deedText(skill: Skill, aim: Aim, level: number): string {
  const { damage, heal, shield, drain, blows, status, own, trigger, purges } = skill;
  // who strikes back strikes at the attacker
  const target = trigger === triggers.struck && !aim.own ? "攻击者" : aim.words;
  // Zeros and absent parts are falsy and drop out before the joining; the order here is the order
  // of the sentence.
  const parts = [
    trigger?.words,
    damage && `对${target}造成${percent(damage, level)}攻击的伤害${blows > 1 ? `，分${blows}次命中` : ""}`,
    drain && `将伤害的${mark(`${drain}%`)}化为自身生命`,
    heal && `为${target}恢复${percent(heal, level)}攻击的生命`,
    shield && `${heal ? "并加上" : `为${target}加上`}抵挡${percent(shield, level)}攻击伤害的护盾`,
    purges && (aim.own ? "并驱散减益状态" : "并驱散增益状态"),
    status && giftText(status),
  ];
  const told = parts.filter(Boolean).join("，");
  if (!own) return `${told}。`;
  return told ? `${told}。施展后自身获得【${own.status.name}】。` : `自身获得【${own.status.name}】。`;
}

/** What a skill of this level does, with the numbers that the fight reckons with. */
export function effectText(skill: Skill, level: number): string {
  const lasting = skill.changes.length ? `永久生效：${toText(scaled(skill.changes, strengthOf(level)))}。` : "";
  return lasting + (skill.aim ? deedText(skill, skill.aim, level) : "");
}

const reach = ({ count }: Aim): string => (count === 1 ? "单体" : count === 6 ? "全体" : "群体");

/** The same in a few words. */
export function shortText({ aim, damage, heal, shield, status, changes }: Skill): string {
  // Lasting attributes win: if a skill has them, its deeds aren't named.
  if (changes.length) return changes.map(({ word }) => word).join("、");
  // The caster's own status isn't counted, so a skill with nothing else gets the fallback text.
  const deeds = [damage && "伤害", heal && "治疗", shield && "护盾", status?.status.name].filter(Boolean);
  return aim && deeds.length ? reach(aim) + deeds.join("、") : "自身强化";
}
