import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Container } from "#engine/Container";

/** Puts a window whose height has changed into the middle, and lets it open there. */
export function centrePanel(view: Container): void {
  const { width, height } = ACGRender.myFloat;
  const inPos = { x: Math.round((width - view.width) / 2), y: Math.round((height - view.height) / 2) };
  view.pos(inPos.x, inPos.y);
  const panels = UIStage.getInstance();
  const config = panels.getStagePosConfig(view);
  if (config) config.inPos = inPos;
  else panels.setStagePosConfig(view, { inPos });
}
