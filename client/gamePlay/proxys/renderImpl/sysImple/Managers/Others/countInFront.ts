import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { formatDuration } from "#client/game/resource/format/times";
import type { ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "./countDown";

/**
 * Counts down to what a screen then does by itself, such as leading the player on. That waits while he is in a window over
 * it, such as his line-up, and the time begins anew when he is back.
 */
export function countInFront(
  screen: ManagerBase,
  owner: object,
  seconds: number,
  show: string | ((left: number) => unknown),
  act: () => void,
): void {
  let isBehind = false;
  const anew = (): void => countInFront(screen, owner, seconds, show, act);
  const tell = (left: number): unknown => {
    const wasBehind = isBehind;
    const view = screen.isOpen && screen.uiLoader?.view;
    isBehind = view ? !UIStage.getInstance().isInFront(view) : false;
    if (wasBehind && !isBehind) return anew();
    return typeof show === "string" ? formatDuration(left, show) : show(left);
  };
  countDown(owner, fromNow(seconds), tell, () => (isBehind ? anew() : act()));
}
