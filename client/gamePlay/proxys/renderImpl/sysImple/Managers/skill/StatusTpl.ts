import { int, rowsBy, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What heroes and monsters suffer from or enjoy, a row for each level of an id. */
export class StatusTpl extends rowsBy("level", {
  id: int("状态id"),
  bigIcon: text("状态大图标"),
  icon: text("状态图标"),
  name: text("状态名称"),
  level: int("状态等级"),
  team: int("状态组id"),
  /** Others work without being seen. */
  show: int("是否需要显示"),
  /** Changes neither life nor shields when it comes. */
  noAtkRet: int("仅表现"),
  desc: text("状态文字说明"),
  desc2: text("状态文字说明深色底"),
  deepColorDesc: text("状态文字说明深色底"),

  /** Effects are parted by "|"; "0" for none. The first plays once, the last as long as the status is there. */
  toggleEff: text("触发特效"),
  beatEff: text("被击特效"),
  effID: text("状态调用特效"),
  isFrameEff: int("状态特效类型"),
  coverRole: int("状态特效层级"),
  dyeType: int("状态染色"),
  /** One of `StatusSpEff`. */
  spEffect: int("特殊表现"),
  toggleWord: text("状态触发飘字"),
  dieWord: text("死亡触发飘字"),
  /** 9999 for good. */
  lastRound: int("持续回合"),
  retPrefix: text("结算前缀"),
  changeModel: text("生效时使用其他模型"),
  fashionModel: int("模型是否受时装影响"),
  hideByDeath: int("死亡是否屏蔽"),
  /** In percent; -1 leaves the bearer as he is. */
  changeAlpha: int("状态改变alpha"),
  /** The lasting effects by count, with "," between the counts. */
  stackableEff: text("多层调用特效"),
  isRise: int("是否仙人状态"),
}) {}
