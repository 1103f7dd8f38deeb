import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";

const EFFECT = "1032";
const started = new WeakSet<Container>();

/** Places the sign that something is new, and lets it shine. */
export function markNew(mark: Container, x: number, isNew = false): void {
  mark.x = x;
  mark.visible = isNew;
  if (!isNew || started.has(mark)) return;
  started.add(mark);
  ResGetTools.playSkEffect(mark, EFFECT, "texiao", true);
}
