import { ACGRender } from "#client/game/acg/render/ACGRender";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Point } from "#engine/Container";
import { create } from "#engine/create";
import { Tween } from "#engine/Tween";
import type { KnownItem } from "../item/ItemTool";

const FLIGHT = 800;
const PACE = 100;

/** Away from the goal at first, and then into it. */
function swing(part: number): number {
  const turned = 0.5 - Math.abs(0.5 - part);
  return part - (1 - (1 - turned) ** 5);
}

/** Lets the icons of rewards fly over the stage, one after the other. */
export function flyRewards(items: readonly KnownItem[], from: Point, to: Point): void {
  for (const [index, { baseInfo }] of items.entries()) {
    const icon = create(IconApe, `${baseInfo.icon}.png`).pos(from.x, from.y);
    const delay = index * PACE;
    icon.visible = false;
    ACGRender.myTips.addChild(icon);
    const step = () => void (icon.visible = true);
    Tween.to<IconApe>(icon, { x: to.x }, FLIGHT, { delay, step, done: () => icon.destroy() });
    Tween.to<IconApe>(icon, { y: to.y }, FLIGHT, { delay, replace: false, ease: swing });
  }
}
