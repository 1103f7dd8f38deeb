import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** The skills that divine stones can have. */
export class RuneSkillTpl extends rowsOf({
  index: int("索引"),
  id: int("技能ID"),
  quality: int("技能品质"),
  /** The mark at its corner. */
  type: int("角标类型"),
  lev: int("技能等级"),
  /** 1: players can choose it. */
  select: int("自选技能"),
}) {}
