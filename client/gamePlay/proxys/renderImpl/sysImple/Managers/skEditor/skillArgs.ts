/** The rows of a skill by its levels. */
export type SkillLevels = TplRows["mydb_skillinfo_tbl"];
type SkillField = keyof SkillLevels[string];

/** A field that can be tuned: its name, its label, and whether it holds a text. */
export type ArgInfo = readonly [field: SkillField, label: string, isText: boolean];

/** What can be tuned of a skill. */
export const skillArgs: readonly ArgInfo[] = [
  ["flyEndOffLen", "飞行结束偏移长度", false],
  ["flyEffDelay", "飞行特效延迟", false],
  ["flyT", "飞行速度", false],
  ["explodeDelay", "爆炸延时", false],
  ["explodeShake", "爆炸震屏", true],
  ["dotDmgs", "伤害多段拆分", true],
  ["dmgDelay", "伤害延时", true],
  ["retDelay", "结算延时", false],
  ["isRange", "是否远程", false],
  ["aoeType", "攻击范围类型", false],
  ["castPosOffX", "施法偏移", false],
  ["infectionHit", "只播放一次释放动作和特效", false],
  ["infectionDelay", "多段结算延时", true],
  ["shakeScreen", "是否震屏", true],
  ["finishOffT", "技能结束偏移时间", false],
  ["moveDelay", "动作位移延迟", false],
  ["beatDown", "是否击倒", false],
  ["hilightCrets", "是否遮罩", false],
  ["castEff", "施法特效", true],
  ["explodeEff", "爆炸特效", true],
  ["beatEff", "被击特效", true],
  ["explodeSound", "爆炸音效", true],
  ["castSound", "释放音效", true],
  ["beatSound", "伤害音效", true],
];
