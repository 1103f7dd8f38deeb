import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { formatDuration } from "#client/game/resource/format/times";
import type { ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "./countDown";

/** Whether another window lies over a screen. */
function isBehind({ isOpen, uiLoader }: ManagerBase): boolean {
  const view = isOpen && uiLoader?.view;
  return view ? !UIStage.getInstance().isInFront(view) : false;
}

/**
 * Counts down to what a screen then does by itself, such as leading the player on. That waits while he is in a window over
 * it, such as his line-up; when he is back, the time begins anew.
 *
 * @param owner and `show` as with `countDown`
 */
export function countInFront(
  screen: ManagerBase,
  owner: object,
  seconds: number,
  show: string | ((left: number) => unknown),
  act: () => void,
): void {
  let waits = false;
  const begin = (): void => countDown(owner, fromNow(seconds), tell, () => (waits ? begin() : act()));
  const tell = (left: number): unknown => {
    const waited = waits;
    waits = isBehind(screen);
    if (waited && !waits) return begin();
    return typeof show === "string" ? formatDuration(left, show) : show(left);
  };
  begin();
}
