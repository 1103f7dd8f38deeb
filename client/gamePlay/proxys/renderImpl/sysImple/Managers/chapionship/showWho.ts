import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";

/** Shows the portrait of a player by what he has chosen, or that of a robot of the arena, each in his frame. */
export function showWho(head: IconApe, border: IconApe, headId: number, frame: number, robot: number): void {
  const { othersManager } = SysRef;
  head.resID = robot ? othersManager.getBotIcon(robot) : FeatureTool.getIcon(headId);
  if (robot) othersManager.setBotPortBorder(border, robot);
  else FeatureTool.setCosPortBorder(border, frame);
}
