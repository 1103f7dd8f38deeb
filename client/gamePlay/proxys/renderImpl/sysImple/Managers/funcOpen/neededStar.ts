import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { CardTool } from "../card/cardBase/CardTool";

/** Tells which hero a function waits for, by his star; nothing for 0. */
export function tellNeededStar(star: number): string {
  if (!star) return "";
  const title = RTTool.cStr(CardTool.getRiseTxt(star), "#fa5050");
  return RTTool.cStr("拥有1个", "#acacac") + title + RTTool.cStr("英雄开启", "#acacac");
}
