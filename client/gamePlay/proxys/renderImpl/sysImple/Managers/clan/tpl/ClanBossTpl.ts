import { int, shortName, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A boss of guilds. They come one after the other. */
export class ClanBossTpl extends rowsOf({
  id: int("id"),
  /** The monster. */
  bossID: int("BOSSid"),
  bossName: shortName("BOSS名称"),
  /** The title of his chapter. */
  desc: text("所属章节"),
  order: int("排序"),
  /** In ten-thousandths. */
  modelScale: int("面板模型大小"),
  chlgRwds: text("挑战奖励"),
  killRwds: text("击杀奖励"),
  maxhp: int("boss最大生命值"),
}) {}
