import { readInts } from "#client/game/resource/format/lists";
import { column, int, rowsBy, shortName, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The id and the level of a status in one cell, "id_level". */
const statusId = (heading: string) => column(heading, cell => readInts(cell)[0] ?? 0);
const statusLevel = (heading: string) => column(heading, cell => readInts(cell)[1] ?? 0);

/** The skills, a row for each level of an id. */
export class SkillTpl extends rowsBy("level", {
  id: int("技能id"),
  name: shortName("技能名称"),
  /** The picture of the name that shows beside the caster. */
  castWord: text("技能释放飘字"),
  resID: text("技能图标"),
  level: int("技能等级"),
  baseType: int("基础类型"),
  typeName: text("类型描述"),
  /** Played inside the action that triggered it. */
  isToggle: int("触发类技能"),
  castPeriod: int("触发类型"),
  targetNum: int("目标数目"),
  effDesc: text("技能效果"),
  desc: text("技能说明"),
  effSum: text("技能效果概述"),
  activeReqDesc: text("激活条件"),
  alvieDesc: text("激活条件"),
  prio: int("优先级"),
  attrs: text("属性"),

  castMotion: text("施法动作"),
  /** Effects are "id_x_y_layer" with "|" between them; "0" for none. */
  castEff: text("施法特效"),
  /** The same for casters on the right; "0" when they use `castEff`. */
  foeCastEff: text("敌对方释放特效"),
  flyEff: text("飞行特效"),
  /** So many pixels before its target a projectile ends. */
  flyEndOffLen: int("飞行结束偏移长度"),
  flyEffDelay: int("飞行特效延迟"),
  flyT: int("飞行速度"),
  beatEff: text("被击特效"),
  /** Whether effects of a kind are skeletons; they are frames otherwise. */
  skBeaten: int("被击特效类型"),
  explodeEff: text("爆炸特效"),
  skExplode: int("爆炸特效类型"),
  explodeDelay: int("爆炸延时"),
  /** "angle_pixels_ms_delay". */
  explodeShake: text("爆炸震屏"),
  /** "name|delay". */
  explodeSound: text("爆炸音效"),

  isPositive: int("增益技能"),
  srvMutiDmg: text("多段伤害"),
  /** The shares of the parts into which damage is cut, in ten-thousandths. */
  dotDmgs: text("伤害多段拆分"),
  dmgDelay: text("伤害延时"),
  retDelay: int("结算延时"),
  nameRes: text("技能名称图片"),
  spEffect: int("特殊效果"),
  lev: int("等级需求"),
  parLev: int("转生等级需求"),
  isRange: int("是否远程"),
  aoeType: int("攻击范围类型"),
  explodeOnTarget: int("爆炸数与目标数一致"),
  castPosOffX: int("施法偏移"),
  castSound: text("释放音效"),
  castTalk: text("技能释放喊话"),
  beatSound: text("伤害音效"),
  skCast: int("施法特效类型"),
  skFly: int("飞行特效类型"),

  addBufInfo: text("附加状态"),
  addBuffID: statusId("附加状态"),
  addBuffLev: statusLevel("附加状态"),
  buffMeInfo: text("额外给自己添加状态"),
  buffMeID: statusId("额外给自己添加状态"),
  buffMeLev: statusLevel("额外给自己添加状态"),

  /** One cast and then hit after hit. */
  infectionHit: int("只播放一次释放动作和特效"),
  infectionDelay: text("多段结算延时"),
  infectionBeatEff: text("多段阶段被击特效"),
  tarCastMirror: int("释放特效翻转"),
  shakeScreen: text("是否震屏"),
  bonusCP: int("额外战力"),
  cast2Me: int("对本方释放"),
  affectType: int("公式类型"),
  tarCondi: int("对象条件"),
  hitMove2Next: int("多段攻击死亡转移"),
  quality: int("技能品质"),
  finishOffT: int("技能结束偏移时间"),
  startCD: int("初始CD"),
  cd: int("技能CD"),

  moveType: int("位移方式"),
  moveMotion: text("位移动作"),
  moveEff: text("位移特效"),
  moveDelay: int("动作位移延迟"),
  beatDown: int("是否击倒"),
  /** The field darkens around the caster and the targets. */
  hilightCrets: int("是否遮罩"),
  showCastTips: int("神器技能释放表现"),
  /** What the tip tells of: "status_level|status_level". */
  showBuff: text("状态效果"),
  upDesc: text("升级条件"),
  dmgElement: int("伤害类型"),
  dmgVal: int("加法修正值"),
}) {}
