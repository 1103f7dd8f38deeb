import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RelicSkillRow } from "#client/gamePlay/rules/relics";

const reached = { dot: "img_biaoji1.png", color: "#ffffff" };
const locked = { dot: "img_biaoji8787.png", color: "#878787" };

/** What a level of a relic's skill brings, as lists tell it: those that are reached are lit. */
export function landmarkOf({ level, desc }: RelicSkillRow, skillLevel: number) {
  const isReached = skillLevel >= level;
  const { dot, color } = isReached ? reached : locked;
  const text = StrTools.formatHTML(desc);
  return {
    level,
    dot: getFullResUrl("uiACBase", dot),
    color,
    html: isReached ? text : text.replace(/#[0-9a-z]{6}/gi, color),
  };
}
